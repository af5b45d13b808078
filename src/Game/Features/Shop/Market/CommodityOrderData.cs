namespace Ravok.Game;

/// <summary>What a slot of the trading post is doing.</summary>
public enum CommodityOrderStatus
{
    None = 0,
    CanExchange = 1,

    /// <summary>Waits for its next order.</summary>
    Supplementing = 2,
    Lock = 3,
}

/// <summary>One slot of the trading post, with its order and its clocks. A new one is locked.</summary>
public sealed class CommodityOrderData
{
    public Action<CommodityOrderData>? Event_OrderRefreshFinish, Event_OrderLimitedExchangeEnd;

    public int index = -1;
    public int limitedExchangeTimerId, refreshTimerId;

    /// <summary>Seconds in which the offer and the wait end; 0 when there is none.</summary>
    public long limitedEndTimeStamp, refreshEndTimeStamp;
    public Article orderReward = new();
    public readonly List<Article> needCostList = [];

    public CommodityOrderStatus OrderStatus { get; private set; } = CommodityOrderStatus.Lock;

    public bool IsLimitedOrder => TimerMgr.IsRunning(limitedExchangeTimerId);

    /// <summary>Between the end of an offer and the server's next one the slot waits without a clock; that wait can't be bought.</summary>
    public bool CanSkip => OrderStatus == CommodityOrderStatus.Supplementing && refreshEndTimeStamp > TimerMgr.TimestampSecond;

    public void InitializeFromServer(Data.MarketExchangeItem exchangeItem, int orderIndex)
    {
        CloseTimers();
        (index, orderReward, limitedEndTimeStamp) = (orderIndex, ComUtil.ConvertConfigItemToArticle(exchangeItem.Reward), exchangeItem.EndTime);
        needCostList.Clear();
        needCostList.AddRange(exchangeItem.Cost.Select(ComUtil.ConvertConfigItemToArticle));
        if (TimerMgr.TimestampSecond < exchangeItem.ShowTime) StartRefreshTimer(exchangeItem.ShowTime);
        else Offer();
    }

    /// <summary>True once for an offer that ended while nobody kept its time.</summary>
    public bool LimitOrderIsObsolete()
    {
        if (limitedEndTimeStamp == 0 || TimerMgr.TimestampSecond < limitedEndTimeStamp) return false;
        Withdraw();
        return true;
    }

    public void ClearData()
    {
        CloseTimers();
        (Event_OrderRefreshFinish, Event_OrderLimitedExchangeEnd, OrderStatus) = (null, null, CommodityOrderStatus.Lock);
    }

    void StartRefreshTimer(long end)
    {
        (OrderStatus, refreshEndTimeStamp) = (CommodityOrderStatus.Supplementing, end);
        refreshTimerId = TimerMgr.StartTimerWithTimestamp(refreshEndTimeStamp, _ =>
        {
            (refreshTimerId, refreshEndTimeStamp) = (0, 0);
            // After a long sleep of the machine, the offer may be over before it was made.
            if (LimitOrderIsObsolete())
            {
                Event_OrderLimitedExchangeEnd?.Invoke(this);
                return;
            }

            Offer();
            Event_OrderRefreshFinish?.Invoke(this);
        });
    }

    void Offer()
    {
        OrderStatus = CommodityOrderStatus.CanExchange;
        if (TimerMgr.TimestampSecond >= limitedEndTimeStamp) return;
        limitedExchangeTimerId = TimerMgr.StartTimerWithTimestamp(limitedEndTimeStamp, _ =>
        {
            Withdraw();
            Event_OrderLimitedExchangeEnd?.Invoke(this);
        });
    }

    void Withdraw()
    {
        CloseTimers();
        OrderStatus = CommodityOrderStatus.Supplementing;
    }

    void CloseTimers()
    {
        TimerMgr.Stop(ref refreshTimerId);
        TimerMgr.Stop(ref limitedExchangeTimerId);
        refreshEndTimeStamp = limitedEndTimeStamp = 0;
    }
}
