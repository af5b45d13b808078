/*
 * Mirrors the month card: when it ends and whether today's reward is taken. Login, a completed
 * purchase and expiry all change EndTimestamp, and two timers watch over it: one fires at the
 * card's end, the other clears the claimed mark at the end of the day. RunUntil and MarkClaimed
 * start these timers and close the old ones first. The events tell the windows and red dots to
 * read the state again.
 */
namespace Ravok.Game;

/// <summary>The card that gives a reward every day and a few bonuses while it runs. The server owns its end; this mirrors it until the next login.</summary>
public sealed class MonthCardModel : IModel
{
    const int PurchaseId = 102;
    const int EventStarted = 11811, EventExpired = 11812, EventExtended = 11817;

    public static Action? Event_OnPurchaseMonthCard, Event_MonthCardExpiration, Event_MonthCardRedDotChange;

    static MonthCardModel() => StaticState.OnReset(() =>
    {
        Event_OnPurchaseMonthCard = Event_MonthCardExpiration = Event_MonthCardRedDotChange = null;
        Forget();
    });

    public static PurchaseTableData TableData => TableDataMgr.GetSinglePurchaseTableData(PurchaseId)!;

    /// <summary>Server time in seconds; 0 without a card.</summary>
    public static long EndTimestamp { get; set; }

    /// <summary>
    /// 0 when no card is running.
    /// </summary>
    public static int MonthCardTimer { get; private set; }

    public static bool HaveReceiveTodayReward { get; set; }

    public static int MonthCardReceiveRewardTimer { get; private set; }

    public static bool HasMonthCard => EndTimestamp != 0;

    public static int MonthCardExtraAddAp => TableDataMgr.GetConstById(Config.Define.MonthCard408);

    public static int MonthCardFreeMatchCount => TableDataMgr.GetConstById(Config.Define.MonthCard403);

    /// <summary>Reads the card from the login data; the player's stamina limit depends on it.</summary>
    public static void InitMonthCardData()
    {
        long end = LaunchMgr.LoginData?.Base?.MonthCardEndTime ?? 0, claimed = LaunchMgr.LoginData?.Game?.Extend?.MonthCardReceiveTime ?? 0;
        // An end that has already passed is stored as 0, so HasMonthCard only needs to test for
        // zero.
        RunUntil(end > TimerMgr.TimestampSecond ? end : 0);
        // The claim time is in seconds and DaysSince takes milliseconds. A claim from an earlier
        // day leaves today's reward open.
        if (HasMonthCard && claimed != 0 && ActivityUtil.DaysSince(claimed * 1000) == 0) MarkClaimed();
        long midnight = TimerMgr.EndOfDayTimestampSecond;
        Log.Info($"月卡到期时间{end}；上次领取月卡奖励时间{claimed}；玩家今日是否已领取月卡奖励{HaveReceiveTodayReward}；"
                 + $"下次可领取奖励时间戳{midnight}，剩余时长{midnight - TimerMgr.TimestampSecond}");
    }

    /// <summary>Starts a card, with today as its first day, or makes the running one longer.</summary>
    public static void AddMonthCardDays(int days)
    {
        // Also stops purchases whose row is missing or gives no days, which arrive here as 0.
        if (days < 1) return;
        // Must be read before RunUntil, which sets the end and so makes HasMonthCard true.
        bool starts = !HasMonthCard;
        RunUntil(MonthCardRules.EndAfter(EndTimestamp, days, TimerMgr.EndOfDayTimestampSecond));
        // These bonuses depend on having a card, not on its length, so an extension leaves them
        // alone.
        if (starts)
        {
            BattleModel.UpdateFreeMatchDataByMonthCard();
            ComUtil.CurrentApBar.OrNull()?.Refresh(true);
            UnionModel.TryAddDonateTimesForOther();
        }

        GameAnalysisMgr.GameAnalysisMethod(starts ? EventStarted : EventExtended, PurchaseId);
        Event_OnPurchaseMonthCard?.Invoke();
        Event_MonthCardRedDotChange?.Invoke();
    }

    public static async Task ReceiveMonthCardReward()
    {
        var reply = await GameNetMgr.SendAsync<Network.GetMonthCardRewardResponse>((int)Cmd.GameSerCmd.GetMonthCardReward, null);
        // Only a successful reply whose reward was accepted marks the day as claimed; otherwise
        // the player can try again.
        if (!reply.successful || !ActivityUtil.Receive(reply.responseData?.Reward)) return;
        MarkClaimed();
        Event_MonthCardRedDotChange?.Invoke();
    }

    void IModel.Initialize() => PurchaseModel.Event_PurchaseComplete += PurchaseCompleteHandler;

    void IModel.Clear()
    {
        // The timers are closed before Forget, which sets their ids to 0 and could no longer name
        // them.
        TimerMgr.Close(MonthCardTimer);
        TimerMgr.Close(MonthCardReceiveRewardTimer);
        Forget();
    }

    static void PurchaseCompleteHandler(Recharge.OrderItemInfo info)
    {
        // The product decides whether this is a month card, while the order's value names the
        // table row that holds the number of days.
        if (info.PurchaseCodeId == TableData.productId) AddMonthCardDays(TableDataMgr.GetSinglePurchaseTableData((int)info.Value)?.continueDays ?? 0);
    }

    static void RunUntil(long end)
    {
        // Without this, the timer of the old end would expire an extended card too early.
        TimerMgr.Close(MonthCardTimer);
        EndTimestamp = end;
        MonthCardTimer = HasMonthCard ? TimerMgr.StartTimerWithTimestamp(end, MonthCardTimerEndHandler) : 0;
    }

    static void MarkClaimed()
    {
        HaveReceiveTodayReward = true;
        TimerMgr.Close(MonthCardReceiveRewardTimer);
        // The mark lasts until the day ends, even if the claim was made just before midnight.
        MonthCardReceiveRewardTimer = TimerMgr.StartTimerWithMillisecondTimestamp(TimerMgr.EndOfDayTimestampMillsecond, MonthCardRewardTimerEndHandler);
    }

    static void MonthCardTimerEndHandler(object? paraml)
    {
        // Comes before the end is cleared, so that stamina is settled while the card still counts.
        PlayerModel.GameData.RecoverBeforeMonthCardEnds();
        (EndTimestamp, MonthCardTimer) = (0, 0);
        // Drawn after the clearing, so the bar no longer sees a card.
        ComUtil.CurrentApBar.OrNull()?.Refresh(true);
        Event_MonthCardExpiration?.Invoke();
        Event_MonthCardRedDotChange?.Invoke();
        GameAnalysisMgr.GameAnalysisMethod(EventExpired, PurchaseId);
    }

    static void MonthCardRewardTimerEndHandler(object? paraml)
    {
        (MonthCardReceiveRewardTimer, HaveReceiveTodayReward) = (0, false);
        // A new day has begun and the reward can be claimed again, so the red dot has to be worked
        // out anew.
        Event_MonthCardRedDotChange?.Invoke();
    }

    /// <summary>
    /// Only resets the values; it closes no timer and raises no event.
    /// </summary>
    static void Forget() => (EndTimestamp, MonthCardTimer, MonthCardReceiveRewardTimer, HaveReceiveTodayReward) = (0, 0, 0, false);
}
