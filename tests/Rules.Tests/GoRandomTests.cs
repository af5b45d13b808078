/*
 * Compares GoRandom with number sequences stored in a file, one seed to a line, and checks how
 * many draws a range takes. Order matters throughout, since each draw moves the generator on.
 */
namespace Ravok.Rules.Tests;

public class GoRandomTests
{
    public static IEnumerable<object[]> Vectors() =>
        File.ReadLines("go-rand-vectors.txt").Where(line => !line.StartsWith('#')).Select(line => new object[] { line });

    [Theory, MemberData(nameof(Vectors))]
    public void DrawsWhatGoDraws(string vector)
    {
        long[] numbers = [.. vector.Split(' ').Select(long.Parse)];
        var random = GoRandom.Random.New(numbers[0]);

        // A line holds the seed, eight Int63, four Uint32 and two bounded draws, fifteen numbers
        // in all.
        var drawn = new List<long> { numbers[0] };
        for (int i = 0; i < 8; i++) drawn.Add(random.Int63());
        for (int i = 0; i < 4; i++) drawn.Add(random.Uint32());
        drawn.Add(random.Int63n(3));
        drawn.Add(random.Int63n(1000003));

        Assert.Equal(numbers, drawn);
    }

    [Fact]
    public void RangesTakeBothBoundsInEitherOrderAndAlwaysOneDraw()
    {
        Assert.Equal(6163, GoRandom.Random.New(1).RandRange(1, 10000));
        Assert.Equal(6163, GoRandom.Random.New(1).RandRange(10000, 1));

        var one = GoRandom.Random.New(7);
        var other = GoRandom.Random.New(7);
        Assert.Equal(5, one.RandRange(5, 5));
        // Skips one draw, to show that a range of a single number has used one too.
        other.Int63();
        Assert.Equal(other.Int63(), one.Int63());
    }
}
