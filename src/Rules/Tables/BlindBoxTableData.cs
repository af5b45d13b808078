namespace Ravok.Rules;

/// <summary>Id = box id of a battle chest.</summary>
public sealed class BlindBoxTableData : TableDataBase
{
    /// <summary>The kind of chest that may offer it.</summary>
    public int blindBoxId;

    /// <summary>The object offered.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int objectId;

    /// <summary>How many, from one star to three.</summary>
    public Range? number;

    /// <summary>Draw weight.</summary>
    public int lotteryWeight;

    /// <summary>Unused; objects that must be missing.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public List<int>? notFound;

    /// <summary>Unused; objects that must be collected.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public List<int>? mustFind;

    /// <summary>Offered from this player level on.</summary>
    public int gamerLevel;
}
