/*
 * Runs the trading post: repair, upgrade, exchange, and the refusal or skipping of orders. The
 * public methods start a request and return at once; the outcome shows in ExchangeData, on the map
 * and through the three events. Repair, upgrade and exchange go through Ask, which lets one of
 * them run at a time behind a screen that blocks clicks. A refresh bypasses Ask, since an offer
 * that runs out starts one without a click. Each handler checks that the answer holds what it
 * needs before it pays or changes anything.
 */
using Google.Protobuf;
using Network;
using static Cmd.GameSerCmd;

namespace Ravok.Game;

/// <summary>The trading post. The server makes its orders and agrees to everything first: only then is anything paid, gained or rebuilt.</summary>
public sealed class CommodityExchangeModel : IModel
{
    public static Action? Event_CommodityExchangeUpgrade;

    /// <summary>A slot has its next order; true when diamonds ended its wait.</summary>
    public static Action<CommodityOrderData, bool>? Event_CommodityExchangeRefresh;

    /// <summary>An order was fulfilled, with what it brought.</summary>
    public static Action<CommodityOrderData, List<Article>>? Event_CommodityExchangeReward;

    /// <summary>
    /// A reset replaces ExchangeData as a whole. The subscription made in Initialize belongs to the
    /// old object, so Initialize has to run again afterwards.
    /// </summary>
    static CommodityExchangeModel() => StaticState.OnReset(() =>
    {
        (Event_CommodityExchangeUpgrade, Event_CommodityExchangeRefresh, Event_CommodityExchangeReward) = (null, null, null);
        ExchangeData = new();
    });

    public static CommodityExchangeData ExchangeData { get; private set; } = new();

    /// <summary>
    /// Relies on the last table row being the highest level.
    /// </summary>
    public static bool IsMaxLevel() => ExchangeData.CurrentLevel == TableDataMgr.GetAllMarketTableData()[^1].id;

    /// <summary>
    /// The level is checked first. Each cost is then checked by itself, and an empty list of costs
    /// passes.
    /// </summary>
    public static bool IsCanUpgrade() => !IsMaxLevel() && ExchangeData.upgradeCostList.All(Till.Has);

    /// <summary>The level that opens the slot at this place; 0 when none does.</summary>
    public static int FindCommodityOrderDataUnlockLevel(int index)
    {
        // With a capacity of 3 now and levels of 3, 4 and 6 in the table, index 4 gives the level
        // with 6, the first whose capacity is above 4. An index that is already open, or a missing
        // table row, is logged and gives 0.
        if (index >= ExchangeData.tradingTableData?.capacity)
            return TableDataMgr.GetAllMarketTableData().FirstOrDefault(level => level.capacity > index)?.id ?? 0;
        Debug.LogError("错误,当前解锁的栏位数量不足");
        return 0;
    }

    /// <summary>Diamonds that end the slot's wait.</summary>
    public static int RefreshFinishTaskCostDiamond(CommodityOrderData orderData) =>
        Prices.SkipOrder(TableDataMgr.Tables, orderData.refreshEndTimeStamp - TimerMgr.TimestampSecond);

    /// <summary>What the player has of an order's price, and the diamonds for the rest.</summary>
    public static void GetCommodityOrderNeedCost(CommodityOrderData orderData, out List<Article> costList, out int diamondCost)
    {
        (costList, diamondCost) = (orderData.needCostList.ConvertAll(Till.Payable), 0);
        // Adds up the shortfalls only: with 10 needed and 4 held, the diamonds for 6 are added.
        foreach (Article cost in orderData.needCostList.Where(cost => !Till.Has(cost)))
        {
            Debug.Log($"物资{cost.id}不足");
            diamondCost += ComUtil.GetSuppliesDiamondCost((Data.Variable)cost.id, cost.count - Till.Held(cost.id));
        }
    }

    public static void RepairCommodityExchangeRuins(MapObject commdoityRuins, List<Article> costList) =>
        Server_RequestRepairMarket(commdoityRuins, costList).Forget();

    public static void UpgradeCommodityExchangeObject(MapObject commdoityObj, List<Article> costList, int diamondCost) =>
        Server_RequestUpgradeMarket(commdoityObj, costList, diamondCost).Forget();

