using System.Numerics;

namespace Ravok.Rules;

/// <summary>A defence base as a battle finds it: what is stored of it, and the walls that its buildings raise around themselves.</summary>
public sealed class StoredBase
{
    /// <summary>Nothing is put down in the rows and columns below this one.</summary>
    public const int FirstDeployCell = 3;

    /// <summary>Walls of rings are not stored and have no id of their own: theirs is this plus the key of their cell.</summary>
    public const int RingWallIds = 90_000_000;

    const int KeysInColumn = 1000;

    readonly HashSet<Point> open = [], noDeploy = [];

    public StoredBase(DesignTables tables, Data.DefensiveData defence)
    {
        Data.DefensiveGridData grid = defence.GridData ?? new();
        (Width, Height) = ((int)(grid.Size?.Width ?? 0), (int)(grid.Size?.Height ?? 0));
        List<StoredObject> objects = [];
        foreach ((uint key, Data.Grid stored) in grid.GridMap)
        {
            Point cell = new((int)(key / KeysInColumn), (int)(key % KeysInColumn));
            if (cell.x >= Width || cell.y >= Height) continue;
            open.Add(cell);
            if (tables.Get<MapObjectTableData>((int)stored.Id) is not { } row) continue;
            objects.Add(new StoredObject(row, (int)stored.OnlyId, cell, defence.BuildingData?.BuildingMap.GetValueOrDefault(stored.OnlyId)));
        }

        RaiseWalls(tables, objects);
        Objects = [.. objects.OrderBy(thing => KeyOf(thing.Cell))];
        Defenders = [.. Objects.Where(thing => thing.Kind != CombatUnitEnum.None && StandsOpen(thing) && !IsSpent(tables, thing))];
        foreach (StoredObject thing in Objects)
            if (StandsOpen(thing) && thing.Kind != CombatUnitEnum.Trap && thing.Row.objectIdentification != (int)MapObjectTag.DefensiveSceneRuins)
                noDeploy.UnionWith(thing.Cells(margin: 1).Where(open.Contains));
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>All that stands there, ruins and spent traps too, by the key of its cell.</summary>
    public IReadOnlyList<StoredObject> Objects { get; }

    /// <summary>Those that take part in a battle, in the same order.</summary>
    public IReadOnlyList<StoredObject> Defenders { get; }

    public IReadOnlySet<Point> OpenCells => open;

    /// <summary>The cells on and beside buildings and walls.</summary>
    public IReadOnlySet<Point> NoDeployCells => noDeploy;

    /// <summary>The number under which a base stores a cell.</summary>
    public static uint KeyOf(Point cell) => (uint)(cell.x * KeysInColumn + cell.y);

    /// <summary>The wall that a building raises around itself; 0 for none.</summary>
    public static int WallOf(DesignTables tables, int id) => tables.Get<DefendItemUpgradeTableData>(id)?.wallLevel ?? 0;

    public bool CanDeploy(Point cell) =>
        cell.x >= FirstDeployCell && cell.y >= FirstDeployCell && cell.x < Width && cell.y < Height && !noDeploy.Contains(cell);

    /// <param name="place">In the battle's space.</param>
    public bool CanDeploy(Vector2 place) => CanDeploy(LogicBattleSystem.GetThePointByCalculatePosition(place));

    static bool IsSpent(DesignTables tables, StoredObject thing) =>
        tables.Get<TrapTableData>(thing.Id) is { resetCost: not null } && thing.State is not { Count: > 0 };

    bool StandsOpen(StoredObject thing) => thing.Cells().All(open.Contains);

    /// <summary>Every free and open cell beside such a building gets a wall; where rings meet, the strongest.</summary>
    void RaiseWalls(DesignTables tables, List<StoredObject> objects)
    {
        HashSet<Point> taken = [.. objects.Where(thing => thing.Kind != CombatUnitEnum.Wall).SelectMany(thing => thing.Cells())];
        Dictionary<Point, StoredObject> walls = objects.Where(thing => thing.Kind == CombatUnitEnum.Wall).ToDictionary(wall => wall.Cell);
        objects.RemoveAll(thing => thing.Kind == CombatUnitEnum.Wall);
        foreach (StoredObject building in objects.Where(StandsOpen))
        {
            if (tables.Get<MapObjectTableData>(WallOf(tables, building.Id)) is not { } wall) continue;
            foreach (Point cell in building.Cells(margin: 1))
                if (open.Contains(cell) && !taken.Contains(cell) && (walls.GetValueOrDefault(cell)?.Id ?? 0) < wall.id)
                    walls[cell] = new StoredObject(wall, RingWallIds + (int)KeyOf(cell), cell);
        }

        objects.AddRange(walls.Values);
    }
}
