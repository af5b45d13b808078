namespace Ravok.Game;

/// <summary>Every gesture as the recogniser tells it, also those over windows.</summary>
public sealed class GestureBaseMgr : Component, IGestureListener
{
    public Action<GestureEvent>? Event_Drag, Event_Pinch, Event_LongPress, Event_FingerDown, Event_FingerUp, Event_Tap;

    static GestureBaseMgr() => StaticState.OnReset(() => Instance = null!);

    /// <summary>Stands in the main scene from its start.</summary>
    public static GestureBaseMgr Instance { get; private set; } = null!;

    public void OnFingerDown(GestureEvent e) => Event_FingerDown?.Invoke(e);

    public void OnFingerUp(GestureEvent e) => Event_FingerUp?.Invoke(e);

    void IGestureListener.OnDrag(GestureEvent e) => OnFingerDrag(e);

    public void OnFingerDrag(GestureEvent e) => Event_Drag?.Invoke(e);

    public void OnTap(GestureEvent e) => Event_Tap?.Invoke(e);

    public void OnLongPress(GestureEvent e) => Event_LongPress?.Invoke(e);

    public void OnPinch(GestureEvent e) => Event_Pinch?.Invoke(e);

    /// <summary>Whether the pointer is over a window. Signs that float over the board don't count.</summary>
    public static bool IsTouchOnCanvasUI() => GestureMgr.IsOverWindow(Input.PointerPosition);

    protected override void OnCreated() => Instance = this;
}
