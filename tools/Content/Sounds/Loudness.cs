namespace Ravok.Content;

/// <summary>
/// How loud a recording is to ears, which hardly hear the lowest tones, hear best where voices are, and take a moment to judge: a click of
/// the same peak as a chord is a whisper.
/// </summary>
public static class Loudness
{
    const double Moment = 0.1;

    /// <summary>The filters of ITU-R BS.1770 at 44.1 kHz: the head's own shape, then the ear's deafness to deep tones.</summary>
    static readonly double[] head = [1.53084123, -2.65097999, 1.16907908, -1.66365511, 0.71259543], ear = [1, -2, 1, -1.98916967, 0.98919904];

    /// <summary>Of the loudest moment, 1 being a square wave as high as samples go.</summary>
    public static float Of(float[] left, float[] right, int rate)
    {
        int moment = (int)(Moment * rate), half = moment / 2;
        double[] power = new double[left.Length / half + 2];
        foreach (float[] channel in (float[][])[left, right])
        {
            Filter first = new(head), second = new(ear);
            for (int i = 0; i < channel.Length; i++)
            {
                double heard = second.Next(first.Next(channel[i]));
                power[i / half] += heard * heard;
            }
        }

        double loudest = 0;
        for (int i = 1; i < power.Length; i++) loudest = Math.Max(loudest, power[i - 1] + power[i]);
        return (float)Math.Sqrt(loudest / moment / 2);
    }

    struct Filter(double[] k)
    {
        double before, further;

        public double Next(double sample)
        {
            double heard = k[0] * sample + before;
            before = k[1] * sample - k[3] * heard + further;
            further = k[2] * sample - k[4] * heard;
            return heard;
        }
    }
}
