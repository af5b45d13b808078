namespace Ravok.Game;

/// <summary>Turns fingers on the board into presses, clicks and drags of objects.</summary>
public sealed class SceneObjectGestureMgr : Component
{
    /// <summary>Seconds: a longer press is no click. After a drag it counts as longer.</summary>
    const float PRESS_UP_TIME = 1, LongPress = 1.1f;

    const int AnyLayer = ~0;

    /// <summary>The gestures on an object were cancelled.</summary>
    public static Action<MapObject>? Event_RemoveMapObject;

    public ClickObjectMgr clickMgr = null!;
    public DragObjectMgr dragMgr = null!;
    public DoubleClickMgr doubleClickMgr = null!;

    /// <summary>Under the finger since it went down.</summary>
    MapObject? selectMapObject;
    float PressUpTimeInterval;

    /// <summary>The finger has moved: where it comes up it taps nothing.</summary>
    bool hasMoved;

    static SceneObjectGestureMgr() => StaticState.OnReset(() =>
    {
        Event_RemoveMapObject = null;
        Instance = null!;
    });

    /// <summary>Null until the main scene stands.</summary>
    public static SceneObjectGestureMgr? Instance { get; private set; }

    static Camera MainCamera => ScreenGestureTool.Instance.MapCamera;

    public bool IsDragingObject() => dragMgr is { dragObject: not null, startResponse: true };

    public Vector3 DragObjectPostion() => dragMgr.dragObject?.Transform.Position ?? default;

    /// <summary>The object leaves the board: whatever was being done with it ends.</summary>
    public void CancelOperate(MapObject mapObject)
    {
        Event_RemoveMapObject?.Invoke(mapObject);
        if (selectMapObject == mapObject) selectMapObject = null;
        if (doubleClickMgr.CurrentSceneObject == mapObject) doubleClickMgr.CurrentSceneObject = null;
        if (!(clickMgr.CancelOperate(mapObject) | dragMgr.Forget(mapObject))) return;
        PoolMgr_OutLine.RecycleAllOutline();
        clickMgr.PressObject(default, null);
        ObjectInfoBar.Event_CancelTheMapObject?.Invoke();
    }

    /// <summary>A click on a sign that hangs on an object is one on the object itself, where that could be clicked.</summary>
    public void ClickSignOf(MapObject owner)
    {
        if (!GestureMgr.CanTouch(owner) || GestureMgr.Instance is not { DisableClick: false }) return;
        if (MapMgr.IsBoardLeft || MapMgr.ShowClickTipOnConvertAnimePlaying()) return;
        Vector3 at = owner.Transform.Position;
        Vector2 place = new(at.X, at.Y);
        PoolMgr_ObjectTip.OnClickMapObjectHideTip(owner);
        clickMgr.PressObject(place, owner);
        clickMgr.ClickObject(place, owner);
    }

    protected override void OnCreated()
    {
        Instance = this;
        clickMgr = Object.GetOrAdd<ClickObjectMgr>();
        dragMgr = Object.GetOrAdd<DragObjectMgr>();
        doubleClickMgr = Object.GetOrAdd<DoubleClickMgr>();
    }

    protected override void OnStarted()
    {
        GestureMgr gestures = GestureMgr.Instance!;
        gestures.Event_Drag += Event_OnDrag;
        gestures.Event_FingerDown += OnFingerDown;
        gestures.Event_FingerUp += OnFingerUp;
        gestures.Event_Tap += OnTap;
        gestures.Event_Pinch += (_, _) => clickMgr.SelectedMoveMapObject = null;
        MapMgr.Event_OnMapBindFinished += MapBindFinishedHandler;
    }

    protected override void Update() => PressUpTimeInterval += Clock.Delta;

