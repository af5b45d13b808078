using System.Globalization;
using Ravok.Wire;
using Recharge;
using static Cmd.PurchaseCmd;

namespace Ravok.Game;

/// <summary>Purchases with real money: the server makes an order, the host has it paid, the server takes the receipt and delivers.</summary>
public sealed partial class PurchaseModel : IModel
{
    const int TextPaymentFailed = 220000035, TextStillBusy = 220000036, TextLimitReached = 220000037;

    public static Action<GetPurchaseDataResponse>? Event_GetNewPurchaseData;

    /// <summary>The server has verified an order and its reward has been added.</summary>
    public static Action<OrderItemInfo>? Event_PurchaseComplete;

    /// <summary>The player backed out, or the payment failed.</summary>
    public static Action? Event_PurchaseCancel;

    static readonly Debug purchaseDebug = new("Purchase");

    /// <summary>The purchase that was started last.</summary>
    static PurchaseItemData? purchasingItem;

    static PurchaseModel() => StaticState.OnReset(() =>
    {
        (Event_GetNewPurchaseData, Event_PurchaseComplete, Event_PurchaseCancel) = (null, null, null);
        (purchasingItem, PurchasedData, Purchasing) = (null, null, false);
    });

    /// <summary>What the player has bought so far; null until the server has told.</summary>
    public static GetPurchaseDataResponse? PurchasedData { get; set; }

    /// <summary>One purchase at a time.</summary>
    public static bool Purchasing { get; set; }

    /// <summary>The player has spent real money before.</summary>
    public static bool IsPurchasedPlayer => PurchasedData is { TotalRecharge: > 0 };

    /// <summary>The player has bought this row of the purchase table.</summary>
    public static bool HasPurchased(int purchaseId) => PurchasedData?.Data.ContainsKey((uint)purchaseId) == true;

    /// <summary>Starts a purchase; <see cref="Event_PurchaseComplete"/> tells of its end. What has no product row is taken for free.</summary>
    public static void Purchase(RechargeItemType purchaseType, int commodityId, int purchaseCodeId, int extraValue)
    {
        if (Purchasing)
        {
            purchaseDebug.D("无法发起支付，上一次支付尚未完成");
            Toast.Say(TextStillBusy);
            return;
        }

        purchaseDebug.D($"开始支付,类型：{purchaseType},商品id{commodityId},充值码：{purchaseCodeId}");
        TableDataMgr.TryGetSingleProductIdTableData(purchaseCodeId, out ProductIdTableData? product);
        PurchaseItemData item = purchasingItem = new() { purchaseType = purchaseType, commodityId = commodityId, purchaseCode = product };
        if (product is null)
        {
            Begin();
            Send(FreePurchase, new FreePurchaseEvent { PurchaseId = (uint)commodityId }, FreePurchaseCallback);
        }
        else if (QZEngineCallNative.ShowNativePayDialog()) Order((RechargePlatform)QZEngineCallNative.GetRechargePlatform());
        else UIMgr.ShowUI<ChoicePaymentUICtrl>()?.RefreshUI(product, Order, () => Event_PurchaseCancel?.Invoke());

        void Order(RechargePlatform platform)
        {
            Begin();
            item.purchasePlatform = platform;
            CreateOrder(purchaseType, commodityId, purchaseCodeId, extraValue);
        }
    }

    /// <summary>Tells the hosting program who plays, and asks what he has bought.</summary>
    public static void EnterGame()
    {
        string products = string.Join('|', TableDataMgr.GetAllProductIdTableData().Select(row => row.googlePlayProductId));
        QZEngineCallNative.EnterGame(
            PlayerModel.AccountData.userId, PlayerModel.GameData.Level, PlayerModel.AccountData.nickName, LaunchMgr.WebServerAddress, products, false);
        PurchaseGetData();
    }

    public static void PurchaseGetData() => Send(GetData, null, GetDataCallBack, "获取充值数据");

