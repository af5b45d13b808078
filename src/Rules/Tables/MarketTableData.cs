namespace Ravok.Rules;

/// <summary>Id = trading-post level.</summary>
public sealed class MarketTableData : TableDataBase
{
    /// <summary>Order slots open at this level.</summary>
    public int capacity;

    /// <summary>Handbook objects; any one unlocked allows repairing the ruin.</summary>
    [RowId(typeof(MapObjectTableData))]
    public int[]? unlockNeedItemId;

    /// <summary>Price of leaving this level: upgrade, or repair for the ruin's row.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[]? consumables;

    /// <summary>Building object that stands for this level.</summary>
    [RowId(typeof(MapObjectTableData))]
    public int marketId;
}
