namespace Ravok.Rules;

/// <summary>Id = object type.</summary>
[RowId(typeof(MapObjectTableData), Column = nameof(MapObjectTableData.objectType))]
public sealed class ItemTypeTableData : TableDataBase
{
    /// <summary>Name of the type.</summary>
    [TextId]
    public int name;

    /// <summary>Category: 0 hidden, 1 monsters, 2 miracles, 3 other objects, 4 defence.</summary>
    public int handbookType;

    /// <summary>Object whose picture stands for the type.</summary>
    [RowId(typeof(MapObjectTableData))]
    public int handbookDisplay;

    /// <summary>Objects shown in the handbook.</summary>
    [RowId(typeof(MapObjectTableData))]
    public int[] itemList;

    /// <summary>Unused.</summary>
    public int number;

    /// <summary>All objects of the type, in display order.</summary>
    [RowId(typeof(MapObjectTableData))]
    public int[] allItemList;
}
