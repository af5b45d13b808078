namespace Ravok.Rules;

/// <summary>Id = row number.</summary>
public sealed class RankingRewardsTableData : TableDataBase
{
    /// <summary>Final places covered, min to max inclusive.</summary>
    public Range rankingRange;

    /// <summary>Season reward for those places.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[] seasonReward;
}
