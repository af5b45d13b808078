namespace Ravok.Rules;

/// <summary>Id = stage id.</summary>
public sealed class MergeCompetitionStageRewardTableData : TableDataBase
{
    /// <summary>Contest score at which the stage can be claimed.</summary>
    public int needPoints;

    /// <summary>Stage reward; the first entry counts.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public List<Article> reward;
}
