namespace Ravok.Game;

/// <summary>A bubble inside a window, as large as its text.</summary>
public sealed class CommonDialog_Text : BindableComponent
{
    [Authored] public Image arrow = null!, background = null!;
    [Authored] public Label content = null!;

    readonly BubbleAnimation animation = new();

    /// <summary>As laid out, and after that the widest that was asked for: a short text must not leave a narrow column for the next one.</summary>
    float widest;

    /// <param name="addHeight">More room than the text needs.</param>
    /// <param name="checkWidth">The bubble is never narrower.</param>
    public void Show(string describe, float addHeight, float checkWidth)
    {
        Object.Active = true;
        WidgetRect text = content.Rect, frame = background.Rect;
        Vector2 margins = text.OffsetMin - text.OffsetMax;
        widest = MathF.Max(widest, frame.Width);
        float maxWidth = widest - margins.X;
        content.Text = describe;
        frame.SetWidth(MathF.Max(MathF.Min(content.PreferredWidth, maxWidth) + margins.X, checkWidth));
        frame.SetHeight(content.PreferredHeight + margins.Y + addHeight);
        animation.Show(arrow);
    }

    public void Hide() => animation.Hide(arrow, Object);
}
