/*
 * Follows an order from its creation to the delivery of the goods. Create returns an order number,
 * Verify hands in a receipt for it and brings the reward, and Restore asks how the order stands
 * without delivering anything. TakeForFree goes past orders and works just for goods that cost
 * nothing. The server refuses in two ways: with a status, which AssertRefused reads from the
 * exception, or with an answer that lacks a reward.
 */
using Ravok.Rules;
using Recharge;
using static Cmd.PurchaseCmd;

namespace Ravok.HomeServerTests;

/// <summary>Orders for money: what is paid comes once, and nothing else comes at all.</summary>
public class OrderTests
{
    /// <summary>
    /// The shop rows are paired with the products that pay for them. An order that names a row with
    /// another row's product is refused.
    /// </summary>
    const uint Pack = 601, PackProduct = 60101, OneTimePack = 701, OneTimeProduct = 70101, WelcomeGift = 201;

    [Fact]
    public void A_receipt_delivers_once_also_after_a_restart_and_only_to_its_owner()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer(), other = home.NewPlayer();
        int before = player.Login().Game.Material.Diamond;
        other.Login();
        long order = Create(player, Pack, PackProduct);
        Assert.Equal(OrderStatus.Wait, Restore(player, order).OrderStatus);
        Assert.True(Restore(other, order).UserIdNotSame);
        // The receipt is genuine here and the player is wrong; in the next line it is the other
        // way round. Neither attempt may use the order up, since it is delivered right after.
        AssertRefused(Network.Status.Failed, () => Verify(other, order));
        AssertRefused(Network.Status.Failed, () => Verify(player, order, "forged"));

        Assert.Equal(60, Verify(player, order).Reward.MaterialMap[(uint)Data.Variable.Diamond]);
        home.Restart();
        player.Login();
        // The same receipt, handed in after a restart, must fail: that an order is finished has to
        // be saved together with its reward.
        AssertRefused(Network.Status.Failed, () => Verify(player, order));
        Assert.Equal(OrderStatus.Finish, Restore(player, order).OrderStatus);
        Assert.Equal(before + 60, player.Login().Game.Material.Diamond);
        Assert.Equal(6, player.Ask<GetPurchaseDataResponse>(GetData).TotalRecharge);
    }

    [Fact]
    public void Goods_go_only_for_their_own_price_and_only_while_there_are_some()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        AssertRefused(Network.Status.Failed, () => Create(player, 606, PackProduct));
        // Goods with a price are not given away: the answer arrives, but without a reward.
        Assert.Null(TakeForFree(player, Pack));
        Assert.NotNull(TakeForFree(player, WelcomeGift));
        Assert.Null(TakeForFree(player, WelcomeGift));

        // Both were ordered while it was on offer, and both are paid.
        long first = Create(player, OneTimePack, OneTimeProduct), second = Create(player, OneTimePack, OneTimeProduct);
        Assert.NotNull(Verify(player, first).Reward);
        // The first payment has used up the limit, so no new order is taken. The second one,
        // created before that, is still honoured below.
        AssertRefused(Network.Status.PurchaseCountLimit, () => Create(player, OneTimePack, OneTimeProduct));
        Assert.NotNull(Verify(player, second).Reward);
    }

    /// <summary>
    /// The scripted player turns a refusal into an exception whose message ends with the status
    /// number, so that is where it is compared.
    /// </summary>
    static void AssertRefused(Network.Status status, Action ask) =>
        Assert.EndsWith($"refused with {(int)status}", Assert.Throws<InvalidOperationException>(ask).Message);

    static long Create(ScriptedPlayer player, uint row, uint product) =>
        player.Ask<CreateOrderResponse>(CreateOrder,
            new CreateOrderEvent { Order = new() { Type = RechargeItemType.Shop, Value = row, PurchaseCodeId = product } }).OrderId;

    /// <summary>
    /// Without a receipt of its own a test gets the genuine one for this order.
    /// </summary>
    static VerificationResponse Verify(ScriptedPlayer player, long order, string? receipt = null) =>
        player.Ask<VerificationResponse>(VerifyOrder, new VerificationEvent { OrderId = order, Receipt = receipt ?? DesktopReceipt.Of(order) });

    static RestoreOrderResponse Restore(ScriptedPlayer player, long order) =>
        player.Ask<RestoreOrderResponse>(RestoreOrder, new RestoreOrderEvent { OrderId = order });

    static Data.RewardData? TakeForFree(ScriptedPlayer player, uint row) =>
        player.Ask<FreePurchaseResponse>(FreePurchase, new FreePurchaseEvent { PurchaseId = row }).Reward;
}
