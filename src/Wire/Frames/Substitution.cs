namespace Ravok.Wire;

/// <summary>The two byte tables that client and servers share: every body byte travels as its entry in <see cref="ENCRYPT_MAP"/>.</summary>
static class Substitution
{
    public static readonly byte[] ENCRYPT_MAP = new byte[256];
    public static readonly byte[] DECRYPT_MAP = new byte[256];

    static Substitution()
    {
        // An odd factor keeps all 256 values apart.
        for (int plain = 0; plain < 256; plain++)
        {
            byte coded = (byte)(plain * 167 + 93);
            ENCRYPT_MAP[plain] = coded;
            DECRYPT_MAP[coded] = (byte)plain;
        }
    }

    /// <summary>Replaces every byte; returns the sum of the bytes as they were.</summary>
    public static byte Apply(byte[] table, Span<byte> bytes)
    {
        ref byte map = ref System.Runtime.InteropServices.MemoryMarshal.GetArrayDataReference(table);
        byte sum = 0;
        foreach (ref byte b in bytes)
        {
            sum += b;
            b = System.Runtime.CompilerServices.Unsafe.Add(ref map, b);
        }
        return sum;
    }
}
