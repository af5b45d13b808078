using static Data.Variable;

namespace Ravok.HomeServer;

/// <summary>What a new account starts with.</summary>
static class NewVillage
{
    const int Gold = 500;
    const int Diamonds = 50;
    const int FightTickets = 5;
    const int RaffleTickets = 1;

    /// <summary>The account that the server's options ask for.</summary>
    public static void Fill(Player player)
    {
        ServerOptions options = player.World.Options;
        Fill(player, options.GrownAccounts ? GrownVillage.Level : options.StartLevel, options.GrownAccounts);
    }

    /// <summary>A believable account of a level, with every feature's share; or the one with a full board.</summary>
    public static void Fill(Player player, int level, bool isFull = false)
    {
        Begin(player);
        if (level > 1 || !player.World.Options.WithLessons) Lessons.CompleteAll(player);
        if (level <= 1) return;
        if (isFull) GrownVillage.Fill(player);
        else PlayedVillage.Fill(player, level);
        foreach (Action<Player, int> grow in player.World.Moments.Growths) grow(player, player.Level);
    }

    /// <summary>The least that every player has: level 1, a picture and the first supplies, but no boards.</summary>
    public static void FillCard(Player player)
    {
        DesignTables tables = player.World.Tables;
        player.Card.Level = 1;
        player.Card.CurrentAvatar = (uint)(tables.All<HeadIconTableData>().FirstOrDefault(icon => icon.unlockType == 1)?.id ?? 0);

        Data.MaterialData material = player.Material;
        material.Crown = new Data.CrownData();
        material.Ap = new Data.LimitData();
        material.Money = new Data.LimitData();
        material.Warehouse[(uint)FightTicket] = FightTickets;
        material.Warehouse[(uint)LotteryTicket] = RaffleTickets;
        material.Diamond = Diamonds;
    }

    /// <summary>Card, first land and first base, without the share of any feature.</summary>
    public static void Begin(Player player)
    {
        World world = player.World;
        DesignTables tables = world.Tables;
        FillCard(player);
        FillDefence(player);
        player.Gold = Gold;
        player.Change(Ap, player.ActionPowerCeiling);

        OpenLand(player, tables.All<MapUnlockTableData>()[0]);
        player.Land.Land = (uint)tables.All<MapUnlockTableData>()[0].id;
        player.Shop.Ap = new Data.ApShopData { RefreshTime = world.EndOfDay };
        player.Flights.RefreshTime = world.EndOfDay;
    }

    /// <summary>Opens a block with what the layout has hidden there. The player has seen it, but earns nothing by it.</summary>
    public static void OpenLand(Player player, MapUnlockTableData block)
    {
        Dictionary<(int, int), MapGridRawData> layout = player.World.Village.dataList.ToDictionary(cell => (cell.x, cell.y));
        for (int i = 0; i + 1 < block.area.Length; i += 2)
        {
            (int x, int y) = (block.area[i], block.area[i + 1]);
            Config.Coordinate cell = new() { X = (uint)x, Y = (uint)y };
            int id = layout.TryGetValue((x, y), out MapGridRawData? there) ? there.entity : 0;
            player.Board.Put(cell, id > 0 ? player.NewObject(id, cell, (uint)there!.od) : null);
            if (id > 0 && player.World.Handbook.Contains(id)) player.Handbook.TryAdd((uint)id, false);
        }
    }

    /// <summary>The base as the layout has it; the base camp decides how much gold the player can hold.</summary>
    static void FillDefence(Player player)
    {
        MapRawData layout = player.World.DefenceBase;
        DefensiveUnlockTableData first = player.World.Tables.All<DefensiveUnlockTableData>()[0];
        player.Defence.GridData = new() { Size = new Data.MapSize { Width = (uint)layout.width, Height = (uint)layout.height } };
        foreach (uint id in player.Base.Open(first))
            if (player.World.Handbook.Contains((int)id)) player.Handbook.TryAdd(id, false);

        player.Defence.BattleArray = new Data.BattleArrayData();
        player.Defence.Shop = new Data.DefensiveShop();
    }
}
