/*
 * Decides what a drop does. DragEnd first lets guides refuse it, then tries feeding where no merge
 * is possible, and otherwise hands over to MergeOrMove, which merges, asks about a merge stone or
 * moves the object. CheckCanMerge finds the group and leaves it in JudgeMergeList, with the
 * strangers who must step aside in resetPosList; the room test and Merge read these lists, so it
 * has to run for the same cell before them. Merge then turns the group into a OnceMergeRecord,
 * which carries the merge out.
 */
namespace Ravok.Game;

// The player lets go of an object: it feeds another, merges, takes a place or goes back.
public sealed partial class MapMgr
{
    const int TextHasUpgradedForm = 201000076, TextSameButNoGroup = 201000078, TextTapInstead = 201000084, DroppedOnSame = 10302;

    /// <returns>Whether a merge began or a window asks for a decision.</returns>
    public static bool DragEnd(MapObject beDragedObject, MapGrid targetGrid, MapGrid lastEffectiveArea, MapObject? rayGetObject)
    {
        InterruptMergeOperationTipOnDrag(beDragedObject, targetGrid);
        CannotMergeTipCheck(beDragedObject, targetGrid);
        if (NoviceGuideMgr.IsUnderMergeEggGuide && !NoviceGuideMgr.CheckIsCorrectToDragEggObject(beDragedObject, targetGrid)) return false;
        // A drop that the harvest lesson does not want is explained, and the object goes back to
        // StaticPos, the cell it still belongs to.
        if (NoviceGuideMgr.IsDoingCollectGuide && !NoviceGuideMgr.GuideProcessCheck(targetGrid))
        {
            NoviceGuideMgr.ExplainRefusedDrop(beDragedObject, targetGrid);
            MapGrid home = GetMapGrid(beDragedObject.StaticPos)!;
            SetMapObjectEntityEnterGrid(beDragedObject, home, []);
            Log.Info($"采集引导的目标位置不合法，请检查，移动的目标已返回位置：{home.Data.Point}");
            return false;
        }

        // A merge goes before feeding: only where no group is found may the object below eat the
        // dragged one. The dragged object itself may still be entered on the cell, hence the
        // comparison.
        bool merges = CheckCanMerge(beDragedObject, targetGrid);
        if (!merges && GetEntity(targetGrid.Data.Point) is { } fed && fed != beDragedObject && CanUpgrade(beDragedObject.Data.Id, fed.Data.Id).Can)
        {
            UpgradeMapObject(beDragedObject, fed);
            // Feeding may have been refused. An object that still has its data and is idle was not
            // used up, so it flies back.
            if (beDragedObject is { Data: not null, CurrentStatus: StatusName.Idle }) FlyBack(beDragedObject, beDragedObject.Transform.Position);
            return false;
        }

        // Quits the state of the drag before the object is placed. The test matters because
        // SwitchStatus would quit and enter Idle again even when it is Idle already.
        if (beDragedObject.CurrentStatus != StatusName.Idle) SwitchStatus(beDragedObject, StatusName.Idle);
        if (JudgingCanSuccessMove(beDragedObject, lastEffectiveArea, targetGrid)) merges = MergeOrMove(beDragedObject, targetGrid, lastEffectiveArea);
        else StayBehind(beDragedObject);
        // Whichever way the drop went, neighbours that leaned aside come back and the list of
        // moved objects starts empty for the next drag.
        DragTagertLeftOffsetToNormol();
        moveMapObjects.Clear();
        if (GameMgr.CurrentState == GameState.DefensiveScene) RebuildWalls();
        return merges;
    }

    /// <summary>Finds the group of a drop here and marks it.</summary>
    public static bool CheckCanMerge(MapObject mapObject, MapGrid grid)
    {
        // Forgets the group of the cell asked about before. This also runs during hovering, so the
        // lists describe the latest question only.
        ResetMergeVariable();
        if (!mapObject.CanMerge) return false;
        bool found = CheckGroundObjectCanMerge(grid, mapObject) && !IsOnePartTooMany(mapObject);
        PoolMgr_OutLine.MarkDragOutLines(mapObject, found ? JudgeMergeList : []);
        return found;
    }

    public static void Merge(MapObject mapObject, MapGrid tagertGrid) => Merge(mapObject, tagertGrid, existMergeMiracle: false);

