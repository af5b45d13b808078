namespace Ravok.Engine;

public class Button : Control, IPointerDown, IPointerUp, IPointerClick
{
    /// <summary>Listeners run in the order of adding and may remove themselves.</summary>
    public Action? Clicked;

    /// <summary>Plays the press sounds of all buttons; set once by the game.</summary>
    public static Action<Button>? Pressed;

    static Button() => StaticState.OnReset(() => Pressed = null);

    public virtual void OnPointerDown(PointerEvent e)
    {
        // One that is switched off gives way too, without a sound: the player sees that he has touched it.
        SetHeld(true);
        if (CanInteract) Listeners.Call(Pressed, this);
    }

    public virtual void OnPointerUp(PointerEvent e) => SetHeld(false);

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (CanInteract && !IsLeaving()) Listeners.Call(Clicked);
    }

    bool IsLeaving()
    {
        for (Transform? t = Transform; t is not null; t = t.Parent)
            if (t.Object.Get<WidgetGroup>() is { Leaving: true }) return true;
        return false;
    }
}
