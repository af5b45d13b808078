/*
 * Gives game code one static, stateless surface towards the host, passing mostly plain ints and
 * strings. Login and purchase calls return void, so a caller cannot read their outcome at the
 * call. Four members are settled in managed code: GetFileMD5 hashes through HashUtil,
 * GetIPV6Address returns its argument, and Logout and Share return at once without effect.
 */
namespace Ravok.Game;

/// <summary>Calls into the program that hosts the game: device facts, login, purchases. Main thread only; answers come to <see cref="QZNativeCallEngine"/>.</summary>
public static class QZEngineCallNative
{
    public static NetworkReachability NetworkReachability => throw new NotImplementedException();

    /// <summary>
    /// The three strings stand side by side, so the compiler accepts them in a wrong order; named
    /// arguments make a call easier to check.
    /// </summary>
    public static void EnterGame(int uid, int level, string playerName, string serverHost, string allProductIdentifier, bool isSandbox) => throw new NotImplementedException();
    public static void SetWebServerAddress(string serverHost) => throw new NotImplementedException();
    public static void OpenNativeBrowser(string url) => throw new NotImplementedException();
    public static void RestartApplication() => throw new NotImplementedException();
    public static string GetEquipmentTag() => throw new NotImplementedException();
    public static string GetAdvertisingIdentifier() => throw new NotImplementedException();
    public static string GetAppVersion() => throw new NotImplementedException();
    public static string GetDeviceCountry() => throw new NotImplementedException();
    public static string GetDeviceLanguage() => throw new NotImplementedException();
    public static string GetAndroidScreenSafeArea() => throw new NotImplementedException();
    public static int GetChannelId() => throw new NotImplementedException();
    public static string GetChannelName() => throw new NotImplementedException();
    public static bool ShowNativeQuitDialog() => throw new NotImplementedException();
    public static bool ShowNativePayDialog() => throw new NotImplementedException();
    public static int GetRechargePlatform() => throw new NotImplementedException();
    public static int GetLoginPlatform(int platform) => throw new NotImplementedException();
    public static void LoginIntent(int platform) => throw new NotImplementedException();
    public static void LoginSilently(int platform) => throw new NotImplementedException();
    public static void CheckPermission() => throw new NotImplementedException();
    public static void LoginComplete(bool register) => throw new NotImplementedException();
    public static void CheckUnfinishedTickets() => throw new NotImplementedException();
    /// <summary>
    /// User, ticket and pay info are all strings in a row, so a swapped pair compiles.
    /// FinishTicket, ContinueTicket and DeleteTicket take a ticketId too.
    /// </summary>
    public static void Purchase(int payPlatform, string userId, string ticketId, string payInfo) => throw new NotImplementedException();
    public static void FinishTicket(string ticketId) => throw new NotImplementedException();
    public static void ContinueTicket(string ticketId) => throw new NotImplementedException();
    public static void ShipmentSuccessful(Recharge.RechargeItemType rechargeType, Recharge.RechargePlatform rechargePlatform, string productDetail) => throw new NotImplementedException();
    public static void GotoRate() => throw new NotImplementedException();
    public static void UpdateGame(string address) => throw new NotImplementedException();
    public static void PlayAds() => throw new NotImplementedException();
    public static void LoadAds() => throw new NotImplementedException();
    public static void DeleteTicket(string ticketId) => throw new NotImplementedException();
    public static void ClearTickets() => throw new NotImplementedException();
    /// <summary>
    /// Accepts any number and changes nothing, so the login held in
    /// ThirdPartyMgr.currentThirdPartInfo stays as it was.
    /// </summary>
    public static void Logout(int platform) { }
    public static void Share() { }

    public static string GetDeviceInfo() => throw new NotImplementedException();
    /// <summary>
    /// Gives 32 lower-case hexadecimal digits, also for a file of zero bytes, and an empty string
    /// when the file does not exist. Compare it with lower-case text or ignore case. A file that
    /// exists but cannot be opened makes File.OpenRead throw, and that exception reaches the
    /// caller.
    /// </summary>
    public static string GetFileMD5(string filePath) => HashUtil.ComputeMD5(filePath);
    /// <summary>
    /// No lookup or conversion takes place: a host name stays a name and an IPv4 address stays
    /// IPv4, so callers must accept either form.
    /// </summary>
    public static string GetIPV6Address(string host) => host;
    public static string GetAndroidAnalyticsKey() => throw new NotImplementedException();
    public static string GetAndroidAnalyticsChannelId() => throw new NotImplementedException();
}
