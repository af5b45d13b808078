namespace Ravok.Rules;

/// <summary>An interval with both ends included: a count, seconds, trophies or places.</summary>
public sealed class Range
{
    public float min;
    public float max;

    public Range()
    {
    }

    public Range(float min, float max)
    {
        this.min = min;
        this.max = max;
    }

    public bool Holds(float value) => min <= value && value <= max;

    /// <summary>Any value between the ends, each as likely as another.</summary>
    public float GetValue(Random chance) => min + chance.NextSingle() * (max - min);
}
