namespace Ravok.Game;

public enum DefenceRangeKind { Patrol, Trap, Tower, Monster }

/// <summary>How far a defence reaches, as its outlines show it.</summary>
/// <param name="Outer">Guards walk as far; traps notice, towers hit and monsters see what is nearer.</param>
/// <param name="Inner">Traps hurt and monsters hit as far; a tower hits nothing that is nearer. 0 for none.</param>
/// <param name="HasBlindSpot">A kind of tower whose inner range deserves a mark of its own.</param>
public sealed record DefenceRange(DefenceRangeKind Kind, float Outer, float Inner, bool HasBlindSpot = false)
{
    const int TowerWithBlindSpot = 4102;
    const float HalfCellWidth = 1.5f, HalfCellHeight = 0.75f;

    /// <summary>Null for what shows no range.</summary>
    public static DefenceRange? Of(MapObject mapObject)
    {
        MapObjectGameData data = mapObject.Data;
        if (!data.IsShowAttackRange) return null;
        if (data is { IsSentryTower: true, SentryTowerMountMonsterId: not 0 }
            && TableDataMgr.GetSingleMonsterTableData(data.SentryTowerMountMonsterId) is { } guard)
            return new(DefenceRangeKind.Patrol, (float)guard.patrolRadius, 0);
        if (data.TrapTableData is { } trap)
            return new(DefenceRangeKind.Trap, (float)trap.triggerRange,
                (float)(TableDataMgr.GetSingleSkillTableData(trap.skillId?.FirstOrDefault() ?? 0)?.skillRange ?? 0));
        if (data is { CombatUnitType: CombatUnitEnum.Tower, TowerTableData: { } tower })
            return new(DefenceRangeKind.Tower, (float)tower.attackDistance, (float)tower.innerRadius, data.ObjectType == TowerWithBlindSpot);
        return data.IsMonster ? new(DefenceRangeKind.Monster, mapObject.ViewRadius, data.AttackDistance) : null;
    }

    /// <summary>Around the middle of its cells, wherever the object goes.</summary>
    public static void Place(Transform outline, MapObject mapObject)
    {
        outline.SetParent(mapObject.Transform, keepWorld: false);
        Point area = mapObject.Data.Area;
        outline.LocalPosition = mapObject.Data.IsDetached ? default : new((area.x - area.y) * HalfCellWidth / 2, (area.x + area.y) * HalfCellHeight / 2, 0);
    }
}
