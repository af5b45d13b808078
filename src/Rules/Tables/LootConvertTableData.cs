namespace Ravok.Rules;

/// <summary>Id = object type of a miracle family that has a great ruin.</summary>
[RowId(typeof(MapObjectTableData), Column = nameof(MapObjectTableData.objectType))]
public sealed class LootConvertTableData : TableDataBase
{
    /// <summary>Object type that replaces the family's lower objects, level for level.</summary>
    [RowId(typeof(MapObjectTableData), Column = nameof(MapObjectTableData.objectType))]
    public int convertItem;

    /// <summary>Objects shown, in order, as outputs in the great-ruin window.</summary>
    [RowId(typeof(MapObjectTableData))]
    public int[] outputDisplay;
}
