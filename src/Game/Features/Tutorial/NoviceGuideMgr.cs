/*
 * Holds the lessons' progress and the entry points through which the game and the scripts use the
 * engine. Login data enters through LoadGameData, which rebuilds the sections from the tables and
 * then places the saved progress on them; Upload sends the progress of all sections back.
 * Initialize ties the engine's events to the handlers, and Update drives the running lesson frame
 * by frame. Most helpers are static and go through Guide, so an instance must have been built
 * first. The scripts keep their state in static fields, which ClearScripts and ForgetScripts
 * reset.
 */
using static Ravok.Game.NoviceGuideState;

namespace Ravok.Game;

/// <summary>The lessons of this game: the player's progress in them, and a script for each.</summary>
public sealed partial class NoviceGuideMgr : NoviceGuideSystem, IModel
{
    /// <summary>
    /// The static fields outlive an instance, so they are dropped on a reset. ForgetScripts is
    /// enough here, as it only lets go of references and touches nothing on the board.
    /// </summary>
    static NoviceGuideMgr() => StaticState.OnReset(() =>
    {
        (Instance, Event_MiracleExploreGuideStateChangeHandler) = (null, null);
        ForgetScripts();
    });

    /// <summary>
    /// Sets both static references: Instance for the scripts' own members, BaseInstance for the
    /// engine behind Guide. The canvas fields stay null if the scene lacks those objects.
    /// </summary>
    public NoviceGuideMgr()
    {
        BaseInstance = Instance = this;
        GuideCanvas = Scenes.Find("UIRoot/GuideCanvas")?.Transform;
        GuideParent = Scenes.Find("UIRoot/GuideCanvas/Outline")?.Transform;
    }

    public static NoviceGuideMgr? Instance { get; private set; }

    static NoviceGuideSystem Guide => BaseInstance;

    static bool InVillage => GameMgr.CurrentState == GameState.MergeScene;

    public static NoviceGuideSectionData? GetSectionData(NoviceGuideSection section) => Guide.GetSection((int)section);

    public static void Forward(NoviceGuideSection section) => Guide.Forward((int)section);

    public static bool FindHaveGuideOnCurrentTime() => Guide.FindCurrentTimeHaveGuide();

    public static NoviceGuideSingleData? GetCurrentTimeGuideData() => Guide.GetCurrentTimeHaveGuideData();

    /// <summary>
    /// Logs an error and returns null if the step has no overlay, so callers must cope with null,
    /// as Overlay does.
    /// </summary>
    public static SceneObject? FindGuideUiByGuideId(int step)
    {
        if (Instance?.uiDic.GetValueOrDefault(step) is { } overlay) return overlay;
        Log.Error("不存在对应的");
        return null;
    }

    /// <summary>Once a frame.</summary>
    public static void Update()
    {
        // Supervise isn't reached in these cases, so the time for which a step counts as
        // impossible doesn't grow during a lost connection.
        if (MapMgr.IsBoardLeft || UIMgr.IsOpen<ManualDisconnectUICtrl>()) return;
        if (!FindHaveGuideOnCurrentTime())
        {
            // Without a running lesson there is nothing to follow or supervise.
            Instance?.BeginWithoutCoin();
            return;
        }

        Update_GameStartGuide();
        FollowProduction();
        Instance?.Supervise();
    }

    /// <summary>
    /// Call it once for each instance: it adds handlers and removes none, so a second call would
    /// make each of them run twice per event.
    /// </summary>
    public void Initialize()
    {
        PlayerModel.GameData.Event_OnLevelChangedOnce += _ => UnlockGuideSection_EditLineup();
        MyMonsterModel.Event_MonsterCountChange += UnlockGuideSection__MergeUnlockLand;
        SceneLoaderBase.Event_BindMapMgrFinished += MapBindFinishedHandler;
        MuseumModel.Event_NewItemMuseumUnlock += NewItemMuseumUnlockHandler;
        UIMgr.Event_UIShow += UIShowHandler;
        UIMgr.Event_UIHide += UIHideHandler;
        EnableDelayTimeMask(false);
        Event_OnGuideUnlocked += GuideUnlockHandler;
        Event_OnGuideWillFinished += GuideWillFinishHandler;
        Event_OnSectionFinished += SectionFinishHandler;
    }

    /// <summary>
    /// With no login data this passes null, and the lessons start from the tables alone.
    /// </summary>
    public void InitializeGameData() => LoadGameData(LaunchMgr.LoginData?.Game?.Tutorial);

    public void Clear() => ClearNoviceGuideData();

    public void LoadGameData(Client.TutorialData? saved)
    {
        // The order matters: old data goes first, the tables then create the sections, and only
        // after that can saved progress be placed. Saved ids that the tables don't know are passed
        // over.
        ClearNoviceGuideData();
        LoadTableData(TableDataMgr.GetAllTutorialTableData());
        if (saved is not null)
        {
            Log.Info("当前引导进度：" + saved.Data);
            foreach (Client.TutorialSection section in saved.Data) GetSection((int)section.Id)?.PutAt(section.Progress);
            // Waits until all the saved sections are placed, so that it judges them together and
            // not half loaded.
            Correct();
        }

        // The fight at the base is no part of a new player's way.
        GetSectionData(NoviceGuideSection.GameStart)?.state = Completed;
    }

