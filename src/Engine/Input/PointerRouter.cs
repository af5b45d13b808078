using System.Numerics;

namespace Ravok.Engine;

/// <summary>Turns pointers into events on widgets, and lets code do the same.</summary>
/// <remarks>
/// The first finger counts, else the mouse. The widget on top decides; each event goes to the nearest handler at or above it, and when
/// there is none it is swallowed.
/// </remarks>
public static class PointerRouter
{
    const float DragThreshold = 10, DoubleClickSeconds = 0.3f;

    /// <summary>Whoever clicks sooner after his last click, or after something has come up, isn't looking at what he clicks.</summary>
    const float CalmSeconds = 0.5f;

    /// <summary>Who taps away at the board takes so long to notice that his taps have opened something.</summary>
    const float LookUpSeconds = 1;

    static PointerEvent pointer = new();
    static readonly List<SceneObject> hovered = [];
    static SceneObject? selected;

    /// <summary>What has come up, where the hand was, and when; no time if it was tapping away, so that its pause counts.</summary>
    static (SceneObject What, Vector2 Hand, float? Time)? risen;

    static PointerRouter() => StaticState.OnReset(() =>
    {
        pointer = new();
        hovered.Clear();
        selected = null;
        risen = null;
        IsLeftover = false;
    });

    /// <summary>
    /// In this frame the second half of a double click has come down, but not on what the first half was on: a window has closed or opened, or the
    /// map has moved in between. Nobody has meant what is there now.
    /// </summary>
    internal static bool IsLeftover { get; private set; }

    /// <summary>The object that has the keyboard.</summary>
    public static SceneObject? Selected
    {
        get => selected.OrNull();
        set
        {
            if (ReferenceEquals(selected, value)) return;
            SceneObject? before = selected;
            selected = value;
            if (before.Alive()) Send<IDeselect>(before, pointer, static (c, _) => c.OnDeselect());
            if (value.Alive() && ReferenceEquals(selected, value)) Send<ISelect>(value, pointer, static (c, _) => c.OnSelect());
        }
    }

    /// <summary>Judges a new press before anybody has acted on it; the loop calls it before the gestures.</summary>
    internal static void Judge()
    {
        // Who clicks while the picture stands still has not seen what comes.
        pointer.ClickTime += MathF.Max(0, Clock.UnscaledDelta - Clock.LongestDelta);
        IsLeftover = false;
        if (!Input.PointerPressed) return;
        PointerEvent e = new() { Position = Input.PointerPosition };
        bool goesOn = GoesOn(pointer, e.Position);
        bool isCalm = risen?.Time is { } time
            ? Clock.RealTime - time >= CalmSeconds || !IsSamePlace(e.Position, risen.Value.Hand)
            : !GoesOn(pointer, e.Position, CalmSeconds);
        if (isCalm) risen = null;
        if (!goesOn && risen is null) return;
        Aim(e);
        // The press before tells whether the map has moved: the hand itself may go on slowly while it taps.
        IsLeftover = risen is { } up && up.What.Alive() && e.Hit?.Transform.IsChildOf(up.What.Transform) == true
            || goesOn && !(pointer.On is Vector3 place
                ? e.Hit is null && IsSamePlace(OnScreen(place), pointer.PressPosition)
                : ReferenceEquals(On(e), pointer.On));
    }

    /// <summary>What is under the pointer: the widget that takes or swallows its click, or a place of the board.</summary>
    static object On(PointerEvent e) =>
        HandlerOf<IPointerClick>(e.Hit) ?? e.Hit ?? (object)(GestureRecognizer.BoardCamera?.ScreenToWorld(new(e.Position, 0)) ?? new Vector3(e.Position, 0));

    static Vector2 OnScreen(Vector3 place)
    {
        Vector3 screen = GestureRecognizer.BoardCamera?.WorldToScreen(place) ?? place;
        return new(screen.X, screen.Y);
    }

