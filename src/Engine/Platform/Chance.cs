using System.Numerics;

namespace Ravok.Engine;

/// <summary>The one unseeded source of chance. Never for rolls that a server repeats.</summary>
public static class Chance
{
    static Random random = new();

    static Chance() => StaticState.OnReset(() => random = new());

    /// <summary>From a up to but not including b; a when b is not above it.</summary>
    public static int Range(int a, int b) => b <= a ? a : (int)random.NextInt64(a, b);

    /// <summary>From a to b, both included.</summary>
    public static float Range(float a, float b) => a + (b - a) * (random.Next(1 << 24) / (float)((1 << 24) - 1));

    /// <summary>For code that takes a generator.</summary>
    public static Random Source => random;

    public static float Value => Range(0f, 1f);

    public static Vector2 InsideUnitCircle
    {
        get
        {
            (float sin, float cos) = MathF.SinCos(Value * MathF.Tau);
            return new Vector2(cos, sin) * MathF.Sqrt(Value);
        }
    }

    /// <summary>For tests: the same seed gives the same run.</summary>
    public static void Seed(int seed) => random = new(seed);
}
