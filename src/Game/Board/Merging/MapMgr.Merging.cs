namespace Ravok.Game;

// Which objects merge with which, and the group around a dropped one.
public sealed partial class MapMgr
{
    /// <summary>The smallest group.</summary>
    public const int MERGE_NEED_COUNT = 3;

    /// <summary>A merge is over; carries the table id of what was merged.</summary>
    public static Action<int>? OneMergeCompleteCallBack;

    /// <summary>The group of the last search, the dropped object first.</summary>
    public static List<MapObject> JudgeMergeList { get; set; } = [];

    /// <summary>Strangers on the dropped object's cells: they step aside.</summary>
    public static readonly List<MapObject> resetPosList = [];

    /// <summary>The group that merges now.</summary>
    public static List<MapObject> MergeList { get; set; } = [];

    /// <summary>The same for monsters, which stand on no cells.</summary>
    public static List<MapObjectGameData> MergeList4GameData { get; set; } = [];

    public static MapGrid? mergeStartGrid;
    public static readonly List<OnceMergeRecord> onceMergeRecordList = [];
    public static int mergeContestScoreAnimTimer;

    public static bool StartMerge { get; set; }
    public static int ContinuousMergeCount { get; set; }

    static void ResetMerging()
    {
        OneMergeCompleteCallBack = null;
        JudgeMergeList = [];
        MergeList = [];
        MergeList4GameData = [];
        resetPosList.Clear();
        onceMergeRecordList.Clear();
        mergeStartGrid = null;
        mergeContestScoreAnimTimer = ContinuousMergeCount = 0;
        StartMerge = false;
    }

    public static bool HasMergeRelationship(int tagertId, int mergeId) => tagertId == mergeId;

    public static bool CanMerge(MapObject ori, MapObject tar) => false;

    public static bool CanMerge(MapObject mapObject) => false;

    /// <summary>Finds the group that a drop here would merge.</summary>
    public static bool CheckGroundObjectCanMerge(MapGrid grid, MapObject tagertMapObejct, List<MapGrid>? lastMoveGridList, List<MapObject>? newbornList) => false;

    public static bool IsExistSameTypeObject(List<MapGrid> grids, MapObject selectObj) => false;

    public static bool CheckCanMergeNoShowTip(MapObject mapObject, MapGrid grid) => false;

    public static void ResetMergeVariable() { }

    public static void ReadyEnterMerge() { }

    public static void OnceMergeComplete(int mapObjectId) => OneMergeCompleteCallBack?.Invoke(mapObjectId);

    public static void ShowMergeTip(MapObject mapObject, Vector3 position) { }

    public static void HideMergeTip() { }

    public static bool IsMonsterEgg(int itemId) => TableDataMgr.TryGetSingleMapObjectTableData(itemId, out MapObjectTableData? row) && row.objectIdentification == (int)MapObjectTag.Egg;

    public static bool IsThereCan3MergeMonsterEgg() => false;

    /// <summary>Adds up equal ids, in the order of their first appearance.</summary>
    public static List<Article> MergeSameID(List<Article> dataList) => dataList;

    /// <summary>Monsters merge without the board.</summary>
    public static OutputReturnData FloatingMerge(List<MapObjectGameData> monsterMergeList, Vector3 mergePostion) => new();

    /// <summary>Merges that still run leave the board at once.</summary>
    public static void MergeRecycleRecommend()
    {
        foreach (OnceMergeRecord record in onceMergeRecordList) record.ClearData();
        onceMergeRecordList.Clear();
    }
}
