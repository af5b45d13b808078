namespace Ravok.Rules;

/// <summary>Id = goods id of the defence base's shop building.</summary>
public sealed class DefensiveShopTableData : TableDataBase
{
    /// <summary>Shop-building object whose level unlocks the goods.</summary>
    [RowId(typeof(MapObjectTableData))]
    public int unlockShopId;

    /// <summary>Unused; description.</summary>
    [TextId(Optional = true)]
    public int describe;

    /// <summary>Object placed and how many per purchase.</summary>
    [RowId(typeof(MapObjectTableData))]
    public Article objectId;

    /// <summary>Price of one purchase.</summary>
    public int price;

    /// <summary>Currency paid.</summary>
    [RowId(typeof(VariableTableData))]
    public int currency;

    /// <summary>Per shop level (id): purchases allowed in all (count).</summary>
    public List<Article> buildLimit;
}
