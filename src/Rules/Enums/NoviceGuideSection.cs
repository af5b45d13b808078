/*
 * Numbers the tutorial's sections explicitly, with gaps between them.
 */
namespace Ravok.Rules;

/// <summary>Sections of the tutorial.</summary>
public enum NoviceGuideSection
{
    MergeEggGuide = 2,
    BuyEggGuide = 3,
    Battle_EditLineup = 4,
    MiracleExplore = 5,
    BranchProduction = 6,
    GameStart = 10,
    MergeUnlockLand = 13,
    UnlockForest = 23,
    MathFighting = 24,
    RepairGoldMine = 25,
    ReceiveFreeAPGift = 30,
    MonsterFiveMerge = 31,
    /// <summary>
    /// Dividing a CollectGuide step by 10000 gives this: 400010 / 10000 = 40.
    /// </summary>
    CollectGuide = 40,
    RepairExchangeGuide = 41,
}
