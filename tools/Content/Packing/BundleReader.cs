/*
 * Reads back the asset list that BundleWriter.Manifest put into an archive, in its order; an
 * archive without one throws.
 */
using System.IO.Compression;
using System.Text.Json;

namespace Ravok.Content;

public static class BundleReader
{
    public static List<AssetEntry> Entries(ZipArchive zip)
    {
        using Stream stream = zip.GetEntry(AssetArchive.ManifestFile)!.Open();
        using JsonDocument json = JsonDocument.Parse(stream);
        return [.. json.RootElement.GetProperty("assets").EnumerateArray().Select(AssetEntry.Read)];
    }
}
