using Network;

namespace Ravok.Game;

/// <summary>One kind of goods of the treasure shop.</summary>
public sealed class TreasureShopData
{
    public int id, purchasedCount, maxCount;
    public RandomShopTableData data = null!;

    /// <summary>Its place in the server's list, by which a purchase names it.</summary>
    public int position;

    public bool IsSoldOut => purchasedCount >= maxCount;
}

// The treasure shop: a few goods that the server draws, anew after some hours, when all are gone, or for diamonds.
public sealed partial class ShopModel
{
    const int TreasureAtLevel = 10126, TreasureRow = 11806, TreasureBuyerLevel = 11819, TreasuresRefreshed = 11807;

    public static Action? Event_RefreshTreasureShopStore, Event_BuyTreasureShopComplete, Event_TreasureShopRefreshTimeOver;

    public static readonly List<TreasureShopData> treasureShopDataList = [];
    public static int treasureShopRefreshTimer, treasureShopRefreshCount;
    public static long treasureShopRefreshTimeStamp;

    /// <summary>Tints of shop cells by rarity, for their upper and lower half.</summary>
    public static readonly Color[] vipRarity1Color = Tints("#959595", "#decfb8", "#83bd60", "#83b7e0", "#a871b0", "#cb813f"),
        vipRarity2Color = Tints("#8e8e8e", "#d9cab2", "#8bc568", "#77afdb", "#a56bae", "#d28845");

    /// <summary>New goods are on their way: the old ones are gone for the server, and a second request would be paid for as well.</summary>
    static bool isRefreshingTreasures;

    public static void InitTreasureData(Data.RandomShopData? shop)
    {
        treasureShopDataList.Clear();
        if (shop is null) return;
        (treasureShopRefreshTimeStamp, treasureShopRefreshCount) = (shop.ExpireTime, (int)shop.DiamondRefreshCount);
        foreach ((int position, Data.RandomShopItem item) in shop.List.Index())
        {
            if (!TableDataMgr.TryGetSingleRandomShopTableData((int)item.Id, out RandomShopTableData? row)) continue;
            treasureShopDataList.Add(new()
            {
                id = row.id,
                data = row,
                position = position,
                purchasedCount = (int)item.PurchasedCount,
                maxCount = (int)item.MaxCount
            });
        }

        OpenRefreshTimer();
    }

    public static void OpenRefreshTimer()
    {
        TimerMgr.Stop(ref treasureShopRefreshTimer);
        if (treasureShopRefreshTimeStamp <= TimerMgr.TimestampSecond) return;
        treasureShopRefreshTimer = TimerMgr.StartTimerWithTimestamp(treasureShopRefreshTimeStamp, _ =>
        {
            treasureShopRefreshTimer = 0;
            Event_TreasureShopRefreshTimeOver?.Invoke();
        });
    }

    public static int GetCurrentRefreshCost() => Prices.TreasureShopRefresh(TableDataMgr.Tables, treasureShopRefreshCount);

    public static void Server_RefreshRandomShop(RefreshRandomShopDataType type)
    {
        if (isRefreshingTreasures) return;
        isRefreshingTreasures = true;
        int cost = type == RefreshRandomShopDataType.SpendDiamond ? GetCurrentRefreshCost() : 0;
        RefreshRandomShopDataEvent refresh = new() { Type = type, SpendDiamond = (uint)cost };
        GameNetMgr.Send<RefreshRandomShopDataResponse>((int)Cmd.GameSerCmd.RefreshRandomShop, refresh, reply =>
        {
            isRefreshingTreasures = false;
            if (!reply.successful || reply.responseData?.Data is not { } shop) return;
            Till.Pay(Till.Diamonds(cost));
            if (cost > 0) GameAnalysisMgr.GameAnalysisMethod(TreasuresRefreshed);
            InitTreasureData(shop);
            Event_RefreshTreasureShopStore?.Invoke();
        }, type, "刷新VIP商店", true);
    }

    /// <param name="diamondCount">Diamonds that make up for missing currency.</param>
    public static void BuyTreasureStore(TreasureShopData buyData, int diamondCount)
    {
        if (isRefreshingTreasures || buyData.IsSoldOut || IsOver(treasureShopDataList.Contains(buyData))) return;
        Article goods = new(buyData.data.items, 1);
        if (Sell(goods, new(buyData.data.currency, buyData.data.price), diamondCount, ComUtil.CameraPostion) is not { } purchase) return;
        (purchase.Type, purchase.Id) = ((uint)Data.ShopType.RandomShop, (uint)buyData.position);
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.BuyRandomShopItem, purchase, tag: "购买宝物商店物品");
        ComUtil.ShowGainNewObjectUI(goods, null);
        buyData.purchasedCount++;
        CountTask(buyData.data.price == 0);
        GameAnalysisMgr.GameAnalysisMethod(TreasureAtLevel, PlayerModel.GameData.Level);
        GameAnalysisMgr.GameAnalysisMethod(TreasureRow, buyData.id);
        GameAnalysisMgr.GameAnalysisMethod(TreasureBuyerLevel, PlayerModel.GameData.Level);
        if (diamondCount > 0) GameAnalysisMgr.GameAnalysisMethod(DiamondsStoodIn, "宝物商店钻石替金币购买", diamondCount);
        Event_BuyTreasureShopComplete?.Invoke();
        ReplaceSoldOutTreasures();
    }

    /// <summary>New goods are free when all are sold. The page asks again when it opens, since the line may have broken before the answer.</summary>
    public static void ReplaceSoldOutTreasures()
    {
        if (treasureShopDataList.TrueForAll(treasure => treasure.IsSoldOut)) Server_RefreshRandomShop(RefreshRandomShopDataType.SoldOut);
    }

    static Color[] Tints(params string[] codes) => Array.ConvertAll(codes, ColorUtil.ParseHexString);
}
