namespace Ravok.Rules;

/// <summary>Id = gift-pack id.</summary>
public sealed class LimitedPurchaseTableData : TableDataBase
{
    /// <summary>Pack title.</summary>
    [TextId(Optional = true)]
    public int productName;

    /// <summary>Unused here; designers' name.</summary>
    public string? name;

    /// <summary>2 daily, 3 weekly, 4 monthly pack.</summary>
    [EnumValue(typeof(Config.PurchaseType), Optional = true)]
    public int type;

    /// <summary>Unused here; designers' name of the kind.</summary>
    public string? typeName;

    /// <summary>Price factor, 0 none.</summary>
    public float discount;

    /// <summary>Product charged.</summary>
    [RowId(typeof(ProductIdTableData), Optional = true)]
    public int recharge_code;

    /// <summary>Purchases allowed per period.</summary>
    public int limitBuyCount;

    /// <summary>Crown experience.</summary>
    public int crownExp;

    /// <summary>Items in the pack.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public Article[]? rewards;

    /// <summary>Price label.</summary>
    [TextId(Optional = true)]
    public int priceText;

    /// <summary>Full price label.</summary>
    [TextId(Optional = true)]
    public int originalPriceText;

    /// <summary>Unused here.</summary>
    public int monsterCount;

    /// <summary>Unused here; weighted monsters.</summary>
    [RowId(typeof(MonsterTableData), Optional = true)]
    public ItemRate[]? monsterList;

    /// <summary>Unused here; description.</summary>
    public string? describe;
}
