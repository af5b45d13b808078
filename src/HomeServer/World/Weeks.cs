namespace Ravok.HomeServer;

/// <summary>A calendar that never runs out: periods of whole weeks that begin on a Monday.</summary>
static class Weeks
{
    public const int Day = 86400, DaysOfWeek = 7;

    /// <summary>The first Monday since 1970 began.</summary>
    const int FirstMonday = 4;

    /// <summary>The second in which the running period of so many days began.</summary>
    public static long StartOfWeeks(this World world, int days) => world.EndOfDay - Day * (1 + (world.Day(world.Now) - FirstMonday) % days);

    /// <summary>The second in which the next Monday begins.</summary>
    public static long EndOfWeek(this World world) => world.StartOfWeeks(DaysOfWeek) + DaysOfWeek * Day;

    /// <summary>Counts the weeks since 1970 began.</summary>
    public static long Week(this World world) => (world.Day(world.Now) - FirstMonday) / DaysOfWeek + 1;
}
