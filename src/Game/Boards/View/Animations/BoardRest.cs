namespace Ravok.Game;

/// <summary>Whether there is still something to see of what the player has just done. A window that he has not asked for waits until then.</summary>
public static class BoardRest
{
    public static bool IsQuiet =>
        !Input.PointerHeld && MapMgr.CanSwitch && MapMgr.remainingUnclearForest.Count == 0 && !AnimMgr.IsPlaying && !PoolMgr_FiveMergeTip.IsCheering;
}
