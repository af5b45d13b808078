namespace Ravok.Rules;

/// <summary>Id = row number. No feature reads this table yet.</summary>
public sealed class RechargeSignInRewardTableData : TableDataBase
{
    /// <summary>Unused here; day's items of the purchase streak.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public Article[]? reward;
}
