/*
 * Pins the byte format of the connection: how Encoder lays out a frame, how Decoder gets frames
 * back out of a stream, and how BytesTool reads and writes single values. A Decoder keeps
 * unfinished bytes between calls, so the tests feed it pieces, broken frames and noise, and look
 * at what the next call returns. After an InvalidDataException, or to give up a half-received
 * frame, Reset comes before the next stream.
 */
namespace Ravok.WireTests;

public class FrameTests
{
    static readonly Encoder encoder = new();

    /// <summary>
    /// Uses the encoder's default for encryption; a body has to be compared with encrypt set to
    /// false, or after decoding.
    /// </summary>
    static byte[] Frame(int cmd, int flow, params byte[] body) => encoder.Encode(PackageHeader.GetMsgHeader(cmd, flow), body);

    [Fact]
    public void Frame_has_the_documented_layout()
    {
        byte[] frame = Frame(0x4001, 7, 1, 2, 3);
        // The header takes 17 bytes, and the length in front does not count its own 4: 17 + 3 - 4
        // = 16, or 0x10. Without a body it is 13, or 0x0D.
        Assert.Equal("00000010" + "515A" + "00004001" + "FA" + "00000007" + "0000", Convert.ToHexString(frame, 0, 17));
        Assert.Equal(20, frame.Length);
        Assert.Equal("0000000D" + "515A" + "00001001" + "00" + "00000001" + "0000", Convert.ToHexString(Frame(0x1001, 1)));
        Assert.Equal([1, 2, 3], encoder.Encode(PackageHeader.GetMsgHeader(1, 1), [1, 2, 3], encrypt: false)[17..]);
    }

    [Fact]
    public void Decoder_finds_the_same_frames_however_the_stream_is_cut()
    {
        byte[] every = [.. Enumerable.Range(0, 256).Select(i => (byte)i)];
        byte[] negative = Frame(5, 9);
        // Makes the length negative. The decoder must take this as a frame without a body and find
        // the next one right behind the header.
        negative[0] = 0xFF;
        byte[] stream = [.. Frame(1, 1, every), .. Frame(2, 3), .. negative, .. Frame(3, 5, 42)];
        // Steps from single bytes up to the whole stream put a cut at each place in a header or
        // body. An absent body arrives as null, shown here as -1.
        for (int step = 1; step <= stream.Length; step++)
        {
            Decoder decoder = new();
            List<PackageBody> frames = [];
            for (int i = 0; i < stream.Length; i += step) frames.AddRange(decoder.Decode(stream.AsSpan(i, Math.Min(step, stream.Length - i))));
            Assert.Equal([(1, 1, 256), (2, 3, -1), (5, 9, -1), (3, 5, 1)], frames.Select(f => (f.cmd, f.flow, f.data?.Length ?? -1)));
            Assert.Equal(every, frames[0].data);
        }
    }

    [Fact]
    public void Wrong_magic_drops_the_rest_of_the_chunk_only()
    {
        Decoder decoder = new();
        string? seen = null;
        decoder.WrongMagic += c => seen = string.Join(',', c);
        byte[] bad = Frame(2, 3, 1, 2);
        // Bytes 4 and 5 hold the magic "QZ". Frame 3 is lost with the rest of its chunk, yet the
        // next call finds frame 4 without a Reset.
        bad[5] = (byte)'X';
        Assert.Equal([1], decoder.Decode([.. Frame(1, 1, 9), .. bad, .. Frame(3, 5)]).Select(f => f.cmd));
        Assert.Equal("Q,X", seen);
        Assert.Equal([4], decoder.Decode(Frame(4, 7)).Select(f => f.cmd));
    }

    [Fact]
    public void Hostile_streams_neither_bloat_nor_break_the_decoder()
    {
        byte[] giant = Frame(1, 1);
        // A length of 0x7F00000D, above two billion, must be refused at once.
        giant[0] = 0x7F;
        Assert.Throws<InvalidDataException>(() => new Decoder().Decode(giant));

        // A promised giant costs what has arrived, and a new stream starts clean.
        Decoder decoder = new();
        byte[] promise = Frame(1, 1);
        // This length, about 15.7 million, is accepted, so the decoder waits for more. It must not
        // reserve the promised size, and without Reset the next frame would be swallowed as part
        // of this body.
        promise[1] = 0xF0;
        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Empty(decoder.Decode(promise));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000);
        decoder.Reset();
        Assert.Single(decoder.Decode(Frame(2, 3)));

        Random random = new(1);
        byte[] noise = new byte[200];
        for (int round = 0; round < 20_000; round++)
        {
            random.NextBytes(noise);
            // Up to 20 bytes of a real frame in front let some rounds get past the magic and into
            // the body. Exceptions other than InvalidDataException fail the test, and the fixed
            // seed makes a failure repeatable.
            Frame(round, 1, 1, 2, 3).AsSpan(0, random.Next(21)).CopyTo(noise);
            try
            {
                decoder.Decode(noise.AsSpan(0, random.Next(noise.Length)));
            }
            catch (InvalidDataException)
            {
                decoder.Reset();
            }
        }
    }

    /// <summary>
    /// Reads must follow in the order of the writes, because the values are found by offset alone.
    /// A null string comes back as an empty one, and equal offsets at the end prove that both sides
    /// count the same bytes.
    /// </summary>
    [Fact]
    public void Values_read_back_at_the_running_offset()
    {
        byte[] buffer = new byte[64];
        int end = 0, offset = 0;
        BytesTool.WriteString(buffer, "村庄", ref end);
        BytesTool.WriteString(buffer, null, ref end);
        BytesTool.WriteBoolean(buffer, true, ref end);
        BytesTool.Write(buffer, 1.5f, ref end);
        BytesTool.Write(buffer, "QZ", ref end);
        Assert.Equal("村庄", BytesTool.ReadString(buffer, ref offset));
        Assert.Equal("", BytesTool.ReadString(buffer, ref offset));
        Assert.True(BytesTool.ReadBoolean(buffer, ref offset));
        Assert.Equal(1.5f, BytesTool.ReadFloat(buffer, ref offset));
        Assert.Equal(['Q', 'Z'], BytesTool.ReadChars(buffer, ref offset));
        Assert.Equal(end, offset);
    }
}
