namespace Ravok.Rules;

/// <summary>What seeded rolls look up, worked out once from the loaded tables.</summary>
public sealed class LootBook
{
    readonly Dictionary<int, int> zeroStarMiracles = [];
    readonly Dictionary<int, int> levelCounts = [];
    readonly Dictionary<int, List<int>> cycles = [];

    public LootBook(DesignTables tables)
    {
        Tables = tables;
        foreach (MapObjectTableData row in tables.All<MapObjectTableData>())
        {
            if (MapObjectIndex.IsMiracle(row)) zeroStarMiracles.TryAdd(row.id / 100, row.id);
            levelCounts[row.objectType] = levelCounts.GetValueOrDefault(row.objectType) + 1;
        }

        foreach (FixedoutputTableData row in tables.All<FixedoutputTableData>())
            cycles[row.id] = row.clickTimes is { Count: > 0 } taps ? taps : [
                .. row.outputElementA ?? [], .. row.outputElementB ?? [], .. row.outputElementC ?? [], .. row.outputElementD ?? [],
                .. row.outputElementE ?? [], .. row.outputElementF ?? [], .. row.outputElementG ?? []];
    }

    public DesignTables Tables { get; }

    /// <summary>Told of tables that give no output.</summary>
    public Action<string>? Fault { get; init; }

    /// <summary>Told of every entry taken from a fixed cycle.</summary>
    public Action<string>? Note { get; init; }

    /// <summary>The first miracle of the type, or 0.</summary>
    public int ZeroStarMiracle(int type) => zeroStarMiracles.GetValueOrDefault(type);

    /// <summary>Id of the type's highest object, its levels being numbered from 1.</summary>
    public int GetItemTypeMaxLevelItemId(int type) => type * 100 + levelCounts.GetValueOrDefault(type);

    /// <summary>What a fixed output hands out in turn.</summary>
    public IReadOnlyList<int> Cycle(int id) =>
        cycles.TryGetValue(id, out var cycle) && cycle.Count > 0 ? cycle : throw new KeyNotFoundException($"No fixed output has id {id}");
}
