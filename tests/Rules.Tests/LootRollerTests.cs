/*
 * Checks what LootRoller gives for merges, taps, harvests and loot, and also which random numbers
 * it takes and in what order. A Script stands behind GoRandom.Random and hands out the numbers
 * that a test lists, so one draw too many throws and AssertUsedUp finds one too few. Roller builds
 * a new roller from the current tables each time, while progress, indexes and faults belong to the
 * test and carry over between rollers. Tests therefore set the tables and unlock objects before
 * they call Roller.
 */
namespace Ravok.Rules.Tests;

public class LootRollerTests
{
    /// <summary>
    /// The place reached in each fixed cycle, by loot id; the rollers write to it.
    /// </summary>
    readonly Dictionary<int, int> indexes = [];
    readonly List<string> faults = [];
    readonly Progress progress = new();

    // Types 1001 (three levels), 1002 (two) and 3001: a family whose levels 2 to 4 are miracles.
    readonly TestTables source = new()
    {
        ["MapObjectTableData"] = """
            [{"id":100101,"objectType":1001,"targetTag":[]},{"id":100102,"objectType":1001},{"id":100103,"objectType":1001},
             {"id":100201,"objectType":1002},{"id":100202,"objectType":1002},
             {"id":300101,"objectType":3001},{"id":300102,"objectType":3001,"objectIdentification":32},
             {"id":300103,"objectType":3001,"objectIdentification":32},{"id":300104,"objectType":3001,"objectIdentification":32}]
            """,
        ["ConstValueTableData"] = """[{"id":523,"value":5}]""",
        ["DynamicAssistTableData"] = """[{"id":1002,"relatedItem":1001}]""",
        ["FixedoutputTableData"] = """[{"id":1500,"outputElementA":[7],"outputElementC":[8,9]},{"id":1501,"clickTimes":[4],"outputElementA":[7]}]""",
        ["LootTableData"] = """
            [{"id":1000,"outputItems":[{"id":100101,"weights":30},{"id":1001,"weights":70}]},
             {"id":1001,"outputItems":[{"id":100201,"weights":1}]},
             {"id":1002,"outputItems":[{"id":100101,"weights":0}]},
             {"id":1003,"outputItems":[{"id":1003,"weights":10}]},
             {"id":1500,"fixedOutput":true}]
            """,
        ["MergeEventTableData"] = """
            [{"id":100101,"fixedOutput":[{"id":100102,"weights":100}],"extraOutputRateA":5000,"outputCountA":{"min":1,"max":2},
              "outputA":[{"id":3,"weights":1},{"id":1,"weights":1}],"specialTriggerRate":100,"extraSpecialTriggerRate":100}]
            """,
        ["TapEventTableData"] = """
            [{"id":1,"goldLimitRatio":2500},
             {"id":2,"outputCountA":{"min":3.9,"max":5.2},"outputA":[{"id":8,"weights":10}],"outputB":[{"id":9,"weights":10}],
              "extraOutput":[{"id":1,"weights":10}],"extraOutputRate":10000}]
            """,
        ["HarvestEventTableData"] = """
            [{"id":1,"count":3,"isFixedOutput":true,"fixedOutput":[{"id":10,"count":1},{"id":11,"count":2},{"id":12,"count":3}],
              "destroyOutput":[{"id":100101,"weights":5}]}]
            """,
        ["DynamicLootTableData"] = "[]",
    };

    [Fact]
    public void AMergeDrawsInTheAgreedOrder()
    {
        // Per result: pick, A, B, C, then A's count and picks; last the special ball and its twin.
        var draws = new Script(50, 4999, 0, 0, /* two picks */ 1, 1, 0, 50, 5000, 0, 0, /* ball */ 99, 100);

        // The first result rolls 4999 against a rate of 5000 and wins group A: the draw 1 makes
        // the count 2, and the picks 1 and 0 give ids 1 and 3. The second rolls 5000 and misses.
        // Groups B and C have no rate, so their 0 doesn't win, yet it is drawn. For the ball 99
        // wins against 100, and for its twin 100 doesn't.
        List<Article> output = Roller(draws, level: 5).MergeOutput(100101, 2);

        Assert.Equal("100102x1 100102x1 600102x1 1x1 3x1", Text(output));
        draws.AssertUsedUp();
    }

    [Fact]
    public void NoSpecialBallIsDrawnBelowItsLevel()
    {
        // One result takes a pick and three rolls. At level 4, below the 5 set in the constants,
        // no roll for a ball may follow.
        var draws = new Script(0, 9999, 9999, 9999);
        Assert.Equal("100102x1", Text(Roller(draws, level: 4).MergeOutput(100101, 1)));
        draws.AssertUsedUp();
    }

