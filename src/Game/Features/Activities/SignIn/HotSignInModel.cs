/*
 * Counts the signed days and derives from them the week in hotSignInList. InitializeGameData takes
 * the count and the last signing from the login data, then StartDay builds the week and sets a
 * timer for the end of the day. That timer's callback opens the next day and calls StartDay again.
 * DailySignIn raises the count, grants and reports the gift, and then raises the events by which
 * listeners redraw.
 */
namespace Ravok.Game;

/// <summary>A free gift a day, in a week that goes round. A missed day loses nothing. The game grants the gift and reports it.</summary>
public sealed class HotSignInModel : IModel
{
    public const int oneWeekDays = 7;
    const long Day = 86_400_000;
    const int EventLevel = 10124, EventDay = 12701;

    public static Action<int>? Event_RefreshHotSignInRedDot;
    public static Action? Event_DailySignInComplete, Event_RefreshDailySignIn;

    public static readonly List<HotSignInData> hotSignInList = [];
    public static int totalSignInDays;
    public static bool todayIsSignIn;

    static int signInDataRefreshTimerId;

    static HotSignInModel() => StaticState.OnReset(() =>
    {
        Event_RefreshHotSignInRedDot = null;
        Event_DailySignInComplete = Event_RefreshDailySignIn = null;
        hotSignInList.Clear();
        (totalSignInDays, todayIsSignIn, signInDataRefreshTimerId) = (0, false, 0);
    });

    /// <summary>
    /// Keeps the current day in place until midnight. A total of 10 with today signed gives 9, and
    /// 9 % 7 = 2 is the third day; a total of 10 with today unsigned gives index 3, the fourth.
    /// </summary>
    public static int SignInDaysBeforeToday => Math.Max(0, todayIsSignIn ? totalSignInDays - 1 : totalSignInDays);

    /// <summary>The day to sign, or the one signed today; null between two logins.</summary>
    public static HotSignInData? currentSignInData => hotSignInList.ElementAtOrDefault(SignInDaysBeforeToday % oneWeekDays);

    public static int RefreshHotSignInRedDot() => todayIsSignIn ? 0 : 1;

    /// <summary>Does nothing when today is signed.</summary>
    public static void DailySignIn()
    {
        // An empty week or a day without a table row also ends here, before anything is counted.
        if (todayIsSignIn || currentSignInData is not { tableData: { } row } today) return;
        totalSignInDays++;
        // Count and flag rise together, so currentSignInData still gives the same day: 9 unsigned
        // and 10 signed both mean 9 days before today.
        todayIsSignIn = today.isSignIn = true;
        // New articles are made, so that the table row's own are not handed to the supplies or the
        // ball.
        List<Article> gifts = [.. row.reward.Select(gift => new Article(gift.id, gift.count))];
        List<Article> suppliesList = gifts.FindAll(gift => ComUtil.IsSupplies(gift.id));
        foreach (Article supply in suppliesList) ComUtil.ModifySupplies(supply, false);
        Server_SignIn([.. gifts.Except(suppliesList)], suppliesList);
        ComUtil.ShowGainNewObjectUI([.. row.reward], null);
        Event_DailySignInComplete?.Invoke();
        Event_RefreshHotSignInRedDot?.Invoke(RefreshHotSignInRedDot());
        GameAnalysisMgr.GameAnalysisMethod(EventLevel, PlayerModel.GameData.Level);
        GameAnalysisMgr.GameAnalysisMethod(EventDay, row.id);
    }

    void IModel.InitializeGameData()
    {
        Data.SignInData? signed = LaunchMgr.LoginData?.Game?.SignIn;
        long beforeMidnight = TimerMgr.EndOfDayTimestampMillsecond - (signed?.SignInTime ?? 0);
        totalSignInDays = (int)(signed?.SignInDays ?? 0);
        // The distance to the coming midnight tells the day. A signing at 01:00 today lies 23
        // hours before it and counts; one at 23:00 yesterday lies 25 hours before it and does not.
        todayIsSignIn = signed != null && beforeMidnight is >= 0 and < Day;
        if (signed != null) Log.Info(todayIsSignIn ? "上次签到在今天" : beforeMidnight is >= Day and < 2 * Day ? "上次签到在昨天" : "上次签到在两天前");
        StartDay();
    }

    void IModel.Clear()
    {
        hotSignInList.Clear();
        TimerMgr.Close(signInDataRefreshTimerId);
    }

    static void StartDay()
    {
        // Today is added after the remainder, so that a full week shows as full: a total of 7
        // signed today gives 6 + 1 = 7 ticks. After midnight 7 % 7 = 0 and the new week starts
        // empty.
        int signed = SignInDaysBeforeToday % oneWeekDays + (todayIsSignIn ? 1 : 0);
        hotSignInList.Clear();
        for (int day = 1; day <= oneWeekDays; day++) hotSignInList.Add(new(day, day <= signed));
        // The earlier timer is closed first, so that a repeated call does not leave two running.
        TimerMgr.Close(signInDataRefreshTimerId);
        signInDataRefreshTimerId = TimerMgr.StartTimerWithMillisecondTimestamp(TimerMgr.EndOfDayTimestampMillsecond, StartHotSignInDataRefreshTimerCallback);
    }

    static void StartHotSignInDataRefreshTimerCallback(object? paraml)
    {
        // The total stays as it is, so after a missed day the same gift is still waiting.
        todayIsSignIn = false;
        // The week is rebuilt before the events, because their listeners read it.
        StartDay();
        Event_RefreshDailySignIn?.Invoke();
        Event_RefreshHotSignInRedDot?.Invoke(RefreshHotSignInRedDot());
    }

    /// <summary>Objects come in a ball that drops where the player looks.</summary>
    static void Server_SignIn(List<Article> trophyBallList, List<Article> suppliesList)
    {
        // Supplies are reported as material, the rest as the ball made for them. If there are no
        // objects or no ball comes back, AirStorage is left unset.
        Network.ClientAddRewardData granted = new() { Material = { suppliesList.Select(ComUtil.ConvertArticleToMaterial) } };
        if (trophyBallList.Count > 0 && MapMgr.AddTrophyBall(ComUtil.CameraPostion, trophyBallList) is { } ball)
            granted.AirStorage = ComUtil.ConvertMapObjectToFloatingInfo(ball);
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.SignIn, new Network.SignInEvent { Reward = granted }, tag: "每日签到");
    }
}
