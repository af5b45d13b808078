namespace Ravok.Rules;

/// <summary>Id = object type.</summary>
[RowId(typeof(MapObjectTableData), Column = nameof(MapObjectTableData.objectType))]
public sealed class DynamicAssistTableData : TableDataBase
{
    /// <summary>Object type whose handbook and miracle progress is asked instead.</summary>
    [RowId(typeof(MapObjectTableData), Column = nameof(MapObjectTableData.objectType))]
    public int relatedItem;
}
