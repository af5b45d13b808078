namespace Ravok.Game;

// Which objects merge with which, and the group around a dropped one.
public sealed partial class MapMgr
{
    /// <summary>The smallest group.</summary>
    public const int MERGE_NEED_COUNT = MergeRules.NeedCount;

    const float MergeTipHeight = 1.6f;

    /// <summary>A merge is over; carries the table id of what was merged.</summary>
    public static Action<int>? OneMergeCompleteCallBack;

    /// <summary>The group of the last search, the dropped object first.</summary>
    public static List<MapObject> JudgeMergeList { get; set; } = [];

    /// <summary>Strangers on the dropped object's cells: they step aside.</summary>
    public static readonly List<MapObject> resetPosList = [];

    /// <summary>The group that merges now.</summary>
    public static List<MapObject> MergeList { get; set; } = [];

    public static readonly List<OnceMergeRecord> onceMergeRecordList = [];
    public static int mergeContestScoreAnimTimer;

    static void ResetMerging()
    {
        OneMergeCompleteCallBack = null;
        JudgeMergeList = [];
        MergeList = [];
        resetPosList.Clear();
        onceMergeRecordList.Clear();
        mergeContestScoreAnimTimer = 0;
    }

    /// <summary>Whether the first object merges with the second; the other way round the answer may differ.</summary>
    public static bool HasMergeRelationship(int tagertId, int mergeId) => MergeRules.HasMergeRelationship(TableDataMgr.Tables, tagertId, mergeId);

    /// <inheritdoc cref="HasMergeRelationship"/>
    public static bool CanMerge(MapObject? ori, MapObject? tar) =>
        ori is not null && tar is not null && !IsBought(ori) && !IsBought(tar) && HasMergeRelationship(ori.Data.Id, tar.Data.Id);

    /// <summary>Worth a hint.</summary>
    public static bool CanMerge(MapObject? mapObject) =>
        mapObject is { Data: { CanMerge: true, IsMSSyntheticStone: false }, IsUnLocked: true, IsPurified: true };

    /// <summary>
    /// Finds the group that a drop here would merge: what touches the object's cells, what touches that, and so on, as long as it merges with
    /// the dropped object itself.
    /// </summary>
    public static bool CheckGroundObjectCanMerge(MapGrid grid, MapObject tagertMapObejct)
    {
        bool isStone = tagertMapObejct.Data.IsMSSyntheticStone;
        if (isStone && grid.Entity is { Data.ObjectType: MapObjectGameData.ObjectType_SyntheticStone }) return false;
        if (!CheckAreaIntheBoundary(grid.Data.Point, tagertMapObejct.Data.Area)) return false;
        List<MapGrid> grids = GetMapGridsByPointAndArea(grid.Data.Point, tagertMapObejct.Data.Area);
        if (!JudgeMergeList.Contains(tagertMapObejct)) JudgeMergeList.Add(tagertMapObejct);

        // The stone has no kind of its own: it asks for what the object below it would.
        if (NoviceGuideMgr.OthersOfThree(tagertMapObejct, grid) is { } taught) JudgeMergeList.AddRange(taught);
        else if ((isStone ? grids[0].Entity : tagertMapObejct) is { } asking) FourDirFindTile(grids, asking);
        if (isStone)
        {
            if (JudgeMergeList.Count < 2 || !grids.Exists(cell => cell.Entity is { } entity && JudgeMergeList.Contains(entity))) return false;
        }
        else if (JudgeMergeList.Count < MERGE_NEED_COUNT || (GameMgr.CurrentState == GameState.MergeScene && !IsExistSameTypeObject(grids, tagertMapObejct)))
        {
            return false;
        }

        foreach (MapGrid cell in grids)
        {
            if (cell.Data.state != MapGridState.Unlocked) return false;
            if (cell.Entity is not { } entity || resetPosList.Contains(entity) || JudgeMergeList.Contains(entity) || CanMerge(tagertMapObejct, entity))
                continue;
            if (entity.CanBlockMerge) return false;
            resetPosList.Add(entity);
        }

        return true;
    }

    /// <summary>In the village a merge needs a drop right on an object that merges, not only beside one.</summary>
    public static bool IsExistSameTypeObject(List<MapGrid> grids, MapObject selectObj)
    {
        bool found = false;
        foreach (MapGrid grid in grids)
            if (grid.Entity is { } entity && entity != selectObj) found = CanMerge(entity, selectObj);
        return found;
    }

