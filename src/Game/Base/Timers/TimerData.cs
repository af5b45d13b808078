namespace Ravok.Game;

public enum TimerStatus
{
    Running = 0,

    /// <summary>Due; its callback waits for its turn.</summary>
    Closing = 1,

    /// <summary>Its callback is running.</summary>
    Triggering = 2,
    Closed = 3,
}

/// <summary>Gets the value with which the timer was started.</summary>
public delegate void TimerCallback(object? paraml);

/// <summary>One timer of <see cref="TimerMgr"/>. Remaining times are those of the last frame.</summary>
public sealed class TimerData
{
    /// <summary>A pause of the game moves the end: the player does not lose the time.</summary>
    public bool compensation;
    public object? paraml;
    public TimerCallback? callback;

    public int TimerID { get; internal set; }
    public long RemainTimeToMillsecond { get; private set; }
    public long EndTimestampToMillsecond { get; private set; }
    public long TotalTimeToMillSecond { get; private set; }
    public float TotalTimeToSecond { get; private set; }
    public TimerStatus Status { get; internal set; } = TimerStatus.Closed;
    public bool Pausing { get; private set; }

    /// <summary>Waits for its callback or its end.</summary>
    internal bool IsQueued { get; set; }

    public float RemainTimeToSecond => RemainTimeToMillsecond * 0.001f;
    public float EndTimestampToSecond => EndTimestampToMillsecond * 0.001f;
    public float Progress => 1 - RemainTimeToSecond / TotalTimeToSecond;

    internal void Start(long end, long now, float totalSeconds)
    {
        EndTimestampToMillsecond = end;
        RemainTimeToMillsecond = TotalTimeToMillSecond = end - now;
        TotalTimeToSecond = totalSeconds;
        Status = TimerStatus.Running;
    }

    /// <summary>True in the frame in which the timer has become due.</summary>
    internal bool Update(long now)
    {
        if (Pausing || Status != TimerStatus.Running) return false;
        RemainTimeToMillsecond = EndTimestampToMillsecond - now;
        if (RemainTimeToMillsecond > 0) return false;
        Status = TimerStatus.Closing;
        return true;
    }

    internal void Pause(long now)
    {
        if (Status != TimerStatus.Running || Pausing) return;
        Pausing = true;
        RemainTimeToMillsecond = EndTimestampToMillsecond - now;
    }

    internal void Continue(long now)
    {
        if (!Pausing) return;
        Pausing = false;
        if (compensation) EndTimestampToMillsecond = now + RemainTimeToMillsecond;
    }

    /// <summary>The next update takes the timer off the table.</summary>
    public void Close()
    {
        callback = null;
        Status = TimerStatus.Closed;
    }

    /// <inheritdoc cref="Close"/>
    public void Clear()
    {
        compensation = Pausing = false;
        TimerID = 0;
        callback = null;
        paraml = null;
        Status = TimerStatus.Closed;
    }
}
