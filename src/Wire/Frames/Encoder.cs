using Google.Protobuf;

namespace Ravok.Wire;

/// <summary>Turns a header and a message into the bytes of one outgoing frame. Has no state: any thread may use it.</summary>
public sealed class Encoder
{
    /// <summary>The frame of a message that is already serialised; without <paramref name="data"/> the header alone.</summary>
    public byte[] Encode(PackageHeader header, ReadOnlySpan<byte> data, bool encrypt = true)
    {
        byte[] frame = new byte[PackageHeader.HEADER_LENGTH + data.Length];
        data.CopyTo(frame.AsSpan(PackageHeader.HEADER_LENGTH));
        return Finish(header, frame, encrypt);
    }

    /// <summary>Serialises the message straight into its frame.</summary>
    public byte[] Encode(PackageHeader header, IMessage? message)
    {
        byte[] frame = new byte[PackageHeader.HEADER_LENGTH + (message?.CalculateSize() ?? 0)];
        message?.WriteTo(frame.AsSpan(PackageHeader.HEADER_LENGTH));
        return Finish(header, frame, encrypt: true);
    }

    static byte[] Finish(PackageHeader header, byte[] frame, bool encrypt)
    {
        header.TotalLength = frame.Length - sizeof(int);
        // Plain bytes and check byte add up to 0 modulo 256.
        if (encrypt) header.EncryptCode = (byte)-Substitution.Encrypt(frame.AsSpan(PackageHeader.HEADER_LENGTH));
        header.Write(frame);
        return frame;
    }
}
