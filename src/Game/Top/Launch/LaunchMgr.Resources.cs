/*
 * Takes the launch from the asset check to the login. CheckResourceForUpdates hands an address to
 * ResUpdateMgr, whose events, connected in Initialize, come back to the handlers here; after that
 * the steps call each other, with a pause for a web reply or a click of the player. VersionData
 * must be set before the first step, because several steps read it without a null check. Table
 * data is reloaded before its version is compared with the server's, and LoginPreparation loads it
 * for use.
 */
namespace Ravok.Game;

// Steps 5 to 11: newer assets, tables that fit the server, the news, and the tables in memory.
public static partial class LaunchMgr
{
    const int TextDownloadFailed = 224000004, TextOutOfDate = 224000007, TextQuit = 224000009;

    /// <summary>
    /// Release builds use the address in the version reply. Other builds use the preset chosen in
    /// the debug menu, except that entry 0 keeps the reply's address.
    /// </summary>
    public static void CheckResourceForUpdates()
    {
        Enter(LaunchProgress.CheckResourceForUpdates, "校验资源更新");
        launchUI?.ShowBackground();
        string address = VersionData!.Version?.ResourceAddr ?? "";
        if (GameConfig.IsRelease)
        {
            Debug.LogI($"当前包为release,版本控制中资源地址为:{address}检查热更", Tag);
        }
        else
        {
            Debug.LogI("当前包为dev,需要按照调试菜单中选择的地址校验资源", Tag);
            ServerPreset preset = Preset(Asset_Server_List, PlayerProfile.LoadAccountConfig().resourceServer);
            // Preset gives entry 0 for an index outside the list, so a stale choice also ends at
            // the reply's address.
            bool fromReply = preset == Asset_Server_List[0];
            if (!fromReply) address = preset.server;
            Debug.LogI($"调试菜单中资源服务器为：{preset.name}；地址为:{address}{(fromReply ? "需要检查热更" : "")}", Tag);
        }

        ResUpdateMgr.CheckToUpdate(address);
    }

    /// <summary>
    /// The retry goes back to step 5 only, so the version reply of this run stays in use.
    /// </summary>
    public static void DownloadVersionErrorHandler(string message)
    {
        Debug.LogE(message, Tag);
        ShowRetry<CommonDialog_Small_1Button>(TextDownloadFailed, CheckResourceForUpdates);
    }

    /// <summary>
    /// With less than one byte to fetch, no download will raise the finished event, so the next
    /// step is called directly. Otherwise the chain rests until the player's click leads to
    /// StartDownloadAssetBundleHandler.
    /// </summary>
    public static void CompareAssetBundleFinishedHandle(long bytes)
    {
        if (bytes < 1)
        {
            Debug.LogI("对比AssetBundle结束,不存在热更资源,进入下一步", Tag);
            UpdateAssetBundleFinishHandle(false);
            return;
        }

        Debug.LogI($"对比AssetBundle结束,需要热更{bytes}B资源,展示热更界面", Tag);
        launchUI?.ShowAssetUpdateView(bytes);
    }

    /// <summary>
    /// Nothing follows here by itself: ResUpdateMgr's finished event or its error event moves the
    /// chain on.
    /// </summary>
    public static void StartDownloadAssetBundleHandler()
    {
        Enter(LaunchProgress.DownloadResource, "开始下载AssetBundle");
        launchUI?.ShowAssetDownloadView();
        ResUpdateMgr.StartDownloadAssetBundles();
    }

    public static void DownloadAssetBundleErrorHandler() => ShowRetry<CommonDialog_Small_1Button>(TextDownloadFailed, CheckResourceForUpdates);

    public static void UpdateAssetBundleFinishHandle(bool haveNewResource)
    {
        Enter(LaunchProgress.UpateResourceFinished, "热更环节结束");
        launchUI?.ShowBackground();
        if (haveNewResource)
        {
            Debug.LogI("热更结束,存在新资源，卸载相关资源", Tag);
            ResMgr.ReInitialize();
            CanvasSpriteAtlasMgr.Clear();
        }
        else
        {
            Debug.LogI("热更结束,不存在新资源。进入下一步", Tag);
        }

        // Also without new resources: the version reply may have switched to the test tables, or back.
        if (haveNewResource || !GameMgr.TablesAreFresh || VersionData!.ConfigVersion is { TestSwitch: true })
        {
            TextTableMgr.ReloadAllTableData();
            TableDataMgr.ReloadAllTableData();
            L10Mgr.Reinitialize();
        }

        // Freshness counts for one pass. The next run of the chain reloads the tables even when it
        // downloads nothing.
        GameMgr.TablesAreFresh = false;
        CheckTheDataVersion();
    }

