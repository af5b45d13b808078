namespace Ravok.Content;

/// <summary>Puts notes together to one recording.</summary>
public sealed class Mixer(float seconds, bool loops, int rate)
{
    /// <summary>What "loud 1" means, the highest that samples go (several sounds play at once), and where a sound has died away.</summary>
    const float LoudestMoment = 0.25f, HighestPeak = 0.7f, Silence = 0.001f;

    readonly float[] left = new float[(int)(seconds * rate)], right = new float[(int)(seconds * rate)];

    public void Add(Note note)
    {
        float[] samples = Instruments.Play(note, rate);
        float angle = (note.Pan + 1) * MathF.PI / 4, l = MathF.Cos(angle) * note.Volume, r = MathF.Sin(angle) * note.Volume;
        int start = (int)(note.At * rate);
        for (int i = 0; i < samples.Length; i++)
        {
            int at = start + i;
            // What rings on at the end of a loop belongs to its beginning.
            if (at >= left.Length && !loops) break;
            at %= left.Length;
            left[at] += samples[i] * l;
            right[at] += samples[i] * r;
        }
    }

    /// <summary>A little room around the instruments: eight echoes that feed back, a softer one each time.</summary>
    public void AddRoom(float amount)
    {
        if (amount <= 0) return;
        AddRoom(left, amount, 0);
        AddRoom(right, amount, 23);
    }

    void AddRoom(float[] channel, float amount, int spread)
    {
        float[] wet = new float[channel.Length];
        foreach (int delay44 in (ReadOnlySpan<int>)[1557, 1617, 1491, 1422, 1277, 1356])
        {
            int delay = (delay44 + spread) * rate / 44100;
            float[] line = new float[delay];
            float soft = 0;
            // A loop is heard twice: the second time its own end is still in the room.
            for (int i = loops ? -Math.Min(channel.Length, rate * 3) : 0; i < channel.Length; i++)
            {
                int at = (i + channel.Length) % channel.Length, slot = (i % delay + delay) % delay;
                float echo = line[slot];
                soft += (echo - soft) * 0.55f;
                line[slot] = channel[at] + soft * 0.78f;
                if (i >= 0) wet[i] += echo;
            }
        }
        for (int i = 0; i < channel.Length; i++) channel[i] += wet[i] * amount / 6;
    }

    /// <summary>The finished channels, one when both are the same, as loud as asked for.</summary>
    public float[][] Finish(float loudness)
    {
        float peak = 1e-6f;
        for (int i = 0; i < left.Length; i++) peak = MathF.Max(peak, MathF.Max(MathF.Abs(left[i]), MathF.Abs(right[i])));
        float gain = MathF.Min(loudness * LoudestMoment / MathF.Max(Loudness.Of(left, right, rate), 1e-6f), HighestPeak / peak);
        bool same = true;
        int end = 0;
        for (int i = 0; i < left.Length; i++)
        {
            left[i] *= gain;
            right[i] *= gain;
            same &= MathF.Abs(left[i] - right[i]) < 0.0005f;
            if (MathF.Max(MathF.Abs(left[i]), MathF.Abs(right[i])) > Silence) end = i + 1;
        }

        float[][] channels = same ? [left] : [left, right];
        // A sound that plays on unheard keeps the next one of its kind waiting.
        return loops ? channels : [.. channels.Select(c => Fade(c[..end]))];
    }

    float[] Fade(float[] channel)
    {
        int length = Math.Min(channel.Length, rate / 100);
        for (int i = 0; i < length; i++) channel[^(i + 1)] *= i / (float)length;
        return channel;
    }
}
