using Recharge;
using static Data.Variable;

namespace Ravok.HomeServer;

/// <summary>Sells the rows of the purchase table: diamonds, land, the month card and the road of glory.</summary>
sealed class PurchaseRows : ISeller
{
    public RechargeItemType Kind => RechargeItemType.Shop;

    public int? ProductOf(Player player, OrderItemInfo order)
    {
        uint bought = player.Purchases.Data.GetValueOrDefault(order.Value)?.BuyCount ?? 0;
        return player.World.Tables.Get<PurchaseTableData>((int)order.Value) is { } row && (row.limitBuyCount == 0 || bought < row.limitBuyCount)
            ? row.productId : null;
    }

    public IEnumerable<Article> Deliver(Player player, OrderItemInfo order)
    {
        var row = player.World.Tables.Need<PurchaseTableData>((int)order.Value);
        if (!player.Purchases.Data.TryGetValue(order.Value, out Data.PurchaseItem? bought)) player.Purchases.Data[order.Value] = bought = new();
        bought.BuyCount++;
        bought.BuyTime = player.World.Now;

        // The row's list is what the shop shows, and mostly has the diamonds in it.
        Article[] listed = row.reward ?? [];
        int diamonds = Array.Exists(listed, reward => reward.id == (int)Diamond) ? 0 : row.diamondCount;
        return [new((int)Diamond, diamonds), .. listed, new((int)CrownExp, row.crownExp)];
    }
}
