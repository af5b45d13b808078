/*
 * Turns a receipt, a leftover order or a free purchase into its outcome. VerifyOrder sends the
 * receipt and VerifyOrderCallBack delivers; RestoreOrder asks about an order the host still holds
 * and continues or deletes its ticket; FreePurchaseCallback has neither order nor ticket. The paid
 * and the free path both end the busy state with CompletePurchase, then add the reward, raise
 * Event_PurchaseComplete and fetch the purchase data again.
 */
using System.Globalization;
using Ravok.Wire;
using Recharge;

namespace Ravok.Game;

// From the receipt to the reward. The host keeps a paid order until it hears that it was delivered, and the server delivers it only once.
public sealed partial class PurchaseModel
{
    const int TextNotVerified = 220000038;
    const string NoReward = "服务端反馈充值成功了，但没有发下奖励信息";

    /// <summary>The host has been paid.</summary>
    public static void VerifyOrder(string userId, string orderId, string receipt)
    {
        // Invariant culture matches how Ticket writes the id, so the text given to the host parses
        // back to the same number.
        if (long.TryParse(orderId, CultureInfo.InvariantCulture, out long id))
        {
            Send(Cmd.PurchaseCmd.VerifyOrder, new VerificationEvent { OrderId = id, Receipt = receipt }, VerifyOrderCallBack);
            return;
        }

        purchaseDebug.E("验证失败");
        CompletePurchase();
    }

    /// <summary>The answer to a receipt; the server may also send one unasked.</summary>
    public static void VerifyOrderCallBack(InteractiveData interactiveData)
    {
        interactiveData.successful = true;
        CompletePurchase();
        // This exit and the one for a missing order come before FinishTicket, so the host isn't
        // told that the order is finished.
        if (interactiveData.responseCode != 0)
        {
            purchaseDebug.D("验证失败");
            Toast.Say(TextNotVerified);
            return;
        }

        var verified = Messages.Parse<VerificationResponse>(interactiveData.responseBytes);
        if (verified.Order is not { } order)
        {
            purchaseDebug.E("验证失败");
            return;
        }

        purchaseDebug.D($"凭据验证成功,下发奖励Floating:{verified}");
        // Uses the order in the answer, not purchasingItem: an unasked answer may belong to an
        // order other than the one started last.
        QZEngineCallNative.ShipmentSuccessful(order.Type, order.Platform,
            ComUtil.Serialize(TableDataMgr.GetSingleProductIdTableData((int)order.PurchaseCodeId)));
        if (verified.Reward is { } reward) AddPurchaseReward(reward);
        else purchaseDebug.E($"{NoReward} Order {order}");
        Event_PurchaseComplete?.Invoke(order);
        PurchaseGetData();
        QZEngineCallNative.FinishTicket(Ticket(order.OrderId));
    }

    /// <summary>The host still holds this order: the server knows whether it is owed.</summary>
    public static void RestoreOrder(long orderID) =>
        Send(Cmd.PurchaseCmd.RestoreOrder, new RestoreOrderEvent { OrderId = orderID }, reply => RestoreOrderCallBack(reply, orderID));

    public static void AddPurchaseReward(Data.RewardData data)
    {
        ComUtil.ReceiveServerReward(data);
        ComUtil.ShowGainNewObjectUI(data, null);
    }

    static void RestoreOrderCallBack(InteractiveData reply, long orderId)
    {
        // Without an answer about the order, its ticket is neither continued nor deleted.
        if (!reply.successful)
        {
            reply.successful = true;
            return;
        }

        var known = Messages.Parse<RestoreOrderResponse>(reply.responseBytes);
        if (known.UserIdNotSame)
        {
            purchaseDebug.D($"当前订单所属的userId与当前的userId 不一致：OrderId:{known.Order}，不做处理");
        }
        else if (known.OrderStatus is OrderStatus.Wait or OrderStatus.Cancelled or OrderStatus.ReVerification)
        {
            purchaseDebug.D("恢复订单：此订单需要重新获取凭据，继续进行验证");
            QZEngineCallNative.ContinueTicket(Ticket(orderId));
        }
        else if (Enum.IsDefined(known.OrderStatus))
        {
            // Only a status that the enum defines gets here. An unknown number from the server
            // matches no branch, and the ticket stays as it is.
            purchaseDebug.D("恢复订单：删除订单");
            QZEngineCallNative.DeleteTicket(Ticket(orderId));
        }
    }

    static void FreePurchaseCallback(InteractiveData reply)
    {
        // Frees the busy flag but leaves purchasingItem set, which is still needed below for the
        // event.
        CompletePurchase();
        if (!reply.successful) return;
        if (Messages.Parse<FreePurchaseResponse>(reply.responseBytes).Reward is not { } reward)
        {
            purchaseDebug.E(NoReward);
            return;
        }

        AddPurchaseReward(reward);
        // It counts like any other, or it would stay on offer.
        if (purchasingItem is { } item)
            Event_PurchaseComplete?.Invoke(new() { Type = item.purchaseType, Value = (uint)item.commodityId, CreateTime = TimerMgr.TimestampSecond });
        PurchaseGetData();
    }
}
