namespace Ravok.HomeServer;

/// <summary>Chance without a memory: the same question always gets the same answer, in whatever order they are asked.</summary>
static class Dice
{
    public static ulong Mix(int seed, string purpose, params ReadOnlySpan<long> numbers)
    {
        ulong state = Stir((ulong)seed);
        foreach (char letter in purpose) state = state * 31 + letter;
        foreach (long number in numbers) state = Stir(state) + (ulong)number;
        return Stir(state);
    }

    /// <summary>From 0 up to 1.</summary>
    public static double Share(int seed, string purpose, params ReadOnlySpan<long> numbers) => (Mix(seed, purpose, numbers) >> 11) / (double)(1L << 53);

    static ulong Stir(ulong value)
    {
        value += 0x9E3779B97F4A7C15;
        value = (value ^ value >> 30) * 0xBF58476D1CE4E5B9;
        value = (value ^ value >> 27) * 0x94D049BB133111EB;
        return value ^ value >> 31;
    }
}
