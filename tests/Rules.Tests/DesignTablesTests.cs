/*
 * Checks how DesignTables reads its JSON tables, finds rows by id and keeps what it has loaded. A
 * TestTables maps table names to JSON text, and its Load gives a DesignTables that reads from it
 * on first use; Read and Reports then tell what was fetched and complained about. Several tests
 * change the text between calls to show when a table is read anew.
 */
using System.Text.Json;

namespace Ravok.Rules.Tests;

public class DesignTablesTests
{
    [Fact]
    public void ReadsColumnsByExactNameInAnyOrder()
    {
        var tables = new TestTables
        {
            ["DynamicLootTableData"] =
                """[{"rule":10,"rule":20,"unknown":{"a":[1,{}]},"unlockHandBook":true,"outputItems":[3,4],"id":10001,"ID":5}, null, {}]""",
        }.Load();

        DynamicLootTableData row = tables.Need<DynamicLootTableData>(10001);

        // The later of two equal columns wins.
        Assert.Equal(20, row.rule);
        // The JSON has unlockHandBook, which differs in its first letter, so the column stays at
        // its default.
        Assert.False(row.UnlockHandBook);
        Assert.Equal([3, 4], row.outputItems);
        Assert.Null(row.mustFind);
        // The null row is dropped, but the empty one stays, with id 0; "ID" doesn't overwrite
        // "id".
        Assert.Equal([10001, 0], tables.All<DynamicLootTableData>().Select(each => each.id));
    }

    [Fact]
    public void WritesEveryColumnInOrderWithTheIdLast()
    {
        string json = JsonSerializer.Serialize(
            [new NaturalDeathTableData { id = 3, liveTime = new Range(1, 2) }], TableJson.Default.ListNaturalDeathTableData);

        Assert.Equal("""[{"liveTime":{"min":1,"max":2},"recordTimeType":0,"id":3}]""", json);
    }

    [Fact]
    public void FirstOfRepeatedIdsAnswersAndTheListKeepsAll()
    {
        var source = new TestTables { ["MarketTableData"] = """[{"id":5,"marketId":1},{"id":5,"marketId":2}]""" };
        DesignTables tables = source.Load();

        Assert.Equal(1, tables.Get<MarketTableData>(5)!.marketId);
        Assert.Equal(2, tables.All<MarketTableData>().Count);
        Assert.Equal(["表MarketTableData中存在重复的id:5"], source.Reports);
        // Get and All share one read.
        Assert.Equal(["MarketTableData"], source.Read);
    }

    [Theory]
    [InlineData("[]")]
    [InlineData("null")]
    public void AnEmptyTableIsReportedOnceAndCountsAsLoaded(string json)
    {
        var source = new TestTables { ["MarketTableData"] = json };
        DesignTables tables = source.Load();

        Assert.Null(tables.Get<MarketTableData>(1));
        Assert.Empty(tables.All<MarketTableData>());
        // An empty array and a null give the same two messages, and the second access adds none.
        Assert.Equal(["反序列化MarketTableData.json文件不成功", "数据集MarketTableData在赋值时，源数据为空"], source.Reports);
        Assert.Single(source.Read);
    }

    [Fact]
    public void AFailedLoadIsTriedAgainAndLeavesOtherTablesAlone()
    {
        var source = new TestTables { ["MarketTableData"] = """[{"id":"one"}]""", ["RankTableData"] = """[{"id":1}]""" };
        DesignTables tables = source.Load();

        // A text where the id must be a number makes the read fail.
        Assert.Throws<JsonException>(() => tables.Get<MarketTableData>(1));
        Assert.Throws<FileNotFoundException>(() => tables.Get<LootTableData>(1));
        Assert.Throws<FileNotFoundException>(tables.LoadAll);
        // The failures before, LoadAll's included, must not keep a good table from being read.
        Assert.NotNull(tables.Get<RankTableData>(1));

        source["MarketTableData"] = """[{"id":1}]""";
        // A failed table is not kept as loaded, so the mended text is read without an Unload.
        Assert.NotNull(tables.Get<MarketTableData>(1));
    }

    [Fact]
    public void AReloadBringsNewRowsAndLeavesOldListsAsTheyWere()
    {
        var source = new TestTables { ["MarketTableData"] = """[{"id":1,"marketId":1}]""" };
        DesignTables tables = source.Load();
        IReadOnlyList<MarketTableData> before = tables.All<MarketTableData>();

        source["MarketTableData"] = """[{"id":1,"marketId":2},{"id":2}]""";
        // New text alone changes nothing: the loaded list is handed out until Unload.
        Assert.Same(before, tables.All<MarketTableData>());
        tables.Unload();

        Assert.Equal(2, tables.All<MarketTableData>().Count);
        // The old list must not be refilled in place, since callers may still hold it.
        Assert.Equal(1, Assert.Single(before).marketId);
    }

    [Fact]
    public void NothingLoadsWithoutASourceAndTheLastOfSeveralCounts()
    {
        var tables = new DesignTables();
        // Asking without a source gives null and must not mark the table as loaded, or the rows
        // below would never be read.
        Assert.Null(tables.Get<MarketTableData>(1));

        int calls = 0;
        // A delegate with several handlers calls them all and returns the last one's value, so
        // this one runs once but its row is lost.
        tables.Source += _ => { calls++; return """[{"id":1}]"""; };
        tables.Source += _ => """[{"id":2}]""";

        Assert.Equal(2, Assert.Single(tables.All<MarketTableData>()).id);
        Assert.Equal(1, calls);
    }
}
