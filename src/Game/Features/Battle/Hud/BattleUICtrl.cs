/*
 * Passes the calls of a battle on to the panel that fits it, and keeps one of its four panels
 * visible at a time. BattleSystem.IsReplay is asked anew at each call, so it must already be right
 * when a battle is first shown here. OnCreate sets up all four panels, hidden or not, before any
 * of them is used.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>The window of a battle: one panel while it runs and one for its result, each for own attacks and for replays.</summary>
public sealed class BattleUICtrl : UIBase
{
    [Authored] public Image mask = null!;
    [Authored] public BattleProcess_Normal normalProcess = null!;
    [Authored] public BattleProcess_Replay replayProcess = null!;
    [Authored] public BattleSettlement_Normal normalSettlement = null!;
    [Authored] public BattleSettlement_Replay replaySettlement = null!;

    BattleProcess_Base Process => BattleSystem.IsReplay ? replayProcess : normalProcess;

    public override bool EscapeAsksToQuit => true;

    public override void OnCreate()
    {
        normalProcess.Initialize();
        replayProcess.Initialize();
        normalSettlement.Initialize();
        replaySettlement.Initialize();
        // Must be done before the replay result appears, as its ShowSettlement plays the Appear
        // animation on this transform.
        replaySettlement.Transform.SetUIAnimation(mask);
    }

    public void ShowReconnoiter()
    {
        ShowOnly(Process);
        Process.ShowReconnoiter();
    }

    public void ShowProcess() => Process.ShowProcess();

    public void StartSettlement() => Process.StartSettlement();

    /// <summary>
    /// The server's answer goes to the panel for own attacks without asking IsReplay.
    /// </summary>
    public void ShowSettlement(Network.RequestEndFightResponse fightResponse)
    {
        ShowOnly(normalSettlement);
        normalSettlement.ShowPvpSettlement(fightResponse);
    }

    public void ShowSettlement()
    {
        ShowOnly(BattleSystem.IsReplay ? replaySettlement : normalSettlement);
        if (BattleSystem.IsReplay) replaySettlement.ShowSettlement();
        else normalSettlement.ShowSettlement();
    }

    public void OnDestructionRateChanged() => Process.destructRate.RefreshDestruction();

    public void OnStarChanged(int index) => Process.destructRate.RefreshStar(index);

    public void OnResourcesDropChanged() => Process.OnResourcesDropChanged();

    public void OnMonsterLineup() => Process.OnMonsterLineup();

    public Vector3 GetStarPosition(int index) => Process.destructRate.starList[index].Transform.Position;

    /// <summary>
    /// Reads the row of the normal panel even during a replay.
    /// </summary>
    public List<CombatUnitItem> GetArmyFormation() => normalProcess.armyFormation.combatUnit.combatUnitList;

    /// <summary>
    /// The shown panel must be one of the four, or all of them go dark. The mask lies behind
    /// results only, since both running panels derive from BattleProcess_Base.
    /// </summary>
    void ShowOnly(Component shown)
    {
        foreach (Component panel in new Component[] { normalProcess, replayProcess, normalSettlement, replaySettlement }) panel.Object.Active = panel == shown;
        mask.Object.Active = shown is not BattleProcess_Base;
    }
}
