/*
 * Shows the opponent, the trophies at stake, the gold left to take and the player's own supplies,
 * and handles the speed and surrender buttons. Initialize wires the buttons and bars; after that
 * ShowReconnoiter fills the panel for an opponent and ShowProcess switches it to the fight. Both
 * go through ShowPhase, which decides what is visible from the phase and the battle type. The
 * countdown and the counting of gold run in the base class, which calls back into the overrides
 * here.
 */
namespace Ravok.Game;

/// <summary>The panel of the player's own attack.</summary>
public sealed partial class BattleProcess_Normal : BattleProcess_Base
{
    const int TextSpeedFromLevel = 213000001, TextBeginsIn = 213000901, TextEndsIn = 213000902, Surrendered = 12305;

    [Authored] public APAvatarComponent avatar = null!;
    [Authored] public Label defensiveName = null!, plunderableCount = null!, vectorytrophy = null!, defeatTrophy = null!, countdownDes = null!;
    [Authored] public SceneObject lineupDes = null!, clock = null!;
    [Authored] public GoldBarComponent goldBar = null!;
    [Authored] public DiamondBarComponent diamondBar = null!;
    [Authored] public FightTicketBarComponent keyBar = null!;
    [Authored] public BattleComponent_ArmyFormation armyFormation = null!;
    [Authored] public Button surrenderButton = null!, fastforwardButton = null!;
    [Authored] public Label fastForwardButtonText = null!;

    bool lineupDesActive, hideTipText;

    /// <summary>
    /// Both clocks run in milliseconds and whole seconds are kept: with 30 seconds to reconnoiter
    /// and 12500 ms elapsed, 17500 / 1000 gives 17. Other phases give null, so the last number
    /// stays.
    /// </summary>
    protected override long? SecondsLeft => BattleSystem.CurrentProgress switch
    {
        BattleProgress.Reconnoiter => (long)(BattleSystem.Time_Reconnoiter * 1000 - BattleSystem.ReconnoiterStopWatch.ElapsedMilliseconds) / 1000,
        BattleProgress.Battle => (LogicBattleSystem.MAX_BATTLE_TIME - BattleSystem.logicBattleSystem.battleTimerMS) / 1000,
        _ => null,
    };

    public override void Initialize()
    {
        goldBar.Initialize();
        diamondBar.Initialize();
        keyBar.Initialize();
        // No shop opens in the middle of a battle.
        diamondBar.addButton.Object.Active = false;
        armyFormation.Initialize();
        // The flag may have been set before this panel existed, so it is read once and then
        // followed through the event.
        hideTipText = DebugUI_VisualBranchInterface.isHideTipText;
        DebugUI_VisualBranchInterface.Event_HideTipText += Event_HideTipTextHandler;
        nextButton.Clicked += OnNextButtonClick;
        surrenderButton.Clicked += OnSurrenderButtonClick;
        fastforwardButton.Clicked += OnFastForwardButtonClick;
    }

    public override void ShowReconnoiter()
    {
        base.ShowReconnoiter();
        goldBar.Refresh(false);
        keyBar.Refresh(false);
        diamondBar.Refresh(false);
        ClientMatchData match = BattleModel.CurrentMatchData;
        BattleLooks.ShowPlayer(match.player, avatar, defensiveName);
        // These are the attacker's changes, as the player is the attacker here; a missing trophy
        // entry shows "+0".
        vectorytrophy.Text = BattleLooks.Signed(match.winTrophy?.AttackerUpdateTrophy);
        defeatTrophy.Text = BattleLooks.Signed(match.loseTrophy?.AttackerUpdateTrophy);
        // A request left open for an earlier opponent must not block the next button for this one.
        interacting = false;
        RefreshChangeCost();
        armyFormation.ShowReconnoiter();
        RefreshTimescale();
        ShowPhase(fighting: false);
    }

    public override void ShowProcess()
    {
        base.ShowProcess();
        armyFormation.ShowProcess();
        ShowPhase(fighting: true);
        // Counted when the fight starts, whatever its result.
        TaskMgr.UpdateTask(Config.TaskType.BattleNumber, 1);
    }

    public override void StartSettlement() => armyFormation.Object.Active = surrenderButton.Object.Active = fastforwardButton.Object.Active = false;

    public override void OnMonsterLineup() => armyFormation.RefreshCombatUnit();

    /// <summary>For pictures without words.</summary>
    public void Event_HideTipTextHandler(bool flag) => lineupDes.Active = !(hideTipText = flag) && lineupDesActive;

    /// <summary>
    /// Shows what is still left to take: with 5000 at most and 1200 looted, 3800 goes to the
    /// formatter.
    /// </summary>
    protected override void ShowGold(int looted) => plunderableCount.Text = ComUtil.ConvertIntToString_K(BattleLooks.Score.maxGold - looted);

    /// <summary>The bar shows what will fit into the store; the gold itself comes with the settlement.</summary>
    protected override void OnLootChanged(int looted)
    {
        PlayerGameData player = PlayerModel.GameData;
        // With 900 gold, a ceiling of 1000 and 300 looted, only 100 fits and the target is 1000. A
        // store already at or over its ceiling has no room, so the target stays at the current
        // gold.
        goldBar.TargetValue = player.Gold + Math.Clamp(looted, 0, Math.Max(0, player.GoldCeiling - player.Gold));
    }

    void ShowPhase(bool fighting)
    {
        nextButton.Object.Active = !fighting && BattleSystem.CurrentType == BattleType.Match;
        // The two buttons exclude each other: surrender is shown during the fight, and also before
        // it in battles that aren't matches.
        surrenderButton.Object.Active = !nextButton.Object.Active;
        fastforwardButton.Object.Active = fighting;
        countdownDes.SetText(fighting ? TextEndsIn : TextBeginsIn);

        // On a base that is only shown no battle begins, and nobody can be put down.
        clock.Active = BattleSystem.CurrentType != BattleType.Display;
        // Remembered apart from the tip flag, so that switching tips back on restores the text
        // only where it belongs.
        lineupDesActive = !fighting && clock.Active;
        Event_HideTipTextHandler(hideTipText);
    }

    void RefreshTimescale() => fastForwardButtonText.Text = SpeedText;

    void OnFastForwardButtonClick()
    {
        // The level needed comes from the constants table; below it the speed stays and a message
        // names the level.
        int level = TableDataMgr.Tables.Need<ConstValueTableData>((int)Config.Define.Pvp1135).value;
        if (PlayerModel.GameData.Level >= level) BattleSystem.ModifyBattleTimescale();
        else Toast.Say(TextSpeedFromLevel, level);
        RefreshTimescale();
    }

    void OnSurrenderButtonClick()
    {
        if (BattleSystem.CurrentProgress is not (BattleProgress.Reconnoiter or BattleProgress.Battle)) return;
        GameAnalysisMgr.GameAnalysisMethod(Surrendered);
        // While the simulation is calculating, the battle is ended; otherwise the player just
        // leaves the scene.
        if (BattleSystem.logicBattleSystem.Calculating) BattleSystem.EndTheBattle();
        else ComUtil.QuitTheFightingScene();
    }
}
