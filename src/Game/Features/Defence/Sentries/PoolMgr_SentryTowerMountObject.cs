/*
 * Lends out guard troops from one shared pool and takes them back singly or all at once.
 */
namespace Ravok.Game;

/// <summary>Keeps the troops that guard no tower.</summary>
public static class PoolMgr_SentryTowerMountObject
{
    static readonly TemplatePool<SentryTowerMountObject> sentryTowerMountObjectPool = new(() => PoolMgr.PoolRoot);

    public static SentryTowerMountObject GetSentryTowerMountObject(int id) => sentryTowerMountObjectPool.Get();

    public static void RecycleOneSentryTowerMountObject(SentryTowerMountObject troop) => sentryTowerMountObjectPool.Recycle(troop);

    public static void RecycleAllSentryTowerMountObject()
    {
        // Clearing comes before recycling, so that each troop removes its soldiers and its entry
        // in TowerLineupModel.
        foreach (SentryTowerMountObject troop in sentryTowerMountObjectPool.Shown) troop.Clear();
        sentryTowerMountObjectPool.RecycleAll();
    }
}
