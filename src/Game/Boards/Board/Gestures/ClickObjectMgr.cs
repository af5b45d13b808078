namespace Ravok.Game;

/// <summary>Selects objects, and lets a second tap send the selected one elsewhere.</summary>
public sealed class ClickObjectMgr : Component
{
    const float MoveTipTime = 1, MoveTipHeight = 0.75f, MoveTipScale = 2;
    const float DoubleClickTime = 0.3f, SamePlace = 0.5f;

    static readonly TemplatePool<MoveTip> MoveTipPool = new(() => PoolMgr.PoolRoot);

    /// <summary>Place in the world and object, if any; at the end of every press, and at a completed click.</summary>
    public Action<Vector2, MapObject?>? Event_PressObject, Event_ClickObject;

    /// <summary>Goes to the next empty cell that is tapped.</summary>
    public MapObject? SelectedMoveMapObject;

    /// <summary>The object with the outlines, and the one pressed last: a click must end on it.</summary>
    MapObject? selectedMapObject, detectionMapObject;

    /// <summary>From the cell of the remembered object that was touched to its first one.</summary>
    Point offsetPostion;
    int moveTipTimer;

    /// <summary>The last tap: on what, where and when.</summary>
    (MapObject Object, MapObjectGameData Data, Vector2 Place, float Time)? lastTap;

    static ClickObjectMgr() => StaticState.OnReset(() => Instance = null!);

    public static ClickObjectMgr Instance { get; private set; } = null!;

    public void PressObject(Vector2 worldPostion, MapObject? mapObject)
    {
        PoolMgr_OutLine.RecycleClickOutLine();
        selectedMapObject = mapObject;
        if (mapObject is not null)
        {
            RememberForMove(worldPostion, mapObject);
            detectionMapObject = mapObject;
            if (mapObject.Data.BasicTableData is { haveSelectBox: true }) OutlineWithKin(mapObject);
        }

        Event_PressObject?.Invoke(worldPostion, mapObject);
    }

    /// <summary>The press was short and moved nothing.</summary>
    public void ClickObject(Vector2 worldPostion, MapObject? tagertMapObject)
    {
        if (tagertMapObject is null || detectionMapObject != tagertMapObject || IsRestOfDoubleClick(worldPostion, tagertMapObject)) return;
        if (NoviceGuideMgr.IsDoingCollectGuide && !NoviceGuideMgr.GuideProcessCheck(tagertMapObject))
        {
            Log.Info("采集引导，点击的目标位置不合法，请检查");
            return;
        }

        Event_ClickObject?.Invoke(worldPostion, tagertMapObject);
        MapMgr.ClickInPeriodTimeLiftUp(tagertMapObject);
    }

    /// <summary>The remembered object goes to the tapped cell, if it may.</summary>
    public void ClickToMoveObject(Vector2 worldPostion)
    {
        MapObject? moved = SelectedMoveMapObject;
        SelectedMoveMapObject = null;
        if (moved is null || IsInLesson || MapMgr.IsBoardLeft || GameMgr.CurrentState == GameState.VisitOthersDefensiveScene || GestureMgr.Instance!.draging)
            return;
        if (!ClickCanMoveTo(worldPostion) || MapMgr.GetMapGrid(new Vector3(worldPostion, 0)) is not { Entity: null } tapped) return;
        if (moved is not { Object.Active: true, Data.IsDetached: false, IsCanBeSelected: true }) return;
        Vector3 mark = MapMgr.GetWorld(tapped.Data.Point);
        if (MapMgr.GetMapGrid(tapped.Data.Point + offsetPostion) is { } target) StartMoveToTagert(target, moved, new(mark.X, mark.Y));
    }

    /// <summary>The cell there is open.</summary>
    public static bool ClickCanMoveTo(Vector2 worldPostion) => MapMgr.GetMapGrid(new Vector3(worldPostion, 0)) is { Data.state: MapGridState.Unlocked };

    /// <summary>Sends the object there, if it finds room, and shows the player that he has been understood.</summary>
    public void StartMoveToTagert(MapGrid moveMapGrid, MapObject tipObject, Vector2 postion)
    {
        if (!CanMove(moveMapGrid, tipObject)) return;
        MapMgr.MoveEnd(tipObject, moveMapGrid);
        ShowMoveTip(postion);
    }

