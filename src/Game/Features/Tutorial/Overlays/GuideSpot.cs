namespace Ravok.Game;

/// <summary>A place that a lesson points at: a rectangle in the world of one of the two cameras.</summary>
public readonly record struct GuideSpot(Camera Camera, Vector2 Min, Vector2 Max)
{
    public Vector3 Middle => new((Min + Max) / 2, 0);

    public static GuideSpot OnBoard(Vector3 middle, float width, float height)
    {
        Vector2 at = new(middle.X, middle.Y), half = new(width / 2, height / 2);
        return new(ScreenGestureTool.Instance.MapCamera, at - half, at + half);
    }

    /// <summary>About as large as things of its footprint are drawn.</summary>
    public static GuideSpot? Of(MapObject? thing) =>
        thing is { Data.Area.x: var cells } ? OnBoard(thing.LogicPosition, 2.2f * cells, 0.6f + 1.4f * cells) : null;

    /// <summary>Null for a widget that is not shown.</summary>
    public static GuideSpot? OfWidget(Component? widget)
    {
        if (!widget.Alive() || !widget.Object.ActiveInHierarchy || widget.Object.GetAbove<Canvas>()?.RootCanvas.Camera is not { } camera) return null;
        Rect area = widget.Rect.LocalRect;
        Vector3 min = widget.Transform.ToWorld(new(area.X, area.Y, 0)), max = widget.Transform.ToWorld(new(area.XMax, area.YMax, 0));
        return new(camera, new(min.X, min.Y), new(max.X, max.Y));
    }

    public GuideSpot With(GuideSpot other) => new(Camera, Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    /// <summary>The same place on the screen, as a widget of the windows' camera sees it.</summary>
    public Rect In(WidgetRect widget)
    {
        Vector2 min = Local(Min, widget), size = Local(Max, widget) - min;
        return new(min.X, min.Y, size.X, size.Y);
    }

    Vector2 Local(Vector2 corner, WidgetRect widget)
    {
        Vector3 screen = Camera.WorldToScreen(new(corner, 0));
        widget.ScreenToLocal(new(screen.X, screen.Y), ScreenGestureTool.Instance.UICamera, out Vector2 local);
        return local;
    }
}
