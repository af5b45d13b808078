using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ravok.Game;

/// <summary>
/// The desktop as a host. It has no accounts of outside platforms, no advertising and takes no money: purchases are confirmed on
/// a sheet of its own, cost nothing and are remembered until the game server has delivered them.
/// </summary>
public sealed class DesktopHost : INativeHost
{
    const string OrdersKey = "desktopOrders";

    /// <summary>"Linking the account failed."</summary>
    const int NoAccountText = 224000042;

    public NetworkReachability Reachability => NetworkReachability.ReachableViaLocalAreaNetwork;

    public void EnterGame(int uid, int level, string playerName, string serverHost, string allProductIdentifier, bool isSandbox) { }
    public void SetWebServerAddress(string serverHost) { }
    public void OpenNativeBrowser(string url) => Platform.OpenUrl(url);

    public void Restart() => Loop.Restart();

    public string GetAAID() => "";
    public string GetOAID() => "";
    public string GetAppVersion() => typeof(DesktopHost).Assembly.GetName().Version!.ToString(3);

    public string GetDeviceCountry() => Platform.Language.Split('-') switch
    {
        [_, .., { Length: 2 } region] => region.ToUpperInvariant(),
        ["zh", ..] => "CN",
        _ => "US"
    };


    /// <summary>Who reads neither of the game's languages is more likely to get along in English.</summary>
    public string GetDeviceLanguage() => Platform.SpeaksChinese ? "zh-CN" : "en";

    public string GetAndroidScreenSafeArea() => "";
    public int GetChannelID() => (int)Data.ChannelType.Nil;
    public string GetChannelName() => "Desktop";
    public bool ShowNativeQuitDialog() => false;
    public bool ShowNativePayDialog() => true;
    public int GetRechargePlatformId() => (int)Recharge.RechargePlatform.Nil;
    public int GetLoginPlatformId(int platform) => (int)Data.PlatformType.Nil;

    public void LoginIntent(int platform) => Answer(game => game.LoginIntentCallback_Failed(L10Mgr.GetText(NoAccountText)));
    public void LoginSilently(int platform) => LoginIntent(platform);
    public void CheckPermission() => Answer(game => game.CheckPermissionFinished(""));
    public void LoginComplete(bool register) { }

    public void CheckUnfinishedOrders()
    {
        if (Orders() is not { Count: > 0 } orders) return;
        string unfinished = string.Join('|', orders.Select(o => JsonSerializer.Serialize(new { orderId = o.Key })));
        Answer(game => game.CheckUnfinishedOrders_Callback(unfinished));
    }

    public void Purchase(int payPlatform, string userId, string payInfo)
    {
        JsonNode order = JsonNode.Parse(payInfo)!;
        if (UIMgr.ShowUI<PaymentSheetUICtrl>() is not { } sheet) Answer(game => game.EndPurchase(""));
        else sheet.Ask(order["productId"]!.ToString(), confirmed =>
        {
            if (confirmed is null) Answer(game => game.EndPurchase(""));
            else if (confirmed is false) Answer(game => game.PurchaseFailed(""));
            else Confirm(order["cpOrderNumber"]!.ToString(), userId);
        });
    }

    public void ContinueTicket(string ticketId)
    {
        if (Orders()[ticketId] is not { } userId) return;
        string receipt = DesktopReceipt.Of(long.Parse(ticketId, CultureInfo.InvariantCulture));
        string paid = JsonSerializer.Serialize(new { userId = userId.ToString(), orderId = ticketId, receipt });
        Answer(game => game.PurchaseSuccessful(paid));
    }

    public void DeleteTicket(string ticketId)
    {
        JsonObject orders = Orders();
        if (orders.Remove(ticketId)) Keep(orders);
    }

    public void ShipmentSuccessful(string rechargeType, string rechargePlatform, string productDetail) { }
    public void GotoRate() { }
    public void UpdateGame() { }
    public void PlayAds() { }
    public void LoadAds() { }

    /// <summary>The order is on the disk before anybody hears of it.</summary>
    void Confirm(string orderId, string userId)
    {
        JsonObject orders = Orders();
        orders[orderId] = userId;
        Keep(orders);
        ContinueTicket(orderId);
    }

    /// <summary>Paid and not delivered: user by order.</summary>
    static JsonObject Orders() => JsonNode.Parse(Preferences.GetString(OrdersKey, "{}"))!.AsObject();

    static void Keep(JsonObject orders)
    {
        Preferences.SetString(OrdersKey, orders.ToJsonString());
        Preferences.Save();
    }

    /// <summary>Callers count on having returned before the answer comes.</summary>
    static async void Answer(Action<QZNativeCallEngine> answer)
    {
        await Wait.NextFrame();
        if (QZNativeCallEngine.Instance.OrNull() is { } game) Guard.Run(answer, game);
    }
}
