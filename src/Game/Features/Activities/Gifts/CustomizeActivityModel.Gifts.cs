namespace Ravok.Game;

// Two offers with windows of their own: three days of gifts for any purchase, and the pack that is sold once.
public sealed partial class CustomizeActivityModel
{
    /// <summary>Null while none is offered.</summary>
    public static TimedRechargeActivityData? TimedRechargeData { get; private set; }

    /// <inheritdoc cref="TimedRechargeData"/>
    public static DisposablePackageActivityData? DisposablePackageData { get; private set; }

    public static int DPA_SelectIndex => DisposablePackageData?.SelectIndex ?? -1;

    public static int GetUnreceivedReward_TimedRechargeData() => TimedRechargeData?.CanReceivedDay().Count ?? 0;

    public static void TryActivateTimedRecharge()
    {
        if (TimedRechargeData is not { Recharged: false } offer || PurchaseModel.PurchasedData is not { } paid) return;
        if (!offer.Row.IsReachedBy(paid.TotalRecharge)) return;
        offer.Activate();
        OnCustomizeActivityDataChange();
    }

    /// <param name="monsterId">The choice of the first day; 0 when that was made before.</param>
    public static void ReceiveReward_TimedRecharge(List<int> receivedDays, int monsterId)
    {
        if (TimedRechargeData is not { } offer) return;
        offer.Receive(receivedDays.Max(), monsterId);
        if (offer.AllReceived())
        {
            offer.Clear();
            TimedRechargeData = null;
        }

        OnCustomizeActivityDataChange();
    }

    public static void DPA_CheckAutoShow() => DisposablePackageData?.CheckAutoShow();

    public static void DPA_ResetSelectIndex() => DPA_ChangeSelectIndex(-1);

    public static void DPA_ChangeSelectIndex(int index) => DisposablePackageData?.ChangeSelectIndex(index);

    public static void BuyDisposablePackage()
    {
        if (DisposablePackageData is not { } gift) Log.Error("当前不存在一次性礼包数据");
        else PurchaseModel.Purchase(Recharge.RechargeItemType.TableCustomActivity, gift.Id, gift.tableData.recharge_code, gift.SelectIndex);
    }

    public static void ReceiveDisposablePackage(int id)
    {
        // The card's days are paid for, even when the offer ran out during the payment.
        if (RowOf((uint)id) is { } row) MonthCardModel.AddMonthCardDays(DisposablePackageActivityData.MonthCardDays(row));
        if (DisposablePackageData is not { } gift || gift.Id != id) return;
        gift.Clear();
        DisposablePackageData = null;
        OnCustomizeActivityDataChange();
    }

    /// <summary>The pack shows itself once; after that only its button opens it.</summary>
    public static void TryOpenDisposablePackageUI(bool canShow)
    {
        if (canShow && DisposablePackageData is { AutoShow: true }) UIMgr.ShowUI<DisposablePackageUICtrl>();
    }

    public static void DebugLoadDisposablePackageData(Data.TimeRechargeActivityData serverData)
    {
        LoadServerData_DisposablePackageData(serverData);
        OnCustomizeActivityDataChange();
    }

    static void GetNewPurchaseDataCompleteHandler(Recharge.GetPurchaseDataResponse paid) => TryActivateTimedRecharge();

    /// <summary>The pack waits for the reports of a new visit, and for the first of the three days.</summary>
    static void UIHideHandler(UIBase ui)
    {
        bool firstDayTaken = TimedRechargeData?.ReceivedDay >= 1;
        if (ui is TimedRechargeUICtrl) TryOpenDisposablePackageUI(firstDayTaken);
        else if (ui is BeAttackedShowUICtrl || ui is ReportGoodNewsUICtrl && !UIMgr.IsOpen<BeAttackedShowUICtrl>())
            TryOpenDisposablePackageUI(firstDayTaken || TimedRechargeData == null);
    }

    static void LoadServerData_TimerRechargeData(Data.TimeRechargeActivityData serverData)
    {
        if (RowOf(serverData.Id) is not { } row) return;
        TimedRechargeData?.Clear();
        TimedRechargeData = new(serverData, row) { EndTimer = StartEndTimer(serverData.EndTime, () => TimedRechargeData = null) };
    }

    static void LoadServerData_DisposablePackageData(Data.TimeRechargeActivityData serverData)
    {
        if (RowOf(serverData.Id) is not { } row) return;
        DisposablePackageData?.Clear();
        DisposablePackageData = new(serverData, row) { endTimer = StartEndTimer(serverData.EndTime, () => DisposablePackageData = null) };
    }
}
