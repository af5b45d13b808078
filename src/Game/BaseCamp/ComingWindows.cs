namespace Ravok.Game;

/// <summary>
/// Windows that are still to be built. Buttons that lead to them stay hidden, whatever the player's level, and what opens them from the
/// board says that they are still to come. Whoever builds one takes it out of the list; that is all it takes.
/// </summary>
public static class ComingWindows
{
    internal static readonly HashSet<Type> windows =
    [
        typeof(AttackUICtrl), typeof(BagNotEnoughUICtrl), typeof(BagUICtrl), typeof(BaseCampMsgUICtrl), typeof(BattleInfoAndMailUICtrl), typeof(BeAttackedShowUICtrl),
        typeof(BranchMiracleDetailUICtrl), typeof(BranchMiracleUICtrl), typeof(ChatUICtrl), typeof(CommodityExchangeRepairUICtrl), typeof(CommodityExchangeUICtrl),
        typeof(CustomizeActivityExtraUICtrl), typeof(CustomizeActivityUICtrl), typeof(DefensiveSceneUICtrl), typeof(DisposablePackageUICtrl), typeof(HotSignInUICtrl),
        typeof(LeaderboardUICtrl), typeof(MainTaskCompleteUICtrl), typeof(MergeAPShopUICtrl), typeof(MergeContestUICtrl), typeof(MergeOneMiracleUICtrl), typeof(MiracleExploreUICtrl),
        typeof(MonsterNestInfoUICtrl), typeof(MonsterPowerDiaplayUICtrl), typeof(MonthCardUICtrl), typeof(MuseumUICtrl), typeof(MyMonsterUICtrl), typeof(PlunderChestSelectUICtrl),
        typeof(RaffleBuyTicketUICtrl), typeof(RaffleUICtrl), typeof(RuinMiracleMsgUICtrl), typeof(ShopUICtrl), typeof(TaskDailyUICtrl), typeof(TaskNoviceUICtrl),
        typeof(TimedRechargeUICtrl), typeof(UnionCreateCtrl), typeof(UnionInfoPreviewCtrl),
    ];

    public static bool IsBuilt<T>() where T : UIBase => !windows.Contains(typeof(T));
}
