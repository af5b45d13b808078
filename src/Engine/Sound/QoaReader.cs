using System.Buffers.Binary;

namespace Ravok.Engine;

/// <summary>Decodes a QOA sound piece by piece. The window library's own way of streaming one from memory ends the process.</summary>
public sealed class QoaReader
{
    const int Word = sizeof(ulong), SliceLength = QoaPredictor.SliceLength;

    readonly byte[] file;
    readonly QoaPredictor[] predictors;
    readonly short[] frame;
    int position = Word, decoded, taken;

    QoaReader(byte[] file, int channels, int rate)
    {
        (this.file, Channels, Rate) = (file, channels, rate);
        predictors = new QoaPredictor[channels];
        frame = new short[QoaPredictor.FrameLength * channels];
    }

    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Null when the bytes are no sound of one or two channels.</summary>
    public static QoaReader? Open(byte[] file) =>
        file.Length >= 2 * Word && file.AsSpan().StartsWith("qoaf"u8) && file[Word] is 1 or 2
            ? new(file, file[Word], BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(Word)) & 0xffffff)
            : null;

    /// <summary>Fills in the next samples, the channels in turn, and tells how many; fewer only at the end of a sound that does not repeat.</summary>
    public int Read(Span<short> samples, bool loop)
    {
        int filled = 0;
        while (filled < samples.Length)
        {
            if (taken == decoded && !DecodeFrame())
            {
                if (!loop) break;
                position = Word;
                if (!DecodeFrame()) break;
            }
            int count = Math.Min(decoded - taken, samples.Length - filled);
            frame.AsSpan(taken, count).CopyTo(samples[filled..]);
            (taken, filled) = (taken + count, filled + count);
        }
        return filled;
    }

    /// <summary>False at the end of the file, and at a frame that is cut off or damaged.</summary>
    bool DecodeFrame()
    {
        if (position + Word > file.Length) return false;
        int length = BinaryPrimitives.ReadUInt16BigEndian(file.AsSpan(position + 4)), slices = (length + SliceLength - 1) / SliceLength;
        if (length is 0 or > QoaPredictor.FrameLength || position + Word * (1 + (2 + slices) * Channels) > file.Length) return false;
        position += Word;
        foreach (ref QoaPredictor predictor in predictors.AsSpan())
        {
            (predictor.H0, predictor.H1, predictor.H2, predictor.H3) = Unpacked(NextWord());
            (predictor.W0, predictor.W1, predictor.W2, predictor.W3) = Unpacked(NextWord());
        }
        for (int start = 0; start < length; start += SliceLength)
            for (int channel = 0; channel < Channels; channel++)
                DecodeSlice(channel, start, Math.Min(length, start + SliceLength));
        (decoded, taken) = (length * Channels, 0);
        return true;
    }

    /// <summary>Four bits name the step, then come three for each sample.</summary>
    void DecodeSlice(int channel, int start, int end)
    {
        ref QoaPredictor predictor = ref predictors[channel];
        ulong slice = NextWord();
        int[] residuals = QoaPredictor.Residuals[slice >> 60];
        for (int i = start; i < end; i++, slice <<= 3)
        {
            int residual = residuals[slice >> 57 & 7], sample = Math.Clamp(predictor.Next + residual, short.MinValue, short.MaxValue);
            predictor.Learn(sample, residual);
            frame[i * Channels + channel] = (short)sample;
        }
    }

    ulong NextWord()
    {
        position += Word;
        return BinaryPrimitives.ReadUInt64BigEndian(file.AsSpan(position - Word));
    }

    static (int, int, int, int) Unpacked(ulong word) => ((short)(word >> 48), (short)(word >> 32), (short)(word >> 16), (short)word);
}
