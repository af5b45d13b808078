namespace Ravok.Game;

// The battles that the player has fought and suffered.
public sealed partial class BattleModel
{
    public static Action? Event_OnCombatRecordRefresh;

    /// <summary>All that were fetched since the login, in the order of their arrival.</summary>
    public static readonly List<CombatRecordItemData> combatRecord = [];

    /// <summary>The attacks or the defences, newest first.</summary>
    public static readonly List<CombatRecordItemData> currentCombatRecord = [];

    /// <summary>The ids of the defences that the player has been shown.</summary>
    public static readonly List<string> watchedCombatRecord = [];

    static string currentRevengeId = "";
    static bool isLoadingGame;

    public static Data.BattlePlayback? CurrentReplayData { get; set; }

    public static string CurrentRevengeId => currentRevengeId;

    /// <summary>Asks for the records newer than the known ones.</summary>
    public static void RequestServer_GetAllCombatRecord(Action? callback, bool isLoading)
    {
        Network.ExhibitFightHistoryEvent known = new() { AttackLatestTimestamp = Latest(attacker: true), DefenseLatestTimestamp = Latest(attacker: false) };
        isLoadingGame = isLoading;
        GameNetMgr.Send<Network.ExhibitFightHistoryResponse>((int)Cmd.PVPCmd.ExhibitFightHistory, known, Callback_GetAllCombatRecord, callback,
            canRepeated: true);

        static long Latest(bool attacker) => NewestFirst(attacker).FirstOrDefault()?.recoedData.FinishTimestamp ?? 0;
    }

    public static void RefreshCurrentCombatRecord(bool attacker)
    {
        currentCombatRecord.Clear();
        currentCombatRecord.AddRange(NewestFirst(attacker));
    }

    public static CombatRecordItemData? GetTheMostRecentDefensiveRecord() => NewestFirst(attacker: false).FirstOrDefault();

    /// <summary>Attacks on the player that he has not looked at.</summary>
    public static List<CombatRecordItemData> GetUnwatchedCombatRecord() =>
        combatRecord.FindAll(record => !record.IsAttacker && !watchedCombatRecord.Contains(record.recoedData.Id));

    public static void WatchDefensiveCombatRrcord()
    {
        watchedCombatRecord.Clear();
        watchedCombatRecord.AddRange(combatRecord.Where(record => !record.IsAttacker).Select(record => record.recoedData.Id));
        PlayerProfile.SaveCombatRecord();
    }

    public static void ReplyCombatRecord(Data.BattlePlayback playback) => CurrentReplayData = playback;

    public static void RefreshCurrentRevengeId(string id) => currentRevengeId = id;

    public static void ClearHistory()
    {
        CurrentReplayData = null;
        combatRecord.Clear();
        currentCombatRecord.Clear();
        watchedCombatRecord.Clear();
    }

    static IEnumerable<CombatRecordItemData> NewestFirst(bool attacker) =>
        combatRecord.Where(record => record.IsAttacker == attacker).OrderByDescending(record => record.recoedData.FinishTimestamp);

    static void Callback_GetAllCombatRecord(InteractiveData<Network.ExhibitFightHistoryResponse> exchange)
    {
        if (!exchange.successful) return;
        foreach (Data.BattleRecord record in exchange.responseData?.Histories ?? [])
            if (!combatRecord.Exists(known => known.recoedData.Id == record.Id)) combatRecord.Add(new(record));

        // On a new device the attacks of the past are no news.
        if (isLoadingGame && lastExitGameTime == 0)
        {
            WatchDefensiveCombatRrcord();
        }
        else
        {
            watchedCombatRecord.Clear();
            watchedCombatRecord.AddRange(PlayerProfile.LoadCombatRecord());
        }

        Event_OnCombatRecordRefresh?.Invoke();
        (exchange.paraml as Action)?.Invoke();
    }
}
