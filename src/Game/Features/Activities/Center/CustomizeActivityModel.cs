/*
 * Holds the static state of the activities with their tabs and timers, and ties it to login, map,
 * purchase and midnight. After a login, level glory and crown are loaded from the login data, and
 * two requests fetch further activities. List gives a record its tab and Drop takes it away;
 * neither informs anyone, so their callers go on to SortAndTell or OnCustomizeActivityDataChange.
 * At the end of a session Clear closes the timers, then Forget empties the state.
 */
namespace Ravok.Game;

/// <summary>The running activities: a record for each, in the order of their tabs.</summary>
public sealed partial class CustomizeActivityModel : IModel
{
    public static Action? Event_OnCustomizeActivityDataChanged;

    public static readonly List<CustomizeActivityLabelItemData> CurrentLabelItemDataList = [];

    static int midnightTimer;

    static CustomizeActivityModel() => StaticState.OnReset(() =>
    {
        Event_OnCustomizeActivityDataChanged = null;
        Event_RedDotCountChange = null;
        BuySignInRewardEvent = null;
        Forget();
    });

    public static BindingPlatformActivityData? BindingPlatformData { get; private set; }

    public static BindingPhoneNumberData? BindingPhoneData { get; private set; }

    public static RedeemCodeActivityData? RedeemCodeData { get; private set; }

    /// <summary>
    /// Sums the main list alone; records in CurrentLabelItemDataListExtra are not counted.
    /// </summary>
    public static int GetCustomizeActivityRedDotCount() => CurrentLabelItemDataList.Sum(tab => tab.GetRedDot());

    public static void OnCustomizeActivityDataChange() => Event_OnCustomizeActivityDataChanged?.Invoke();

    /// <summary>An outside account has been bound.</summary>
    public static void BindPlatform() => OnCustomizeActivityDataChange();

    public static void ReceiveReward_BindingPlatform()
    {
        // Drop needs the record, so it comes before the null. With the field null, a later reply
        // that still carries the binding can list a new record.
        Drop(BindingPlatformData);
        BindingPlatformData = null;
        OnCustomizeActivityDataChange();
    }

    public static void BindPhoneNumber()
    {
        Drop(BindingPhoneData);
        BindingPhoneData = null;
        OnCustomizeActivityDataChange();
    }

    void IModel.Initialize()
    {
        MapMgr.Event_OnMapBindFinished += MapLoadFinishHandler;
        PurchaseModel.Event_PurchaseComplete += PurchaseCompleteHandler;
        PurchaseModel.Event_GetNewPurchaseData += GetNewPurchaseDataCompleteHandler;
        UIMgr.Event_UIHide += UIHideHandler;
    }

    void IModel.InitializeGameData()
    {
        LoadServerData_LevelGlory(LaunchMgr.LoginData?.Game?.LevelGlory);
        LoadServerData_CrownPrivilege(LaunchMgr.LoginData?.Game?.Material?.Crown);
        // Neither request is awaited, and each sorts and tells when its own reply is in. Forget on
        // a task only lets it run on; it is not the static Forget below, which empties the state.
        RequestCustomizeActivityData_Table().Forget();
        RequestCustomizeActivityData_Backstage().Forget();
        AwaitMidnight();
    }

    void IModel.Clear()
    {
        foreach (CustomizeActivityLabelItemData tab in CurrentLabelItemDataList) tab.Clear();
        // The loaders of the two offers give them no tab, so the loop above does not reach them.
        TimedRechargeData?.Clear();
        DisposablePackageData?.Clear();
        PaidSigninActivityData?.Clear();
        TimerMgr.Close(midnightTimer);
        ShopModel.ClearLimitPackageData();
        Forget();
    }

    /// <summary>
    /// Closes no timer itself. The timer ids vanish here together with the records, which is why
    /// Clear closes the timers first.
    /// </summary>
    static void Forget()
    {
        CurrentLabelItemDataList.Clear();
        CurrentLabelItemDataListExtra.Clear();
        DiamondPurchaseSingleDic.Clear();
        DiamondPurchaseMultipleDic.Clear();
        RechargePackageDic.Clear();
        (LevelGloryData, CrownPrivilegeData, BindingPlatformData, BindingPhoneData, RedeemCodeData) = (null, null, null, null, null);
        (TimedRechargeData, DisposablePackageData, MonsterPackageData, LimitedGiftPackageActiveData) = (null, null, null, null);
        (PaidSigninActivityData, ServerPaidSignActivity) = (null, null);
        midnightTimer = 0;
    }

