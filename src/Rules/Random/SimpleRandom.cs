namespace Ravok.Rules;

/// <summary>The generator of battles: a linear congruential one, so that every replay draws the same numbers.</summary>
public sealed class SimpleRandom(uint seed)
{
    const long a = 1664525;
    const long c = 1013904223;
    const long m = 1L << 32;

    /// <summary>The number drawn last.</summary>
    public long Previous { get; private set; } = seed;

    public void SetPrevious(uint previous) => Previous = previous;

    public uint Next() => (uint)(Previous = (a * Previous + c) % m);

    /// <summary>A number between two bounds, both included. Equal bounds draw nothing.</summary>
    public int Next(int minValue, int maxValue) =>
        minValue >= maxValue ? maxValue : (int)(minValue + Next() % ((long)maxValue - minValue + 1));
}
