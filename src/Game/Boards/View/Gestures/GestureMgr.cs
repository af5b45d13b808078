namespace Ravok.Game;

/// <summary>
/// Decides for each touch whether it is about an object of the board or the map, and keeps touches on windows away from both. Buttons are
/// never locked.
/// </summary>
public sealed class GestureMgr : Component
{
    const float WheelPixels = 150;

    static readonly int windowLayers = 1 << ObjectLayer.UI | 1 << ObjectLayer.HideInScene | 1 << ObjectLayer.FightingUI;

    public Action<FingerMgrOperation, GestureEvent>? Event_Drag, Event_LongPress, Event_FingerDown, Event_FingerUp, Event_Tap;

    /// <summary>Without a gesture when the wheel turned.</summary>
    public Action<FingerMgrOperation, GestureEvent?>? Event_Pinch;

    /// <summary>Of the current touch.</summary>
    public FingerMgrOperation fingerMgrOperation;

    /// <summary>A finger is moving.</summary>
    public bool draging;

    /// <summary>The touch began on a window.</summary>
    bool hasDownUI;

    static GestureMgr() => StaticState.OnReset(() => Instance = null);

    public static GestureMgr? Instance { get; private set; }

    /// <summary>Off until a board is bound.</summary>
    public bool DisableDrag { get; set; } = true;

    /// <inheritdoc cref="DisableDrag"/>
    public bool DisableClick { get; set; } = true;

    /// <inheritdoc cref="DisableDrag"/>
    public bool DisablePinch { get; set; } = true;

    static MapObject? HeldObject => DragObjectMgr.Instance?.dragObject;

    public void SetDisabled(bool disabled)
    {
        DisableDrag = DisableClick = DisablePinch = disabled;
        // The end of a drag that is cut off is never heard of.
        if (disabled) draging = false;
    }

    /// <summary>Whether the pointer is over a window.</summary>
    /// <param name="isDragging">Widgets that float over the board let a drag through.</param>
    public static bool ReturnIsTouchOnCanvasUI(bool isDragging) =>
        isDragging ? HidesObjects(Input.PointerPosition) : PointerRouter.IsOver(Input.PointerPosition, ~0);

    /// <summary>The same; the rest of the touch then belongs to the window.</summary>
    public bool GestureLimit(bool isDragging)
    {
        bool over = ReturnIsTouchOnCanvasUI(isDragging);
        hasDownUI |= over;
        return over;
    }

    /// <param name="mask">Layers of board objects that no finger finds from now on.</param>
    public void SetIgnoreLayer(int mask) => Object.Get<GestureRecognizer>()!.IgnoreMask = mask;

    protected override void OnCreated() => Instance = this;

    protected override void OnStarted()
    {
        GestureBaseMgr gestures = GestureBaseMgr.Instance;
        gestures.Event_Drag += DragHandler;
        gestures.Event_FingerDown += FingerDownHandler;
        gestures.Event_FingerUp += FingerUpHandler;
        gestures.Event_LongPress += LongPressHandler;
        gestures.Event_Tap += TapHandler;
        gestures.Event_Pinch += PinchHandler;
    }

    protected override void Update()
    {
        if (DisablePinch || Input.Wheel == 0 || IsOverWindow(Input.PointerPosition)) return;
        // Whoever zooms on the way keeps hold of his object; some mice turn a little with each of their moves.
        if (!Input.PointerHeld) fingerMgrOperation = FingerMgrOperation.OperationMap;
        ScreenGestureTool.Instance.OnPinch(Input.Wheel * WheelPixels);
        Event_Pinch?.Invoke(FingerMgrOperation.OperationMap, null);
    }

    void FingerDownHandler(GestureEvent e)
    {
        if (DisableClick) return;
        hasDownUI = IsOverWindow(e.Position);
        if (HidesObjects(e.Position))
        {
            // A sign or a plate keeps its clicks, but whoever pulls there pulls the map.
            fingerMgrOperation = hasDownUI ? FingerMgrOperation.None : FingerMgrOperation.OperationMap;
            DragObjectMgr.Instance?.Cancel();
            return;
        }

        JugeOperationType(e);
        DragObjectMgr.Instance?.CancelOperation(e.Selection);
        Event_FingerDown?.Invoke(fingerMgrOperation, e);
    }

    void FingerUpHandler(GestureEvent e)
    {
        if (DisableClick || HidesObjects(e.Position)) return;
        Event_FingerUp?.Invoke(fingerMgrOperation, e);
        if (!draging) fingerMgrOperation = FingerMgrOperation.None;
    }

