namespace Ravok.Wire;

/// <summary>
/// Cuts complete frames out of the byte stream of one connection, however the stream was chopped. Not thread-safe. Call
/// <see cref="Reset"/> before the first bytes of another stream.
/// </summary>
public sealed class Decoder
{
    /// <summary>Far above the largest save; a peer that announces more is broken or hostile.</summary>
    public const int MaxBodyLength = 16 << 20;

    /// <summary>What this connection's peer may send at most.</summary>
    public int LargestBody { get; init; } = MaxBodyLength;

    // The start of one unfinished frame: part of a header, or a header with part of its body.
    byte[] buffCache = new byte[64];
    int cached;

    /// <summary>Told of the two characters found where the magic should be.</summary>
    public event Action<char[]>? WrongMagic;

    public void Reset()
    {
        cached = 0;
        if (buffCache.Length > 1 << 16) buffCache = new byte[64];
    }

    /// <summary>
    /// The frames completed by these bytes, in order. After a wrong magic the rest of the bytes is dropped and decoding resumes with
    /// the next call.
    /// </summary>
    /// <exception cref="InvalidDataException">A frame announces a body above <see cref="LargestBody"/>.</exception>
    public List<PackageBody> Decode(ReadOnlySpan<byte> bytes, bool decrypt = true)
    {
        List<PackageBody> frames = new(1);
        while (cached > 0 && bytes.Length > 0)
        {
            // Only what the unfinished frame lacks moves into the cache, so a frame in many pieces is copied once.
            int frameLength = cached < PackageHeader.HEADER_LENGTH ? PackageHeader.HEADER_LENGTH : FrameLength(PackageHeader.Parse(buffCache));
            int taken = Math.Min(frameLength - cached, bytes.Length);
            Cache(bytes[..taken], frameLength);
            bytes = bytes[taken..];
            if (cached < frameLength) return frames;
            int used = Cut(buffCache.AsSpan(0, cached), decrypt, frames);
            if (used < 0) return frames;
            if (used > 0) cached = 0;
        }
        while (bytes.Length > 0)
        {
            int used = Cut(bytes, decrypt, frames);
            if (used < 0) return frames;
            if (used == 0)
            {
                Cache(bytes, bytes.Length);
                return frames;
            }
            bytes = bytes[used..];
        }
        return frames;
    }

    /// <summary>Takes one frame off the front: its length, 0 when it is incomplete, -1 when it does not start with the magic.</summary>
    int Cut(ReadOnlySpan<byte> bytes, bool decrypt, List<PackageBody> frames)
    {
        if (bytes.Length < PackageHeader.HEADER_LENGTH) return 0;
        PackageHeader header = PackageHeader.Parse(bytes);
        if (!CompareCharArray(header.Flag, PackageHeader.FLAG))
        {
            Reset();
            WrongMagic?.Invoke(header.Flag);
            return -1;
        }
        int length = FrameLength(header);
        if (bytes.Length < length) return 0;
        byte[]? body = null;
        if (length > PackageHeader.HEADER_LENGTH)
        {
            ReadOnlySpan<byte> coded = bytes[PackageHeader.HEADER_LENGTH..length];
            body = GC.AllocateUninitializedArray<byte>(coded.Length);
            if (decrypt) Substitution.Decrypt(coded, body);
            else coded.CopyTo(body);
        }
        frames.Add(new PackageBody(header.Cmd, header.Flow, body, header.ResponseCode));
        return length;
    }

    /// <summary>A length field that leaves nothing for a body, negative ones included, means a header alone.</summary>
    int FrameLength(in PackageHeader header)
    {
        long body = (long)header.TotalLength - PackageHeader.CountedHeaderLength;
        if (body > LargestBody) throw new InvalidDataException($"A frame of command {header.Cmd} announces {body} bytes.");
        return PackageHeader.HEADER_LENGTH + (int)Math.Max(body, 0);
    }

    void Cache(ReadOnlySpan<byte> bytes, int expected)
    {
        // Grows with what has arrived, not with what was announced: a promise costs the peer nothing.
        if (cached + bytes.Length > buffCache.Length) Array.Resize(ref buffCache, Math.Max(cached + bytes.Length, Math.Min(expected, buffCache.Length * 2)));
        bytes.CopyTo(buffCache.AsSpan(cached));
        cached += bytes.Length;
    }

    public static bool CompareCharArray(char[] c1, char[] c2) => c1.AsSpan().SequenceEqual(c2);
}
