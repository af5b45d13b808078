namespace Ravok.Rules;

/// <summary>Periods that follow each other without a gap, whether anybody is there at their ends or not.</summary>
public static class Periods
{
    /// <summary>The first end after a moment, when one of the others is known.</summary>
    public static long EndAfter(long now, long end, long period) => now < end ? end : end + ((now - end) / period + 1) * period;
}
