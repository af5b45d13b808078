namespace Ravok.Rules;

/// <summary>Id = goods id. No feature reads this table yet.</summary>
public sealed class GuildShopTableData : TableDataBase
{
    /// <summary>Unused; goods sold.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public Article? buyItem;

    /// <summary>Unused; price.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public Article? basePrice;
}
