/*
 * Finds out who the player is and obtains a token that the game server accepts. A guest goes
 * straight to GenerateToken; a platform login first passes the permission check and the third
 * party. Both then connect, and RequestLogin offers the token. A refused token is renewed and
 * offered again, until MostRenewals is reached and the player is asked. The steps hand their
 * results on through PlayerModel.AccountData and the fields isRegister, currentPlatform and
 * renewedTokens, not as arguments.
 */
using Google.Protobuf;

namespace Ravok.Game;

// Steps 12 to 18: who the player is, and a token that the game server accepts.
public static partial class LaunchMgr
{
    public const int EventRegistered = 27;

    /// <summary>
    /// Three refused logins are dealt with unasked; the fourth brings up a dialog.
    /// </summary>
    const int MostRenewals = 3;
    const int TextLoginFailed = 224000006, TextOneMoment = 200000091, TextDataInCare = 200000092, TextTryShortly = 200000093, TextNoEntry = 200000088;
    const int TextBlocked = 200000089, TextGetHelp = 200000090;

    public static void ShowRegisterAccount()
    {
        Enter(LaunchProgress.RegisterAccount, "展示注册界面");
        launchUI?.ShowRegisterAccount();
    }

    /// <summary>The player has chosen how to log in; <see cref="Data.PlatformType.Nil"/> as a guest.</summary>
    public static void LoginButtonClickHandler(Data.PlatformType platform)
    {
        // A guest has no third party to ask, and so skips the permission check as well.
        if (platform == Data.PlatformType.Nil)
        {
            Debug.LogI("玩家选择游客登陆", Tag);
            GenerateToken();
            return;
        }

        // Kept in a field, because the check is answered later by a call without arguments.
        currentPlatform = platform;
        CheckUserPermissions(true);
    }

    public static void CheckUserPermissions(bool isNeedThirdPartyLogin)
    {
        Enter(LaunchProgress.CheckPermissions, "校验用户隐私权限");
        IsNeedThirdPartyLogin = isNeedThirdPartyLogin;
        // Returns no result: the launch waits until CheckUserPermissionsFinished is called, which
        // goes to the third party or, without need of it, straight to the game server.
        QZEngineCallNative.CheckPermission();
    }

    /// <summary>The hosting program has checked the privacy permissions.</summary>
    public static void CheckUserPermissionsFinished()
    {
        // The program may answer again after a relaunch has begun.
        if (CurrentProgress != LaunchProgress.CheckPermissions) return;
        Debug.LogI("校验用户隐私权限完成", Tag);
        Guarded(() =>
        {
            if (IsNeedThirdPartyLogin) ThirdPartyLogin(currentPlatform);
            else ConnectGameServer();
        });
    }

    public static void ThirdPartyLogin(Data.PlatformType platform)
    {
        Enter(LaunchProgress.ThirdPartyLogin, "第三方平台登录");
        // On success the account is compared with the stored one. On failure the message is shown
        // and the player is back at the choice of login.
        ThirdPartyMgr.LoginIntent(platform, OfThisRun<ThirdPartyInfo>(ThirdPartyLoginSuccessful), OfThisRun<string>(message =>
        {
            AnimMgr.ShowThirdLevelTip(message);
            ShowRegisterAccount();
        }));
    }

    public static void GenerateToken()
    {
        Enter(LaunchProgress.GenerateToken, "15.生成token");
        // A second press of the button would make a second account.
        launchUI?.ShowBackground();
        Network.GenerateTokenEvent request = CreateTokenRequest();
        // Only the request gets the random name; the stored account is not touched here.
        if (request.Nickname.Length == 0) request.Nickname = TableDataMgr.RandomNickName();
        WebRequestUtil.Post(WebServerAddress + Address_GenerateToken, request.ToByteArray(), ForThisRun(GenerateTokenCompleted));
    }

    /// <summary>The account and the device as every request for a token names them.</summary>
    public static Network.GenerateTokenEvent CreateTokenRequest() => new()
    {
        PlatformType = (Data.PlatformType)PlayerModel.AccountData.platformType,
        PlatformIdentity = PlayerModel.AccountData.platformId,
        Avatar = PlayerModel.AccountData.avatarUrl,
        Nickname = PlayerModel.AccountData.nickName,
        Tunnel = VersionData?.Id ?? 0,
        Version = QZEngineCallNative.GetAppVersion(),
        Device = QZEngineCallNative.GetDeviceInfo(),
        DeviceType = GameMgr.GetEquipmentType(),
        Country = QZEngineCallNative.GetDeviceCountry(),
        DeviceIdentity = QZEngineCallNative.GetEquipmentTag(),
        Channel = (uint)QZEngineCallNative.GetChannelId(),
    };

