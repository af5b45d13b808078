/*
 * Prices an opponent, stores the one found and books the result of the fight. A reply from the
 * server first passes IsMatched, then MatchPlayer copies it into the shared CurrentMatchData, and
 * after the fight PVPSettlement hands out loot, chests, trophies and stars. Beside that runs the
 * count of free matches, which is loaded at login, raised by a month card and renewed by a timer
 * at the end of the day. FreeMatch may be null, and freeMatchRefreshTimer belongs to it: whoever
 * replaces the record has to see to the timer too.
 */
using static Config.Define;

namespace Ravok.Game;

// Whom the player fights, what it costs, and what comes of it.
public sealed partial class BattleModel
{
    const int TextTablesChanged = 201000046, TextOpponentBusy = 213000161, AllStars = 3;
    const int EventWon = 12307, EventLost = 12308, EventGoldWon = 12311, EventStars = 12313, EventLessonResult = 12315;

    public static Data.FreeMatchData? FreeMatch;
    public static int freeMatchRefreshTimer;

    /// <summary>Opponents passed over since the last match or settlement; each makes the next one dearer.</summary>
    public static int changeOpponentTimes;

    /// <summary>
    /// Started in LoadServerData for the end of the week, when RevengeBoxCount falls back to 0.
    /// </summary>
    static int revengeBoxTimer;

    public static ClientMatchData CurrentMatchData { get; } = new();

    public static int RevengeBoxMaxCount { get; private set; }

    /// <summary>Chests won by revenge this week.</summary>
    public static int RevengeBoxCount { get; private set; }

    /// <summary>
    /// Without a record there are no free matches, so callers need no null check of their own.
    /// </summary>
    public static int FreeMatchCount => (int)(FreeMatch?.RemainingCount ?? 0);

    public static int DailyFreeMatchTimes => TableDataMgr.GetConstById(Pvp1139);

    /// <summary>
    /// With 5 matches a day and a card worth 3 this gives 8, without a card 5.
    /// </summary>
    public static int DailyFreeMatchTimesMax => DailyFreeMatchTimes + (MonthCardModel.HasMonthCard ? MonthCardModel.MonthCardFreeMatchCount : 0);

    public static int MatchCostWithDiamond => TableDataMgr.GetConstById(Pvp1140);

    public static int ChangeOpponentCostIncreaseRate => TableDataMgr.GetConstById(Pvp1141);

    /// <summary>The lesson about attacking has begun and is not over.</summary>
    public static bool IsFirstAttack => NoviceGuideMgr.GetSectionData(NoviceGuideSection.MathFighting)?.state == NoviceGuideState.Unlocked;

    /// <summary>A month card has begun: today's free matches grow by its share.</summary>
    public static void UpdateFreeMatchDataByMonthCard()
    {
        if (FreeMatch is null)
        {
            // Starts from the plain daily count because the card's share is added below. Starting
            // from DailyFreeMatchTimesMax could count the share twice: 5 + 3 here, then 3 more.
            // The share is added at each call, so call this once for a card that begins.
            FreeMatch = new() { RemainingCount = (uint)DailyFreeMatchTimes };
            float left = (float)ComUtil.GetDayEndRemianTime().TotalSeconds;
            freeMatchRefreshTimer = TimerMgr.StartTimerWithTimeInterval(left, TimerCallback_FreeMatchRefresh);
        }

        FreeMatch.RemainingCount += (uint)MonthCardModel.MonthCardFreeMatchCount;
    }

    public static Article CalcChangeOpponentCostByTimes()
    {
        RankTableData rank = Rank;
        // The count is only read here, so asking for the price repeatedly does not raise it.
        int times = changeOpponentTimes;
        Debug.Log($"当前更换对手次数：{times},奖杯数对应的表Id:{rank.id},当前奖杯数{ComUtil.GetSuppliesValue(Data.Variable.Pvppoints)}");
        Article cost = Prices.ChangeOpponent(TableDataMgr.Tables, rank, times);
        Debug.Log($"计算第{times}次更换对手,奖杯数对应的表Id:{rank.id}，消耗物资：{JsonHelper.ToJson(cost)}");
        return cost;
    }

    /// <summary>Whether the server has found an opponent; if not, the player is told why.</summary>
    public static bool IsMatched(InteractiveData<Network.MatchCommonResponse> exchange)
    {
        // A failed exchange or an empty reply ends here without a toast from this method.
        if (exchange.responseCode != 0 || exchange.responseData is not { } reply) return false;
        if (reply.Code is Network.MatchCommonResponse.Types.Code.MatchVersionInvalid or Network.MatchCommonResponse.Types.Code.RevengeUserBusy)
        {
            // Both refusals count as a successful exchange, yet the method still returns false,
            // because the code is not Success.
            exchange.successful = true;
            Toast.Say(reply.Code == Network.MatchCommonResponse.Types.Code.RevengeUserBusy ? TextOpponentBusy : TextTablesChanged);
        }

        // MatchPlayer copies map and defender from the reply, so a success that lacks either is
        // not accepted as a match.
        return reply is { Code: Network.MatchCommonResponse.Types.Code.Success, Defensive: not null, Defender: not null };
    }

