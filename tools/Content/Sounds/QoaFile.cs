/*
 * Encodes float channels into one QOA byte array, a file header followed by frames that run in
 * order of time. Encode carries one predictor and one last step size per channel from slice to
 * slice, and Slice updates both by reference. Slice searches for the step size with the least
 * error by decoding as it encodes, so the predictors hold what a decoder would hold. Slices must
 * therefore be encoded in the order they are written.
 */
using System.Buffers.Binary;

namespace Ravok.Content;

/// <summary>Writes sounds in the QOA format: a fifth of the size of plain samples, decoded for next to nothing.</summary>
public static class QoaFile
{
    const int SliceLength = QoaPredictor.SliceLength, FrameLength = QoaPredictor.FrameLength;

    /// <summary>
    /// Indexed by the scaled residual plus 8: 0 and 1 give code 0, -1 gives 1, 2 and 3 give 2, -6
    /// to -8 give 7.
    /// </summary>
    static readonly int[] quantized = [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6];
    /// <summary>
    /// Rounded-up 16.16 reciprocals, so Divide can multiply: a step of 7 would give 9363.
    /// </summary>
    static readonly int[] reciprocals = [.. QoaPredictor.Steps.Select(s => ((1 << 16) + s - 1) / s)];

    /// <summary>Samples from -1 to 1, one array a channel.</summary>
    public static byte[] Encode(float[][] channels, int rate)
    {
        // The first channel sets the length, so the others must be at least as long. The division
        // rounds up to keep a short last frame.
        int count = channels[0].Length, frames = (count + FrameLength - 1) / FrameLength;
        using MemoryStream file = new();
        Write(file, 0x716f6166ul << 32 | (uint)count);
        QoaPredictor[] predictors = [.. channels.Select(_ => new QoaPredictor { W2 = -(1 << 13), W3 = 1 << 14 })];
        int[] lastStep = new int[channels.Length];
        for (int frame = 0; frame < frames; frame++)
        {
            int start = frame * FrameLength, length = Math.Min(FrameLength, count - start), slices = (length + SliceLength - 1) / SliceLength;
            // Channel count, rate, length and frame size in bytes share 64 bits, so the rate has
            // only 24. Two channels of three slices make 8 + (16 + 24) * 2 = 88 bytes.
            Write(file, (ulong)channels.Length << 56 | (ulong)rate << 32 | (ulong)length << 16 | (uint)(8 + (16 + 8 * slices) * channels.Length));
            foreach (QoaPredictor p in predictors)
            {
                Write(file, Packed(p.H0, p.H1, p.H2, p.H3));
                Write(file, Packed(p.W0, p.W1, p.W2, p.W3));
            }
            for (int at = start; at < start + length; at += SliceLength)
                for (int c = 0; c < channels.Length; c++)
                    Write(file, Slice(channels[c].AsSpan(at, Math.Min(SliceLength, start + length - at)), ref predictors[c], ref lastStep[c]));
        }
        return file.ToArray();
    }

    /// <summary>Tries all step sizes and keeps the one that comes closest.</summary>
    static ulong Slice(ReadOnlySpan<float> samples, ref QoaPredictor predictor, ref int lastStep)
    {
        long least = long.MaxValue;
        ulong best = 0;
        QoaPredictor learnt = predictor;
        int bestStep = 0;
        for (int i = 0; i < 16; i++)
        {
            // Begins with the previous slice's step: if that still fits, the bound is low early
            // and later tries stop sooner.
            int step = (i + lastStep) % 16;
            // Each try must start from the same state, so this has to be a copy.
            QoaPredictor p = predictor;
            ulong slice = (uint)step;
            long error = 0;
            foreach (float f in samples)
            {
                int sample = (int)Math.Clamp(f * 32767, -32768, 32767), predicted = p.Next;
                int code = quantized[Math.Clamp(Divide(sample - predicted, reciprocals[step]), -8, 8) + 8], residual = QoaPredictor.Residuals[step][code];
                int heard = Math.Clamp(predicted + residual, -32768, 32767);
                // The starting weights give 1280 after the shift, below 0x8ff, hence no penalty.
                long off = sample - heard, penalty = Penalty(p);
                error += off * off + penalty * penalty;
                if (error >= least) break;
                // Learns from the decoded value, not the true sample, because a decoder knows only
                // the former.
                p.Learn(heard, residual);
                slice = slice << 3 | (uint)code;
            }
            // The break above leaves only the inner loop; an abandoned try must not win.
            if (error >= least) continue;
            (least, best, learnt, bestStep) = (error, slice, p, step);
        }
        predictor = learnt;
        lastStep = bestStep;
        // A short slice is shifted up so its step and codes sit where a full slice has them.
        return best << (SliceLength - samples.Length) * 3;
    }

    /// <summary>Weights that grow too large would overflow in the decoder.</summary>
    static long Penalty(in QoaPredictor p) => Math.Max(0, (((long)p.W0 * p.W0 + (long)p.W1 * p.W1 + (long)p.W2 * p.W2 + (long)p.W3 * p.W3) >> 18) - 0x8ff);

    /// <summary>Rounds away from zero: a small residual must not vanish.</summary>
    static int Divide(int value, int reciprocal)
    {
        // Rounds to nearest; the next line moves only a zero result. With reciprocal 9363, 3 gives
        // 0 and then 1, while 10 stays 1.
        int n = (int)(((long)value * reciprocal + (1 << 15)) >> 16);
        return n + Math.Sign(value) - Math.Sign(n);
    }

    /// <summary>
    /// The ushort casts keep a negative value's sign bits out of its neighbours.
    /// </summary>
    static ulong Packed(int a, int b, int c, int d) => (ulong)(ushort)a << 48 | (ulong)(ushort)b << 32 | (ulong)(ushort)c << 16 | (ushort)d;

    static void Write(Stream to, ulong value)
    {
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64BigEndian(bytes, value);
        to.Write(bytes);
    }
}
