/*
 * Lights the three goal stars from the current score and picks one sentence for the end of the
 * battle.
 */
namespace Ravok.Game;

/// <summary>Why the battle has ended, and which of the three stars' goals were reached.</summary>
public sealed class BattleVerdict : BindableComponent
{
    const int TextAllDown = 213000910, TextGaveUp = 213000911, TextTimeUp = 213000912, TextArmyFallen = 213000913;

    [Authored] public Label reason = null!;
    [Authored] public Image campStar = null!, halfStar = null!, allStar = null!;

    public void Show()
    {
        BattleOutputData score = BattleLooks.Score;
        campStar.Sprite = BattleLooks.Star(score.basecampDestructed);
        halfStar.Sprite = BattleLooks.Star(score.destructRate >= 0.5f);
        allStar.Sprite = BattleLooks.Star(score.destructRate >= 1);
        LogicBattleSystem logic = BattleSystem.logicBattleSystem;
        // The first match wins, so the order matters: a base fully destroyed just as time runs out
        // counts as all down. Giving up is what remains when nothing else applies.
        reason.SetText(score.destructRate >= 1 ? TextAllDown
            : logic.battleTimerMS >= LogicBattleSystem.MAX_BATTLE_TIME ? TextTimeUp
            : logic.IsTheOffensiveTeamDied() ? TextArmyFallen
            : TextGaveUp);
    }
}
