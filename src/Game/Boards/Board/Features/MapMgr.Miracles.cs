/*
 * Switches the light effect on parts of miracles and great ruins, and passes tips and idle
 * animation on to main miracles. Each refresh method answers one kind of change on the board: it
 * gathers the parts concerned, by type from the dictionaries or by id from the board, and hands
 * them to MarkParts or Unmark. Two things decide: whether there are at least MarkedFrom parts, and
 * whether the player already has what they would make. Counts are read at the moment of the call,
 * so the dictionaries must be up to date before a refresh.
 */
namespace Ravok.Game;

// Parts of miracles and of great ruins say so as soon as three of them could make something that the player has never had.
public sealed partial class MapMgr
{
    public static readonly List<MapObject> secondaryMiracleList = [], secondaryGreatRuinsList = [];

    /// <summary>By object type: open secondary miracles, and pieces of great ruins.</summary>
    public static readonly Dictionary<int, List<MapObject>> secondaryMiracleDic = [], secondaryGreatRuinsDic = [];

    /// <summary>
    /// Empties the static collections in place, since the fields are readonly and would otherwise
    /// carry objects over. Effects on the objects themselves are not touched.
    /// </summary>
    static void ResetMiracles()
    {
        secondaryMiracleList.Clear();
        secondaryGreatRuinsList.Clear();
        secondaryMiracleDic.Clear();
        secondaryGreatRuinsDic.Clear();
        ResetBranchMiracles();
    }

    /// <summary>
    /// Locked objects are left out, so they don't count towards MarkedFrom. The list of a type is
    /// made with its first part; a second add of the same object is logged and dropped, which keeps
    /// the count true.
    /// </summary>
    public static void AddSecondaryMiracleToDic(MapObject mapObject)
    {
        if (!mapObject.IsUnLocked) return;
        int type = mapObject.Data.ObjectType;
        if (!secondaryMiracleDic.TryGetValue(type, out List<MapObject>? parts)) secondaryMiracleDic.Add(type, parts = []);
        if (parts.Contains(mapObject)) Log.Error("添加重复物体进入次奇迹管理类");
        else parts.Add(mapObject);
    }

    public static void Event_AddMapObjectReference_InGameHandler(MapObject mapObject, bool isNewInstance)
    {
        MapObjectGameData data = mapObject.Data;
        if (data.IsSecondaryMiracle)
        {
            // The Contains test keeps a part that is already listed from reaching the duplicate
            // error. With no list for the type yet, the comparison is null != true, so the part is
            // added.
            if (!isNewInstance && secondaryMiracleDic.GetValueOrDefault(data.ObjectType)?.Contains(mapObject) != true) AddSecondaryMiracleToDic(mapObject);
            RefreshSecondaryMiracleTipOnAddOneObject(mapObject);
        }

        if (data.IsSecondaryGreatRuins) RefreshSecondaryGreatRuinsTipOnMergeSecondaryGreatRuins(data.Id);
    }

    public static void RefreshSecondaryMiracleTipOnAddOneObject(MapObject mapObject)
    {
        if (mapObject.IsUnLocked) RefreshSecondaryMiracleTipOnSpecialBalls(mapObject.Data.ObjectType);
    }

    public static void RefreshSecondaryMiracleTipOnSpecialBalls(int objectType)
    {
        // The list pattern fails on a missing and on an empty list, so first exists here. Its id
        // answers for all parts of the type.
        if (secondaryMiracleDic.GetValueOrDefault(objectType) is [var first, ..] parts) MarkParts(parts, !IsExitUpgradeMapObject(first.Data.Id));
    }

    /// <summary>
    /// Counts what the dictionary still holds: a removed part must have left it before, or two
    /// remaining parts would pass for three.
    /// </summary>
    public static void RefreshSecondaryMiracleTipOnRemoveOneObject(int objectType) => RefreshSecondaryMiracleTipOnSpecialBalls(objectType);

    public static void RefreshSecondaryGreatRuinsTipOnSellOneObject(int objectType)
    {
        if (secondaryGreatRuinsDic.GetValueOrDefault(objectType) is [var first, ..] pieces)
            MarkParts(pieces, !IsExistGreatRuinsMapObject(first.Data.Id, objectType));
    }

    public static void RefreshSecondaryGreatRuinsTipOnMergeSecondaryGreatRuins(int mergeId)
    {
        if (IsScrapBelowGreatRuin(mergeId)) MarkParts(GetMapObjectsById(mergeId, true), !IsExistGreatRuinsMapObject(mergeId, 0));
    }

    /// <summary>
    /// Only takes effects away, never adds them. Once the great ruin itself is born, the remaining
    /// pieces lose theirs however many they are; after a smaller merge they lose them only if the
    /// player has had the ruin and fewer than MarkedFrom are left.
    /// </summary>
    public static void RefreshSecondaryGreatRuinsTipOnMergeGreatRuins(int mergeId, int newBornId)
    {
        List<MapObject> pieces = GetMapObjectsById(mergeId, true);
        if (TableDataMgr.CheckIsGreatMiracle(TypeOf(mergeId), newBornId))
        {
            Debug.Log($"场上废墟碎片id{mergeId}的个数为{pieces.Count}");
            Unmark(pieces);
        }
        else if (IsScrapBelowGreatRuin(mergeId) && IsExistGreatRuinsMapObject(mergeId, 0) && pieces.Count < MarkedFrom)
        {
            Unmark(pieces);
        }
    }

