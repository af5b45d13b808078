/*
 * Checks timers, countdowns, the server clock and the formatting of times. The constructor puts a
 * TimerMgr into the scene and sets its clock, after which Loop.Advance moves time and fires
 * callbacks. These add their argument to called, so the list shows who was called and in what
 * order. After starts a timer that reports its own id.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class TimerTests : GameTest
{
    /// <summary>
    /// Midnight UTC on Monday, 3 June 2024, in milliseconds; eight hours later on the clock in the
    /// zone used here.
    /// </summary>
    const long Start = 1_717_372_800_000;

    readonly List<object?> called = [];

    public TimerTests()
    {
        new SceneObject("Clock").Add<TimerMgr>();
        TimerMgr.ResetSeverTimestamp(Start, 8 * 3600);
    }

    [Fact]
    public void Timers_call_back_once_each_in_the_frame_in_which_they_are_due()
    {
        int first = After(1), second = After(1), closed = After(1), refused = After(0);
        // A timer of zero length is refused with 0 and uses up no id, which is why the next one
        // below gets 5.
        Assert.Equal([2, 3, 4, 0], [first, second, closed, refused]);
        TimerMgr.Close(closed);
        Loop.Advance(0.9f);
        Assert.Empty(called);
        Loop.Advance(0.2f);
        Assert.Equal([first, second], called.Cast<int>());
        Assert.Equal(TimerStatus.Closed, TimerMgr.GetTimerStatus(first));
        Assert.Equal(5, After(1));
    }

    [Fact]
    public void A_callback_may_close_and_start_timers_and_fail()
    {
        // Filled in only after the closing callback is set up; the lambda reads the variable when
        // it runs.
        int victim = 0;
        TimerMgr.StartTimerWithTimeInterval(0.1f, _ => throw new InvalidOperationException("one feature"));
        TimerMgr.StartTimerWithTimeInterval(0.1f, _ =>
        {
            TimerMgr.Close(victim);
            // Started while due timers are being worked off. It must wait for the next frame,
            // however short it is.
            After(0.001f);
        });
        victim = After(0.1f);
        int unharmed = After(0.1f);
        // Goes frame by frame to stop right where the first call arrives; the limit of 20 frames
        // ends the test if none does.
        int due = 0;
        while (called.Count == 0 && due++ < 20) Loop.Advance(1 / 60f);
        // All four timers fell due together: one threw, one closed the victim, and the last was
        // still called.
        Assert.Equal([unharmed], called.Cast<int>());
        Loop.Advance(1 / 60f);
        Assert.Equal(2, called.Count);
        Assert.DoesNotContain(victim, called.Cast<int>());
        Assert.Contains(Console, line => line.Contains("one feature"));
    }

    [Fact]
    public void Who_closes_the_record_closes_the_timer()
    {
        int timer = After(5);
        // Closes the timer through its record instead of its id; a frame later the manager has
        // dropped it.
        TimerMgr.GetTimerData(timer)!.Close();
        Loop.Advance(0.05f);
        Assert.Null(TimerMgr.GetTimerData(timer));
        Loop.Advance(6);
        Assert.Empty(called);
    }

    [Fact]
    public void A_pause_costs_only_timers_without_compensation()
    {
        // The final argument asks for compensation: the time spent paused is then added to the
        // timer.
        int compensated = TimerMgr.StartTimerWithTimeInterval(10, Note, "kept", true), plain = TimerMgr.StartTimerWithTimeInterval(10, Note, "passed");
        Loop.Advance(6);
        TimerMgr.Pause();
        Loop.Advance(60);
        // 6 of the 10 seconds were used before the pause, so 4 remain although 60 have passed.
        Assert.Equal(4, TimerMgr.GetRemainTimeToSecond(compensated), 0.05f);
        TimerMgr.Continue();
        Loop.Advance(0.05f);
        Assert.Equal(["passed"], called);
        Assert.Equal(TimerStatus.Closed, TimerMgr.GetTimerStatus(plain));
        Loop.Advance(4);
        Assert.Equal(["passed", "kept"], called);
    }

    [Fact]
    public void A_late_answer_does_not_turn_the_clock_back()
    {
        const long Asked = Start + 300_000;
        using ManualResetEventSlim onItsWay = new();
        using Peer server = new(request =>
        {
            if (request.cmd != (int)Cmd.AccessCmd.GetTimeRequest) return Peer.Reply(request);
            // Holds back the time answer until the test sets the event, so it arrives late with an
            // old timestamp.
            onItsWay.Wait();
            return Peer.Reply(request, new Network.ServerTimeResponse { Timestamp = Asked, Offset = 8 * 3600 });
        });
        Join(server);
        GameMgr.ResetTime(Start, 8 * 3600);
        Pass(299);
        Loop.Advance(4);
        Assert.Equal(1, GameNetMgr.Unhandled);
        onItsWay.Set();
        AwaitAnswers();
        Loop.Step();
        Assert.Equal(0, GameNetMgr.Unhandled);
        // By now 303 seconds have passed and the clock stands 3 seconds beyond Asked. Taking over
        // the late timestamp as it is would set it back by those 3 seconds.
        Assert.InRange(TimerMgr.TimestampMillisecond, Asked + 3_000, Asked + 4_000);
    }

    [Fact]
    public void Days_weeks_and_months_end_in_the_servers_zone()
    {
        // Monday, 08:00 there.
        Assert.Equal([At(4), At(10), At(1, 7)],
            [TimerMgr.EndOfDayTimestampMillsecond, TimerMgr.EndOfWeekTimestampMillsecond, TimerMgr.EndOfMonthTimestampMillisecond]);
        // One second into Sunday: day and week now end at the same midnight, that of Monday the
        // 10th.
        TimerMgr.ResetSeverTimestamp(At(9) + 1_000, 8 * 3600);
        Assert.Equal([At(10), At(10)], [TimerMgr.EndOfDayTimestampMillsecond, TimerMgr.EndOfWeekTimestampMillsecond]);
        // 20 ms before the week ends, so that time running on crosses the boundary without another
        // reset.
        TimerMgr.ResetSeverTimestamp(At(10) - 20, 8 * 3600);
        Loop.Advance(0.1f);
        Assert.Equal([At(11), At(17)], [TimerMgr.EndOfDayTimestampMillsecond, TimerMgr.EndOfWeekTimestampMillsecond]);

        // Midnight at the start of the given day in the zone eight hours ahead of UTC, in Unix
        // milliseconds.
        static long At(int day, int month = 6) => new DateTimeOffset(2024, month, day, 0, 0, 0, TimeSpan.FromHours(8)).ToUnixTimeMilliseconds();
    }

    [Fact]
    public void Summer_time_counts_in_zones_that_have_it()
    {
        // Summer time runs from 1 April to 1 October and adds an hour to a zone already one ahead
        // of UTC. Noon UTC thus reads 13:00 in January and 14:00 in July, and converting back must
        // take off the same amount.
        TimeZoneInfo.TransitionTime spring = TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 2, 0, 0), 4, 1);
        TimeZoneInfo.TransitionTime autumn = TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 3, 0, 0), 10, 1);
        TimeZoneInfo zone = TimeZoneInfo.CreateCustomTimeZone("Here", TimeSpan.FromHours(1), "Here", "Here", "Here in summer",
            [TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1), spring, autumn)]);
        foreach ((int month, int hour) in new[] { (1, 13), (7, 14) })
        {
            long noon = new DateTimeOffset(2024, month, 5, 12, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
            DateTime shown = TimeUtil.ConvertTimestampToDateTime_Second(noon, zone);
            Assert.Equal(new DateTime(2024, month, 5, hour, 0, 0), shown);
            Assert.Equal(noon, TimeUtil.ConverDateTimeToTimestamp_Second(shown, zone));
        }
    }

    [Fact]
    public void Countdowns_restart_and_end_soon_when_their_time_has_passed()
    {
        TimeFormData countdown = new();
        countdown.Init(3);
        countdown.StartTiming(Note);
        // The second start replaces the first: after a stop at 2 seconds left and a restart, one
        // call arrives, not two.
        countdown.StartTiming(Note);
        Loop.Advance(1);
        countdown.StopTiming();
        Assert.False(countdown.IsOpen);
        Assert.Equal(2, countdown.RemainTime, 0.05f);
        countdown.RecoverTiming(Note);
        Loop.Advance(2.1f);
        Assert.Equal([0], called);
        Assert.True(countdown.TimeArrive);
        // No time is left, yet the callback still comes, shortly afterwards and not within the
        // call.
        countdown.StartTiming(Note);
        Loop.Advance(0.15f);
        Assert.Equal(2, called.Count);
    }

    [Fact]
    public void A_countdown_ends_at_its_moment_however_long_the_game_was_minimised()
    {
        TimeFormData countdown = new();
        countdown.Init(30);
        countdown.StartTiming(Note);
        PersonLeaderboardData.StartSeasonTimers(new() { EndTime = TimerMgr.TimestampSecond + 30 }, Note, Note);
        // The pause of 100 s outlasts both terms of 30 s, so what is due has to come in the single
        // frame after Continue.
        TimerMgr.Pause();
        Loop.Advance(100);
        TimerMgr.Continue();
        Loop.Step();
        Assert.Equal(2, called.Count);
    }

    /// <summary>
    /// Hours are trimmed only when they are zero, whole days are dropped (90000 s is 25 hours and
    /// reads 01:00:00), and negative values read as zero. 59.9996 already counts as a minute while
    /// 59.9994 does not. A null text only demands that the call returns.
    /// </summary>
    [Theory]
    [InlineData(0, true, "00:00")]
    [InlineData(0, false, "00:00:00")]
    [InlineData(59.9996f, true, "01:00")]
    [InlineData(59.9994f, true, "00:59")]
    [InlineData(3725, true, "01:02:05")]
    [InlineData(90000, true, "01:00:00")]
    [InlineData(-5, true, "00:00")]
    [InlineData(float.MaxValue, true, null)]
    public void Durations_read_like_clocks(float seconds, bool trim, string? text)
    {
        string shown = TimeUtil.ConvertSecondsToDateTime_Colon(seconds, trim);
        if (text != null) Assert.Equal(text, shown);
    }

    /// <summary>
    /// The id is known only once the timer runs, so it is written into the record afterwards and
    /// reaches NoteOwn as its argument. A refused timer gives 0.
    /// </summary>
    int After(float seconds) => TimerMgr.StartTimerWithTimeInterval(seconds, NoteOwn, null) is var id && id != 0 && TimerMgr.GetTimerData(id) is { } timer
        ? (int)(timer.paraml = id)
        : 0;

    void NoteOwn(object? paraml) => called.Add(paraml);

    void Note(object? paraml) => called.Add(paraml);
}
