namespace Ravok.HomeServer;

/// <summary>A feature that sells one kind of order for money. <see cref="Orders"/> sees to it that each is delivered exactly once.</summary>
public interface ISeller : IFeature
{
    Recharge.RechargeItemType Kind { get; }

    /// <summary>The product row that the order's <c>Value</c> costs now; 0 when it is free, null when it is sold out, over or unknown.</summary>
    int? ProductOf(Player player, Recharge.OrderItemInfo order);

    /// <summary>Counts the purchase and names what the player gets. It has been paid for: deliver even when the offer has ended since.</summary>
    IEnumerable<Article> Deliver(Player player, Recharge.OrderItemInfo order);
}

/// <summary>A feature that hears of every paid order of any kind, in the transaction that delivers it.</summary>
public interface IOrderWatcher : IFeature
{
    /// <summary>The reward has been granted and <see cref="Player.Purchases"/> has counted the money.</summary>
    void Delivered(Player player, Recharge.OrderItemInfo order);
}
