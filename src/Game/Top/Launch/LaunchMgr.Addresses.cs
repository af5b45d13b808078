/*
 * Holds the paths that are appended to WebServerAddress, and takes the game server's address
 * apart. A path is joined as it stands, so it has to bring its own leading slash.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Ravok.Game;

// Paths of the web API; each follows WebServerAddress.
public static partial class LaunchMgr
{
    public const string Address_VersionControl = "/api/v1/tool/checkVersion/";
    public const string Address_Announcement = "/api/v1/tool/announcement";
    public const string Address_GenerateToken = "/api/v1/token/generate";
    public const string Address_RenewToken = "/api/v1/token/renew";
    public const string Address_Token_UserId_Debug = "/api/v1/debug/getTokenByUserId";
    public const string Address_Token_Platform_Debug = "/api/v1/debug/getTokenByPlatform";
    public const string Address_Account_Login = "/api/v1/debug/login";
    public const string Address_BindThirdParty = "/api/v1/account/bind";
    public const string Address_LogoutAccount = "/api/v1/account/delete";
    public const string Address_RealNameAuth = "/api/v1/token/realNameAuthRegister";
    public const string Address_UploadEvent = "/track/report";
    public const string Address_ExchangedCode = "/api/v1/tool/use-redemption-code";
    public const string Address_SendValidateCode = "/phone/send";
    public const string Address_BindPhoneNumber = "/phone/bind";

    /// <summary>Takes host:port apart; an empty host and port 0 when it is written otherwise.</summary>
    public static (string host, int port) ParseURL(string url)
    {
        Match match = HostAndPort().Match(url);
        // Digits beyond the range of an int match the pattern but fail here, and take the same way
        // out as an address without a port.
        if (match.Success && int.TryParse(match.Groups[2].ValueSpan, CultureInfo.InvariantCulture, out int port)) return (match.Groups[1].Value, port);
        Debug.LogError("从地址中解析出主机与端口失败：" + url);
        return ("", 0);
    }

    /// <summary>
    /// The first group is greedy, so the last colon before digits parts the two: "a:1:20" gives
    /// "a:1" and 20. The pattern is not anchored at the end, so "host:9000/x" gives 9000.
    /// </summary>
    [GeneratedRegex(@"(.+):(\d+)")]
    private static partial Regex HostAndPort();
}