    /// <summary>The frame's pointer and key events on widgets; the loop calls it after the gestures.</summary>
    internal static void Step()
    {
        Control.AnimatePresses(Clock.UnscaledDelta);
        if (!Devices.Window.IsFocused)
        {
            // Nobody meant a click, and a button that repeats while it is held must not go on behind another window.
            if (pointer.IsDown) Release(pointer, click: false);
            return;
        }
        if (selected.Alive()) Send<IUpdateSelected>(selected, pointer, static (c, _) => c.OnUpdateSelected());
        pointer.Delta = Input.PointerPosition - pointer.Position;
        pointer.Position = Input.PointerPosition;
        Aim(pointer);
        Hover(pointer.Hit);
        if (Input.Wheel != 0)
        {
            pointer.ScrollDelta = new(0, Input.Wheel * 10);
            SendUp<IScroll>(pointer.Hit, pointer, static (c, e) => c.OnScroll(e));
        }
        if (Input.PointerPressed) Press(pointer, IsLeftover);
        if (!pointer.IsDown) return;
        if (pointer.Delta != Vector2.Zero) Drag(pointer);
        if (!Input.PointerHeld) Release(pointer, click: true);
    }

    /// <summary>Whether a widget on one of the layers is under the point.</summary>
    public static bool IsOver(Vector2 screen, int layerMask)
    {
        List<Graphic> hits = ListPool<Graphic>.Take();
        Canvas.Raycast(screen, hits);
        bool over = false;
        foreach (Graphic hit in hits) over |= (layerMask >> hit.Object.Layer & 1) != 0;
        ListPool<Graphic>.Return(hits);
        return over;
    }

    /// <summary>Calls the handler at or above the object; false when there is none.</summary>
    public static bool Execute<T>(SceneObject target, Action<T> call) where T : class
    {
        if (HandlerOf<T>(target) is not { } handler) return false;
        foreach (Component c in handler.Components)
            if (c is T listener && c.ActiveAndEnabled) Guard.Run(call, listener);
        return true;
    }

    /// <summary>A click as a player would do it: through the raycast, so that a covered widget fails. It is meant, however soon it comes.</summary>
    public static bool Click(SceneObject widget)
    {
        if (PointOf(widget) is not { } point) return false;
        PointerEvent e = new() { Position = point };
        Aim(e);
        Press(e, isLeftover: false);
        Release(e, click: true);
        return true;
    }

    /// <summary>The finger does something else by now: what it holds comes up again, and no click follows.</summary>
    public static void CancelPress()
    {
        pointer.ClickObject = null;
        if (ReferenceEquals(pointer.PressObject, pointer.DragObject)) return;
        if (pointer.PressObject.Alive()) Send<IPointerUp>(pointer.PressObject, pointer, static (c, e) => c.OnPointerUp(e));
        pointer.PressObject = null;
    }

    /// <summary>
    /// What lies below the object has moved up, gone, or asks something new. A click that has begun there hits nothing, and if the player's last
    /// click did that, nor does the second half of a double click: he has not meant what took its place.
    /// </summary>
    public static void MoveOn(SceneObject changed)
    {
        if (pointer.On is not SceneObject on || !on.Alive() || !on.Transform.IsChildOf(changed.Transform)) return;
        if (pointer.ClickObject is null) pointer.On = null;
        pointer.ClickObject = null;
    }

    /// <summary>
    /// Something has come up that nobody may hit by chance: it takes none of the taps that are under way, however many follow, and no click that comes
    /// at once where the hand is.
    /// </summary>
    public static void HasRisen(SceneObject what)
    {
        bool isTapping = pointer.IsDown || GoesOn(pointer, Input.PointerPosition, CalmSeconds);
        risen = (what, Input.PointerPosition, isTapping ? null : Clock.RealTime);
    }