    public static void GenerateTokenCompleted(WebRequestUtil.ResponeData data)
    {
        if (!data.succeed || Read(Network.GenerateTokenResponse.Parser, data.bytes) is not { } reply)
        {
            // The text is logged for a failed request only. If the request succeeded, the bytes
            // were at fault, and Read has already logged why.
            Debug.LogE($"请求生成token错误：{(data.succeed ? "" : data.text)}", Tag);
            ShowRetry<CommonDialog_Small_1Button>(TextLoginFailed, GenerateToken);
            return;
        }

        // Kept until the login is accepted, when EnterUnlessBanned passes it to LoginComplete.
        isRegister = reply.IsRegister;
        if (isRegister) GameAnalysisMgr.GameAnalysisMethod(EventRegistered);
        switch (reply.Code)
        {
            case Network.GenerateTokenResponse.Types.Code.Success when reply.UserId == 0 || reply.Token.Length == 0:
                // An empty body reads as a success for nobody.
                Debug.LogE("请求生成token错误：", Tag);
                ShowRetry<CommonDialog_Small_1Button>(TextLoginFailed, GenerateToken);
                break;
            // Reached only with a user id and a token, since the guarded case above takes the
            // rest.
            case Network.GenerateTokenResponse.Types.Code.Success:
                Debug.LogI("玩家不需要进行实名认证，连接游戏服务器", Tag);
                // Has to come before the connection, as RequestLogin reads token and user id from
                // the account.
                PlayerModel.UpdateAccountData(reply.Token, (int)reply.UserId, reply.RegisterVersion, reply.DateOfBirth);
                ConnectGameServer();
                break;
            case Network.GenerateTokenResponse.Types.Code.NeedRealNameAuth:
                Debug.LogI("玩家需要进行实名认证，打开实名认证界面", Tag);
                // The launch waits for this window. It stores the account itself before it calls
                // back, so the callback only notes whether the account is new and connects.
                UIMgr.ShowUI<IDCardVerificationUICtrl>()?.RefreshUI(registered =>
                {
                    Debug.LogI("玩家实名认证成功，连接服务器", Tag);
                    isRegister = registered;
                    ConnectGameServer();
                });
                break;
            case Network.GenerateTokenResponse.Types.Code.DeviceBlocked:
                // GenerateToken has put up the bare background, so the choice of login has to be
                // brought back.
                launchUI?.ShowRegisterAccount();
                ShowBlocked();
                break;
            default:
                launchUI?.ShowRegisterAccount();
                break;
        }
    }

    /// <summary>
    /// Needs an open connection to the game server, and an account with token and user id. Besides
    /// the first login it serves as the retry after a renewed token and after a locked account.
    /// </summary>
    public static void RequestLogin()
    {
        Enter(LaunchProgress.RequestingLogin, "17.请求token登录");
        launchUI?.ShowBackground();
        GameNetMgr.Send<Network.TokenLoginResponse>((int)Cmd.LoginCmd.TokenLoginRequest, new Network.TokenLoginEvent
        {
            Token = PlayerModel.AccountData.token,
            Version = QZEngineCallNative.GetAppVersion(),
            Country = QZEngineCallNative.GetDeviceCountry(),
            Identity = QZEngineCallNative.GetEquipmentTag(),
            UserId = (uint)PlayerModel.AccountData.userId,
            AdIdentity = QZEngineCallNative.GetAdvertisingIdentifier(),
        }, data => Guarded(() => ResponseLogin(data)), canRepeated: true);
    }

    public static void ResponseLogin(InteractiveData<Network.TokenLoginResponse> data)
    {
        if (!IsAccepted(data) || data.responseData is not { } reply) return;
        switch (reply.Code)
        {
            case Network.TokenLoginResponse.Types.Code.Success:
                // An accepted token ends the row of refusals, so a later relaunch has its full
                // number of renewals again.
                renewedTokens = 0;
                EnterUnlessBanned(reply);
                break;
            case Network.TokenLoginResponse.Types.Code.DeviceBlocked:
                ShowBlocked();
                break;
            default:
                Debug.LogI("登录失败：token错误，重新请求token", Tag);
                // Compared before it is raised: at 0, 1 and 2 the launch helps itself, at 3 it
                // asks the player. If FindOwnVillage returns true, the login is sent again at
                // once; otherwise the token is renewed first.
                if (renewedTokens++ >= MostRenewals) ShowTokenRetry();
                else if (FindOwnVillage()) RequestLogin();
                else RegenerateToken();
                break;
        }
    }

