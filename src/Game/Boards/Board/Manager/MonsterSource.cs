/*
 * Numbers the origins of a monster; Event_AddMonster passes one along with the new object.
 */
namespace Ravok.Game;

/// <summary>Where a monster comes from.</summary>
public enum MonsterSource
{
    None = 0,
    EggMergeInMap = 1,
    EggMergeInMyMonsterUI = 2,
    Recruitment = 3,
    Breakout = 4,
    Battle = 5,
    Guide = 6,
    Sentry = 7,
    RaffleDraw = 8,
    ServerCommonReward = 9,
    Other = 10,
}
