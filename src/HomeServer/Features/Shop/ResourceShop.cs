using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>The shop for seeds, tools and the like. Its goods appear as they become known, and grow dearer until the day ends.</summary>
sealed class ResourceShop : IFeature
{
    /// <summary>The only group of goods that a game takes from the server.</summary>
    const uint Goods = 2;

    public void Register(CommandTable on)
    {
        on.Report<Network.ShopBuyItemEvent>(BuyShopItem, Buy);
        on.Report(UpdateResourcesShopItem, (Player player, Network.UpdateResourcesShopItemEvent update) =>
        {
            if (!update.ShopList.TryGetValue(Goods, out Data.ShopList? added)) return;
            foreach ((uint row, Data.ShopItem item) in added.Item) Shelf(player)[row] = item;
        });
        on.Ask(RefreshResourcesShop, (Player player, Network.RefreshResourcesShopEvent refresh) =>
        {
            World world = player.World;
            if (refresh.Cost is not null) player.Charge([new((int)Data.Variable.Diamond, world.Tables.Constant(Config.Define.Shop1526))], [refresh.Cost]);
            bool isDue = (player.Shop.Resources?.RefreshTime ?? 0) <= world.Now + Player.ClockSlack;
            if (isDue || refresh.Cost is not null) StartDay(player);
            return new Network.RefreshResourcesShopResponse { Data = player.Shop.Resources };
        });
    }

    /// <summary>Fills the shelf up again at the first prices.</summary>
    public static void StartDay(Player player)
    {
        foreach ((uint row, Data.ShopItem item) in Shelf(player))
        {
            item.BuyCount = 0;
            item.Count = player.World.Tables.Get<ShopTableData>((int)row)?.buyLimit ?? item.Count;
        }

        player.Shop.Resources.RefreshTime = player.World.EndOfDay;
    }

    static void Buy(Player player, Network.ShopBuyItemEvent purchase)
    {
        player.PayAndPlace(purchase);
        if (!Shelf(player).TryGetValue(purchase.Id, out Data.ShopItem? item)) return;
        // Sold out goods still go for diamonds; that changes neither the price nor the number.
        if (item.Count < 1 && player.World.Tables.Need<ShopTableData>((int)purchase.Id).judgeTypeLimit > 0) return;
        item.BuyCount++;
        item.Count--;
    }

    static IDictionary<uint, Data.ShopItem> Shelf(Player player)
    {
        Data.ResourcesShopData shop = player.Shop.Resources ??= new() { RefreshTime = player.World.EndOfDay };
        if (!shop.List.TryGetValue(Goods, out Data.ShopList? shelf)) shop.List[Goods] = shelf = new();
        return shelf.Item;
    }
}
