/*
 * Sizes a bubble to its text and animates it in and out. Show measures and sets the frame before
 * it starts the animation; Hide fades first and switches the object off at the end.
 * BubbleAnimation keeps both sequences, so that each direction can stop the other.
 */
namespace Ravok.Game;

/// <summary>A bubble inside a window, as large as its text.</summary>
public sealed class CommonDialog_Text : BindableComponent
{
    [Authored] public Image arrow = null!, background = null!;
    [Authored] public Label content = null!;

    readonly BubbleAnimation animation = new();

    /// <param name="addHeight">More room than the text needs.</param>
    /// <param name="checkWidth">The bubble is never narrower.</param>
    public void Show(string describe, float addHeight, float checkWidth)
    {
        Object.Active = true;
        WidgetRect text = content.Rect, frame = background.Rect;
        // What the frame has beyond the text on both sides together: insets of 20 left and 20
        // right give 40.
        Vector2 margins = text.OffsetMin - text.OffsetMax;
        float maxWidth = frame.Width - margins.X;
        content.Text = describe;
        frame.SetWidth(MathF.Max(MathF.Min(content.PreferredWidth, maxWidth) + margins.X, checkWidth));
        // Read after the width is set, because the height of wrapped text depends on it.
        frame.SetHeight(content.PreferredHeight + margins.Y + addHeight);
        animation.Show(arrow);
    }

    public void Hide() => animation.Hide(arrow, Object);
}

/// <summary>How the bubbles inside windows come and go.</summary>
sealed class BubbleAnimation
{
    Sequence? showAnimation, hideAnimation;

    public void Show(Image arrow)
    {
        showAnimation?.Kill();
        // A hide left running would switch the bubble off just after it was shown again.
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
        // A second call during the fade lets the first one finish.
        if (hideAnimation is { IsAlive: true }) return;
        showAnimation?.Kill();
        hideAnimation = Tweens.Sequence().Append(arrow.Object.GetOrAdd<WidgetGroup>().FadeTo(0, 0.1f)).Join(arrow.Transform.ScaleTo(0, 0.1f));
        hideAnimation.OnComplete(() => bubble.Active = false);
    }
}
