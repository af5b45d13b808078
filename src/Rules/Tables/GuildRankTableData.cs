namespace Ravok.Rules;

/// <summary>Id = guild rank tier.</summary>
public sealed class GuildRankTableData : TableDataBase
{
    /// <summary>Tier name.</summary>
    [TextId(Optional = true)]
    public int name;

    /// <summary>Unused.</summary>
    public int basicResourceFactor;

    /// <summary>Unused.</summary>
    public int[]? basicBountyReward;

    /// <summary>Unused.</summary>
    public int[]? additionalBountyReward;

    /// <summary>Unused.</summary>
    public int BaseAllocation;
}
