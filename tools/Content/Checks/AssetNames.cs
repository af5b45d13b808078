/*
 * Gathers the names of the packed entries once, so that the checks can ask for an asset without
 * going through the archives again.
 */
namespace Ravok.Content;

/// <summary>Everything that the archives hold, by name.</summary>
public sealed class AssetNames
{
    readonly HashSet<(AssetKind, string)> names = [];
    readonly Dictionary<string, HashSet<string>> sprites = [];

    public AssetNames(IEnumerable<AssetEntry> entries)
    {
        foreach (AssetEntry entry in entries)
        {
            names.Add((entry.Kind, entry.Name));
            // An atlas that comes again under the same name replaces the earlier one's sprites
            // here; the two sets aren't joined.
            if (entry.Kind == AssetKind.Atlas) sprites[entry.Name] = [.. entry.Sprites.Select(s => s.Name)];
        }
    }

    public bool Have(AssetKind kind, string name) => names.Contains((kind, name));

    /// <summary>An atlas "MapObject_*" stands for all whose names begin so.</summary>
    public bool HaveSprite(string atlas, string name) =>
        atlas.EndsWith('*') ? sprites.Any(a => a.Key.StartsWith(atlas[..^1]) && a.Value.Contains(name))
            : sprites.TryGetValue(atlas, out HashSet<string>? found) && found.Contains(name);
}
