namespace Ravok.Game;

/// <summary>The timed activities that the operator sets up. None is running.</summary>
public sealed class CustomizeActivityModel : IModel
{
    public static Action? Event_OnCustomizeActivityDataChanged;
    public static Action<int>? Event_RedDotCountChange;

    static CustomizeActivityModel() => StaticState.OnReset(() =>
    {
        TimedRechargeData = null;
        DisposablePackageData = null;
        ServerPaidSignActivity = null;
        Event_OnCustomizeActivityDataChanged = null;
        Event_RedDotCountChange = null;
    });

    /// <summary>Gifts for purchases within a time; null while none are offered.</summary>
    public static TimedRechargeActivityData? TimedRechargeData { get; set; }

    /// <summary>The package that is offered once; null while there is none.</summary>
    public static DisposablePackageActivityData? DisposablePackageData { get; set; }

    /// <summary>The paid sign-in; null while none runs.</summary>
    public static Data.BackstagePaidSignActivityData? ServerPaidSignActivity { get; set; }

    public static int GetCustomizeActivityRedDotCount() => 0;

    public static int GetUnreceivedReward_TimedRechargeData() => 0;

    public static int GetPaidSignInReddotCnt() => 0;

    /// <summary>Opens the one-time package offer, if one is active.</summary>
    public static void TryOpenDisposablePackageUI(bool canShow) { }

    /// <summary>The server offers a package or a recharge reward.</summary>
    public static void ServerPush_TableCustomizeActivityData(InteractiveData interactiveData) => Event_OnCustomizeActivityDataChanged?.Invoke();
}
