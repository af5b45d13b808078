namespace Ravok.Game;

/// <summary>Scaffolding around a building that reaches its next level.</summary>
public sealed class BeLevelUp : ObjectStandIn
{
    const float Time = 2, PolesPerCell = 0.85f;
    const int LevelsOfKind = 100;

    /// <summary>The poles, made for one cell.</summary>
    [Authored] public Transform levelUp = null!;
    [Authored] public SceneObject towerAndRes = null!;
    [Authored] public SceneObject wall = null!;
    [Authored] public SceneObject basecamp = null!;

    /// <param name="level">The old one, whose picture stands inside.</param>
    public void Show(MapObject mapObject, int level, Action callback)
    {
        Transform.Position = MapMgr.GetMapObjectCenterPoint(mapObject);
        MapObjectGameData data = mapObject.Data;
        levelUp.LocalScale = new(PolesPerCell * data.Area.x);
        wall.Active = data.IsWall;
        basecamp.Active = !data.IsWall && data.IsBaseCamp;
        towerAndRes.Active = !data.IsWall && !data.IsBaseCamp;
        Show(mapObject, data.Id - data.Id % LevelsOfKind + level, Time, Time, callback);
    }
}

/// <summary>Keeps the scaffolding that no building needs.</summary>
public static class PoolMgr_BeLevelUp
{
    static readonly TemplatePool<BeLevelUp> BeLevelUpPool = new(() => PoolMgr.PoolRoot);

    public static BeLevelUp GetBeLevelUp() => BeLevelUpPool.Get();

    public static void RecycleOneBeLevelUp(BeLevelUp beLevelUp) => BeLevelUpPool.Recycle(beLevelUp);

    public static void RecycleAllBeLevelUp() => BeLevelUpPool.RecycleAll();
}
