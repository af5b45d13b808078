namespace Ravok.Game;

/// <summary>
/// The time that a battle goes by, whatever its speed. It stands still while nobody can see the battle: a minimised window, a sleeping
/// computer, a lost connection.
/// </summary>
static class BattleClock
{
    /// <summary>What a frame may last at most; longer gaps are pauses.</summary>
    const long LongestFrame = TimeSpan.TicksPerSecond / 2;

    static long lastFrame;

    static BattleClock() => StaticState.OnReset(() => (Ticks, lastFrame, IsPaused) = (0, 0, false));

    /// <summary>Each 100 ns long.</summary>
    public static long Ticks { get; private set; }

    public static long Milliseconds => Ticks / TimeSpan.TicksPerMillisecond;

    public static bool IsPaused { get; set; }

    /// <summary>Once a frame.</summary>
    public static void Step()
    {
        long now = Clock.Ticks;
        if (!IsPaused && Clock.TimeScale != 0) Ticks += Math.Min(now - lastFrame, LongestFrame);
        lastFrame = now;
    }
}
