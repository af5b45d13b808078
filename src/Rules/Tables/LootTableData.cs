namespace Ravok.Rules;

/// <summary>Id = loot id, 1000-9999.</summary>
public sealed class LootTableData : TableDataBase
{
    /// <summary>Weighted outputs; one entry is drawn per pick.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[] outputItems;

    /// <summary>Board rolls take the next entry of the fixed sequence with this id.</summary>
    [RowId(typeof(FixedoutputTableData))]
    public bool fixedOutput;
}
