using static System.Net.IPAddress;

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

    public static PackageHeader Parse(ReadOnlySpan<byte> bytes)
    {
        int offset = 0;
        return new()
        {
            TotalLength = NetworkToHostOrder(BytesTool.ReadInt32(bytes, ref offset)),
            Flag = ReadFlag(bytes, ref offset),
            Cmd = NetworkToHostOrder(BytesTool.ReadInt32(bytes, ref offset)),
            EncryptCode = BytesTool.ReadByte(bytes, ref offset),
            Flow = NetworkToHostOrder(BytesTool.ReadInt32(bytes, ref offset)),
            ResponseCode = NetworkToHostOrder(BytesTool.ReadInt16(bytes, ref offset))
        };
    }

    /// <summary>Good frames share one magic.</summary>
    static char[] ReadFlag(ReadOnlySpan<byte> bytes, ref int offset)
    {
        if (bytes[offset] != FLAG[0] || bytes[offset + 1] != FLAG[1]) return BytesTool.ReadChars(bytes, ref offset);
        offset += FLAG.Length;
        return FLAG;
    }

    public readonly byte[] GetBytes()
    {
        byte[] bytes = new byte[HEADER_LENGTH];
        Write(bytes);
        return bytes;
    }

    public readonly void Write(Span<byte> target)
    {
        int offset = 0;
        BytesTool.Write(target, HostToNetworkOrder(TotalLength), ref offset);
        BytesTool.Write(target, Flag, ref offset);
        BytesTool.Write(target, HostToNetworkOrder(Cmd), ref offset);
        BytesTool.Write(target, (char)EncryptCode, ref offset);
        BytesTool.Write(target, HostToNetworkOrder(Flow), ref offset);
        BytesTool.Write(target, HostToNetworkOrder(ResponseCode), ref offset);
    }
}