    /// <summary>Turns the order down; another comes after the usual wait.</summary>
    public static void RefreshCommodityExchangeOrder(CommodityOrderData orderData) => Server_RequestRefreshMarket(orderData, false).Forget();

    public static void SkipRefreshCommodityExchangeOrder(CommodityOrderData orderData)
    {
        // Here the wait is paid for, whereas RefreshCommodityExchangeOrder sends the same request
        // without diamonds.
        if (orderData.CanSkip) Server_RequestRefreshMarket(orderData, true).Forget();
    }

    /// <param name="costDiamond">Diamonds that stand in for missing goods.</param>
    public static void ExchangeCommodityExchangeOrderReward(CommodityOrderData orderData, int costDiamond)
    {
        // Needs an order that can be fulfilled and a post on the map, because the request names
        // that post and the goods gained go into its stock.
        if (orderData.OrderStatus == CommodityOrderStatus.CanExchange && MapMgr.GetCommodityExchangeObject() is { } post)
            Server_RequestExchangeMarket(post, orderData, costDiamond).Forget();
    }

    void IModel.Initialize()
    {
        ExchangeData.Event_OrderLimitedExchangeEnd += RefreshCommodityExchangeOrder;
        // Catches limited offers that have become obsolete, once the map is bound in the merge
        // scene; each is turned down like any other order.
        MapMgr.Event_OnMapBindFinished += () =>
        {
            if (GameMgr.CurrentState == GameState.MergeScene)
                ExchangeData.commodityOrderList.FindAll(slot => slot.LimitOrderIsObsolete()).ForEach(RefreshCommodityExchangeOrder);
        };
    }

    void IModel.InitializeGameData()
    {
        Data.MarketData? market = LaunchMgr.LoginData!.Game.Camp?.Market;
        Debug.Log(market is null ? "交易所_没有获取到服务端数据" : "交易所_获取到服务端数据");
        // Without market data the post is a ruin: the first table row is taken, which gives the
        // price of the repair, and there are no slots.
        if (market is not null) ExchangeData.InitializeDataFromServer(market);
        else if (TableDataMgr.GetAllMarketTableData() is [var ruin, ..]) ExchangeData.InitalizeData(ruin.id);
    }

    /// <summary>
    /// Empties the slots but keeps the ExchangeData object, and with it the subscriptions.
    /// </summary>
    void IModel.Clear() => ExchangeData.ClearData();

    static async Task Server_RequestRepairMarket(MapObject ruin, List<Article> costList)
    {
        RepairMarketEvent repair = new() { List = { ComUtil.ConverMapObjectToObjectInfo(ruin) }, Cost = { Materials(costList) } };
        // Null means that the request failed or was not sent, so nothing was agreed and nothing is
        // paid.
        if (await Ask<RepairMarketResponse>(RepairMarket, repair, "") is not { } reply) return;
        if (reply.Market is { } market)
        {
            // Paid only when the answer contains the new market. The slots are filled before the
            // ruin is rebuilt on the map, so the data is there when the new post appears.
            Till.Pay(costList);
            ExchangeData.InitializeDataFromServer(market);
            MapMgr.RepairCommodityExchangeRuins(ruin);
        }
        else
        {
            Debug.LogError("错误,修复交易所返回的数据为空");
        }

        // The guide moves on after an answer without a market as well, but not after a failed
        // request.
        NoviceGuideMgr.TriggerClickExchangeRuinsGuideForward();
    }

    static async Task Server_RequestUpgradeMarket(MapObject post, List<Article> costList, int diamonds)
    {
        UpgradeMarketEvent upgrade = new()
        {
            Object = ComUtil.ConverMapObjectToObjectInfo(post),
            CurLevel = (uint)ExchangeData.CurrentLevel,
            Cost = { Materials(costList) },
            CostDiamond = (uint)diamonds,
        };
        if (await Ask<UpgradeMarketResponse>(UpgradeMarket, upgrade, "升级交易市场") is not { } reply) return;
        // An upgrade has to bring orders for the slots it opens. Without them nothing is paid and
        // the level stays.
        if (reply.List.Count == 0)
        {
            Debug.Log("升级后没有新的订单数据");
            return;
        }

        Till.Pay([.. costList, Till.Diamonds(diamonds)]);
        // Level and slots change before the map object and the event, so listeners already read
        // the new level.
        ExchangeData.UpgradeCommodityExchange(reply.List);
        MapMgr.UpgradeCommodityExchangeObject(post);
        Event_CommodityExchangeUpgrade?.Invoke();
    }

