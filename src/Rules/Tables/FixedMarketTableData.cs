namespace Ravok.Rules;

/// <summary>Id = offer id. The first orders of a repaired trading post.</summary>
public sealed class FixedMarketTableData : TableDataBase
{
    /// <summary>Item and count offered.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public Article? items;

    /// <summary>Supply asked in return.</summary>
    public int needSupplyType;

    /// <summary>Amount asked in return.</summary>
    public int needSupplyCount;
}
