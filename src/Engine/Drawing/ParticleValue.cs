namespace Ravok.Engine;

/// <summary>A value that is constant, drawn between two constants, or follows a curve over the effect's life.</summary>
public record struct ParticleValue(float Min, float Max, Curve? MinCurve = null, Curve? MaxCurve = null)
{
    public static implicit operator ParticleValue(float constant) => new(constant, constant);

    /// <summary>The most that can come out: of a curve its highest key, and 0 when none is above 0.</summary>
    public readonly float Largest
    {
        get
        {
            if (MaxCurve is null) return Max;
            float largest = 0;
            foreach (CurveKey key in MaxCurve.Keys) largest = Math.Max(largest, key.Value);
            return largest;
        }
    }

    /// <summary>The value at a share of the effect's duration; <paramref name="chance"/> from 0 to 1 chooses between the two ends.</summary>
    public readonly float At(float time, float chance)
    {
        float low = MinCurve?.At(time) ?? Min, high = MaxCurve?.At(time) ?? Max;
        return low + (high - low) * chance;
    }
}
