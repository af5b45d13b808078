using Config;
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>The shop whose few goods are drawn anew every few hours.</summary>
sealed class TreasureShop : IFeature
{
    const int Places = 6;

    public void Register(CommandTable on)
    {
        on.Ask(RefreshRandomShop, (Player player, Network.RefreshRandomShopDataEvent refresh) =>
        {
            bool isPaid = refresh.Type == Network.RefreshRandomShopDataType.SpendDiamond;
            Data.RandomShopData old = player.Shop.Rand ?? new();
            if (isPaid) player.ChargeDiamonds(Prices.TreasureShopRefresh(player.World.Tables, (int)old.DiamondRefreshCount), refresh.SpendDiamond);
            else player.Insist(old.ExpireTime <= player.World.Now + Player.ClockSlack || old.List.All(IsSoldOut), "have new treasures for free");
            uint paid = isPaid ? old.DiamondRefreshCount + 1 : 0;
            Draw(player, isPaid);
            player.Shop.Rand!.DiamondRefreshCount = paid;
            return new Network.RefreshRandomShopDataResponse { Data = player.Shop.Rand };
        });
        on.Report(BuyRandomShopItem, (Player player, Network.ShopBuyItemEvent purchase) =>
        {
            player.PayAndPlace(purchase);
            player.Shop.Rand.List[(int)purchase.Id].PurchasedCount++;
        });
    }

    public static void Draw(Player player, bool isPaid)
    {
        World world = player.World;
        ShopRefreshType kind = isPaid ? ShopRefreshType.PaidRefresh : ShopRefreshType.FreeRefresh;
        List<RandomShopTableData> left =
        [
            .. world.Tables.All<RandomShopTableData>().Where(row => row.startLevel <= player.Level && player.Level <= row.endLevel
                && (row.refreshType & (int)kind) != 0 && player.IsOffered(row.needItemIndex, row.notFound)),
        ];
        Data.RandomShopData shop = new() { ExpireTime = world.Now + world.Tables.Constant(Define.Shop1522) };
        while (shop.List.Count < Places && world.Pick(left, row => row.weight) is { } drawn)
        {
            left.Remove(drawn);
            shop.List.Add(new Data.RandomShopItem { Id = (uint)drawn.id, MaxCount = (uint)Math.Max(1, world.Draw(drawn.buyCount)) });
        }

        player.Shop.Rand = shop;
    }

    static bool IsSoldOut(Data.RandomShopItem treasure) => treasure.PurchasedCount >= treasure.MaxCount;
}
