using System.Numerics;

namespace Ravok.Engine;

/// <summary>A pointer event on its way to a widget.</summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>Pixels moved since the last frame.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Notches of the wheel, up is positive.</summary>
    public Vector2 ScrollDelta { get; internal set; }

    /// <summary>The widget on top under the pointer.</summary>
    public SceneObject? Hit { get; internal set; }

    /// <summary>The object that took the press and will get its end.</summary>
    public SceneObject? PressObject { get; internal set; }

    /// <summary>The object that gets the drag; setting it hands the drag on.</summary>
    public SceneObject? DragObject { get; set; }

    /// <summary>Set at the press, lets the drag begin with the first pixel instead of the tenth.</summary>
    public bool DragAtOnce { get; set; }

    public bool Dragging { get; internal set; }

    /// <summary>2 for the second of two quick clicks on the same widget, and so on.</summary>
    public int ClickCount { get; internal set; }

    /// <summary>The camera of the canvas that was hit.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>Gets the click, if the pointer comes up where it went down.</summary>
    internal SceneObject? ClickObject { get; set; }

    internal bool IsDown { get; set; }

    /// <summary>What the last press was on: a widget, or a place of the board. Null when something else is there by now.</summary>
    internal object? On { get; set; }

    /// <summary>When the last press that counted came.</summary>
    internal float MeantTime { get; set; }

    /// <summary>Where and when the last click ended. A drag is no first half of anything.</summary>
    internal Vector2 ClickPosition { get; set; }

    internal float ClickTime { get; set; } = float.NegativeInfinity;
}

public interface IPointerDown { void OnPointerDown(PointerEvent e); }
public interface IPointerUp { void OnPointerUp(PointerEvent e); }
public interface IPointerClick { void OnPointerClick(PointerEvent e); }
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }
public interface IPointerExit { void OnPointerExit(PointerEvent e); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }

public interface IDrag
{
    void OnDrag(PointerEvent e);

    /// <summary>False passes drags on to a handler above; where there is none a shaky click stays a click.</summary>
    bool TakesDrags => true;

    /// <summary>A press that may become a drag.</summary>
    void OnDragPossible(PointerEvent e) { }
}

public interface IEndDrag { void OnEndDrag(PointerEvent e); }
public interface IScroll { void OnScroll(PointerEvent e); }
public interface ISelect { void OnSelect(); }
public interface IDeselect { void OnDeselect(); }

/// <summary>Called once a frame while the object is selected, before the frame's pointer events.</summary>
public interface IUpdateSelected { void OnUpdateSelected(); }
