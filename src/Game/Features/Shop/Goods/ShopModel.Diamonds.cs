/*
 * Builds the shelf of diamond packs and does the bookkeeping after a purchase. New purchase data
 * empties diamondList, InitDiamondStore puts back the rows that may still be sold, and
 * Event_RefreshPurchaseData then tells the listeners. Buying goes out through PurchaseModel; its
 * completion comes back to Event_PurchaseCompleteHandler, which counts and reports but leaves the
 * shelf alone.
 */
using Config;
using Recharge;

namespace Ravok.Game;

// The packs of diamonds that are sold for money.
public sealed partial class ShopModel
{
    /// <summary>The row of the purchase table that counts as a free gift.</summary>
    public const int FREE_GIFT_PACKAGE = 201;

    const int DiamondsAtLevel = 10129, Revenue = 28, DearestPack = 30, MiddlePack = 29, TextDearestPrice = 111000648, TextMiddlePrice = 111000068;

    public static Action? Event_RefreshPurchaseData;

    /// <summary>One-time packs first.</summary>
    public static readonly List<GiftPackStoreData> diamondList = [];

    public static void BuyDiamondStoreObject(PurchaseTableData row) => RechargeDiamondStoreStart(row, RechargeItemType.Shop);

    public static void RechargeDiamondStoreStart(PurchaseTableData row, RechargeItemType type) => PurchaseModel.Purchase(type, row.id, row.productId, 0);

    /// <summary>Shelves a row if it is a pack of diamonds that the player may still buy.</summary>
    public static void InitDiamondStore(PurchaseTableData row, Data.PurchaseItem? bought)
    {
        GiftPackStoreData pack = new() { data = row, type = (GiftPackType)row.type };
        // A one-time pack stays until its limit is reached: with a limit of 1, a BuyCount of 0
        // passes and 1 does not. Other rows must be of type Diamond.
        if (pack.IsOneTime ? (bought?.BuyCount ?? 0) >= row.limitBuyCount : row.type != (int)PurchaseType.Diamond) return;
        pack.GetRewardData(bought ?? new());
        // Keeps types in descending order and equal types in table order. With types 5, 5, 3
        // shelved, a 4 finds index 1 and goes in at 2; without a match, -1 + 1 puts it first.
        diamondList.Insert(diamondList.FindLastIndex(other => other.data.type >= row.type) + 1, pack);
    }

    static void Event_GetNewPurchaseDataHandler(GetPurchaseDataResponse purchases)
    {
        diamondList.Clear();
        foreach (PurchaseTableData row in TableDataMgr.GetAllPurchaseTableData()) InitDiamondStore(row, purchases.Data.GetValueOrDefault((uint)row.id));
        Event_RefreshPurchaseData?.Invoke();
    }

    static void Event_PurchaseCompleteHandler(OrderItemInfo order)
    {
        // An unknown id leaves row null, and the patterns on row below then do not match.
        TableDataMgr.TryGetSinglePurchaseTableData((int)order.Value, out PurchaseTableData? row);
        if (order.Type == RechargeItemType.Shop)
        {
            CountTask(order.Value == FREE_GIFT_PACKAGE);
            if ((PurchaseType?)row?.type is PurchaseType.Diamond or PurchaseType.DisposableDiamond)
                GameAnalysisMgr.GameAnalysisMethod(DiamondsAtLevel, PlayerModel.GameData.Level);
        }

        if (TableDataMgr.TryGetSingleGameAnlysisTableData(Revenue, out GameAnlysisTableData? revenue)
            && TableDataMgr.TryGetSingleProductIdTableData((int)order.PurchaseCodeId, out ProductIdTableData? product))
            AttributionMgr.PayEventSend(revenue, product.priceCN, order.OrderId);
        if (row?.priceText is TextDearestPrice or TextMiddlePrice)
            GameAnalysisMgr.GameAnalysisMethod(row.priceText == TextDearestPrice ? DearestPack : MiddlePack);
    }
}
