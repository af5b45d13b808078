namespace Ravok.Game;

// The points that draws earn, and their shop. The server knows of neither.
public sealed partial class RecruitmentSystemModel
{
    /// <summary>Seconds: ninety days.</summary>
    const long ShopRefreshBaseTime = 7_776_000;

    public static Action? Event_ShopScoreChange;

    public static readonly List<RecruitmentShopItemData> shopList = [];
    public static int shopScore;

    static int shopRefreshTimer;

    /// <summary>Points for a draw at the chosen stake.</summary>
    public static int CurRateGetScoreValue => TableDataMgr.GetConstById(Config.Define.Recruit1604) * RecruitRules.Cost(TableDataMgr.Tables, 0, curSelectRate);

    /// <summary>The millisecond at which points and goods begin anew.</summary>
    public static long ShopRefreshTime => EndOf(shopRefreshTimer);

    public static void ShopScoreChanged(int value)
    {
        shopScore += value;
        Event_ShopScoreChange?.Invoke();
    }

    public static void BuyShopItem(RecruitmentShopItemData item)
    {
        item.buyCount++;
        ShopScoreChanged(-item.data.price);
    }

    /// <summary>An empty shop gets all goods of the table.</summary>
    public static void StockShop()
    {
        if (shopList.Count == 0) shopList.AddRange(TableDataMgr.Tables.All<RecruitPointsShopTableData>().Where(row => row.item is not null)
            .Select(row => new RecruitmentShopItemData(row)));
        if (ShopRefreshTime == 0) ShopRefreshTimerStart(TimerMgr.TimestampMillisecond + ShopRefreshBaseTime * 1000);
    }

    static void ShopRefreshTimerStart(long time) => Restart(ref shopRefreshTimer, time, _ =>
    {
        shopScore = 0;
        shopList.Clear();
        needRefresh = !UIMgr.IsOpen<RecruitmentUICtrl>();
        if (!needRefresh) RequestGetRecruitData(null);
    });
}