    static async Task Server_RequestExchangeMarket(MapObject post, CommodityOrderData slot, int diamonds)
    {
        // The same costList is sent and later paid. The diamonds worked out here are dropped,
        // because the caller hands in the sum to be used.
        GetCommodityOrderNeedCost(slot, out List<Article> costList, out _);
        ExchangeMarketEvent exchange = new()
        {
            Object = ComUtil.ConverMapObjectToObjectInfo(post),
            Index = (uint)slot.index,
            Cost = { Materials(costList) },
            DiamondReplace = (uint)diamonds,
        };
        // The slot's next order is part of the answer; without it the exchange ends with nothing
        // paid or gained.
        if (await Ask<ExchangeMarketResponse>(ExchangeMarket, exchange, "兑换市场交易") is not { Item: { } next } reply) return;
        Till.Pay([.. costList, Till.Diamonds(diamonds)]);
        List<Article> supplies = [.. reply.AddMaterial.Select(ComUtil.ConvertMaterialToArticle)];
        // Things go into the stock of the post, while supplies are credited to the player
        // directly.
        List<Article> things = [.. reply.Stock.Select(kind => new Article((int)kind.Key, (int)kind.Value))];
        foreach (Article gained in supplies) ComUtil.ModifySupplies(gained, false);
        post.Data.AddToStock(things);
        post.RefreshStoreIcon();
        // The slot object is reused with its old index, so the list and whoever holds the slot
        // stay valid. The event below therefore comes with the next order already in the slot, and
        // the gains are passed separately.
        slot.InitializeFromServer(next, slot.index);
        Event_CommodityExchangeReward?.Invoke(slot, [.. supplies, .. things]);
    }

    /// <summary>An offer may also end while the player is away from the village, where there is no post to name.</summary>
    static async Task Server_RequestRefreshMarket(CommodityOrderData slot, bool isSkip)
    {
        RefreshMarketEvent refresh = new() { Index = (uint)slot.index, UseDiamond = isSkip };
        // The post is named only if there is one; the index alone goes out otherwise.
        if (MapMgr.commodityExchange is { Data: not null } post) refresh.Object = ComUtil.ConverMapObjectToObjectInfo(post);
        // Sent without the blocking screen, so it is not refused while another request has that
        // screen open. Several slots may ask at once, as they do when the map is bound.
        var reply = await GameNetMgr.SendAsync<RefreshMarketResponse>((int)RefreshMarket, refresh, tag: "刷新市场交易", canRepeated: true);
        if (!reply.successful) return;
        if (reply.responseData is not { Item: { } next } body)
        {
            Debug.Log("刷新后没有新的订单数据");
            return;
        }

        slot.InitializeFromServer(next, slot.index);
        // The price comes from the server's answer, not from RefreshFinishTaskCostDiamond, as the
        // wait has grown shorter in the meantime.
        if (isSkip) Till.Pay(Till.Diamonds((int)body.CostDiamond));
        Event_CommodityExchangeRefresh?.Invoke(slot, isSkip);
    }

    /// <summary>The screen takes no click meanwhile, so that post and supplies are as they were when the answer comes. Null without one.</summary>
    static async Task<T?> Ask<T>(Cmd.GameSerCmd command, IMessage request, string tag) where T : class, IMessage<T>, new()
    {
        // An open screen means that a request is under way, so a second click is dropped and the
        // caller gets null.
        if (UIMgr.IsOpen<LinkServerUICtrl>()) return null;
        ComUtil.ShowLinkServerUI(true);
        InteractiveData<T> reply = await GameNetMgr.SendAsync<T>((int)command, request, tag: tag);
        ComUtil.HideLinkServerUI();
        // A success without a body becomes an empty message, so null is left for failure. Callers
        // then find the missing part, such as Market or Item, in their own checks.
        return reply.successful ? reply.responseData ?? new() : null;
    }

    static IEnumerable<Data.Material> Materials(List<Article> costs) => costs.Select(ComUtil.ConvertArticleToMaterial);
}