    /// <summary>A merge whose result is larger than its parts.</summary>
    public static void MergeMiracle(MapObject mapObject, MapGrid tagertGrid) => Merge(mapObject, tagertGrid, existMergeMiracle: true);

    /// <summary>
    /// Takes the next id as the result and compares the first side of both areas: from 1 to 2 is a
    /// change, from 2 to 2 is not. Without a next row, or when that row is detached from the grid,
    /// the answer is false.
    /// </summary>
    public static bool CheckTheSizeChangedAfterMerge(int id) =>
        TableDataMgr.TryGetSingleMapObjectTableData(id + 1, out MapObjectTableData? next) && !next.detachGrid
        && next.area[0] != TableDataMgr.GetSingleMapObjectTableData(id)!.area[0];

    /// <summary>Whether a larger result finds room, and with it everybody who stays or stands in its way.</summary>
    public static bool JudgeCanMergeMapObjectAreaMore1x1(MapObject targetObject, MapGrid targetGrid, MapObjectTableData mergeOutputObjectData)
    {
        // One side of 1 is enough to refuse: 1x2 fails here just as 1x1 does.
        if (mergeOutputObjectData.area[0] == 1 || mergeOutputObjectData.area[1] == 1)
        {
            Log.Error("错误，合成后的物品占地大小为1x1");
            return false;
        }

        // Parts left over, by example: 7 leave 7 % 5 % 3 = 2, and 8 leave none. A secondary
        // miracle or ruin gives one result and uses three, so 4 leave 1. With a stone, entry 0 is
        // the stone itself and entry 1 tells the kind.
        int group = JudgeMergeList.Count;
        MapObject kind = targetObject.Data.IsMSSyntheticStone ? JudgeMergeList[1] : targetObject;
        bool isSecondary = kind.Data is { IsSecondaryMiracle: true } or { IsSecondaryGreatRuins: true };
        // Room for everybody whom no three and no five use up. The merge itself may take one more of them (MergeRules.Kept); then a cell is left over.
        int results = isSecondary ? 1 : MergeRules.Outputs(group), kept = isSecondary ? group - MERGE_NEED_COUNT : group % 5 % 3;
        // Cells under members and strangers count as free, since all of these leave their places.
        // Everyone who needs a cell afterwards must therefore be reserved again below: results
        // first, then leftovers, then strangers.
        List<Point> freed = [.. JudgeMergeList.Concat(resetPosList).SelectMany(member => member.StaticMapGridList).Select(grid => grid.Data.Point)];
        List<MapGrid> taken = [];
        for (int i = 0; i < results; i++)
            if (!Reserve(mergeOutputObjectData)) return false;
        for (int i = 0; i < kept; i++)
            if (!Reserve(kind.Data.BasicTableData!)) return false;
        foreach (MapObject stranger in resetPosList)
            if (!Reserve(stranger.Data.BasicTableData!)) return false;
        // CheckCanMerge asks about an existing upgraded form only for the dragged object. With a
        // stone that is not the kind that merges, so the object below it is asked here.
        if (!targetObject.Data.IsMSSyntheticStone || targetGrid.Entity is not { } below || !IsExitUpgradeMapObject(below.Data.Id)) return true;
        Toast.Say(TextHasUpgradedForm);
        return false;

        // Each success adds its cells to the taken ones, so the next search cannot hand out the
        // same cell twice. One failure ends the whole test, and no object has moved by then.
        bool Reserve(MapObjectTableData row)
        {
            if (FindRoom(targetGrid.Data.Point, row, taken, freed) is not { } room) return false;
            taken.AddRange(room);
            return true;
        }
    }

    /// <summary>
    /// Neighbours return in either case. After a failure, objects with the dragged table id that
    /// are feed items take up their breathing animation again.
    /// </summary>
    public static void MergeOperateFinishHandler(int dragMapObjId, bool isSuccess)
    {
        DragEndChangePosition();
        if (isSuccess) return;
        foreach (MapObject mapObject in GetMapObjectsById(dragMapObjId, true))
            if (mapObject.IsFeedItemAndNeedPlayBreathAnim()) mapObject.PlayBreathAnim4FeedItem();
    }

