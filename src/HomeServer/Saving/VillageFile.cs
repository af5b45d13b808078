using System.Buffers.Binary;

namespace Ravok.HomeServer;

/// <summary>
/// How programs from before the first release saved a player: one file of blocks, each with numbered parts, of which the latest counts. The first
/// release brings it into the save at its first start; from the second on this may go, and the folder with it.
/// </summary>
static class VillageFile
{
    /// <summary>Length and checksum before a block; number and length before a part.</summary>
    const int HeadLength = 8;

    const int FirstCell = 1000;
    const string Extension = ".village";

    /// <summary>The records that the parts have become, from number 1 on.</summary>
    static readonly string[] Names =
    [
        "index", "key", "account", "card", "material", "monsters", "tutorial", "setting", "handbook", "shop", "glory", "tasks", "extend", "sign-in",
        "explorer", "production", "fixed-outputs", "land", "balls", "flights", "chests", "market", "defence", "battles", "last-visit",
    ];

    /// <summary>Brings all such files into a new save, and leaves them where they are.</summary>
    public static void TakeOver(string dataFolder, Database save)
    {
        if (!Directory.Exists(FolderIn(dataFolder))) return;
        List<Row> rows = [];
        long lastWritten = 0;
        foreach (string path in Directory.GetFiles(FolderIn(dataFolder), "*" + Extension))
        {
            if (!uint.TryParse(Path.GetFileNameWithoutExtension(path), out uint owner) || owner == 0) continue;
            rows.AddRange(Read(path, owner));
            lastWritten = Math.Max(lastWritten, new DateTimeOffset(File.GetLastWriteTimeUtc(path)).ToUnixTimeMilliseconds());
        }

        if (rows.Count > 0) save.Write(rows, [], new(lastWritten, 0));
    }

    /// <summary>A deleted account takes its old file along.</summary>
    public static void Forget(string dataFolder, uint owner)
    {
        if (Directory.Exists(FolderIn(dataFolder))) File.Delete(Path.Combine(FolderIn(dataFolder), owner + Extension));
    }

    static string FolderIn(string dataFolder) => Path.Combine(dataFolder, "players");

    /// <summary>The player's records as of the last whole block.</summary>
    static IEnumerable<Row> Read(string path, uint owner)
    {
        byte[] file = File.ReadAllBytes(path);
        Dictionary<int, byte[]> parts = [];
        for (int place = 0; BlockAt(file, place) is { Length: > 0 } block;)
        {
            place += HeadLength + block.Length;
            while (block.Length > 0)
            {
                int size = BinaryPrimitives.ReadInt32LittleEndian(block[4..]);
                parts[BinaryPrimitives.ReadInt32LittleEndian(block)] = block.Slice(HeadLength, size).ToArray();
                block = block[(HeadLength + size)..];
            }
        }

        return parts.Select(part =>
            part.Key < FirstCell ? new Row(owner, Names[part.Key - 1], 0, part.Value) : new(owner, Board.Name, part.Key - FirstCell, part.Value));
    }

    /// <summary>The body of the block at a place; nothing where the file ends, be it in the middle of a block.</summary>
    static ReadOnlySpan<byte> BlockAt(ReadOnlySpan<byte> file, int place)
    {
        ReadOnlySpan<byte> rest = file[place..];
        if (rest.Length < HeadLength) return default;
        int size = BinaryPrimitives.ReadInt32LittleEndian(rest);
        if (size <= 0 || size > rest.Length - HeadLength) return default;
        ReadOnlySpan<byte> body = rest.Slice(HeadLength, size);
        return BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]) == Checksum.Of(body, place) ? body : default;
    }
}
