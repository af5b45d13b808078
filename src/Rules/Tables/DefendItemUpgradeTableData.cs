namespace Ravok.Rules;

/// <summary>Id = map-object id of a defence building at one level.</summary>
[RowId(typeof(MapObjectTableData))]
public sealed class DefendItemUpgradeTableData : TableDataBase
{
    /// <summary>Total monster power needed to upgrade; 0 cannot be upgraded.</summary>
    public int monsterPower;

    /// <summary>Upgrade price; gold mines upgrade for free.</summary>
    [RowId(typeof(VariableTableData))]
    public Article? resources;

    /// <summary>Building of the next level; 0 top level.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int targetItem;

    /// <summary>Wall object raised around the building; 0 none.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int wallLevel;
}
