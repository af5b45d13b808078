using System.Numerics;

namespace Ravok.Engine;

/// <summary>What buttons, toggles, sliders and fields share: it can be switched off and goes on swallowing presses then.</summary>
public abstract class Control : Component
{
    const float PressSeconds = 0.07f, ReleaseSeconds = 0.16f;

    static readonly List<Control> moving = [];

    static Control() => StaticState.OnReset(moving.Clear);

    float pressure;
    bool held;

    [Authored]
    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ShowState();
        }
    } = true;

    /// <summary>Shrinks and darkens with a press; the whole control when empty.</summary>
    [Authored] public Graphic? TargetGraphic { get; set; }

    /// <summary>Size while pressed.</summary>
    [Authored] public float PressedScale { get; set; } = 0.94f;

    [Authored] public Color PressedTint { get; set; } = new(0.93f, 0.91f, 0.89f);

    /// <summary>Loses its colours while it is not interactable by itself. Off, since most of what cannot be clicked is no less valid.</summary>
    [Authored] public bool GrayWhenOff { get; set; }

    /// <summary>Own switch and that of all groups above.</summary>
    public bool CanInteract
    {
        get
        {
            if (!Interactable || !ActiveAndEnabled) return false;
            for (Transform? t = Transform; t is not null; t = t.Parent)
                if (t.Object.Get<WidgetGroup>() is { Enabled: true, Interactable: false }) return false;
            return true;
        }
    }

    /// <summary>Moves the pressed looks on.</summary>
    internal static void AnimatePresses(float seconds)
    {
        for (int i = moving.Count - 1; i >= 0; i--)
        {
            Control control = moving[i];
            float goal = control.held ? 1 : 0, step = seconds / (control.held ? PressSeconds : ReleaseSeconds);
            control.pressure += Math.Clamp(goal - control.pressure, -step, step);
            if (control.pressure == goal) moving.RemoveAt(i);
            control.ShowState();
        }
    }

    internal void SetHeld(bool value)
    {
        if (held == value) return;
        held = value;
        if (!moving.Contains(this)) moving.Add(this);
    }

    internal override void SwitchedOn() => ShowState();

    internal override void SwitchedOff()
    {
        held = false;
        pressure = 0;
        moving.Remove(this);
        ShowState();
    }

    void ShowState()
    {
        if (!HasObject || (TargetGraphic.Alive() ? TargetGraphic.Transform : Transform) is not WidgetRect look) return;
        // Eased at both ends, and a touch beyond full size on the way back.
        float ease = pressure * pressure * (3 - 2 * pressure), spring = held ? 0 : MathF.Sin(pressure * MathF.PI) * 0.35f;
        look.SetPressed(1 - (1 - PressedScale) * (ease - spring), Color.Lerp(Color.White, PressedTint, ease), GrayWhenOff && !Interactable);
    }
}
