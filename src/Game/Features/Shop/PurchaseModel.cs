using System.Globalization;

namespace Ravok.Game;

/// <summary>Purchases with real money through the hosting program's store.</summary>
public sealed class PurchaseModel : IModel
{
    /// <summary>The server has verified an order and its reward has been added.</summary>
    public static Action<Recharge.OrderItemInfo>? Event_PurchaseComplete;

    static PurchaseModel() => StaticState.OnReset(() => Event_PurchaseComplete = null);

    /// <summary>The player has spent real money before.</summary>
    public static bool IsPurchasedPlayer => false;

    /// <summary>The player has bought this row of the purchase table.</summary>
    public static bool HasPurchased(int purchaseId) => false;

    /// <summary>Starts a purchase; <see cref="Event_PurchaseComplete"/> tells of its end.</summary>
    public static void Purchase(Recharge.RechargeItemType itemType, int commodityId, int purchaseCodeId, int extraValue) { }

    /// <summary>Tells the hosting program who plays.</summary>
    public static void EnterGame() => QZEngineCallNative.EnterGame(
        PlayerModel.AccountData.userId, PlayerModel.GameData.Level, PlayerModel.AccountData.nickName, LaunchMgr.WebServerAddress,
        string.Join('|', TableDataMgr.GetAllProductIdTableData().Select(row => row.id.ToString(CultureInfo.InvariantCulture))), !GameConfig.IsRelease);

    public static void VerifyOrder(string userId, string orderId, string receipt) { }

    public static void RestoreOrder(long orderId) { }

    public static void PurchaseFailed(string reason) => Debug.LogWarning(reason);

    public static void CompletePurchase() { }

    public static void VerifyOrderCallBack(InteractiveData interactiveData) { }
}
