namespace Ravok.Rules;

/// <summary>Id = row number.</summary>
public sealed class LotteryTableData : TableDataBase
{
    /// <summary>Relative chance of this quality.</summary>
    public int weight;

    /// <summary>Monster quality covered.</summary>
    [EnumValue(typeof(RarityEnum))]
    public int quality;

    /// <summary>Unused; weights per level.</summary>
    public int[]? lvweight;

    /// <summary>Unused.</summary>
    public int[]? Minimum;

    /// <summary>Non-empty: a rate-up raffle can favour this quality.</summary>
    [RowId(typeof(MapObjectTableData), Column = nameof(MapObjectTableData.objectType))]
    public int[]? upList;

    /// <summary>Share of weight that goes to the featured monster.</summary>
    public int upWeight;
}
