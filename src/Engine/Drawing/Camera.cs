using System.Numerics;

namespace Ravok.Engine;

/// <summary>An orthographic camera. Screen points are pixels from the bottom left.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> active = [];

    static Camera() => StaticState.OnReset(active.Clear);

    /// <summary>Half the height of the view in world units.</summary>
    [Authored] public float HalfHeight = 5;

    /// <summary>Cameras draw in ascending order, each over the one before.</summary>
    [Authored] public int Depth;

    /// <summary>The colour behind everything; only the first camera's counts.</summary>
    [Authored] public Color Background = Color.Clear;

    /// <summary>Those that draw, back to front.</summary>
    public static IReadOnlyList<Camera> Active => active;

    public int PixelWidth => Devices.Window.Width;

    public int PixelHeight => Devices.Window.Height;

    public float Aspect => (float)PixelWidth / PixelHeight;

    /// <summary>The part of the world in view.</summary>
    public Rect View
    {
        get
        {
            Vector3 center = Transform.Position;
            float halfWidth = HalfHeight * Aspect;
            return new(center.X - halfWidth, center.Y - HalfHeight, 2 * halfWidth, 2 * HalfHeight);
        }
    }

    public Vector3 WorldToViewport(Vector3 world)
    {
        Vector3 seen = world - Transform.Position;
        return new(seen.X / (2 * HalfHeight * Aspect) + 0.5f, seen.Y / (2 * HalfHeight) + 0.5f, seen.Z);
    }

    public Vector3 WorldToScreen(Vector3 world) => WorldToViewport(world) * new Vector3(PixelWidth, PixelHeight, 1);

    /// <summary>The screen point's z is the distance in front of the camera.</summary>
    public Vector3 ScreenToWorld(Vector3 screen) => ViewportToWorld(screen / new Vector3(PixelWidth, PixelHeight, 1));

    public Vector3 ViewportToWorld(Vector3 viewport) =>
        Transform.Position + new Vector3((viewport.X - 0.5f) * 2 * HalfHeight * Aspect, (viewport.Y - 0.5f) * 2 * HalfHeight, viewport.Z);

    internal override void SwitchedOn()
    {
        int place = active.FindIndex(c => c.Depth > Depth);
        active.Insert(place < 0 ? active.Count : place, this);
    }

    internal override void SwitchedOff() => active.Remove(this);

    /// <summary>What this camera draws, sorted; kept from frame to frame.</summary>
    internal DrawView DrawView => field ??= new();
}
