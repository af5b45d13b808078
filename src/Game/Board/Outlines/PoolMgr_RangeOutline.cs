namespace Ravok.Game;

/// <summary>Shows how far towers, traps and guards reach.</summary>
public static class PoolMgr_RangeOutline
{
    const int TowerWithBlindSpot = 4102;

    static readonly List<RangeOutLine> rangeOutlineList = [];
    static ComponentPool<RangeOutLine>? rangeOutlinePool;

    static PoolMgr_RangeOutline() => StaticState.OnReset(() =>
    {
        rangeOutlinePool = null;
        rangeOutlineList.Clear();
    });

    public static void GetDefenceRangeOutLine(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        if (!data.IsShowAttackRange) return;
        if (data is { IsSentryTower: true, SentryTowerMountMonsterId: not 0 } && TableDataMgr.GetSingleMonsterTableData(data.SentryTowerMountMonsterId) is { } guard)
        {
            RangeOutLine ring = Take(mapObject, 0.75f);
            ring.Init((float)guard.patrolRadius, 0, oneIN: true);
            ring.InitPatrolRangeColor();
        }
        else if (data.CombatUnitType == CombatUnitEnum.Trap && TableDataMgr.GetSingleTrapTableData(data.Id) is { } trap)
        {
            RangeOutLine ring = Take(mapObject, 0.75f);
            ring.Init((float)trap.triggerRange, (float)(TableDataMgr.GetSingleSkillTableData(trap.skillId?.FirstOrDefault() ?? 0)?.skillRange ?? 0), oneIN: true);
            ring.InitTrapRangeColor();
        }
        else if (data.CombatUnitType == CombatUnitEnum.Tower && TableDataMgr.GetSingleTowerTableData(data.Id) is { } tower)
        {
            RangeOutLine ring = Take(mapObject, 1.5f);
            ring.Init((float)tower.attackDistance, (float)tower.innerRadius, data.ObjectType != TowerWithBlindSpot);
            ring.InitTowerRangeColor();
        }
    }

    /// <summary>They stay while the player has them shown for the whole base.</summary>
    public static void RecycleAllRangeOutline()
    {
        if (MapMgr.showAttackRange) return;
        foreach (RangeOutLine ring in rangeOutlineList) rangeOutlinePool!.RecycleInstance(ring);
        rangeOutlineList.Clear();
    }

    static RangeOutLine Take(MapObject mapObject, float height)
    {
        rangeOutlinePool ??= new(ResMgr.Load<RangeOutLine>(nameof(RangeOutLine))!, PoolMgr.PoolRoot);
        RangeOutLine ring = rangeOutlinePool.GetInstance();
        ring.Transform.SetParent(mapObject.Transform, keepWorld: false);
        ring.Transform.LocalPosition = new(0, height, 0);
        rangeOutlineList.Add(ring);
        return ring;
    }
}
