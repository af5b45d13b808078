/*
 * Computes the positions for Tweens.MoveAlong and Tweens.Shake. Both classes do their work once in
 * the constructor, from the value at which the tween begins, and keep the result in arrays that do
 * not change afterwards. At then only looks up and blends two neighbouring entries, so any share
 * may be asked in any order, as loops and sequences running backwards need. Shares outside 0 to 1
 * are clamped, so an overshooting ease does not leave the path.
 */
using System.Numerics;

namespace Ravok.Engine;

/// <summary>A smooth curve through points, walked at constant speed.</summary>
sealed class SmoothPath
{
    const int SamplesPerSpan = 16;

    readonly Vector3[] samples;
    /// <summary>
    /// Length of the way from the start to the sample of the same index, summed over straight
    /// pieces; it never falls, which the binary search relies on.
    /// </summary>
    readonly float[] distances;

    public SmoothPath(Vector3 start, IReadOnlyList<Vector3> through)
    {
        Vector3[] points = [start, .. through];
        int spans = points.Length - 1;
        samples = new Vector3[spans * SamplesPerSpan + 1];
        distances = new float[samples.Length];
        samples[0] = start;
        for (int i = 1; i < samples.Length; i++)
        {
            // Counting from i - 1 puts each given point at the end of its span: sample 16 is span
            // 0 at t = 1, sample 17 is span 1 at t = 1 / 16. Otherwise the last sample would ask
            // for a span that does not exist.
            int span = (i - 1) / SamplesPerSpan;
            float t = (i - span * SamplesPerSpan) / (float)SamplesPerSpan;
            Vector3 a = points[span], b = points[span + 1];
            // The first and last points have no neighbour outside, so they stand in for it
            // themselves.
            Vector3 before = span > 0 ? points[span - 1] : a, after = span + 2 < points.Length ? points[span + 2] : b;
            samples[i] = Between(before, a, b, after, t);
            distances[i] = distances[i - 1] + Vector3.Distance(samples[i - 1], samples[i]);
        }
    }

    public Vector3 At(float share)
    {
        float wanted = Math.Clamp(share, 0, 1) * distances[^1];
        int i = Array.BinarySearch(distances, wanted);
        if (i >= 0) return samples[i];
        // A miss yields the complement of the first index with a larger distance. The wanted
        // length then lies strictly between two entries, so the division below has no zero divisor
        // even where points coincide.
        i = Math.Clamp(~i, 1, Math.Max(1, samples.Length - 1));
        return samples.Length == 1 ? samples[0] : Vectors.Lerp(samples[i - 1], samples[i], (wanted - distances[i - 1]) / (distances[i] - distances[i - 1]));
    }

    /// <summary>
    /// Catmull-Rom: passes through a at t = 0 and b at t = 1, with directions taken from the points
    /// on either side, so spans join without a kink.
    /// </summary>
    static Vector3 Between(Vector3 before, Vector3 a, Vector3 b, Vector3 after, float t) =>
        (2 * a + (b - before) * t + (2 * before - 5 * a + 4 * b - after) * (t * t) + (3 * (a - b) + after - before) * (t * t * t)) / 2;
}

/// <summary>Swings around a value and comes back to it.</summary>
sealed class Shaking
{
    readonly Vector3 start;
    readonly Vector3[] swings;

    /// <param name="vibrato">Swings a second.</param>
    /// <param name="randomness">Degrees by which each swing may miss the opposite direction of the one before.</param>
    public Shaking(Vector3 start, float seconds, Vector3 strength, int vibrato, float randomness, bool fadeOut)
    {
        this.start = start;
        // At least three entries. The first and last stay zero, so the shake starts and ends
        // exactly at start. Ten swings a second for 0.5 seconds make 6 entries, of which 4 are
        // swings; fading scales them by 0.8, 0.6, 0.4 and 0.2.
        swings = new Vector3[Math.Max(2, (int)(vibrato * seconds)) + 1];
        float angle = Chance.Range(0f, 360f);
        for (int i = 1; i < swings.Length - 1; i++)
        {
            (float sin, float cos) = Angles.SinCos(angle);
            float share = fadeOut ? 1 - (float)i / (swings.Length - 1) : 1;
            // Z has no angle and simply changes sign from one swing to the next.
            swings[i] = new Vector3(cos, sin, (i & 1) * 2 - 1) * strength * share;
            angle += 180 + Chance.Range(-randomness, randomness);
        }
    }

    public Vector3 At(float share)
    {
        float place = Math.Clamp(share, 0, 1) * (swings.Length - 1);
        // Share 1 would land on the last entry, which has no successor; the cap makes it the end
        // of the last stretch instead.
        int i = Math.Min((int)place, swings.Length - 2);
        return start + Vectors.Lerp(swings[i], swings[i + 1], Ease.InOutSine.At(place - i));
    }
}
