namespace Ravok.Rules;

/// <summary>Id = row number. No feature reads this table yet.</summary>
public sealed class GuildTaskRankingRewardsTableData : TableDataBase
{
    /// <summary>Unused; reward for the places.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public Article[]? ItemList;

    /// <summary>Unused; places covered, min to max.</summary>
    public Range? ranking;

    /// <summary>Unused; label of the places.</summary>
    [TextId(Optional = true)]
    public int rangeText;

    /// <summary>Unused; title of the reward.</summary>
    [TextId(Optional = true)]
    public int tilteText;
}
