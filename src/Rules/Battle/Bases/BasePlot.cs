using System.Numerics;

namespace Ravok.Rules;

/// <summary>Open land that is being built on. It keeps the ring around each walled building free, so that no wall has a gap.</summary>
sealed class BasePlot(DesignTables tables, IReadOnlyList<Point> land)
{
    readonly HashSet<Point> open = [.. land], built = [], walled = [], rings = [];
    readonly List<StoredObject> placed = [];

    public IReadOnlyList<StoredObject> Placed => placed;

    /// <summary>In the battle's space.</summary>
    public Vector2 Middle { get; } =
        land.Aggregate(Vector2.Zero, (sum, cell) => sum + LogicBattleSystem.GetTheCenterPositionByGrid(cell.x, cell.y)) / land.Count;

    /// <summary>Puts the thing where it costs least, with so many free cells around it or as many as fit. Without any room it stays away.</summary>
    public void Place(StoredObject thing, int gap, Func<StoredObject, float> cost)
    {
        bool hasWall = StoredBase.WallOf(tables, thing.Id) != 0;
        List<StoredObject> cheapestFirst = [.. land.Select(cell => thing with { Cell = cell }).OrderBy(cost)];
        for (; gap >= 0; gap--)
        {
            if (cheapestFirst.Find(there => Fits(there, gap, hasWall)) is not { } found) continue;
            Keep(found);
            return;
        }
    }

    /// <summary>The thing stands where it says.</summary>
    public void Keep(StoredObject thing)
    {
        placed.Add(thing);
        built.UnionWith(thing.Cells());
        if (StoredBase.WallOf(tables, thing.Id) == 0) return;
        walled.UnionWith(thing.Cells());
        rings.UnionWith(thing.Cells(margin: 1));
    }

    bool Fits(StoredObject thing, int gap, bool hasWall) => !thing.Cells(gap).Any(built.Contains) && (hasWall
        ? thing.Cells(margin: 1).All(cell => open.Contains(cell) && (walled.Contains(cell) || !built.Contains(cell)))
        : thing.Cells().All(cell => open.Contains(cell) && !rings.Contains(cell)));
}
