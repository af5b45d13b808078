namespace Ravok.Game;

/// <summary>The editor's gestures: they go to its tools, and move the camera.</summary>
public sealed class FingerEditorMgr : Component, IGestureListener
{
    const float FirstView = 22, WheelPixels = 150;

    public static FingerEditorMgr Instance = null!;

    [Authored] public ScreenGestureTool screenGestureTool = null!;

    public Action<FingerMgrOperation, GestureEvent>? Event_Drag, Event_Pinch, Event_LongPress, Event_FingerDown, Event_FingerUp;

    static FingerEditorMgr() => StaticState.OnReset(() => Instance = null!);

    /// <summary>Whether the pointer is over a widget; those that float over the board let a drag through.</summary>
    public static bool ReturnIsTouchOnCanvas(bool isDragging) => PointerRouter.IsOver(Input.PointerPosition, isDragging ? ~(1 << ObjectLayer.UIInGame) : ~0);

    public void OnDrag(GestureEvent e)
    {
        if (Forward(Event_Drag, e) && OperationTerrainEditorUI.Instance.CanDrag) screenGestureTool.OnDrag(e);
    }

    public void OnPinch(GestureEvent e)
    {
        if (Forward(Event_Pinch, e)) screenGestureTool.OnPinch(e);
    }

    public void OnLongPress(GestureEvent e) => Forward(Event_LongPress, e);

    public void OnFingerDown(GestureEvent e) => Forward(Event_FingerDown, e);

    public void OnFingerUp(GestureEvent e) => Forward(Event_FingerUp, e);

    public void OnTap(GestureEvent e) { }

    protected override void OnCreated() => Instance = this;

    protected override void OnStarted()
    {
        screenGestureTool.MapCamera.HalfHeight = FirstView;
        screenGestureTool.MapCamera.Transform.Position = new(0, 19.6f, -10);
    }

    protected override void Update()
    {
        // Over a list the wheel is the list's, and without a map the camera has no limits.
        if (Input.Wheel != 0 && screenGestureTool.ViewRange.Width > 0 && !ReturnIsTouchOnCanvas(isDragging: true))
            screenGestureTool.OnPinch(Input.Wheel * WheelPixels);
    }

    static bool Forward(Action<FingerMgrOperation, GestureEvent>? listeners, GestureEvent e)
    {
        listeners?.Invoke(FingerMgrOperation.OperationObject, e);
        return listeners is not null;
    }
}
