namespace Ravok.Game;

/// <summary>Carries an object while the finger drags it and shows what a drop would do. The board decides about the drop itself.</summary>
public sealed partial class DragObjectMgr : BindableComponent
{
    /// <summary>World units that a floating object must move before its cell is looked up again.</summary>
    const float CHECK_DISTANCE = 0.35f;

    /// <summary>A small object hangs with its middle at the finger; a large one is looked up a little above the place where it was taken.</summary>
    const float SmallObjectDrop = 0.75f, LargeObjectProbe = 0.3f;

    const string HeldLayer = "EntityEffect";
    const int HeldOrder = 100, TextExtinguishing = 213000069, TextUpgrading = 213000092;

    /// <summary>Picked up, or about to be.</summary>
    public MapObject? dragObject;

    /// <summary>It follows the finger.</summary>
    public bool startResponse;

    /// <summary>Its neighbours look past it while it is held.</summary>
    public MapObject? dragEndObject;

    /// <summary>Walls to join again after the drop.</summary>
    public readonly List<MapObject> wallRefreshCheck = [];

    readonly List<MapGrid> footprint = [];
    bool dragStart;

    /// <summary>The last cell where it could be put down, the last one over which it was, and the one below the finger.</summary>
    MapGrid? lastEffectiveArea, moveMapGrid, currentMapGrid;

    /// <summary>From where the next cell is sought when the finger is over no legal one.</summary>
    MapGrid? changeMapGrid;

    /// <summary>From the object to the finger that took it.</summary>
    Vector2 offset;
    Vector3 dragEndPostion;

    static DragObjectMgr() => StaticState.OnReset(() => Instance = null);

    public static DragObjectMgr? Instance { get; private set; }

    static bool IsDefence => GameMgr.CurrentState == GameState.DefensiveScene;

    public void DragStart(Vector2 postion)
    {
        dragStart = true;
        startResponse = false;
        MapMgr.removeWallMapGridDic.Clear();
        if (GameMgr.CurrentState == GameState.VisitOthersDefensiveScene) dragObject = null;
        if (dragObject is not { } held || IsBusy(held)) return;

        MapMgr.GetHightMarvelFoeBeFeed(held.Data.Id)?.InitUpgrade();
        wallRefreshCheck.Clear();
        Tweens.Kill(held.Transform);
        held.Transform.LocalScale = Vector3.One;
        MapMgr.SwitchStatus(held, StatusName.Drag);
        PoolMgr_OutLine.RecycleAllOutline();
        MapMgr.HideMergeTipGestureIcon(held);
        dragEndObject = held;
        Vector3 place = held.Transform.Position;
        offset = postion - new Vector2(place.X, place.Y);
        dragEndPostion = place with { Z = 0 };
        moveMapGrid = currentMapGrid = null;
        startResponse = true;
        if (!held.Data.IsDetached) LiftFromCells(held);
        OutlineWithKin(held);
        if (!IsDefence) return;
        UIMgr.GetUI<DefensiveSceneUICtrl>(true)?.view.semicircleComponentUI.Hide();
        if (!held.Data.IsSentryTower) return;
        Log.Info($"==开始拖动岗哨:{held}");
        held.HideWanderMonster();
    }

    public void DragObject(Vector2 worldPostion)
    {
        if (!startResponse) dragObject = null;
        if (dragObject is not { } held) return;
        Vector2 finger = InView(worldPostion), corner = finger - offset;
        DrawDragTipOutLine();
        if (held.Data.IsDetached)
        {
            held.Transform.Position = new(corner, held.Transform.Position.Z);
            if (Vector3.Distance(held.Transform.Position with { Z = 0 }, dragEndPostion) < CHECK_DISTANCE) return;
            dragEndPostion = held.Transform.Position with { Z = 0 };
            moveMapGrid = MapMgr.GetMapGrid(new Vector3(finger, 0));
            return;
        }

        bool isSmall = held.Data.Area == Point.one;
        held.Transform.Position = new(isSmall ? finger - new Vector2(0, SmallObjectDrop) : corner, held.Transform.Position.Z);
        Point cell = finger == worldPostion ? CellBelow(held, finger) : LastCellInSight(held, finger);
        if (MapMgr.GetMapGrid(cell) is { } below && MapMgr.CheckAreaIntheBoundary(cell, held.Data.Area)) currentMapGrid = below;
        if (currentMapGrid is null || currentMapGrid == moveMapGrid) return;
        if (!JugeObjectMove(held)) return;
        if (held.Data.IsWall) LinkWallNode(held.Data.Id, currentMapGrid, ignoreList);
    }

