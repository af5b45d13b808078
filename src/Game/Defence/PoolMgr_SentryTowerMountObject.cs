namespace Ravok.Game;

/// <summary>Keeps the monsters that stand on no tower.</summary>
public static partial class PoolMgr_SentryTowerMountObject
{
    public static void RecycleAllSentryTowerMountObject() { }
}
