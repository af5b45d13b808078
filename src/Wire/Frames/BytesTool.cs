/*
 * Each call takes the caller's offset by reference and moves it past the bytes it handled, so a
 * record is read or written by calling the methods in field order, as PackageHeader does. Numbers
 * of more than one byte pass through Read and WriteNumber, which copy raw memory; a caller that
 * wants network order swaps the bytes itself. A buffer that is too short makes the span operations
 * throw.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Ravok.Wire;

/// <summary>Reads and writes values at a running offset, numbers in the machine's byte order, characters as one byte each.</summary>
public static class BytesTool
{
    public static byte ReadByte(ReadOnlySpan<byte> buffer, ref int offset) => buffer[offset++];

    public static char ReadChar(ReadOnlySpan<byte> buffer, ref int offset) => (char)buffer[offset++];

    /// <summary>
    /// List elements are evaluated from left to right, so the first character comes from the lower
    /// offset.
    /// </summary>
    public static char[] ReadChars(ReadOnlySpan<byte> buffer, ref int offset) => [ReadChar(buffer, ref offset), ReadChar(buffer, ref offset)];

    public static short ReadInt16(ReadOnlySpan<byte> buffer, ref int offset) => Read<short>(buffer, ref offset);

    public static int ReadInt32(ReadOnlySpan<byte> buffer, ref int offset) => Read<int>(buffer, ref offset);

    public static float ReadFloat(ReadOnlySpan<byte> buffer, ref int offset) => Read<float>(buffer, ref offset);

    public static bool ReadBoolean(ReadOnlySpan<byte> buffer, ref int offset) => buffer[offset++] != 0;

    public static string ReadString(ReadOnlySpan<byte> buffer, ref int offset)
    {
        int length = ReadInt32(buffer, ref offset);
        // A length of zero or below uses up its own four bytes and nothing more.
        if (length < 1) return "";
        string text = Encoding.UTF8.GetString(buffer.Slice(offset, length));
        offset += length;
        return text;
    }

    public static void Write(Span<byte> buffer, char value, ref int offset) => buffer[offset++] = (byte)value;

    public static void Write(Span<byte> buffer, ReadOnlySpan<char> value, ref int offset)
    {
        foreach (char c in value) Write(buffer, c, ref offset);
    }

    public static void Write(Span<byte> buffer, short value, ref int offset) => WriteNumber(buffer, value, ref offset);

    public static void Write(Span<byte> buffer, int value, ref int offset) => WriteNumber(buffer, value, ref offset);

    public static void Write(Span<byte> buffer, float value, ref int offset) => WriteNumber(buffer, value, ref offset);

    public static void WriteBoolean(Span<byte> buffer, bool value, ref int offset) => buffer[offset++] = value ? (byte)1 : (byte)0;

    public static void WriteString(Span<byte> buffer, string? value, ref int offset)
    {
        // The text goes in first, four bytes ahead, because its UTF-8 length is known only
        // afterwards: "é" gives a length of 2 and moves the offset by 6 in all. Null is written
        // like an empty text.
        int length = Encoding.UTF8.GetBytes(value ?? "", buffer[(offset + 4)..]);
        Write(buffer, length, ref offset);
        offset += length;
    }

    static T Read<T>(ReadOnlySpan<byte> buffer, ref int offset) where T : unmanaged
    {
        T value = MemoryMarshal.Read<T>(buffer[offset..]);
        offset += Unsafe.SizeOf<T>();
        return value;
    }

    static void WriteNumber<T>(Span<byte> buffer, T value, ref int offset) where T : unmanaged
    {
        MemoryMarshal.Write(buffer[offset..], value);
        offset += Unsafe.SizeOf<T>();
    }
}
