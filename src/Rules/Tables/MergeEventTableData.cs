namespace Ravok.Rules;

/// <summary>Id = map-object id of the objects that merge.</summary>
[RowId(typeof(MapObjectTableData))]
public sealed class MergeEventTableData : TableDataBase
{
    /// <summary>Other objects that merge with this one.</summary>
    [RowId(typeof(MapObjectTableData))]
    public List<int>? mergeList;

    /// <summary>Object that the merge creates.</summary>
    [RowId(typeof(MapObjectTableData))]
    public int targetId;

    /// <summary>Object offered inside the special ball that a merge may add.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int discountItem;

    /// <summary>Chance of a special ball, /10000; from player level of constant 523.</summary>
    public int specialTriggerRate;

    /// <summary>Chance of a second special ball after the first, /10000.</summary>
    public int extraSpecialTriggerRate;

    /// <summary>Weighted result; one pick per created object.</summary>
    [RowId(typeof(MapObjectTableData))]
    public ItemRate[] fixedOutput;

    /// <summary>Chance per created object that bonus A is rolled, /10000.</summary>
    public int extraOutputRateA;

    /// <summary>Number of picks of bonus A.</summary>
    public Range? outputCountA;

    /// <summary>Weighted list of bonus A.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[]? outputA;

    /// <summary>Chance per created object that bonus B is rolled, /10000.</summary>
    public int extraOutputRateB;

    /// <summary>Number of picks of bonus B.</summary>
    public Range? outputCountB;

    /// <summary>Weighted list of bonus B.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[]? outputB;

    /// <summary>Chance per created object that bonus C is rolled, /10000.</summary>
    public int extraOutputRateC;

    /// <summary>Number of picks of bonus C.</summary>
    public Range? outputCountC;

    /// <summary>Weighted list of bonus C.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[]? outputC;
}
