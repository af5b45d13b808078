namespace Ravok.Rules;

/// <summary>Id = row number.</summary>
public sealed class LevelGloryRewardTableData : TableDataBase
{
    /// <summary>Player level from which the rewards can be claimed.</summary>
    public int unlockLevel;

    /// <summary>Reward of the free track; absent hides the slot.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article? freeReward;

    /// <summary>Rewards of the paid track: exactly one or two entries.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[] rechargeReward;
}