    public override void Skip()
    {
        base.Skip();
        // Asked before ClearScripts, which sets gameStartGuideCurrentStep back to None.
        if (IsDoingGameStartGuide) DefensiveSceneUICtrl.Instance?.ShowButtonsAfterGuide();
        if (InVillage) ShowUnlockTerrainButton();
        ClearScripts();
        SetGestureEnable();
        UIMgr.GetUI<BaseCampUICtrl>(true)?.RefreshUIByGuide();
        Event_MergeTipSwitch?.Invoke(true);
        Request_SkipTheNoviceGuide();
    }

    /// <summary>
    /// LoadGameData and Clear both come through here, so loading progress anew also takes the
    /// scripts' things off the board.
    /// </summary>
    public override void ClearNoviceGuideData()
    {
        base.ClearNoviceGuideData();
        ClearScripts();
    }

    protected override void Correct()
    {
        // Read before the base corrects the sections, since that may end the lesson that was
        // running. The server hears of the correction only if one was.
        bool anyRan = FindCurrentTimeHaveGuide();
        base.Correct();
        if (anyRan) Request_UpdateNoviceGuide();
    }

    static bool Is(NoviceGuideSection section, NoviceGuideState state) => GetSectionData(section)?.state == state;

    static bool IsRunning(NoviceGuideSection section) => Is(section, Unlocked);

    /// <summary>It has never begun, and no other lesson is in its way.</summary>
    static bool MayBegin(NoviceGuideSection section) => Is(section, Locked) && !FindHaveGuideOnCurrentTime();

    /// <summary>
    /// 0 stands both for a section that is missing and for one that has no current step yet.
    /// </summary>
    static int StepOf(NoviceGuideSection section) => GetSectionData(section)?.currentIndex ?? 0;

    static void Begin(NoviceGuideSection section) => Guide.UnlockTheSection((int)section);

    static void Finish(NoviceGuideSection section) => Guide.FinishTheSection((int)section);

    /// <summary>Shows the step of a running lesson again.</summary>
    static void Resume(NoviceGuideSection section) => Guide.UnlockTheGuide(StepOf(section) > 0 ? StepOf(section) : GetSectionData(section)!.StartIndex);

    /// <summary>What the step asks for has happened; nothing follows unless it is being asked for.</summary>
    static void Done(int step)
    {
        // The question comes first, so an event that arrives too early, or again after its step,
        // doesn't push the lesson on.
        if (Guide.IsAsked(step)) Guide.Forward(Guide.GetGuide(step)!.section);
    }

    static GuideOverlay? Overlay(int step) => FindGuideUiByGuideId(step)?.Get<GuideOverlay>();

    static void Request_UpdateNoviceGuide() => Upload(Cmd.GameSerCmd.UpdateTutorial);

    static void Request_SkipTheNoviceGuide() => Upload(Cmd.GameSerCmd.DebugUpdateTutorial);

    /// <summary>
    /// Sends the progress of all lessons each time, not just a change. A lesson running at step
    /// 20030 sends 20030, a locked one 0, and one that runs with currentIndex 0 its StartIndex.
    /// LoadGameData hands these numbers back to PutAt.
    /// </summary>
    static void Upload(Cmd.GameSerCmd command)
    {
        Client.TutorialData progress = new();
        foreach (NoviceGuideSectionData lesson in Guide.Sections)
        {
            // A lesson whose first step still waits has begun all the same; one that only shows a hint has not.
            int step = lesson.state == Unlocked && lesson.currentIndex == 0 ? lesson.StartIndex : lesson.state == Locked ? 0 : lesson.currentIndex;
            progress.Data.Add(new Client.TutorialSection { Id = (uint)lesson.section, Name = lesson.section.ToString(), Progress = step });
        }

        GameNetMgr.CacheSend((int)command, new Network.UpdateTutorialEvent { Data = progress });
    }

    /// <summary>Takes away what the scripts have put onto the board.</summary>
    static void ClearScripts()
    {
        mapCameraMoveTween?.Kill();
        ClearMergeEgg();
        ClearBuyEggGuide();
        ClearMonsterFiveMergeGuide();
        ClearRepairGoldGuide();
        ClearBattleData();
        handPool.RecycleAll();
        handDragObjectPool.RecycleAll();
        // Comes last, so that the clearing above still has the references which this sets to null.
        ForgetScripts();
    }

    /// <summary>
    /// Resets only references, flags and lists; objects on the board stay where they are. While the
    /// board stands, use ClearScripts, which removes them first.
    /// </summary>
    static void ForgetScripts()
    {
        (guide_HandDragObject, hand4CollectGuide, miracleExploreHand) = (null, null, null);
        (hand4StartGuide, branchProductionHand, guideHand_RepairCommdoity) = (null, null, null);
        (mainMiracleObject, branchMiracleObject, mapGuide_20030, guide_Arrow, fight) = (null, null, null, null, null);
        isWatchingLand = isNeedWaitUnlockEditLineupGuide = isNeedOpenGainUI = isWillFinishTask = needMoveMapCamera = false;
        gameStartGuideCurrentStep = GameStartGuide.None;
        mergeObjectList.Clear();
        eggObjectList.Clear();
    }
}
