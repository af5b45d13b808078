namespace Ravok.Rules;

/// <summary>Id = row number. No feature reads this table yet.</summary>
public sealed class FixedLotteryTableData : TableDataBase
{
    /// <summary>Unused; item granted by a fixed draw.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public Article? Reward;
}
