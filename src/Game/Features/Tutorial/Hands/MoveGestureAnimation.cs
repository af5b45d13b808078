/*
 * Slides a widget in an even line from startValue to endValue, over and over, from its creation
 * until EndAnimation or its destruction stops it.
 */
namespace Ravok.Game;

/// <summary>A widget that shows a way, again and again.</summary>
public sealed class MoveGestureAnimation : BindableComponent
{
    [Authored] public Vector2 startValue, endValue;

    Tween? tween;

    public void PlayAnimation()
    {
        EndAnimation();
        tween = Rect.AnchorPosTo(endValue, 1).SetEase(Ease.Linear).SetLoops(-1).SetDelay(0.2f);
    }

    public void EndAnimation()
    {
        // Kill comes first, or the tween would move the widget off startValue again.
        tween?.Kill();
        Rect.AnchoredPosition = startValue;
    }

    protected override void OnCreated() => PlayAnimation();

    protected override void OnDestroyed() => tween?.Kill();
}