    [Fact]
    public void TapsGiveAShareOfTheGoldCeilingOrTheirGroupsById()
    {
        // With no numbers listed, a single draw would throw, so this branch must not draw at all.
        var none = new Script();
        // 2500 of 10000 parts of 10001 are 2500.25, cut to 2500.
        Assert.Equal("1x2500", Text(Roller(none, gold: 10001).TapEventTableData_ClickOutput(1)));
        // The product of 2,000,000,000 and 2500 doesn't fit in an int, so the share must be worked
        // out in a wider type.
        Assert.Equal("1x500000000", Text(Roller(none, gold: 2_000_000_000).TapEventTableData_ClickOutput(1)));

        // Three to five picks; group B has no count and draws nothing; the extra item is drawn for even when certain.
        var draws = new Script(1, 0, 0, 0, 0, 9999, 0);
        // The bounds 3.9 and 5.2 are cut to 3 and 5, and the draw 1 makes four picks, all of item
        // 8. Then 9999 passes the rate of 10000, and the last 0 picks the extra item.
        Assert.Equal("1x1 8x4", Text(Roller(draws).TapEventTableData_ClickOutput(2)));
        draws.AssertUsedUp();
    }

    /// <summary>
    /// With 3 of 3 turns left the first entry comes, with 1 left the third. The one draw goes to
    /// what is left behind when the object is destroyed, not to the harvest.
    /// </summary>
    [Theory]
    [InlineData(3, "10x1")]
    [InlineData(1, "12x3")]
    public void AFixedHarvestGivesItsTurn(int left, string expected)
    {
        (List<Article> output, int destroyed) = Roller(new Script(0)).NormalCollectOutput(1, left);
        Assert.Equal(expected, Text(output));
        Assert.Equal(100101, destroyed);
    }

    /// <summary>
    /// The row gives 7 once and then 8 and 9. After index 2, the last of the three, the cycle
    /// starts again at 0; index 5 lies past them, still gives 9 and moves on to 6.
    /// </summary>
    [Theory]
    [InlineData(2, 9, 0)]
    [InlineData(5, 9, 6)]
    [InlineData(0, 7, 1)]
    public void FixedCyclesAdvanceOnlyWhenTheRollCounts(int index, int entry, int next)
    {
        indexes[1500] = index;
        // Without IsVerifyCompute the same entry comes out, but the stored index must stay, so the
        // next roller sees the same turn.
        Assert.Equal(entry, Roller(new Script(), verify: false).CalculateOutput(1500));
        Assert.Equal(index, indexes[1500]);
        Assert.Equal(entry, Roller(new Script()).CalculateOutput(1500));
        Assert.Equal(next, indexes[1500]);
        // This row has clickTimes, and the answer is its 4, not the 7 from outputElementA.
        Assert.Equal(4, Roller(new Script()).GetFixedOutputTableDataResult(1501));
    }

    [Fact]
    public void LootResolvesThroughLootAndReportsNothingness()
    {
        // The weights are 30 and 70, so 0 to 29 pick the first item and 30 the second.
        Assert.Equal(100101, Roller(new Script(29)).CalculateOutput(1000));
        // The second item, 1001, is itself a loot id, so a further draw resolves it to an object.
        Assert.Equal(100201, Roller(new Script(30, 0)).CalculateOutput(1000));
        // A weight of 0 can't be picked; the result is 0, and a message goes to the Fault handler.
        Assert.Equal(0, Roller(new Script(1)).CalculateOutput(1002));
        Assert.Equal(["随机产出出现0，请检查随机规则"], faults);
        // This loot points to itself, and the chain must end in an exception. The script is long
        // enough that it isn't the script running out that throws.
        Assert.Throws<InvalidDataException>(() => Roller(new Script(Enumerable.Repeat(0, 200).ToArray())).CalculateOutput(1003));
    }

    /// <summary>Rule, what the player has, the draws to come and the result.</summary>
    [Theory]
    [InlineData(10, "", "", 100101)]
    [InlineData(10, "100103", "", 300101)]
    [InlineData(10, "100103 300104", "1", 100201)]
    [InlineData(11, "", "", 100101)]
    [InlineData(13, "100103", "", 100201)]
    [InlineData(14, "100103", "", 300101)]
    [InlineData(14, "100103 300104", "", 5)]
    [InlineData(15, "300102", "", 100101)]
    [InlineData(16, "", "2", 300101)]
    [InlineData(16, "map", "", 5)]
    [InlineData(20, "100103", "1", 300101)]
    [InlineData(20, "100103 100202 300104", "0", 100101)]
    [InlineData(21, "", "1", 100201)]
    [InlineData(22, "300102", "1", 100201)]
    [InlineData(17, "", "", 0)]
    public void DynamicLootFollowsItsRule(int rule, string unlocked, string draws, int expected)
    {
        // The rule is put into the JSON, the rest of the row stays the same. With rule 14, for
        // example, 100103 passes over the first two items and gives 300101; with 300104 unlocked
        // as well, changeOutputItems gives 5. Rule 16 gives 5 once the map is unlocked, and rule
        // 17 ends in 0.
        source["DynamicLootTableData"] = $$"""[{"id":10000,"rule":{{rule}},"outputItems":[100101,100201,300101],"changeOutputItems":5,"mapId":101}]""";
        Unlock(unlocked);
        var script = new Script([.. draws.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)]);

