namespace Ravok.Rules;

/// <summary>Id = cell x * 1000 + y of the merge board.</summary>
public sealed class MapRuinsTableData : TableDataBase
{
    /// <summary>Harvests of the ruin on this cell, replacing its harvest row's count.</summary>
    public int item;
}
