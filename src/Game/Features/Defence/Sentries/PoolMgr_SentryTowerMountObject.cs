namespace Ravok.Game;

/// <summary>Keeps the troops that guard no tower.</summary>
public static class PoolMgr_SentryTowerMountObject
{
    static readonly TemplatePool<SentryTowerMountObject> troops = new(() => PoolMgr.PoolRoot);

    public static SentryTowerMountObject GetSentryTowerMountObject(int id) => troops.Get();

    public static void RecycleOneSentryTowerMountObject(SentryTowerMountObject troop) => troops.Recycle(troop);

    public static void RecycleAllSentryTowerMountObject()
    {
        foreach (SentryTowerMountObject troop in troops.Shown) troop.Clear();
        troops.RecycleAll();
    }
}
