namespace Ravok.Rules;

/// <summary>
/// Turns an output id into what comes out: 100000 and above is a map object, 10000 to 99999 a row of the dynamic loot, 1000 to 9999 a row
/// of the loot, 1 to 999 a currency. How numbers are drawn and what counts as progress is up to the two kinds of roll.
/// </summary>
public abstract class OutputRules(DesignTables tables, Action<string>? fault)
{
    // Loot may name loot. Content that leads back to itself must end in an error, not in a dead process.
    const int deepest = 64;

    int depth;

    protected DesignTables Tables => tables;

    /// <summary>The concrete id behind an output id; 0 is reported and means nothing.</summary>
    public int CalculateOutput(int id)
    {
        int result = Resolve(id);
        if (result == 0) fault?.Invoke("随机产出出现0，请检查随机规则");
        return result;
    }

    /// <summary>One weighted pick, resolved; 0 when nothing was picked.</summary>
    public abstract int CalculateOutput(IReadOnlyList<ItemRate> itemRates);

    /// <summary>As many picks as the range gives, stacked in the order in which each item first came up.</summary>
    public List<Article> CalculateOutput(ItemRate[] itemRates, Range? range)
    {
        var stacks = new List<Article>();
        for (int n = GetRandomValue(range); n > 0; n--) Stack(stacks, CalculateOutput(itemRates), 1);
        return stacks;
    }

    /// <summary>Up to four groups and, by chance, one extra item, all stacked.</summary>
    public virtual List<Article> GetItemRateOutput(
        ItemRate[]? a, Range? aCount, ItemRate[]? b, Range? bCount, ItemRate[]? c, Range? cCount, ItemRate[]? d, Range? dCount,
        ItemRate[]? extra, int prabalility)
    {
        var stacks = new List<Article>();
        AddGroup(a, aCount);
        AddGroup(b, bCount);
        AddGroup(c, cCount);
        AddGroup(d, dCount);
        if (extra is not null && Chance(prabalility)) Stack(stacks, CalculateOutput(extra), 1);
        return stacks;

        void AddGroup(ItemRate[]? rates, Range? count)
        {
            if (rates is null) return;
            foreach (Article stack in CalculateOutput(rates, count)) Stack(stacks, stack.id, stack.count);
        }
    }

    /// <summary>A whole number of the range, both ends included; 0 without a range.</summary>
    public abstract int GetRandomValue(Range? range);

    /// <summary>What a row of the dynamic loot yields for the progress made so far.</summary>
    public int GetDynamicLootTableData_Output(int id)
    {
        var row = tables.Need<DynamicLootTableData>(id);
        List<int> all = row.outputItems ?? [];
        List<int> candidates = [.. all];

        foreach (int needed in row.mustFind ?? [])
            if (!IsUnlocked(needed)) return CalculateOutput(row.defaultValue);
        if (row.UnlockHandBook) candidates.RemoveAll(candidate => !IsUnlocked(candidate));
        if (candidates.Count == 0) return CalculateOutput(row.defaultValue);

        switch (row.rule)
        {
            case 10: return First(type => !IsComplete(Assisted(type))) ?? GetOutputId_EqualProbability(candidates, 0);
            case 11: return First(type => !HasMiracle(Assisted(type))) ?? GetOutputMiracleId_EqualProbability(candidates);
            case 12: return NextMiracle(candidates, row.defaultValue);
            case 13: return First(type => !IsComplete(type)) ?? CalculateOutput(row.changeOutputItems);
            case 14: return First(type => !IsComplete(Assisted(type))) ?? CalculateOutput(row.changeOutputItems);
            case 15: return First(type => !HasMiracle(Assisted(type))) ?? CalculateOutput(row.changeOutputItems);
            case 16: return IsMapUnlocked(row.mapId) ? CalculateOutput(row.changeOutputItems) : GetOutputId_EqualProbability(candidates, 0);
            case 20: return AnyBut(IsComplete);
            case 21: return GetOutputId_EqualProbability(candidates, row.UnlockHandBook ? row.defaultValue : 0);
            case 22: return AnyBut(HasMiracle);
            default:
                fault?.Invoke($"动态产出配置表中的id：{id}，其规则类型{row.rule}缺少相应产出数据");
                return 0;
        }

        int? First(Predicate<int> isType)
        {
            foreach (int candidate in candidates)
                if (isType(TypeOf(candidate))) return CalculateOutput(candidate);
            return null;
        }

        int AnyBut(Predicate<int> isType)
        {
            candidates.RemoveAll(candidate => isType(TypeOf(candidate)));
            return GetOutputId_EqualProbability(candidates.Count > 0 ? candidates : all, 0);
        }
    }

