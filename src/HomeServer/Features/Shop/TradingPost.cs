using Config;
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>The trading post: orders that ask for materials and pay in kind, one a slot.</summary>
sealed class TradingPost : IFeature
{
    /// <summary>The present second would not do: a game whose clock lags a little would wait a whole period for the order.</summary>
    const long AtOnce = 0;

    const int FirstGroup = 1;

    public void Register(CommandTable on)
    {
        on.Ask<Network.RepairMarketEvent>(RepairMarket, Repair);
        on.Ask<Network.UpgradeMarketEvent>(UpgradeMarket, Upgrade);
        on.Ask<Network.RefreshMarketEvent>(RefreshMarket, Refresh);
        on.Ask<Network.ExchangeMarketEvent>(ExchangeMarket, Exchange);
    }

    public void Register(Moments on) => on.Visit(player =>
    {
        for (int slot = 0; slot < player.Market.Exchange.Count; slot++)
            if (IsOver(player, slot)) Next(player, slot);
    });

    /// <summary>The building as it is after years, with an order in each slot.</summary>
    public static void Finish(Player player, Data.MapObjectData building)
    {
        MarketTableData last = player.World.Tables.All<MarketTableData>()[^1];
        building.Id = (uint)last.marketId;
        player.Market.Level = (uint)last.id;
        Fill(player, last);
    }

    static Network.RepairMarketResponse Repair(Player player, Network.RepairMarketEvent repair)
    {
        DesignTables tables = player.World.Tables;
        player.Insist(player.Market.Level == 0, "repair the trading post again");
        player.Insist(player.Level >= tables.Constant(Define.Level528) && KnowsMiracle(player), "repair the trading post so early");
        player.Charge(PriceOfNextLevel(player), repair.Cost);
        MarketTableData level = Grow(player, repair.List[0]);
        player.Market = new Data.MarketData { Level = (uint)level.id };
        foreach (FixedMarketTableData first in tables.All<FixedMarketTableData>().Take(level.capacity))
        {
            player.Market.Exchange.Add(new Data.MarketExchangeItem
            {
                Reward = Item(first.items!.id, first.items.count),
                Cost = { Item(Material(player, first.needSupplyType, FirstGroup), first.needSupplyCount) },
                ShowTime = AtOnce,
            });
        }

        Fill(player, level);
        return new() { Market = player.Market };
    }

    static Network.UpgradeMarketResponse Upgrade(Player player, Network.UpgradeMarketEvent upgrade)
    {
        player.Insist(player.Market.Level > 0, "enlarge a ruin");
        player.Charge(PriceOfNextLevel(player), upgrade.Cost, upgrade.CostDiamond);
        MarketTableData level = Grow(player, upgrade.Object);
        player.Market.Level = (uint)level.id;
        int before = player.Market.Exchange.Count;
        Fill(player, level);
        return new() { List = { player.Market.Exchange.Skip(before) } };
    }

    /// <summary>Diamonds end the wait for the order that is to come; without them another one comes, after the usual wait.</summary>
    static Network.RefreshMarketResponse Refresh(Player player, Network.RefreshMarketEvent refresh)
    {
        World world = player.World;
        int slot = (int)refresh.Index;
        if (!refresh.UseDiamond) return new() { Item = Next(player, slot) };

        Data.MarketExchangeItem waiting = player.Market.Exchange[slot];
        // The game has checked its own price, by a clock that may be a little ahead.
        long wait = waiting.ShowTime - world.Now;
        if (player.Material.Diamond < Prices.SkipOrder(world.Tables, wait - Player.ClockSlack)) return new();
        int price = Math.Min(Prices.SkipOrder(world.Tables, wait), Math.Max(0, player.Material.Diamond));
        player.PayDiamonds((uint)price);
        if (waiting.EndTime > 0) waiting.EndTime -= Math.Max(0, waiting.ShowTime - world.Now);
        waiting.ShowTime = AtOnce;
        return new() { Item = waiting, CostDiamond = (uint)price };
    }

