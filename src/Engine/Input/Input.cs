using System.Numerics;
using System.Runtime.InteropServices;

namespace Ravok.Engine;

public enum Key
{
    None, Escape, Space, Enter, LeftShift, RightShift, LeftControl, Tab, Backspace,
    Delete, Left, Right, Up, Down, Home, End, A, C, F, G, H, V, X, Z, F1, F2, F3, F11
}

public enum TouchPhase { Began, Moved, Resting }

/// <summary>Raw input of this frame. Points are screen pixels from the bottom left.</summary>
public static class Input
{
    static DeviceInput now = new();
    static ulong keysBefore;
    static int buttonsBefore, touchesBefore;
    static readonly List<Vector2> placesBefore = [];

    static Input() => StaticState.OnReset(() =>
    {
        now = new();
        keysBefore = 0;
        buttonsBefore = touchesBefore = 0;
        placesBefore.Clear();
    });

    /// <summary>The first finger, else the mouse; keeps its last place after a finger was lifted.</summary>
    public static Vector2 PointerPosition => now.Touches.Count > 0 ? now.Touches[0] : now.Pointer;

    /// <summary>The primary button or finger went down in this frame.</summary>
    public static bool PointerPressed => PointerHeld && !HeldBefore;

    public static bool PointerHeld => now.Touches.Count > 0 || (now.Buttons & 1) != 0;

    public static bool PointerReleased => !PointerHeld && HeldBefore;

    public static int TouchCount => now.Touches.Count;

    public static Vector2 Touch(int index) => now.Touches[index];

    /// <summary>What a finger did since the last frame; one that was lifted counts no more.</summary>
    public static TouchPhase PhaseOf(int touch) =>
        touch >= placesBefore.Count ? TouchPhase.Began : now.Touches[touch] != placesBefore[touch] ? TouchPhase.Moved : TouchPhase.Resting;

    /// <summary>0.1 a notch, up is positive.</summary>
    public static float Wheel => now.Wheel * 0.1f;

    public static bool IsHeld(Key key) => (now.Keys >> (int)key & 1) != 0;

    public static bool WentDown(Key key)
    {
        foreach (Stroke stroke in Strokes)
            if (stroke.Key == key && !stroke.Repeats) return true;
        return false;
    }

    public static bool WentUp(Key key) => !IsHeld(key) && (keysBefore >> (int)key & 1) != 0;

    /// <summary>What was typed in this frame, in order.</summary>
    public static ReadOnlySpan<Stroke> Strokes => CollectionsMarshal.AsSpan(now.Strokes);

    /// <summary>0 left, 1 right, 2 middle.</summary>
    public static bool MouseHeld(int button) => (now.Buttons >> button & 1) != 0;

    public static bool MouseWentDown(int button) => MouseHeld(button) && (buttonsBefore >> button & 1) == 0;

    public static bool MouseWentUp(int button) => !MouseHeld(button) && (buttonsBefore >> button & 1) != 0;

    static bool HeldBefore => touchesBefore > 0 || (buttonsBefore & 1) != 0;

    /// <summary>Takes in the state of mouse, fingers and keys for this frame.</summary>
    internal static void Sample()
    {
        keysBefore = now.Keys;
        buttonsBefore = now.Buttons;
        touchesBefore = now.Touches.Count;
        placesBefore.Clear();
        placesBefore.AddRange(now.Touches);
        if (touchesBefore > 0) now.Pointer = now.Touches[0];
        Devices.Window.Poll(now);
    }
}
