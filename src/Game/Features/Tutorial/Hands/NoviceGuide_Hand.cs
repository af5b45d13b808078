/*
 * Plays the clips of a pointing hand and moves it over the board, with a variant that also carries
 * an object's picture. Each Show call goes through Begin, which clears the last showing before it
 * sets the ends, the sorting and the first clip. A tap loops one clip; a drag is a ring of three,
 * where OnClipEnd starts each next clip. LateUpdate runs beside this and hides the hand or moves
 * it after follows.
 */
namespace Ravok.Game;

/// <summary>A hand over the board that taps, or drags from one place to another, again and again.</summary>
public class NoviceGuide_Hand : BindableComponent
{
    const string AnimationName_Click = "click", AnimationName_DoubleClick = "double";
    const string AnimationName_DragStart = "click2", AnimationName_Dragging = "drag", AnimationName_DragEnd = "end";

    [Authored] public PuppetRenderer skeletonAnimation = null!;

    /// <summary>Where a tap has to be now, for things that the player can move; the hand is away while this gives null.</summary>
    public Func<Vector3?>? follows;

    Tween? draggingTween;

    public Vector2 dragStartPosition { get; private set; }

    public Vector2 dragEndPosition { get; private set; }

    /// <summary>
    /// A tap stores the same place twice, so equal ends mean a tap; after Clear they are equal too.
    /// </summary>
    public bool ShowsDrag => dragStartPosition != dragEndPosition;

    public void ShowClick(Vector2 position, string sortingLayer, int sortingOrder) =>
        Begin(position, position, sortingLayer, sortingOrder, AnimationName_Click);

    public void ShowDoubleClick(Vector2 position, string sortingLayer, int sortingOrder) =>
        Begin(position, position, sortingLayer, sortingOrder, AnimationName_DoubleClick);

    public void ShowDrag(Vector2 startPosition, Vector2 endPosition, string sortingLayer, int sortingOrder) =>
        Begin(startPosition, endPosition, sortingLayer, sortingOrder, AnimationName_DragStart);

    /// <summary>
    /// Begin calls this too, so follows has to be set after a Show call, not before.
    /// </summary>
    public virtual void Clear()
    {
        (dragStartPosition, dragEndPosition, follows) = (default, default, null);
        draggingTween?.Kill();
        Carry(false);
    }

    /// <summary>It sets out, or has arrived.</summary>
    protected virtual void Carry(bool underWay) { }

    protected override void OnCreated() => skeletonAnimation.Puppet.Complete += OnClipEnd;

    protected override void LateUpdate()
    {
        // Without follows the hand keeps its own place, which is not null, so only the drag check
        // below can hide it.
        Vector3? place = follows is null ? Transform.Position : follows();
        // Who has taken hold of something needs no showing.
        skeletonAnimation.Enabled = place is not null && DragObjectMgr.Instance is not { startResponse: true };
        // The renderer switch covers just the hand; what it carries is hidden through Carry, and
        // stays away until the next drag sets out.
        if (!skeletonAnimation.Enabled) Carry(false);
        if (place is { } now) Transform.Position = now with { Z = 0 };
    }

    void Begin(Vector2 from, Vector2 to, string sortingLayer, int sortingOrder, string clip)
    {
        Clear();
        (dragStartPosition, dragEndPosition, Transform.Position) = (from, to, new(from, 0));
        (skeletonAnimation.SortingLayerName, skeletonAnimation.SortingOrder) = (sortingLayer, sortingOrder);
        Play(clip);
    }

    PuppetEntry Play(string clip) => skeletonAnimation.Puppet.Play(0, clip, loop: clip is AnimationName_Click or AnimationName_DoubleClick);

    void OnClipEnd(PuppetEntry entry)
    {
        switch (entry.Clip)
        {
            case AnimationName_DragStart:
                Carry(true);
                PuppetEntry drag = Play(AnimationName_Dragging);
                // The move lasts as long as the clip, so that the hand has arrived when the end
                // clip starts.
                draggingTween = Transform.MoveTo(new(dragEndPosition, 0), drag.End - drag.Start);
                break;
            case AnimationName_Dragging:
                Carry(false);
                Play(AnimationName_DragEnd);
                break;
            case AnimationName_DragEnd:
                // Back to the start before the next round, or the hand would set out from where it
                // arrived.
                Transform.Position = new(dragStartPosition, 0);
                Play(AnimationName_DragStart);
                break;
        }
    }
}

/// <summary>A hand that takes a picture of the dragged object along.</summary>
public sealed class NoviceGuide_HandDragObject : NoviceGuide_Hand
{
    [Authored] public SpriteRenderer targetObjectIcon = null!;

    bool isShowIcon;

    public void ShowDrag(Vector2 startPosition, Vector2 endPosition, string sortingLayer, int sortingOrder, int objectId)
    {
        ShowDrag(startPosition, endPosition, sortingLayer, sortingOrder);
        // Only after ShowDrag, which runs Clear and so sets this to false.
        isShowIcon = true;
        targetObjectIcon.Sprite = SpriteAtlasUtil.GetMapObjectSprite(objectId);
        (targetObjectIcon.SortingLayerName, targetObjectIcon.SortingOrder) = (sortingLayer, sortingOrder - 1);
    }

    public override void Clear()
    {
        isShowIcon = false;
        base.Clear();
    }

    protected override void Carry(bool underWay) => targetObjectIcon.Object.Active = underWay && isShowIcon;
}
