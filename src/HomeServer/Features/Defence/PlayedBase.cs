namespace Ravok.HomeServer;

/// <summary>The defence base of an account that begins at a higher level. It lags behind the creatures' power, so that something is left to do.</summary>
sealed class PlayedBase : IFeature
{
    /// <summary>Up to this level the base is as a new player finds it.</summary>
    const int Untouched = 5;

    const int ObstacleType = 4401, ShopType = 4801, LevelsPerTrap = 4;
    const int TrapColumn = 24, FirstTrapRow = 15;
    const uint FirstTrap = 9001;

    public void Register(Moments on) => on.Grow(Fill);

    static void Fill(Player player, int level)
    {
        if (level <= Untouched) return;
        DesignTables tables = player.World.Tables;
        int power = player.Power / 2;
        List<DefensiveUnlockTableData> areas = [.. tables.All<DefensiveUnlockTableData>().TakeWhile(area => area.monsterPower <= power)];
        foreach (DefensiveUnlockTableData area in areas.SkipLast(1)) player.Base.Open(area);
        foreach ((uint cell, Data.Grid thing) in player.Base.Things)
            if (thing.Id / 100 != ObstacleType && tables.Get<HouseTableData>((int)thing.Id) is null) Build(player, cell, thing.Id + 1, thing.OnlyId, power);

        // The area that was opened last still lies in ruins.
        player.Base.Open(areas[^1]);
        if (player.Base.Things.Exists(there => there.Thing.Id / 100 == ShopType && there.Thing.Id % 100 > 0)) SetTraps(player, level / LevelsPerTrap);
        PostGuards(player);
    }

    static void Build(Player player, uint cell, uint id, uint onlyId, int power)
    {
        for (; ; id++)
        {
            if (player.World.Handbook.Contains((int)id)) player.Handbook[id] = true;
            if (player.World.Tables.Get<DefendItemUpgradeTableData>((int)id) is not { monsterPower: > 0 } next || next.monsterPower > power) break;
        }

        player.Base.Put(cell, id, onlyId);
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