        Assert.Equal(expected, Roller(script).CalculateOutput(10000));
        // A case with an empty list of draws thus also proves that the rule decides without
        // chance.
        script.AssertUsedUp();
    }

    [Theory]
    [InlineData("", 6)]
    [InlineData("300102", 300101)]
    [InlineData("300102 300103", 300101)]
    public void MiraclesComeInTurn(string unlocked, int expected)
    {
        // With nothing of the family unlocked the row falls back to its defaultValue, 6; one or
        // two unlocked miracles bring 300101.
        source["DynamicLootTableData"] = """[{"id":10000,"rule":12,"outputItems":[300101],"defaultValue":6}]""";
        Unlock(unlocked);
        // The script isn't checked afterwards, so a case may leave its one draw unused.
        Assert.Equal(expected, Roller(new Script(0)).CalculateOutput(10000));
    }

    [Fact]
    public void TheHandbookDecidesWhoIsACandidate()
    {
        source["DynamicLootTableData"] = """
            [{"id":10000,"rule":21,"mustFind":[100102],"outputItems":[100101],"defaultValue":6},
             {"id":10001,"rule":21,"UnlockHandBook":true,"outputItems":[100101,100201],"defaultValue":6}]
            """;
        // 100102 from mustFind isn't unlocked yet, so the row has no candidates and gives its
        // default without a draw.
        Assert.Equal(6, Roller(new Script()).CalculateOutput(10000));
        // With UnlockHandBook only unlocked items are candidates, and there are none so far.
        Assert.Equal(6, Roller(new Script()).CalculateOutput(10001));
        Unlock("100102 100201");
        Assert.Equal(100101, Roller(new Script(0)).CalculateOutput(10000));
        // 100101 is still locked, so 100201 is the sole candidate and the draw 0 picks it, though
        // it stands second in the list.
        Assert.Equal(100201, Roller(new Script(0)).CalculateOutput(10001));
    }

    /// <summary>
    /// Takes names parted by spaces: "map" opens the map, anything else must be an object's number.
    /// An empty text unlocks nothing.
    /// </summary>
    void Unlock(string what)
    {
        foreach (string id in what.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (id == "map") progress.Map = true;
            else progress.Objects.Add(int.Parse(id));
        }
    }

    /// <summary>
    /// Loads the source at each call, so a table changed earlier in the test is seen. The defaults
    /// suit tests that need neither a special ball nor gold.
    /// </summary>
    LootRoller Roller(Script draws, int level = 1, int gold = 0, bool verify = true) =>
        new(new LootBook(source.Load()) { Fault = faults.Add }, progress, new GoRandom.Random(draws), indexes)
        {
            PlayerLevel = level,
            GoldCeiling = gold,
            IsVerifyCompute = verify,
        };

    static string Text(List<Article> output) => string.Join(' ', output.Select(article => $"{article.id}x{article.count}"));

    sealed class Progress : IOutputProgress
    {
        public HashSet<int> Objects { get; } = [];

        public bool Map { get; set; }

        public bool IsUnlocked(int objectId) => Objects.Contains(objectId);

        public bool MapIsUnlock(int mapId) => Map;
    }

    /// <summary>A source that yields what the test says: each number is how far above its lower bound a draw lands.</summary>
    sealed class Script(params int[] draws) : GoRandom.ISource64
    {
        int next;

        /// <summary>
        /// The shift leaves the low 31 bits empty; a draw that drops them, as Go's Uint32 does,
        /// gets the listed number back. Reading past the end of the list throws.
        /// </summary>
        public long Int63() => (long)draws[next++] << 31;

        /// <summary>
        /// A draw that took another way than Int63 would slip past the script, so it fails at once.
        /// </summary>
        public ulong Uint64() => throw new NotSupportedException();

        public void Seed(long seed) => throw new NotSupportedException();

        /// <summary>
        /// Finds listed numbers that nobody drew; call it after the roll.
        /// </summary>
        public void AssertUsedUp() => Assert.Equal(draws.Length, next);
    }
}
