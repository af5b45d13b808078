namespace Ravok.Rules;

/// <summary>Id = goods id named by the server.</summary>
public sealed class RecruitPointsShopTableData : TableDataBase
{
    /// <summary>Unused; description.</summary>
    [TextId(Optional = true)]
    public int describe;

    /// <summary>Unused.</summary>
    public int type;

    /// <summary>Goods and count; absent takes the server's item.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article? item;

    /// <summary>Unused; quality.</summary>
    public int quality;

    /// <summary>Unused; level.</summary>
    public int level;

    /// <summary>Unused; draw weight.</summary>
    public int weight;

    /// <summary>Price in recruit points.</summary>
    public int price;

    /// <summary>Purchases allowed until the shop refreshes; -1 unlimited.</summary>
    public int buyLimit;
}
