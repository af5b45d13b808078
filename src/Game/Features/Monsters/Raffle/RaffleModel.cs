using Config;

namespace Ravok.Game;

/// <summary>The raffles that run, and how the player stands in each. The server draws; the counters here follow its own.</summary>
public sealed partial class RaffleModel : IModel
{
    const string SkipKey = "SkipDrawAnim";
    const int MockRaffles = 8, BeforeFirstLegend = 5500, MockRaffleTime = 3_600_000;

    public static Action? EventFreeDrawAvaliable;

    /// <summary>1 shows the badge on the main screen, 0 hides it.</summary>
    public static Action<int>? Event_RefreshRaffleRedDot;

    /// <summary>Those that favour somebody first, the everyday raffle last; none until the server has told.</summary>
    public static readonly List<RaffleConfigData> activityRaffleConfigs = [];

    /// <summary>Draws go here.</summary>
    public static RaffleConfigData? selectedRaffleCfg;

    /// <summary>The everyday raffle's counters, which also say when the next draw is free.</summary>
    public static Data.LotteryDrawData? serverLotteryDrawData;

    /// <summary>The timer that ends when the next free draw is due; 0 without one.</summary>
    public static int freeDrawCountdownTimer;

    /// <summary>The feature has just opened and the player has not looked yet.</summary>
    public static bool isNeedShowNewFeatureRedDotMind;

    /// <summary>By the kind that a raffle favours.</summary>
    static readonly Dictionary<int, Data.LotteryDrawData> serverUpLotteryDrawDatas = [];
    static int dailyResetTimer;

    static RaffleModel() => StaticState.OnReset(() =>
    {
        EventFreeDrawAvaliable = null;
        Event_RefreshRaffleRedDot = null;
        Forget();
    });

    /// <summary>Diamonds for one ticket.</summary>
    public static int DiamondBuyTicketCost => TableDataMgr.GetConstById(Define.Lottery1703);

    public static int DrawX1Cost => TableDataMgr.GetConstById(Define.Lottery1704);

    public static int DrawX10Cost => TableDataMgr.GetConstById(Define.Lottery1705);

    /// <summary>Seconds between two free draws.</summary>
    public static int FreeDrawCD => TableDataMgr.GetConstById(Define.Lottery1702);

    public static bool SkipDrawAnim
    {
        get => LocalDBMgr.GetBool(SkipKey, false);
        set => LocalDBMgr.SetBool(SkipKey, value);
    }

    void IModel.Clear() => Forget();

    /// <summary>Comes with every list of activities.</summary>
    public static void LoadServerData_RaffleData(Network.LotteryDrawData drawData)
    {
        if (drawData.Data is null) return;
        DropRaffles();
        serverLotteryDrawData = drawData.Data;
        foreach ((uint kind, Data.LotteryDrawData counters) in drawData.Up) serverUpLotteryDrawDatas[(int)kind] = counters;
        StartTimer4FreeDraw();
        StartTimer4DailyDrawTimes();
        activityRaffleConfigs.AddRange(drawData.Activity.Where(activity => activity.Base is not null).Select(activity => new RaffleConfigData(activity))
            .Where(raffle => raffle.HeroTableData is not null && CountersOf(raffle) is not null));
        activityRaffleConfigs.Add(new());
        // A window that was quicker than the server is still empty.
        if (selectedRaffleCfg is null) UIMgr.GetUI<RaffleUICtrl>(true)?.RefreshRaffleTab();
    }

    /// <summary>For whoever works on the window: a raffle of one hour for each legend. The server knows of none of them.</summary>
    public static void LocalMockData() => activityRaffleConfigs.AddRange(
        from number in Enumerable.Range(1, MockRaffles)
        where TableDataMgr.GetObjectsByType(BeforeFirstLegend + number).Any()
        select new RaffleConfigData(BeforeFirstLegend + number, $"特别怪物{number}", TimerMgr.TimestampMillisecond + MockRaffleTime));

