using System.Buffers.Binary;
using Microsoft.Win32.SafeHandles;

namespace Ravok.HomeServer;

/// <summary>
/// A small file that knows how many commits the save should have: a log that has lost its end looks whole to the database.
/// </summary>
sealed class Witness : IDisposable
{
    const int Length = sizeof(long) + sizeof(uint);

    readonly SafeFileHandle file;

    public Witness(string path)
    {
        file = File.OpenHandle(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite);
        Span<byte> bytes = stackalloc byte[Length];
        if (RandomAccess.Read(file, bytes, 0) < Length) return;
        long commits = BinaryPrimitives.ReadInt64LittleEndian(bytes);
        if (BinaryPrimitives.ReadUInt32LittleEndian(bytes[sizeof(long)..]) == Checksum.Of([], commits)) Commits = commits;
    }

    /// <summary>What it knew at the start; 0 when it is itself missing or damaged.</summary>
    public long Commits { get; }

    /// <summary>Not flushed, and allowed to fail: a witness that is behind only says too little.</summary>
    public void Note(long commits)
    {
        Span<byte> bytes = stackalloc byte[Length];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, commits);
        BinaryPrimitives.WriteUInt32LittleEndian(bytes[sizeof(long)..], Checksum.Of([], commits));
        try
        {
            RandomAccess.Write(file, bytes, 0);
        }
        catch (IOException)
        {
        }
    }

    public void Dispose() => file.Dispose();
}