    /// <summary>As <see cref="CheckCanMerge"/>, but nothing of it shows.</summary>
    public static bool CheckCanMergeNoShowTip(MapObject mapObject, MapGrid grid)
    {
        ForgetGroup();
        return mapObject.CanMerge && CheckGroundObjectCanMerge(grid, mapObject);
    }

    public static void ResetMergeVariable()
    {
        HideMergeTip();
        ForgetGroup();
    }

    /// <summary>From now on nothing else can happen to those who merge and those who step aside.</summary>
    public static void ReadyEnterMerge()
    {
        PoolMgr_OutLine.RecycleAllMergeOutLine();
        if (MergeList.Count == 0) return;
        foreach (MapObject member in MergeList) SwitchStatus(member, StatusName.Merge);
        foreach (MapObject aside in resetPosList) SwitchStatus(aside, StatusName.Merge);
    }

    public static void OnceMergeComplete(int mapObjectId) => OneMergeCompleteCallBack?.Invoke(mapObjectId);

    /// <summary>Shows the size of the group.</summary>
    public static void ShowMergeTip(MapObject mapObject, Vector3 position) =>
        PoolMgr_MergeTip.GetMergeTip(position + new Vector3(0, MergeTipHeight, 0), $"{JudgeMergeList.Count}");

    public static void HideMergeTip() => PoolMgr_MergeTip.RecycleAllMergeTip();

    public static bool IsMonsterEgg(int itemId) =>
        TableDataMgr.TryGetSingleMapObjectTableData(itemId, out MapObjectTableData? row) && row.objectIdentification == (int)MapObjectTag.Egg;

    public static bool IsThereCan3MergeMonsterEgg()
    {
        foreach ((int id, Dictionary<int, MapObject> eggs) in entityDict)
            if (eggs.Count >= MERGE_NEED_COUNT && IsMonsterEgg(id) && eggs.Values.Count(CanMerge) >= MERGE_NEED_COUNT) return true;
        return false;
    }

    /// <summary>Adds up equal ids, in the order of their first appearance.</summary>
    public static List<Article> MergeSameID(List<Article> dataList)
    {
        List<Article> merged = [];
        foreach (Article article in dataList)
        {
            if (merged.Find(known => known.id == article.id) is { } same) same.count += article.count;
            else merged.Add(article is CommonItemData item
                ? new CommonItemData(item.id, item.count) { spillOverValue = item.spillOverValue }
                : new Article(article.id, article.count));
        }

        return merged;
    }

    /// <summary>Monsters merge without the board.</summary>
    public static OutputReturnData? FloatingMerge(List<MapObjectGameData> monsterMergeList, Vector3 mergePostion)
    {
        if (monsterMergeList.Count == 0) return null;
        onceMergeRecordList.RemoveAll(done => done.useOver);
        OnceMergeRecord record = new(monsterMergeList);
        onceMergeRecordList.Add(record);
        ResetMergeVariable();
        return record.StartMergeFloating4Monster(ScreenGestureTool.Instance.MapCamera.Transform.Position);
    }

    /// <summary>The board is left: merges that still run arrive at once.</summary>
    public static void MergeRecycleRecommend()
    {
        foreach (OnceMergeRecord record in onceMergeRecordList) record.ClearData();
        onceMergeRecordList.Clear();
    }

    static void ForgetGroup()
    {
        resetPosList.Clear();
        JudgeMergeList.Clear();
    }

    static void FourDirFindTile(List<MapGrid> grids, MapObject dragMapObject)
    {
        foreach (MapGrid grid in grids)
        {
            Point cell = grid.Data.Point;
            FindAroundTile(cell.Left, dragMapObject);
            FindAroundTile(cell.Down, dragMapObject);
            FindAroundTile(cell.Right, dragMapObject);
            FindAroundTile(cell.Up, dragMapObject);
        }
    }

    static void FindAroundTile(Point searchPos, MapObject dragMapObject)
    {
        if (IsInBounds(searchPos.x, searchPos.y)) AddMapObjectToJudgeMergeList(searchPos, dragMapObject);
    }

    static void AddMapObjectToJudgeMergeList(Point searchPos, MapObject dragMapObject)
    {
        if (GetEntity(searchPos) is not { CanParticipateMerge: true, Data.IsMSSyntheticStone: false } found) return;
        if (!CanMerge(dragMapObject, found) || JudgeMergeList.Contains(found)) return;
        JudgeMergeList.Add(found);
        FourDirFindTile(found.StaticMapGridList, dragMapObject);
    }

    /// <summary>What had to be bought stays as it is.</summary>
    public static bool IsBought(MapObject mapObject) => mapObject.Data is { BasicTableData.initLock: true, ObjectStatus: MapObjectStatus.Normal };
}