    static void MapLoadFinishHandler() => RequestCustomizeActivityData_Backstage().Forget();

    static void AwaitMidnight() => midnightTimer = TimerMgr.StartTimerWithMillisecondTimestamp(TimerMgr.EndOfDayTimestampMillsecond, _ =>
    {
        // A new day opens gifts of running activities, and may begin others.
        OnPaidSignInChanged();
        RequestCustomizeActivityData_Backstage().Forget();
        // A timer serves one midnight. Starting the next one here also keeps midnightTimer on the
        // pending timer, the one that Clear has to close.
        AwaitMidnight();
    });

    static void PurchaseCompleteHandler(Recharge.OrderItemInfo order)
    {
        int id = (int)order.Value;
        switch (order.Type)
        {
            // Shop orders concern this model only when they buy level glory; other shop ids match
            // no case and go straight on to the crown check.
            case Recharge.RechargeItemType.Shop when id == LevelGloryActivityData.PurchaseId: ActivateLevelGlory(); break;
            case Recharge.RechargeItemType.BackstageCustomRecharge: Buy_RechargePackage(id); break;
            case Recharge.RechargeItemType.BackstageLimitPurchase: BuyLimitedGiftPackage(order); break;
            case Recharge.RechargeItemType.TableCustomActivity: ReceiveDisposablePackage(id); break;
            case Recharge.RechargeItemType.BackstageAdvancePaidSignActivity: BuyPaidSignInComplete(SignRewardLevel.Pay1); break;
            case Recharge.RechargeItemType.BackstageLuxuryPaidSignActivity: BuyPaidSignInComplete(SignRewardLevel.Pay2); break;
        }

        // Runs after every order, whatever its type, since purchases raise the crown and the first
        // point brings its tab.
        TryActivateCrownPrivilege();
    }

    /// <summary>Gives a record its tab, unless it has one.</summary>
    static T List<T>(T tab) where T : CustomizeActivityLabelItemData
    {
        // A new tab goes to the end; its proper place comes only with the next SortAndTell.
        if (!CurrentLabelItemDataList.Contains(tab)) CurrentLabelItemDataList.Add(tab);
        return tab;
    }

    static void Drop(CustomizeActivityLabelItemData? tab)
    {
        if (tab == null) return;
        // Cleared before it is removed, so that its end timer does not outlive the tab.
        tab.Clear();
        CurrentLabelItemDataList.Remove(tab);
    }

    /// <summary>0 for an end that is none or has passed.</summary>
    static int StartEndTimer(long millisecond, Action end) => millisecond <= TimerMgr.TimestampMillisecond
        ? 0
        : TimerMgr.StartTimerWithMillisecondTimestamp(millisecond, _ =>
        {
            // The record is let go before the event, so listeners no longer find the ended
            // activity.
            end();
            OnCustomizeActivityDataChange();
        });

    /// <summary>By insertion: it keeps equals in their order and, unlike the library's sort, bears comparisons that run in a circle.</summary>
    static void SortAndTell()
    {
        List<CustomizeActivityLabelItemData> tabs = CurrentLabelItemDataList;
        // A circle: DiamondPurchaseSingle ending at 100 precedes LimitedPackage ending at 200 by
        // time, LimitedPackage precedes an endless BindingPlatform by kind, and that precedes
        // DiamondPurchaseSingle by kind. Each tab moves left only while it is strictly less than
        // its neighbour, so the loops end even then: the order BindingPlatform,
        // DiamondPurchaseSingle, LimitedPackage stays as it is.
        for (int next = 1; next < tabs.Count; next++)
            for (int i = next; i > 0 && tabs[i].ComoparisonSortTo(tabs[i - 1]) < 0; i--)
                (tabs[i], tabs[i - 1]) = (tabs[i - 1], tabs[i]);
        OnCustomizeActivityDataChange();
    }
}
