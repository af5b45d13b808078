using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Ravok.Wire;

namespace Ravok.Content;

/// <summary>
/// What the resource server hands out so that games in the field get new content without a new program: each bundle, the same bundle in a
/// zip file, the index of assets and the list of versions. A game downloads only what differs from its own.
/// </summary>
public static class UpdateServerFolder
{
    const string Dependencies = "AssetBundle", Index = "assetBundleIni.txt";

    public static void Write(ContentFolder content, string folder, string[] names)
    {
        new Packer(content).PackAll();
        Directory.CreateDirectory(folder);
        string[] bundles = [.. Directory.EnumerateFiles(content.Packed, "*.zip")
            .Where(f => Path.GetFileNameWithoutExtension(f) is var name && (names.Length == 0 || names.Contains(name))).Order(StringComparer.Ordinal)];
        foreach (string name in names)
            if (bundles.All(b => Path.GetFileNameWithoutExtension(b) != name))
                throw new ContentException($"There is no bundle \"{name}\" in {content.Packed}.");

        StringBuilder index = new(), versions = new($"{DateTime.UtcNow.ToString(UpdateList.TimeFormat, CultureInfo.InvariantCulture)}\n");
        foreach (string bundle in bundles)
        {
            string name = Path.GetFileNameWithoutExtension(bundle), file = Path.Combine(folder, name);
            File.Copy(bundle, file, overwrite: true);
            using (ZipArchive zip = new(File.Create(file + ".zip"), ZipArchiveMode.Create)) zip.CreateEntryFromFile(file, name);
            List(file);
            List(file + ".zip");
            using ZipArchive packed = ZipFile.OpenRead(bundle);
            foreach (AssetEntry entry in BundleReader.Entries(packed).Where(e => e.Kind != AssetKind.Archetype))
                index.Append($"{entry.Name}|{Path.GetFileName(entry.Files[0])}|{name}\n");
        }
        File.WriteAllText(Path.Combine(folder, Index), index.ToString());
        // No bundle needs another: what one asks for by name may lie anywhere, also in the program.
        Packer.Write(new(Dependencies, [], to =>
        {
            to.Add(new() { Name = "AssetBundleManifest", Kind = AssetKind.Text, Files = ["AssetBundleManifest.json"] });
            to.File("AssetBundleManifest.json", "{}"u8);
        }), Path.Combine(folder, Dependencies), "");
        List(Path.Combine(folder, Index));
        List(Path.Combine(folder, Dependencies));
        File.WriteAllText(Path.Combine(folder, UpdateList.FileName), versions.ToString());
        Console.WriteLine($"{bundles.Length} bundles in {folder}");

        void List(string file)
        {
            using FileStream stream = File.OpenRead(file);
            versions.Append($"{Path.GetFileName(file)}|{Convert.ToHexStringLower(MD5.HashData(stream))}|{stream.Length}\n");
        }
    }
}