    /// <summary>Where on the screen a click reaches the widget: its middle, or what still peeps out from under others; null when nothing does.</summary>
    public static Vector2? PointOf(SceneObject widget)
    {
        if (!widget.Alive() || !widget.ActiveInHierarchy || widget.Transform is not WidgetRect rect || HandlerOf<IPointerClick>(widget) is not { } target)
            return null;
        if (rect.Object.GetAbove<Canvas>()?.RootCanvas.Camera is not { } camera) return null;
        ReadOnlySpan<Vector2> tries =
        [
            new(0.5f), new(0.25f), new(0.75f), new(0.25f, 0.75f), new(0.75f, 0.25f), new(0.5f, 0.1f), new(0.5f, 0.9f), new(0.1f, 0.5f), new(0.9f, 0.5f)
        ];
        foreach (Vector2 share in tries)
        {
            Rect area = rect.LocalRect;
            Vector3 screen = camera.WorldToScreen(rect.ToWorld(new(area.X + share.X * area.Width, area.Y + share.Y * area.Height, 0)));
            if (screen.X < 0 || screen.Y < 0 || screen.X >= camera.PixelWidth || screen.Y >= camera.PixelHeight) continue;
            PointerEvent e = new() { Position = new(screen.X, screen.Y) };
            Aim(e);
            if (e.Hit.Alive() && ReferenceEquals(HandlerOf<IPointerClick>(e.Hit), target)) return e.Position;
        }
        return null;
    }

    static void Aim(PointerEvent e)
    {
        List<Graphic> hits = ListPool<Graphic>.Take();
        Canvas.Raycast(e.Position, hits);
        Graphic? top = hits.Count > 0 ? hits[0] : null;
        e.Hit = top?.Object;
        if (top is not null) e.Camera = top.Canvas?.RootCanvas.Camera;
        ListPool<Graphic>.Return(hits);
    }

    static void Hover(SceneObject? hit)
    {
        if (hovered.Count > 0 ? ReferenceEquals(hovered[0], hit) : hit is null) return;
        List<SceneObject> before = ListPool<SceneObject>.Take();
        before.AddRange(hovered);
        hovered.Clear();
        for (Transform? t = hit?.Transform; t is not null; t = t.Parent) hovered.Add(t.Object);
        List<SceneObject> now = ListPool<SceneObject>.Take();
        now.AddRange(hovered);
        foreach (SceneObject o in before)
            if (!now.Contains(o) && o.Alive()) Send<IPointerExit>(o, pointer, static (c, e) => c.OnPointerExit(e));
        foreach (SceneObject o in now)
            if (!before.Contains(o) && o.Alive()) Send<IPointerEnter>(o, pointer, static (c, e) => c.OnPointerEnter(e));
        ListPool<SceneObject>.Return(before);
        ListPool<SceneObject>.Return(now);
    }

    static void Press(PointerEvent e, bool isLeftover)
    {
        e.IsDown = true;
        e.PressPosition = e.Position;
        e.Dragging = e.DragAtOnce = false;
        e.PressObject = e.DragObject = e.ClickObject = null;
        e.ClickCount = !isLeftover && GoesOn(e, e.Position) ? e.ClickCount + 1 : 1;
        bool tapsOn = isLeftover && e.On is Vector3 && e.Hit is not null && Clock.RealTime < e.MeantTime + LookUpSeconds;
        if (!tapsOn) e.On = On(e);
        if (isLeftover) return;
        e.MeantTime = Clock.RealTime;
        e.ClickObject = HandlerOf<IPointerClick>(e.Hit);
        // Editing ends here, before the click that this press may become.
        Selected = HandlerOf<ISelect>(e.Hit);
        if (!e.Hit.Alive()) return;
        e.PressObject = HandlerOf<IPointerDown>(e.Hit) ?? e.ClickObject;
        e.DragObject = DragHandlerOf(e.Hit);
        if (e.DragObject is { } drag) Send<IDrag>(drag, e, static (c, p) => c.OnDragPossible(p));
        if (e.PressObject is { } press) Send<IPointerDown>(press, e, static (c, p) => c.OnPointerDown(p));
    }

