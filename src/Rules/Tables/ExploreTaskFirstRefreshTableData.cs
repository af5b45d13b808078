namespace Ravok.Rules;

/// <summary>Id = row number. No feature reads this table yet.</summary>
public sealed class ExploreTaskFirstRefreshTableData : TableDataBase
{
    /// <summary>Unused; tasks of a first refresh.</summary>
    [RowId(typeof(ExploreTaskTableData), Optional = true)]
    public List<int>? taskId;

    /// <summary>Unused; tasks of the refresh after it.</summary>
    [RowId(typeof(ExploreTaskTableData), Optional = true)]
    public List<int>? nextTaskId;
}
