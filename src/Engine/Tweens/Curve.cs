/*
 * Interpolates between keys with cubic Hermite pieces: At takes the first key at or after the
 * asked time and blends towards it from the key before, which works only if the keys are given in
 * ascending time.
 */
namespace Ravok.Engine;

public readonly record struct CurveKey(float Time, float Value, float InTangent = 0, float OutTangent = 0);

/// <summary>A smooth curve through keys; clamped outside them.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    public IReadOnlyList<CurveKey> Keys => keys;

    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
        {
            CurveKey a = keys[i - 1], b = keys[i];
            if (time > b.Time) continue;
            float span = b.Time - a.Time;
            if (span <= 0) return b.Value;
            // Tangents are slopes in value per unit of time, so span rescales them to t. With flat
            // tangents from value 0 to 1, t = 0.25 gives 3 * 0.0625 - 2 * 0.015625 = 0.15625.
            float t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
            return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.OutTangent + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.InTangent;
        }
        return keys[^1].Value;
    }
}
