using System.Numerics;

namespace Ravok.Rules;

/// <summary>Something that stands on a stored base.</summary>
/// <param name="Cell">The lowest cell of its footprint.</param>
/// <param name="State">Its charges, stock or creature, if the base has a record of them.</param>
public sealed record StoredObject(MapObjectTableData Row, int OnlyId, Point Cell, Data.Building? State = null)
{
    public int Id => Row.id;

    public CombatUnitEnum Kind => (CombatUnitEnum)Row.defensiveType;

    /// <summary>The creature on a sentry tower; 0 for none.</summary>
    public int SentryCreature => Kind == CombatUnitEnum.Sentry ? (int)(State?.SentryMonster?.Id ?? 0) : 0;

    /// <summary>The middle of its footprint, in the battle's space.</summary>
    public Vector2 Middle => (LogicBattleSystem.GetTheCenterPositionByGrid(Cell.x, Cell.y)
        + LogicBattleSystem.GetTheCenterPositionByGrid(Cell.x + Row.area[0] - 1, Cell.y + Row.area[1] - 1)) / 2;

    /// <summary>Its footprint and so many cells around it.</summary>
    public IEnumerable<Point> Cells(int margin = 0)
    {
        for (int x = -margin; x < Row.area[0] + margin; x++)
            for (int y = -margin; y < Row.area[1] + margin; y++)
                yield return Cell + new Point(x, y);
    }
}
