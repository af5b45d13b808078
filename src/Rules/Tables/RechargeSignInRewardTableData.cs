namespace Ravok.Rules;

/// <summary>Id = row number.</summary>
public sealed class RechargeSignInRewardTableData : TableDataBase
{
    /// <summary>Day's items of the purchase streak.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public Article[]? reward;
}