    /// <summary>
    /// The first id is what gets eaten, the second is the eater. An eater without a row, without a
    /// list of consumables or without this one in it gives false and no feed.
    /// </summary>
    public static (bool Can, Article? Feed) CanUpgrade(int consumeId, int feedId) =>
        TableDataMgr.GetSingleItemUpgradeTableData(feedId)?.consumable?.FirstOrDefault(feed => feed.id == consumeId) is { } feed ? (true, feed) : (false, null);

    /// <summary>
    /// Returns silently if the eater is not registered for upgrades, does not take this food, or
    /// LetOutWhatWaits says no. The dragged object is then not consumed, which DragEnd notices by
    /// its data.
    /// </summary>
    public static void UpgradeMapObject(MapObject dragMapObject, MapObject beFeededMapObject)
    {
        if (!upgradeEntityDict.Contains(beFeededMapObject) || CanUpgrade(dragMapObject.Data.Id, beFeededMapObject.Data.Id).Feed is not { } feed) return;
        if (LetOutWhatWaits(dragMapObject)) UpgradeTagertMapObject(dragMapObject, beFeededMapObject, feed.count);
    }

    /// <summary>Some things are not there to be merged but to be tapped.</summary>
    public static void CannotMergeTipCheck(MapObject targetObject, MapGrid targetGrid)
    {
        // Speaks up only for an object without a merge event that can be tapped, has taps left and
        // is dropped on another of its kind. With 0 taps left nothing is said.
        if (targetObject.Data is not { IsHaveMergeEvent: false, CanClick: true, ClickOutputCurrentMount: > 0 } data
            || !IsAnotherOfTheSame(targetObject, targetGrid)) return;
        Log.Info($"拖动{data.Id}，不可合成，但有点击次数:{data.ClickOutputCurrentMount}，给予可点击不可合成提示");
        Toast.Say(TextTapInstead);
    }

    public static void InterruptMergeOperationTipOnDrag(MapObject mapObject, MapGrid mapGrid) => InterruptMergeOperationTip();

    static void Merge(MapObject mapObject, MapGrid tagertGrid, bool existMergeMiracle)
    {
        // A copy, because ResetMergeVariable below gives up the judged group while the merge still
        // needs its members.
        MergeList = [.. JudgeMergeList];
        PoolMgr_OutLine.RecycleAllMergeOutLine();
        if (MergeList.Count == 0) return;
        AnimMgr.CancelMergeAnimation();
        ReadyEnterMerge();
        // The hover preview may have left members leaning and strangers pushed aside. Their tweens
        // would go on pulling at them during the merge, so these end here, and scale and rotation
        // return to normal.
        foreach (MapObject member in MergeList.Concat(resetPosList))
        {
            Tweens.Kill(member.Transform);
            member.Transform.LocalScale = Vector3.One;
            member.Transform.LocalEuler = default;
        }

        // Finished records are swept out only when the next merge starts; unfinished ones stay, so
        // several merges can run side by side.
        onceMergeRecordList.RemoveAll(done => done.useOver);
        OnceMergeRecord record = new(mapObject, MergeList, resetPosList, tagertGrid) { existMergeMiracle = existMergeMiracle };
        onceMergeRecordList.Add(record);
        ResetMergeVariable();
        record.StartMerge(null);
    }

