/*
 * Pops a bubble in and fades it out by tweening its arrow's scale and the alpha of a WidgetGroup
 * on the arrow's object. Show kills both earlier tweens before it resets scale and alpha. Hide
 * does nothing while an earlier hide still runs.
 */
namespace Ravok.Game;

/// <summary>How the bubbles inside windows come and go.</summary>
sealed class BubbleAnimation
{
    Sequence? showAnimation, hideAnimation;

    public void Show(Image arrow)
    {
        showAnimation?.Kill();
        hideAnimation?.Kill();
        WidgetGroup group = arrow.Object.GetOrAdd<WidgetGroup>();
        arrow.Transform.LocalScale = new(0.5f);
        group.Alpha = 0;
        showAnimation = Tweens.Sequence()
            .Append(arrow.Transform.ScaleTo(1.1f, 0.1f)).Join(group.FadeTo(1, 0.1f))
            .Append(arrow.Transform.ScaleTo(1, 0.13f));
    }

    public void Hide(Image arrow, SceneObject bubble)
    {
        if (hideAnimation is { IsAlive: true }) return;
        showAnimation?.Kill();
        hideAnimation = Tweens.Sequence().Append(arrow.Object.GetOrAdd<WidgetGroup>().FadeTo(0, 0.1f)).Join(arrow.Transform.ScaleTo(0, 0.1f));
        // The object stays active through the 0.1 s fade and is switched off only at its end.
        hideAnimation.OnComplete(() => bubble.Active = false);
    }
}