    /// <summary>A press there would be the next one of a double click.</summary>
    static bool GoesOn(PointerEvent e, Vector2 point, float within = DoubleClickSeconds) =>
        Clock.RealTime - e.ClickTime < within && IsSamePlace(point, e.ClickPosition);

    static bool IsSamePlace(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) <= DragThreshold * DragThreshold;

    static void Drag(PointerEvent e)
    {
        if (!e.DragObject.Alive()) return;
        if (!e.Dragging)
        {
            if (!e.DragAtOnce && IsSamePlace(e.Position, e.PressPosition)) return;
            e.Dragging = true;
            e.ClickObject = null;
            if (e.PressObject.Alive() && !ReferenceEquals(e.PressObject, e.DragObject))
            {
                Send<IPointerUp>(e.PressObject, e, static (c, p) => c.OnPointerUp(p));
                e.PressObject = null;
            }
            // It begins where the pointer has left the place of the press, however far it has come in this frame.
            Vector2 now = e.Position, way = now - e.PressPosition;
            e.Position = e.PressPosition + (e.DragAtOnce ? default : way * (DragThreshold / way.Length()));
            SendDrag<IBeginDrag>(e, static (c, p) => c.OnBeginDrag(p));
            e.Position = now;
        }
        SendDrag<IDrag>(e, static (c, p) => c.OnDrag(p));
    }

    /// <summary>Whoever handles a drag may hand it on: then it ends there and begins anew at the next object.</summary>
    static void SendDrag<T>(PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        SceneObject? to = e.DragObject;
        if (to.Alive()) Send(to, e, call);
        for (int hands = 0; hands < 8 && !ReferenceEquals(to, e.DragObject); hands++)
        {
            if (to.Alive()) Send<IEndDrag>(to, e, static (c, p) => c.OnEndDrag(p));
            to = e.DragObject;
            if (to.Alive()) Send<IBeginDrag>(to, e, static (c, p) => c.OnBeginDrag(p));
        }
    }

    static void Release(PointerEvent e, bool click)
    {
        e.IsDown = false;
        bool hasMoved = e.Dragging || !IsSamePlace(e.Position, e.PressPosition);
        (e.ClickPosition, e.ClickTime) = (e.Position, hasMoved ? float.NegativeInfinity : Clock.RealTime);
        SceneObject? target = click && e.Hit.Alive() && ReferenceEquals(HandlerOf<IPointerClick>(e.Hit), e.ClickObject) ? e.ClickObject : null;
        e.ClickObject = null;
        if (e.PressObject.Alive()) Send<IPointerUp>(e.PressObject, e, static (c, p) => c.OnPointerUp(p));
        if (target.Alive()) Send<IPointerClick>(target, e, static (c, p) => c.OnPointerClick(p));
        if (e.Dragging && e.DragObject.Alive()) Send<IEndDrag>(e.DragObject, e, static (c, p) => c.OnEndDrag(p));
        e.Dragging = false;
        e.PressObject = e.DragObject = null;
    }

    static SceneObject? HandlerOf<T>(SceneObject? from) where T : class
    {
        for (Transform? t = from.OrNull()?.Transform; t is not null; t = t.Parent)
            foreach (Component c in t.Object.Components)
                if (c is T && c.ActiveAndEnabled) return t.Object;
        return null;
    }

    static SceneObject? DragHandlerOf(SceneObject from)
    {
        for (Transform? t = from.Transform; t is not null; t = t.Parent)
            foreach (Component c in t.Object.Components)
                if (c is IDrag { TakesDrags: true } && c.ActiveAndEnabled) return t.Object;
        return null;
    }

    static void SendUp<T>(SceneObject? from, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        if (HandlerOf<T>(from) is { } handler) Send(handler, e, call);
    }

    /// <summary>To all components of the object that care, each guarded; they may do anything to the object meanwhile.</summary>
    static void Send<T>(SceneObject to, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        foreach (Component c in to.Components)
        {
            if (c is not T listener || !c.ActiveAndEnabled) continue;
            try
            {
                call(listener, e);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }
}
