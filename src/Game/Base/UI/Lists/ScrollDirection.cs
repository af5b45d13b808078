namespace Ravok.Game;

/// <summary>Where lists and bars begin and which way they grow.</summary>
public enum ScrollDirection
{
    LeftToRight = 0,
    RightToLeft = 1,
    BottomToTop = 2,
    TopToBottom = 3,
}

static class ScrollDirectionExtend
{
    /// <summary>Hangs the widget on the side that things begin at, as wide as its parent across.</summary>
    public static void HangOnStart(this WidgetRect rect, ScrollDirection direction)
    {
        (Vector2, Vector2, Vector2) place = direction switch
        {
            ScrollDirection.LeftToRight => (new(0, 0), new(0, 1), new(0, 0.5f)),
            ScrollDirection.RightToLeft => (new(1, 0), new(1, 1), new(1, 0.5f)),
            ScrollDirection.BottomToTop => (new(0, 0), new(1, 0), new(0.5f, 0)),
            _ => (new(0, 1), new(1, 1), new(0.5f, 1)),
        };
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = place;
    }
}
