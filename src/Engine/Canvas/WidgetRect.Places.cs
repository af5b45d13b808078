using System.Numerics;

namespace Ravok.Engine;

// From one space to another: local, parent's, world, screen.
public sealed partial class WidgetRect
{
    /// <summary>Bounds of the whole tree below, in this widget's space. Objects that are switched off do not count.</summary>
    public Rect TreeBounds()
    {
        LayoutQueue.Settle();
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        Extend(Matrix4x4.Identity, ref min, ref max);
        return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    void Extend(in Matrix4x4 toRoot, ref Vector2 min, ref Vector2 max)
    {
        Rect own = Flat.Around(toRoot, RawRect);
        min = Vector2.Min(min, Vector2.Min(new(own.X, own.Y), new(own.XMax, own.YMax)));
        max = Vector2.Max(max, Vector2.Max(new(own.X, own.Y), new(own.XMax, own.YMax)));
        foreach (Transform child in ChildSpan)
            if (child is WidgetRect rect && child.Object.Active) rect.Extend(rect.LocalMatrix * toRoot, ref min, ref max);
    }

    /// <summary>World corners: bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        Rect r = LocalRect;
        Matrix4x4 world = LocalToWorld;
        corners[0] = Vector3.Transform(new(r.X, r.Y, 0), world);
        corners[1] = Vector3.Transform(new(r.X, r.YMax, 0), world);
        corners[2] = Vector3.Transform(new(r.XMax, r.YMax, 0), world);
        corners[3] = Vector3.Transform(new(r.XMax, r.Y, 0), world);
    }

    /// <summary>Whether a screen point lies inside, seen by the camera (without one, by that of its canvas).</summary>
    public bool ContainsScreenPoint(Vector2 screen, Camera? camera) => ScreenToLocal(screen, camera, out Vector2 local) && LocalRect.Contains(local);

    /// <summary>The point of the widget's plane that is seen at a screen point; false when the widget is scaled to nothing or nobody sees it.</summary>
    public bool ScreenToLocal(Vector2 screen, Camera? camera, out Vector2 local)
    {
        local = default;
        if (Watching(camera) is not { } watching) return false;
        Vector3 seen = watching.ScreenToWorld(new(screen, 0));
        return Flat.Matrix(LocalToWorld) is var flat && Matrix3x2.Invert(flat, out Matrix3x2 back)
            && Set(out local, Vector2.Transform(new(seen.X, seen.Y), back));
    }

    public bool ScreenToWorld(Vector2 screen, Camera? camera, out Vector3 world)
    {
        world = default;
        if (!ScreenToLocal(screen, camera, out Vector2 local)) return false;
        world = ToWorld(new(local, 0));
        return true;
    }

    Camera? Watching(Camera? camera) => camera.OrNull() ?? Object.GetAbove<Canvas>()?.RootCanvas.Watcher;

    static bool Set(out Vector2 target, Vector2 value)
    {
        target = value;
        return true;
    }
}
