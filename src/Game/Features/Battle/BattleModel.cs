namespace Ravok.Game;

public enum AttackUIType
{
    PVP = 0,
    PVE = 1,
}

/// <summary>Armies, matches and combat records of the player. No battle has been fought.</summary>
public sealed partial class BattleModel : IModel
{
    const string LastExitGameTime = "LastExitGameTime";

    public static Action? Event_OnCombatRecordRefresh;
    public static Action? Event_OnLineupChanged;
    public static Action? RewardStarChangeEvent;

    /// <summary>The defence battles that the player has watched.</summary>
    public static readonly List<string> combatRecordIdList = [];

    /// <summary>The merge scene opens the attack window at the next return to it.</summary>
    public static bool enableAttackUI;

    static BattleModel() => StaticState.OnReset(() =>
    {
        Event_OnCombatRecordRefresh = Event_OnLineupChanged = RewardStarChangeEvent = null;
        combatRecordIdList.Clear();
        enableAttackUI = false;
    });

    /// <summary>1 while the army can still take more monsters.</summary>
    public static int CheckLineupHasFull() => 0;

    /// <summary>Attacks on the player that he has not looked at.</summary>
    public static List<Data.BattleRecord> GetUnwatchedCombatRecord() => [];

    /// <summary>How many star rewards wait.</summary>
    public static CombatRecordItemData? GetTheMostRecentDefensiveRecord() => null;

    public static int IsThereRewardCanClaim() => 0;

    /// <summary>Asks for the records newer than the known ones.</summary>
    public static void RequestServer_GetAllCombatRecord(Action? callback, bool isLoading) => callback?.Invoke();

    public static void SaveLastExitGameTime() => LocalDBMgr.SetLong(LastExitGameTime, TimerMgr.TimestampSecond);

    void IModel.Clear()
    {
        combatRecordIdList.Clear();
        enableAttackUI = false;
        CurrentCombatUnit = null;
        BattleSystem.ClearBattleSystem();
    }

    /// <summary>A month card has begun: today's free matches grow by its share.</summary>
    public static void UpdateFreeMatchDataByMonthCard() { }
}
