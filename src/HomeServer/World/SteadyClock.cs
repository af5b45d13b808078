namespace Ravok.HomeServer;

/// <summary>The world's time, and by how many milliseconds it is ahead of the machine's.</summary>
readonly record struct ClockReading(long Milliseconds, long Lead);

/// <summary>
/// The one rule for all timers: the world's time never goes back. When the machine's clock is put back, the world's goes on from where it
/// was, so that no wait is ever longer than its period.
/// </summary>
sealed class SteadyClock
{
    public const long Day = 24 * Hour;

    /// <summary>A lead that is this close to whole days moves midnight too little to matter.</summary>
    public const long Unnoticed = 10 * Minute;

    /// <summary>No timer is longer; what a player stays away beyond it can pay off the lead.</summary>
    public const long LongestWait = 31 * Day;

    const long Minute = 60_000, Hour = 60 * Minute, Night = 6 * Hour;

    readonly TimeProvider machine;
    readonly Lock gate = new();
    ClockReading last;

    public SteadyClock(TimeProvider machine, ClockReading saved)
    {
        this.machine = machine;
        long lead = saved.Lead, away = Machine + lead - saved.Milliseconds;
        if (away > LongestWait) lead -= Math.Min(lead, away - LongestWait);
        // Days end at midnight again after the next night, which is made longer for it.
        if (away > Night && lead % Day > Unnoticed) lead += Day - lead % Day;
        last = saved with { Lead = lead };
    }

    public ClockReading Reading
    {
        get
        {
            lock (gate)
            {
                long now = Machine, lead = Math.Max(last.Lead, last.Milliseconds - now);
                return last = new(now + lead, lead);
            }
        }
    }

    long Machine => machine.GetUtcNow().ToUnixTimeMilliseconds();
}
