using System.Numerics;
using System.Runtime.InteropServices;

namespace Ravok.Wire;

/// <summary>
/// What every body byte is replaced by on the wire. Any one-to-one map does that clients and servers share; this one is made of an
/// exclusive or and an addition, so that whole vectors pass at once where a table would take byte by byte.
/// </summary>
static class Substitution
{
    const byte Mask = 0xB7;
    const byte Shift = 0x5D;

    /// <summary>Returns the sum of the plain bytes.</summary>
    public static byte Encrypt(Span<byte> bytes)
    {
        Vector<byte> sums = default, mask = new(Mask), shift = new(Shift);
        Span<Vector<byte>> blocks = MemoryMarshal.Cast<byte, Vector<byte>>(bytes);
        foreach (ref Vector<byte> block in blocks)
        {
            sums += block;
            block = (block ^ mask) + shift;
        }
        byte sum = Vector.Sum(sums);
        foreach (ref byte b in bytes[(blocks.Length * Vector<byte>.Count)..])
        {
            sum += b;
            b = (byte)((b ^ Mask) + Shift);
        }
        return sum;
    }

    public static void Decrypt(ReadOnlySpan<byte> coded, Span<byte> plain)
    {
        Vector<byte> mask = new(Mask), shift = new(Shift);
        int i = 0;
        for (; i <= coded.Length - Vector<byte>.Count; i += Vector<byte>.Count) ((new Vector<byte>(coded[i..]) - shift) ^ mask).CopyTo(plain[i..]);
        for (; i < coded.Length; i++) plain[i] = (byte)((byte)(coded[i] - Shift) ^ Mask);
    }
}
