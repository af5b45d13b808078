namespace Ravok.Engine;

/// <summary>What buttons, toggles, sliders and fields share: it can be switched off and goes on swallowing presses then.</summary>
public abstract class Control : Component
{
    [Authored] public bool Interactable = true;

    /// <summary>Tinted or swapped by the state; the first graphic on the object when empty.</summary>
    [Authored] public Graphic? TargetGraphic;

    /// <summary>Own switch and that of all groups above.</summary>
    public bool CanInteract => throw new NotImplementedException();
}

public class Button : Control, IPointerDown, IPointerUp, IPointerClick
{
    /// <summary>Listeners run in the order of adding and may remove themselves.</summary>
    public Action? Clicked;

    /// <summary>Plays the press sounds of all buttons; set once by the game.</summary>
    public static Action<Button>? Pressed;

    public virtual void OnPointerDown(PointerEvent e) => throw new NotImplementedException();
    public virtual void OnPointerUp(PointerEvent e) => throw new NotImplementedException();
    public virtual void OnPointerClick(PointerEvent e) => throw new NotImplementedException();
}

public class Toggle : Control, IPointerClick
{
    [Authored] public Graphic? Checkmark;
    [Authored] public ToggleGroup? Group;

    /// <summary>Raised only when the value really changes, from code too.</summary>
    public Action<bool>? Changed;

    public bool IsOn { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public void OnPointerClick(PointerEvent e) => throw new NotImplementedException();
}

/// <summary>One on turns the others off; a click on the chosen one keeps it.</summary>
public sealed class ToggleGroup : Component
{
    [Authored] public bool AllowAllOff;

    /// <summary>In child order.</summary>
    public IReadOnlyList<Toggle> ActiveToggles => throw new NotImplementedException();

    public void SetAllOff() => throw new NotImplementedException();
}