    public static void RefreshSecondaryMiracleTipOnMergeHighMiracle(int mergeId, int newBornId)
    {
        List<MapObject> parts = GetMapObjectsById(mergeId, true);
        // The effect goes if the newborn has an upgrade row of its own, whatever the number of
        // parts left. Otherwise all three conditions on the merged id must hold.
        if (TableDataMgr.TryGetSingleItemUpgradeTableData(newBornId, out _)
            || (TableDataMgr.CheckIsSecondaryMiracle(mergeId) && IsExitUpgradeMapObject(mergeId) && parts.Count < MarkedFrom)) Unmark(parts);
    }

    public static void RefreshSecondaryMiracleTipOnUnLockForest(int unLockId)
    {
        if (GameMgr.CurrentState != GameState.MergeScene || TableDataMgr.GetSingleMapUnlockTableData(unLockId) is not { } row) return;
        // The area is a flat row of x and y in turn: 3, 4, 3, 5 means the cells (3, 4) and (3, 5).
        // The bound i + 1 skips a last number without a partner.
        for (int i = 0; i + 1 < row.area.Length; i += 2)
        {
            if (GetMapGrid(row.area[i], row.area[i + 1])?.Entity is not { IsPurified: true, Data: { IsSecondaryMiracle: true, Id: var id } }) continue;
            List<MapObject> parts = GetMapObjectsById(id, true);
            // Too few parts are passed over here, while MarkParts would take their effects away.
            if (parts.Count >= MarkedFrom) MarkParts(parts, !IsExitUpgradeMapObject(id));
        }
    }

    /// <summary>
    /// Asks the museum, not the board, so a ruin that has since gone still counts. The ruin's id
    /// must follow directly on that of its piece: for piece 10 it looks up 11.
    /// </summary>
    public static bool IsExistGreatRuinsMapObject(int secondaryId, int objectType) => MuseumModel.IsUnlocked(secondaryId + 1);

    /// <summary>The player has had a miracle. Nest and cottage are fed too, but he meets them long before any.</summary>
    public static bool IsExitHighMarvel()
    {
        foreach (ItemUpgradeTableData row in TableDataMgr.GetAllItemUpgradeTableData())
            if (TypeOf(row.id) is not (MapObjectGameData.ObjectType_BiologicalNest or MapObjectGameData.RuinsMarvel) && MuseumModel.IsUnlocked(row.id))
                return true;
        return false;
    }

    public static void InitializeMainMiracleCanExlporeTip(MapObject mainMiracle)
    {
        if (mainMiracle.Data.IsMainMiracle) mainMiracle.InitMainMiracleCanExlporeTip(ExploreModel.MiracleHaveCouldStartTask(mainMiracle.Data.Id));
    }

    public static void RefreshMainMiracleCanExlporeTip(MapObject mainMiracle)
    {
        if (mainMiracle.Data.IsMainMiracle) mainMiracle.RefreshMainMiracleCanExlporeTip(ExploreModel.MiracleHaveCouldStartTask(mainMiracle.Data.Id));
    }

    public static void RefreshMainMiracleCanExlporeTip()
    {
        // The list may hold other objects than main miracles; the overload passes over them.
        foreach (MapObject miracle in upgradeEntityDict) RefreshMainMiracleCanExlporeTip(miracle);
    }

    public static void RefreshMainMiracleIdleAnime(MapObject miracle)
    {
        if (miracle.Data.IsMainMiracle) miracle.RefreshMainMiracleIdleAnime();
    }

    public static void RefreshMainMiracleIdleAnime(int miracleId)
    {
        if (upgradeEntityDict.Find(miracle => miracle.Data.Id == miracleId) is { } found) RefreshMainMiracleIdleAnime(found);
    }

    static bool IsScrapBelowGreatRuin(int id) => TableDataMgr.CheckIsSecondaryRuinsMiracle(TypeOf(id), id);

    /// <summary>
    /// An id without a table row gives type 0 instead of failing.
    /// </summary>
    static int TypeOf(int id) => TableDataMgr.GetSingleMapObjectTableData(id)?.objectType ?? 0;

    /// <summary>
    /// Below MarkedFrom the effects are recycled whatever show says. From there on every part gets
    /// the same value, and false is passed on too.
    /// </summary>
    static void MarkParts(List<MapObject> parts, bool show)
    {
        if (parts.Count < MarkedFrom) Unmark(parts);
        else foreach (MapObject part in parts) part.RefreshSecondaryMiracleLightEffectTip(show);
    }

    static void Unmark(List<MapObject> parts)
    {
        foreach (MapObject part in parts) part.RecycleSecondaryMiracleLightEffectTip();
    }
}
