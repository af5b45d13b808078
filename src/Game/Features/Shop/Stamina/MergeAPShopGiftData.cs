namespace Ravok.Game;

/// <summary>One of the stamina shop's three rows of gifts, which are bought in order and begin anew each day.</summary>
public sealed class MergeAPShopGiftData(APPackageType type)
{
    public readonly APPackageType aPPackageType = type;

    /// <summary>Rows bought today, each once.</summary>
    public readonly List<int> purchasedGiftList = [];
    public readonly List<StrengthPurchaseTableData> tableDatas = [];

    /// <summary>The gift on offer; the last one when all have been bought.</summary>
    public StrengthPurchaseTableData CurrentTable => tableDatas[Math.Min(purchasedGiftList.Count, tableDatas.Count - 1)];

    public Article Price => new(CurrentTable.costType, CurrentTable.cost);

    public int MaxBuyCount => tableDatas.Count(row => row.unlockLevel <= PlayerModel.GameData.Level);

    public int LeftBuyCount => Math.Max(0, MaxBuyCount - purchasedGiftList.Count);

    public bool IsBuyLimit => aPPackageType != APPackageType.noLimitBuyGift && LeftBuyCount == 0;

    /// <param name="bought">What the server knows of today; null for a new day.</param>
    public void InitAPGiftData(Data.ApGiftData? bought)
    {
        tableDatas.Clear();
        tableDatas.AddRange(TableDataMgr.GetAllStrengthPurchaseTableData().Where(row => row.packageType == (int)aPPackageType));
        purchasedGiftList.Clear();
        purchasedGiftList.AddRange(bought?.PurchasedList.Select(id => (int)id).Distinct() ?? []);
    }

    public void BuyGiftData()
    {
        if (!purchasedGiftList.Contains(CurrentTable.id)) purchasedGiftList.Add(CurrentTable.id);
    }
}
