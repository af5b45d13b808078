/*
 * Compares the asset names that the content asks for with those in the archives. One half goes
 * through the table columns marked with AssetNameAttribute, the other through the lists in the
 * names folder, whose patterns Expand turns into single names. Both end in Has, which knows the
 * kind of archive entry behind each kind of name.
 */
using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Ravok.Content;

/// <summary>Assets that table cells or the game's code ask for by name.</summary>
public sealed partial class NameFaults : ICheck
{
    public IEnumerable<Finding> Run(Inspected inspected) => InTables(inspected).Concat(InCode(inspected));

    static IEnumerable<Finding> InTables(Inspected inspected)
    {
        TableFiles files = new(inspected.Content.Source);
        foreach (TableKind kind in TableKinds.All)
        {
            // The id is added by hand: its attribute stands on the row class, not on a field.
            // Columns without the attribute drop out.
            var columns = kind.RowType.GetFields()
                .Select(f => (f.Name, Asset: f.GetCustomAttribute<AssetNameAttribute>(), Value: (Func<TableDataBase, object?>)(row => f.GetValue(row))))
                .Append(("id", kind.RowType.GetCustomAttribute<AssetNameAttribute>(), row => row.id)).Where(c => c.Item2 is not null).ToList();
            if (columns.Count == 0) continue;
            // Hundreds of rows may ask for the same thing: the first one speaks for all.
            HashSet<string> told = [];
            // A name enters the set only after it was found missing, so the set holds a column and
            // name once for each finding of this table.
            foreach (TableDataBase row in kind.Rows(files.Tables))
                foreach ((string column, AssetNameAttribute? asset, Func<TableDataBase, object?> value) in columns)
                    foreach (string name in Names(value(row)))
                        if (!Has(inspected.Names, asset!.Kind, asset.Atlas, string.Format(asset.Format, name)) && told.Add($"{column} {name}"))
                            yield return new(inspected.Content.Relative(files.FileOf(kind.RowType)), files.LineOf(row),
                                $"row {row.id}, {column}: there is no {asset.Kind} {Path.Combine(asset.Atlas, string.Format(asset.Format, name))}");
        }
    }

    /// <summary>
    /// Null, empty text and 0 mean that the cell names nothing. Text must be matched before lists,
    /// because a string is itself enumerable and would fall apart into characters. Lists may be
    /// nested.
    /// </summary>
    static IEnumerable<string> Names(object? value) => value switch
    {
        null or "" or 0 => [],
        string or int => [value.ToString()!],
        IEnumerable list => list.Cast<object?>().SelectMany(Names),
        _ => [],
    };

    static bool Has(AssetNames names, string kind, string atlas, string name) => kind switch
    {
        "sprite" => names.HaveSprite(atlas, name),
        "clip" => names.Have(AssetKind.Sound, name),
        "template" or "effect" => names.Have(AssetKind.Template, name),
        "animation" => names.Have(AssetKind.Puppet, name),
        _ => true,   // paths in a scene exist only while the game runs
    };

    static IEnumerable<Finding> InCode(Inspected inspected)
    {
        foreach (string line in inspected.Content.Files("names", "*.txt").SelectMany(File.ReadLines))
        {
            // Lines without a colon and a space are passed over, like those that start with "#".
            if (line.StartsWith('#') || line.Split(": ", 2) is not [var head, var patterns]) continue;
            // In "sprite Board: star; moon" the kind is "sprite", the atlas "Board", and two names
            // follow. Without a second word the atlas is empty.
            string kind = head.Split(' ')[0], atlas = head[kind.Length..].Trim();
            foreach (string name in patterns.Split(';', StringSplitOptions.TrimEntries).SelectMany(p => Expand(p, inspected.Content)))
                if (!(kind switch
                {
                    "picture" => inspected.Names.Have(AssetKind.Picture, name),
                    "atlas" => inspected.Names.Have(AssetKind.Atlas, name),
                    "material" => inspected.Names.Have(AssetKind.Material, name),
                    "text" => inspected.Names.Have(AssetKind.Text, name),
                    _ => Has(inspected.Names, kind, atlas, name),
                }))
                    yield return new(kind is "template" or "effect" ? "content/templates" : $"content/art/{atlas}", 0, $"the game asks for the {kind} {name}");
        }
    }

    /// <summary>
    /// Fills in the first placeholder and calls itself for the rest, so "a{1-2}_{1-3}" gives six
    /// names. A pattern without one is a name already.
    /// </summary>
    static IEnumerable<string> Expand(string pattern, ContentFolder content)
    {
        Match place = Placeholder().Match(pattern);
        if (!place.Success) return [pattern];
        string inside = place.Groups[1].Value;
        string[] range = inside.Split('-');
        // Both ends belong to the range: "3-5" gives 3, 4 and 5. Anything but two whole numbers
        // names a table, and after a dot its column; without a dot the ids are taken.
        IEnumerable<string> values = range.Length == 2 && int.TryParse(range[0], out int first) && int.TryParse(range[1], out int last)
            ? Enumerable.Range(first, last - first + 1).Select(n => n.ToString())
            : TableText.Rows(Path.Combine(content.Source, "tables", inside.Split('.')[0] + ".json"))
                .Select(r => r[inside.Contains('.') ? inside.Split('.')[1] : "id"]).Distinct();
        return values.SelectMany(v => Expand(pattern[..place.Index] + v + pattern[(place.Index + place.Length)..], content));
    }

    [GeneratedRegex(@"\{([^}]+)\}")]
    private static partial Regex Placeholder();
}
