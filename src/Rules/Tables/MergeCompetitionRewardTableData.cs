namespace Ravok.Rules;

/// <summary>Id = rank-reward id.</summary>
public sealed class MergeCompetitionRewardTableData : TableDataBase
{
    /// <summary>Contest ranks covered, min to max inclusive; equal = single rank.</summary>
    public Range rankingRange;

    /// <summary>Reward of the band.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public List<Article> reward;
}
