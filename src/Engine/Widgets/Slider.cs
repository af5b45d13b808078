using System.Numerics;

namespace Ravok.Engine;

/// <summary>A value between two ends, chosen by pulling a handle or pressing the bar.</summary>
public class Slider : Control, IPointerDown, IPointerUp, IDrag
{
    [Authored] float value;

    [Authored] public float Min { get; set { field = value; Value = this.value; ShowValue(); } }

    [Authored] public float Max { get; set { field = value; Value = this.value; ShowValue(); } } = 1;

    [Authored] public bool WholeNumbers { get; set { field = value; Value = this.value; } }

    [Authored] public bool Vertical { get; set { field = value; ShowValue(); } }

    /// <summary>Begins at the right or the top.</summary>
    [Authored] public bool Reverse { get; set { field = value; ShowValue(); } }

    /// <summary>Grows with the value inside its parent.</summary>
    [Authored] public WidgetRect? FillRect { get; set { field = value; ShowValue(); } }

    /// <summary>Moves with the value inside its parent.</summary>
    [Authored] public WidgetRect? HandleRect { get; set { field = value; ShowValue(); } }

    /// <summary>Raised only when the value really changes, from code too.</summary>
    public Action<float>? Changed;

    public float Value
    {
        get => value;
        set
        {
            float fitting = WholeNumbers ? MathF.Round(value) : value;
            fitting = float.IsNaN(fitting) ? Min : Math.Max(Min, Math.Min(fitting, Max));
            if (this.value == fitting) return;
            this.value = fitting;
            ShowValue();
            Listeners.Call(Changed, fitting);
        }
    }

    public float Normalized
    {
        get => Max <= Min ? 0 : (value - Min) / (Max - Min);
        set => Value = Min + value * (Max - Min);
    }

    bool IDrag.TakesDrags => Interactable;

    /// <summary>Where the handle was gripped, so that it does not jump under the finger.</summary>
    float grip;

    public void OnPointerDown(PointerEvent e)
    {
        if (!CanInteract) return;
        SetHeld(true);
        e.DragAtOnce = true;
        grip = 0;
        if (HandleRect.Alive() && HandleRect.ScreenToLocal(e.Position, e.Camera, out Vector2 local)
            && HandleRect.LocalRect is var handle && handle.Contains(local))
            grip = (local - handle.Center).Along(Axis);
        else Follow(e);
    }

    public void OnPointerUp(PointerEvent e) => SetHeld(false);

    public void OnDrag(PointerEvent e)
    {
        if (CanInteract) Follow(e);
    }

    internal override void JustCreated() => ShowValue();

    int Axis => Vertical ? 1 : 0;

    void Follow(PointerEvent e)
    {
        WidgetRect track = (HandleRect.OrNull() ?? FillRect.OrNull())?.Parent as WidgetRect ?? Rect;
        if (!track.ScreenToLocal(e.Position, e.Camera, out Vector2 local)) return;
        Rect area = track.LocalRect;
        float length = area.Size.Along(Axis);
        if (length <= 0) return;
        float share = Math.Clamp((local.Along(Axis) - grip - (Vertical ? area.Y : area.X)) / length, 0, 1);
        Normalized = Reverse ? 1 - share : share;
    }

    void ShowValue()
    {
        float share = Math.Clamp(Normalized, 0, 1), from = Reverse ? 1 - share : 0, to = Reverse ? 1 : share, at = Reverse ? from : to;
        if (FillRect.Alive()) FillRect.Span(Axis, from, to);
        if (HandleRect.Alive()) HandleRect.Span(Axis, at, at);
    }
}

/// <summary>Shows which part of a longer content is in view, and moves it.</summary>
public sealed class Scrollbar : Control, IPointerDown, IPointerUp, IDrag
{
    [Authored] float value;
    [Authored] float part = 1;

    /// <summary>Moves and stretches inside its parent.</summary>
    [Authored] public WidgetRect? HandleRect { get; set { field = value; ShowValue(); } }

    [Authored] public bool Vertical { get; set { field = value; ShowValue(); } } = true;

    /// <summary>Raised only when the value really changes, from code too.</summary>
    public Action<float>? Changed;

    /// <summary>0 at the left or bottom, 1 at the right or top.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (this.value == value) return;
            this.value = value;
            ShowValue();
            Listeners.Call(Changed, value);
        }
    }

    /// <summary>The share of the content in view, 0 to 1: the handle's length.</summary>
    public float Part
    {
        get => part;
        set
        {
            value = Math.Clamp(value, 0.05f, 1);
            if (part == value) return;
            part = value;
            ShowValue();
        }
    }

    /// <summary>The view whose content it moves.</summary>
    internal ScrollView? Moves;

    float grip;

    public void OnPointerDown(PointerEvent e)
    {
        if (!CanInteract || !Locate(e, out float at)) return;
        SetHeld(true);
        e.DragAtOnce = true;
        float low = value * (1 - part);
        // Beside the handle: its middle comes to the finger.
        grip = at >= low && at <= low + part ? at - low : part / 2;
        Follow(at);
    }

    public void OnPointerUp(PointerEvent e) => SetHeld(false);

    public void OnDrag(PointerEvent e)
    {
        if (CanInteract && Locate(e, out float at)) Follow(at);
    }

    internal override void JustCreated() => ShowValue();

    void Follow(float at)
    {
        if (part < 1) Value = (at - grip) / (1 - part);
    }

    bool Locate(PointerEvent e, out float at)
    {
        at = 0;
        WidgetRect track = HandleRect.OrNull()?.Parent as WidgetRect ?? Rect;
        if (!track.ScreenToLocal(e.Position, e.Camera, out Vector2 local)) return false;
        Rect area = track.LocalRect;
        at = Vertical ? (local.Y - area.Y) / area.Height : (local.X - area.X) / area.Width;
        return float.IsFinite(at);
    }

    void ShowValue()
    {
        if (!HandleRect.Alive()) return;
        float low = value * (1 - part);
        HandleRect.Span(Vertical ? 1 : 0, low, low + part);
    }
}
