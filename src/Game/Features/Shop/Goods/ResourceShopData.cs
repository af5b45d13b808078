namespace Ravok.Game;

/// <summary>One kind of goods of the resource shop, with today's purchases and price.</summary>
public sealed class ResourceShopData : LocalDBBase
{
    public const int Sold = 1, Gift = 2;

    /// <summary>The row of the shop table.</summary>
    public int index;
    public int buyCount;
    public int diamondBuyCount;
    public bool unLockAnimationIsPlay = true;
    public int lockLevel;
    public Article article = new();
    public int price;
    public ShopTableData tableData = null!;

    public bool IsFreeGoods => tableData.price == 0;
    public bool IsUnlockGoods => PlayerModel.GameData.Level >= lockLevel;
    public bool IsHavePriceLimit => tableData.priceLimit > 0;
    public bool IsDynamicGoods => tableData.indexType == (int)ShopIndexType.DynamicShopItem;
    public bool IsExistBuyLimit => tableData.judgeTypeLimit > 0;

    /// <summary>Sold out for today.</summary>
    public bool IsBuyLimit => IsExistBuyLimit && buyCount >= tableData.buyLimit;
    public bool IsCanDiamondBuyAfterSoldOut => tableData.judgeDiamondBuy > 0;
    public bool IsDiamondBuyLimit => tableData.judgeDiamondLimit > 0 && diamondBuyCount >= tableData.diamondBuyLimit;

    /// <summary>Goods that have just come.</summary>
    public static ResourceShopData New(ShopTableData row, bool played) => new()
    {
        index = row.id,
        tableData = row,
        unLockAnimationIsPlay = played,
        lockLevel = row.unlockLevel,
        price = row.price,
        article = Portion(row, row.index.id),
    };

    /// <summary>Goods as the server knows them.</summary>
    public static ResourceShopData From(ShopTableData row, bool played, Data.ShopItem item)
    {
        ResourceShopData goods = New(row, played);
        goods.article = Portion(row, (int)item.Id);
        goods.buyCount = row.buyLimit - item.Count;
        if (goods.buyCount < 0) Debug.LogError($"错误！商品每日购买次数小于0{goods.buyCount}");
        goods.Raise(item.BuyCount);
        return goods;
    }

    /// <summary>Counts a purchase at the normal price.</summary>
    public void BuyShopData()
    {
        buyCount++;
        Raise(1);
    }

    /// <summary>Objects go singly: a purchase can report only one.</summary>
    static Article Portion(ShopTableData row, int id) => new(id, ComUtil.IsSupplies(id) ? row.index.count : 1);

    void Raise(int purchases)
    {
        price += tableData.costIncrease * purchases;
        if (IsHavePriceLimit) price = Math.Min(price, tableData.priceLimit);
    }
}
