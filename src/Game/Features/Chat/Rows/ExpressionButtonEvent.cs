/*
 * Passes pointer events on an emoji to its listeners and drags to the ScrollView above it. Press,
 * release and drag start set the offset back to 0, and drags then add to it. The static stop flag
 * silences every instance at once, except for the end of a drag.
 */
namespace Ravok.Game;

/// <summary>Hands a drag that begins on an emoji to the grid, but not the small slip of a click.</summary>
public sealed class ExpressionButtonEvent : BindableComponent, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag
{
    const float Slip = 20;

    public static bool stop;

    public Action<PointerEvent>? Event_PointerDown, Event_PointerUp, Event_Drag, Event_OnBeginDrag;

    static ExpressionButtonEvent() => StaticState.OnReset(() => stop = false);

    public float Offset { get; private set; }

    ScrollView? scrolllRect => Object.GetAbove<ScrollView>();

    public void OnPointerDown(PointerEvent e) => Begin(Event_PointerDown, e);

    public void OnPointerUp(PointerEvent e) => Begin(Event_PointerUp, e);

    public void OnBeginDrag(PointerEvent e)
    {
        Begin(Event_OnBeginDrag, e);
        if (!stop) scrolllRect?.OnBeginDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (stop) return;
        Event_Drag?.Invoke(e);
        // The offset is signed and stops growing once past the limit: moves of 12 and 12 give 12,
        // held back, then 24, passed on.
        if (Math.Abs(Offset) <= Slip) Offset += e.Delta.X;
        if (Math.Abs(Offset) > Slip) scrolllRect?.OnDrag(e);
    }

    public void OnEndDrag(PointerEvent e)
    {
        Offset = 0;
        // Sent even while stop is set, so a scroll that has begun is also ended.
        scrolllRect?.OnEndDrag(e);
    }

    void Begin(Action<PointerEvent>? listeners, PointerEvent e)
    {
        if (stop) return;
        Offset = 0;
        listeners?.Invoke(e);
    }
}
