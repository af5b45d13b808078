namespace Ravok.Game;

/// <summary>
/// The one road from start-up to the first scene, and back there after a reconnection or a logout: a chain of 24 steps, each of which
/// calls the next one when its work, its request or the player's answer is done.
/// </summary>
public static partial class LaunchMgr
{
    const string Tag = nameof(LaunchMgr);
    const int StepFailed = 217000119;
    const int TextTryAgain = 224000002;

    /// <summary>Raised at every write of the current step, also when the step is the same.</summary>
    public static Action<LaunchProgress>? Event_OnLaunchProgressChanged;

    /// <summary>Web servers: for tests from outside, for tests inside the house, for players.</summary>
    public static readonly ServerPreset[] Web_Server_List = [new("外网测试服", ""), new("内网测试服", ""), new("正式服", "")];

    /// <summary>Resource servers; the first one stands for the address in the version reply.</summary>
    public static readonly ServerPreset[] Asset_Server_List =
        [new("版本资源服", ""), new("测试资源服", ""), new("正式资源服", ""), new("开发资源服1", ""), new("开发资源服2", ""), new("开发资源服3", ""), new("开发资源服4", "")];

    static LaunchUICtrl? launchUI;
    static LaunchProgress currentProgress;
    static Data.PlatformType currentPlatform;
    static bool IsNeedThirdPartyLogin, isRegister;
    static int versionFailedCount, renewedTokens;

    /// <summary>Counts the runs of the chain: an answer that belongs to an earlier run leads nowhere.</summary>
    static int run;

    static LaunchMgr() => StaticState.OnReset(() =>
    {
        Event_OnLaunchProgressChanged = null;
        launchUI = null;
        currentProgress = 0;
        currentPlatform = 0;
        IsNeedThirdPartyLogin = isRegister = false;
        versionFailedCount = renewedTokens = 0;
        run++;
        WebServerAddress = GameServerAddress = ChatServerAddress = "";
        AnnouncementData = null;
        VersionData = null;
        LoginData = null;
        EmergencyAnnouncementTimer = 0;
        HandBack = null;
        accident = null;
        SetWebServer("");
    });

    /// <summary>Base address of the web API; every web request is this plus a path.</summary>
    public static string WebServerAddress { get; set; } = "";

    /// <summary>Written host:port.</summary>
    public static string GameServerAddress { get; set; } = "";

    /// <summary>Written host:port.</summary>
    public static string ChatServerAddress { get; set; } = "";

    public static Network.GetAnnouncementResponse? AnnouncementData { get; set; }

    /// <summary>The version reply of this launch; null until it has come.</summary>
    public static Network.GetVersionControlResponse? VersionData { get; set; }

    /// <summary>The game-data reply; every model reads its share of it.</summary>
    public static Network.GetLoginDataResponse? LoginData { get; set; }

    /// <summary>The timer that ends when an announced maintenance starts.</summary>
    public static int EmergencyAnnouncementTimer { get; set; }

    public static LaunchProgress CurrentProgress
    {
        get => currentProgress;
        set
        {
            currentProgress = value;
            Event_OnLaunchProgressChanged?.Invoke(value);
        }
    }

    static bool IsReview => VersionData?.Version?.UpdateType == Data.UpdateType.Review;

    /// <summary>Where the chain asks for the version, in every kind of build.</summary>
    public static void SetWebServer(string address)
    {
        for (int i = 0; i < Web_Server_List.Length; i++) Web_Server_List[i] = Web_Server_List[i] with { server = address };
    }

    /// <summary>Once, before the first run: listens to everybody who moves the chain on.</summary>
    public static void Initialize()
    {
        Debug.LogI("开始启动游戏", Tag);
        GameNetMgr.GameNetwork.client.Connected += (socket, endPoint) => Guarded(() => ConnectGameServerSuccessful(socket, endPoint));
        GameNetMgr.Event_AllLocallyMessagesReceivedReply += () => Guarded(SendCacheMessageCompleted);
        ResUpdateMgr.Event_DownloadVersionError += DownloadVersionErrorHandler;
        ResUpdateMgr.Event_CompareVersionFinished += bytes => Guarded(() => CompareAssetBundleFinishedHandle(bytes));
        ResUpdateMgr.Event_DownloadAssetBundleError += DownloadAssetBundleErrorHandler;
        ResUpdateMgr.Event_UpdateAssetBundleFinished += changed => Guarded(() => UpdateAssetBundleFinishHandle(changed));
        LaunchUICtrl.Event_OnForceUpdateButtonClick += UpdateVersionHandler;
        LaunchUICtrl.Event_OnNotUpdateButtonClick += () => Guarded(NotUpdateVersionHandler);
        LaunchUICtrl.Event_OnConfirmEmergencyAnnouncement += ConfirmEmergencyAnnouncementHandler;
        LaunchUICtrl.Event_OnAssetUpdateButtonClick += () => Guarded(StartDownloadAssetBundleHandler);
        LaunchUICtrl.Event_OnCloseNormalAnnouncementButtonClick += () => Guarded(CloseNormalAnnouncementButtonClickHandler);
        LaunchUICtrl.Event_OnLoginButtonClick += platform => Guarded(() => LoginButtonClickHandler(platform));
    }

    static void Enter(LaunchProgress step, string what)
    {
        CurrentProgress = step;
        bool phase = step is LaunchProgress.VerifyLocalResources or LaunchProgress.ShowEmergencyAnnouncement or LaunchProgress.CheckResourceForUpdates;
        Debug.LogI($"{(int)step}.启动游戏{(phase ? "流程" : "")}第{(int)step}步：{what}", Tag);
    }

    /// <summary>An answer for this run of the chain only.</summary>
    internal static WebRequestUtil.RequestCallback ForThisRun(Action<WebRequestUtil.ResponeData> completed) => new(OfThisRun(completed));

    static Action<T> OfThisRun<T>(Action<T> answered)
    {
        int asked = run;
        return answer =>
        {
            if (asked == run) Guarded(() => answered(answer));
        };
    }

    /// <summary>Whatever fails in a step: the player is told and can try again, instead of looking at a screen that does nothing.</summary>
    static void Guarded(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            // The first scene fails when the launch counts as over already: the retry must go all the way again.
            if (GameMgr.LaunchType == LaunchTypeEnum.None) GameMgr.LaunchType = LaunchTypeEnum.ManualReconnection;
            ShowRetry<CommonDialog_Small_1Button>(Disk.HasRoom() ? StepFailed : Disk.TextFull, GameMgr.OnGameClientManualReconnect);
        }
    }

    /// <summary>
    /// False for a refusal: it closes the connection, and that leads the player back. An unreadable answer closes nothing, so it fails the step.
    /// </summary>
    static bool IsAccepted(InteractiveData data) =>
        data.successful || (data.responseCode == 0 ? throw new InvalidDataException($"The answer to {data.sendCMD:x4} can't be read.") : false);

    /// <summary>What went wrong, and one button that tries again.</summary>
    static void ShowRetry<T>(int textId, Action retry) where T : CommonDialog_1Button =>
        UIMgr.ShowUI<T>()?.RefreshUI(L10Mgr.GetText(TextNote), L10Mgr.GetText(textId), L10Mgr.GetText(TextTryAgain), retry);
}
