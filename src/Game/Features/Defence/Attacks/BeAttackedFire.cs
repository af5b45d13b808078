namespace Ravok.Game;

/// <summary>Flames on a building that was attacked while the player was away, and how soon they are out.</summary>
public sealed class BeAttackedFire : ObjectStandIn
{
    const float Time = 2.6f, FullBar = 5;
    const int LevelsOfKind = 100;

    public void Show(MapObject mapObject, Action callback)
    {
        MapObjectGameData data = mapObject.Data;
        // Ordinary buildings lie in ruins, whose id is that of their kind.
        int ruins = data.Id - data.Id % LevelsOfKind;
        bool itself = data.IsBaseCamp || data.IsWall || data.IsWallLink || !TableDataMgr.TryGetSingleMapObjectTableData(ruins, out _);
        Show(mapObject, itself ? data.Id : ruins, Time, FullBar, callback);
    }
}

/// <summary>Keeps the fires that are out.</summary>
public static class PoolMgr_BeAttackedFire
{
    static readonly TemplatePool<BeAttackedFire> beAttackedFirePool = new(() => PoolMgr.PoolRoot);

    public static BeAttackedFire GetBeAttackedFire() => beAttackedFirePool.Get();

    public static void RecycleOneBeAttackedFire(BeAttackedFire fire) => beAttackedFirePool.Recycle(fire);

    public static void RecycleAllBeAttackedFire() => beAttackedFirePool.RecycleAll();
}
