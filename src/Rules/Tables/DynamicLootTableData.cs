namespace Ravok.Rules;

/// <summary>Id = output id, 10000-99999.</summary>
public sealed class DynamicLootTableData : TableDataBase
{
    /// <summary>Selection rule: 10-16 or 20-22; others yield nothing.</summary>
    public int rule;

    /// <summary>All must be unlocked in the handbook, else defaultValue results.</summary>
    [RowId(typeof(MapObjectTableData))]
    public List<int>? mustFind;

    /// <summary>Keep only candidates already unlocked in the handbook.</summary>
    public bool UnlockHandBook;

    /// <summary>Output when mustFind fails or no candidate is left.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData), Optional = true)]
    public int defaultValue;

    /// <summary>Rule 16: land progress from which changeOutputItems results.</summary>
    [RowId(typeof(MapUnlockTableData), Optional = true)]
    public int mapId;

    /// <summary>Candidates in order.</summary>
    [RowId(typeof(MapObjectTableData))]
    public List<int>? outputItems;

    /// <summary>Output of rules 13-16 when their condition is met.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData), Optional = true)]
    public int changeOutputItems;
}
