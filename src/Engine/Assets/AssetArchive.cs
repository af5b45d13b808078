using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Ravok.Engine;

/// <summary>A packed archive of assets: a zip file with a manifest that names what is inside.</summary>
public sealed class AssetArchive : IDisposable
{
    public const string ManifestFile = "manifest.json";

    readonly Lock gate = new();
    ZipArchive? zip;
    readonly IReadOnlyDictionary<string, string>? texts;
    internal readonly HashSet<EngineObject> Loaded = [];

    AssetArchive(string path, ZipArchive? zip, IReadOnlyDictionary<string, string>? texts, IReadOnlyList<AssetEntry> entries)
    {
        Path = path;
        this.zip = zip;
        this.texts = texts;
        Entries = entries;
    }

    public string Path { get; }

    public IReadOnlyList<AssetEntry> Entries { get; }

    public IEnumerable<string> Names => Entries.Select(e => e.Name);

    /// <summary>Reads the manifest and keeps the file open; throws when it is no archive.</summary>
    internal static AssetArchive Read(string path)
    {
        ZipArchive zip = ZipFile.OpenRead(path);
        try
        {
            ZipArchiveEntry manifest = zip.GetEntry(ManifestFile) ?? throw new InvalidDataException($"{path} has no {ManifestFile}.");
            using Stream stream = manifest.Open();
            using JsonDocument json = JsonDocument.Parse(stream);
            return new(path, zip, null, [.. json.RootElement.GetProperty("assets").EnumerateArray().Select(AssetEntry.Read)]);
        }
        catch
        {
            zip.Dispose();
            throw;
        }
    }

    /// <summary>An archive of templates and texts that exists only in memory; the key is the file name ("ShopUI.xml", "notes.txt").</summary>
    public static AssetArchive FromTexts(IReadOnlyDictionary<string, string> files) =>
        new("memory", null, files, [.. files.SelectMany(f => f.Key.EndsWith(".xml")
            ? TemplateFile.Entries(TemplateNode.Parse(f.Value, f.Key), "", f.Key, f.Key, null)
            : [new AssetEntry { Name = System.IO.Path.GetFileNameWithoutExtension(f.Key), Kind = AssetKind.Text, Files = [f.Key], Source = f.Key }])]);

    /// <summary>The asset as this archive holds it, whatever others hold; null when it has none.</summary>
    public T? Load<T>(string name) where T : class => Assets.LoadFrom<T>(this, name);

    /// <summary>Forgets the archive; with <paramref name="andObjects"/> the assets loaded from it read as null from now on.</summary>
    public void Close(bool andObjects)
    {
        Assets.Remove(this, andObjects);
        if (zip is null) return;
        lock (gate)
        {
            ZipArchive open = zip;
            // What was loaded may still read its file when it is first drawn or played, and the file has to be free to be replaced.
            if (!andObjects && Loaded.Count > 0) zip = new(new MemoryStream(File.ReadAllBytes(Path)));
            open.Dispose();
        }
    }

    public void Dispose() => Close(andObjects: true);

    internal byte[] Bytes(string file)
    {
        if (texts is not null) return Encoding.UTF8.GetBytes(texts[file]);
        return Bytes(file, int.MaxValue);
    }

    /// <summary>Width and height of a PNG file, from its first bytes; null for other files.</summary>
    internal (int Width, int Height)? PictureSize(string file)
    {
        byte[] head = Bytes(file, 24);
        return head.Length == 24 && head.AsSpan(1, 3).SequenceEqual("PNG"u8)
            ? (BinaryPrimitives.ReadInt32BigEndian(head.AsSpan(16)), BinaryPrimitives.ReadInt32BigEndian(head.AsSpan(20)))
            : null;
    }

    internal (string Path, long Offset, long Length)? PlaceOf(string file)
    {
        using FileStream whole = File.OpenRead(Path);
        using ZipArchive archive = new(whole);
        if (archive.GetEntry(file) is not { Length: > 0 } entry || entry.CompressedLength != entry.Length) return null;
        // The library tells the place only by going there.
        using Stream stream = entry.Open();
        stream.ReadByte();
        return (Path, whole.Position - 1, entry.Length);
    }

    byte[] Bytes(string file, int most)
    {
        // Pictures and sounds are read beside the game, and a zip file has one position for all.
        lock (gate)
        {
            ZipArchiveEntry entry = zip!.GetEntry(file) ?? throw new InvalidDataException($"{Path} has no file {file}.");
            byte[] bytes = new byte[Math.Min(entry.Length, most)];
            using Stream stream = entry.Open();
            stream.ReadExactly(bytes);
            return bytes;
        }
    }

    internal string Text(string file)
    {
        if (texts is not null) return texts[file];
        ReadOnlySpan<byte> bytes = Bytes(file), mark = Encoding.UTF8.Preamble;
        return Encoding.UTF8.GetString(bytes.StartsWith(mark) ? bytes[mark.Length..] : bytes);
    }
}
