namespace Ravok.Rules;

/// <summary>Id = player level.</summary>
public sealed class RoleLevelTableData : TableDataBase
{
    /// <summary>Experience needed for the next level.</summary>
    public int needExp;

    /// <summary>Action-point ceiling before bonuses.</summary>
    public int maxStrength;

    /// <summary>Reward for reaching this level.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public List<Article>? reward;

    /// <summary>Monsters an army can hold.</summary>
    public int battleField;

    /// <summary>Unused.</summary>
    public int donationSoilderLevelLimit;

    /// <summary>Unused.</summary>
    public int monsterNestLevel;

    /// <summary>Unused.</summary>
    public int activityTemplate;

    /// <summary>Most obstacles that may regrow on the defence board.</summary>
    public int rebirthBlockLimit;

    /// <summary>Unused.</summary>
    public int fightBoxSelectNumber;

    /// <summary>Seconds to recover one action point.</summary>
    public int strengthRecoveryTime;

    /// <summary>Action-point gifts from friends accepted per day.</summary>
    public int strengthReceiveTimes;
}