    public static void CreateOrder(RechargeItemType type, int value, int purchaseCodeId, int extraValue) =>
        Send(Cmd.PurchaseCmd.CreateOrder, new CreateOrderEvent
        {
            Order = new()
            {
                Platform = purchasingItem!.purchasePlatform,
                Type = type,
                Value = (uint)value,
                PurchaseCodeId = (uint)purchaseCodeId,
                ExtInt = (uint)extraValue,
                Sandbox = !GameConfig.IsRelease,
            },
            Version = QZEngineCallNative.GetAppVersion(),
            Device = Platform.DeviceModel,
            System = Platform.OperatingSystem,
            Level = (uint)PlayerModel.GameData.Level,
        }, CreateOrderCallBack);

    /// <param name="reason">Empty when the player only changed his mind.</param>
    public static void PurchaseFailed(string reason)
    {
        AnimMgr.ShowThirdLevelTip(L10Mgr.GetText(TextPaymentFailed) + (reason == "" ? "" : " reason:" + reason));
        Event_PurchaseCancel?.Invoke();
        CompletePurchase();
        CancelOrder(reason);
    }

    /// <summary>The answer ends nothing: by then the player may have begun the next purchase.</summary>
    public static void CancelOrder(string reason)
    {
        if (purchasingItem is { } item) Send(Cmd.PurchaseCmd.CancelOrder, new CancelOrderEvent { OrderId = item.orderId, Reason = reason }, null);
    }

    /// <summary>Ends the purchase that is under way, however it went.</summary>
    public static void CompletePurchase()
    {
        purchaseDebug.D("支付结束");
        Purchasing = false;
        ComUtil.HideLinkServerUI();
    }

    void IModel.InitializeGameData() => Purchasing = false;

    // The next login may be another player's, who must not get this one's land.
    void IModel.Clear() => (Purchasing, PurchasedData) = (false, null);

    static void Begin()
    {
        Purchasing = true;
        ComUtil.ShowLinkServerUI(false);
    }

    static void CreateOrderCallBack(InteractiveData reply)
    {
        reply.successful = true;
        var status = (Network.Status)reply.responseCode;
        long orderId = status == Network.Status.Success ? Messages.Parse<CreateOrderResponse>(reply.responseBytes).OrderId : 0;
        if (orderId == 0 || purchasingItem is not { purchaseCode: { } product } item)
        {
            bool soldOut = status == Network.Status.PurchaseCountLimit;
            purchaseDebug.D(soldOut ? "创建订单失败：充值数量已达上限" : $"创建订单失败：{status}");
            if (soldOut) Toast.Say(TextLimitReached);
            CompletePurchase();
            return;
        }

        var order = Messages.Parse<CreateOrderResponse>(reply.responseBytes);
        item.orderId = orderId;
        string userId = PlayerModel.AccountData.userId.ToString(CultureInfo.InvariantCulture);
        purchaseDebug.D($"订单信息\n{order}");
        purchaseDebug.D($"创建订单成功 userId:{userId}  OrderID：{orderId}  充值码：{product.googlePlayProductId} 发起支付");
        QZEngineCallNative.Purchase((int)item.purchasePlatform, userId, Ticket(orderId), QZEngineCallNative.GetPayInfo(product, orderId, order.OrderMessage));
    }

    static void GetDataCallBack(InteractiveData reply)
    {
        PurchasedData = null;
        if (!reply.successful) return;
        PurchasedData = Messages.Parse<GetPurchaseDataResponse>(reply.responseBytes);
        Event_GetNewPurchaseData?.Invoke(PurchasedData);
    }

    static string Ticket(long orderId) => orderId.ToString(CultureInfo.InvariantCulture);

    static void Send(Cmd.PurchaseCmd command, Google.Protobuf.IMessage? request, ServerCallback? callback, string tag = "") =>
        GameNetMgr.Send((int)command, request, callback, tag: tag, canRepeated: true);
}