    public static Data.LotteryDrawData? CountersOf(RaffleConfigData? raffle) =>
        raffle?.type == RaffleType.Special ? serverUpLotteryDrawDatas.GetValueOrDefault(raffle.raffleHeroType) : serverLotteryDrawData;

    public static int GetRemainDrawTimes() => (int)(CountersOf(selectedRaffleCfg)?.LeftCount ?? 0);

    /// <summary>In the chosen raffle.</summary>
    public static List<(MonsterTableData Monster, float Chance)> GetHeroDrawProbability() =>
        RaffleOdds.Chances(TableDataMgr.Tables, selectedRaffleCfg?.raffleHeroType ?? 0);

    /// <param name="fromUpdate">Asked in every frame, and so not logged.</param>
    public static bool CanFreeDraw(bool fromUpdate)
    {
        if (serverLotteryDrawData is not { NextFreeTime: var due }) return false;
        bool free = TimerMgr.TimestampSecond >= due;
        if (!fromUpdate) Log.Info($"下次免费时间：{due}，当前时间：{TimerMgr.TimestampSecond} 是否免费：{free}");
        return free;
    }

    public static bool ShouldShowRedDot4FreeDraw() => CanFreeDraw(false);

    public static void RefreshRaffleRedDotMind()
    {
        bool free = ShouldShowRedDot4FreeDraw();
        Event_RefreshRaffleRedDot?.Invoke(free || isNeedShowNewFeatureRedDotMind ? 1 : 0);
        Log.Info(free ? "有免费[抽奖]机会，显示红点" : isNeedShowNewFeatureRedDotMind ? "显示[抽奖]新功能提醒" : "隐藏[抽奖]新功能提醒");
    }

    static void StartTimer4FreeDraw()
    {
        TimerMgr.Close(freeDrawCountdownTimer);
        freeDrawCountdownTimer = 0;
        long due = serverLotteryDrawData!.NextFreeTime;
        if (due == 0) return;
        if (TimerMgr.TimestampSecond >= due)
        {
            RefreshRaffleRedDotMind();
            return;
        }

        freeDrawCountdownTimer = TimerMgr.StartTimerWithTimestamp(due, _ =>
        {
            Log.Info("获得免费抽奖机会");
            EventFreeDrawAvaliable?.Invoke();
            freeDrawCountdownTimer = 0;
            RefreshRaffleRedDotMind();
        });
    }

    static void StartTimer4DailyDrawTimes()
    {
        Data.LotteryDrawData everyday = serverLotteryDrawData!;
        if (TimerMgr.TimestampSecond >= everyday.ResetTime) return;
        dailyResetTimer = TimerMgr.StartTimerWithTimestamp(everyday.ResetTime, _ =>
        {
            everyday.LeftCount = RaffleOdds.DAILY_DRAW_TIME_MAX;
            Log.Info($"重置每日普通抽奖次数为：{everyday.LeftCount}");
            foreach ((int kind, Data.LotteryDrawData counters) in serverUpLotteryDrawDatas)
            {
                counters.LeftCount = RaffleOdds.DAILY_DRAW_TIME_MAX;
                Log.Info($"重置每日Up抽奖{kind}次数为：{counters.LeftCount}");
            }

            everyday.ResetTime = TimerMgr.EndOfDayTimestampSecond;
            StartTimer4DailyDrawTimes();
            UIMgr.GetUI<RaffleUICtrl>(true)?.RefreshDrawTimesInfo();
        });
    }

    static void DropRaffles()
    {
        foreach (RaffleConfigData raffle in activityRaffleConfigs) TimerMgr.Close(raffle.timerId);
        TimerMgr.Close(freeDrawCountdownTimer);
        TimerMgr.Close(dailyResetTimer);
        freeDrawCountdownTimer = dailyResetTimer = 0;
        activityRaffleConfigs.Clear();
        serverUpLotteryDrawDatas.Clear();
    }

    static void Forget()
    {
        DropRaffles();
        (serverLotteryDrawData, selectedRaffleCfg, isNeedShowNewFeatureRedDotMind) = (null, null, false);
    }
}
