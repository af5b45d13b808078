namespace Ravok.Rules;

/// <summary>Id = offer id. No feature reads this table yet.</summary>
public sealed class FixedMarketTableData : TableDataBase
{
    /// <summary>Unused; item and count offered.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public Article? items;

    /// <summary>Unused; supply asked in return.</summary>
    public int needSupplyType;

    /// <summary>Unused; amount asked in return.</summary>
    public int needSupplyCount;
}
