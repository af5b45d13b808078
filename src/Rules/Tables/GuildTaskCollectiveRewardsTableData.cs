namespace Ravok.Rules;

/// <summary>Id = row number. No feature reads this table yet.</summary>
public sealed class GuildTaskCollectiveRewardsTableData : TableDataBase
{
    /// <summary>Unused; points the whole guild needs.</summary>
    public int achievePoint;

    /// <summary>Unused; reward for those points.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public Article[]? ItemList;
}