    public static void MatchPlayer(Network.MatchCommonResponse reply)
    {
        ClientMatchData match = CurrentMatchData;
        // Clearing comes first because the assignments below do not touch matchId, which a
        // friendly match sets.
        match.Clear();
        (match.map, match.player, match.time) = (reply.Defensive, reply.Defender, reply.Time);
        (match.winTrophy, match.loseTrophy) = (reply.WinTrophy, reply.LoseTrophy);
        (match.attackerReinforce, match.defenerReinforce) = (reply.AttackerDonateSoldier, reply.DefendDonateSoldier);
        (match.plunderableGold, match.lotteryBuild) = (reply.PlunderableMap, reply.LotteryBuild);
    }

    /// <summary>For a friendly match.</summary>
    public static void MatchPlayer(Network.GetFriendFightTerrainResponse reply, string matchId)
    {
        // A friendly reply fills three fields only; trophies, reinforcements and plunder must not
        // stay from an earlier opponent.
        CurrentMatchData.Clear();
        (CurrentMatchData.map, CurrentMatchData.player, CurrentMatchData.matchId) = (reply.Defensive, reply.Defender, matchId);
    }

    public static void RefreshRevengeBoxCount()
    {
        // Stops at the weekly maximum: with a maximum of 10, a count of 9 becomes 10 and then
        // stays there.
        if (RevengeBoxCount < RevengeBoxMaxCount) RevengeBoxCount++;
    }

    public static void PVPSettlement(BattleType battleType, Network.RequestEndFightResponse reply)
    {
        bool isRevenge = battleType == BattleType.Revenge, isWon = reply.Stars > 0;
        // Has to be read before AddStars below raises the total, since the star animation starts
        // from this value.
        beforeFightStar = TotalStars;
        // Loot and chests both hang on RewardData; without it BoxMap is not looked at either.
        if (reply.RewardData is { } reward)
        {
            foreach ((uint id, int amount) in reward.MaterialMap) TakeLoot((Data.Variable)id, amount);
            foreach ((uint key, Data.PlunderBox box) in reply.BoxMap) BattleChestModel.AddBattleChest((int)key, box);
            // One settlement counts once, however many chests it brought.
            if (isRevenge && reply.BoxMap.Count > 0) RefreshRevengeBoxCount();
        }

        if (reply.UpdateTrophy is { } trophies) ComUtil.ModifySupplies(Data.Variable.Pvppoints, trophies.AttackerUpdateTrophy, true);
        if (isWon) TaskMgr.UpdateTask(Config.TaskType.WinBattle, 1);
        // Three stars advance both tasks, one or two stars only the one for winning.
        if (reply.Stars >= AllStars) TaskMgr.UpdateTask(Config.TaskType.WinThreeStars, 1);
        GameAnalysisMgr.GameAnalysisMethod(isWon ? EventWon : EventLost, Level);
        if (IsFirstAttack) GameAnalysisMgr.GameAnalysisMethod(EventLessonResult, isWon ? 1 : 2);
        GameAnalysisMgr.GameAnalysisMethod(EventStars, (float)reply.Stars);
        changeOpponentTimes = 0;
        // A revenge brings no stars for the daily reward; it marks its combat record as avenged
        // instead, or does nothing if that record is no longer in the list.
        if (isRevenge) combatRecord.Find(record => record.recoedData.Id == currentRevengeId)?.recoedData.Revenge = true;
        else AddStars(reply.Stars);
    }

    public static void LoadFreeMatchData(Network.GetLoginDataResponse login)
    {
        // A refresh time of 0 is treated like a missing record. The clone keeps later changes of
        // the count out of the login reply.
        FreeMatch = login.PvpData?.FreeMatch is { NextRefreshTime: not 0 } free ? free.Clone() : null;
        if (FreeMatch is not null) freeMatchRefreshTimer = TimerMgr.StartTimerWithTimestamp(FreeMatch.NextRefreshTime, TimerCallback_FreeMatchRefresh);
    }

    public static void ClearFreeMatchData()
    {
        FreeMatch = null;
        TimerMgr.Stop(ref freeMatchRefreshTimer);
    }

    static void TakeLoot(Data.Variable supply, int amount)
    {
        // The server sends plain ids, and the cast accepts any number. An id that is no supply is
        // logged and skipped, and the rest of the loot still arrives.
        if (!Enum.IsDefined(supply))
        {
            Debug.LogError("服务器反馈的PVP奖励 物资中包含了非物资的物品");
            return;
        }

        ComUtil.ModifySupplies(supply, amount, true);
        // Gold is reported in hundreds, rounded up: 250 gives 3 and 100 gives 1.
        if (supply == Data.Variable.Money) GameAnalysisMgr.GameAnalysisMethod(EventGoldWon, (int)MathF.Ceiling(amount / 100f));
    }

    static void TimerCallback_FreeMatchRefresh(object? _)
    {
        TimerMgr.Stop(ref freeMatchRefreshTimer);
        // The new day replaces the record, so unused matches are not carried over. The new refresh
        // time is the end of the current day, for which the next line sets the timer again.
        FreeMatch = new() { NextRefreshTime = TimerMgr.EndOfDayTimestampSecond, RemainingCount = (uint)DailyFreeMatchTimesMax };
        freeMatchRefreshTimer = TimerMgr.StartTimerWithTimestamp(FreeMatch.NextRefreshTime, TimerCallback_FreeMatchRefresh);
        EventTimerChange?.Invoke();
    }

    static void RefreshRevengeBoxCallback(object? _) => RevengeBoxCount = 0;
}
