/*
 * Lets developers choose servers, log in as a given account, clear the account and cut the
 * connection on purpose. OnCreated restores the saved choices, wires the controls and then follows
 * the launch progress, which decides when the login rows are visible. Both logins validate their
 * input and meet in AskForToken, which posts the request, stores the token and goes on to the game
 * server. Server choices are saved on every change through the shared config.
 */
using Google.Protobuf;

namespace Ravok.Game;

/// <summary>The console's page for servers, other accounts and broken connections.</summary>
public sealed class DebugUI_AccountSubInterface : Component
{
    const string RegisterPath = "/api/v1/debug/register";
    /// <summary>
    /// In seconds; the last option of the internetTest list names the same number in its text.
    /// </summary>
    const float LateCut = 5;

    [Authored] public Button clearAccountButton = null!, accountLoginBtn = null!, thirdPartyLoginBtn = null!;
    [Authored] public Button registerAccountBtn = null!, reviewerLoginBtn = null!;
    [Authored] public Toggle accounmentToggle = null!, allUIToggle = null!;
    [Authored] public Dropdown gameServer = null!, resourceServer = null!, internetTest = null!;
    [Authored] public InputField accountInput = null!, thirdPartyInput = null!;

    DebugAccountConfig config = new();

    /// <summary>
    /// The order must match the options given to internetTest, because the chosen index is cast to
    /// this enum.
    /// </summary>
    enum InternetTest { None, Rollback, NoRollback, AtNextStep, Later }

    protected override void OnCreated()
    {
        config = PlayerProfile.LoadAccountConfig();
        gameServer.SetOptions(LaunchMgr.Web_Server_List.Select(preset => Literal.Of(preset.name)));
        resourceServer.SetOptions(LaunchMgr.Asset_Server_List.Select(preset => Literal.Of(preset.name)));
        internetTest.SetOptions(
            [Literal.Of("断线测试"), Literal.Of("断线重连(回滚)"), Literal.Of("断线重连(不回滚)"), Literal.Of("下次操作断线重连"), Literal.Of("5秒后断线重连")]);
        // A saved index may point past a list that has become shorter; it then falls back to the
        // first preset.
        gameServer.Value = config.gameServer < gameServer.Options.Count ? config.gameServer : 0;
        resourceServer.Value = config.resourceServer < resourceServer.Options.Count ? config.resourceServer : 0;
        accounmentToggle.IsOn = config.accountmentToggle;

        // Subscribed after the saved values are set, so restoring them does not write the config
        // back halfway.
        gameServer.Changed += _ => SaveChoices();
        resourceServer.Changed += _ => SaveChoices();
        accounmentToggle.Changed += _ => SaveChoices();
        internetTest.Changed += OnInternetTestDropDownChanged;
        // On means hidden: the toggle switches off the root of the game's windows.
        allUIToggle.Changed += hide => UIMgr.UIRoot.Object.Active = !hide;
        clearAccountButton.Clicked += OnClearAccountButtonClick;
        accountLoginBtn.Clicked += OnAccountLoginBtnClick;
        thirdPartyLoginBtn.Clicked += OnThiedPartyLgoinBtnClick;
        registerAccountBtn.Clicked += OnRegisterAccountBtnClick;
        reviewerLoginBtn.Clicked += () => UIMgr.ShowUI<ReviewerLoginUICtrl>();

        accounmentToggle.Object.Active = allUIToggle.Object.Active = !GameConfig.IsExperience;
        // The server lists and the connection test are hidden in both special builds, while the
        // two toggles above are hidden only in the experience build.
        gameServer.Object.Active = resourceServer.Object.Active = internetTest.Object.Active = !GameConfig.IsExperience && !GameConfig.IsAdCreatives;
        registerAccountBtn.Object.Active = reviewerLoginBtn.Object.Active = false;
        LaunchMgr.Event_OnLaunchProgressChanged += OnLaunchProgressChanged;
        // The event tells only of later changes, so the current step is applied by hand.
        OnLaunchProgressChanged(LaunchMgr.CurrentProgress);
    }

    /// <summary>
    /// The event is static and would otherwise keep calling a destroyed page.
    /// </summary>
    protected override void OnDestroyed() => LaunchMgr.Event_OnLaunchProgressChanged -= OnLaunchProgressChanged;

    void SaveChoices()
    {
        (config.gameServer, config.resourceServer, config.accountmentToggle) = (gameServer.Value, resourceServer.Value, accounmentToggle.IsOn);
        PlayerProfile.SaveAccountConfig(config);
    }

    /// <summary>Another account can be taken only while the launch waits for one.</summary>
    void OnLaunchProgressChanged(LaunchProgress step) =>
        accountLoginBtn.Transform.Parent!.Object.Active = thirdPartyLoginBtn.Transform.Parent!.Object.Active = step == LaunchProgress.RegisterAccount;

    void OnAccountLoginBtnClick()
    {
        // An empty field and one that is no whole number get their own tips, and nothing is sent.
        if (accountInput.Text.Length == 0) AnimMgr.ShowThirdLevelTip(Literal.Of("账号不能为空"));
        else if (!int.TryParse(accountInput.Text, out int userId)) AnimMgr.ShowThirdLevelTip(Literal.Of("需要输入正确的账号"));
        else AskForToken(
            LaunchMgr.Address_Token_UserId_Debug,
            new Network.DebugGetTokenEvent { UserId = (uint)userId, Identity = QZEngineCallNative.GetEquipmentTag() },
            bytes => (Network.DebugGetTokenResponse.Parser.ParseFrom(bytes).Token, userId),
            Literal.Of("Debug通过玩家Id请求token登录失败"));
    }

