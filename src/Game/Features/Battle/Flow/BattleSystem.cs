namespace Ravok.Game;

/// <summary>The phases of a battle.</summary>
public enum BattleProgress
{
    None = 0,

    /// <summary>The player looks at the base; the first card ends this.</summary>
    Reconnoiter = 1,
    Battle = 2,

    /// <summary>It is over, and the server is asked what comes of it.</summary>
    Settlement = 3,
    Completed = 4,
}

/// <summary>Leads through one battle at a time: steps the simulation, shows what it does, takes the player's cards and tells the server.</summary>
public sealed partial class BattleSystem : Component
{
    /// <summary>Seconds.</summary>
    public const float Time_Reconnoiter = 30;

    const int SpeedChanged = 12604;

    public static readonly float[] BattleTimeScale = [1, 2, 4];

    static BattleUICtrl? battleUI;
    static LogicBattleSystem? simulation;

    static BattleSystem() => StaticState.OnReset(() =>
    {
        (Instance, battleUI, simulation, BattleTimeIndex, CurrentProgress, CurrentType) = (null, null, null, 0, BattleProgress.None, BattleType.None);
        IsOpenAttackUI = IsHeld = false;
        ForgetUnits();
        ResetReports();
        ResetGestures();
        ResetShots();
        ResetMarkers();
    });

    public static BattleSystem? Instance { get; private set; }

    public static BattleProgress CurrentProgress { get; private set; }

    public static BattleType CurrentType { get; private set; }

    public static BattleStopwatch ReconnoiterStopWatch { get; } = new();

    public static int BattleTimeIndex { get; private set; }

    public static float Speed => BattleTimeScale[BattleTimeIndex];

    /// <summary>The own board opens the attack window at the return from the battle.</summary>
    public static bool IsOpenAttackUI { get; set; }

    /// <summary>The player is in the scene of battles.</summary>
    public static bool IsInView => GameMgr.CurrentState == GameState.FightingScene;

    public static bool IsReplay => CurrentType is BattleType.Replay or BattleType.FencingReply;

    /// <summary>A battle with trophies and loot at stake.</summary>
    public static bool IsForReal => CurrentType is BattleType.Match or BattleType.Revenge;

    /// <summary>Creatures fight such a battle, and the player doesn't know its result.</summary>
    public static bool IsUndecided => IsForReal && HasReported && CurrentProgress is BattleProgress.Battle or BattleProgress.Settlement;

    /// <summary>An opponent has been found and nobody sent against him: who leaves now has searched for nothing.</summary>
    public static bool IsOnlyLooking =>
        CurrentType == BattleType.Match && !HasReported && CurrentProgress is BattleProgress.Reconnoiter or BattleProgress.Battle;

    /// <summary>Of the battle in view; there is none before the first battle.</summary>
    public static LogicBattleSystem logicBattleSystem => simulation!;

    /// <summary>Another opponent is on his way: the clock stands and no card can be put down.</summary>
    static bool IsHeld { get; set; }

    /// <summary>When the board with the opponent's base has been bound.</summary>
    public static void PrepareBattleScene(BattleType battleType)
    {
        ClearBattleSystem();
        (CurrentType, CurrentProgress) = (battleType, BattleProgress.Reconnoiter);
        ReconnoiterStopWatch.Restart();
        PrepareVerifyData();
        InitLogicBattleSystem();
        PrepareCombatMapObject();
        RefreshGesture();
        MapMgr.ShowBattleIgnoreGrid(0);
        battleUI = UIMgr.ShowUI<BattleUICtrl>();
        battleUI?.ShowReconnoiter();
        // Nobody looks around before there is something to see.
        if (UIMgr.IsOpen<GameSceneLoadingUI>()) ReconnoiterStopWatch.Stop();
    }

