namespace Ravok.Game;

/// <summary>One purchase with real money that is under way.</summary>
public sealed class PurchaseItemData
{
    public Recharge.RechargeItemType purchaseType;
    public Recharge.RechargePlatform purchasePlatform;
    public int commodityId;

    /// <summary>0 until the server has made the order.</summary>
    public long orderId;

    /// <summary>Null for what is free.</summary>
    public ProductIdTableData? purchaseCode;
}
