/*
 * Keeps the day's three rows of stamina gifts and sells from them without waiting for the server.
 * StartDay fills the rows, from the login data or with nothing bought, and sets a timer for
 * RefreshTime; when it fires, OnCrossDayRefreshData reports the new day and calls StartDay again,
 * which sets the next timer. Buy pays, adds the stamina, records the gift and tells the window
 * through Event_BuyGiftOver. RefreshRedDot sends out the dot's count after a purchase, the
 * unlocking and a new day.
 */
using static Cmd.GameSerCmd;

namespace Ravok.Game;

/// <summary>The stamina shop. Purchases count at once and are reported; midnight forgets them.</summary>
public sealed class MergeAPShopModel : IModel
{
    const string UnlockedKey = "IsUnlockedMergeApShop";
    const int GiftBought = 10715;

    public static Action? Event_BuyGiftOver, Event_ApShopRefreshCallBack;
    public static Action<int>? Event_ApShopLotteryItemReDot;

    public static readonly MergeAPShopGiftData apSmallGift = new(APPackageType.apSmallGift), apLimitGift = new(APPackageType.limitBuyGift),
        apGift = new(APPackageType.noLimitBuyGift);

    static MergeAPShopModel() => StaticState.OnReset(() =>
    {
        (Event_BuyGiftOver, Event_ApShopRefreshCallBack, Event_ApShopLotteryItemReDot) = (null, null, null);
        (IsUnlockedMergeApShop, RefreshTime) = (false, 0);
    });

    /// <summary>It has been opened once.</summary>
    public static bool IsUnlockedMergeApShop { get; private set; }

    /// <summary>From this level on the stamina bar always leads to the shop.</summary>
    public static int UnlockedMergeApShopLevel => TableDataMgr.GetConstById(Config.Define.Ap806);

    /// <summary>The second in which all gifts come back.</summary>
    public static long RefreshTime { get; private set; }

    /// <summary>1 while the day's first gift waits.</summary>
    public static int ApShopRedDot() => IsUnlockedMergeApShop && apSmallGift.purchasedGiftList.Count == 0 ? 1 : 0;

    /// <summary>
    /// MaxBuyCount counts the rows up to the player's level: with 5 rows of which 3 are unlocked, 3
    /// is not 5 and this is false.
    /// </summary>
    public static bool FindIsUnlockAllSmallGift() => apSmallGift.MaxBuyCount == apSmallGift.tableDatas.Count;

    public static void UnlockedMergeApShop()
    {
        if (IsUnlockedMergeApShop) return;
        // Must be set before RefreshRedDot, because ApShopRedDot gives 0 while the flag is false.
        IsUnlockedMergeApShop = true;
        LocalDBMgr.SetBool(UnlockedKey, true);
        ComUtil.CurrentApBar.OrNull()?.RefreshAddBtn();
        RefreshRedDot();
    }

    /// <summary>Buys the gift on offer, whose stamina may go over the limit. False when there is none, or the player can't pay.</summary>
    /// <param name="extraDiamond">Diamonds that make up for missing currency.</param>
    public static bool Buy(MergeAPShopGiftData gifts, int extraDiamond)
    {
        if (gifts.IsBuyLimit || !Till.CanPay(gifts.Price, extraDiamond)) return false;
        (string tag, string kind) = gifts.aPPackageType switch
        {
            APPackageType.apSmallGift => ("购买体力小礼包", "金币礼包"),
            APPackageType.limitBuyGift => ("购买体力限购礼包", "限购礼包"),
            _ => ("购买体力补充礼包", "常驻礼包"),
        };
        Article stamina = new((int)Data.Variable.Ap, gifts.CurrentTable.outputStrength);
        // Till.Pay runs while the message is built, so id, price and stamina all come from the
        // same CurrentTable; BuyGiftData must come later.
        GameNetMgr.CacheSend((int)BuyApGift, new Network.BuyApGiftEvent
        {
            Id = (uint)gifts.CurrentTable.id,
            Output = ComUtil.ConvertArticleToMaterial(stamina),
            Cost = Till.Pay(gifts.Price, extraDiamond),
            Diamond = (uint)extraDiamond,
        }, tag: tag);
        GameAnalysisMgr.GameAnalysisMethod(GiftBought, kind);
        ComUtil.ModifySupplies(stamina, false);
        // Moves CurrentTable on: with three rows and one bought it goes from tableDatas[1] to
        // tableDatas[2]. The event follows, since its listener draws the next gift.
        gifts.BuyGiftData();
        Event_BuyGiftOver?.Invoke();
        RefreshRedDot();
        return true;
    }

    void IModel.Initialize() => PlayerModel.GameData.Event_OnLevelChangedOnce += _ => ComUtil.CurrentApBar.OrNull()?.RefreshAddBtn();

    /// <summary>
    /// LoginData must be there by now; a login without shop data gives null, and the day starts
    /// with nothing bought.
    /// </summary>
    void IModel.InitializeGameData() => StartDay(LaunchMgr.LoginData!.Game.Shop?.Ap);

    void IModel.InitializeDependentData()
    {
        IsUnlockedMergeApShop = LocalDBMgr.GetBool(UnlockedKey, false);
        RefreshRedDot();
    }

    void IModel.Clear() => IsUnlockedMergeApShop = false;

    static void StartDay(Data.ApShopData? today)
    {
        foreach (MergeAPShopGiftData gifts in (MergeAPShopGiftData[])[apSmallGift, apLimitGift, apGift])
            gifts.InitAPGiftData(today?.ApGift.GetValueOrDefault((uint)gifts.aPPackageType));
        // A time still ahead is kept: 500 at second 400 stays 500. At second 600, or with no data,
        // the comparison is false and the end of the day is taken.
        RefreshTime = today?.RefreshTime > TimerMgr.TimestampSecond ? today.RefreshTime : TimerMgr.EndOfDayTimestampSecond;
        TimerMgr.StartTimerWithTimestamp(RefreshTime, _ => OnCrossDayRefreshData());
    }

    static void OnCrossDayRefreshData()
    {
        GameNetMgr.CacheSend((int)RefreshApGift, new Network.RefreshApGiftEvent { RefreshTime = TimerMgr.TimestampSecond }, tag: "刷新体力礼包");
        StartDay(null);
        RefreshRedDot();
        Event_ApShopRefreshCallBack?.Invoke();
    }

    static void RefreshRedDot() => Event_ApShopLotteryItemReDot?.Invoke(ApShopRedDot());
}
