using System.IO.Compression;

namespace Ravok.Content;

/// <summary>Turns content/ into archives, and leaves alone those that are up to date.</summary>
public sealed class Packer(ContentFolder content)
{
    readonly ArtFolder art = new(content);

    /// <summary>In the order of the index: what comes later wins where two have one name.</summary>
    public IEnumerable<Bundle> Bundles()
    {
        yield return Plain("settings", AssetKind.Text, ".json .txt");
        yield return Plain("tables", AssetKind.Text, ".json .txt");
        yield return TextFiles.Bundle(content);
        yield return Plain("maps", AssetKind.Text, ".json .txt");
        yield return WireNames.Bundle(content);
        yield return Plain("clips", AssetKind.Puppet, ".xml .json");
        foreach (Bundle atlas in art.Bundles()) yield return atlas;
        yield return Plain("fonts", AssetKind.Bytes, ".ttf .otf");
        yield return SoundFolder.Bundle(content);
        yield return Templates();
    }

    public void PackAll()
    {
        Directory.CreateDirectory(content.Packed);
        // Two builds of one clone may run side by side.
        using FileStream gate = WaitFor(Path.Combine(content.Packed, ".lock"));
        Bundle[] bundles = [.. Bundles().Where(b => b.Sources.Count > 0)];
        Parallel.ForEach(bundles, Pack);
        foreach (string old in Directory.EnumerateFiles(content.Packed, "*.zip"))
            if (Path.GetFileNameWithoutExtension(old) is var name && bundles.All(b => b.Name != name)) File.Delete(old);
    }

    string PathOf(Bundle bundle) => Path.Combine(content.Packed, bundle.Name + ".zip");

    void Pack(Bundle bundle)
    {
        string path = PathOf(bundle), fingerprint = bundle.Fingerprint(content, CodeIn(bundle.Code));
        if (File.Exists(path) && CommentOf(path) == fingerprint) return;
        Write(bundle, path, fingerprint);
        Console.WriteLine($"packed {bundle.Name}");
    }

    /// <summary>Written beside and then put in place: a reader never sees half an archive.</summary>
    public static void Write(Bundle bundle, string path, string comment)
    {
        string draft = path + ".new";
        using (ZipArchive zip = new(File.Create(draft), ZipArchiveMode.Create))
        {
            BundleWriter writer = new(zip);
            bundle.Write(writer);
            writer.Manifest();
            zip.Comment = comment;
        }
        File.Move(draft, path, overwrite: true);
    }

    static string CommentOf(string path)
    {
        try
        {
            using ZipArchive zip = ZipFile.OpenRead(path);
            return zip.Comment;
        }
        catch (InvalidDataException)
        {
            return "";
        }
    }

    /// <summary>A folder whose files are assets as they stand.</summary>
    Bundle Plain(string folder, AssetKind kind, string extensions)
    {
        string[] files = [.. content.Files(folder).Where(f => extensions.Split(' ').Contains(Path.GetExtension(f)))];
        return new(folder, files, to =>
        {
            foreach (string file in files)
            {
                to.Add(new()
                {
                    Name = Path.GetFileNameWithoutExtension(file),
                    Kind = kind,
                    Folder = folder,
                    Files = [Path.GetFileName(file)],
                    Source = content.Relative(file)
                });
                to.File(Path.GetFileName(file), File.ReadAllBytes(file));
            }
        });
    }

    Bundle Templates()
    {
        string[] files = [.. content.Files("templates", "*.xml"), .. content.Files("scenes", "*.xml")];
        // Families are made from table rows.
        return new("templates", [.. files, .. content.Files("tables"), .. content.Files("clips"), .. ObjectPictures.Values], to =>
        {
            foreach (AssetEntry entry in TemplateEntries(files)) to.Add(entry);
            Outlines.Save();
            foreach (string file in files) to.File(InnerName(file), File.ReadAllBytes(file));
        })
        { Facts = string.Join(' ', art.Atlases.Select(a => a.Name).Append(MeasuringCode)), Code = "src/Engine/Assets" };
    }

    string InnerName(string file) => Path.GetRelativePath(content.Source, file).Replace('\\', '/');

