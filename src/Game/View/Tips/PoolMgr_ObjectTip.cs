namespace Ravok.Game;

/// <summary>Decides which objects bear a tip, and keeps the tips that none bears.</summary>
public static partial class PoolMgr_ObjectTip
{
    /// <summary>Every object of a board that has just been bound gets the tip of its kind.</summary>
    public static void InitShowMapObjectTip(EntityMap entityDict) { }

    public static void ShowMapObjectTip(MapObject mapObject) { }

    public static void RemoveMapObjectObjectTip(MapObject mapObject) { }

    /// <summary>Shown while there is room for a harvest and strength enough.</summary>
    /// <param name="isRemoveObject">A cell is about to become free.</param>
    public static void JudgeHideRuinsCollectTip(bool isRemoveObject) { }

    public static void HideAllObjectTip() { }

    public static void HideAllObjectTip(ObjectTipEnum kind) { }

    public static void ChangeAllObjectTipActive(bool active) { }

    /// <summary>A block of land opened: its objects get their tips.</summary>
    public static void FindObjectShowObjectTip(int unLockId) { }

    /// <summary>A ruin worth merging for lies in the next block.</summary>
    public static bool FindIsExistMergeRuinsInUnLockEntity() => false;

    public static void OnClickMapObjectHideTip(MapObject mapObject) { }

    public static void HideTipOnMoveObject(MapObject mapObject, MapGrid mapGrid) { }

    public static void HideTipOnClickObject(MapObject mapObject) { }

    public static void RefreshShowMainMiracleExploreFinishTip(MapObject mainMiracle) { }

    public static void RefreshBranchMiracheObjectTip(MapObject miracle) { }

    public static void ShowObjectTip_OnActionPowerChanged(int change) { }

    public static void ShowTipOnClickOrCollectOver_ToDestroyObject(MapObject mapObject) { }

    public static void ShowClickTipOnObjectHasStock(MapObject mapObject) { }

    public static void ShowCollectObjectTipOnCollect(MapObject mapObject) { }

    public static void HideGreatRuinsCollectTipOnCollectFinish(MapObject mapObject) { }
}
