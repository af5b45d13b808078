using System.Numerics;

namespace Ravok.Engine;

public enum GesturePhase { None, Started, Updated, Ended }

/// <summary>One event of the recogniser. Touches over widgets are reported too: the game filters.</summary>
public readonly record struct GestureEvent
{
    public Vector2 Position { get; init; }

    /// <summary>The board object under the finger, seen by the recogniser's camera.</summary>
    public SceneObject? Selection { get; init; }
    public GesturePhase Phase { get; init; }
    public Vector2 Delta { get; init; }
    public Vector2 TotalMove { get; init; }

    /// <summary>Scaled time since the finger went down.</summary>
    public float Elapsed { get; init; }

    /// <summary>Change of the distance of two fingers, in pixels.</summary>
    public float PinchDelta { get; init; }
    public int Finger { get; init; }
}

/// <summary>Takes the recogniser's events; a component on the recogniser's object.</summary>
public interface IGestureListener
{
    void OnFingerDown(GestureEvent e);
    void OnFingerUp(GestureEvent e);
    void OnDrag(GestureEvent e);
    void OnTap(GestureEvent e);
    void OnLongPress(GestureEvent e);
    void OnPinch(GestureEvent e);
}

/// <summary>Turns fingers and mouse buttons into gestures, before the widgets get the same frame's click.</summary>
public sealed partial class GestureRecognizer : Component
{
    [Authored] public Camera? Camera;

    /// <summary>Layers that never count as a selection.</summary>
    [Authored] public int IgnoreMask;

    /// <summary>Mouse buttons that act as fingers: bit 0 left, 1 right, 2 middle.</summary>
    [Authored] public int MouseButtons = 1;

    /// <summary>The frame's gestures of all recognisers; the loop calls it right after sampling the input.</summary>
    internal static void Step() { }
}
