/*
 * Keeps the books on miracles and great ruins: flat lists of the objects, the same kinds grouped
 * by object type, and two callbacks for what branch miracles give. The state is static and shared
 * by the whole of MapMgr. ResetMiracles empties all of it, while ClearBranchMiracleEntity empties
 * the branch list alone. Whether a great ruin has been had is read from the museum, not from these
 * lists.
 */
namespace Ravok.Game;

// Miracles, their parts and great ruins: marks that say what belongs together, and what branch miracles give.
public sealed partial class MapMgr
{
    /// <summary>A branch miracle has something to give, or has given it.</summary>
    public static Action<MapObject>? Event_BranchMiracleOutPutTimerOver, Event_ReceiveBranchMiracleOutPut;

    /// <summary>
    /// The lists are readonly, so they are emptied in place and a reference to one stays valid
    /// after a reset.
    /// </summary>
    public static readonly List<MapObject> branchMiracleEntityList = [], secondaryMiracleList = [], secondaryGreatRuinsList = [];

    /// <summary>By object type: open secondary miracles, and pieces of great ruins.</summary>
    public static readonly Dictionary<int, List<MapObject>> secondaryMiracleDic = [], secondaryGreatRuinsDic = [];

    static void ResetMiracles()
    {
        // Null drops all subscribers at once; whoever wants these calls after a reset must
        // subscribe again.
        Event_BranchMiracleOutPutTimerOver = Event_ReceiveBranchMiracleOutPut = null;
        branchMiracleEntityList.Clear();
        secondaryMiracleList.Clear();
        secondaryGreatRuinsList.Clear();
        // Clearing drops the inner lists with their keys, so after a reset a type has no entry at
        // all, not an empty list. Look-ups must allow for a missing key.
        secondaryMiracleDic.Clear();
        secondaryGreatRuinsDic.Clear();
    }

    public static void AddSecondaryMiracleToDic(MapObject mapObject) { }

    public static void Event_AddMapObjectReference_InGameHandler(MapObject mapObject, bool isNewInstance) { }

    public static void RefreshSecondaryMiracleTipOnRemoveOneObject(int objectType) { }

    public static void RefreshSecondaryGreatRuinsTipOnSellOneObject(int objectType) { }

    public static void RefreshSecondaryGreatRuinsTipOnMergeSecondaryGreatRuins(int mergeId) { }

    public static void RefreshSecondaryGreatRuinsTipOnMergeGreatRuins(int mergeId, int newBornId) { }

    public static void RefreshSecondaryMiracleTipOnMergeHighMiracle(int mergeId, int newBornId) { }

    public static void RefreshSecondaryMiracleTipOnUnLockForest(int unLockId) { }

    /// <summary>
    /// Asks the museum about the id that follows: for secondaryId 500 the answer is whether 501 is
    /// unlocked. It can therefore be true while no such object stands on the board.
    /// </summary>
    public static bool IsExistGreatRuinsMapObject(int secondaryId, int objectType) => MuseumModel.IsUnlocked(secondaryId + 1);

    /// <summary>The player has had a miracle.</summary>
    public static bool IsExitHighMarvel() => false;

    public static void InitializeMainMiracleCanExlporeTip(MapObject mainMiracle) { }

    public static void RefreshMainMiracleCanExlporeTip(MapObject mainMiracle) { }

    public static void RefreshMainMiracleCanExlporeTip() { }

    public static void RefreshMainMiracleIdleAnime(MapObject miracle) { }

    public static void RefreshMainMiracleIdleAnime(int miracleId) { }

    public static void ClickBranchMiracle(MapObject miracle) { }

    public static void ReceiveBranchMiracleReward(MapObject miracle) { }

    public static void ClickBranchMiracleOutputIconItem(MapObject miracle) { }

    public static void Event_BranchMiracleOutPutTimerOverHandler(MapObjectGameData gameData, int param) { }

    public static void RefreshBranchMiracheIdleAnime(MapObject miracle) { }

    public static void RefreshBranchMiracleReceiveTip(MapObject miracle) { }

    /// <summary>
    /// Leaves the secondary lists, the dictionaries and the callbacks as they are.
    /// </summary>
    public static void ClearBranchMiracleEntity() => branchMiracleEntityList.Clear();
}
