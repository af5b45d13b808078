namespace Ravok.Rules;

/// <summary>Id = order-template id. The trading post's orders are drawn from these.</summary>
public sealed class RandomMarketTableData : TableDataBase
{
    /// <summary>Reward of an order.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public int items;

    /// <summary>Count range of the reward.</summary>
    public Range? number;

    /// <summary>Draw weight.</summary>
    public int weight;

    /// <summary>Time limit.</summary>
    public int timeLimit;

    /// <summary>Material asked.</summary>
    public int needItemType;

    /// <summary>Amount range asked.</summary>
    public Range? needItemCount;

    /// <summary>Lowest trading-post level.</summary>
    public int tradingStartLevel;

    /// <summary>Highest trading-post level.</summary>
    public int tradingEndLevel;

    /// <summary>Lowest bag level.</summary>
    public int backpackStartLevel;

    /// <summary>Highest bag level.</summary>
    public int backpackEndLevel;

    /// <summary>Trade group.</summary>
    public int tradingNumber;

    /// <summary>Unused; refresh that may draw the order.</summary>
    [EnumValue(typeof(Config.ShopRefreshType), Optional = true)]
    public int refreshType;

    /// <summary>Unlock condition.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int unlockID;

    /// <summary>Condition that ends its appearance.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int stopRefreshID;
}
