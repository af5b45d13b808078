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
        Settle(player);
        foreach (int id in player.World.Handbook) player.Handbook[(uint)id] = true;

        HouseTableData camp = tables.All<HouseTableData>().Where(house => house.id / 100 == BaseCampType).MaxBy(house => house.id)!;
        foreach (Data.Grid cell in player.Defence.GridData.GridMap.Values)
            if (cell.Id / 100 == BaseCampType) cell.Id = (uint)camp.id;

        Data.MaterialData material = player.Material;
        material.Money.Limit = (uint)camp.goldLimit;
        material.WarehouseLevel = (uint)tables.All<BackpackTableData>()[^1].id;
        material.Diamond = Diamonds;
        player.Gold = Gold;
        player.Change(Data.Variable.Ap, player.ActionPowerCeiling - player.ActionPower);
        for (Data.Variable supply = Data.Variable.Nil + 1; supply < Data.Variable.Max; supply++)
            if (tables.Get<VariableTableData>((int)supply) is not null && supply is not (Data.Variable.Exp or Data.Variable.CrownExp or Data.Variable.Ap or Data.Variable.Money))
                player.Change(supply, Materials);
    }

    /// <summary>Opens all land and fills it with what can be merged, family by family.</summary>
    static void Settle(Player player)
    {
        DesignTables tables = player.World.Tables;
        foreach (MapUnlockTableData block in tables.All<MapUnlockTableData>())
        {
            if (block.id > player.Land.Land) NewVillage.OpenLand(player, block);
            if ((Config.MapUnlockType)block.type is Config.MapUnlockType.MonsterPowerAndRecharge or Config.MapUnlockType.MonsterPowerAndGamerLevelAndRechargeOrLevel)
                player.Land.AdvancedLand.Add((uint)block.id);
            else player.Land.Land = (uint)block.id;
        }

        int ruin = tables.All<MarketTableData>()[0].marketId;
        HashSet<(int, int)> taken = [];
        foreach (Data.GridInfo cell in player.Board.Cells.Values)
        {
            if (cell.Entity is not { Id: > 0 } entity) continue;
            if (entity.Id == ruin) TradingPost.Finish(player, entity);
            int[] area = tables.Need<MapObjectTableData>((int)entity.Id).area;
            for (int i = 0; i < area[0] * area[1]; i++) taken.Add(((int)cell.Coordinate.X + i % area[0], (int)cell.Coordinate.Y + i / area[0]));
        }

        int[][] families =
        [
            .. from merge in tables.All<MergeEventTableData>()
               let row = tables.Get<MapObjectTableData>(merge.id)
               where row is { detachGrid: false, initLock: false, area: [1, 1] }
               group merge.id by row.objectType into family
               where family.Count() > 2
               select family.ToArray(),
        ];
        List<MapGridRawData> free = [.. player.World.Village.dataList.Where(cell => cell.land > 0 && !taken.Contains((cell.x, cell.y)))];
        Random chance = new(1);
        foreach (MapGridRawData cell in free.SkipLast(FreeCells))
        {
            int[] family = families[(cell.x / 4 + cell.y / 4 * 10) % families.Length];
            Config.Coordinate place = new() { X = (uint)cell.x, Y = (uint)cell.y };
            player.Board.Put(place, player.NewObject(family[chance.Next(family.Length)], place, (uint)(1000 + 100 * cell.x + cell.y)));
        }

        MonsterTableData[] kinds = [.. tables.All<MonsterTableData>()];
        for (uint i = 0; i < Creatures; i++) player.AddMonster((uint)kinds[chance.Next(kinds.Length)].id, Player.FirstMonster + i);
    }
}
