namespace Ravok.Game;

/// <summary>The card that gives a month of bonuses.</summary>
public sealed class MonthCardModel : IModel
{
    public static Action? Event_MonthCardExpiration;
    public static Action? Event_MonthCardRedDotChange;

    static MonthCardModel() => StaticState.OnReset(() =>
    {
        Event_MonthCardExpiration = Event_MonthCardRedDotChange = null;
        Reset();
    });

    /// <summary>Server time in seconds; 0 without a card.</summary>
    public static long EndTimestamp { get; set; }
    public static int MonthCardTimer { get; set; }
    public static bool HaveReceiveTodayReward { get; set; }

    public static bool HasMonthCard => EndTimestamp != 0;

    /// <summary>Reads the card from the login data; the player's action-point ceiling depends on it.</summary>
    public static void InitMonthCardData()
    {
        TimerMgr.Close(MonthCardTimer);
        MonthCardTimer = 0;
        EndTimestamp = LaunchMgr.LoginData?.Base?.MonthCardEndTime ?? 0;
        if (EndTimestamp <= TimerMgr.TimestampSecond) EndTimestamp = 0;
        if (HasMonthCard) MonthCardTimer = TimerMgr.StartTimerWithTimestamp(EndTimestamp, MonthCardTimerEndHandler);
    }

    void IModel.Clear() => Reset();

    static void MonthCardTimerEndHandler(object? paraml)
    {
        Reset();
        Event_MonthCardExpiration?.Invoke();
    }

    static void Reset()
    {
        EndTimestamp = 0;
        MonthCardTimer = 0;
        HaveReceiveTodayReward = false;
    }
}
