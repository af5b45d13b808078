/*
 * Checks two rules by tables of cases: the price of skipping a wait, and whether a grade, class
 * and quality meet what a bonus asks for.
 */
namespace Ravok.Rules.Tests;

public sealed class MiracleRulesTests
{
    /// <summary>
    /// Attenuation changes nothing within one minute: 60 seconds at 5000 of 10000 cost 30 despite
    /// the 9000. A price far below 1 still comes to 1.
    /// </summary>
    [Theory]
    [InlineData(90, 10000, 0, 90)]
    [InlineData(60, 5000, 9000, 30)]
    [InlineData(240, 10000, 5000, 120)]
    [InlineData(0.2f, 40, 1500, 1)]
    [InlineData(0, 40, 1500, 0)]
    [InlineData(-1, 40, 1500, 0)]
    public void A_wait_costs_less_by_the_minute_the_longer_it_is_and_nothing_once_it_is_over(float seconds, int value, int attenuation, int price) =>
        Assert.Equal(price, Prices.Skip(seconds, value, attenuation));

    /// <summary>
    /// The first object holds the demands. A class of 0 admits any class, and a level or quality
    /// equal to the demand is enough.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, true)]
    [InlineData(5, 2, 2, true)]
    [InlineData(6, 0, 0, false)]
    [InlineData(5, 0, 3, false)]
    [InlineData(0, 1, 0, false)]
    public void A_bonus_asks_for_a_class_and_for_at_least_a_level_and_a_quality(int level, int classification, int quality, bool earned) =>
        Assert.Equal(earned, MiracleRules.Meets(
            new() { monsterLevel = level, monsterType = classification, monsterQuality = quality }, new() { grade = 5, classification = 2, quality = 2 }));
}
