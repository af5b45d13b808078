/*
 * Pins how weights, ranges and groups turn random numbers into items. Outputs builds a fresh
 * RandomOutputs around a Random that lands a chosen distance above its lower bound. A test thus
 * picks its draw, and running through the draws shows where one result ends and the next begins.
 */
namespace Ravok.Rules.Tests;

public class RandomOutputsTests
{
    /// <summary>Weights and how many of 99 equal draws each entry wins: the first one more than its weight, the last two fewer.</summary>
    [Theory]
    [InlineData(new[] { 50, 50 }, new[] { 51, 48 })]
    [InlineData(new[] { 99, 1 }, new[] { 99, 0 })]
    [InlineData(new[] { 1, 98, 1 }, new[] { 2, 97, 0 })]
    public void WeightedPicksFavourTheFirst(int[] weights, int[] wins)
    {
        ItemRate[] rates = [.. weights.Select((weight, i) => new ItemRate(i + 1, weight))];
        int[] counted = new int[weights.Length];
        // Ids start at 1, hence the - 1. With weights 50 and 50, draws 0 to 50 go to the first
        // entry: a draw equal to its weight still wins.
        for (int draw = 0; draw < 99; draw++) counted[Outputs(draw).CalculateOutput(rates) - 1]++;
        Assert.Equal(wins, counted);
    }

    [Fact]
    public void GroupsStackInOrderOfAppearanceAndAbsentOnesDrawNothing()
    {
        ItemRate[] some = [new(9, 10)], other = [new(5, 10)];
        // Item 9 gets 2 from the first group and 1 from the last, which draw 0 wins at 10000; the
        // group without rates adds nothing despite its range of 9.
        var output = Outputs(0).GetItemRateOutput(some, new Range(2, 2), null, new Range(9, 9), other, new Range(1, 1), null, null, some, 10000);
        Assert.Equal([(9, 3), (5, 1)], output.Select(article => (article.id, article.count)));

        Assert.Equal(0, Outputs(0).GetRandomValue(null));
        // Both ends can come up, so the exclusive bound passed to Next must be 6; with 5, draw 3
        // would be capped at 4.
        Assert.Equal([2, 3, 4, 5], Enumerable.Range(0, 4).Select(draw => Outputs(draw).GetRandomValue(new Range(2, 5))));
        Assert.Equal(0, Outputs(0).CalculateOutput([]));
        Assert.Single(Outputs(0).GetItemRateOutput(some, new Range(1, 1), null, null, null, null, null, null, other, 0));
    }

    static RandomOutputs Outputs(int draw) => new(new TestTables().Load(), new MapObjectIndex([]), null!, new Fixed(draw), null);

    /// <summary>Always lands this far above the lower bound.</summary>
    sealed class Fixed(int draw) : Random
    {
        public override int Next(int minValue, int maxValue) => Math.Min(minValue + draw, maxValue - 1);
    }
}
