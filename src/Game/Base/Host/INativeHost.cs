namespace Ravok.Game;

/// <summary>
/// The program around the game: the device, its store and its accounts. Calls come on the main thread and return at once; what takes
/// longer is answered on a later frame through the scene object "QZNativeCallEngine". Ids, platforms and payloads are those of the wire.
/// </summary>
public interface INativeHost
{
    NetworkReachability Reachability { get; }

    void EnterGame(int uid, int level, string playerName, string serverHost, string allProductIdentifier, bool isSandbox);
    void SetWebServerAddress(string serverHost);
    void OpenNativeBrowser(string url);
    void Restart();

    /// <summary>The device's id for this maker's programs.</summary>
    string GetAAID();

    /// <summary>The device's id for advertisers.</summary>
    string GetOAID();
    string GetAppVersion();

    /// <summary>Two letters.</summary>
    string GetDeviceCountry();
    string GetDeviceLanguage();

    /// <summary>Empty, or the insets left, top, right, bottom in pixels.</summary>
    string GetAndroidScreenSafeArea();

    /// <summary>A <see cref="Data.ChannelType"/>.</summary>
    int GetChannelID();
    string GetChannelName();

    /// <summary>True when the host asks the player itself.</summary>
    bool ShowNativeQuitDialog();

    /// <summary>True when the host lets the player choose how to pay.</summary>
    bool ShowNativePayDialog();
    int GetRechargePlatformId();
    int GetLoginPlatformId(int platform);

    void LoginIntent(int platform);
    void LoginSilently(int platform);
    void CheckPermission();
    void LoginComplete(bool register);

    void CheckUnfinishedOrders();
    void Purchase(int payPlatform, string userId, string payInfo);
    void DeleteTicket(string ticketId);
    void ContinueTicket(string ticketId);
    void ShipmentSuccessful(string rechargeType, string rechargePlatform, string productDetail);

    void GotoRate();
    void UpdateGame();
    void PlayAds();
    void LoadAds();
}
