/*
 * Shows a ring that fills while a looping clip of the work plays over a map object. Init attaches
 * the ring, picks the clip by the object's width and lets the clip's length set the pace; a timer
 * then has the object hide the ring. Stop ends the timer and both tweens, and Init calls it first
 * so that a reused ring starts from empty.
 */
namespace Ravok.Game;

/// <summary>The ring that closes while an object is harvested, with the work that is done there.</summary>
public sealed class CollectAninationItem : BindableComponent
{
    const float Scale = 0.01f, Afterglow = 0.2f;

    /// <summary>By the width of the object.</summary>
    static readonly (string Clip, float Height)[] works = [("1x1", 0.5f), ("2x2", 1), ("3x3", 1.5f)];

    [Authored] public Canvas canvas = null!;
    [Authored] public Image blueImage = null!;
    [Authored] public WidgetRect arrowImage = null!;
    [Authored] public PuppetGraphic skeleton = null!;

    SkeletonAnimationTime? skeletonAnimationTime;
    int timer;

    /// <returns>Seconds until the ring is closed.</returns>
    public float Init(MapObject mapobject)
    {
        Stop();
        canvas.Camera = ScreenGestureTool.Instance.MapCamera;
        Transform.SetParent(mapobject.bottomTransform ?? mapobject.Transform, keepWorld: false);
        float duration = 0;
        int width = mapobject.Data.Area.x;
        // Width 2 takes the second entry, clip 2x2 at height 1. Any other width than 1 to 3 keeps
        // the duration at 0, and the ring is hidden after the afterglow alone.
        if (width >= 1 && width <= works.Length)
        {
            (string clip, float height) = works[width - 1];
            // A clip without a known length counts as 0 seconds but is still played.
            duration = skeletonAnimationTime?.timeDic.GetValueOrDefault(clip)?.time ?? 0;
            skeleton.Puppet.Play(0, clip, loop: true);
            Transform.LocalPosition = new(0, height, 0);
        }

        Transform.LocalScale = new(Scale);
        blueImage.FillTo(1, duration).SetEase(Ease.Linear);
        // A whole turn ends at the angle where it began, so the tween is told to go all the way
        // round.
        arrowImage.LocalRotateTo(new(0, 0, -360), duration, full: true).SetEase(Ease.Linear);
        timer = TimerMgr.StartTimerWithTimeInterval(duration + Afterglow, _ => mapobject.HideMsCollectAnimationItem(), compensation: true);
        return duration;
    }

    protected override void OnCreated() => skeletonAnimationTime = ComUtil.GetSkeletonAnimationTime(skeleton.Data);

    public void Stop()
    {
        TimerMgr.Close(timer);
        timer = 0;
        Tweens.Kill(blueImage);
        Tweens.Kill(arrowImage);
        blueImage.FillAmount = 0;
        arrowImage.LocalEuler = default;
    }
}

/// <summary>Keeps the rings that no object shows.</summary>
public static class PoolMgr_CollectAninationItem
{
    static readonly TemplatePool<CollectAninationItem> rings = new(() => PoolMgr.PoolRoot);

    public static CollectAninationItem GetCollectAninationItem() => rings.Get();

    public static void RecycleCollectAninationItem(CollectAninationItem ring)
    {
        ring.Stop();
        rings.Recycle(ring);
    }

    public static void RecycleAllCollectAninationItem() => rings.RecycleAll();
}
