using static Config.ObjectIdentification;

namespace Ravok.Game;

// What kind of object this is: worked out once, so that the board never asks the tables.
public sealed partial class MapObjectGameData
{
    public bool IsMonster { get; private set; }
    public bool IsGoldMine { get; private set; }

    /// <summary>Eggs hatch into monsters by merging; mystery eggs count too.</summary>
    public bool IsEgg { get; private set; }
    public bool IsDiamondMine { get; private set; }
    public bool IsLotteryMine { get; private set; }
    public bool IsShop { get; private set; }
    public bool IsLand { get; private set; }
    public bool IsForest { get; private set; }
    public bool IsClound { get; private set; }

    /// <summary>Holds what the player won in battles.</summary>
    public bool IsPvPRewardStorage { get; private set; }
    public bool IsBlindBox { get; private set; }
    public bool IsTreasureChest { get; private set; }
    public bool IsBlessedStatue { get; private set; }

    /// <summary>A ruin of the village that can be harvested.</summary>
    public bool IsMergeSceneRuins { get; private set; }

    /// <summary>A ruin of the defence base that can be repaired.</summary>
    public bool IsRuins { get; private set; }

    /// <summary>A ball with something inside that can be bought for a while.</summary>
    public bool IsSpecialBall { get; private set; }

    /// <summary>Taps bring something out of it.</summary>
    public bool CanClick { get; private set; }

    /// <summary>Can be harvested for action points.</summary>
    public bool CanCollect { get; private set; }

    /// <summary>Is surrounded by pieces of wall.</summary>
    public bool IsExistWall { get; private set; }

    /// <summary>Grows when it is fed.</summary>
    public bool CanUpgrade { get; private set; }

    /// <summary>Dies of age.</summary>
    public bool CanSurvical { get; private set; }
    public bool CanMerge { get; private set; }

    /// <summary>Produces something from time to time, other than branch miracles.</summary>
    public bool IsCanFixOutFromDefensive { get; private set; }

    /// <summary>A miracle that only stands there.</summary>
    public bool IsLockedFunction { get; private set; }
    public bool IsHaveTimeEventBranchMiracle { get; private set; }
    public bool IsHaveProductionOutputBranchMiracle { get; private set; }

    /// <summary>The stone that stands in for one of a group.</summary>
    public bool IsMSSyntheticStone { get; private set; }
    public bool IsCommodityExchangeRuinsObject { get; private set; }

    /// <summary>The repaired trading post.</summary>
    public bool IsCommodityExchangeObject { get; private set; }

    /// <summary>The trading post, repaired or not.</summary>
    public bool IsCommodityExchange { get; private set; }
    public bool IsMergeSceneGuild { get; private set; }
    public bool IsMiracle { get; private set; }
    public bool IsMainMiracle { get; private set; }
    public bool IsBranchMiracle { get; private set; }

    /// <summary>A step below a miracle.</summary>
    public bool IsSecondaryMiracle { get; private set; }

    /// <summary>A step below a great ruin.</summary>
    public bool IsSecondaryGreatRuins { get; private set; }
    public bool IsGuildEntrance { get; private set; }
    public bool IsEggNest { get; private set; }
    public bool IsGoldCoinProps { get; private set; }

    /// <summary>Keeps the gold that was above the player's ceiling.</summary>
    public bool IsGoldOverFlowObject { get; private set; }
    public bool IsRuinedFactory { get; private set; }
    public bool IsBaseCamp { get; private set; }
    public bool IsSentryTower { get; private set; }
    public bool IsWall { get; private set; }
    public bool IsWallLink { get; private set; }
    public bool IsShowAttackRange { get; private set; }

    /// <summary>Has to be bought before its first use.</summary>
    public bool IsInitialLock { get; private set; }
    public bool IsCanLevelUpDefence { get; private set; }
    public bool IsFlyingObject { get; private set; }
    public bool IsTrophyBall { get; private set; }

    /// <summary>A trophy ball that the server made.</summary>
    public bool IsServerTrophyBall { get; private set; }

    public bool IsMonsterNest => ObjectType == ObjectType_BiologicalNest;

    public bool IsResourceMine => IsGoldMine || IsDiamondMine || IsLotteryMine;

    public bool IsHaveMergeEvent => TableDataMgr.TryGetSingleMergeEventTableData(Id, out _);

