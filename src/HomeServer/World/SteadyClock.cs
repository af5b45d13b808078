namespace Ravok.HomeServer;

/// <summary>The world's time, and by how many milliseconds it is ahead of the machine's.</summary>
readonly record struct ClockReading(long Milliseconds, long Lead);

/// <summary>
/// The one rule for all timers: the world's time never goes back. When the machine's clock is put back, the world's goes on from where it
/// was, so that no wait is ever longer than its period. A leap of more than a month that the stopwatch doesn't know is no time that has
/// passed: somebody has set the clock, and that counts from the next start on.
/// </summary>
sealed class SteadyClock
{
    public const long Day = 24 * Hour;

    /// <summary>No timer is longer; what a player stays away beyond it can pay off the lead.</summary>
    public const long LongestWait = 31 * Day;

    /// <summary>A lead that is this close to whole days moves midnight too little to matter.</summary>
    const long Unnoticed = 10 * Minute;

    const long Minute = 60_000, Hour = 60 * Minute, Night = 6 * Hour;

    readonly TimeProvider machine;
    readonly Lock gate = new();
    readonly long lead, started;

    /// <summary>The world's time when the stopwatch was started, and what it has missed since.</summary>
    long begun;

    long latest;

    public SteadyClock(TimeProvider machine, ClockReading saved)
    {
        this.machine = machine;
        // A clock that was set ahead during play has left the world behind, which catches up now.
        lead = Math.Max(0, saved.Lead);
        long away = Machine + lead - saved.Milliseconds;
        if (away > LongestWait) lead -= Math.Min(lead, away - LongestWait);
        // Days end at midnight again after the next night. It takes back the hours by which the world is ahead, or a clock that starts ahead each
        // evening would push the world a day further each time; a night that is shorter than these hours is made longer instead.
        if (away > Night) lead = lead % Day <= away ? lead - lead % Day : WholeDays(lead) * Day;
        (begun, started) = (Math.Max(saved.Milliseconds, Machine + lead), machine.GetTimestamp());
    }

    public ClockReading Reading
    {
        get
        {
            lock (gate)
            {
                long clock = Machine, now = begun + (long)machine.GetElapsedTime(started).TotalMilliseconds, missed = clock + lead - now;
                if (missed is > 0 and <= LongestWait) (begun, now) = (begun + missed, now + missed);
                latest = Math.Max(latest, now);
                return new(latest, latest - clock);
            }
        }
    }

    long Machine => machine.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>The days by which midnight stays midnight.</summary>
    public static long WholeDays(long lead) => (lead + Day - Unnoticed) / Day;
}
