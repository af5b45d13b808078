using System.Numerics;

namespace Ravok.Rules;

// Where everything goes: the camp in the middle, the rest outwards from it, the traps last.
public sealed partial class BaseMaker
{
    const float Cell = LogicBattleSystem.gridWidth, FarOut = 9 * Cell;

    /// <summary>Degrees from one building to the next: however many there are, they spread evenly.</summary>
    const float GoldenAngle = 137.5f;

    /// <summary>New places around the camp for the towers of a base, and for whatever else lies far out; none if they don't all fit.</summary>
    /// <param name="bought">Towers that have no place yet.</param>
    public IEnumerable<StoredObject> DrawIn(Data.DefensiveData defence, IEnumerable<StoredObject> bought)
    {
        StoredBase stored = new(tables, defence);
        Vector2 camp = stored.Defenders.First(thing => thing.Kind == CombatUnitEnum.Basecamp).Middle;
        List<StoredObject> moving =
        [
            .. from thing in stored.Defenders.Concat(bought)
            where thing.Kind == CombatUnitEnum.Tower || (thing.Kind != CombatUnitEnum.Wall && BattleMath.Distance(thing.Middle, camp) > FarOut)
            orderby thing.Kind == CombatUnitEnum.Tower ? Reach(thing) : 0 descending
            select thing,
        ];
        BasePlot plot = new(tables, [.. stored.OpenCells.OrderBy(StoredBase.KeyOf)]);
        foreach (StoredObject thing in stored.Objects.Except(moving).Where(thing => thing.OnlyId < StoredBase.RingWallIds)) plot.Keep(thing);
        int kept = plot.Placed.Count;
        float turn = 0;
        foreach (StoredObject thing in moving) PlaceNear(plot, thing, gap: 0, camp + BattleMath.Direction(turn += GoldenAngle) * Cell);
        return plot.Placed.Count - kept == moving.Count ? plot.Placed.Skip(kept) : [];
    }

    static void PlaceNear(BasePlot plot, StoredObject thing, int gap, Vector2 aim) => plot.Place(thing, gap, there => BattleMath.Distance(there.Middle, aim));

    /// <summary>Bells stand where they shield most. The others lie where attackers must walk, before the buildings, and apart from each other.</summary>
    static void LayTraps(BasePlot plot, IEnumerable<StoredObject> traps, Luck luck)
    {
        List<Vector2> buildings = [.. plot.Placed.Select(thing => thing.Middle)];
        Queue<Vector2> guarded = new(luck.Shuffle(buildings));
        foreach (StoredObject trap in traps)
        {
            Vector2 building = guarded.Dequeue();
            guarded.Enqueue(building);
            Vector2 outwards = BattleMath.Normalise(building - buildings[0] + BattleMath.Direction(luck.Between(0, 360)) * Cell);
            PlaceNear(plot, trap, gap: 0, trap.Row.objectType == LogicBattleSystem.ShieldingTrap ? buildings[0] : building + outwards * 2 * Cell);
        }
    }

    void LayOut(BasePlot plot, List<StoredObject> owned, BaseStyle style, Luck luck)
    {
        // Those that shoot furthest stand furthest inside; what holds gold comes before what doesn't.
        List<StoredObject> mixed = luck.Shuffle(owned.Where(thing => thing.Kind is not (CombatUnitEnum.Basecamp or CombatUnitEnum.Trap)));
        List<StoredObject> towers = [.. mixed.Where(thing => thing.Kind == CombatUnitEnum.Tower).OrderByDescending(Reach)];
        List<StoredObject> others = [.. mixed.Except(towers).OrderBy(thing => thing.Kind != CombatUnitEnum.Resource)];
        float turn = luck.Between(0, 360);
        foreach (StoredObject camp in owned.Where(thing => thing.Kind == CombatUnitEnum.Basecamp))
            PlaceNear(plot, camp, gap: 0, plot.Middle + BattleMath.Direction(turn) * luck.Between(0, 1.5f * Cell));

        Vector2 middle = plot.Placed[0].Middle;
        switch (style)
        {
            case BaseStyle.Keep:
                Spiral(towers, gap: 0, cells: 1);
                Spiral(others, gap: 1, cells: 3);
                break;
            case BaseStyle.Honeycomb:
                Spiral(towers, gap: 1, cells: 1);
                Spiral(others, gap: 0, cells: 3);
                break;
            case BaseStyle.Ring:
                Spiral(others, gap: 0, cells: 1);
                Circle(towers, gap: 1, cells: 2.5f + others.Count * 0.35f, places: towers.Count);
                break;
            case BaseStyle.Bastions:
                Circle(towers, gap: 0, cells: 4 + towers.Count * 0.15f, places: Math.Min(luck.Whole(3, 4), towers.Count / 2 + 1));
                Spiral(others, gap: 0, cells: 2);
                break;
            default:
                Spiral(mixed, gap: 2, cells: 2);
                break;
        }

        LayTraps(plot, owned.Where(thing => thing.Kind == CombatUnitEnum.Trap), luck);

        void Spiral(List<StoredObject> things, int gap, float cells)
        {
            foreach (StoredObject thing in things) PlaceNear(plot, thing, gap, middle + BattleMath.Direction(turn += GoldenAngle) * cells * Cell);
        }

        void Circle(List<StoredObject> things, int gap, float cells, int places)
        {
            for (int i = 0; i < things.Count; i++) PlaceNear(plot, things[i], gap, middle + BattleMath.Direction(turn + 360f * i / places) * cells * Cell);
        }
    }

    double Reach(StoredObject tower) => tables.Need<TowerTableData>(tower.Id).attackDistance;
}
