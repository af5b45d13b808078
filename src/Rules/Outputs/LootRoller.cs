namespace Ravok.Rules;

/// <summary>
/// Rolls that the game makes first and the server repeats: same seed, tables and progress, same result. The order of the draws is part of
/// what both agreed on. One object serves one roll.
/// </summary>
/// <param name="book">The tables.</param>
/// <param name="progress">What the player has reached.</param>
/// <param name="random">Seeded with the number that both sides know.</param>
/// <param name="fixedOutputIndex">By fixed output, the next place in its cycle.</param>
public sealed class LootRoller(LootBook book, IOutputProgress progress, GoRandom.Random random, IDictionary<int, int> fixedOutputIndex)
    : OutputRules(book.Tables, book.Fault)
{
    const int specialBall = 600102;

    public int GoldCeiling { get; init; }

    public int PlayerLevel { get; init; }

    /// <summary>Whether the roll counts: a mere preview leaves the fixed cycles where they are.</summary>
    public bool IsVerifyCompute { get; init; } = true;

    /// <summary>What a merge creates: an object a count, with its bonuses after them, and at times special balls.</summary>
    public List<Article> MergeOutput(int id, int count)
    {
        var row = Tables.Need<MergeEventTableData>(id);
        var main = new List<Article>(count);
        var side = new List<Article>();
        for (int i = 0; i < count; i++)
        {
            main.Add(new Article(CalculateOutput(row.fixedOutput), 1));
            bool a = Chance(row.extraOutputRateA);
            bool b = Chance(row.extraOutputRateB);
            bool c = Chance(row.extraOutputRateC);
            side.AddRange(GetItemRateOutput(
                a ? row.outputA : null, row.outputCountA, b ? row.outputB : null, row.outputCountB, c ? row.outputC : null, row.outputCountC,
                null, null, null, 0));
        }

        if (PlayerLevel >= Tables.Constant(Config.Define.Level523) && Chance(row.specialTriggerRate))
        {
            main.Add(new Article(specialBall, 1));
            if (Chance(row.extraSpecialTriggerRate)) main.Add(new Article(specialBall, 1));
        }

        main.AddRange(side);
        return main;
    }

    /// <summary>What one tap yields.</summary>
    public List<Article> TapEventTableData_ClickOutput(int id)
    {
        var row = Tables.Need<TapEventTableData>(id);
        if (row.goldLimitRatio != 0)
            return [new Article((int)global::Data.Variable.Money, (int)((long)GoldCeiling * row.goldLimitRatio / 10000))];

        return GetItemRateOutput(
            row.outputA, row.outputCountA, row.outputB, row.outputCountB, row.outputC, row.outputCountC, null, null,
            row.extraOutput, row.extraOutputRate);
    }

    /// <summary>What one harvest yields and, should it be the last, the object that takes the place; -1 for none.</summary>
    /// <param name="id">The harvested object.</param>
    /// <param name="reminTimes">Harvests left before this one.</param>
    public (List<Article> Output, int DestroyOutput) NormalCollectOutput(int id, int reminTimes)
    {
        var row = Tables.Need<HarvestEventTableData>(id);
        List<Article> output;
        if (row.isFixedOutput && row.fixedOutput is { Length: > 0 } turns)
        {
            Article turn = turns[Wrap(row.count - reminTimes, turns.Length)];
            output = [new Article(turn.id, turn.count)];
        }
        else
        {
            output = GetItemRateOutput(
                row.outputA, row.outputCountA, row.outputB, row.outputCountB, row.outputC, row.outputCountC, null, null,
                row.extraOutput, row.extraOutputRate);
        }

        return (output, row.destroyOutput is null ? -1 : CalculateOutput(row.destroyOutput));
    }

    /// <summary>The next entry of a fixed cycle, as it stands.</summary>
    public int GetFixedOutputTableDataResult(int id)
    {
        IReadOnlyList<int> cycle = book.Cycle(id);
        fixedOutputIndex.TryGetValue(id, out int next);
        if (IsVerifyCompute) fixedOutputIndex[id] = next + 1 == cycle.Count ? 0 : next + 1;

        int place = Wrap(next, cycle.Count);
        book.Note?.Invoke($"获取id:{id}，的固定产出索引为：{place}，产出为:{cycle[place]}");
        return cycle[place];
    }

    public int GetLootTableData_Output(int id) => LootOutput(Tables.Need<LootTableData>(id));

    public override int CalculateOutput(IReadOnlyList<ItemRate> itemRates)
    {
        int sum = 0;
        foreach (ItemRate rate in itemRates) sum += rate.weights;

        int drawn = random.RandRange(1, sum);
        int running = 0;
        foreach (ItemRate rate in itemRates)
        {
            running += rate.weights;
            if (running >= drawn) return CalculateOutput(rate.id);
        }

        return 0;
    }

    public override List<Article> GetItemRateOutput(
        ItemRate[]? a, Range? aCount, ItemRate[]? b, Range? bCount, ItemRate[]? c, Range? cCount, ItemRate[]? d, Range? dCount,
        ItemRate[]? extra, int prabalility)
    {
        List<Article> stacks = base.GetItemRateOutput(a, aCount, b, bCount, c, cCount, d, dCount, extra, prabalility);
        stacks.Sort((left, right) => left.id.CompareTo(right.id));
        return stacks;
    }

    public override int GetRandomValue(Range? range) => range is null ? 0 : random.RandRange((int)range.min, (int)range.max);

    protected override bool IsUnlocked(int objectId) => progress.IsUnlocked(objectId);

    protected override bool IsMapUnlocked(int mapId) => progress.MapIsUnlock(mapId);

    protected override bool IsComplete(int type) => progress.IsUnlocked(book.GetItemTypeMaxLevelItemId(type));

    protected override bool HasMiracle(int type) => book.ZeroStarMiracle(type) is > 0 and int miracle && progress.IsUnlocked(miracle);

    protected override bool HasGrownMiracle(int type) => progress.IsUnlocked(book.ZeroStarMiracle(type) + 1);

    protected override int Index(int count) => random.RandRange(0, count - 1);

    protected override bool Chance(int rate) => random.RandRange(1, 10000) <= rate;

    protected override int LootOutput(LootTableData row) =>
        row.fixedOutput ? GetFixedOutputTableDataResult(row.id) : CalculateOutput(row.outputItems);

    /// <summary>Resolved twice, as the server does it.</summary>
    protected override int ResolveDefault(int id) => CalculateOutput(CalculateOutput(id));

    /// <summary>Positions from stored data may lie outside the list.</summary>
    static int Wrap(int place, int length) => (place % length + length) % length;
}
