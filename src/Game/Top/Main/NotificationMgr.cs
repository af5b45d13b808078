namespace Ravok.Game;

/// <summary>
/// Reminds the player outside the game of what will be ready: plans the reminders when the player leaves, takes them back when the player
/// returns. Does nothing without a back end, which only some devices have.
/// </summary>
public sealed class NotificationMgr : Component
{
    const int ActionPowerTitle = 209100001, ActionPowerText = 209100002;
    const int MineTitle = 209100003, MineText = 209100004;
    const int ExploreTitle = 209100005, ExploreText = 209100006;
    const int RaffleTitle = 209100007, RaffleText = 209100008;

    static NotificationMgr() => StaticState.OnReset(() => notification = null);

    public static INotification? notification;

    protected override void OnStarted() => notification?.Initialize();

    protected override void OnPaused(bool paused)
    {
        if (notification == null) return;
        if (!paused) notification.RemoveAllNotification();
        else if (GameMgr.CurrentState != GameState.Login) CheckActionPower();
    }

    protected override void OnQuit()
    {
        if (notification == null) return;
        notification.RemoveAllNotification();
        if (GameMgr.CurrentState == GameState.Login) return;
        CheckActionPower();
        CheckExploreSystem();
        CheckRaffle();
        CheckGoldMine();
    }

    static void CheckActionPower()
    {
        PlayerGameData player = PlayerModel.GameData;
        int missing = player.ActionPowerCeiling - player.ActionPower;
        if (missing > 0)
            Remind(ActionPowerTitle, ActionPowerText, player.actionPowerTimeFormData.RemainTime + player.StrengthRecoverTime * (missing - 1) * 0.001f, "体力满");
    }

    static void CheckGoldMine()
    {
        float last = TableDataMgr.GetAllMineMapObjectId()
            .SelectMany(id => DefensiveSceneModel.EntityDataDic.TryGetValue(id, out var mines) ? mines.Values.AsEnumerable() : [])
            .Select(mine => mine.FixedOutPutRemainTime).DefaultIfEmpty().Max();
        if (last > 0) Remind(MineTitle, MineText, last, "矿井");
    }

    static void CheckExploreSystem()
    {
        long latest = ExploreModel.ExploreTaskDic.Values.SelectMany(miracle => miracle.TaskList)
            .Where(task => task.Status == ExploreTaskStatus.InProgress).Select(task => task.FinishTime).DefaultIfEmpty().Max();
        if (latest >= 1) Remind(ExploreTitle, ExploreText, latest - TimerMgr.TimestampSecond, "探险领取奖励");
    }

    static void CheckRaffle()
    {
        float left = TimerMgr.GetRemainTimeToSecond(RaffleModel.freeDrawCountdownTimer);
        if (left > 0) Remind(RaffleTitle, RaffleText, left, "免费抽奖");
    }

    static void Remind(int title, int text, float delay, string what)
    {
        notification!.SendNotification(L10Mgr.GetText(title), L10Mgr.GetText(text), delay);
        Debug.Log($"添加{what}通知，时间为:{Clock.UtcNow.ToLocalTime().AddSeconds(delay)}");
    }
}

/// <summary>A device's way to show something while the game does not run.</summary>
public interface INotification
{
    void Initialize();

    /// <summary>In so many seconds from now.</summary>
    void SendNotification(string title, string des, float delayTime);

    /// <summary>At this local time.</summary>
    void SendNotification(string title, string des, DateTime dateTime);

    /// <summary>Planned ones and those shown already.</summary>
    void RemoveAllNotification();
}
