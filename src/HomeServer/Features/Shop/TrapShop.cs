namespace Ravok.HomeServer;

/// <summary>The base's shop for traps and towers. The game has set the thing down already; a trap comes with one charge.</summary>
sealed class TrapShop : IFeature
{
    public void Register(CommandTable on) => on.Ask(Cmd.DefensiveCmd.ShopPurchase, (Player player, Network.ShopPurchaseEvent purchase) =>
    {
        var goods = player.World.Tables.Need<DefensiveShopTableData>((int)purchase.Id);
        // A large thing may be named once for each of its cells; the first is its lowest.
        Data.DefensiveCoordinateData[] things = [.. purchase.PurchaseData.DistinctBy(cell => cell.OnlyId)];
        player.Insist(things.Length <= goods.objectId.count && things.All(thing => thing.Data.Id == goods.objectId.id), "have this for that");
        player.Insist((player.Defence.Shop ??= new()).PurchaseData.GetValueOrDefault(purchase.Id) < Limit(player, goods), "buy another of these");
        player.Charge([new(goods.currency, goods.price)], [purchase.Spend], purchase.Diamond);
        foreach (Data.DefensiveCoordinateData placed in things)
        {
            Data.Building state = player.Base.Put(DefenceBoard.Number(placed.Data.Coordinate), placed.Data.Id, placed.OnlyId);
            if (player.World.Tables.Get<TrapTableData>((int)placed.Data.Id) is not null) state.Count = 1;
            player.Discover(placed.Data.Id);
        }

        Player.Stack(player.Defence.Shop.PurchaseData, purchase.Id, 1);
        return null;
    });

    /// <summary>How many may be bought in all, at the level of the shop that stands in his base.</summary>
    static int Limit(Player player, DefensiveShopTableData goods)
    {
        DesignTables tables = player.World.Tables;
        var first = tables.Need<MapObjectTableData>(goods.unlockShopId);
        int level = player.Base.Things.Select(cell => tables.Need<MapObjectTableData>((int)cell.Thing.Id))
            .Where(row => row.objectType == first.objectType).Max(row => (int?)row.level) ?? 0;
        return level < first.level ? 0 : goods.buildLimit.Find(limit => limit.id == level)?.count ?? 0;
    }
}
