namespace Ravok.Rules;

/// <summary>Id = row number. No feature reads this table yet.</summary>
public sealed class NonObjectTableData : TableDataBase
{
    /// <summary>Unused; free outputs per day.</summary>
    public int maxDailyFreeOutput;

    /// <summary>Unused.</summary>
    public int way;

    /// <summary>Unused; chance.</summary>
    public int chance;

    /// <summary>Unused; count range.</summary>
    public Range? num;

    /// <summary>Unused; starting level.</summary>
    public int startLevel;
}
