/*
 * Begins a run of the launch chain. VerifyLocalResources prepares account, screen and local files,
 * and the version request then brings VersionData, the server addresses and the server time.
 * ShowVersionController chooses the way on by update type, and ShowEmergencyAnnouncement either
 * passes to the resource check or stops at the maintenance notice. The counter run is raised at
 * each start, so that replies and delayed retries of an earlier run do nothing.
 * ResetEmergencyAnnouncement keeps a timer that leads the player back here when a maintenance
 * begins.
 */
namespace Ravok.Game;

// Steps 1 to 4: what is on the device, what the server says about this version, and whether it is open at all.
public static partial class LaunchMgr
{
    /// <summary>
    /// Failures 1, 2 and 3 in a row repeat the request unseen; the fourth shows the dialog.
    /// </summary>
    const int SilentRetries = 3;
    const float RetryDelay = 1;
    const int TextNoServer = 224000003;

    /// <summary>Starts the chain from its beginning.</summary>
    public static void VerifyLocalResources() => Guarded(() =>
    {
        // Must come before any request, since ForThisRun remembers this number when the request is
        // made.
        run++;
        Enter(LaunchProgress.VerifyLocalResources, "本地初始化，校验本地资源");
        AnnouncementData = null;
        // Until the new reply is here, IsReview is false and ResetEmergencyAnnouncement returns at
        // once.
        VersionData = null;
        LoadAccount();
        launchUI = UIMgr.ShowUI<LaunchUICtrl>();
        launchUI?.ShowBackground();
        // Guarded catches this and asks Disk.HasRoom again to choose the text for a full disk; its
        // button starts a reconnect.
        if (!Disk.HasRoom()) throw new IOException("A game that forgets what is done in it must not begin.");
        // Later on, a player without an account has logged out.
        if (GameMgr.LaunchType == LaunchTypeEnum.NormalLogin && PlayerModel.AccountData.userId == 0) FindOwnVillage();
        GameAnalysisMgr.Initialize();
        string version = QZEngineCallNative.GetAppVersion();
        if (version != PlayerProfile.LoadVersion())
        {
            // What an older program downloaded may not fit this one.
            ResUpdateMgr.ClearLocalAssetbundle();
            // Saved only after the clearing: if that throws, the old number remains and the next
            // start clears again.
            PlayerProfile.SaveVersion(version);
            ResMgr.ReInitialize();
            // Makes UpdateAssetBundleFinishHandle reload the tables even when there is nothing to
            // download.
            GameMgr.TablesAreFresh = false;
        }

        RequestVersionControl();
    });

    /// <summary>
    /// The address is set anew for each request, because a successful reply replaces
    /// WebServerAddress with the server's own choice and the next run must ask at the preset again.
    /// </summary>
    public static void RequestVersionControl()
    {
        Enter(LaunchProgress.RequestVersionController, "请求版本控制");
        if (GameConfig.IsRelease)
        {
            WebServerAddress = Web_Server_List[2].server;
            Debug.LogI($"当前包为release：使用指定的版本控制地址：{WebServerAddress}", Tag);
        }
        else
        {
            WebServerAddress = Preset(Web_Server_List, PlayerProfile.LoadAccountConfig().gameServer).server;
            Debug.LogI($"当前包为非release：使用调试菜单中的版本控制地址：{WebServerAddress}", Tag);
        }

        // The json format asked for here is what RequestVersionControlCompleted parses; the news
        // request doesn't ask for it and is read from bytes.
        WebRequestUtil.Get(WebServerAddress + Address_VersionControl,
        [
            new("version", QZEngineCallNative.GetAppVersion()),
            new("packageName", Platform.PackageId),
            new("userId", PlayerModel.AccountData.userId),
            new("languageId", L10Mgr.GetDeviceLanguageData().id),
            new("channelId", QZEngineCallNative.GetChannelId()),
            new("format", "json"),
        ], ForThisRun(RequestVersionControlCompleted));
    }

