using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Ravok.Game;

/// <summary>
/// The local database as programs from before the first release wrote it: pages with records in binary, and a digest of them all. It alone
/// knows whom the player has blocked, so its rows come along. The first release rewrites it at its first start; from the second on this may go.
/// </summary>
static class FormerLocalDB
{
    const int PageSize = 8192, SealSize = SHA256.HashSizeInBytes + 6;

    /// <summary>Null for any other file, and for a damaged one.</summary>
    public static List<(string Place, string Id, string Json)>? Read(string path)
    {
        ReadOnlySpan<byte> file = File.ReadAllBytes(path);
        if (file.Length % PageSize != SealSize || !file[^SealSize..].StartsWith(SHA256.HashData(file[..^SealSize]))) return null;

        const int TablesAt = 192, KindAt = 4, TableAt = 19, LastSlotAt = 30, Data = 4;
        Dictionary<int, string> tables = Document(file[TablesAt..]).ToDictionary(table => (int)table.Value!, table => table.Key);
        List<(string, string, string)> rows = [];
        for (int page = 0; page < file.Length / PageSize; page++)
        {
            ReadOnlySpan<byte> head = file[(page * PageSize)..];
            if (head[KindAt] != Data) continue;
            string table = tables[Int(head[TableAt..])];
            for (int slot = 0; slot <= head[LastSlotAt]; slot++)
            {
                if (Block(file, page, slot) is not [0, ..]) continue;
                JsonObject row = Document(Record(file, page, slot));
                row.Remove("_id", out JsonNode? id);
                rows.Add((table, id!.ToString(), (row["value"] ?? row).ToJsonString()));
            }
        }

        return rows;
    }

    /// <summary>Empty where a record has been deleted. Begins with whether it continues another block, and where it is continued itself.</summary>
    static ReadOnlySpan<byte> Block(ReadOnlySpan<byte> file, int page, int slot)
    {
        ReadOnlySpan<byte> entry = file[((page + 1) * PageSize - (slot + 1) * 4)..];
        return file.Slice(page * PageSize + BinaryPrimitives.ReadUInt16LittleEndian(entry[2..]), BinaryPrimitives.ReadUInt16LittleEndian(entry));
    }

    static byte[] Record(ReadOnlySpan<byte> file, int page, int slot)
    {
        ReadOnlySpan<byte> block = Block(file, page, slot);
        int next = Int(block[1..]);
        return next < 0 ? block[6..].ToArray() : [.. block[6..], .. Record(file, next, block[5])];
    }

    /// <summary>Lists and records within the record are left out: none of them outlives a login.</summary>
    static JsonObject Document(ReadOnlySpan<byte> bytes)
    {
        JsonObject members = [];
        for (ReadOnlySpan<byte> rest = bytes[4..]; rest[0] != 0;)
        {
            int end = rest.IndexOf((byte)0);
            string name = Encoding.UTF8.GetString(rest[1..end]);
            ReadOnlySpan<byte> value = rest[(end + 1)..];
            (JsonNode? node, int size) = rest[0] switch
            {
                1 => (BinaryPrimitives.ReadDoubleLittleEndian(value), 8),
                2 => (Encoding.UTF8.GetString(value.Slice(4, Int(value) - 1)), 4 + Int(value)),
                3 or 4 => ((JsonNode?)null, Int(value)),
                5 => (Convert.ToBase64String(value.Slice(5, Int(value))), 5 + Int(value)),
                8 => (value[0] != 0, 1),
                10 => (null, 0),
                16 => (Int(value), 4),
                18 => (BinaryPrimitives.ReadInt64LittleEndian(value), 8),
                _ => throw new InvalidDataException($"{name} is of a kind that was never stored."),
            };
            if (node is not null) members[name] = node;
            rest = value[size..];
        }

        return members;
    }

    static int Int(ReadOnlySpan<byte> bytes) => BinaryPrimitives.ReadInt32LittleEndian(bytes);
}
