namespace Ravok.HomeServer;

/// <summary>
/// The defence base of an account that begins at a higher level. Its towers are as good as the creatures' power allows;
/// land and other buildings lag behind, so that something is left to do.
/// </summary>
sealed class PlayedBase : IFeature
{
    /// <summary>Up to this level the base is as a new player finds it.</summary>
    const int Untouched = 5;

    const int ObstacleType = 4401, ShopType = 4801, LevelsPerTrap = 4;
    const int TrapColumn = 24, FirstTrapRow = 15;
    const uint FirstTrap = 9001, FirstBought = 9101;

    public void Register(Moments on) => on.Grow(Fill);

    static void Fill(Player player, int level)
    {
        if (level <= Untouched) return;
        DesignTables tables = player.World.Tables;
        int power = player.Power / 2;
        List<DefensiveUnlockTableData> areas = [.. tables.All<DefensiveUnlockTableData>().TakeWhile(area => area.monsterPower <= power)];
        foreach (DefensiveUnlockTableData area in areas.SkipLast(1)) player.Base.Open(area);
        foreach ((uint cell, Data.Grid thing) in player.Base.Things)
            if (thing.Id / 100 != ObstacleType && tables.Get<HouseTableData>((int)thing.Id) is null)
                player.Base.Put(cell, Upgrade(player, thing.Id + 1, power), thing.OnlyId);

        // The area that was opened last still lies in ruins.
        player.Base.Open(areas[^1]);
        uint shop = player.Base.Things.Select(there => there.Thing.Id).FirstOrDefault(id => id / 100 == ShopType && id % 100 > 0);
        if (shop > 0) SetTraps(player, level / LevelsPerTrap);
        PostGuards(player);
        DrawIn(player, tables.Get<MapObjectTableData>((int)shop));
    }

    /// <summary>Left where their ruins lay, and without those of the shop, the towers would fall one by one to any raid.</summary>
    static void DrawIn(Player player, MapObjectTableData? shop)
    {
        DesignTables tables = player.World.Tables;
        List<(DefensiveShopTableData Goods, int Number)> offered =
        [
            .. from goods in tables.All<DefensiveShopTableData>()
            where goods.unlockShopId <= shop?.id && IsTower(tables, (uint)goods.objectId.id)
            from number in Enumerable.Range(1, goods.buildLimit.Find(limit => limit.id == shop!.level)?.count ?? 0)
            select (goods, number),
        ];
        IEnumerable<StoredObject> bought = offered.Select((offer, place) =>
            new StoredObject(tables.Need<MapObjectTableData>((int)Upgrade(player, (uint)offer.Goods.objectId.id, 0)), (int)FirstBought + place, Point.zero));
        List<StoredObject> placed = [.. new BaseMaker(tables, player.World.DefenceBase).DrawIn(player.Base.WithOpenCells(), bought)];
        if (placed.Count == 0) return;

        foreach (StoredObject thing in placed)
            if (player.Base.Find((uint)thing.OnlyId) is { } cell) player.Base.Lift(cell);
        foreach (StoredObject thing in placed) player.Base.Put(StoredBase.KeyOf(thing.Cell), (uint)thing.Id, (uint)thing.OnlyId);
        foreach ((DefensiveShopTableData goods, int number) in offered) (player.Defence.Shop ??= new()).PurchaseData[(uint)goods.id] = (uint)number;
    }

    static bool IsTower(DesignTables tables, uint id) => tables.Need<MapObjectTableData>((int)id).defensiveType == (int)CombatUnitEnum.Tower;

    /// <summary>The highest level that the power allows; a tower may draw on all of the player's.</summary>
    static uint Upgrade(Player player, uint id, int power)
    {
        if (IsTower(player.World.Tables, id)) power = player.Power;
        for (; ; id++)
        {
            if (player.World.Handbook.Contains((int)id)) player.Handbook[id] = true;
            if (player.World.Tables.Get<DefendItemUpgradeTableData>((int)id) is not { monsterPower: > 0 } next || next.monsterPower > power) return id;
        }
    }

    /// <summary>The first is empty, each further one holds a charge more.</summary>
    static void SetTraps(Player player, int count)
    {
        uint set = 0;
        foreach (TrapTableData trap in player.World.Tables.All<TrapTableData>().Where(trap => trap.resetCost is not null && trap.id % 100 == 1).Take(count))
        {
            if (player.World.Handbook.Contains(trap.id)) player.Handbook[(uint)trap.id] = true;
            player.Base.Put(DefenceBoard.Number(TrapColumn, FirstTrapRow + (int)set), (uint)trap.id, FirstTrap + set).Count = set++;
        }
    }

    static void PostGuards(Player player)
    {
        IEnumerable<Data.SentryMonsterItem> strongest =
            from kind in player.Monsters
            orderby player.World.Tables.Need<MonsterTableData>((int)kind.Key).monsterPower descending, kind.Key
            select new Data.SentryMonsterItem { Id = kind.Key, OnlyId = kind.Value.List.Keys.Min() };
        foreach ((var tower, Data.SentryMonsterItem guard) in player.Base.Things.Where(there => there.Thing.Id == DefenceBoard.SentryTower).Zip(strongest))
            player.Base.StateAt(tower.Cell).SentryMonster = guard;
    }
}
