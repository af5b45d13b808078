using Config;

namespace Ravok.Game;

/// <summary>Recruitment: three cards, of which the player wins one after the other for diamonds, until the server lays out new ones.</summary>
public sealed partial class RecruitmentSystemModel : IModel
{
    /// <summary>A free draw or new cards wait.</summary>
    public static Action<bool>? needRefreshRecruitmentReddotEvent;

    /// <summary>New cards have come; true when they should show that.</summary>
    public static Action<bool>? Event_Refersh;
    public static Action? freeRecruitmentEnableEvent, Event_DailyRefreshCountChanged;

    public static readonly List<RecuitmentItem> availableDrawList = [];

    /// <summary>The stake, 1 to 3.</summary>
    public static int curSelectRate = 1;

    /// <summary>Milliseconds; 0 for now.</summary>
    public static long freeRecruitAvailableTimeStamp;

    /// <summary>Ends when new cards are free.</summary>
    public static int refreshTimer;

    /// <summary>Draws on the way to cards that are sure to be good.</summary>
    public static int showWelfareMinimumValue;
    public static int dailyRefreshCount;

    /// <summary>New cards are due, and are asked for as soon as nothing is in the way.</summary>
    public static bool needRefresh;
    public static bool refreshNotification;
    public static Network.RecruitLotteryResponse? respRecruitmentData;

    static int freeRecruitRemainTimer, dailyRefreshTimer;

    /// <summary>What of the last draw's stamina has found room.</summary>
    static int gainedStamina;

    static RecruitmentSystemModel() => StaticState.OnReset(() =>
    {
        needRefreshRecruitmentReddotEvent = Event_Refersh = null;
        freeRecruitmentEnableEvent = Event_DailyRefreshCountChanged = Event_ShopScoreChange = null;
        availableDrawList.Clear();
        shopList.Clear();
        (curSelectRate, needRefresh, refreshNotification, respRecruitmentData) = (1, false, false, null);
        freeRecruitAvailableTimeStamp = refreshTimer = freeRecruitRemainTimer = dailyRefreshTimer = shopRefreshTimer = 0;
        showWelfareMinimumValue = dailyRefreshCount = shopScore = gainedStamina = 0;
    });

    public static bool CanFreeRecruit => TimerMgr.TimestampMillisecond >= freeRecruitAvailableTimeStamp;

    public static int ShowWelfareCount => TableDataMgr.GetConstById(Define.Recruit1606);

    public static int RecriutmentRefreshNeedDiamond => TableDataMgr.GetConstById(Define.Recruit1608);

    public static int RemainDialyRefreshCount => TableDataMgr.GetConstById(Define.Recruit1603) - dailyRefreshCount;

    public static int RemainDrawCount => availableDrawList.Count(card => !card.alreayDraw);

    public static bool RecruitmentNotStarted => RemainDrawCount >= availableDrawList.Count;

    public static bool RecruitmentOver => RemainDrawCount == 0;

    /// <summary>Diamonds for the next draw, while there is one.</summary>
    public static int NextDrawCost => RecruitRules.Cost(TableDataMgr.Tables, availableDrawList.Count - RemainDrawCount, curSelectRate);

    /// <summary>The millisecond at which new cards are free; 0 when they are.</summary>
    public static long FreeRefreshTime => EndOf(refreshTimer);

    void IModel.Initialize() => refreshNotification = PlayerProfile.LoadRecruitmentNotificationTip();

    // The next login may be another player's.
    void IModel.Clear() => needRefreshRecruitmentReddotEvent?.Invoke(false);

    public static void CheckReddot()
    {
        if (CanFreeRecruit) needRefreshRecruitmentReddotEvent?.Invoke(true);
    }

    public static void RequestStageChange(int value) => curSelectRate = value;

    public static void InitRecruitmentDataForServer(Data.RecruitLotteryData pool)
    {
        curSelectRate = Math.Clamp((int)pool.Rate, 1, RecruitRules.HighestRate);
        dailyRefreshCount = (int)pool.TodayRefreshCount;
        DailyRefreshCountRefreshTimerStart(pool.ResetTime);
        needRefresh = pool.FreeRefreshTime <= TimerMgr.TimestampMillisecond;
        if (!needRefresh) RefreshTimerStart(pool.FreeRefreshTime);
        showWelfareMinimumValue = (int)pool.ShowAccumulateValue;
        availableDrawList.Clear();
        availableDrawList.AddRange(pool.Reward.Select((kind, i) => new RecuitmentItem(i, (int)kind, pool.Extracted.Contains(kind))));
        SetFreeRecruitTime(pool.FreeLotteryTime);
    }

    /// <summary>New cards are free: they come now if the player watches and no draw runs, else later.</summary>
    public static void RefreshRecruitmentData()
    {
        bool watched = UIMgr.IsOpen<RecruitmentUICtrl>();
        if (watched && UIMgr.IsOpen<GainNewObjectUICtrl>()) UIMgr.HideUI<GainNewObjectUICtrl>();
        needRefresh = !watched || RecruitmentUICtrl.IsDrawing;
        if (!needRefresh) RequestRefresh(0, null);
    }

    static void DailyRefreshCountRefreshTimerStart(long time) => Restart(ref dailyRefreshTimer, time < 1 ? TimerMgr.EndOfDayTimestampMillsecond : time, _ =>
    {
        dailyRefreshCount = 0;
        Event_DailyRefreshCountChanged?.Invoke();
    });

    static void RefreshTimerStart(long time) => Restart(ref refreshTimer, time, _ =>
    {
        refreshTimer = 0;
        RefreshRecruitmentData();
        if (UIMgr.IsOpen<RecruitmentRefreshTipUICtrl>()) UIMgr.HideUI<RecruitmentRefreshTipUICtrl>();
    });

    static void SetFreeRecruitTime(long time)
    {
        Log.Info($"处理免费招募时间:{time}");
        Restart(ref freeRecruitRemainTimer, time, _ =>
        {
            freeRecruitAvailableTimeStamp = 0;
            freeRecruitmentEnableEvent?.Invoke();
            CheckReddot();
        });
        freeRecruitAvailableTimeStamp = freeRecruitRemainTimer == 0 ? 0 : time;
        Log.Info(CanFreeRecruit ? "当前已可免费招募" : $"当前不可免费招募，正在开启倒计时， 计时器id:{freeRecruitRemainTimer}");
        CheckReddot();
    }

    /// <summary>A moment that has passed leaves no timer.</summary>
    static void Restart(ref int timer, long time, TimerCallback callback)
    {
        TimerMgr.Close(timer);
        timer = time > TimerMgr.TimestampMillisecond ? TimerMgr.StartTimerWithMillisecondTimestamp(time, callback) : 0;
    }

    static long EndOf(int timer) => TimerMgr.GetTimerStatus(timer) == TimerStatus.Running ? TimerMgr.GetEndTimeToMillsecond(timer) : 0;
}
