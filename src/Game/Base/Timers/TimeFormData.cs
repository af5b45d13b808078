namespace Ravok.Game;

/// <summary>A countdown that a feature keeps: when it ends, and the timer that fires then.</summary>
public sealed class TimeFormData
{
    const int NoTimer = -1;
    const int OverdueMilliseconds = 100;

    readonly List<int> needTimerList = [];

    /// <summary>The timer that runs to the end; -1 for none.</summary>
    public int needTimer { get; private set; }

    /// <summary>Server time in milliseconds.</summary>
    public long overTimeStamp;

    public float RemainTime => Math.Max(0, (overTimeStamp - TimerMgr.TimestampMillisecond) / 1000f);

    public bool TimeArrive => overTimeStamp - TimerMgr.TimestampMillisecond < 1;

    public bool IsOpen => TimerMgr.GetTimerStatus(needTimer) == TimerStatus.Running;

    /// <summary>Ends so many seconds from now; half a second for a negative time.</summary>
    public void Init(float time) => overTimeStamp = TimerMgr.TimestampMillisecond + (time < 0 ? 500 : (long)(time * 1000));

    /// <summary>Calls back once, at the end; very soon when that has passed. The end is a moment of the server's clock, which no pause moves.</summary>
    public void StartTiming(TimerCallback? callBack)
    {
        float left = Left();
        CloseTimers();
        needTimer = TimerMgr.StartTimerWithMillsecondTimeInterval(left, callBack, 0);
    }

    /// <summary>Calls back with the number of periods that are left, and with 0 at the end.</summary>
    public void StartTiming(long timePeriod, TimerCallback? callBack)
    {
        long left = Left();
        CloseTimers();
        needTimerList.Clear();
        long count = timePeriod <= 0 ? 0 : left / timePeriod;
        for (int i = 1; i <= count; i++)
        {
            if (left == timePeriod * i) continue;
            needTimerList.Add(TimerMgr.StartTimerWithMillsecondTimeInterval(left - timePeriod * i, callBack, i));
        }

        needTimer = TimerMgr.StartTimerWithMillsecondTimeInterval(left, callBack, 0);
    }

    public void RecoverTiming(TimerCallback? callBack) => StartTiming(callBack);

    /// <summary>The end stays, so that the countdown can be resumed.</summary>
    public void StopTiming()
    {
        CloseTimers();
        needTimer = NoTimer;
        needTimerList.Clear();
    }

    public void Clear()
    {
        StopTiming();
        overTimeStamp = 0;
    }

    long Left() => overTimeStamp - TimerMgr.TimestampMillisecond is >= 1 and var left ? left : OverdueMilliseconds;

    void CloseTimers()
    {
        TimerMgr.Close(needTimer);
        foreach (int timer in needTimerList) TimerMgr.Close(timer);
    }
}
