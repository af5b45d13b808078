using System.Buffers.Binary;
using System.Numerics;

namespace Ravok.HomeServer;

/// <summary>Tells bytes that are as they were written from those that are not.</summary>
static class Checksum
{
    /// <summary>Counts in where the bytes belong, so that they never pass for those of another place.</summary>
    public static uint Of(ReadOnlySpan<byte> bytes, params ReadOnlySpan<long> place)
    {
        uint sum = ~0u;
        foreach (long number in place) sum = BitOperations.Crc32C(sum, (ulong)number);
        for (; bytes.Length >= 8; bytes = bytes[8..]) sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (byte b in bytes) sum = BitOperations.Crc32C(sum, b);
        return sum;
    }
}
