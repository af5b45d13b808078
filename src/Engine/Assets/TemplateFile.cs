namespace Ravok.Engine;

/// <summary>Gives the rows that a family of templates is made from: a table's name, and each row as text by column.</summary>
public delegate IEnumerable<IReadOnlyDictionary<string, string>> FamilyRows(string source);

/// <summary>Which assets a template file defines: one template, an archetype, a family, or many of them under "Templates".</summary>
public static class TemplateFile
{
    public static IEnumerable<AssetEntry> Entries(TemplateNode root, string folder, string file, string source, FamilyRows? rows)
    {
        if (root.Type == "Templates") return root.Children.SelectMany((node, part) => Entries(node, part));
        return Entries(root, -1);

        IEnumerable<AssetEntry> Entries(TemplateNode node, int part)
        {
            string name = node["name"] ?? Path.GetFileNameWithoutExtension(file);
            AssetEntry entry = new() { Name = name, Kind = AssetKind.Template, Folder = folder, Files = [file], Source = source, Part = part };
            if (node.Type == "Archetype") return [entry with { Kind = AssetKind.Archetype }];
            if (node.Type == "Material") return [entry with { Kind = AssetKind.Material }];
            return node.Type == "Family" ? Family(node, entry, rows) : [entry];
        }
    }

    static IEnumerable<AssetEntry> Family(TemplateNode family, AssetEntry entry, FamilyRows? rows)
    {
        HashSet<string> used = [];
        family.Placeholders(used);
        foreach (IReadOnlyDictionary<string, string> row in Rows(family, rows))
            if (Matches(family["where"], row))
                yield return entry with { Name = TemplateNode.Fill(entry.Name, row), Values = row.Where(v => used.Contains(v.Key)).ToDictionary() };
    }

    static IEnumerable<IReadOnlyDictionary<string, string>> Rows(TemplateNode family, FamilyRows? rows)
    {
        if (family["names"] is { } names)
            return names.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(n => new Dictionary<string, string> { ["name"] = n });
        if (family["rows"] is { } table) return rows?.Invoke(table) ?? [];
        throw new FormatException($"{family.File}:{family.Line}: a family needs names=\"…\" or rows=\"…\".");
    }

    /// <summary>"group=5 level!=0": all of it must hold; a column may be compared with several values, "type=1|2".</summary>
    static bool Matches(string? where, IReadOnlyDictionary<string, string> row)
    {
        foreach (string term in (where ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int sign = term.IndexOf('=');
            if (sign <= 0) throw new FormatException($"\"{term}\" is no condition such as group=5.");
            bool not = term[sign - 1] == '!';
            string value = row.GetValueOrDefault(term[..(not ? sign - 1 : sign)], "");
            if (term[(sign + 1)..].Split('|').Contains(value) == not) return false;
        }
        return true;
    }
}
