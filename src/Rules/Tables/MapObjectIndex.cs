namespace Ravok.Rules;

/// <summary>The map-object rows by type, by special role and by task tag, each list in file order: a type's last row is its top level.</summary>
public sealed class MapObjectIndex
{
    readonly Dictionary<int, List<MapObjectTableData>> byType = [];
    readonly Dictionary<int, List<MapObjectTableData>> byIdentification = [];
    readonly Dictionary<int, List<MapObjectTableData>> byTaskTag = [];

    public MapObjectIndex(IEnumerable<MapObjectTableData> rows)
    {
        foreach (MapObjectTableData row in rows)
        {
            Add(byType, row.objectType, row);
            Add(byIdentification, row.objectIdentification, row);
            foreach (int tag in row.targetTag ?? []) Add(byTaskTag, tag, row);
        }
    }

    public IReadOnlyList<MapObjectTableData> OfType(int type) => byType.TryGetValue(type, out var rows) ? rows : [];

    public IReadOnlyList<MapObjectTableData> OfIdentification(int identification) =>
        byIdentification.TryGetValue(identification, out var rows) ? rows : [];

    public IReadOnlyList<MapObjectTableData> OfTaskTag(int tag) => byTaskTag.TryGetValue(tag, out var rows) ? rows : [];

    public MapObjectTableData Top(int type) =>
        byType.TryGetValue(type, out var rows) ? rows[^1] : throw new KeyNotFoundException($"No map object has type {type}");

    /// <summary>Id of the type's first main or branch miracle, or 0.</summary>
    public int FirstMiracle(int type) => First(type, row => IsMiracle(row));

    /// <summary>Id of the type's great ruin, or 0.</summary>
    public int GreatRuin(int type) => First(type, row => row.objectIdentification == GreatRuinIdentification);

    public const int GreatRuinIdentification = (int)Config.ObjectIdentification.GreatRuin;

    public static bool IsMiracle(MapObjectTableData row) =>
        row.objectIdentification is (int)MapObjectTag.MainMiracle or (int)MapObjectTag.BranchMiracle;

    int First(int type, Predicate<MapObjectTableData> test) => byType.TryGetValue(type, out var rows) ? rows.Find(test)?.id ?? 0 : 0;

    static void Add(Dictionary<int, List<MapObjectTableData>> index, int key, MapObjectTableData row)
    {
        if (!index.TryGetValue(key, out var rows)) index[key] = rows = [];
        rows.Add(row);
    }
}
