namespace Ravok.Rules;

/// <summary>Id = real-money offer (commodity id of its orders).</summary>
public sealed class PurchaseTableData : TableDataBase
{
    /// <summary>Unused; product title.</summary>
    [TextId(Optional = true)]
    public int productName;

    /// <summary>Unused; designers' name.</summary>
    public string? name;

    /// <summary>Kind of offer; the diamond store lists 6 and 7.</summary>
    [EnumValue(typeof(Config.PurchaseType))]
    public int type;

    /// <summary>Unused; designers' name of the kind.</summary>
    public string? typeName;

    /// <summary>Unused; icon name.</summary>
    public string? productIcon;

    /// <summary>Unused.</summary>
    public int tag;

    /// <summary>Unused.</summary>
    public int tagName;

    /// <summary>Diamonds in the offer, shown as its content.</summary>
    public int diamondCount;

    /// <summary>Days added to the month card.</summary>
    public int continueDays;

    /// <summary>Month card's reward per daily claim; the first two are shown.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[]? dailyReward;

    /// <summary>Price label.</summary>
    [TextId(Optional = true)]
    public int priceText;

    /// <summary>Unused; discounted price label.</summary>
    [TextId(Optional = true)]
    public int discountPriceText;

    /// <summary>Unused; full price label.</summary>
    [TextId(Optional = true)]
    public int originalPriceText;

    /// <summary>Worth as a multiple of the price (2 = 200 %); 0 shows no badge.</summary>
    public float discount;

    /// <summary>Product charged; without such a row the offer is free.</summary>
    [RowId(typeof(ProductIdTableData), Optional = true)]
    public int productId;

    /// <summary>Unused; product charged at a discount.</summary>
    [RowId(typeof(ProductIdTableData), Optional = true)]
    public int discountProductId;

    /// <summary>Purchases allowed; 0 unlimited.</summary>
    public int limitBuyCount;

    /// <summary>Crown experience that comes with the offer.</summary>
    public int crownExp;

    /// <summary>Items listed and granted with the offer.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[]? reward;

    /// <summary>Unused.</summary>
    public int monsterCount;

    /// <summary>Unused; weighted monsters.</summary>
    [RowId(typeof(MonsterTableData), Optional = true)]
    public ItemRate[]? monsterList;

    /// <summary>Unused.</summary>
    public int unlock;
}
