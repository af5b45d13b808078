namespace Ravok.Game;

/// <summary>One thing that the trap shop sells, and how many of it the player has bought.</summary>
public sealed class ShopBuildingData(DefensiveShopTableData row)
{
    public readonly DefensiveShopTableData defensiveShopTableData = row;

    /// <summary>How many have been bought.</summary>
    public int remainingCount;

    public Article Price => new(defensiveShopTableData.currency, defensiveShopTableData.price);

    public MapObjectTableData Goods => TableDataMgr.GetSingleMapObjectTableData(defensiveShopTableData.objectId.id)!;

    /// <summary>The level from which the shop has it.</summary>
    public int UnlockLevel => TableDataMgr.GetSingleMapObjectTableData(defensiveShopTableData.unlockShopId)!.level;

    /// <summary>How many may be bought in all, at the shop's present level.</summary>
    public int Limit => defensiveShopTableData.buildLimit.Find(limit => limit.id == ShopBuildingModel.curLevel)?.count ?? 0;

    public bool isLock => ShopBuildingModel.curLevel < UnlockLevel;

    public bool isSellOut => remainingCount >= Limit;
}