    public static void RequestVersionControlCompleted(WebRequestUtil.ResponeData data)
    {
        if (!data.succeed)
        {
            Debug.LogE($"请求版本控制信息失败：错误：{data.text}", Tag);
            if (++versionFailedCount <= SilentRetries)
            {
                // If the chain restarts during the delay, the numbers differ and this retry
                // lapses, so two requests don't run side by side.
                int asked = run;
                Tweens.Delay(RetryDelay, () =>
                {
                    if (asked == run) RequestVersionControl();
                });
                return;
            }

            // After the player's click the silent retries are available again in full.
            versionFailedCount = 0;
            ShowRetry<CommonDialog_Small_1Button>(TextNoServer, RequestVersionControl);
            return;
        }

        versionFailedCount = 0;
        Debug.LogI($"请求版本控制信息成功：{data.text}", Tag);
        try
        {
            VersionData = Network.GetVersionControlResponse.Parser.ParseJson(data.text);
            // Sets WebServerAddress, so it has to run before the address is handed to the native
            // side below.
            ParsingVersionControlContent(VersionData);
            // The account was loaded before the world was known; when EnterWorld returns true it
            // is read again, before any later step uses it.
            if (PlayerProfile.EnterWorld(VersionData.Name)) LoadAccount();
            // Comes before the maintenance timer is worked out, which measures from the present
            // time.
            GameMgr.ResetTime(VersionData.ServerTime.Timestamp, VersionData.ServerTime.Offset);
            ResetEmergencyAnnouncement(null);
            QZEngineCallNative.SetWebServerAddress(WebServerAddress);
            ShowVersionController();
        }
        catch (Exception e)
        {
            Debug.LogE($"请求版本控制信息异常：{e}", Tag);
            // Also catches what ShowVersionController and the steps it calls directly throw.
            // Guarded then sees nothing, and the retry repeats the version request instead of the
            // whole run.
            ShowRetry<CommonDialog_Small_1Button>(TextNoServer, RequestVersionControl);
        }
    }

    /// <summary>Replaces the announced maintenance (null keeps the present one) and waits for its start.</summary>
    public static void ResetEmergencyAnnouncement(Network.EmergencyAnnouncementResponse? response)
    {
        if (VersionData == null) return;
        if (response != null) VersionData.Announcement = response.Announcement;
        // The old timer goes first, also when no announcement is left, so a withdrawn maintenance
        // no longer throws anybody out.
        if (TimerMgr.GetTimerStatus(EmergencyAnnouncementTimer) != TimerStatus.Closed) TimerMgr.Close(EmergencyAnnouncementTimer);
        if (VersionData.Announcement is not { } announcement) return;
        long seconds = announcement.StartTime - TimerMgr.TimestampSecond;
        // Start 1000 at time 940 gives a timer of 60 seconds. A start that is now or past gets
        // none; during a launch, ShowEmergencyAnnouncement finds it by its own comparison.
        if (seconds >= 1) EmergencyAnnouncementTimer = TimerMgr.StartTimerWithTimeInterval(seconds, EmergencyAnnouncementTimerEndHandler);
    }

    /// <summary>
    /// Only Nil goes on to step 4 by itself. A reminder waits for the player, whose refusal leads
    /// there through NotUpdateVersionHandler, and a mandatory update has no way on within the
    /// chain.
    /// </summary>
    public static void ShowVersionController()
    {
        Enter(LaunchProgress.ShowVersionController, "展示版本控制");
        Data.VersionData version = VersionData!.Version ?? new();
        switch (version.UpdateType)
        {
            case Data.UpdateType.Mandatory:
                Debug.LogI("有强制更新版本,展示强制更新界面", Tag);
                launchUI?.ShowForceUpdateView(version.PromptText);
                break;
            case Data.UpdateType.Reminder:
                Debug.LogI("有非强制更新版本,展示非强制更新界面", Tag);
                launchUI?.ShowNonMandatoryUpdate(version.PromptText);
                break;
            case Data.UpdateType.Nil:
                Debug.LogI("正常版本，进入下一步", Tag);
                ShowEmergencyAnnouncement();
                break;
            // Takes Review and any number without a case of its own. For numbers above Review,
            // ParsingVersionControlContent has left the addresses as they were.
            default:
                Debug.LogI("该版本为审核版本,直接进入游戏(跳过紧急公告、热更环节、普通公告)", Tag);
                LoginPreparation();
                break;
        }
    }

