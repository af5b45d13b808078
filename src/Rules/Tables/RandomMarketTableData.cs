namespace Ravok.Rules;

/// <summary>Id = order-template id. No feature reads this table yet.</summary>
public sealed class RandomMarketTableData : TableDataBase
{
    /// <summary>Unused; reward of an order.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public int items;

    /// <summary>Unused; count range of the reward.</summary>
    public Range? number;

    /// <summary>Unused; draw weight.</summary>
    public int weight;

    /// <summary>Unused; time limit.</summary>
    public int timeLimit;

    /// <summary>Unused; material asked.</summary>
    public int needItemType;

    /// <summary>Unused; amount range asked.</summary>
    public Range? needItemCount;

    /// <summary>Unused; lowest trading-post level.</summary>
    public int tradingStartLevel;

    /// <summary>Unused; highest trading-post level.</summary>
    public int tradingEndLevel;

    /// <summary>Unused; lowest bag level.</summary>
    public int backpackStartLevel;

    /// <summary>Unused; highest bag level.</summary>
    public int backpackEndLevel;

    /// <summary>Unused; trade group.</summary>
    public int tradingNumber;

    /// <summary>Unused; refresh that may draw the order.</summary>
    [EnumValue(typeof(Config.ShopRefreshType), Optional = true)]
    public int refreshType;

    /// <summary>Unused; unlock condition.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int unlockID;

    /// <summary>Unused; condition that ends its appearance.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int stopRefreshID;
}
