namespace Ravok.Game;

// Land opens, block by block.
public sealed partial class MapMgr
{
    /// <summary>The sign over the next block.</summary>
    public static ForestTipComponent? ForestTip;

    /// <summary>Signs over advanced lands, by their row.</summary>
    public static readonly Dictionary<int, AdvancedlandTipComponent> advancedlandTipDic = [];
    public static Transform? tipRoot;

    /// <summary>Trees that have left the board but not yet the picture.</summary>
    public static readonly List<MapObject> remainingUnclearForest = [];

    /// <summary>The block whose clouds wobble, and the timer that ends it.</summary>
    public static int clickedCloundId, clickCloundTimer;

    public static bool IsUnLockAllForest => !TableDataMgr.TryGetSingleMapUnlockTableData(MergeSceneModel.GetCurrentLockedForest(), out _);

    static void ResetForest()
    {
        ForestTip = null;
        advancedlandTipDic.Clear();
        tipRoot = null;
        remainingUnclearForest.Clear();
        clickedCloundId = clickCloundTimer = 0;
    }

    public static void UnlockTheForest(MapUnlockTableData row) { }

    public static void RefreshForestTip() { }

    public static void PlayCloudClickAnimation(MapObject cloud) { }

    public static void StopCloudClickAnimation() { }

    public static void ClearForest() { }

    /// <returns>Seconds until all are gone.</returns>
    public static float PlaySealLockUnlockAnimation(MapUnlockTableData row, List<MapObject> forests) => 0;

    /// <summary>Opens every advanced land whose condition holds already.</summary>
    public static void CheckAdvancedland() { }

    public static void UnlockTheAdvancedland(MapUnlockTableData row) { }

    public static void RefreshAdvancedlandTip() { }

    public static void ClearAdvancedlandTip() { }
}
