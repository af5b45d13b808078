namespace Ravok.Rules;

/// <summary>Id = tier id, growing with trophies.</summary>
public sealed class RankTableData : TableDataBase
{
    /// <summary>Unused; tier name.</summary>
    public string? rankName;

    /// <summary>Stage of the tier; its icon is ranking_ plus this number.</summary>
    [AssetName("sprite", Atlas = "Share", Format = "ranking_{0}")]
    public int rankRange;

    /// <summary>Unused; tier name.</summary>
    [TextId(Optional = true)]
    public int name;

    /// <summary>Trophies of the tier, min to max inclusive.</summary>
    public Range needTrophy;

    /// <summary>Base price of changing the opponent.</summary>
    [RowId(typeof(VariableTableData))]
    public Article replacementCost;

    /// <summary>Number of changes after which the price stops growing.</summary>
    public int replacementCostLimit;

    /// <summary>Highest price of a change.</summary>
    public int replacementGoldCostLimit;

    /// <summary>Unused.</summary>
    public Range? outputCount;

    /// <summary>Unused.</summary>
    public int[]? outputList;

    /// <summary>Unused.</summary>
    public int settlementCup;

    /// <summary>Content of the battle-star chest in this tier.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[] starAward;

    /// <summary>Season reward of the tier.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[] seasonReward;

    /// <summary>Unused; chance of a computer opponent.</summary>
    public int AIMatchRate;

    /// <summary>Unused.</summary>
    public int AICount;

    /// <summary>Gold to take from the camp of the practice base.</summary>
    public Range? AIHouseCoinCount;

    /// <summary>Unused; fill of its small mines.</summary>
    public Range? smallMineInventoryRatio;

    /// <summary>Unused; fill of its middle mines.</summary>
    public Range? mediumMineInventoryRatio;

    /// <summary>Unused; fill of its big mines.</summary>
    public Range? bigMineInventoryRatio;
}
