namespace Ravok.Game;

/// <summary>
/// The game's one clock, which follows the game server's, and the timers on it. Callbacks run in the update, after all timers have been
/// looked at.
/// </summary>
[UpdateOrder(-300)]
public sealed class TimerMgr : Component
{
    const int FirstID = 1;

    static readonly Dictionary<int, TimerData> usingTimers = [];
    static GenericPool<TimerData> timerPool = new();

    // Ids, in the order of their turn.
    static readonly List<int> deleteWithCallbackList = [], deleteNoCallbackList = [];
    static readonly List<int> pauseWithCallbackList = [], pauseNoCallbackList = [];
    static int onlyID = FirstID;
    static long timestampMillisecond, synchronisedAt;

    static TimerMgr() => StaticState.OnReset(() =>
    {
        usingTimers.Clear();
        timerPool = new();
        deleteWithCallbackList.Clear();
        deleteNoCallbackList.Clear();
        pauseWithCallbackList.Clear();
        pauseNoCallbackList.Clear();
        onlyID = FirstID;
        timestampMillisecond = synchronisedAt = 0;
        EndOfDayTimestampMillsecond = EndOfWeekTimestampMillsecond = EndOfMonthTimestampMillisecond = 0;
        CurrentTimeZone = TimeZoneInfo.Utc;
        Initialize = false;
    });

    /// <summary>Server time; 0 until the first synchronisation.</summary>
    public static long TimestampMillisecond => Initialize ? timestampMillisecond + Clock.Milliseconds - synchronisedAt : 0;

    public static long TimestampSecond => TimestampMillisecond / 1000;

    /// <summary>The server's time zone; UTC until the first synchronisation.</summary>
    public static TimeZoneInfo CurrentTimeZone { get; set; } = TimeZoneInfo.Utc;

    /// <summary>The next midnight of the server.</summary>
    public static long EndOfDayTimestampMillsecond { get; set; }

    /// <summary>The next Monday, 00:00.</summary>
    public static long EndOfWeekTimestampMillsecond { get; set; }

    /// <summary>The first of the next month, 00:00.</summary>
    public static long EndOfMonthTimestampMillisecond { get; set; }

    public static long EndOfDayTimestampSecond => EndOfDayTimestampMillsecond / 1000;
    public static long EndOfWeekTimestampSecond => EndOfWeekTimestampMillsecond / 1000;
    public static long EndOfMonthTimestampSecond => EndOfMonthTimestampMillisecond / 1000;

    /// <summary>The clock has been synchronised.</summary>
    public static bool Initialize { get; set; }

    /// <summary>Sets the clock. Running timers keep their absolute ends.</summary>
    /// <param name="serverTimestamp">Milliseconds.</param>
    /// <param name="offset">The server's time zone in seconds east of UTC.</param>
    public static void ResetSeverTimestamp(long serverTimestamp, int offset)
    {
        Initialize = true;
        timestampMillisecond = serverTimestamp;
        synchronisedAt = Clock.Milliseconds;
        // A zone is told in whole minutes and lies within 14 hours; anything else would throw here and end the launch.
        TimeSpan zone = TimeSpan.FromMinutes(Math.Clamp(offset / 60, -14 * 60, 14 * 60));
        CurrentTimeZone = TimeZoneInfo.CreateCustomTimeZone("Server TimeZone", zone, "服务器时区", "服务器时区");
        UpdateSpecifyTimestamp();
    }

    /// <summary>The new timer's id; 0 when the period is not above 0.</summary>
    public static int StartTimerWithTimeInterval(float period, TimerCallback? callback, object? paraml = null, bool compensation = false) =>
        Start(period > 0, period, (long)(period * 1000), period, callback, paraml, compensation);

    /// <inheritdoc cref="StartTimerWithTimeInterval"/>
    public static int StartTimerWithMillsecondTimeInterval(float totalTime, TimerCallback? callback, object? paraml = null, bool compensation = false) =>
        Start(totalTime > 0, totalTime, (long)totalTime, totalTime / 1000, callback, paraml, compensation);

    /// <summary>Ends at a second of server time; 0 when that is not in the future.</summary>
    public static int StartTimerWithTimestamp(long timeStamp, TimerCallback? callback, object? paraml = null) =>
        Start(timeStamp - TimestampSecond >= 1, timeStamp, timeStamp * 1000 - TimestampMillisecond, timeStamp - TimestampSecond, callback, paraml, false);

