namespace Ravok.Rules;

/// <summary>The choices of a computer player: the same for the same seed, on every machine.</summary>
sealed class Luck(long seed)
{
    readonly GoRandom.Random random = GoRandom.Random.New(seed);

    /// <summary>Both bounds included.</summary>
    public int Whole(int min, int max) => random.RandRange(min, max);

    public float Between(float min, float max) => min + (max - min) * Whole(0, 10_000) / 10_000;

    public bool OneIn(int cases) => Whole(1, cases) == 1;

    public T Pick<T>(IReadOnlyList<T> choices) => choices[Whole(0, choices.Count - 1)];

    public List<T> Shuffle<T>(IEnumerable<T> items) => [.. items.OrderBy(_ => random.Uint32())];
}