    /// <summary>One of the ids, each as likely as the others, resolved.</summary>
    public int GetOutputId_EqualProbability(IReadOnlyList<int> dataList, int defaultValue) =>
        dataList.Count > 0 ? CalculateOutput(dataList[Index(dataList.Count)]) : ResolveDefault(defaultValue);

    /// <summary>One of the ids whose type isn't complete yet, or of all when every type is.</summary>
    public int GetOutputMiracleId_EqualProbability(IReadOnlyList<int> dataList)
    {
        List<int> open = [.. dataList];
        open.RemoveAll(candidate => IsComplete(Assisted(TypeOf(candidate))));
        return GetOutputId_EqualProbability(open.Count > 0 ? open : dataList, 0);
    }

    /// <summary>Whether the handbook holds the object.</summary>
    protected abstract bool IsUnlocked(int objectId);

    /// <summary>Whether the land area is open.</summary>
    protected abstract bool IsMapUnlocked(int mapId);

    /// <summary>Whether the type's top object was collected.</summary>
    protected abstract bool IsComplete(int type);

    /// <summary>Whether the player has brought the type as far as a miracle.</summary>
    protected abstract bool HasMiracle(int type);

    /// <summary>Whether the type's miracle has passed its first level.</summary>
    protected abstract bool HasGrownMiracle(int type);

    /// <summary>A place in a list of this length, each as likely as the others.</summary>
    protected abstract int Index(int count);

    /// <summary>Whether a chance in ten-thousandths comes up.</summary>
    protected abstract bool Chance(int rate);

    protected virtual int LootOutput(LootTableData row) => CalculateOutput(row.outputItems);

    protected virtual int ResolveDefault(int id) => CalculateOutput(id);

    protected int Resolve(int id)
    {
        if (id is < 1000 or >= 100000) return id;
        if (depth >= deepest) throw new InvalidDataException($"Output id {id} leads back to itself");

        depth++;
        try
        {
            return id >= 10000 ? GetDynamicLootTableData_Output(id) : LootOutput(tables.Need<LootTableData>(id));
        }
        finally
        {
            depth--;
        }
    }

    protected static void Stack(List<Article> stacks, int id, int count)
    {
        foreach (Article stack in stacks)
        {
            if (stack.id != id) continue;
            stack.count += count;
            return;
        }

        stacks.Add(new Article(id, count));
    }

    /// <summary>The first miracle in line that the player can go on with, else one of those already begun.</summary>
    int NextMiracle(List<int> candidates, int defaultValue)
    {
        List<int> passed = [];
        foreach (int candidate in candidates)
        {
            int type = Assisted(TypeOf(candidate));
            if (!HasMiracle(type)) return GetOutputId_EqualProbability(passed, defaultValue);
            if (!HasGrownMiracle(type)) return CalculateOutput(candidate);
            passed.Add(candidate);
        }

        return GetOutputMiracleId_EqualProbability(candidates);
    }

    int TypeOf(int objectId) => tables.Need<MapObjectTableData>(objectId).objectType;

    /// <summary>Some types borrow another one's progress.</summary>
    int Assisted(int type) => tables.Get<DynamicAssistTableData>(type)?.relatedItem ?? type;
}
