/*
 * Checks the lookups that search design tables by more than an id: ranks by trophies, the top of a
 * type, lands, mines and upgrade steps. The tables stand as JSON in one TestTables, and a test
 * calls Load on it for its own DesignTables before it asks. Expected values follow from these few
 * rows, so a changed row can shift several tests.
 */
namespace Ravok.Rules.Tests;

public class TableQueriesTests
{
    /// <summary>
    /// The order of rows matters: 1204 stands behind 1301 to show that a run has ended, and 470201
    /// before 470101 to show that mines are sorted.
    /// </summary>
    readonly TestTables source = new()
    {
        ["RankTableData"] = """[{"id":1,"needTrophy":{"min":1,"max":500}},{"id":2,"needTrophy":{"min":500,"max":900}}]""",
        ["TowerTableData"] = """[{"id":1201},{"id":1202},{"id":1203},{"id":1301},{"id":1204}]""",
        ["MapUnlockTableData"] = """[{"id":100},{"id":101},{"id":102}]""",
        ["MapObjectTableData"] = """
            [{"id":470200,"objectType":4702,"objectIdentification":1},{"id":470201,"objectType":4702},{"id":470101,"objectType":4701},
             {"id":472001,"objectType":4720},{"id":300101,"objectType":3001,"level":1},{"id":300102,"objectType":3001,"level":2},
             {"id":300103,"objectType":3001,"level":3},{"id":600401,"objectType":6004,"level":1},{"id":600402,"objectType":6004,"level":2}]
            """,
        ["ItemUpgradeTableData"] = """
            [{"id":300102,"targetProgress":10},{"id":300103,"targetProgress":5},{"id":600401,"targetProgress":7},{"id":600402,"targetProgress":8}]
            """,
    };

    /// <summary>
    /// The ranges share 500, where the first row wins. 0 lies below both and still gets rank 2,
    /// while 901 lies above both and gets none.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(500, 1)]
    [InlineData(501, 2)]
    [InlineData(901, null)]
    public void TrophiesFindTheirRank(int trophy, int? rank) => Assert.Equal(rank, source.Load().RankOf(trophy)?.id);

    /// <summary>
    /// Type 12 covers the ids 12xx. Its run stops at 1301, so 1203 is the top and the later 1204
    /// does not count.
    /// </summary>
    [Fact]
    public void TheFirstRunOfATypeEndsAtItsTop()
    {
        Assert.Equal(1203, source.Load().TopOfType<TowerTableData>(12)?.id);
        Assert.Null(source.Load().TopOfType<TowerTableData>(14));
    }

    [Fact]
    public void LandsAndMinesComeInOrder()
    {
        Assert.Equal([100, 101], source.Load().LandsBefore(102).Select(row => row.id));
        Assert.Empty(source.Load().LandsBefore(100));
        // The row with objectIdentification 1 and the one of type 4720 are left out.
        Assert.Equal([470101, 470201], source.Load().Mines());
    }

    /// <summary>
    /// The steps run from the lowest level up to the given id. The first level adds nothing even if
    /// it has an upgrade row: 600402 gives 8, without the 7 of 600401.
    /// </summary>
    [Theory]
    [InlineData(300103, 15, new long[] { 10, 5 })]
    [InlineData(600402, 8, new long[] { 8 })]
    [InlineData(470101, 0, new long[0])]
    public void UpgradeStepsAddUpAlongTheLine(int id, long total, long[] steps)
    {
        (long sum, List<long> each) = source.Load().UpgradeProgress(id);
        Assert.Equal(total, sum);
        Assert.Equal(steps, each);
    }
}