    static bool MergeOrMove(MapObject dragged, MapGrid targetGrid, MapGrid lastEffectiveArea)
    {
        foreach (MapObject leaning in dragOffsetList) Tweens.Kill(leaning.Transform);
        Tweens.Kill(dragged.Transform);
        List<MapObject> walls = DragObjectMgr.Instance?.wallRefreshCheck ?? [];
        // Asked again although DragEnd has asked: the kind, the room test and Merge below all read
        // the group that this call leaves behind.
        if (!dragged.CanMerge || !CheckCanMerge(dragged, targetGrid))
        {
            if (dragged.CanMerge && IsAnotherOfTheSame(dragged, targetGrid)) ExplainWhyNoMerge(dragged);
            SetMapObjectEntityEnterGrid(dragged, lastEffectiveArea, walls);
            return false;
        }

        bool isStone = dragged.Data.IsMSSyntheticStone;
        int id = KindOfGroup(dragged);
        bool grows = CheckTheSizeChangedAfterMerge(id);
        // A result without room sends the object to the last cell where it fitted. For secondary
        // miracles and ruins a window shows the next form instead of the short message.
        if (!ResultFindsRoom(dragged, targetGrid))
        {
            CancelMoveAnimation();
            SetMapObjectEntityEnterGrid(dragged, lastEffectiveArea, []);
            if (TableDataMgr.CheckIsSecondaryMiracle(id) || TableDataMgr.CheckIsSecondaryRuinsMiracle(dragged.Data.ObjectType, id))
                UIMgr.ShowUI<MergeMiracleDisPlayUI>(id + 1);
            else Toast.Say(TextNoRoom);
        }
        else if (isStone)
        {
            UIMgr.ShowUI<ConfirmUseSyntheticStoneUI>(new object?[] { dragged, targetGrid, lastEffectiveArea, JudgeMergeList, grows });
            // Must follow ShowUI: OnShow empties this event, so a handler added earlier would be
            // lost and the answer would reach nobody. Until the answer comes, nothing merges.
            ConfirmUseSyntheticStoneUI.Event_OnClickCallBack += Event_UseSyntheticStoneCallBackHandler;
        }
        else
        {
            Merge(dragged, targetGrid, grows);
        }

        return true;
    }

    /// <summary>
    /// With a stone this needs a group already found, for an empty list would throw at entry 1.
    /// </summary>
    static int KindOfGroup(MapObject dragged) => (dragged.Data.IsMSSyntheticStone ? JudgeMergeList[1] : dragged).Data.Id;

    /// <summary>For the group that was found last. Only a result that is larger than its parts can lack it.</summary>
    static bool ResultFindsRoom(MapObject dragged, MapGrid targetGrid)
    {
        int id = KindOfGroup(dragged);
        if (!CheckTheSizeChangedAfterMerge(id)) return true;
        MapObjectTableData result = TableDataMgr.GetSingleMapObjectTableData(TableDataMgr.GetSingleMergeEventTableData(id)!.targetId)!;
        return JudgeCanMergeMapObjectAreaMore1x1(dragged, targetGrid, result);
    }

    /// <summary>The drop has found no place of its own choice: the object is on its way back, or elsewhere already.</summary>
    static void StayBehind(MapObject dragged)
    {
        DragEndChangePosition();
        if (GameMgr.CurrentState == GameState.DefensiveScene) RejoinWalls(DragObjectMgr.Instance?.wallRefreshCheck ?? []);
        // Only a secondary miracle whose upgraded form already exists goes on to breathe and show
        // its tip; for others the drop ends here.
        if (!dragged.Data.IsSecondaryMiracle || !IsExitUpgradeMapObject(dragged.Data.Id)) return;
        dragged.PlayBreathAnim4FeedItem();
        dragged.ShowTip(ObjectTipEnum.SecondaryMiracleTapTip, "");
        Log.Info("拖动结束");
    }

    static void ExplainWhyNoMerge(MapObject dragged)
    {
        // An existing upgraded form is explained at every level. The general hint about a missing
        // group stops above the level set in the constants, with that level itself still included.
        if (IsOnePartTooMany(dragged))
        {
            if (dragged.Data.IsSecondaryMiracle) dragged.PlayBreathAnim4FeedItem();
            Toast.Say(TextHasUpgradedForm);
        }
        else if (PlayerModel.GameData.Level <= TableDataMgr.GetConstById(Config.Define.Level517))
        {
            Toast.Say(TextSameButNoGroup);
            GameAnalysisMgr.GameAnalysisMethod(DroppedOnSame);
        }
    }

    /// <summary>What the parts make exists already, and there is only one of it.</summary>
    static bool IsOnePartTooMany(MapObject mapObject) =>
        mapObject.Data is { IsSecondaryMiracle: true } or { IsSecondaryGreatRuins: true } && IsExitUpgradeMapObject(mapObject.Data.Id);

    /// <summary>
    /// Compares table ids, and leaves out the object itself, so dropping it back on its own cell
    /// does not count as meeting another.
    /// </summary>
    static bool IsAnotherOfTheSame(MapObject mapObject, MapGrid grid) => grid.Entity is { } below && below != mapObject && below.Data.Id == mapObject.Data.Id;
}
