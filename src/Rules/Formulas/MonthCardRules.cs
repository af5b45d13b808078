namespace Ravok.Rules;

/// <summary>How long a month card runs.</summary>
public static class MonthCardRules
{
    const long Day = 86400;

    /// <summary>The second in which a card ends after days were added: a new one counts today as its first day.</summary>
    /// <param name="runningUntil">0 without a card.</param>
    public static long EndAfter(long runningUntil, int days, long endOfToday) => runningUntil == 0 ? endOfToday + (days - 1) * Day : runningUntil + days * Day;
}
