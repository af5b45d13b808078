/*
 * Shows both players, the attacker's cards and the gold on each side during a replay.
 * ShowReconnoiter fills the panel and plays the opening animation, whose completion calls
 * StartBattle, so the fight depends on that animation running to its end. The only controls are
 * leaving and changing the speed.
 */
namespace Ravok.Game;

/// <summary>The panel of a stored battle that is watched again. The end of its opening starts the fight.</summary>
public sealed class BattleProcess_Replay : BattleProcess_Base
{
    const float SoundDelay = 0.2f;

    [Authored] public PuppetGraphic replayAnimation = null!;
    [Authored] public APAvatarComponent defensiveAvatar = null!, attackerAvatar = null!;
    [Authored] public List<Label> defensiveName = [], attackerName = [];
    [Authored] public Label defensivePlunderableCount = null!, attackerPlunderedCount = null!, speedText = null!;
    [Authored] public CombatUnitRow combatUnitList = null!;
    [Authored] public Button returnButton = null!, speedButton = null!;

    /// <summary>
    /// Counts down to the last recorded step: if that is at 95000 and the timer at 20000, 75
    /// seconds are left. Without a recording, or with an empty one, the longest battle time is
    /// used.
    /// </summary>
    protected override long? SecondsLeft =>
        ((BattleModel.CurrentReplayData?.Process is [.., var last] ? last.Time : LogicBattleSystem.MAX_BATTLE_TIME)
            - BattleSystem.logicBattleSystem.battleTimerMS) / 1000;

    public override void Initialize()
    {
        returnButton.Clicked += ComUtil.QuitTheFightingScene;
        speedButton.Clicked += OnSpeedButtonClick;
        replayAnimation.Puppet.Complete += ReplayAnimationCompletedHandler;
    }

    public override void ShowReconnoiter()
    {
        base.ShowReconnoiter();
        BattleLooks.ShowPlayer(BattleModel.CurrentReplayData?.Defender, defensiveAvatar, defensiveName);
        BattleLooks.ShowPlayer(BattleModel.CurrentReplayData?.Attacker, attackerAvatar, attackerName);
        speedText.Text = SpeedText;
        // The cards come from the simulation's input, not from the player's own armies.
        OnMonsterLineup();
        replayAnimation.Object.Active = speedButton.Object.Active = true;
        replayAnimation.Puppet.Restart("start");
        Tweens.Delay(SoundDelay, () => SoundMgr.Instance?.Play(SoundDataEnum.sfx_battle_record_start));
    }

    /// <summary>
    /// Only the speed button goes; the return button isn't touched.
    /// </summary>
    public override void StartSettlement() => speedButton.Object.Active = false;

    public override void OnMonsterLineup() => combatUnitList.Show(BattleSystem.logicBattleSystem.InputData.attackerArmy, ignoreUsed: false);

    protected override void ShowGold(int looted)
    {
        attackerPlunderedCount.Text = ComUtil.ConvertIntToString_K(looted);
        // The two numbers add up to maxGold before formatting: 1200 looted of 5000 leaves 3800 for
        // the defender.
        defensivePlunderableCount.Text = ComUtil.ConvertIntToString_K(BattleLooks.Score.maxGold - looted);
    }

    void ReplayAnimationCompletedHandler(PuppetEntry entry)
    {
        BattleSystem.StartBattle();
        replayAnimation.Object.Active = false;
    }

    void OnSpeedButtonClick()
    {
        BattleSystem.ModifyBattleTimescale();
        // The label is read again after the change, because SpeedText is built from the current
        // speed.
        speedText.Text = SpeedText;
    }
}
