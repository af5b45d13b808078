/*
 * Hangs a ring on a board object whose table row gives it a reach. GetDefenceRangeOutLine picks
 * the first case that fits, gets a ring from the shared pool through Take, passes it the radii and
 * then sets that case's colour. The pool also lists the rings in use, so a second request for the
 * same object does nothing.
 */
namespace Ravok.Game;

/// <summary>Shows how far towers, traps and guards reach.</summary>
public static class PoolMgr_RangeOutline
{
    const int TowerWithBlindSpot = 4102;

    static readonly TemplatePool<RangeOutLine> rings = new(() => PoolMgr.PoolRoot);

    public static void GetDefenceRangeOutLine(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        // While all rings are shown the object has its own already.
        if (!data.IsShowAttackRange || rings.Shown.Any(ring => ring.Transform.Parent == mapObject.Transform)) return;
        // A sentry tower with no monster mounted (id 0), or whose monster has no table row, falls
        // through to the trap and tower cases.
        if (data is { IsSentryTower: true, SentryTowerMountMonsterId: not 0 } && TableDataMgr.GetSingleMonsterTableData(data.SentryTowerMountMonsterId) is { } guard)
        {
            RangeOutLine ring = Take(mapObject, 0.75f);
            ring.Init((float)guard.patrolRadius, 0, oneIN: true);
            ring.InitPatrolRangeColor();
        }
        else if (data.CombatUnitType == CombatUnitEnum.Trap && TableDataMgr.GetSingleTrapTableData(data.Id) is { } trap)
        {
            RangeOutLine ring = Take(mapObject, 0.75f);
            // The second radius comes from the trap's first skill; without a skill, or without a
            // row for it, 0 is passed.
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
        if (!MapMgr.showAttackRange) rings.RecycleAll();
    }

    static RangeOutLine Take(MapObject mapObject, float height)
    {
        RangeOutLine ring = rings.Get();
        ring.Transform.SetParent(mapObject.Transform, keepWorld: false);
        ring.Transform.LocalPosition = new(0, height, 0);
        return ring;
    }
}