    void OnThiedPartyLgoinBtnClick()
    {
        if (thirdPartyInput.Text.Length == 0)
        {
            AnimMgr.ShowThirdLevelTip(Literal.Of("标识符不能为空"));
            return;
        }

        // Starts from the launch's usual request and replaces just the platform and the
        // identifier, so the other fields match a normal login.
        Network.GenerateTokenEvent request = LaunchMgr.CreateTokenRequest();
        (request.PlatformType, request.PlatformIdentity) = ((Data.PlatformType)QZEngineCallNative.GetLoginPlatform(0), thirdPartyInput.Text);
        AskForToken(LaunchMgr.Address_Token_Platform_Debug, request, Read, Literal.Of("Debug通过标识符请求token登录失败"));

        static (string, int) Read(byte[]? bytes)
        {
            Network.GenerateTokenResponse reply = Network.GenerateTokenResponse.Parser.ParseFrom(bytes);
            return (reply.Token, (int)reply.UserId);
        }
    }

    /// <summary>
    /// The two logins differ in path, request, failure text and in how they read the reply; what
    /// follows the reply is the same and lives here.
    /// </summary>
    static void AskForToken(string path, IMessage request, Func<byte[]?, (string Token, int UserId)> read, string failure) => Post(path, request, reply =>
    {
        // After a second click the launch has gone on with the first answer.
        if (LaunchMgr.CurrentProgress != LaunchProgress.RegisterAccount) return;
        // On failure the account data stays untouched and the launch keeps waiting, so another try
        // is possible.
        if (!reply.succeed)
        {
            Debug.LogError("Debug请求token失败：" + reply.text);
            UIMgr.ShowUI<CommonDialog_Small_1Button>()?.RefreshUI(Literal.Of("token错误"), failure, Literal.Of("关闭"), null);
            return;
        }

        (string token, int userId) = read(reply.bytes);
        Debug.Log($"Debug登录指定账号：{userId}");
        // The former account is wiped before the new token and id are stored, and the connection
        // comes last because it logs in with them.
        PlayerModel.ResetAccountData();
        PlayerModel.UpdateAccountData(token, userId);
        LaunchMgr.ConnectGameServer();
    });

    static void OnRegisterAccountBtnClick()
    {
        Network.DebugAccountRegisterEvent request = new() { Data = LaunchMgr.CreateTokenRequest() };
        request.Data.Channel = 0;
        Post(RegisterPath, request, reply =>
        {
            if (reply.succeed) Debug.Log("Debug注册账号账号ID：" + Network.DebugAccountRegisterResponse.Parser.ParseFrom(reply.bytes).Account);
            else Debug.LogError("Debug注册账号失败：" + reply.text);
        });
    }

    /// <summary>
    /// Replies go through LaunchMgr.ForThisRun before they reach the handler.
    /// </summary>
    static void Post(string path, IMessage request, Action<WebRequestUtil.ResponeData> answered) =>
        WebRequestUtil.Post(LaunchMgr.WebServerAddress + path, request.ToByteArray(), LaunchMgr.ForThisRun(answered));

    /// <summary>
    /// Nothing is cleared until the player confirms; cancelling has no action of its own.
    /// </summary>
    static void OnClearAccountButtonClick() => UIMgr.ShowUIWithSortingLayer<ConfirmUICtrl>("Quit")
        ?.SetOkAndCancelButtonText(Literal.Of("确认"), Literal.Of("取消"))
        .RefreshUI(Literal.Of("清除账号"), Literal.Of("确认要清除账号么？"), ClearAccount, null);

    static void ClearAccount()
    {
        // The bound platforms are logged out first, then the account is removed from memory and
        // from storage, and only then does the game restart, so that it comes up without the old
        // account.
        foreach (Data.PlatformType platform in SettingModel.bondHashSet) ThirdPartyMgr.Logout(platform);
        PlayerModel.ResetAccountData();
        PlayerProfile.DeleteAccountData();
        GameMgr.RestartTheGame();
    }

    void OnInternetTestDropDownChanged(int index)
    {
        // Taken once, so the delayed cut closes the connection that was current when the test was
        // chosen, not one made in the meantime.
        NetworkTransproter_Game line = GameNetMgr.GameNetwork;
        switch ((InternetTest)index)
        {
            case InternetTest.Rollback: line.CloseConnect(DisconnectionType.Test_MaulDisconnectRollback); break;
            case InternetTest.NoRollback: line.CloseConnect(DisconnectionType.Test_MaulDisconnectNoRollback); break;
            // Sets a flag only; the connection is not closed here.
            case InternetTest.AtNextStep: line.nextStepManualDisconnect = true; break;
            case InternetTest.Later:
                TimerMgr.StartTimerWithTimeInterval(LateCut, _ => line.CloseConnect(DisconnectionType.Test_MaulDisconnectRollback), compensation: true);
                break;
        }

        // Goes back to the caption, so that the same test can be chosen again. If this raises
        // Changed once more, None matches no case and nothing is cut.
        internetTest.Value = (int)InternetTest.None;
    }
}