    public static void ShowEmergencyAnnouncement()
    {
        Enter(LaunchProgress.ShowEmergencyAnnouncement, "展示紧急公告");
        // A maintenance whose start equals the present second has begun: start 1000 at time 1000
        // shows the notice, at time 999 the chain goes on.
        if (VersionData!.Announcement is not { } announcement || TimerMgr.TimestampSecond < announcement.StartTime)
        {
            Debug.LogI("不存在紧急公告,进入下一步", Tag);
            CheckResourceForUpdates();
            return;
        }

        // The debug menu's switch counts only outside release builds.
        bool skip = !GameConfig.IsRelease && PlayerProfile.LoadAccountConfig().accountmentToggle;
        if (GameConfig.IsRelease) Debug.LogI("当前包为release,并且有紧急公告；展示紧急公告", Tag);
        else Debug.LogI($"当前包为dev,并且调试菜单中的“跳过版本控制”为：{skip};故{(skip ? "不" : "")}展示紧急公告", Tag);
        if (skip) CheckResourceForUpdates();
        else launchUI?.ShowEmengencyBulletin(announcement.Content);
    }

    public static void UpdateVersionHandler()
    {
        Debug.LogI("玩家选择更新版本", Tag);
        QZEngineCallNative.UpdateGame(VersionData?.Connect?.UpdateAddress ?? "");
    }

    public static void NotUpdateVersionHandler()
    {
        Debug.LogI("玩家选择不更新版本", Tag);
        ShowEmergencyAnnouncement();
    }

    /// <summary>The server may be open again: ask it.</summary>
    public static void ConfirmEmergencyAnnouncementHandler() => VerifyLocalResources();

    /// <summary>The maintenance begins: back to the launch screen, which tells of it.</summary>
    public static void EmergencyAnnouncementTimerEndHandler(object? paraml)
    {
        // Closing an open connection is enough to lead the player back. With none to close, the
        // reconnect has to be called directly.
        if (GameNetMgr.GameNetwork.client.State == SocketState.Connected)
        {
            GameNetMgr.GameNetwork.CloseConnect(DisconnectionType.EmergencyStart);
            return;
        }

        Debug.LogI("紧急公告达到开启时间，重连", Tag);
        GameMgr.OnGameClientManualReconnect();
    }

    /// <summary>
    /// Settings are read after the account, the same order that FindOwnVillage keeps when it
    /// changes the account.
    /// </summary>
    static void LoadAccount()
    {
        PlayerModel.InitializeAccountData();
        SettingModel.InitializeLocalData();
    }

    /// <summary>
    /// Review versions get ReviewServer, types below it the normal server, and a missing version
    /// counts as type 0. A reply without Connect throws, which RequestVersionControlCompleted turns
    /// into the retry dialog.
    /// </summary>
    static void ParsingVersionControlContent(Network.GetVersionControlResponse reply)
    {
        Data.UpdateType type = reply.Version?.UpdateType ?? 0;
        if (type > Data.UpdateType.Review) return;
        Data.ServerConnectData server = type == Data.UpdateType.Review ? reply.Connect.ReviewServer : reply.Connect.Server;
        GameServerAddress = server.GameAddress;
        WebServerAddress = server.WebAddress;
        ChatServerAddress = server.ChatAddress;
        string kind = type == Data.UpdateType.Review ? "审核版本,使用审核专门服务器" : "非审核版本";
        Debug.LogI($"{kind}。游戏服：{GameServerAddress}；Web服：{WebServerAddress}；聊天服：{ChatServerAddress}", Tag);
    }

    /// <summary>The developers' choice; the first preset for a number that no longer names one.</summary>
    static ServerPreset Preset(ServerPreset[] presets, int index) => presets[index >= 0 && index < presets.Length ? index : 0];
}