    /// <summary>In the village others step aside; in the defence base only free cells will do.</summary>
    public static bool CanMove(MapGrid moveMapGrid, MapObject dragObject)
    {
        List<MapGrid> cells = [];
        if (!MapMgr.IsLegalMovement(moveMapGrid.Data.Point, dragObject.Data.BasicTableData!, cells)) return false;
        bool isDefence = GameMgr.CurrentState == GameState.DefensiveScene;
        return cells.TrueForAll(cell => cell.Data.state == MapGridState.Unlocked
            && (cell.Entity is not { } there || there == dragObject || (!isDefence && there is { IsPurified: true, IsCanBeSelected: true, CanDrag: true })));
    }

    /// <summary>Outlines an object, and shows how far it reaches.</summary>
    /// <param name="self">The pressed one, not one of its like.</param>
    public static void DrawOutLine(MapObject mapObject, bool self)
    {
        PoolMgr_OutLine.OutlineObject(mapObject, self, PoolMgr_OutLine.GetClickOutline);
        PoolMgr_RangeOutline.GetDefenceRangeOutLine(mapObject);
    }

    public static void PlayMapCloudClickAnimation(MapObject mapObject) => MapMgr.PlayCloudClickAnimation(mapObject);

    public bool HasSelection => selectedMapObject.Alive() && selectedMapObject.Data is not null;

    public void ExitClickObject()
    {
        selectedMapObject = null;
        PressObject(default, null);
    }

    /// <summary>The object leaves the board.</summary>
    /// <returns>Whether it meant anything here.</returns>
    public bool CancelOperate(MapObject mapObject)
    {
        PoolMgr_OutLine.RecycleClickOutLineForMapObject(mapObject);
        if (mapObject != selectedMapObject && mapObject != detectionMapObject && mapObject != SelectedMoveMapObject) return false;
        if (mapObject == selectedMapObject) selectedMapObject = null;
        if (mapObject == detectionMapObject) detectionMapObject = null;
        if (mapObject == SelectedMoveMapObject) SelectedMoveMapObject = null;
        return true;
    }

    protected override void OnCreated() => Instance = this;

    static bool IsInLesson => NoviceGuideMgr.IsUnderMergeEggGuide || NoviceGuideMgr.IsDoingCollectGuide;

    /// <summary>The tap before has used its object up: whoever goes on tapping there has not meant what took its place.</summary>
    bool IsRestOfDoubleClick(Vector2 place, MapObject tapped)
    {
        float now = Clock.RealTime;
        bool goesOn = lastTap is { } last && last.Object.Data != last.Data && tapped.Data != last.Data
            && now - last.Time < DoubleClickTime && Vector2.Distance(place, last.Place) < SamePlace;
        lastTap = goesOn ? lastTap!.Value with { Time = now } : (tapped, tapped.Data, place, now);
        return goesOn;
    }

    void RememberForMove(Vector2 worldPostion, MapObject mapObject)
    {
        if (IsInLesson || SelectedMoveMapObject == mapObject) return;
        SelectedMoveMapObject = mapObject;
        Point away = mapObject.StaticPos - MapMgr.GetPoint(new(worldPostion, 0));
        offsetPostion = mapObject.Data.Area.x >= 2 ? new(Math.Clamp(away.x, -1, 0), Math.Clamp(away.y, -1, 0)) : Point.zero;
    }

    /// <summary>Shows the player what the object could merge with.</summary>
    static void OutlineWithKin(MapObject mapObject)
    {
        DrawOutLine(mapObject, true);
        if (mapObject is not { CanDrag: true, Data: { CanMerge: true, IsDetached: false } data }) return;
        OutlineAll(data.Id);
        if (!mapObject.CanMerge) return;
        foreach (int kin in TableDataMgr.GetSingleMergeEventTableData(data.Id)?.mergeList ?? [])
            if (kin != data.Id) OutlineAll(kin);

        void OutlineAll(int id)
        {
            foreach (MapObject other in MapMgr.GetMapObjectsById(id, true))
                if (other != mapObject) DrawOutLine(other, false);
        }
    }

    void ShowMoveTip(Vector2 place)
    {
        TimerMgr.Close(moveTipTimer);
        MoveTipPool.RecycleAll();
        MoveTip moveTip = MoveTipPool.Get();
        moveTip.Transform.Position = new(place.X, place.Y + MoveTipHeight, 0);
        moveTip.Transform.LocalScale = new(MoveTipScale);
        moveTip.PlayMoveTip();
        moveTipTimer = TimerMgr.StartTimerWithTimeInterval(MoveTipTime, _ => MoveTipPool.RecycleAll(), compensation: true);
    }
}
