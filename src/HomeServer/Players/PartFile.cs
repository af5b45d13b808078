using System.Buffers.Binary;
using System.Numerics;
using Microsoft.Win32.SafeHandles;

namespace Ravok.HomeServer;

/// <summary>
/// A file of numbered parts, of which the latest counts. It grows by one block a commit; whenever the program or the machine stops, a
/// block is there as a whole or not at all. Once old blocks outweigh what still counts, the file is written anew.
/// </summary>
sealed class PartFile : IDisposable
{
    /// <summary>Length and checksum of what follows.</summary>
    const int HeadLength = 8;

    /// <summary>Old blocks below this size are not worth a new file.</summary>
    const int Spare = 1 << 20;

    readonly string path;
    readonly Dictionary<int, byte[]> parts = [];
    SafeFileHandle handle;
    long length;
    long counted;

    public PartFile(string path)
    {
        this.path = path;
        handle = File.OpenHandle(path, FileMode.OpenOrCreate, FileAccess.ReadWrite);
        byte[] bytes = new byte[RandomAccess.GetLength(handle)];
        for (int read = 0; read < bytes.Length;) read += RandomAccess.Read(handle, bytes.AsSpan(read), read);
        while (BlockAt(bytes, length) is { Length: > 0 } block)
        {
            Apply(block);
            length += HeadLength + block.Length;
        }
    }

    public IReadOnlyDictionary<int, byte[]> Parts => parts;

    public void Commit(IReadOnlyCollection<KeyValuePair<int, byte[]>> changes)
    {
        byte[] block = Block(changes, length);
        RandomAccess.Write(handle, block, length);
        length += block.Length;
        Apply(block.AsSpan(HeadLength));
        if (length > Spare + 4 * counted) Rewrite();
    }

    public void Dispose()
    {
        if (handle.IsClosed) return;
        RandomAccess.FlushToDisk(handle);
        handle.Dispose();
    }

    void Rewrite()
    {
        string draft = path + ".new";
        byte[] block = Block(parts, 0);
        using (SafeFileHandle file = File.OpenHandle(draft, FileMode.Create, FileAccess.Write))
        {
            RandomAccess.Write(file, block, 0);
            RandomAccess.FlushToDisk(file);
        }

        handle.Dispose();
        try
        {
            File.Move(draft, path, overwrite: true);
            length = block.Length;
        }
        finally
        {
            handle = File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite);
        }
    }

    void Apply(ReadOnlySpan<byte> block)
    {
        while (block.Length > 0)
        {
            int number = BinaryPrimitives.ReadInt32LittleEndian(block), size = BinaryPrimitives.ReadInt32LittleEndian(block[4..]);
            if (parts.TryGetValue(number, out byte[]? old)) counted -= HeadLength + old.Length;
            parts[number] = block.Slice(8, size).ToArray();
            counted += HeadLength + size;
            block = block[(8 + size)..];
        }
    }

    static byte[] Block(IReadOnlyCollection<KeyValuePair<int, byte[]>> parts, long place)
    {
        byte[] block = new byte[HeadLength + parts.Sum(part => 8 + part.Value.Length)];
        Span<byte> rest = block.AsSpan(HeadLength);
        foreach ((int number, byte[] bytes) in parts)
        {
            BinaryPrimitives.WriteInt32LittleEndian(rest, number);
            BinaryPrimitives.WriteInt32LittleEndian(rest[4..], bytes.Length);
            bytes.CopyTo(rest[8..]);
            rest = rest[(8 + bytes.Length)..];
        }

        BinaryPrimitives.WriteInt32LittleEndian(block, block.Length - HeadLength);
        BinaryPrimitives.WriteUInt32LittleEndian(block.AsSpan(4), Checksum(block.AsSpan(HeadLength), place));
        return block;
    }

    /// <summary>The body of the block at a place; nothing where the file ends, be it in the middle of a block.</summary>
    static ReadOnlySpan<byte> BlockAt(ReadOnlySpan<byte> file, long place)
    {
        ReadOnlySpan<byte> rest = file[(int)place..];
        if (rest.Length < HeadLength) return default;
        int size = BinaryPrimitives.ReadInt32LittleEndian(rest);
        if (size <= 0 || size > rest.Length - HeadLength) return default;
        ReadOnlySpan<byte> body = rest.Slice(HeadLength, size);
        return BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]) == Checksum(body, place) ? body : default;
    }

    /// <summary>Counts the place in: remains of an older, longer block never pass for one that follows.</summary>
    static uint Checksum(ReadOnlySpan<byte> bytes, long place)
    {
        uint sum = BitOperations.Crc32C(~0u, (ulong)place);
        for (; bytes.Length >= 8; bytes = bytes[8..]) sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (byte b in bytes) sum = BitOperations.Crc32C(sum, b);
        return sum;
    }
}
