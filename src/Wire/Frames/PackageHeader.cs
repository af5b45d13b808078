using System.Buffers.Binary;

namespace Ravok.Wire;

/// <summary>
/// The 17 bytes in front of every message: length of what follows the length field, magic, command, check byte, flow, response code.
/// Numbers are big-endian on the wire and in the machine's order here.
/// </summary>
public struct PackageHeader
{
    public const int HEADER_LENGTH = 17;

    /// <summary>What a length field counts besides the body: the header without the length field itself.</summary>
    public const int CountedHeaderLength = HEADER_LENGTH - sizeof(int);

    public static readonly char[] FLAG = ['Q', 'Z'];

    public int TotalLength { get; set; }
    public char[] Flag { get; private set; }
    public int Cmd { get; private set; }
    public byte EncryptCode { get; set; }
    public int Flow { get; private set; }
    public short ResponseCode { get; private set; }

    public static PackageHeader GetMsgHeader(int cmd, int flow, short responseCode = 0) =>
        new() { TotalLength = HEADER_LENGTH, Flag = FLAG, Cmd = cmd, Flow = flow, ResponseCode = responseCode };

    public static PackageHeader Parse(ReadOnlySpan<byte> bytes) => new()
    {
        TotalLength = BinaryPrimitives.ReadInt32BigEndian(bytes),
        Flag = bytes[4] == FLAG[0] && bytes[5] == FLAG[1] ? FLAG : [(char)bytes[4], (char)bytes[5]],
        Cmd = BinaryPrimitives.ReadInt32BigEndian(bytes[6..]),
        EncryptCode = bytes[10],
        Flow = BinaryPrimitives.ReadInt32BigEndian(bytes[11..]),
        ResponseCode = BinaryPrimitives.ReadInt16BigEndian(bytes[15..])
    };

    public readonly byte[] GetBytes()
    {
        byte[] bytes = new byte[HEADER_LENGTH];
        Write(bytes);
        return bytes;
    }

    public readonly void Write(Span<byte> target)
    {
        BinaryPrimitives.WriteInt32BigEndian(target, TotalLength);
        target[4] = (byte)Flag[0];
        target[5] = (byte)Flag[1];
        BinaryPrimitives.WriteInt32BigEndian(target[6..], Cmd);
        target[10] = EncryptCode;
        BinaryPrimitives.WriteInt32BigEndian(target[11..], Flow);
        BinaryPrimitives.WriteInt16BigEndian(target[15..], ResponseCode);
    }
}
