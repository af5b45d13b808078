namespace Ravok.Rules;

/// <summary>Id = box id of a battle chest.</summary>
public sealed class BlindBoxTableData : TableDataBase
{
    /// <summary>Unused; blind-box group.</summary>
    public int blindBoxId;

    /// <summary>Unused; object inside.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int objectId;

    /// <summary>Unused; count range.</summary>
    public Range? number;

    /// <summary>Unused; draw weight.</summary>
    public int lotteryWeight;

    /// <summary>Unused; objects that must be missing.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public List<int>? notFound;

    /// <summary>Unused; objects that must be collected.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public List<int>? mustFind;

    /// <summary>Unused; player level.</summary>
    public int gamerLevel;
}
