namespace Ravok.Game;

/// <summary>
/// Windows that are still to be built. Buttons that lead to them stay hidden, whatever the player's level. Whoever builds one takes it
/// out of the list; that is all it takes for the button to appear.
/// </summary>
public static class ComingWindows
{
    internal static readonly HashSet<Type> windows =
    [
        typeof(AttackUICtrl), typeof(BagUICtrl), typeof(BaseCampMsgUICtrl), typeof(BattleInfoAndMailUICtrl), typeof(BranchMiracleDetailUICtrl), typeof(BranchMiracleUICtrl),
        typeof(ChatUICtrl), typeof(CommodityExchangeUICtrl), typeof(CustomizeActivityExtraUICtrl), typeof(CustomizeActivityUICtrl), typeof(DefensiveSceneUICtrl), typeof(DisposablePackageUICtrl),
        typeof(HotSignInUICtrl), typeof(LeaderboardUICtrl), typeof(MergeAPShopUICtrl), typeof(MergeContestUICtrl), typeof(MiracleExploreUICtrl), typeof(MonsterNestInfoUICtrl), typeof(MonthCardUICtrl),
        typeof(MuseumUICtrl), typeof(MyMonsterUICtrl), typeof(RaffleUICtrl), typeof(RuinMiracleMsgUICtrl), typeof(SettingUICtrl), typeof(ShopUICtrl), typeof(TaskDailyUICtrl),
        typeof(TaskNoviceUICtrl), typeof(TimedRechargeUICtrl),
    ];

    public static bool IsBuilt<T>() where T : UIBase => !windows.Contains(typeof(T));
}
