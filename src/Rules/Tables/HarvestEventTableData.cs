namespace Ravok.Rules;

/// <summary>Id = map-object id of a harvestable object.</summary>
[RowId(typeof(MapObjectTableData))]
public sealed class HarvestEventTableData : TableDataBase
{
    /// <summary>Harvests per charge; -1 unlimited.</summary>
    public int count;

    /// <summary>Seconds until harvests return; 0 never.</summary>
    public int chargeTime;

    /// <summary>Object disappears after its last harvest.</summary>
    public bool exhaustionDestroy;

    /// <summary>Weighted object that takes its cell then; absent nothing.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[]? destroyOutput;

    /// <summary>Harvests follow fixedOutput instead of the random groups.</summary>
    public bool isFixedOutput;

    /// <summary>Yield of each harvest of a charge, in order.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[]? fixedOutput;

    /// <summary>Picks of group A per harvest.</summary>
    public Range? outputCountA;

    /// <summary>Weighted list of group A.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[]? outputA;

    /// <summary>Picks of group B per harvest.</summary>
    public Range? outputCountB;

    /// <summary>Weighted list of group B.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[]? outputB;

    /// <summary>Picks of group C per harvest.</summary>
    public Range? outputCountC;

    /// <summary>Weighted list of group C.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[]? outputC;

    /// <summary>Chance of one extra item per harvest, /10000.</summary>
    public int extraOutputRate;

    /// <summary>Unused; the extra item is always single.</summary>
    public Range? extraOutputCount;

    /// <summary>Weighted list of the extra item.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[]? extraOutput;
}