    void DragHandler(GestureEvent e)
    {
        if (DisableDrag) return;
        if (e.Phase == GesturePhase.Ended) draging = false;
        // An object that cannot be dragged is part of the map.
        if (HeldObject is null && fingerMgrOperation == FingerMgrOperation.OperationObject
            && e.Selection?.Get<MapObject>() is { Data.IsMonster: false, CanOperation: true })
            fingerMgrOperation = FingerMgrOperation.OperationMap;
        if (HeldObject is null && hasDownUI)
        {
            fingerMgrOperation = FingerMgrOperation.None;
            return;
        }

        bool inLesson = NoviceGuideMgr.IsUnderMergeEggGuide || NoviceGuideMgr.IsDoingCollectGuide;
        if (inLesson && HeldObject is null) return;
        if (NoviceGuideMgr.IsDoingCollectGuide && !NoviceGuideMgr.GuideProcessCheck(HeldObject!))
        {
            Log.Info($"{HeldObject!.Name}非当前引导需要的目标");
            return;
        }

        if (e.Phase == GesturePhase.Started)
        {
            draging = true;
            // A sign on the map that moves along with the finger must not be clicked by it.
            PointerRouter.CancelPress();
        }

        if (fingerMgrOperation == FingerMgrOperation.OperationMap && !BattleSystem.longPress && !BattleSystem.dragging) ScreenGestureTool.Instance.OnDrag(e);
        if (e.Phase != GesturePhase.Ended && DragObjectMgr.Instance is { dragObject: not null, startResponse: true })
        {
            ScreenGestureTool view = ScreenGestureTool.Instance;
            view.MoveOn();
            if (!inLesson) view.MoveCameraToIncludePosition(view.MapCamera.ScreenToWorld(new(e.Position, 0)));
        }

        Event_Drag?.Invoke(fingerMgrOperation, e);
    }

    void PinchHandler(GestureEvent e)
    {
        if (DisablePinch || DragObjectMgr.Instance?.CancelOperation(e.Selection) == true) return;
        // The end counts everywhere, or the map would stay beyond its limits.
        if (e.Phase != GesturePhase.Ended && IsOverWindow(e.Position))
        {
            hasDownUI = true;
            fingerMgrOperation = FingerMgrOperation.None;
            return;
        }

        fingerMgrOperation = FingerMgrOperation.OperationMap;
        if (e.Phase == GesturePhase.Started) PointerRouter.CancelPress();
        ScreenGestureTool.Instance.OnPinch(e);
        Event_Pinch?.Invoke(fingerMgrOperation, e);
    }

    void TapHandler(GestureEvent e) => Pass(Event_Tap, e);

    void LongPressHandler(GestureEvent e) => Pass(Event_LongPress, e);

    void Pass(Action<FingerMgrOperation, GestureEvent>? listeners, GestureEvent e)
    {
        if (DisableClick) return;
        hasDownUI |= IsOverWindow(e.Position);
        if (!HidesObjects(e.Position)) listeners?.Invoke(fingerMgrOperation, e);
    }

    /// <summary>A window or one of its buttons: nobody who touches it means the board, or wants to move it.</summary>
    internal static bool IsOverWindow(Vector2 screen) => PointerRouter.IsOver(screen, windowLayers);

    /// <summary>Also a sign or a plate that keeps the things behind it out of reach. The map can still be moved from there.</summary>
    internal static bool HidesObjects(Vector2 screen) => PointerRouter.IsOver(screen, windowLayers | 1 << ObjectLayer.SpriteUI);

    /// <summary>In a battle and on others' boards the player only looks.</summary>
    internal static bool CanTouch(MapObject? mapObject) => mapObject is { Data: not null, CanOperation: true }
        && GameMgr.CurrentState is not (GameState.FightingScene or GameState.VisitOthersMergeScene or GameState.VisitOthersDefensiveScene);

    /// <summary>Decides what a new touch is about.</summary>
    void JugeOperationType(GestureEvent e) =>
        fingerMgrOperation =
            e.Selection is { Layer: ObjectLayer.MapObject or ObjectLayer.Cloud or ObjectLayer.Novice } there && CanTouch(there.Get<MapObject>())
                ? FingerMgrOperation.OperationObject
            : IsArriving(e) ? FingerMgrOperation.None
            : FingerMgrOperation.OperationMap;

    /// <summary>What a merge brings can't be taken before it has arrived, or is even to be seen; but who reaches for it doesn't mean the map.</summary>
    static bool IsArriving(GestureEvent e) =>
        e.Selection?.Get<MapObject>() is { IsCanBeSelected: false }
        || MapMgr.MapEnabled
            && MapMgr.GetMapGrid(ScreenGestureTool.Instance.MapCamera.ScreenToWorld(new(e.Position, 0))) is { Entity.IsCanBeSelected: false };
}
