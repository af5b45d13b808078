/*
 * Holds the table row of the post's level and one slot per possible order.
 * InitializeDataFromServer sets the level, opens a slot for each order sent and fills up with
 * blank ones; UpgradeCommodityExchange later puts opened slots in place of blanks. Opened slots
 * pass their two events on through this object, so listeners need not follow single slots.
 */
namespace Ravok.Game;

/// <summary>The trading post's level and slots. A ruin has no slots; a post has all that it can ever have, the later ones locked.</summary>
public sealed class CommodityExchangeData
{
    public Action<CommodityOrderData>? Event_CommodityRefreshFinish, Event_OrderLimitedExchangeEnd;

    public MarketTableData? tradingTableData;
    public readonly List<CommodityOrderData> commodityOrderList = [];

    /// <summary>The price of the repair, or of the next level.</summary>
    public IReadOnlyList<Article> upgradeCostList => tradingTableData?.consumables ?? [];

    public int CurrentLevel
    {
        get
        {
            if (tradingTableData is null) Debug.LogError("交易所数据表为空");
            return tradingTableData?.id ?? 0;
        }
    }

    /// <summary>
    /// Drops the old slots first. An id that is not in the table leaves the earlier row in place.
    /// </summary>
    public void InitalizeData(int tableDataId)
    {
        ClearData();
        if (TableDataMgr.TryGetSingleMarketTableData(tableDataId, out MarketTableData? row)) tradingTableData = row;
    }

    public void InitializeDataFromServer(Data.MarketData market)
    {
        InitalizeData((int)market.Level);
        if (market.Exchange.Count == 0)
        {
            Debug.LogError("错误,返回的交易所订单数据个数为0");
            return;
        }

        // A slot's place in the list is its index. With three orders and a capacity of 6 in the
        // last table row, three blank slots follow.
        commodityOrderList.AddRange(market.Exchange.Select(Open));
        while (commodityOrderList.Count < TableDataMgr.GetAllMarketTableData()[^1].capacity) commodityOrderList.Add(new());
    }

    /// <param name="orders">Those of the slots that the next level opens.</param>
    public void UpgradeCommodityExchange(IEnumerable<Data.MarketExchangeItem> orders)
    {
        // Read before the row changes, because the old capacity is the first index to open: going
        // from 3 to 4 puts the new order at index 3.
        int index = tradingTableData!.capacity;
        tradingTableData = TableDataMgr.GetSingleMarketTableData(CurrentLevel + 1);
        foreach (Data.MarketExchangeItem order in orders)
        {
            if (index < commodityOrderList.Count) commodityOrderList[index] = Open(order, index);
            else Debug.LogError($"错误,订单数据的索引:{index}超界");
            index++;
        }
    }

    public void ClearData()
    {
        foreach (CommodityOrderData slot in commodityOrderList) slot.ClearData();
        commodityOrderList.Clear();
    }

    CommodityOrderData Open(Data.MarketExchangeItem order, int index)
    {
        // The lambdas look up the outer events when they fire, so a listener that subscribes after
        // the slot was opened is still reached.
        CommodityOrderData slot = new()
        {
            Event_OrderRefreshFinish = ready => Event_CommodityRefreshFinish?.Invoke(ready),
            Event_OrderLimitedExchangeEnd = over => Event_OrderLimitedExchangeEnd?.Invoke(over),
        };
        slot.InitializeFromServer(order, index);
        return slot;
    }
}