    static Network.ExchangeMarketResponse Exchange(Player player, Network.ExchangeMarketEvent exchange)
    {
        int slot = (int)exchange.Index;
        Data.MarketExchangeItem order = player.Market.Exchange[slot];
        long now = player.World.Now;
        if (order.ShowTime > now + Player.ClockSlack || order.EndTime > 0 && order.EndTime < now - Player.ClockSlack) return new();
        Item reward = order.Reward;
        player.Charge(order.Cost.Select(cost => new Article((int)cost.Id, (int)cost.Count)), exchange.Cost, exchange.DiamondReplace);
        Network.ExchangeMarketResponse reply = new();
        if (Player.IsSupply(reward.Id))
        {
            reply.AddMaterial.Add(new Data.Material { Variable = (Data.Variable)reward.Id, Count = reward.Count });
            player.Gain(reply.AddMaterial);
        }
        else
        {
            reply.Stock.Add(reward.Id, reward.Count);
            Data.MapObjectData? post = player.Board.At(exchange.Object.Coordinate.Coordinate);
            player.Insist(post is not null, "have it laid into nothing");
            Player.Store(post, new Data.MapData { Data = { reply.Stock } });
        }

        reply.Item = Next(player, slot);
        return reply;
    }

    /// <summary>The handbook may lack one that has stood there since before it had a page; the game fills that in by itself.</summary>
    static bool KnowsMiracle(Player player) => player.World.Tables.Need<MarketTableData>(0).unlockNeedItemId
        ?.Any(miracle => player.Handbook.ContainsKey((uint)miracle) || player.Board.Has((uint)miracle)) == true;

    static Article[]? PriceOfNextLevel(Player player) => player.World.Tables.Need<MarketTableData>((int)player.Market.Level).consumables;

    /// <summary>The building's next form stands where the old one stood. Its levels are numbered on from the ruin.</summary>
    static MarketTableData Grow(Player player, Network.ObjectInfo building)
    {
        Data.MapObjectData? standing = player.Board.At(building.Coordinate.Coordinate);
        player.Insist(standing is not null, "raise a trading post that he doesn't have");
        MarketTableData next = player.World.Tables.All<MarketTableData>().First(level => level.marketId == standing.Id + 1);
        standing.Id++;
        standing.Status = Data.MapObjectStatus.Normal;
        player.Discover(standing.Id);
        return next;
    }

    static void Fill(Player player, MarketTableData level)
    {
        while (player.Market.Exchange.Count < level.capacity) player.Market.Exchange.Add(Order(player, player.World.Now));
    }

    /// <summary>
    /// The order that comes after the usual wait. The wait for an offer that ran out began at its end, whether anybody was there or not, and
    /// the next one may have run out since.
    /// </summary>
    static Data.MarketExchangeItem Next(Player player, int slot)
    {
        do
        {
            long end = player.Market.Exchange[slot].EndTime, from = end > 0 ? Math.Min(end, player.World.Now) : player.World.Now;
            player.Market.Exchange[slot] = Order(player, from + player.World.Tables.Constant(Define.Market2501));
        }
        while (IsOver(player, slot));
        return player.Market.Exchange[slot];
    }

    static bool IsOver(Player player, int slot) => player.Market.Exchange[slot].EndTime is > 0 and var end && end <= player.World.Now;

    static Data.MarketExchangeItem Order(Player player, long from)
    {
        World world = player.World;
        int level = (int)player.Market.Level, bag = Math.Max(1, (int)player.Material.WarehouseLevel);
        IReadOnlyList<RandomMarketTableData> all = world.Tables.All<RandomMarketTableData>();
        List<RandomMarketTableData> fitting =
        [
            .. all.Where(row => row.tradingStartLevel <= level && level <= row.tradingEndLevel && row.backpackStartLevel <= bag && bag <= row.backpackEndLevel
                && player.IsOffered(row.unlockID, row.stopRefreshID)),
        ];
        RandomMarketTableData order = world.Pick(fitting.Count > 0 ? fitting : all, row => row.weight)!;
        return new()
        {
            Reward = Item(order.items, world.Draw(order.number)),
            Cost = { Item(Material(player, order.needItemType, order.tradingNumber), world.Draw(order.needItemCount)) },
            ShowTime = from > world.Now ? from : AtOnce,
            EndTime = order.timeLimit > 0 ? from + order.timeLimit : 0,
        };
    }

    /// <summary>The material that a row wishes for; if none of the player's miracles makes it, one of the group that they do make.</summary>
    static int Material(Player player, int wished, int group)
    {
        DesignTables tables = player.World.Tables;
        HashSet<int> made =
            [.. tables.All<ProductionTableData>().Where(recipe => player.Handbook.ContainsKey((uint)recipe.unlockID)).Select(recipe => recipe.output.id)];
        if (made.Contains(wished)) return wished;
        Rules.ItemRate[] others = tables.All<MarketMaterialWeightTableData>().FirstOrDefault(row => row.tradingNumber == group)?.materialWeight ?? [];
        return player.World.Pick(Array.FindAll(others, other => made.Contains(other.id)), other => other.weights)?.id ?? wished;
    }

    static Item Item(int id, int count) => new() { Id = (uint)id, Count = (uint)count };
}
