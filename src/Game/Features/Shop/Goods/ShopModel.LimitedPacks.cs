/*
 * Holds the limited packs by type, sells them and keeps the record of days on which one was
 * bought. InitLimitGiftPackStore clears everything and refills it from one server message: first
 * the rows, then the packs that need those rows. PacksOf makes the group of a type when its first
 * pack arrives, so giftPackageDic and giftPackTypeList grow together. The getters answer 0 for a
 * type without a group.
 */
using Config;
using Recharge;

namespace Ravok.Game;

// Packs of the day, the week and the month. The activities fetch them and show them.
public sealed partial class ShopModel
{
    const int PackAtLevel = 10128, DailyPack = 11808, WeeklyPack = 11809, MonthlyPack = 11810, OneTimePack = 11901, SecondsOfADay = 86400;

    /// <summary>By <see cref="PurchaseType"/>.</summary>
    public static readonly Dictionary<int, LimitedGiftPackTypeData> giftPackageDic = [];

    /// <summary>The types that there are, in the order in which they are shown.</summary>
    public static readonly List<int> giftPackTypeList = [];
    public static readonly Dictionary<int, LimitedPurchase> limitedGiftPackTableDic = [];

    /// <summary>Rewards for buying on several days in a row.</summary>
    public static readonly List<RechargeSignInReward> rechargeSignInList = [];

    /// <summary>Days in a row on which the player bought a pack.</summary>
    public static int LimitPurchaseDays { get; set; }

    /// <summary>The second in which he last did.</summary>
    public static long LastPurchaseTimeStamp { get; set; }

    /// <param name="callback">A type's time is over; gets its <see cref="LimitedGiftPackTypeData"/>.</param>
    public static void InitLimitGiftPackStore(Data.LimitPurchaseData? packs, TimerCallback? callback)
    {
        // No message leaves the present packs as they are, while an empty one replaces them below.
        if (packs is null) return;
        ClearLimitPackageData();
        if (packs.Data.Count == 0)
        {
            // Three that are sold out, so that the page is never bare.
            foreach (PurchaseType type in (PurchaseType[])[PurchaseType.DailyPackage, PurchaseType.WeeklyPackage, PurchaseType.MonthlyPackage])
                PacksOf(type, 0, null).giftPackDatas.Add(new() { type = (int)type });
            // The rewards and the days in a row stay cleared here, since they are read only
            // further down.
            return;
        }

        // Has to run before the loop over the packs, which skips an id that has no row in
        // limitedGiftPackTableDic.
        foreach ((uint id, LimitedPurchase row) in packs.LimitPurchase) InitLimitedGiftPackTableDataFromServer((int)id, row);
        rechargeSignInList.AddRange(packs.SignInRewardList);
        (LimitPurchaseDays, LastPurchaseTimeStamp) = ((int)packs.ContinuousBuyDays, packs.LastBuyTime);
        // Sorted by id because the first pack of a type fixes that type's place in
        // giftPackTypeList: a weekly pack with id 3 and a daily one with id 5 put the weekly type
        // first.
        foreach ((uint id, Data.PurchaseItem item) in packs.Data.OrderBy(entry => entry.Key))
        {
            if (!limitedGiftPackTableDic.TryGetValue((int)id, out LimitedPurchase? row)) continue;
            if (row.Type == PurchaseType.DisposablePackage) Debug.LogError("限购礼包中存在一次性礼包");
            if (row.Type is not (PurchaseType.DailyPackage or PurchaseType.WeeklyPackage or PurchaseType.MonthlyPackage)) continue;
            LimitedGiftPackData pack = new() { purchaseTableData = row };
            pack.InitDataFromServer((int)id, (int)row.Type, item);
            // The group takes its end time from the first pack of its type; the RefreshTime of
            // later ones is not used.
            PacksOf(row.Type, item.RefreshTime, callback).giftPackDatas.Add(pack);
        }
    }

    public static void ClearLimitPackageData()
    {
        // Timers are closed while the groups can still be reached through the dictionary.
        foreach (LimitedGiftPackTypeData packs in giftPackageDic.Values) packs.CloseTimer();
        giftPackageDic.Clear();
        giftPackTypeList.Clear();
        limitedGiftPackTableDic.Clear();
        rechargeSignInList.Clear();
        (LimitPurchaseDays, LastPurchaseTimeStamp) = (0, 0);
    }

    /// <summary>
    /// TryAdd keeps the first row when an id comes twice.
    /// </summary>
    public static void InitLimitedGiftPackTableDataFromServer(int purchaseId, LimitedPurchase row) => limitedGiftPackTableDic.TryAdd(purchaseId, row);

    public static void BuyGiftPackStoreObject(LimitedGiftPackData pack)
    {
        if (GameMgr.CurrentState != GameState.MergeScene) return;
        GameAnalysisMgr.GameAnalysisMethod(PackAtLevel, PlayerModel.GameData.Level);
        GameAnalysisMgr.GameAnalysisMethod((PurchaseType)pack.type switch
        {
            PurchaseType.DailyPackage => DailyPack,
            PurchaseType.WeeklyPackage => WeeklyPack,
            PurchaseType.MonthlyPackage => MonthlyPack,
            _ => OneTimePack,
        }, pack.purchaseId);
        shopDebug.D($"发起充值 充值类型:{RechargeItemType.BackstageLimitPurchase}  充值 Id:{pack.RechargeCode}");
        PurchaseModel.Purchase(RechargeItemType.BackstageLimitPurchase, pack.purchaseId, pack.RechargeCode, 0);
        shopDebug.D("发起充值结束");
    }

    /// <summary>Counts an order that was delivered.</summary>
    public static void RechargeGiftPackageHandler(OrderItemInfo order)
    {
        // Matches on the id that BuyGiftPackStoreObject passed to Purchase. A group without that
        // pack is left as it is.
        foreach (LimitedGiftPackTypeData packs in giftPackageDic.Values) packs.giftPackDatas.Find(pack => pack.purchaseId == order.Value)?.BuyLimitPackage();
    }

    /// <summary>How many of its type are left.</summary>
    public static int GetGiftPackageRemainCount(LimitedGiftPackData pack) => giftPackageDic.GetValueOrDefault(pack.type)?.GetGiftPackageRemainCount() ?? 0;

    public static int GetLimitGiftPackageRefreshTimerId(int type) => giftPackageDic.GetValueOrDefault(type)?.LimitGiftPackRefreshTimer ?? 0;

    public static bool IsHaveLimitSignData() => rechargeSignInList.Count > 0;

    /// <summary>
    /// Measures back from the end of today. A purchase 3600 seconds before it counts; one 90000
    /// seconds before it belongs to an earlier day, and one after it gives a negative number and
    /// does not count.
    /// </summary>
    public static bool TodayIsPurchase() => LimitPurchaseDays > 0 && TimerMgr.EndOfDayTimestampSecond - LastPurchaseTimeStamp is >= 0 and < SecondsOfADay;

    /// <summary>
    /// Finds or makes the group. endTime and callback matter only when it is made.
    /// </summary>
    static LimitedGiftPackTypeData PacksOf(PurchaseType type, long endTime, TimerCallback? callback)
    {
        if (giftPackageDic.TryGetValue((int)type, out LimitedGiftPackTypeData? packs)) return packs;
        giftPackTypeList.Add((int)type);
        return giftPackageDic[(int)type] = new(type, endTime, callback);
    }
}