    void InitializeKind(MapObjectTableData row)
    {
        int type = row.objectType;
        var identification = (Config.ObjectIdentification)row.objectIdentification;
        bool timed = TableDataMgr.TryGetSingleTimeEventTableData(Id, out _);
        DefendItemUpgradeTableData? defence = TableDataMgr.TryGetSingleDefendItemUpgradeTableData(Id, out DefendItemUpgradeTableData? found) ? found : null;

        CanClick = TableDataMgr.TryGetSingleTapEventTableData(Id, out _);
        CanCollect = TableDataMgr.TryGetSingleHarvestEventTableData(Id, out _);
        CanSurvical = TableDataMgr.TryGetSingleNaturalDeathTableData(Id, out _);
        CanMerge = IsHaveMergeEvent;
        CanUpgrade = TableDataMgr.TryGetSingleItemUpgradeTableData(Id, out _);
        IsMonster = TableDataMgr.TryGetSingleMonsterTableData(Id, out _);
        IsBaseCamp = TableDataMgr.TryGetSingleHouseTableData(Id, out _);
        IsExistWall = defence is { wallLevel: > 0 };
        IsCanLevelUpDefence = defence is { monsterPower: > 0 };

        IsMainMiracle = identification == MainMiracle;
        IsBranchMiracle = identification == BranchMiracle;
        IsMiracle = IsMainMiracle || IsBranchMiracle;
        IsLockedFunction = row.noFunctionMark;
        IsHaveTimeEventBranchMiracle = IsBranchMiracle && !IsLockedFunction && timed;
        IsHaveProductionOutputBranchMiracle = IsBranchMiracle && !IsLockedFunction && !timed;
        IsCanFixOutFromDefensive = !IsBranchMiracle && timed;
        IsSecondaryMiracle = TableDataMgr.CheckIsSecondaryMiracle(Id);
        IsSecondaryGreatRuins = TableDataMgr.CheckIsSecondaryRuinsMiracle(type, Id);

        IsRuins = identification == DefendSceneRuins;
        IsMergeSceneRuins = identification == MergeSceneRuins;
        IsBlindBox = identification == BlindBox;
        IsTreasureChest = identification == Chest;

        IsCommodityExchange = type == ObjectType_CommodityExchange;
        IsCommodityExchangeRuinsObject = IsCommodityExchange && Id == ObjectId_CommodityExchangeRuins;
        IsCommodityExchangeObject = IsCommodityExchange && Id != ObjectId_CommodityExchangeRuins;
        IsMergeSceneGuild = type == ObjectType_MergeSceneGuild;
        IsLand = type == ObjectType_Land;
        IsForest = ObjectType_Forest.Contains(type);
        IsClound = type == ObjectType_Clound;
        IsEgg = (MapObjectGroup == MapobjectGroupEnum.Monster && !IsMonster) || type == ObjectType_MysteryEgg;
        IsEggNest = type is >= ObjectType_MysteriousEggNest and < ObjecyType_MysteriousTreasureChest;
        IsGoldCoinProps = type == GoldType && row.level > 1;
        IsGoldMine = ObjectType_GoldMine.Contains(type);
        IsDiamondMine = type == ObjectType_DiamondMine;
        IsLotteryMine = type == ObjectType_LotteryMine;
        IsShop = type == ObjectType_Shop && !IsRuins;
        IsGuildEntrance = type == ObjectType_DefensiveGuild && !IsRuins;
        IsWall = type == WALL_TYPE && !IsRuins;
        IsWallLink = type is ISWALLLINK_TYPE_X or ISWALLLINK_TYPE_Y;
        IsBlessedStatue = type == ObjectType_BlessedStatue;
        IsRuinedFactory = type == ObjectType_RuinedFactory;
        IsFlyingObject = type == ObjectType_FlyingObject;

        IsTrophyBall = Id == ObjectId_TrophyBall;
        IsSpecialBall = Id == ObjectId_SpecialBall;
        IsPvPRewardStorage = Id == PVE_REWARD_STORAGE;
        IsGoldOverFlowObject = Id == ObjectId_GoldOverFlow;
        IsMSSyntheticStone = Id == ObjectID_MS_SyntheticStone;

        IsSentryTower = (CombatUnitType & CombatUnitEnum.Sentry) != 0;
        IsShowAttackRange = CombatUnitType is CombatUnitEnum.Tower or CombatUnitEnum.Trap or CombatUnitEnum.Sentry;
    }
}
