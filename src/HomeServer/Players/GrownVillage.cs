/*
 * Fills an account with the largest village that the tables allow, and holds the steps for land,
 * base camp and merge families that PlayedVillage shares. NewVillage runs Begin first, because
 * Fill builds on its card, base and first block of land. Fill then settles the board, completes
 * the handbook, raises the base camp and tops up the supplies.
 */
namespace Ravok.HomeServer;

/// <summary>A village after months of play, the same one each time: for pictures, and to measure with everything that can be on screen.</summary>
static class GrownVillage
{
    public const int Level = 30;

    const int FreeCells = 20;
    const int Creatures = 80;
    const int Gold = 100_000;
    const int Diamonds = 20_000;
    const int Materials = 500;
    const int BaseCampType = 4001;

    public static void Fill(Player player)
    {
        DesignTables tables = player.World.Tables;
        player.Card.Level = Level;
        // The orders of the trading post go by the bag.
        player.Material.WarehouseLevel = (uint)tables.All<BackpackTableData>()[^1].id;
        // Opening land enters what is found there in the handbook as false, so the loop that sets
        // entries to true has to come after it.
        Settle(player);
        foreach (int id in player.World.Handbook) player.Handbook[(uint)id] = true;

        RaiseBaseCamp(player, int.MaxValue);
        Data.MaterialData material = player.Material;
        material.Diamond = Diamonds;
        player.Gold = Gold;
        // Change takes a difference, not a total; this one brings action power exactly to its
        // ceiling.
        player.Change(Data.Variable.Ap, player.ActionPowerCeiling - player.ActionPower);
        for (Data.Variable supply = Data.Variable.Nil + 1; supply < Data.Variable.Max; supply++)
            if (tables.Get<VariableTableData>((int)supply) is not null
                && supply is not (Data.Variable.Exp or Data.Variable.CrownExp or Data.Variable.Ap or Data.Variable.Money))
                player.Change(supply, Materials);
    }

    /// <summary>The base camp at a level, or at its highest, with the room for gold that it gives.</summary>
    public static void RaiseBaseCamp(Player player, int level)
    {
        // An id is the type times 100 plus the level: level 3 admits ids up to 400103, and the
        // highest existing row wins. At least one row must lie within the level.
        HouseTableData camp = player.World.Tables.All<HouseTableData>().Where(house => house.id / 100 == BaseCampType && house.id % 100 <= level)
            .MaxBy(house => house.id)!;
        foreach ((uint cell, Data.Grid thing) in player.Base.Things)
            if (thing.Id / 100 == BaseCampType) player.Base.Put(cell, (uint)camp.id, thing.OnlyId);
    }

    /// <summary>Land that is opened out of turn.</summary>
    public static bool IsAdvanced(MapUnlockTableData block) =>
        (Config.MapUnlockType)block.type is Config.MapUnlockType.MonsterPowerAndRecharge or Config.MapUnlockType.MonsterPowerAndGamerLevelAndRechargeOrLevel;

    /// <summary>
    /// Pass blocks by ascending id. Land.Land remembers the latest ordinary block, so a lower one
    /// would set it back, and its things would not be laid out. The block that Begin opened is
    /// likewise not laid out twice.
    /// </summary>
    public static void Open(Player player, MapUnlockTableData block)
    {
        if (block.id > player.Land.Land) NewVillage.OpenLand(player, block);
        if (IsAdvanced(block)) player.Land.AdvancedLand.Add((uint)block.id);
        else player.Land.Land = (uint)block.id;
    }

    /// <summary>The cells on which something stands, with any part of it.</summary>
    public static HashSet<(int, int)> CoveredCells(Player player) =>
    [
        .. from cell in player.Board.Cells.Values
           where cell.Entity is { Id: > 0 }
           let area = player.World.Tables.Need<MapObjectTableData>((int)cell.Entity.Id).area
           from i in Enumerable.Range(0, area[0] * area[1])
           select ((int)cell.Coordinate.X + i % area[0], (int)cell.Coordinate.Y + i / area[0]),
    ];

    /// <summary>What can be merged and takes one cell, family by family.</summary>
    public static int[][] Families(DesignTables tables) =>
    [
        .. from merge in tables.All<MergeEventTableData>()
           let row = tables.Get<MapObjectTableData>(merge.id)
           where row is { detachGrid: false, initLock: false, area: [1, 1] }
           group merge.id by row.objectType into family
           where family.Count() > 2
           select family.ToArray(),
    ];

    /// <summary>Opens all land and fills it.</summary>
    static void Settle(Player player)
    {
        DesignTables tables = player.World.Tables;
        foreach (MapUnlockTableData block in tables.All<MapUnlockTableData>()) Open(player, block);
        int ruin = tables.All<MarketTableData>()[0].marketId;
        foreach (Data.GridInfo cell in player.Board.Cells.Values)
            if (cell.Entity?.Id == ruin) TradingPost.Finish(player, player.Board.At(cell.Coordinate)!);

        // Read only after all land is open, since the layout's own objects must be on the board to
        // count as taken.
        HashSet<(int, int)> taken = CoveredCells(player);
        int[][] families = Families(tables);
        List<MapGridRawData> free = [.. player.World.Village.dataList.Where(cell => cell.land > 0 && !taken.Contains((cell.x, cell.y)))];
        // The fixed seed repeats the village. Objects and creatures draw from it in turn, so an
        // extra draw changes all that follows.
        Random chance = new(1);
        foreach (MapGridRawData cell in free.SkipLast(FreeCells))
        {
            // Squares of 4 by 4 cells share a family: cell (9, 6) gives 2 + 1 * 10 = 12, as does
            // all of x 8 to 11, y 4 to 7.
            int[] family = families[(cell.x / 4 + cell.y / 4 * 10) % families.Length];
            Config.Coordinate place = new() { X = (uint)cell.x, Y = (uint)cell.y };
            // The last number differs for each cell while y stays below 100; cell (9, 6) gets
            // 1906.
            player.Board.Put(place, player.NewObject(family[chance.Next(family.Length)], place, (uint)(1000 + 100 * cell.x + cell.y)));
        }

        MonsterTableData[] kinds = [.. tables.All<MonsterTableData>()];
        for (uint i = 0; i < Creatures; i++) player.AddMonster((uint)kinds[chance.Next(kinds.Length)].id, Player.FirstMonster + i);
    }
}
