namespace Ravok.HomeServer;

/// <summary>A village as it may look at a level: the creatures, land, things and supplies that a player has by then.</summary>
static class PlayedVillage
{
    public const int NestType = 6004;

    /// <summary>The blocks that were opened last are still as the layout has them.</summary>
    const int FreshBlocks = 2;

    const int FirstChain = 1001, LastChain = 1199;

    /// <summary>Creature power by level, as the economy's simulation finds it.</summary>
    static readonly (int Level, int Power)[] Powers =
    [
        (1, 0), (2, 20), (3, 50), (5, 110), (7, 200), (9, 393), (11, 639), (13, 950), (15, 1749),
        (17, 2561), (21, 5201), (26, 10_571), (30, 17_000), (60, 90_000),
    ];

    public static void Fill(Player player, int level)
    {
        DesignTables tables = player.World.Tables;
        level = Math.Min(level, tables.All<RoleLevelTableData>()[^1].id);
        player.World.WithChance(new Random(level), () =>
        {
            Settle(player, level, Hatch(player, level, PowerAt(level)));
            foreach (uint page in player.Handbook.Keys.ToArray()) player.Handbook[page] = true;
        });

        // First finds have taught something on the way.
        (player.Card.Level, player.Material.Exp) = ((uint)level, 0);
        GrownVillage.RaiseBaseCamp(player, 1 + level / 4);
        player.Gold = (int)player.Material.Money.Limit / 2;
        player.Material.Diamond = 50 + 20 * level;
        player.Change(Data.Variable.Ap, player.ActionPowerCeiling - player.ActionPower);
    }

    static int PowerAt(int level)
    {
        int next = Math.Clamp(Array.FindIndex(Powers, step => step.Level >= level) is >= 0 and int found ? found : int.MaxValue, 1, Powers.Length - 1);
        (var below, var above) = (Powers[next - 1], Powers[next]);
        return below.Power + (above.Power - below.Power) * (level - below.Level) / (above.Level - below.Level);
    }

    /// <summary>Adds creatures of the families that the level knows, a few large ones and some small; gives their power.</summary>
    public static int Hatch(Player player, int level, int wanted)
    {
        World world = player.World;
        int power = 0;
        int rarest = level switch { < 5 => 2, < 12 => 3, < 18 => 4, _ => 5 };
        List<MonsterTableData> kinds =
        [
            .. world.Tables.All<MonsterTableData>().Where(kind =>
                kind.quality <= rarest && kind.monsterPower > 0 && world.Tables.Get<MapObjectTableData>(kind.id) is { putIn: true, detachGrid: true }),
        ];
        int least = kinds.Min(kind => kind.monsterPower);
        for (uint number = Player.FirstMonster; power < wanted; number++)
        {
            int most = Math.Max(least, Math.Min(wanted - power, wanted / 6));
            MonsterTableData kind = world.Pick([.. kinds.Where(kind => kind.monsterPower <= most)], kind => kind.monsterPower)!;
            player.AddMonster((uint)kind.id, number);
            Know(player, kind.id);
            power += kind.monsterPower;
        }

        return power;
    }

    /// <summary>Opens the land that the power reaches, and gives the blocks of forest that have been lived on for a while.</summary>
    public static List<MapUnlockTableData> OpenLand(Player player, int level, int power)
    {
        DesignTables tables = player.World.Tables;
        List<MapUnlockTableData> forest = [];
        foreach (MapUnlockTableData block in tables.All<MapUnlockTableData>().Where(block => !block.notPutIn && block.monsterPower <= power))
        {
            if (!GrownVillage.IsAdvanced(block)) forest.Add(block);
            else if (block.freeUnlockLevel == 0 || block.freeUnlockLevel > level) continue;
            GrownVillage.Open(player, block);
        }

        return [.. forest.SkipLast(FreshBlocks)];
    }

    /// <summary>The chains of resources that a player of this level has met.</summary>
    public static int[][] Chains(DesignTables tables, int level) =>
        [.. GrownVillage.Families(tables).Where(chain => chain[0] / 100 is >= FirstChain and <= LastChain).Take(3 + level / 2)];

    /// <summary>On the older blocks, what lay about has been merged into fewer and better things.</summary>
    static void Settle(Player player, int level, int power)
    {
        DesignTables tables = player.World.Tables;
        List<MapUnlockTableData> older = OpenLand(player, level, power);
        int[][] chains = Chains(tables, level);
        Random chance = player.World.Random;
        HashSet<(int, int)> covered = GrownVillage.CoveredCells(player);
        foreach (int[] pair in older.SelectMany(block => block.area.Chunk(2)))
        {
            (int x, int y) = (pair[0], pair[1]);
            Config.Coordinate cell = new() { X = (uint)x, Y = (uint)y };
            if (player.Board.At(cell) is { } standing)
            {
                if (standing.Id / 100 == NestType) Know(player, (int)(standing.Id = (uint)Nest(tables, level)));
                if (tables.Get<MergeEventTableData>((int)standing.Id) is null || tables.Need<MapObjectTableData>((int)standing.Id).area is not [1, 1]) continue;
                player.Board.Put(cell, null);
            }
            else if (covered.Contains((x, y)) || !player.World.Village.dataList.Any(ground => ground.x == x && ground.y == y && ground.land > 0)) continue;

            if (chance.Next(5) < 2) continue;
            int[] chain = chains[(x / 3 + y / 3 * 7) % chains.Length];
            int id = chain[chance.Next(Math.Min(chain.Length, 2 + level / 4))];
            player.Board.Put(cell, player.NewObject(id, cell, (uint)(10_000 + 100 * x + y)));
            Know(player, id);
        }
    }

    public static int Nest(DesignTables tables, int level) =>
        Enumerable.Range(NestType * 100 + 1, 1 + level / 4).Last(id => tables.Get<MapObjectTableData>(id) is not null);

    /// <summary>Who has a thing has had all below it.</summary>
    static void Know(Player player, int id)
    {
        for (; id % 100 > 0; id--)
            if (player.World.Handbook.Contains(id)) player.Handbook[(uint)id] = true;
    }
}
