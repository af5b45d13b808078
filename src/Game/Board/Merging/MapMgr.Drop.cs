namespace Ravok.Game;

// The player lets go of an object: it merges, feeds another, or finds a place.
public sealed partial class MapMgr
{
    /// <returns>Whether a merge began or a window asks for a decision.</returns>
    public static bool DragEnd(MapObject beDragedObject, MapGrid targetGrid, MapGrid lastEffectiveArea, MapObject? rayGetObject) => false;

    public static bool CheckCanMerge(MapObject mapObject, MapGrid grid, List<MapGrid>? lastMoveGridList, List<MapObject>? newbornList) => false;

    public static void Merge(MapObject mapObject, MapGrid tagertGrid) { }

    /// <summary>A merge whose result is larger than its parts.</summary>
    public static void MergeMiracle(MapObject mapObject, MapGrid tagertGrid) { }

    public static bool CheckTheSizeChangedAfterMerge(int id) => false;

    public static bool JudgeCanMergeMapObjectAreaMore1x1(MapObject targetObject, MapGrid targetGrid, MapObjectTableData mergeOutputObjectData) => false;

    /// <summary>Shows what a drop here would do.</summary>
    public static void DragStartChangePosition(MapObject tagertObject, MapGrid targetMapGrid) { }

    public static void PrepareMergeAnimation(MapObject tagertMapObject, MapGrid grid) { }

    public static void MergeOperateFinishHandler(int dragMapObjId, bool isSuccess) { }

    public static (bool Can, Article? Feed) CanUpgrade(int consumeId, int feedId) => default;

    public static void UpgradeMapObject(MapObject dragMapObject, MapObject beFeededMapObject) { }

    public static void CannotMergeTipCheck(MapObject targetObject, MapGrid targetGrid) { }

    public static void InterruptMergeOperationTipOnDrag(MapObject mapObject, MapGrid mapGrid) { }

    public static void Event_UseSyntheticStoneCallBackHandler(bool confirmUse, ConfirmUseSyntheticStoneUI ui, List<MapObject> judgeMergeObjectList) { }
}
