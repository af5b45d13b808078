namespace Ravok.Engine;

public class Toggle : Control, IPointerDown, IPointerUp, IPointerClick
{
    [Authored] bool isOn;
    [Authored] ToggleGroup? group;

    /// <summary>Shown while the toggle is on.</summary>
    [Authored] public Graphic? Checkmark { get; set; }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group.OrNull()?.Members.Remove(this);
            group = value;
            Join();
        }
    }

    /// <summary>Raised only when the value really changes, from code too.</summary>
    public Action<bool>? Changed;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            ShowCheckmark();
            if (value) group.OrNull()?.TurnOthersOff(this);
            Listeners.Call(Changed, value);
        }
    }

    /// <summary>Plays the press sounds of all toggles; set once by the game.</summary>
    public static Action<Toggle>? Pressed;

    static Toggle() => StaticState.OnReset(() => Pressed = null);

    public void OnPointerDown(PointerEvent e)
    {
        SetHeld(CanInteract);
        if (CanInteract) Listeners.Call(Pressed, this);
    }

    public void OnPointerUp(PointerEvent e) => SetHeld(false);

    public void OnPointerClick(PointerEvent e)
    {
        if (!CanInteract) return;
        // A tap on the chosen one of a group keeps it.
        if (!isOn || group.OrNull() is not { AllowAllOff: false }) IsOn = !isOn;
    }

    internal override void JustCreated()
    {
        Join();
        ShowCheckmark();
    }

    void Join()
    {
        if (group.Alive() && !group.Members.Contains(this)) group.Members.Add(this);
    }

    void ShowCheckmark()
    {
        if (Checkmark.Alive()) Checkmark.Enabled = isOn;
    }
}

/// <summary>One on turns the others off; a click on the chosen one keeps it.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>A click on the chosen one turns it off too.</summary>
    [Authored] public bool AllowAllOff { get; set; }

    internal List<Toggle> Members { get; } = [];

    /// <summary>In child order.</summary>
    public IReadOnlyList<Toggle> ActiveToggles
    {
        get
        {
            Members.RemoveAll(static t => t.IsDestroyed);
            List<Toggle> on = Members.FindAll(static t => t.IsOn);
            on.Sort(static (a, b) => Transform.CompareOrder(a.Transform, b.Transform));
            return on;
        }
    }

    public void SetAllOff() => TurnOthersOff(null);

    internal void TurnOthersOff(Toggle? chosen)
    {
        foreach (Toggle toggle in Members.ToArray())
            if (!ReferenceEquals(toggle, chosen) && toggle.Alive()) toggle.IsOn = false;
    }
}