    /// <summary>Ends at a millisecond of server time; 0 when that is not in the future.</summary>
    public static int StartTimerWithMillisecondTimestamp(long timeStamp, TimerCallback? callback, object? paraml = null) =>
        Start(timeStamp - TimestampMillisecond >= 1, timeStamp, timeStamp - TimestampMillisecond,
            (timeStamp - TimestampMillisecond) / 1000f, callback, paraml, false);

    /// <summary>Its callback does not run. Closing a timer from its own callback changes nothing.</summary>
    public static void Close(int timerID)
    {
        if (!usingTimers.TryGetValue(timerID, out TimerData? timer)) return;
        if (timer.Status == TimerStatus.Running)
        {
            timer.Close();
            JoinDeleteList(timerID, false);
        }
        else if (timer.Status == TimerStatus.Closing && deleteWithCallbackList.Remove(timerID))
        {
            deleteNoCallbackList.Add(timerID);
        }
    }

    /// <summary>Closes every timer without its callback.</summary>
    public static void Close()
    {
        foreach (TimerData timer in usingTimers.Values)
        {
            if (timer.Status != TimerStatus.Running) continue;
            timer.Close();
            JoinDeleteList(timer.TimerID, false);
        }

        Recycle(deleteNoCallbackList);
        Recycle(deleteWithCallbackList);
        Recycle(pauseNoCallbackList);
        Recycle(pauseWithCallbackList);
    }

    /// <summary>The application goes to the background: running timers freeze.</summary>
    public static void Pause()
    {
        long now = TimestampMillisecond;
        foreach (TimerData timer in usingTimers.Values) timer.Pause(now);
        Move(deleteNoCallbackList, pauseNoCallbackList);
        Move(deleteWithCallbackList, pauseWithCallbackList);
    }

    /// <summary>Frozen timers go on; what was due at the pause calls back now.</summary>
    public static void Continue()
    {
        long now = TimestampMillisecond;
        foreach (TimerData timer in usingTimers.Values) timer.Continue(now);
        Move(pauseNoCallbackList, deleteNoCallbackList);
        Move(pauseWithCallbackList, deleteWithCallbackList);
        Recycle(deleteNoCallbackList);
        Trigger();
    }

    /// <summary>Closed for an id that was never given or has been recycled.</summary>
    public static TimerStatus GetTimerStatus(int timerID) => usingTimers.TryGetValue(timerID, out TimerData? timer) ? timer.Status : TimerStatus.Closed;

    public static bool IsRunning(int timerID) => GetTimerStatus(timerID) != TimerStatus.Closed;

    /// <summary>Closes a timer that may be over already, and forgets its id.</summary>
    public static void Stop(ref int timerID)
    {
        if (IsRunning(timerID)) Close(timerID);
        timerID = 0;
    }

    public static TimerData? GetTimerData(int timerID) => usingTimers.GetValueOrDefault(timerID);

    public static float GetRemainTimeToSecond(int timerID)
    {
        if (!usingTimers.TryGetValue(timerID, out TimerData? timer)) return 0;
        return timer.Status != TimerStatus.Closed ? timer.RemainTimeToSecond : Refuse("获取计时器的剩余时间，，此计时器已关闭或暂停");
    }

    public static long GetRemainTimeToMillsecond(int timerID)
    {
        if (!usingTimers.TryGetValue(timerID, out TimerData? timer)) return Refuse("获取计时器的剩余时间，，此计时器不从在");
        return timer.Status == TimerStatus.Running ? timer.RemainTimeToMillsecond : Refuse("获取计时器的剩余时间，，此计时器已关闭或暂停");
    }

    public static float GetEndTimeToSecond(int timerID)
    {
        if (!usingTimers.TryGetValue(timerID, out TimerData? timer)) return Refuse("获取计时器的剩余时间，，此计时器不从在");
        return timer.Status != TimerStatus.Closed ? timer.EndTimestampToSecond : Refuse("获取计时器的剩余时间，，此计时器已关闭或暂停");
    }