    /// <summary>
    /// The two versions are compared as exact strings, with no notion of newer or older. A reply
    /// without ConfigVersion counts as an empty version, so it differs from a local "1.2" and opens
    /// the dialog.
    /// </summary>
    public static void CheckTheDataVersion()
    {
        Enter(LaunchProgress.CheckDataVersion, "检查数据版本");
        string local = TableDataMgr.GetTableDataVersion(), server = VersionData!.ConfigVersion?.Version ?? "";
        if (local == server)
        {
            Debug.LogI("数据版本一致，下一步", Tag);
            RequestNormalAnnouncement();
            return;
        }

        string title = L10Mgr.GetText(TextNote), text = string.Format(L10Mgr.GetText(TextOutOfDate), local, server), quit = L10Mgr.GetText(TextQuit);
        if (GameConfig.IsRelease)
        {
            Debug.LogI("数据版本不一致，release包，展示单按钮界面，强制玩家退出游戏", Tag);
            // The only button quits, so a release build can't get past this step with tables that
            // differ.
            UIMgr.ShowUI<CommonDialog_Small_1Button>()?.RefreshUI(title, text, quit, GameMgr.Quit);
        }
        else
        {
            Debug.LogI("数据版本不一致，dev包，展示双按钮界面，由玩家自主选择", Tag);
            UIMgr.ShowUI<CommonDialog_Small_2Button>()?.RefreshUI(title, text, quit, GameMgr.Quit, L10Mgr.GetText(TextGoOn), RequestNormalAnnouncement);
        }
    }

    /// <summary>
    /// WebServerAddress is by now the one ParsingVersionControlContent took from the reply, unless
    /// the update type lies above Review. A new player is sent as user 0. An answer that arrives
    /// after the chain has restarted is dropped by ForThisRun.
    /// </summary>
    public static void RequestNormalAnnouncement()
    {
        Enter(LaunchProgress.RequestNormalAnnouncement, "请求普通公告");
        WebRequestUtil.Get(WebServerAddress + Address_Announcement,
        [
            new("packageId", VersionData!.Id),
            new("userId", PlayerModel.AccountData.userId),
            new("languageId", L10Mgr.GetDeviceLanguageData().id),
        ], ForThisRun(RequestNormalAnnouncementCompleted));
    }

    /// <summary>Without the news the game goes on.</summary>
    public static void RequestNormalAnnouncementCompleted(WebRequestUtil.ResponeData data)
    {
        if (!data.succeed)
        {
            Debug.LogE($"请求普通公告失败：错误：{data.text}", Tag);
            LoginPreparation();
            return;
        }

        // An unreadable answer is caught here and treated like a failed request. Left to Guarded,
        // it would stop the launch with a retry dialog.
        try
        {
            AnnouncementData = Network.GetAnnouncementResponse.Parser.ParseFrom(data.bytes);
        }
        catch (Google.Protobuf.InvalidProtocolBufferException e)
        {
            Debug.LogE($"请求普通公告失败：错误：{e.Message}", Tag);
            LoginPreparation();
            return;
        }

        Debug.LogI($"请求普通公告成功：{AnnouncementData}", Tag);
        ShowNoramlAnnouncement();
    }

    /// <summary>A new player sees the news only when he asks for them.</summary>
    public static void ShowNoramlAnnouncement()
    {
        Enter(LaunchProgress.ShowNormalAnnouncement, "展示普通公告");
        // Both an account and at least one entry are needed. When the view opens, the chain waits
        // for the click that closes it.
        if (PlayerModel.AccountData.userId != 0 && AnnouncementData is { List.Count: > 0 })
        {
            Debug.LogI("老玩家并且存在公告，打开公告界面", Tag);
            launchUI?.ShowNormalAnnouncement();
            return;
        }

        Debug.LogI("新玩家或者公告数量为不0展示公告界面", Tag);
        LoginPreparation();
    }

    public static void CloseNormalAnnouncementButtonClickHandler()
    {
        Debug.LogI("关闭普通公告界面，下一步", Tag);
        LoginPreparation();
    }

    /// <summary>
    /// Reached after the news, without the news, or straight from step 3 for a review version. Each
    /// pass clears isRegister and the count of renewed tokens, then parts new players (user 0), who
    /// choose a way to log in, from known ones, who go on to the permissions.
    /// </summary>
    public static void LoginPreparation()
    {
        Enter(LaunchProgress.LoginPreparation, "准备登录");
        isRegister = false;
        renewedTokens = 0;
        launchUI?.ShowBackground();
        // Loading belongs in this step because a review version skips steps 4 to 10 and still
        // needs the tables.
        TableDataMgr.LoadAllTableData();
        TableDataMgr.Initialize();
        FixedRandomOutput.InitDynamicOutputConfig();
        FixedRandomOutput.InitFixedOutputConfig();
        if (PlayerModel.AccountData.userId == 0)
        {
            Debug.LogI("发现新玩家，展示登录方式", Tag);
            ShowRegisterAccount();
            return;
        }

        currentPlatform = (Data.PlatformType)QZEngineCallNative.GetLoginPlatform(0);
        // These stores want their own account checked at every start.
        bool throughStore = (Data.ChannelType)QZEngineCallNative.GetChannelId() is
            Data.ChannelType.HuaWei or Data.ChannelType.Oppo or Data.ChannelType.Vivo or Data.ChannelType.Mi;
        Debug.LogI($"老玩家{PlayerModel.AccountData.userId}登录，{(throughStore ? "需要" : "不需要")}第三方平台登录", Tag);
        CheckUserPermissions(throughStore);
    }
}