    /// <summary>A template of its own file comes after the families and so wins over their members.</summary>
    public IEnumerable<AssetEntry> TemplateEntries(IEnumerable<string> files) =>
        files.SelectMany(file =>
        {
            string inner = InnerName(file);
            try
            {
                return TemplateFile.Entries(TemplateNode.Parse(File.ReadAllText(file), content.Relative(file)),
                    Path.GetDirectoryName(inner)!.Replace('\\', '/'), inner, content.Relative(file), Rows).ToList();
            }
            catch (System.Xml.XmlException e)
            {
                throw new ContentException($"{content.Relative(file)}:{e.LineNumber}: {e.Message}");
            }
            catch (FormatException e)
            {
                throw new ContentException($"{content.Relative(file)}: {e.Message}");
            }
        }).OrderBy(e => e.Values is null);

    IEnumerable<IReadOnlyDictionary<string, string>> Rows(string source)
    {
        if (source == "atlases") return art.Atlases.Select(a => new Dictionary<string, string> { ["name"] = a.Name });
        string file = Path.Combine(content.Source, "tables", source + ".json");
        return File.Exists(file) ? TableText.Rows(file).Select(r => LooksOf(r).Concat(r).ToDictionary()) : [];
    }

    /// <summary>
    /// What art there is for a row's id, as further columns: "puppet" (the clip file of the id, else of its type) and "sprite"
    /// ("MapObject_…/id"); for board objects also "center", the middle of their cells seen from the lowest corner of the first one, and of the
    /// sprite in units "touch" (the outline of where it can be touched, seen from that corner), "middle" and "top" (seen from where it stands).
    /// </summary>
    IEnumerable<KeyValuePair<string, string>> LooksOf(IReadOnlyDictionary<string, string> row)
    {
        string id = row["id"], type = id.Length > 2 ? id[..^2] : id, puppet = Puppets.Contains(id) ? id : Puppets.Contains(type) ? type : "";
        yield return new("puppet", puppet);
        (int columns, int rows) = row.TryGetValue("area.0", out string? wide) && row.TryGetValue("area.1", out string? deep)
            ? (int.Parse(wide), int.Parse(deep))
            : (1, 1);
        (float x, float y) = Middle(columns, rows);
        yield return new("center", $"{Text(x)} {Text(y)}");
        if (!ObjectPictures.TryGetValue(id, out string? file))
        {
            foreach (string column in (string[])["sprite", "touch", "middle", "top"]) yield return new(column, "");
            yield break;
        }
        string[] measures = Outlines.Of(file, $"{columns} {rows}", () =>
        {
            SvgPicture picture = SvgPicture.Load(file);
            float tall = picture.Height / 100f;
            string touch = string.Join(';', Silhouette.Of(picture, new(x, y), columns, rows).Select(p => $"{Text(p.X)} {Text(p.Y)}"));
            return $"{touch}|{Text(tall * (0.5f - picture.Pivot.Y))}|{Text(tall * (1 - picture.Pivot.Y))}";
        }).Split('|');
        yield return new("sprite", $"{Path.GetFileName(Path.GetDirectoryName(file))}/{id}");
        yield return new("touch", measures[0]);
        yield return new("middle", measures[1]);
        yield return new("top", measures[2]);

        // A cell is a diamond of 3 × 1.5 units; columns run to the upper right, rows to the upper left.
        static (float, float) Middle(int columns, int rows) => (0.75f * (columns - rows), 0.375f * (columns + rows));

        static string Text(float f) => f.ToString("0.###", System.Globalization.CultureInfo.InvariantCulture);
    }

    Outlines Outlines => field ??= new(Path.Combine(content.Packed, "outlines"), MeasuringCode);

    string MeasuringCode => field ??= CodeIn("tools/Content/Art");

    HashSet<string> Puppets => field ??= [.. content.Files("clips").Select(f => Path.GetFileNameWithoutExtension(f)!)];

    Dictionary<string, string> ObjectPictures =>
        field ??= art.Atlases.Where(a => a.Name.StartsWith("MapObject_")).SelectMany(a => a.Files).Where(f => f.EndsWith(".svg"))
        .GroupBy(f => Path.GetFileNameWithoutExtension(f)!).ToDictionary(g => g.Key, g => g.First());

    /// <summary>The code behind a bundle, so that a change of it packs anew.</summary>
    string CodeIn(string folder) =>
        string.Concat(((string[])["tools/Content/Packing", folder]).Where(f => f.Length > 0)
            .SelectMany(f => Directory.EnumerateFiles(Path.Combine(content.Repository, f), "*.cs").Order(StringComparer.Ordinal))
            .Append(Path.Combine(content.Repository, "src/Engine/Assets/AssetEntry.cs")).Select(File.ReadAllText));

    static FileStream WaitFor(string gate)
    {
        for (int tries = 0; ; tries++)
            try
            {
                return new(gate, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (tries < 600)
            {
                Thread.Sleep(100);
            }
    }
}
