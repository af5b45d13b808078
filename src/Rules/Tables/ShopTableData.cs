namespace Ravok.Rules;

/// <summary>Id = goods id of the resource shop.</summary>
public sealed class ShopTableData : TableDataBase
{
    /// <summary>1 sold for currency, 2 free gift; others cannot be bought.</summary>
    public int way;

    /// <summary>1 fixed goods listed by the game, 2 goods sent by the server.</summary>
    [EnumValue(typeof(Config.ShopIndexType))]
    public int indexType;

    /// <summary>Goods and count handed over per purchase.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article index;

    /// <summary>2 resource goods, 1 gold for diamonds (never listed).</summary>
    [EnumValue(typeof(Config.ShopGoodsType))]
    public int type;

    /// <summary>Player level from which the goods can be bought.</summary>
    public int unlockLevel;

    /// <summary>First price of the day, in currency; 0 free.</summary>
    public int price;

    /// <summary>Ceiling of the rising price; 0 shows none.</summary>
    public int priceLimit;

    /// <summary>Price rise per purchase.</summary>
    public int costIncrease;

    /// <summary>Currency paid.</summary>
    [RowId(typeof(VariableTableData))]
    public int currency;

    /// <summary>Any one unlocked in the handbook offers the goods; [] always.</summary>
    [RowId(typeof(MapObjectTableData))]
    public List<int> unlockNeedItemId;

    /// <summary>Purchases per day when judgeTypeLimit is 1.</summary>
    public int buyLimit;

    /// <summary>Diamond purchases after selling out, when judgeDiamondLimit is 1.</summary>
    public int diamondBuyLimit;

    /// <summary>Diamonds for one purchase after selling out.</summary>
    public int diamondPrice;

    /// <summary>1 or more: buyLimit applies; 0 no daily limit.</summary>
    public int judgeTypeLimit;

    /// <summary>Above 0: sold-out goods still sell for diamondPrice.</summary>
    public int judgeDiamondBuy;

    /// <summary>1 or more: diamondBuyLimit applies.</summary>
    public int judgeDiamondLimit;

    /// <summary>Group number passed on to the server.</summary>
    public int group;
}