    public static void HoldReconnoiter(bool held)
    {
        if (CurrentProgress != BattleProgress.Reconnoiter) return;
        IsHeld = held;
        if (held) ReconnoiterStopWatch.Stop();
        else ReconnoiterStopWatch.Start();
    }

    public static void StartBattle()
    {
        if (CurrentProgress != BattleProgress.Reconnoiter) return;
        CurrentProgress = BattleProgress.Battle;
        logicBattleSystem.StartTimer();
        TakeArmy();
        logicBattleSystem.StartCompute();
        foreach (MapObject guard in sentinelCreatureList) guard.Object.Active = false;
        if (IsReplay) MapMgr.HideBattleIgnoreGrid();
        battleUI?.ShowProcess();
    }

    public static void ModifyBattleTimescale()
    {
        SetSpeed((BattleTimeIndex + 1) % BattleTimeScale.Length);
        GameAnalysisMgr.GameAnalysisMethod(SpeedChanged, Speed);
    }

    /// <summary>The player gives up, and keeps what he has won so far.</summary>
    public static void EndTheBattle()
    {
        if (CurrentProgress is not (BattleProgress.Reconnoiter or BattleProgress.Battle)) return;
        Report(logicBattleSystem.Surrender());
        if (CurrentType == BattleType.Fencing || CurrentProgress == BattleProgress.Reconnoiter) StartSettlement();
    }

    public static void RefreshIsOpenAttackUI() =>
        IsOpenAttackUI = (CurrentProgress, CurrentType) is (BattleProgress.Completed, BattleType.Match) && !NoviceGuideMgr.FindHaveGuideOnCurrentTime();

    public static void ClearBattleSystem()
    {
        (CurrentProgress, CurrentType, IsHeld) = (BattleProgress.None, BattleType.None, false);
        ResetReports();
        SetSpeed(0);
        ReconnoiterStopWatch.Stop();
        ClearBullet();
        ClearSkill();
        ClearGestture();
        ClearMarkers();
        ForgetUnits();
        simulation?.Clear();
        MapMgr.HideBattleIgnoreGrid();
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnStarted()
    {
        ListenToGestures();
        UIMgr.Event_UIHide += window =>
        {
            if (window is GameSceneLoadingUI && CurrentProgress == BattleProgress.Reconnoiter && !IsHeld) ReconnoiterStopWatch.Start();
        };
    }

    protected override void OnPaused(bool paused) => BattleClock.IsPaused = paused;

    protected override void Update()
    {
        BattleClock.Step();
        // A lost connection stops the game's time, and the battle with it.
        if (CurrentProgress is not (BattleProgress.Reconnoiter or BattleProgress.Battle) || Clock.TimeScale == 0) return;
        UpdateGesture();
        if (CurrentType != BattleType.Display) UpdateFlow_PVP();
        if (CurrentProgress == BattleProgress.Battle) UpdatePVP();
    }

    static void UpdateFlow_PVP()
    {
        if (!IsHeld && ReconnoiterStopWatch.ElapsedMilliseconds >= Time_Reconnoiter * 1000) StartBattle();
    }

    static void UpdatePVP()
    {
        logicBattleSystem.Update();
        while (logicBattleSystem.battleFrameQueue.TryDequeue(out BattleOutputDataPerFrame? frame))
        {
            ApplyAttackerFrameData(frame);
            ApplyDefenerFrameData(frame);
            ApplySquadFrameData(frame);
            ApplyStatusFrameData(frame);
            ApplyBulletFrameData(frame);
            ApplySkillFrameData(frame);
            if (frame.isEnd) StartSettlement();
            else HandleVerifyData();
            logicBattleSystem.RecycleBattleFrameData(frame);
        }

        UpdateAttacker();
        UpdateDefender();
        UpdateBullet();
        UpdateSkill();
    }

    static void SetSpeed(int index)
    {
        if (index == BattleTimeIndex) return;
        BattleTimeIndex = index;
        if (Clock.TimeScale != 0) Clock.TimeScale = Speed;
    }
}
