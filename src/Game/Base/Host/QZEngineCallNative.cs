/*
 * Forwards the game's requests to the current Host and adds facts from Platform, GameConfig and
 * HashUtil. Device facts are returned directly, while login, permission and purchase results come
 * on a later frame. A purchase goes from GetPayInfo through Purchase to its answer and ends with
 * FinishTicket, which makes the host drop the order. A few calls do nothing or hand back their
 * argument.
 */
using System.Text.Json;

namespace Ravok.Game;

/// <summary>
/// Calls into the program that hosts the game: device facts, login, purchases. Main thread only; answers come to
/// <see cref="QZNativeCallEngine"/>.
/// </summary>
public static class QZEngineCallNative
{
    /// <summary>
    /// The first two places are filled with empty texts, and the bars stay, so the positions hold:
    /// ids A and D give "|||A|D|", and a host without the first id gives "||||D|".
    /// </summary>
    const string EquipmentTag = "|{0}|{1}|{2}|{3}|";
    const string NoIdentifier = "00000000-0000-0000-0000-000000000000";
    const int ChannelThatUpdatesItself = 28;

    /// <summary>
    /// A reset puts a fresh DesktopHost in place of whatever was assigned, so any other host has to
    /// be set again afterwards.
    /// </summary>
    static QZEngineCallNative() => StaticState.OnReset(() => Host = new DesktopHost());

    /// <summary>
    /// Must not be null, since the forwarding calls use it unchecked.
    /// </summary>
    public static INativeHost Host { get; set; } = new DesktopHost();

    public static NetworkReachability NetworkReachability => Host.Reachability;

    public static void EnterGame(int uid, int level, string playerName, string serverHost, string allProductIdentifier, bool isSandbox) =>
        Host.EnterGame(uid, level, playerName, serverHost, allProductIdentifier, isSandbox);
    public static void SetWebServerAddress(string serverHost) => Host.SetWebServerAddress(serverHost);
    public static void OpenNativeBrowser(string url) => Host.OpenNativeBrowser(url);
    public static void RestartApplication() => Host.Restart();

    /// <summary>The device's identity at the servers.</summary>
    public static string GetEquipmentTag() => string.Format(EquipmentTag, "", "", Host.GetAAID(), Platform.DeviceId);

    /// <summary>Empty when the device keeps it to itself.</summary>
    public static string GetAdvertisingIdentifier()
    {
        string given = Host.GetOAID();
        // An empty answer and NoIdentifier both count as no id and get no prefix; "abc" becomes
        // "OAID_abc".
        string identifier = given is "" or NoIdentifier ? "" : "OAID_" + given;
        Log.Info("原生端获取到的OAID为：" + given);
        Log.Info("最终广告标识符：" + identifier);
        return identifier;
    }

    public static string GetAppVersion() => Host.GetAppVersion();
    public static string GetDeviceCountry() => Host.GetDeviceCountry();
    public static string GetDeviceLanguage() => Host.GetDeviceLanguage();
    public static string GetAndroidScreenSafeArea() => Host.GetAndroidScreenSafeArea();
    public static int GetChannelId() => Host.GetChannelID();
    public static string GetChannelName() => Host.GetChannelName();
    public static string GetDeviceInfo() => $"{Platform.DeviceModel}-{Platform.OperatingSystem}";
    public static string GetFileMD5(string filePath) => HashUtil.ComputeMD5(filePath);
    public static string GetIPV6Address(string host) => host;
    public static string GetAndroidAnalyticsKey() => GameConfig.Config.analyticsKey;
    /// <summary>
    /// Release builds report the host's channel name; all others share the one name "Test".
    /// </summary>
    public static string GetAndroidAnalyticsChannelId() => GameConfig.IsRelease ? GetChannelName() : "Test";

    public static bool ShowNativeQuitDialog() => Host.ShowNativeQuitDialog();
    public static bool ShowNativePayDialog() => Host.ShowNativePayDialog();

    /// <summary>A <see cref="Recharge.RechargePlatform"/>.</summary>
    public static int GetRechargePlatform() => Host.GetRechargePlatformId();

    /// <summary>A <see cref="Data.PlatformType"/>; 0 means a guest account.</summary>
    public static int GetLoginPlatform(int platform) => Host.GetLoginPlatformId(platform);

    public static void LoginIntent(int platform) => Host.LoginIntent(platform);
    public static void LoginSilently(int platform) => Host.LoginSilently(platform);

    public static void CheckPermission()
    {
        Host.CheckPermission();
        // Has an effect only when an attribution Sdk is attached and this channel's app has a
        // token.
        AttributionMgr.Start();
    }

    public static void LoginComplete(bool register) => Host.LoginComplete(register);
    public static void Logout(int platform) { }
    public static void Share() { }

    /// <summary>
    /// DesktopHost answers only when it has stored orders, so a caller must not wait for a reply.
    /// </summary>
    public static void CheckUnfinishedTickets() => Host.CheckUnfinishedOrders();

    /// <summary>The host finds the ticket's id in <paramref name="payInfo"/>.</summary>
    public static void Purchase(int payPlatform, string userId, string ticketId, string payInfo) => Host.Purchase(payPlatform, userId, payInfo);

    /// <summary>What the store has to know about a purchase.</summary>
    public static string GetPayInfo(ProductIdTableData product, long orderId, string orderMessage) => JsonSerializer.Serialize(new
    {
        productId = product.googlePlayProductId,
        cpOrderNumber = orderId,
        orderAmount = product.priceCN,
        product.productName,
        productDesc = product.productDescription,
        serverParam = orderMessage
    });

    /// <summary>
    /// Call it only after delivery: until then the stored order is what lets CheckUnfinishedTickets
    /// report the purchase again after a restart.
    /// </summary>
    public static void FinishTicket(string ticketId) => Host.DeleteTicket(ticketId);
    /// <summary>
    /// DesktopHost reports a stored order as paid once more, with a receipt made from its id; for
    /// an unknown id it stays silent.
    /// </summary>
    public static void ContinueTicket(string ticketId) => Host.ContinueTicket(ticketId);

    /// <summary>An order that the server does not know any more.</summary>
    public static void DeleteTicket(string ticketId) => Host.DeleteTicket(ticketId);

    /// <summary>Hosts keep what has not been delivered, whatever developers forget here.</summary>
    public static void ClearTickets() { }

    /// <summary>
    /// Both enumerations travel by member name, so renaming a member changes what the host
    /// receives.
    /// </summary>
    public static void ShipmentSuccessful(Recharge.RechargeItemType rechargeType, Recharge.RechargePlatform rechargePlatform, string productDetail) =>
        Host.ShipmentSuccessful(rechargeType.ToString(), rechargePlatform.ToString(), productDetail);

    public static void GotoRate() => Host.GotoRate();

    /// <summary>
    /// On the one channel that updates itself the host does the work and the address is ignored;
    /// elsewhere the address is opened.
    /// </summary>
    public static void UpdateGame(string address)
    {
        if (GetChannelId() == ChannelThatUpdatesItself) Host.UpdateGame();
        else Platform.OpenUrl(address);
    }

    public static void PlayAds() => Host.PlayAds();
    public static void LoadAds() => Host.LoadAds();
}
