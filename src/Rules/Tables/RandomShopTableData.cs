namespace Ravok.Rules;

/// <summary>Id = goods id named by the server.</summary>
public sealed class RandomShopTableData : TableDataBase
{
    /// <summary>Object that one purchase gives.</summary>
    [RowId(typeof(MapObjectTableData))]
    public int items;

    /// <summary>Unused; draw weight.</summary>
    public int weight;

    /// <summary>Unused; lowest player level.</summary>
    public int startLevel;

    /// <summary>Unused; highest player level.</summary>
    public int endLevel;

    /// <summary>Price of one purchase; 0 free gift.</summary>
    public int price;

    /// <summary>Currency paid.</summary>
    [RowId(typeof(VariableTableData))]
    public int currency;

    /// <summary>Unused; purchase limit range (the server states it).</summary>
    public Range? buyCount;

    /// <summary>Unused; refresh that may draw the goods.</summary>
    [EnumValue(typeof(Config.ShopRefreshType), Optional = true)]
    public int refreshType;

    /// <summary>Unused; object that must be collected.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int needItemIndex;

    /// <summary>Unused; object that must be missing.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int notFound;
}
