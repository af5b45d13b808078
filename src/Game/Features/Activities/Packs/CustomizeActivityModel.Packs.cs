namespace Ravok.Game;

// Daily, weekly and monthly packs. The shop keeps them; their tab and their fetching belong here.
public sealed partial class CustomizeActivityModel
{
    public static LimitedGiftPackageActiveData? LimitedGiftPackageActiveData { get; private set; }

    public static void BuyLimitedGiftPackage(Recharge.OrderItemInfo orderItem)
    {
        ShopModel.RechargeGiftPackageHandler(orderItem);
        RequestLimitedGiftPackageData().Forget();
    }

    /// <param name="param">The kind of pack whose period has ended.</param>
    public static void RequestLimitGiftPackDataOnTimeOver(object? param)
    {
        (param as LimitedGiftPackTypeData)?.ResetLimitPackageData();
        RequestLimitedGiftPackageData().Forget();
    }

    static async Task RequestLimitedGiftPackageData()
    {
        if (await FetchBackstage() is not { } running) return;
        if (running.LimitPurchaseData is { } packs) LoadServerData_LimitedGiftPackageActiveData(packs);
        SortAndTell();
    }

    static void LoadServerData_LimitedGiftPackageActiveData(Data.LimitPurchaseData limitPurchase)
    {
        List(LimitedGiftPackageActiveData ??= new());
        ShopModel.InitLimitGiftPackStore(limitPurchase, RequestLimitGiftPackDataOnTimeOver);
        if (limitPurchase.LimitPurchase.Count == 0) Drop(LimitedGiftPackageActiveData);
    }
}
