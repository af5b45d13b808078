namespace Ravok.Rules;

/// <summary>Id = row number. What the trading post asks for when the player cannot make what an order wishes.</summary>
public sealed class MarketMaterialWeightTableData : TableDataBase
{
    /// <summary>Number of a trade group.</summary>
    public int tradingNumber;

    /// <summary>Weighted materials asked by orders.</summary>
    [RowId(typeof(VariableTableData), Optional = true)]
    public ItemRate[]? materialWeight;

    /// <summary>Unused; materials asked by orders.</summary>
    [RowId(typeof(VariableTableData), Optional = true)]
    public int[]? materialList;
}