    public static long GetEndTimeToMillsecond(int timerID)
    {
        if (!usingTimers.TryGetValue(timerID, out TimerData? timer)) return Refuse("获取计时器的剩余时间，，此计时器不从在");
        return timer.Status == TimerStatus.Running ? timer.EndTimestampToMillsecond : Refuse("获取计时器的结束时间，，此计时器已关闭或暂停");
    }

    protected override void Update()
    {
        long now = TimestampMillisecond;
        if (Initialize && now >= EndOfDayTimestampMillsecond) UpdateSpecifyTimestamp();
        foreach ((int id, TimerData timer) in usingTimers)
        {
            if (timer.Update(now)) JoinDeleteList(id, true);
            // Closed on its record instead of here: nobody else would ever take it off the table.
            else if (timer is { Status: TimerStatus.Closed, IsQueued: false }) JoinDeleteList(id, false);
        }

        Recycle(deleteNoCallbackList);
        Trigger();
    }

    static int Start<T>(bool valid, T given, long length, float totalSeconds, TimerCallback? callback, object? paraml, bool compensation)
    {
        if (!valid)
        {
            Debug.LogError($"计时器的计时时间存在问题，建议开启计时器之前先判断一下是否有必要开启计时器：{given}");
            return 0;
        }

        TimerData timer = timerPool.GetInstance();
        timer.TimerID = ++onlyID;
        timer.callback = callback;
        timer.paraml = paraml;
        timer.compensation = compensation;
        long now = TimestampMillisecond;
        timer.Start(now + length, now, totalSeconds);
        usingTimers.Add(onlyID, timer);
        return onlyID;
    }

    static void UpdateSpecifyTimestamp()
    {
        DateTime today = TimeUtil.ConvertTimestampToDateTime_Second(TimestampSecond, CurrentTimeZone).Date;
        int toMonday = today.DayOfWeek == DayOfWeek.Sunday ? 1 : 8 - (int)today.DayOfWeek;
        EndOfDayTimestampMillsecond = TimeUtil.ConverDateTimeToTimestamp_Millsecond(today.AddDays(1), CurrentTimeZone);
        EndOfWeekTimestampMillsecond = TimeUtil.ConverDateTimeToTimestamp_Millsecond(today.AddDays(toMonday), CurrentTimeZone);
        EndOfMonthTimestampMillisecond = TimeUtil.ConverDateTimeToTimestamp_Millsecond(today.AddDays(1 - today.Day).AddMonths(1), CurrentTimeZone);
    }

    static void JoinDeleteList(int timerID, bool triggerCallback)
    {
        if (!usingTimers.TryGetValue(timerID, out TimerData? timer)) return;
        if (timer.IsQueued)
        {
            Debug.LogError(triggerCallback ? "将计时器重复加入回调列表" : "将计时器重复的加入没有回调列表中");
            return;
        }

        timer.IsQueued = true;
        (triggerCallback ? deleteWithCallbackList : deleteNoCallbackList).Add(timerID);
    }

    static void Trigger()
    {
        while (deleteWithCallbackList.Count > 0)
        {
            int id = deleteWithCallbackList[0];
            deleteWithCallbackList.RemoveAt(0);
            if (!usingTimers.TryGetValue(id, out TimerData? timer)) continue;
            timer.Status = TimerStatus.Triggering;
            try
            {
                timer.callback?.Invoke(timer.paraml);
            }
            catch (Exception e)
            {
                // One feature's error must not hold up the others' timers.
                Log.Exception(e);
            }

            // The callback may have closed all timers.
            if (usingTimers.ContainsKey(id)) RecycleTimer(id);
        }
    }

    static void Recycle(List<int> queue)
    {
        foreach (int id in queue) RecycleTimer(id);
        queue.Clear();
    }

    static void RecycleTimer(int timerID)
    {
        if (!usingTimers.Remove(timerID, out TimerData? timer))
        {
            Debug.LogError("要回收的计时器不在使用列表中");
            return;
        }

        timer.Clear();
        timer.IsQueued = false;
        timerPool.RecycleInstance(timer);
    }

    static void Move(List<int> from, List<int> to)
    {
        to.AddRange(from);
        from.Clear();
    }

    static int Refuse(string reason)
    {
        Debug.LogError(reason);
        return 0;
    }
}
