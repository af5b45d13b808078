namespace Ravok.Rules;

/// <summary>Id = map-object id of an obstacle.</summary>
[RowId(typeof(MapObjectTableData))]
public sealed class RebirthBlockTableData : TableDataBase
{
    /// <summary>Relative chance in the regrowth draw.</summary>
    public int weight;

    /// <summary>Lowest player level at which the obstacle may regrow.</summary>
    public int playerLevel;
}
