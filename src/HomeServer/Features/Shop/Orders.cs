using Recharge;
using static Cmd.PurchaseCmd;

namespace Ravok.HomeServer;

/// <summary>
/// Orders for real money. An order's reward and its state "finished" are saved in one transaction, and a finished order is never
/// delivered again, however often its receipt comes.
/// </summary>
sealed class Orders : IFeature
{
    /// <summary>An order's number begins with its player's, so that one of another account is known as such.</summary>
    const long OfOnePlayer = 1_000_000;

    static readonly KeptMany<RestoreOrderResponse> orders = new("orders");
    static readonly Kept<Saved.Number> made = new("orders-made");

    ISeller[] sellers = [];
    IOrderWatcher[] watchers = [];

    public void Register(CommandTable on)
    {
        (sellers, watchers) = ([.. Features.All.OfType<ISeller>()], [.. Features.All.OfType<IOrderWatcher>()]);
        on.Ask<CreateOrderEvent>(CreateOrder, Create);
        on.Ask<VerificationEvent>(VerifyOrder, Verify);
        on.Ask<FreePurchaseEvent>(FreePurchase, GiveAway);
        on.Ask(CancelOrder, (Player player, CancelOrderEvent cancel) =>
        {
            if (orders.Of(player).Find(cancel.OrderId) is { OrderStatus: OrderStatus.Wait } waiting) waiting.OrderStatus = OrderStatus.Cancelled;
            return null;
        });
        on.Ask(RestoreOrder, (Player player, RestoreOrderEvent held) =>
            orders.Of(player).Find(held.OrderId) ?? new RestoreOrderResponse { UserIdNotSame = held.OrderId / OfOnePlayer != player.Id });
        on.Look(GetData, player => new GetPurchaseDataResponse { Data = { player.Purchases.Data }, TotalRecharge = player.Purchases.TotalRecharge });
    }

    CreateOrderResponse Create(Player player, CreateOrderEvent request)
    {
        OrderItemInfo order = request.Order ?? throw new Refusal(Network.Status.Failed);
        int product = SellerOf(order).ProductOf(player, order) ?? throw new Refusal(Network.Status.PurchaseCountLimit);
        if (product == 0 || product != order.PurchaseCodeId) throw new Refusal(Network.Status.Failed);
        (order.OrderId, order.CreateTime) = (player.Id * OfOnePlayer + ++made.Of(player).Value, player.World.Now);
        orders.Of(player).Put(order.OrderId, new() { Order = order, OrderStatus = OrderStatus.Wait });
        return new() { OrderId = order.OrderId };
    }

    VerificationResponse Verify(Player player, VerificationEvent paid)
    {
        if (orders.Of(player).Find(paid.OrderId) is not { OrderStatus: OrderStatus.Wait or OrderStatus.Cancelled, Order: var order } record
            || paid.Receipt != DesktopReceipt.Of(paid.OrderId)) throw new Refusal(Network.Status.Failed);
        record.OrderStatus = OrderStatus.Finish;
        Data.RewardData reward = player.Grant([.. SellerOf(order).Deliver(player, order)]);
        player.Purchases.TotalRecharge += player.World.Tables.Need<ProductIdTableData>((int)order.PurchaseCodeId).priceCN;
        player.Purchases.LastBuyTime = player.World.Now;
        foreach (IOrderWatcher watcher in watchers) watcher.Delivered(player, order);
        return new() { Order = order, Reward = reward };
    }

    /// <summary>The request names no kind: it goes to the first who has such a thing for free.</summary>
    FreePurchaseResponse GiveAway(Player player, FreePurchaseEvent wish)
    {
        foreach (ISeller seller in sellers)
        {
            OrderItemInfo order = new() { Type = seller.Kind, Value = wish.PurchaseId, CreateTime = player.World.Now };
            if (seller.ProductOf(player, order) == 0) return new() { Reward = player.Grant([.. seller.Deliver(player, order)]) };
        }

        return new();
    }

    ISeller SellerOf(OrderItemInfo order) => Array.Find(sellers, seller => seller.Kind == order.Type) ?? throw new Refusal(Network.Status.Failed);
}

public sealed partial class Player
{
    static readonly Kept<Data.UserPurchaseData> purchases = new("purchases");

    /// <summary>How often he has bought each row of the purchase table, and all that he has paid, in yuan.</summary>
    public Data.UserPurchaseData Purchases => purchases.Of(this);
}
