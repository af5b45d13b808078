namespace Ravok.Rules;

/// <summary>Id = ordinal of the draw within one recruitment offer.</summary>
public sealed class RecruitTableData : TableDataBase
{
    /// <summary>Currency icon beside the costs (3 or 15); payment is always diamonds.</summary>
    [RowId(typeof(VariableTableData))]
    public int consumableType;

    /// <summary>Diamond cost at rate 1, 2 and 3.</summary>
    public int[] consumable;
}
