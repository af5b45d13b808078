namespace Ravok.Rules;

/// <summary>Id = stage id.</summary>
public sealed class NoviceTaskRewardTableData : TableDataBase
{
    /// <summary>Claimed novice tasks at which the stage pays.</summary>
    public int needTime;

    /// <summary>Reward of the stage.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[] reward;
}