    public void DragEnd(Vector2 worldPostion)
    {
        AnimMgr.StopDevourAnimation();
        if (!dragStart) return;
        bool followed = startResponse;
        dragStart = startResponse = false;
        if (dragObject is not { } held) return;
        if (followed) Drop(held);
        dragObject = dragEndObject = null;
        PoolMgr_OutLine.RecycleAllOutline();
        DrawDragTipOutLine();
    }

    /// <summary>A second finger touches something else: the object goes back to its cell.</summary>
    /// <returns>Whether that ended a drag.</returns>
    public bool CancelOperation(SceneObject? selectSceneObject)
    {
        if (!dragStart || dragObject is not { } held) return false;
        if (selectSceneObject is not null && (selectSceneObject.Get<MapObject>() is not { Data.IsDetached: false } touched || touched == held)) return false;
        Cancel();
        return true;
    }

    /// <summary>Puts the object back, wherever it is.</summary>
    /// <param name="atOnce">Nobody will see the way.</param>
    public void Cancel(bool atOnce = false)
    {
        MapObject? held = dragObject;
        bool followed = startResponse;
        PoolMgr_WallLinkForDrag.RecycleAllWallLinkForDrag();
        dragObject = dragEndObject = null;
        dragStart = startResponse = false;
        if (held?.Data is null || !followed) return;
        MapMgr.DragEndChangePosition();
        MapMgr.HideMergeTip();
        // Left in the hand's state it could not be touched again, and its life would stand still.
        if (held.CurrentStatus == StatusName.Drag) MapMgr.SwitchStatus(held, StatusName.Idle);
        if (!held.Data.IsDetached) MapMgr.FlyBack(held, held.Transform.Position, atOnce);
        if (!atOnce) MapMgr.ShowMergeTipGestureIcon(held);
        if (IsDefence)
        {
            if (held.Data.IsSentryTower) held.ShowWanderMonster();
            if (held.Data.IsWall) MapMgr.LinkWallNode(held, true, 1, null);
            MapMgr.RebuildWalls();
        }

        PoolMgr_OutLine.RecycleAllOutline();
    }

    /// <summary>The object has left the board.</summary>
    /// <returns>Whether it was the one in hand.</returns>
    public bool Forget(MapObject mapObject)
    {
        if (dragObject != mapObject) return false;
        if (startResponse)
        {
            MapMgr.DragEndChangePosition();
            MapMgr.HideMergeTip();
        }

        dragObject = dragEndObject = null;
        dragStart = startResponse = false;
        return true;
    }

    protected override void OnCreated()
    {
        Instance = this;
        GameMgr.Event_OnGameStateLeave += (_, _) => Cancel(atOnce: true);
    }

    static bool IsBusy(MapObject mapObject)
    {
        if (mapObject.extinguishing) Toast.Say(TextExtinguishing);
        if (mapObject.upgrading) Toast.Say(TextUpgrading);
        return mapObject.extinguishing || mapObject.upgrading;
    }

    void LiftFromCells(MapObject held)
    {
        changeMapGrid = held.StaticMapGridList[0];
        lastEffectiveArea = MapMgr.GetMapGrid(held.StaticPos);
        if (IsDefence)
        {
            MapMgr.TakeOutEntity(held);
            MapMgr.OnDragRefreshALL();
        }

        MapMgr.SetEntityLayer(held, HeldLayer, HeldOrder);
    }

    void Drop(MapObject held)
    {
        if (held.Data.IsSentryTower)
        {
            Log.Info($"==完成拖动岗哨:{held}");
            held.ShowWanderMonster();
        }

        held.Data.mapObjectPos = held.EntityTransform.LocalPosition;
        MapMgr.SwitchStatus(held, StatusName.Idle);
        PoolMgr_WallLinkForDrag.RecycleAllWallLinkForDrag();
        dragEndObject = null;
        if (held.Data.IsDetached) return;
        if (moveMapGrid is not { } target)
        {
            MapMgr.DragEndChangePosition();
            MapMgr.FlyBack(held, held.Transform.Position);
            MapMgr.ShowMergeTipGestureIcon(held);
            if (IsDefence) MapMgr.RebuildWalls();
            return;
        }

        currentMapGrid = target;
        if (!CheckCanMoveTo(held)) Log.Info("无效区域");
        else if (CheckCanBePlace(held)) lastEffectiveArea = target;
        int id = held.Data.Id;
        MapMgr.DragStartChangePosition(held, target);
        MapMgr.MergeOperateFinishHandler(id, MapMgr.DragEnd(held, target, lastEffectiveArea!, null));
    }
}
