/*
 * Pins the numbers that follow seed 0; equal bounds return the bound and use up no number, or the
 * sequence would start later.
 */
namespace Ravok.Rules.Tests;

public class SimpleRandomTests
{
    [Fact]
    public void DrawsTheAgreedSequenceAndNothingForEqualBounds()
    {
        var random = new SimpleRandom(0);
        Assert.Equal(5, random.Next(5, 5));
        Assert.Equal([1013904223u, 1196435762u, 3519870697u], [random.Next(), random.Next(), random.Next()]);

        random.SetPrevious(0);
        // Both bounds count, which makes 7 values: the remainder is 3 and the result 13.
        Assert.Equal(10 + 1013904223 % 7, random.Next(10, 16));
    }
}
