using System.Numerics;

namespace Ravok.Engine;

/// <summary>A pointer event on its way to a widget.</summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public Vector2 Delta { get; internal set; }
    public Vector2 ScrollDelta { get; internal set; }
    public SceneObject? Hit { get; internal set; }
    public SceneObject? PressObject { get; internal set; }

    /// <summary>The object that gets the drag; setting it hands the drag on.</summary>
    public SceneObject? DragObject { get; set; }
    public bool Dragging { get; internal set; }
    public int ClickCount { get; internal set; }
}

public interface IPointerDown { void OnPointerDown(PointerEvent e); }
public interface IPointerUp { void OnPointerUp(PointerEvent e); }
public interface IPointerClick { void OnPointerClick(PointerEvent e); }
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }
public interface IPointerExit { void OnPointerExit(PointerEvent e); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }
public interface IDrag { void OnDrag(PointerEvent e); }
public interface IEndDrag { void OnEndDrag(PointerEvent e); }
public interface IScroll { void OnScroll(PointerEvent e); }
public interface ISelect { void OnSelect(); }
public interface IDeselect { void OnDeselect(); }

public enum Key { None, Escape, Space, Enter, LeftShift, RightShift, LeftControl, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, A, C, F, G, H, V, X, Z, F1, F2, F3, F11 }

/// <summary>Raw input of this frame. Points are screen pixels from the bottom left.</summary>
public static class Input
{
    public static Vector2 PointerPosition { get; internal set; }

    /// <summary>The primary button or finger went down in this frame.</summary>
    public static bool PointerPressed { get; internal set; }
    public static bool PointerHeld { get; internal set; }
    public static bool PointerReleased { get; internal set; }
    public static int TouchCount { get; internal set; }

    /// <summary>0.1 a notch, up is positive.</summary>
    public static float Wheel { get; internal set; }
    public static bool IsHeld(Key key) => throw new NotImplementedException();
    public static bool WentDown(Key key) => throw new NotImplementedException();
    public static bool WentUp(Key key) => throw new NotImplementedException();

    /// <summary>0 left, 1 right, 2 middle.</summary>
    public static bool MouseHeld(int button) => throw new NotImplementedException();
    public static bool MouseWentDown(int button) => throw new NotImplementedException();
    public static bool MouseWentUp(int button) => throw new NotImplementedException();
}

/// <summary>Turns pointers into events on widgets, and lets code do the same.</summary>
public static class PointerRouter
{
    public static SceneObject? Selected { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>The frame's pointer and key events on widgets; the loop calls it after the gestures.</summary>
    internal static void Step() { }

    /// <summary>Whether a widget on one of the layers is under the point.</summary>
    public static bool IsOver(Vector2 screen, int layerMask) => throw new NotImplementedException();

    /// <summary>Calls the handler at or above the object; false when there is none.</summary>
    public static bool Execute<T>(SceneObject target, Action<T> call) where T : class => throw new NotImplementedException();

    /// <summary>A click as a player would do it: through the raycast, so that a covered widget fails.</summary>
    public static bool Click(SceneObject widget) => throw new NotImplementedException();
}
