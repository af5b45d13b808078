/*
 * Checks the arithmetic of merges, levels, crowns and prices against small tables with numbers
 * that are easy to follow by hand. The rules under test are static and take the tables as an
 * argument, so the one field serves all tests and none of them changes it. Where a rule takes a
 * LevelState, it returns a new one with the level and the experience left over.
 */
namespace Ravok.Rules.Tests;

public class FormulaTests
{
    readonly DesignTables tables = new TestTables
    {
        ["ConstValueTableData"] = """
            [{"id":104,"value":1000},{"id":105,"value":5000},{"id":106,"value":100},{"id":408,"value":20},{"id":504,"value":20000},
             {"id":505,"value":10000},{"id":1141,"value":2},{"id":1520,"value":20},{"id":1523,"value":10},{"id":1524,"value":50},{"id":2011,"value":100},
             {"id":2012,"value":5000},{"id":2302,"value":7}]
            """,
        ["RoleLevelTableData"] = """
            [{"id":1,"needExp":10,"maxStrength":30},{"id":2,"needExp":20,"maxStrength":32,"reward":[{"id":1,"count":5},{"id":100101,"count":1}]},
             {"id":3,"needExp":30,"maxStrength":34,"reward":[{"id":3,"count":2},{"id":1,"count":6}]}]
            """,
        ["CrownTableData"] = """[{"id":0,"needcrownExp":5,"apvariate":1},{"id":1,"needcrownExp":10,"apvariate":2},{"id":2,"needcrownExp":0,"apvariate":4}]""",
        ["RankTableData"] = """
            [{"id":1,"needTrophy":{"min":0,"max":99},"replacementCost":{"id":1,"count":30},"replacementCostLimit":3,"replacementGoldCostLimit":200}]
            """,
        ["MergeEventTableData"] = """[{"id":100101,"mergeList":[100201]}]""",
    }.Load();

    [Fact]
    public void FiveMakeTwoAndThreeMakeOne()
    {
        int[] groups = [3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13];
        // Eight split into five and three and give 3; seven give 2 and keep one over; thirteen are
        // two fives and a three and give 5.
        Assert.Equal([1, 1, 2, 2, 2, 3, 3, 4, 4, 4, 5], groups.Select(MergeRules.Outputs));
        Assert.Equal([0, 1, 0, 0, 1, 0, 0, 0, 0, 1, 0], groups.Select(MergeRules.Kept));
    }

    [Fact]
    public void RelationsOfMergesGoOneWay()
    {
        // Only 100101 lists 100201 in its mergeList. An object is related to itself, even though
        // 100201 has no row of its own.
        Assert.True(MergeRules.HasMergeRelationship(tables, 100101, 100201));
        Assert.False(MergeRules.HasMergeRelationship(tables, 100201, 100101));
        Assert.True(MergeRules.HasMergeRelationship(tables, 100201, 100201));
        Assert.Equal(2 * 4 * 2, MergeRules.Experience(tables, level: 4, count: 5));
    }

    /// <summary>
    /// From level 1 with 5, a gain of 27 makes 32: 10 go for level 2, 20 for level 3 and 2 are
    /// left. At the top the experience stops at that level's needExp of 30, and the surplus is
    /// lost.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 9, 1, 9)]
    [InlineData(1, 0, 10, 2, 0)]
    [InlineData(1, 5, 27, 3, 2)]
    [InlineData(1, 0, 1000, 3, 30)]
    [InlineData(3, 30, 1, 3, 30)]
    public void ExperienceRaisesLevelsAndStopsAtTheTop(int level, int exp, int gained, int newLevel, int left) =>
        Assert.Equal(new LevelState(newLevel, left), LevelRules.AddExp(tables, new LevelState(level, exp), gained));

    /// <summary>
    /// A gain of 16 pays 5 and 10 for two levels and leaves 1. The top level needs 0, which must
    /// not count as reached again: there the experience just adds up.
    /// </summary>
    [Theory]
    [InlineData(0, 4, 0, 4)]
    [InlineData(0, 16, 2, 1)]
    [InlineData(2, 9, 2, 9)]
    public void CrownExperienceGathersAtTheTop(int level, int gained, int newLevel, int left) =>
        Assert.Equal(new LevelState(newLevel, left), LevelRules.AddCrownExp(tables, new LevelState(level, 0), gained));

    [Fact]
    public void LevelsBringCurrenciesAndActionPoints()
    {
        // Going from 1 to 3 brings the rewards of levels 2 and 3: 5 and 6 of currency 1 are added
        // up, and the object 100101 is left out.
        Assert.Equal([(1, 11), (3, 2)], LevelRules.LevelRewards(tables, 1, 3).Select(reward => (reward.id, reward.count)));
        // 32 from level 2, then 1 and 2 from the crown levels 0 and 1, and 20 for the month card.
        Assert.Equal(32 + 3 + 20, LevelRules.ActionPowerCeiling(tables, level: 2, crownLevel: 1, hasMonthCard: true));
    }

    [Fact]
    public void MissingGoldGetsCheaperByTheMass()
    {
        Assert.Equal(10, Prices.Supplies(tables, 1, 100));
        // Four times the gold costs only twice as much.
        Assert.Equal(20, Prices.Supplies(tables, 1, 400));
        Assert.Equal(14, Prices.Supplies(tables, 9, 2));
        // A currency without a price gives 0, not an error.
        Assert.Equal(0, Prices.Supplies(tables, 3, 10));
    }

    [Fact]
    public void PricesOfWaitingAndOfAnotherTryHaveTheirLimits()
    {
        Assert.Equal([0, 1, 5], new float[] { 0, 60, 3600 }.Select(seconds => Prices.SkipExploration(tables, seconds)));
        // Starts at 20 and rises by 10 for each refresh until it stays at 50.
        Assert.Equal([20, 30, 40, 50, 50], Enumerable.Range(0, 5).Select(refreshes => Prices.TreasureShopRefresh(tables, refreshes)));
        // The price of 30 doubles with each change; the third doubling would make 240 and is cut
        // to 200. The row is found by 50 trophies, which lie in its range from 0 to 99.
        Assert.Equal([30, 60, 120, 200, 200], Enumerable.Range(0, 5).Select(changes => Prices.ChangeOpponent(tables, tables.RankOf(50)!, changes).count));
    }
}
