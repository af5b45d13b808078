using System.Numerics;

namespace Ravok.Engine;

public enum GesturePhase { None, Started, Updated, Ended }

/// <summary>One event of the recogniser. Touches over widgets are reported too: the game filters.</summary>
public readonly record struct GestureEvent
{
    public Vector2 Position { get; init; }

    /// <summary>The board object under the finger, seen by the recogniser's camera; in a drag the one from which it began.</summary>
    public SceneObject? Selection { get; init; }
    public GesturePhase Phase { get; init; }

    /// <summary>Pixels since the last update, without those that made it a drag; a pinch's midpoint.</summary>
    public Vector2 Delta { get; init; }

    /// <summary>Of a dragging finger in the last moments, in pixels a second: steady where single updates are not.</summary>
    public Vector2 Speed { get; init; }

    /// <summary>Pixels since the finger went down.</summary>
    public Vector2 TotalMove { get; init; }

    /// <summary>Scaled time since the finger went down.</summary>
    public float Elapsed { get; init; }

    /// <summary>Change of the distance of two fingers, in pixels.</summary>
    public float PinchDelta { get; init; }

    /// <summary>It has ended because another window took the focus: the player has not let go.</summary>
    public bool IsBrokenOff { get; init; }

    /// <summary>Number of the touch, or of the mouse button.</summary>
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
/// <remarks>
/// The finger's going up is the last event of a touch, after its tap or the end of its drag. A second finger ends the drag of the
/// first one and turns both into a pinch.
/// </remarks>
public sealed class GestureRecognizer : Component
{
    const float DragThreshold = 10, LongPressSeconds = 0.5f;
    const int Fingers = 3;

    /// <summary>Seconds after which an earlier speed counts for a third.</summary>
    const float SpeedMemory = 0.03f;

    static readonly List<GestureRecognizer> active = [];

    static GestureRecognizer() => StaticState.OnReset(active.Clear);

    [Authored] public Camera? Camera;

    /// <summary>Layers that never count as a selection.</summary>
    [Authored] public int IgnoreMask;

    /// <summary>Mouse buttons that act as fingers: bit 0 left, 1 right, 2 middle.</summary>
    [Authored] public int MouseButtons = 1;

    readonly Finger[] fingers = new Finger[Fingers];
    (int, int) screen;
    bool pinching;
    Vector2 pinchMiddle, pinchMove;
    float pinchDistance, pinchDelta;

    struct Finger
    {
        public bool Down, Dragging, LongPressed, Spoiled, Unmeant;
        public Vector2 Start, Position, Delta, Speed;
        public float DownTime, DownRealTime;
        public SceneObject? Selection;
    }

    enum Kind { Down, Up, Drag, Tap, LongPress, Pinch }

    /// <summary>Through which the board is seen.</summary>
    internal static Camera? BoardCamera => active.Find(static one => one.Camera.Alive())?.Camera;

    /// <summary>The frame's gestures of all recognisers; the loop calls it right after sampling the input.</summary>
    internal static void Step()
    {
        for (int i = active.Count - 1; i >= 0; i--)
            if (i < active.Count) active[i].Recognize();
    }

    internal override void SwitchedOn() => active.Add(this);

    internal override void SwitchedOff()
    {
        active.Remove(this);
        Array.Clear(fingers);
        pinching = false;
    }

    void Recognize()
    {
        int touches = Input.TouchCount;
        (int, int) before = screen;
        screen = (Devices.Window.Width, Devices.Window.Height);
        for (int i = 0; i < Fingers; i++)
        {
            // Fingers on the glass come first; without any, mouse buttons stand in for them.
            bool touched = i < touches, pressed = touches == 0 && (MouseButtons >> i & 1) != 0 && Input.MouseHeld(i);
            Vector2 position = touched ? Input.Touch(i) : touches == 0 ? Input.PointerPosition : fingers[i].Position;
            if (screen != before) Hold(ref fingers[i], position);
            Follow(i, touched || pressed, position);
        }
        Pinch();
    }

    /// <summary>The window has another size: its pixels have moved, not the finger.</summary>
    static void Hold(ref Finger finger, Vector2 position)
    {
        finger.Start += position - finger.Position;
        finger.Position = position;
    }

    void Follow(int index, bool down, Vector2 position)
    {
        ref Finger finger = ref fingers[index];
        if (down && !finger.Down)
        {
            finger = new() { Down = true, Start = position, Position = position, DownTime = Clock.Time, DownRealTime = Clock.RealTime };
            finger.Unmeant = index == 0 && PointerRouter.IsLeftover;
            finger.Selection = SelectionAt(position);
            Raise(Kind.Down, index, GesturePhase.None);
            return;
        }
        if (!finger.Down) return;
        bool moved = position != finger.Position;
        if (down || moved)
        {
            finger.Delta = position - finger.Position;
            float seconds = MathF.Max(Clock.UnscaledDelta, 0.001f);
            finger.Speed = Vectors.Lerp(finger.Delta / seconds, finger.Speed, MathF.Exp(-seconds / SpeedMemory));
        }

        finger.Position = position;

        if (!finger.Dragging && !finger.Spoiled && !pinching && Vector2.DistanceSquared(position, finger.Start) > DragThreshold * DragThreshold)
        {
            finger.Dragging = true;
            Vector2 way = position - finger.Start;
            finger.Delta = way * (1 - DragThreshold / way.Length());
            Raise(Kind.Drag, index, GesturePhase.Started);
        }
        else if (finger.Dragging && (down || moved))
        {
            Raise(Kind.Drag, index, GesturePhase.Updated);
        }
        else if (down && !finger.Dragging && !finger.Spoiled && !finger.LongPressed && Clock.RealTime - finger.DownRealTime >= LongPressSeconds)
        {
            finger.LongPressed = true;
            Raise(Kind.LongPress, index, GesturePhase.None);
        }
        if (down) return;
        // Another window has come to the front: that was no tap.
        finger.Dragging |= !Devices.Window.IsFocused;
        EndDrag(index);
        bool tapped = !finger.LongPressed && !finger.Spoiled && Vector2.DistanceSquared(position, finger.Start) <= DragThreshold * DragThreshold;
        finger.Down = false;
        if (tapped) Raise(Kind.Tap, index, GesturePhase.None);
        Raise(Kind.Up, index, GesturePhase.None);
    }

    /// <summary>Repeats the last movement, from which a flick takes its speed.</summary>
    void EndDrag(int index)
    {
        if (!fingers[index].Dragging) return;
        fingers[index].Dragging = false;
        fingers[index].Spoiled = true;
        Raise(Kind.Drag, index, GesturePhase.Ended);
    }

    void Pinch()
    {
        bool two = Input.TouchCount >= 2;
        if (!two && !pinching) return;
        GesturePhase phase = !two ? GesturePhase.Ended : pinching ? GesturePhase.Updated : GesturePhase.Started;
        if (two)
        {
            Vector2 a = Input.Touch(0), b = Input.Touch(1), middle = (a + b) / 2;
            float distance = Vector2.Distance(a, b);
            if (pinching) (pinchDelta, pinchMove) = (distance - pinchDistance, middle - pinchMiddle);
            else (pinchDelta, pinchMove) = (0, default);
            (pinchDistance, pinchMiddle) = (distance, middle);
        }
        if (phase == GesturePhase.Started)
        {
            for (int i = 0; i < Fingers; i++)
            {
                EndDrag(i);
                fingers[i].Spoiled = true;
            }
        }
        pinching = two;
        Raise(Kind.Pinch, 0, phase);
    }

    void Raise(Kind kind, int index, GesturePhase phase)
    {
        Finger finger = fingers[index];
        if (finger.Unmeant && kind != Kind.Pinch) return;
        Vector2 position = kind == Kind.Pinch ? pinchMiddle : finger.Position;
        GestureEvent e = new()
        {
            Position = position,
            Selection = kind is Kind.Drag or Kind.Down ? finger.Selection.OrNull() : SelectionAt(position),
            Phase = phase,
            Delta = kind switch { Kind.Pinch => pinchMove, Kind.Drag => finger.Delta, _ => default },
            Speed = kind == Kind.Drag ? finger.Speed : default,
            TotalMove = finger.Position - finger.Start,
            Elapsed = Clock.Time - finger.DownTime,
            PinchDelta = kind == Kind.Pinch ? pinchDelta : 0,
            IsBrokenOff = phase == GesturePhase.Ended && !Devices.Window.IsFocused,
            Finger = index,
        };
        foreach (Component c in Object.Components)
        {
            if (c is not IGestureListener listener || !c.ActiveAndEnabled) continue;
            try
            {
                switch (kind)
                {
                    case Kind.Down: listener.OnFingerDown(e); break;
                    case Kind.Up: listener.OnFingerUp(e); break;
                    case Kind.Drag: listener.OnDrag(e); break;
                    case Kind.Tap: listener.OnTap(e); break;
                    case Kind.LongPress: listener.OnLongPress(e); break;
                    case Kind.Pinch: listener.OnPinch(e); break;
                }
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }

    SceneObject? SelectionAt(Vector2 screen)
    {
        if (Camera.OrNull() is not { } camera) return null;
        Vector3 world = camera.ScreenToWorld(new(screen, 0));
        return Picking.First(new(world.X, world.Y), ~IgnoreMask)?.Object;
    }
}
