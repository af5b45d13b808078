namespace Ravok.HomeServer;

/// <summary>Lays a village out as somebody would who is proud of it: the large buildings first, each with room around it, then every chain by itself.</summary>
sealed class NeighbourVillage(Player owner, int level)
{
    const int TradingPostLevel = 14, LevelsPerStep = 5;
    const uint FirstThing = 10_000;

    /// <summary>The first level of each kind of building that is whole, from which player level on, and every how many levels one more comes.</summary>
    static readonly (int[] Kinds, int From, int Every)[] Landmarks =
    [
        ([200105, 201005, 201805], 11, 4),
        ([311005, 311105, 311205], 12, 8),
        ([210104, 210204, 210304, 210404, 210504, 210604, 210704, 210804, 210904, 211104], 10, 3),
    ];

    /// <summary>Gnomes, pennants and nests.</summary>
    static readonly int[] Ornaments = [611001, 611801, 700001, 700201];

    /// <summary>Rubble, wrecks and the like: on old land they have been gathered away.</summary>
    static readonly (int First, int Last) Ruins = (3001, 3005);

    enum Habit
    {
        /// <summary>Square beds with paths between them.</summary>
        Beds,

        /// <summary>Long rows in one direction or the other.</summary>
        Rows,

        Columns,

        /// <summary>Rings around the middle.</summary>
        Rings,

        /// <summary>A heap of each thing, wherever there was room.</summary>
        Heaps,
    }

    readonly DesignTables tables = owner.World.Tables;
    readonly Random chance = owner.World.Random;
    readonly HashSet<Point> free = [];

    /// <param name="blocks">The land that is his to arrange.</param>
    public void Build(List<MapUnlockTableData> blocks)
    {
        var habit = (Habit)chance.Next(Enum.GetValues<Habit>().Length);
        int[][] chains = Shuffled(PlayedVillage.Chains(tables, level));
        Clear(blocks);
        if (free.Count == 0) return;
        Point middle = new((int)free.Average(cell => cell.x), (int)free.Average(cell => cell.y));
        foreach ((int[] kinds, int from, int every) in Landmarks)
            for ((int[] order, int i) = (Shuffled(kinds), 0); i < order.Length && from + i * every <= level; i++)
                Raise(Grown(order[i], (level - from - i * every) / LevelsPerStep), middle);

        Point[] heaps = Shuffled(InOrder())[..(free.Count / 14 + 1)];
        foreach (IGrouping<int?, Point> plot in InOrder().GroupBy(cell => PlotOf(cell, habit, middle, heaps)))
        {
            if (plot.Key is { } number) Plant([.. plot], chains[number % chains.Length]);
            else
                foreach (Point cell in plot.Where(_ => chance.Next(16) == 0))
                    Put(Grown(Ornaments[chance.Next(Ornaments.Length)], chance.Next(1 + level / 8)), cell);
        }
    }

    /// <summary>Null for a path.</summary>
    static int? PlotOf(Point cell, Habit habit, Point middle, Point[] heaps)
    {
        int ring = Math.Max(Math.Abs(cell.x - middle.x), Math.Abs(cell.y - middle.y));
        return habit switch
        {
            Habit.Beds => cell.x % 4 == 0 || cell.y % 4 == 0 ? null : cell.x / 4 + cell.y / 4 * 11,
            Habit.Rows => cell.y % 3 == 0 || cell.x % 7 == 0 ? null : cell.y / 3 + cell.x / 7 * 17,
            Habit.Columns => cell.x % 2 == 0 || cell.y % 9 == 0 ? null : cell.x / 2 + cell.y / 9 * 23,
            Habit.Rings => ring % 2 == 0 ? null : ring * 2 + (cell.x < middle.x ? 1 : 0) + (cell.y < middle.y ? 2 : 0),
            _ => heaps.Index().MinBy(heap => Distance(heap.Item, cell)) is var (number, heap) && Distance(heap, cell) <= 2 ? number : null,
        };
    }

    static int Distance(Point one, Point other) => (one.x - other.x) * (one.x - other.x) + (one.y - other.y) * (one.y - other.y);

    static Config.Coordinate Coordinate(Point cell) => new() { X = (uint)cell.x, Y = (uint)cell.y };

    /// <summary>Takes away what lay about. Homes and gathering places stay, and have grown with their owner.</summary>
    void Clear(List<MapUnlockTableData> blocks)
    {
        free.UnionWith(blocks.SelectMany(block => block.area.Chunk(2)).Select(pair => new Point(pair[0], pair[1])));
        free.IntersectWith(owner.World.Village.dataList.Where(ground => ground.land > 0).Select(ground => new Point(ground.x, ground.y)));
        int closedPost = tables.All<MarketTableData>()[0].marketId;
        foreach (Point cell in free)
        {
            if (owner.Board.At(Coordinate(cell)) is not { } thing) continue;
            int id = (int)thing.Id;
            if (id / 100 == PlayedVillage.NestType) thing.Id = (uint)PlayedVillage.Nest(tables, level);
            else if (id == closedPost && level >= TradingPostLevel) thing.Id = (uint)Grown(id + 1, (level - TradingPostLevel) / LevelsPerStep);
            else if (tables.Need<MapObjectTableData>(id).area is [1, 1] || id / 100 >= Ruins.First && id / 100 <= Ruins.Last)
                owner.Board.Put(Coordinate(cell), null);
        }

        free.ExceptWith(GrownVillage.CoveredCells(owner).Select(cell => new Point(cell.Item1, cell.Item2)));
    }

    /// <summary>Near the middle, where a visitor looks first, and with free cells in front. Without such a place it stays unbuilt.</summary>
    void Raise(int id, Point middle)
    {
        int size = tables.Need<MapObjectTableData>(id).area[0];
        Point aim = new(middle.x + chance.Next(-5, 4), middle.y + chance.Next(-5, 4));
        foreach (Point corner in InOrder().OrderBy(cell => Distance(cell, aim)))
        {
            IEnumerable<Point> ground = from x in Enumerable.Range(-1, size + 1)
                                        from y in Enumerable.Range(-1, size + 1)
                                        select new Point(corner.x + x, corner.y + y);
            if (!ground.All(free.Contains)) continue;
            Put(id, corner);
            free.ExceptWith(ground);
            return;
        }
    }

    /// <summary>The best at the back, and never more than four alike: five he would have merged.</summary>
    void Plant(List<Point> cells, int[] chain)
    {
        int step = Math.Min(chain.Length - 1, 2 + level / 4) - chance.Next(2), left = 1;
        foreach (Point cell in cells.OrderByDescending(cell => cell.x + cell.y))
        {
            Put(chain[step], cell);
            if (--left > 0) continue;
            if (--step < 0) return;
            left = chance.Next(2, 5);
        }
    }

    void Put(int id, Point cell) => owner.Board.Put(Coordinate(cell), owner.NewObject(id, Coordinate(cell), FirstThing + (uint)(100 * cell.x + cell.y)));

    /// <summary>So many levels higher, as far as there are any.</summary>
    int Grown(int id, int steps) => Enumerable.Range(id, steps + 1).Last(higher => tables.Get<MapObjectTableData>(higher) is not null);

    IEnumerable<Point> InOrder() => free.OrderBy(cell => (cell.x, cell.y));

    T[] Shuffled<T>(IEnumerable<T> items)
    {
        T[] mixed = [.. items];
        chance.Shuffle(mixed);
        return mixed;
    }
}
