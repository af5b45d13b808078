namespace Ravok.Game;

/// <summary>The hub of the game's life: start-up order, frame work that belongs to no scene, game states, reconnection, quit.</summary>
[UpdateOrder(-400)]
public sealed partial class GameMgr : Component
{
    const int EventLaunched = 20000;

    static GameMgr() => StaticState.OnReset(() =>
    {
        Event_OnGameStateEnter = null;
        Event_OnGameStateLeave = null;
        LaunchType = LaunchTypeEnum.None;
        isPrepared = TablesAreFresh = false;
        CurrentState = GameState.Login;
        stateLinkList.Clear();
        updateTimeTimer = 0;
        mergeSceneLoader = defensiveSceneLoader = fightingSceneLoader = visitMergeSceneLoader = visitDefensiveSceneLoader = null!;
        Log.Received -= LogCallback;
    });

    public static LaunchTypeEnum LaunchType { get; set; }

    /// <summary>Saves the caches, provided that there is a completed launch whose state they hold.</summary>
    public static void SaveAllData()
    {
        if (LaunchMgr.CurrentProgress != LaunchProgress.LaunchCompleted)
        {
            Debug.Log("游戏未启动完成,不保存数据");
            return;
        }

        FriendModel.SaveCacheData();
        MailModel.SaveLocalCacheData();
        ReportGoodNewsModel.SaveReportGoodNewsData();
        BattleModel.SaveLastExitGameTime();
        Debug.Log("游戏处于在线状态，退出保存数据");
    }

    /// <summary>The last step of the launch chain: the player enters the first scene.</summary>
    public static void LaunchCompleted()
    {
        UIMgr.HideUI<LaunchUICtrl>();
        LaunchType = LaunchTypeEnum.None;
        WindowTemplates.StartAnew();
        Loop.WhileResting = PrepareWindow;
        PurchaseModel.EnterGame();
        bool repairs = NoviceGuideMgr.GetSectionData(NoviceGuideSection.RepairGoldMine)?.state == NoviceGuideState.Unlocked;
        if (repairs || NoviceGuideMgr.CanTriggerGameStartGuide) InDefensiveScnene();
        else InMergeScene();
        GameAnalysisMgr.GameAnalysisMethod(EventLaunched);
    }

    /// <summary>At home, where the player looks around; in a battle every frame counts, and the launch may still bring an update.</summary>
    static void PrepareWindow()
    {
        if (CurrentState is not (GameState.MergeScene or GameState.DefensiveScene) || MapMgr.IsBoardLeft) return;
        if (WindowCode.IsUntouched) WindowCode.Prepare().Forget();
        WindowTemplates.BuildNext();
    }

    /// <summary>Pad for a screen of seven inches or more.</summary>
    public static Data.DeviceType GetEquipmentType()
    {
        double width = Platform.ScreenWidth, height = Platform.ScreenHeight;
        return Math.Sqrt(width * width + height * height) / Platform.Dpi >= 7 ? Data.DeviceType.Pad : Data.DeviceType.Android;
    }

    /// <summary>Before the game has been entered there is nothing to go back to, whatever is open.</summary>
    static bool EscapeAsksToQuit => CurrentState == GameState.Login || UIMgr.CurrentUI is null or { EscapeAsksToQuit: true };

    protected override void Update()
    {
        if (!ButtonKey.Step() && Input.WentDown(Key.Escape) && EscapeAsksToQuit && !CloseNearest() && !QZEngineCallNative.ShowNativeQuitDialog())
        {
            if (UIMgr.IsOpen<QuitGameUICtrl>()) UIMgr.HideUI<QuitGameUICtrl>();
            else UIMgr.ShowUI<QuitGameUICtrl>();
        }

        GameNetMgr.Update();
        TaskModel.Update();
        NoviceGuideMgr.Update();
        Debug.Update();
    }

    protected override void OnPaused(bool paused) => GameNetMgr.OnApplicationPause(paused);

    protected override void OnQuit()
    {
        if (GameNetMgr.GameNetwork?.client.State == SocketState.Connected) SaveAllData();
        else Debug.Log("服务器状态挂断,不保存缓存数据");
    }
}
