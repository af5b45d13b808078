namespace Ravok.Game;

/// <summary>Logs in with the account of an outside platform.</summary>
public static class ThirdPartyMgr
{
    /// <summary>The latest login; one object for the whole run.</summary>
    public static ThirdPartyInfo currentThirdPartInfo { get; private set; } = new();

    public static void Initialize() { }
    public static void LoginIntent(Data.PlatformType type, Action<ThirdPartyInfo>? successful, Action<string>? failed) => throw new NotImplementedException();
    public static void LoginSilently(Data.PlatformType type, Action<ThirdPartyInfo>? successful, Action<string>? failed) => throw new NotImplementedException();
    public static void Logout(Data.PlatformType type) { }
    public static void Share() { }
    public static void LoginSuccessful(string payload) => throw new NotImplementedException();
    public static void LoginFailed(string reason) => throw new NotImplementedException();
}
