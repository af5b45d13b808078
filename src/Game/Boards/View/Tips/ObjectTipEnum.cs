/*
 * Gives the reason for which a tip stands over an object. NoneTip is zero, so a fresh field holds
 * it, and ObjectTip.Clear sets it again before a tip goes back to the pool.
 */
namespace Ravok.Game;

/// <summary>What a tip over an object says.</summary>
public enum ObjectTipEnum
{
    NoneTip = 0,
    ObjectDragTip = 1,
    RepairObjectTip = 2,
    DoubleTapObjectTip = 3,
    PVPRewardClickTip = 4,
    UpGradeTip = 5,
    SecondaryMiracleTapTip = 6,
    ClickReleaseTip = 7,
    CollectRuinsTip = 8,
    CollectGreatRuinsTip = 9,
    GoldOverFlowTip = 10,
    TripChargeTip = 11,
    NewMapObjectTip = 12,
    NewMonsterTip = 13,
    TapObjectTip = 14,
    DoubleTapCollect = 15,
    MainMiracleExploreTip = 16,
    BranchMiracleRewardTip = 17,
    GoldMineCanUpgradeTip = 18,
    CommodityRuinsRepairTip = 19,
    CommodityExchangeUpgradeTip = 20,
}
