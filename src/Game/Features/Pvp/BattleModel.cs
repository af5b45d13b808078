/*
 * Loads, resets and clears the state of battles, which is static and shared by the parts of this
 * class. Initialize subscribes to level changes, InitializeDependentData then fills the state from
 * the login reply, and Clear empties it again through Forget. The rank helpers turn trophies into
 * a row of the rank table, on which prices and star rewards depend.
 */
namespace Ravok.Game;

/// <summary>All around the battles: armies, free matches, the opponent, rewards for stars, records.</summary>
public sealed partial class BattleModel : IModel
{
    const string LastExitGameTime = "LastExitGameTime";
    const int TextChestOfRankZero = 213000132, EventArmyGrown = 12115;

    /// <summary>The free matches or the reward for stars have been renewed.</summary>
    public static Action? EventTimerChange;

    /// <summary>The merge scene opens the attack window at the next return to it.</summary>
    public static bool enableAttackUI;

    /// <summary>0 while this user has never left the game on this device.</summary>
    static long lastExitGameTime;

    static BattleModel() => StaticState.OnReset(() =>
    {
        // Subscribers are dropped only by this reset; IModel.Clear goes through Forget, which
        // leaves these four events to their listeners unless a method it calls clears them.
        EventTimerChange = Event_OnCombatRecordRefresh = Event_OnLineupChanged = RewardStarChangeEvent = null;
        freeMatchRefreshTimer = DailyRewardRefreshTimer = revengeBoxTimer = CurrentCombatArmyIndex = RevengeBoxCount = 0;
        CurrentMatchData.Clear();
        Forget();
    });

    static int Level => PlayerModel.GameData.Level;

    /// <summary>The row of the player's trophies.</summary>
    public static RankTableData Rank => RankOf(ComUtil.GetSuppliesValue(Data.Variable.Pvppoints));

    /// <summary>
    /// Trophies without a row of their own fall back to the row for 0, which the table therefore
    /// has to contain.
    /// </summary>
    public static RankTableData RankOf(int trophy) => TableDataMgr.GetSingleRankTableDataByTrophy(trophy) ?? TableDataMgr.GetSingleRankTableDataByTrophy(0)!;

    /// <summary>
    /// The texts lie in the order of rankRange: a range of 2 reads text 213000134.
    /// </summary>
    public static string GetTheRankBoxDescribe(int trophy) => L10Mgr.GetText(TextChestOfRankZero + RankOf(trophy).rankRange);

    public static void SaveLastExitGameTime() => LocalDBMgr.SetLong(LastExitGameTime, TimerMgr.TimestampSecond);

    public static void LoadServerData(Network.GetLoginDataResponse login)
    {
        Debug.LogD($"pvp数据：{login.PvpData}");
        LoadLineupData(login);
        LoadDailyReward(login);
        LoadFreeMatchData(login);
        RequestServer_GetAllCombatRecord(null, isLoading: true);
        // The server sends the chests still to be won, so with a maximum of 10 and 3 left the
        // count is 7.
        RevengeBoxCount = RevengeBoxMaxCount - (int)(login.PvpData?.DailyRefresh?.BattleBoxCount ?? 0);
        revengeBoxTimer = TimerMgr.StartTimerWithTimestamp(TimerMgr.EndOfWeekTimestampSecond, RefreshRevengeBoxCallback);
    }

    void IModel.Initialize() => PlayerModel.GameData.Event_OnLevelChangedOnce += Event_OnLevelChangedOnceHandler;

    void IModel.InitializeDependentData()
    {
        // Must be set before LoadServerData, which subtracts from it.
        RevengeBoxMaxCount = TableDataMgr.GetConstById(Config.Define.Pvp1103);
        LoadServerData(LaunchMgr.LoginData!);
        lastExitGameTime = LocalDBMgr.GetLong(LastExitGameTime, 0);
    }

    void IModel.Clear()
    {
        Forget();
        BattleSystem.ClearBattleSystem();
    }

    static void Forget()
    {
        ClearLineup();
        ClearProcess();
        ClearHistory();
        ClearDailyReward();
        ClearFreeMatchData();
        TimerMgr.Stop(ref revengeBoxTimer);
        (changeOpponentTimes, enableAttackUI) = (0, false);
    }

    static void Event_OnLevelChangedOnceHandler(int gained)
    {
        // Level is already the new one here. A rise from 9 to 11 passes 2, so the size is compared
        // with that at level 9.
        if (ArmySize > ArmySizeAt(Level - gained)) GameAnalysisMgr.GameAnalysisMethod(EventArmyGrown, ArmySize);
    }
}
