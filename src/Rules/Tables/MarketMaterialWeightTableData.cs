namespace Ravok.Rules;

/// <summary>Id = row number. No feature reads this table yet.</summary>
public sealed class MarketMaterialWeightTableData : TableDataBase
{
    /// <summary>Unused; number of a trade group.</summary>
    public int tradingNumber;

    /// <summary>Unused; weighted materials asked by orders.</summary>
    [RowId(typeof(VariableTableData), Optional = true)]
    public ItemRate[]? materialWeight;

    /// <summary>Unused; materials asked by orders.</summary>
    [RowId(typeof(VariableTableData), Optional = true)]
    public int[]? materialList;
}
