namespace Ravok.Game;

/// <summary>Logs in with the account of an outside platform. The latest start gets the answer, whoever caused it.</summary>
public static class ThirdPartyMgr
{
    static Action<ThirdPartyInfo>? Callback_LoginSuccessful;
    static Action<string>? Callback_LoginFailed;

    static ThirdPartyMgr() => StaticState.OnReset(() =>
    {
        Callback_LoginSuccessful = null;
        Callback_LoginFailed = null;
        currentThirdPartInfo = new();
    });

    /// <summary>The latest login; one object for the whole run.</summary>
    public static ThirdPartyInfo currentThirdPartInfo { get; private set; } = new();

    public static void Initialize() { }

    public static void LoginIntent(Data.PlatformType type, Action<ThirdPartyInfo>? successful, Action<string>? failed)
    {
        Debug.Log($"发起第三方平台{type}显式登录。");
        Start(type, successful, failed);
        LoginIntentOnTheDevice(type);
    }

    /// <summary>For developers without a host: succeeds at once, with a name made of the platform and the player's number.</summary>
    public static void LoginIntentOnTheEdiotr(Data.PlatformType type, Action<ThirdPartyInfo>? successful)
    {
        Start(type, successful, null);
        string name = $"{type}_{PlayerModel.AccountData.userId}";
        Debug.Log("编辑器下第三方登录成功；获得信息:" + JsonHelper.ToJson(Fill(name, name, GameConfig.Config.developerAvatar)));
        successful?.Invoke(currentThirdPartInfo);
    }

    /// <summary>For a host that hands over the account's parts instead of one text.</summary>
    public static void FacebookLoginSuccessedHandler(string id, string name, string avatarUrl) => Callback_LoginSuccessful?.Invoke(Fill(id, name, avatarUrl));

    /// <summary>Without asking the player; only one platform can.</summary>
    public static void LoginSilently(Data.PlatformType type, Action<ThirdPartyInfo>? successful, Action<string>? failed)
    {
        Debug.Log($"发起第三方平台{type}静默登录。");
        Start(type, successful, failed);
        if (type == Data.PlatformType.Google) QZEngineCallNative.LoginSilently((int)type);
        else LoginFailed("");
    }

    public static void Logout(Data.PlatformType type) { }

    public static void Share() { }

    public static void LoginSuccessful(string payload)
    {
        Debug.Log($"第三方登录{currentThirdPartInfo.platform}成功,返回内容：{payload}");
        if (QZNativeCallEngine.Read(payload, "id", "nickName", "avatarUrl") is not [var id, var nickName, var avatarUrl])
        {
            LoginFailed("");
            return;
        }
        Fill(id, nickName == "" ? TableDataMgr.RandomNickName() : nickName, avatarUrl);
        Callback_LoginSuccessful?.Invoke(currentThirdPartInfo);
    }

    public static void LoginFailed(string reason)
    {
        Debug.Log($"第三方登录{currentThirdPartInfo.platform}失败,返回内容：{reason}");
        Callback_LoginFailed?.Invoke(reason);
    }

    static void LoginIntentOnTheDevice(Data.PlatformType type)
    {
        if (Enum.IsDefined(type)) QZEngineCallNative.LoginIntent((int)type);
        else LoginFailed("");
    }

    static ThirdPartyInfo Fill(string id, string nickName, string avatarUrl)
    {
        (currentThirdPartInfo.platformId, currentThirdPartInfo.nickName, currentThirdPartInfo.avatarUrl) = (id, nickName, avatarUrl);
        return currentThirdPartInfo;
    }

    static void Start(Data.PlatformType type, Action<ThirdPartyInfo>? successful, Action<string>? failed)
    {
        currentThirdPartInfo.platform = type;
        Callback_LoginSuccessful = successful;
        Callback_LoginFailed = failed;
    }
}
