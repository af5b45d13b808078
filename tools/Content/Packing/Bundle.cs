using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Ravok.Content;

/// <summary>One archive: which files it is made of, and how.</summary>
public sealed record Bundle(string Name, IReadOnlyList<string> Sources, Action<BundleWriter> Write)
{
    /// <summary>What else it depends on.</summary>
    public string Facts { get; init; } = "";

    /// <summary>Folder of the code that makes what is in it, beyond the packing itself.</summary>
    public string Code { get; init; } = "";

    /// <summary>Changes when a source file or the code that packs it does.</summary>
    public string Fingerprint(ContentFolder content, string packerCode)
    {
        using IncrementalHash hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(packerCode + Facts));
        foreach (string source in Sources)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(content.Relative(source)));
            hash.AppendData(File.ReadAllBytes(source));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }
}

/// <summary>Fills one archive.</summary>
public sealed class BundleWriter(ZipArchive zip)
{
    readonly List<AssetEntry> entries = [];

    public void Add(AssetEntry entry) => entries.Add(entry);

    /// <summary>Pictures and sounds are packed already, and stored files open fastest.</summary>
    public void File(string name, ReadOnlySpan<byte> bytes)
    {
        using Stream stream = Create(name, bytes.Length > 4096 && IsText(name) ? CompressionLevel.Fastest : CompressionLevel.NoCompression);
        stream.Write(bytes);
    }

    public void Manifest()
    {
        using Stream stream = Create(AssetArchive.ManifestFile, CompressionLevel.Fastest);
        using Utf8JsonWriter json = new(stream);
        json.WriteStartObject();
        json.WriteStartArray("assets");
        foreach (AssetEntry entry in entries) entry.Write(json);
        json.WriteEndArray();
        json.WriteEndObject();
    }

    /// <summary>Without the time of packing: the same content makes the same bytes, which nobody has to download again.</summary>
    Stream Create(string name, CompressionLevel level)
    {
        ZipArchiveEntry entry = zip.CreateEntry(name, level);
        entry.LastWriteTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
        return entry.Open();
    }

    static bool IsText(string name) => Path.GetExtension(name) is ".json" or ".xml" or ".txt" or "";
}