    void OnFingerDown(FingerMgrOperation operation, GestureEvent finger)
    {
        PoolMgr_ObjectTip.HideAllObjectTip(ObjectTipEnum.ObjectDragTip);
        PoolMgr_OutLine.RecycleAllOutline();
        MapMgr.HideFixedOutPutObjectTip();
        SceneObject? hit = MapMgr.IsBoardLeft || MapMgr.ShowClickTipOnConvertAnimePlaying() ? null : finger.Selection;
        if (operation != FingerMgrOperation.OperationObject)
        {
            clickMgr.PressObject(default, null);
            doubleClickMgr.DoubleClick(default, null);
            selectMapObject = null;
        }

        dragMgr.Cancel();
        PressUpTimeInterval = 0;
        hasMoved = false;
        if (operation != FingerMgrOperation.OperationObject) return;
        Vector2 place = PlaceOf(finger);
        MapObject? pressed = hit?.Get<MapObject>();
        // Who presses a sign means that, and not what stands behind it. But what he drags from there is what he sees below.
        bool isBehindSign = PointerRouter.IsOver(finger.Position, AnyLayer);
        selectMapObject = isBehindSign && pressed is { CanDrag: false } ? null : pressed;
        if (selectMapObject is { CanDrag: true }) dragMgr.dragObject = selectMapObject;
        if (isBehindSign) pressed = null;
        doubleClickMgr.DoubleClick(place, pressed);
        if (pressed is not null) PoolMgr_ObjectTip.OnClickMapObjectHideTip(pressed);
        clickMgr.PressObject(place, pressed);
    }

    void Event_OnDrag(FingerMgrOperation operation, GestureEvent drag)
    {
        clickMgr.SelectedMoveMapObject = null;
        hasMoved = true;
        if (selectMapObject is null)
        {
            dragMgr.dragObject = null;
            return;
        }

        PressUpTimeInterval = LongPress;
        Vector2 place = PlaceOf(drag);
        if (operation != FingerMgrOperation.OperationObject)
        {
            dragMgr.DragEnd(place);
            dragMgr.dragObject = null;
            return;
        }

        switch (drag.Phase)
        {
            case GesturePhase.Started:
                // From where the finger went down: the object must not lag behind by the distance that made this a drag.
                dragMgr.DragStart(PlaceOf(drag.Position - drag.TotalMove));
                dragMgr.DragObject(place);
                break;
            case GesturePhase.Updated:
                dragMgr.DragObject(place);
                break;
            case GesturePhase.Ended:
                selectMapObject = null;
                clickMgr.ExitClickObject();
                if (drag.IsBrokenOff) dragMgr.Cancel();
                else dragMgr.DragEnd(place);
                break;
        }
    }

    void OnFingerUp(FingerMgrOperation operation, GestureEvent finger)
    {
        // A sign on the map lets drags through, but keeps its taps: one on what stands behind it might cost stamina.
        if (!hasMoved && PointerRouter.IsOver(finger.Position, AnyLayer)) return;
        if (finger.Selection?.Get<MapObject>() is { Data.IsClound: true } cloud) ClickObjectMgr.PlayMapCloudClickAnimation(cloud);
        if (operation == FingerMgrOperation.OperationObject)
        {
            if (finger.Selection is not null && PressUpTimeInterval < PRESS_UP_TIME) clickMgr.ClickObject(PlaceOf(finger), selectMapObject);
            return;
        }

        if (clickMgr.SelectedMoveMapObject is not { } remembered) return;
        bool mayMove = remembered is { CanDrag: true, CurrentStatus: not StatusName.Attacking };
        if (mayMove && operation == FingerMgrOperation.None) return;
        if (mayMove && finger.Selection is null) clickMgr.ClickToMoveObject(PlaceOf(finger));
        else clickMgr.SelectedMoveMapObject = null;
    }

    /// <summary>Land and whatever has no use yet answer too, or the player would tap again.</summary>
    static void OnTap(FingerMgrOperation operation, GestureEvent finger)
    {
        bool answersItself = operation == FingerMgrOperation.OperationObject || GameMgr.CurrentState == GameState.FightingScene;
        if (answersItself || PointerRouter.IsOver(finger.Position, AnyLayer)) return;
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_button_1);
        if (finger.Selection?.Get<MapObject>() is { Data.IsClound: false } there) AnimMgr.PlayClickAnimation(there.EntityTransform, 1);
    }

    void MapBindFinishedHandler()
    {
        // What is selected on the board that was left would take the first Escape here.
        clickMgr.ExitClickObject();
        clickMgr.SelectedMoveMapObject = null;
        dragMgr.dragObject = null;
        selectMapObject = null;
        PressUpTimeInterval = 0;
    }

    static Vector2 PlaceOf(GestureEvent gesture) => PlaceOf(gesture.Position);

    static Vector2 PlaceOf(Vector2 screen)
    {
        Vector3 world = MainCamera.ScreenToWorld(new(screen, 0));
        return new(world.X, world.Y);
    }
}
