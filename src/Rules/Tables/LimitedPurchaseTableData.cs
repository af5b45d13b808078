namespace Ravok.Rules;

/// <summary>Id = gift-pack id. No feature reads this table yet.</summary>
public sealed class LimitedPurchaseTableData : TableDataBase
{
    /// <summary>Unused here; pack title.</summary>
    [TextId(Optional = true)]
    public int productName;

    /// <summary>Unused here; designers' name.</summary>
    public string? name;

    /// <summary>Unused here; 2 daily, 3 weekly, 4 monthly pack.</summary>
    [EnumValue(typeof(Config.PurchaseType), Optional = true)]
    public int type;

    /// <summary>Unused here; designers' name of the kind.</summary>
    public string? typeName;

    /// <summary>Unused here; price factor, 0 none.</summary>
    public float discount;

    /// <summary>Unused here; product charged.</summary>
    [RowId(typeof(ProductIdTableData), Optional = true)]
    public int recharge_code;

    /// <summary>Unused here; purchases allowed per period.</summary>
    public int limitBuyCount;

    /// <summary>Unused here; crown experience.</summary>
    public int crownExp;

    /// <summary>Unused here; items in the pack.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public Article[]? rewards;

    /// <summary>Unused here; price label.</summary>
    [TextId(Optional = true)]
    public int priceText;

    /// <summary>Unused here; full price label.</summary>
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
