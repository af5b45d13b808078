namespace Ravok.Game;

/// <summary>A short line in the middle of the screen.</summary>
public sealed class ThirdLevelTip : Component
{
    const float PopTime = 0.1f, FadeTime = 0.8f, Gap = 24, Bars = 90;

    [Authored] public WidgetGroup canvasGroup = null!;

    /// <summary>On a plate that is as wide as the words need.</summary>
    [Authored] public Label text = null!;
    [Authored] public Image textBg = null!;

    /// <summary>Without the plate: what lies below stays in view.</summary>
    [Authored] public Label text2 = null!;

    /// <summary>Seconds before it begins to fade.</summary>
    [Authored] public float delayHide = 1;

    Sequence? sequeue;
    Vector2? home;
    float widest;
    bool canHide;

    /// <param name="type">1 for the plate.</param>
    public void Show(string des, int type)
    {
        Object.Active = true;
        WidgetRect place = canvasGroup.Object.Rect;
        place.AnchoredPosition = home ??= place.AnchoredPosition;
        textBg.Object.Active = type == 1;
        text2.Object.Active = type != 1;
        if (type == 1) Write(des);
        else text2.Text = des;

        canvasGroup.Alpha = 1;
        Transform line = canvasGroup.Transform;
        line.LocalScale = new(0.92f);
        canHide = false;
        Play(Tweens.Sequence().Append(line.ScaleTo(1, PopTime)).AppendInterval(delayHide - PopTime), PlayHideAnimation);
    }

    /// <summary>The line moves above this widget if it would cover it, or below where there is no room; it never leaves the screen.</summary>
    public void KeepOff(WidgetRect widget)
    {
        WidgetRect line = canvasGroup.Object.Rect;
        float low = HeightOf(widget.LocalRect.Y), high = HeightOf(widget.LocalRect.YMax), half = line.Height / 2, at = line.AnchoredPosition.Y;
        if (at - half > high || at + half < low) return;
        float above = high + Gap + half, below = low - Gap - half;
        Rect screen = Object.Rect.LocalRect;
        line.AnchoredPosition = line.AnchoredPosition with { Y = above + half < screen.YMax - Bars ? above : below - half > screen.Y ? below : at };

        float HeightOf(float edge) => Transform.ToLocal(widget.Transform.ToWorld(new(0, edge, 0))).Y;
    }

    /// <summary>Fades now, however long it was to be read.</summary>
    public void PlayHideAnimation()
    {
        if (canHide || !Object.Active) return;
        canHide = true;
        // Late, so that the line can be read nearly to its end.
        Play(Tweens.Sequence().Append(canvasGroup.FadeTo(0, FadeTime).SetEase(Ease.InCubic)), Clear);
    }

    public void Clear()
    {
        sequeue?.Kill();
        sequeue = null;
        Object.Active = false;
    }

    void Play(Sequence next, Action then)
    {
        sequeue?.Kill();
        sequeue = next;
        // Also while the game stands still.
        sequeue.SetUnscaled().OnComplete(then);
    }

    void Write(string des)
    {
        text.Text = des;
        WidgetRect plate = textBg.Rect;
        if (widest == 0) widest = plate.Width;
        float margins = text.Rect.OffsetMin.X - text.Rect.OffsetMax.X;
        plate.SetWidth(MathF.Min(widest, text.PreferredWidth + margins));
    }
}
