using System.Numerics;

namespace Ravok.Engine;

/// <summary>An orthographic camera. Screen points are pixels from the bottom left.</summary>
public sealed class Camera : Component
{
    /// <summary>Half the height of the view in world units.</summary>
    [Authored] public float HalfHeight = 5;

    /// <summary>Cameras draw in ascending order, each over the one before.</summary>
    [Authored] public int Depth;

    [Authored] public Color Background = Color.Clear;

    public int PixelWidth => throw new NotImplementedException();

    public int PixelHeight => throw new NotImplementedException();

    public float Aspect => (float)PixelWidth / PixelHeight;

    public Vector3 WorldToViewport(Vector3 world) => throw new NotImplementedException();

    public Vector3 WorldToScreen(Vector3 world) => throw new NotImplementedException();

    /// <summary>The screen point's z is the distance in front of the camera.</summary>
    public Vector3 ScreenToWorld(Vector3 screen) => throw new NotImplementedException();

    public Vector3 ViewportToWorld(Vector3 viewport) => throw new NotImplementedException();
}