    public static void RegenerateToken()
    {
        Enter(LaunchProgress.RegenerateToken, "18.重新生成Token");
        // Goes to the web server, not over the game connection, and names the account by its old
        // token and user id.
        WebRequestUtil.Post(WebServerAddress + Address_RenewToken, new Network.RenewTokenEvent
        {
            Token = PlayerModel.AccountData.token,
            UserId = (uint)PlayerModel.AccountData.userId,
            DeviceIdentity = QZEngineCallNative.GetEquipmentTag(),
        }.ToByteArray(), ForThisRun(RegenerateTokenTokenCompleted));
    }

    public static void RegenerateTokenTokenCompleted(WebRequestUtil.ResponeData data)
    {
        // One pattern covers bytes that do not parse, where Read gives null, and a reply with an
        // empty token, as an empty body would read.
        if (!data.succeed || Read(Network.RenewTokenResponse.Parser, data.bytes) is not { Token.Length: > 0 } reply)
        {
            Debug.LogE($"Token过期重新生成 错误：{(data.succeed ? "" : data.text)}，重新请求", Tag);
            ShowTokenRetry();
            return;
        }

        // Only token and register version are taken from the reply; user id and birthday are
        // carried over from the account.
        PlayerModel.UpdateAccountData(reply.Token, PlayerModel.AccountData.userId, reply.RegisterVersion, PlayerModel.AccountData.birthday);
        RequestLogin();
    }

    static void ThirdPartyLoginSuccessful(ThirdPartyInfo info)
    {
        PlayerAccountData account = PlayerModel.AccountData;
        // With the same platform and identity the stored token is used as it is. Should the server
        // refuse it, ResponseLogin takes care of the renewal.
        if (account.userId != 0 && account.platformType == (int)info.platform && account.platformId == info.platformId)
        {
            Debug.LogI("老玩家登录，校验第三方平台信息。无变更，连接服务器", Tag);
            ConnectGameServer();
            return;
        }

        if (account.userId != 0)
        {
            Debug.LogI("老玩家登录，校验第三方平台信息。有变更，重置账号数据，请求生成token", Tag);
            // The old account is reset before the new platform's data are written, so that the two
            // do not mix.
            PlayerModel.ResetAccountData();
        }
        else
        {
            Debug.LogI("新玩家登录，请求生成token", Tag);
        }

        PlayerModel.UpdateAccountData(info);
        GenerateToken();
    }

    static void EnterUnlessBanned(Network.TokenLoginResponse reply)
    {
        // A valid token is not enough: the ban is looked at after the login has succeeded, and
        // only the default status lets the launch go on to CompareDevice.
        switch (reply.Ban)
        {
            case Data.BanStatus.Default:
                QZEngineCallNative.LoginComplete(isRegister);
                Debug.LogI("登录成功", Tag);
                CompareDevice(reply.IsSameDevice);
                break;
            case Data.BanStatus.DataLock:
                // The dialog's button sends the same login again, so the player gets in once the
                // lock is lifted.
                UIMgr.ShowUI<CommonDialog_Middle_1Button>()?.RefreshUI(L10Mgr.GetText(TextOneMoment),
                    L10Mgr.GetText(TextDataInCare), L10Mgr.GetText(TextTryShortly), RequestLogin);
                break;
            default:
                ShowBlocked();
                break;
        }
    }

    static void ShowTokenRetry() => ShowRetry<CommonDialog_Middle_1Button>(TextLoginFailed, () =>
    {
        // Starting from zero gives the player's press a full round: three more refusals pass
        // before the dialog returns.
        renewedTokens = 0;
        RegenerateToken();
    });

    /// <summary>
    /// No step of the launch follows; the button leads to the contact window.
    /// </summary>
    static void ShowBlocked() => UIMgr.ShowUI<CommonDialog_Middle_1Button>()?.RefreshUI(
        L10Mgr.GetText(TextNoEntry), L10Mgr.GetText(TextBlocked), L10Mgr.GetText(TextGetHelp), () => UIMgr.ShowUI<ContactUsUICtrl>());

    /// <summary>Null for what is no such message.</summary>
    internal static T? Read<T>(MessageParser<T> parser, byte[]? bytes) where T : class, IMessage<T>
    {
        try
        {
            // Null bytes are read as an empty body, and that parses into a message of default
            // values, not into null. Callers therefore also test for a user id of 0 or an empty
            // token.
            return parser.ParseFrom(bytes ?? []);
        }
        catch (InvalidProtocolBufferException e)
        {
            // Only malformed messages end here; any other exception passes on to the caller.
            Debug.LogE(e.Message, Tag);
            return null;
        }
    }
}
