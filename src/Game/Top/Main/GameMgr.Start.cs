namespace Ravok.Game;

// The one order in which everything comes to life. Each step needs those before it.
public sealed partial class GameMgr
{
    const int LogFilesKept = 50, LogFilesKeptWithOutput = 100;
    const int EventException = 10301;

    static bool isPrepared;

    /// <summary>The tables were read at this start, and from the assets that the game still has.</summary>
    internal static bool TablesAreFresh { get; set; }

    /// <summary>
    /// Reads what the first seconds need and what asks for no window. Done on another thread while that opens, or else when the main scene starts.
    /// </summary>
    public static void Prepare()
    {
        if (isPrepared) return;
        isPrepared = true;
        TableDataMgr.Event_OnLoadOneTableData += GetTableDataHandle;
        TextTableMgr.Event_OnLoadOneTableData += GetTableDataHandle;
        ResMgr.Initialize();
        L10Mgr.Initialize();
        TableDataMgr.LoadAllTableData();
        TablesAreFresh = true;
    }

    /// <summary>Once, when the main scene starts.</summary>
    public static void StartTheMainScene()
    {
        ComUtil.DEVICE_LANGUAGE = QZEngineCallNative.GetDeviceLanguage();
        Log.Received += LogCallback;
        LaunchType = LaunchTypeEnum.NormalLogin;
        Debug.Init(GameConfig.LogOutputEnable, GameConfig.LogOutputEnable ? LogFilesKeptWithOutput : LogFilesKept);
        Prepare();
        InitializeScene();
        InitializeUI();
        ThirdPartyMgr.Initialize();
        GameNetMgr.Initialize();
        NetMgrExpand.Initialize();
        ModelMgr.Initialize();
        LaunchMgr.Initialize();
        VFXMgr.Initialize(PoolMgr.PoolRoot);
        InitializeSound();
        LaunchMgr.VerifyLocalResources();
    }

    static void InitializeScene()
    {
        stateLinkList.Add(GameState.Login);
        SceneLoaderBase.Event_CreateMapFinished += CreateMapFinishedHandler;
        mergeSceneLoader = FindLoader<MergeSceneLoader>();
        defensiveSceneLoader = FindLoader<DefensiveSceneLoader>();
        fightingSceneLoader = FindLoader<FightingSceneLoader>();
        visitMergeSceneLoader = FindLoader<VisitMergeSceneLoader>();
        visitDefensiveSceneLoader = FindLoader<VisitDefensiveSceneLoader>();
    }

    static T FindLoader<T>() where T : SceneLoaderBase
    {
        T loader = Scenes.Find(typeof(T).Name)?.Get<T>() ?? throw new InvalidOperationException($"The main scene has no {typeof(T).Name}.");
        loader.Initialize();
        return loader;
    }

    static void InitializeUI()
    {
        TextId.Bind = static (target, id) => TextExpansion.Bind(target, id);
        UIMgr.Initialize(ScreenGestureTool.Instance.UICamera, "UI");
        UIMgr.PredefindeSortingLayer<GameSceneLoadingUI>("UIObject");
        UIMgr.PredefindeSortingLayer<AgeTipUICtrl>("UIObject");
        UIMgr.PredefindeSortingLayer<ConfirmUICtrl>("UIObject");
        UIMgr.PredefindeSortingLayer<ManualDisconnectUICtrl>("UITip");
        UIMgr.PredefindeSortingLayer<QuitGameUICtrl>("Quit");
    }

    internal static void InitializeSound() => SoundMgr.Instance?.Initialize([.. TableDataMgr.GetAllSoundTableData().Select(row => new SoundGameData
    {
        id = row.id,
        name = row.soundName ?? "",
        note = row.soundComment ?? "",
        loop = row.loop,
        bgm = row.bgm,
        maxPlayCount = row.maxCount,
    })]);

    /// <summary>The text of a table; its test variant when the server asks for that and there is one.</summary>
    public static string GetTableDataHandle(string name)
    {
        if (LaunchMgr.VersionData?.ConfigVersion is { TestSwitch: true } && ResMgr.Have(name + "_Test")) name += "_Test";
        return ResMgr.Load<TextAsset>(name)?.Text ?? throw new FileNotFoundException($"The table {name} is missing from the game's assets.");
    }

    /// <summary>Runs on the thread that wrote the message.</summary>
    static void LogCallback(string condition, string stackTrace, LogType type)
    {
        if (type != LogType.Exception) return;
        ThreadUtil.QueueActionToMainThread(() =>
        {
            GameAnalysisMgr.GameAnalysisMethod(EventException, "客户端异常", stackTrace);
            if (GameConfig.IsRelease) return;
            ExceptionDialogUICtrl? dialog = UIMgr.GetUI<ExceptionDialogUICtrl>(true) ?? UIMgr.ShowUI<ExceptionDialogUICtrl>();
            dialog?.RefreshUI(Literal.Of("数据异常"), $"{condition}\n {stackTrace}", null);
        });
    }
}
