/*
 * Plays a looping drag hint driven by three timers and two tweens. After a short pause Press puts
 * the hand at the start and plays the click; when the click ends Drag moves the hand to the goal,
 * and a third timer calls Press again. The loop has no end of its own and runs until Recycle is
 * called. Both Init methods go through Begin, which stops the run before.
 */
namespace Ravok.Game;

/// <summary>A hand that drags from one place to another, again and again, with the object or without.</summary>
public sealed class TutorialFingerDrag : BindableComponent
{
    const float FirstPause = 0.3f, moveTime = 0.667f, Cycle = 2, CycleWithIcon = 2.1f;

    [Authored] public PuppetRenderer skeletonAnimation = null!;
    [Authored] public Transform targetTransform = null!, handTransform = null!;
    [Authored] public SpriteRenderer targetObjectIcon = null!;

    /// <summary>From, and to.</summary>
    readonly Vector2[] movePostionList = new Vector2[2];
    int timer1, timer2, timer3;
    bool isShowIcon;

    /// <summary>From the object on one cell to that on the other, carrying the icon of a row of the object table.</summary>
    public void InitShowIcon(Point startPoint, Point endPoint, int iconId)
    {
        // Both cells must hold an object; otherwise nothing new starts and a run already going is
        // left alone.
        if (MapMgr.GetEntity(startPoint) is not { } from || MapMgr.GetEntity(endPoint) is not { } to) return;
        Begin(BodyOf(from), BodyOf(to));
        // Has to come after Begin, which clears the flag through Recycle. The first Press waits
        // for the pause and so finds it set.
        isShowIcon = true;
        targetObjectIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(iconId);
        targetObjectIcon.SortingLayerId = skeletonAnimation.SortingLayerId;
        // One below the hand in the same layer, so the hand is drawn over the icon.
        targetObjectIcon.SortingOrder = skeletonAnimation.SortingOrder - 1;

        static Vector2 BodyOf(MapObject mapObject)
        {
            Vector3 place = MapMgr.GetGridPosition_Bottom(mapObject.StaticPos) + mapObject.entityLocalPosition;
            return new(place.X, place.Y);
        }
    }

    public void InithHideIcon(Vector2 startPos, Vector2 endPos) => Begin(startPos, endPos);

    public void Recycle()
    {
        foreach (int timer in new[] { timer1, timer2, timer3 }) TimerMgr.Close(timer);
        timer1 = timer2 = timer3 = 0;
        Tweens.Kill(handTransform);
        Tweens.Kill(targetTransform);
        handTransform.Object.Active = targetTransform.Object.Active = isShowIcon = false;
    }

    void Begin(Vector2 from, Vector2 to)
    {
        Recycle();
        (movePostionList[0], movePostionList[1]) = (from, to);
        timer1 = TimerMgr.StartTimerWithTimeInterval(FirstPause, _ => Press());
    }

    void Press()
    {
        handTransform.Object.Active = true;
        targetTransform.Object.Active = false;
        handTransform.Position = targetTransform.Position = new(movePostionList[0], 0);
        PuppetEntry press = skeletonAnimation.Puppet.Play(0, "click2", loop: false);
        timer2 = TimerMgr.StartTimerWithTimeInterval(press.End - press.Start, _ => Drag());
        // Counted from the press, not from the end of the drag: the click, the 0.667 second move
        // and the rest at the goal share 2 seconds, or 2.1 with an icon.
        timer3 = TimerMgr.StartTimerWithTimeInterval(isShowIcon ? CycleWithIcon : Cycle, _ => Press());
    }

    void Drag()
    {
        skeletonAnimation.Puppet.Play(0, "drag", loop: false);
        Vector3 end = new(movePostionList[1], 0);
        handTransform.MoveTo(end, moveTime).SetEase(Ease.Linear).OnComplete(() => skeletonAnimation.Puppet.Play(0, "end", loop: false));
        if (!isShowIcon) return;
        targetTransform.Object.Active = true;
        targetTransform.MoveTo(end, moveTime).SetEase(Ease.Linear);
    }
}
