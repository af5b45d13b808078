namespace Ravok.Content;

/// <summary>Everything that the archives hold, by name.</summary>
public sealed class AssetNames
{
    readonly HashSet<(AssetKind, string)> names = [];
    readonly Dictionary<string, HashSet<string>> sprites = [];
    readonly HashSet<string> awaited = [];

    public AssetNames(IEnumerable<AssetEntry> entries)
    {
        foreach (AssetEntry entry in entries)
        {
            names.Add((entry.Kind, entry.Name));
            if (entry.Kind == AssetKind.Atlas) sprites[entry.Name] = [.. entry.Sprites.Select(s => s.Name)];
        }
    }

    public void Add(AssetKind kind, IEnumerable<string> more) => names.UnionWith(more.Select(n => (kind, n)));

    public bool Have(AssetKind kind, string name) => names.Contains((kind, name)) || (kind == AssetKind.Template && awaited.Contains(name));

    /// <summary>Reads the templates whose features don't exist yet, one name a line.</summary>
    public void Await(string file) => awaited.UnionWith(File.ReadLines(file).Where(line => line != "" && line[0] != '#'));

    /// <summary>An atlas "MapObject_*" stands for all whose names begin so.</summary>
    public bool HaveSprite(string atlas, string name) =>
        atlas.EndsWith('*') ? sprites.Any(a => a.Key.StartsWith(atlas[..^1]) && a.Value.Contains(name)) : sprites.TryGetValue(atlas, out HashSet<string>? found) && found.Contains(name);
}
