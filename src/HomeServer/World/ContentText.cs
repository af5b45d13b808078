using System.IO.Compression;
using Ravok.Wire;

namespace Ravok.HomeServer;

/// <summary>
/// Design tables and board layouts as text. Assets that players are told to download come first, so that both sides play by the same
/// numbers.
/// </summary>
public sealed class ContentText(ServerOptions options)
{
    static readonly string Bundles = Path.Combine("Desktop", "AssetBundle");

    public string Table(string name) => Read("tables", name);

    public string Map(string name) =>
        options.MapFolder is { } folder && Path.Combine(folder, name + ".json") is var draft && File.Exists(draft)
            ? File.ReadAllText(draft)
            : Read("maps", name);

    /// <summary>Where the content tool puts the archives that games download; null when there are none, or only some from before this program.</summary>
    public string? Updates =>
        options.UpdateFolder is { } folder && UpdateList.IsFor(options.ContentFolder, Path.Combine(folder, Bundles, UpdateList.FileName)) ? folder : null;

    string Read(string bundle, string name)
    {
        string file = name + ".json";
        if (Updates is { } updates && FromArchive(Path.Combine(updates, Bundles, bundle), file) is { } newer) return newer;
        if (FromArchive(Path.Combine(options.ContentFolder, bundle + ".zip"), file) is { } packed) return packed;
        return File.ReadAllText(Path.Combine(options.ContentFolder, bundle, file));
    }

    static string? FromArchive(string path, string file)
    {
        if (!File.Exists(path)) return null;
        using ZipArchive archive = ZipFile.OpenRead(path);
        if (archive.GetEntry(file) is not { } entry) return null;
        using StreamReader reader = new(entry.Open());
        return reader.ReadToEnd();
    }
}
