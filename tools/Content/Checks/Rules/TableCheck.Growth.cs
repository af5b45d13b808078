namespace Ravok.Content;

public sealed partial class TableCheck
{
    /// <summary>How often a player looks in, in seconds. Nothing holds more than one charge until he does.</summary>
    const int VisitEvery = 8 * 3600;

    /// <summary>Growing never makes worse: no level gives less than the one before, and each gives more of something.</summary>
    void GrowthRules()
    {
        Grows<HouseTableData>(row => [("goldLimit", row.goldLimit), ("bloodVolume", row.bloodVolume)]);
        Grows<TowerTableData>(row =>
        [
            ("bloodVolume", row.bloodVolume), ("basicAttackPower", row.basicAttackPower?.Sum() ?? 0), ("attackPower", row.attackPower?.Sum() ?? 0),
            ("attackDistance", row.attackDistance), ("bulletCd", -row.bulletCd),
        ]);
        Grows<TrapTableData>(row =>
        {
            // The simple traps have one skill for all their levels.
            SkillTableData? skill = Tables.Get<SkillTableData>(row.id);
            return
            [
                ("attackPower", row.attackPower?.Sum() ?? 0), ("triggerRange", row.triggerRange), ("skillId", skill?.skillRange ?? 0),
                ("skillId", skill?.skillDuration ?? 0), ("skillId", skill?.skillValue.Sum() ?? 0),
            ];
        });
        Grows<MonsterTableData>(row =>
        [
            ("monsterPower", row.monsterPower), ("bloodVolume", row.bloodVolume * (double)row.soldierNumber),
            ("basicAttackPower", (row.basicAttackPower?.Sum() ?? 0) * (double)row.soldierNumber),
            ("attackDistance", row.attackDistance), ("bulletCd", -row.bulletCd),
        ]);
        Grows<TimeEventTableData>(row => [("outputCount", Yield(row)), ("chargeTime", Yield(row) / Math.Ceiling(row.chargeTime / (double)VisitEvery))]);
        Grows<TapEventTableData>(row => row.id / 100 == MonsterNest ? NestGifts(row) : []);
        Grows<MergeEventTableData>(row => Made(row, Power) is > 0 and var power ? [("fixedOutput", power)] : []);
        foreach (MergeEventTableData row in All<MergeEventTableData>())
        {
            Pays(row, "creature power", Power);
            Pays(row, "for a tap", Supplies);
            Pays(row, "gold for a sale", id => Tables.Get<MapObjectTableData>(id) is { canSale: true } thing ? thing.salePrice : 0);
        }
    }

    /// <summary>Reports a merge of three things that gives less than they do.</summary>
    void Pays(MergeEventTableData row, string what, Func<int, double> worth)
    {
        double parts = MergeRules.NeedCount * worth(row.id), made = Made(row, worth);
        if (made < parts) Fault(row, "fixedOutput", $"gives less than its parts: {made:0.###} {what} after {parts:0.###}");
    }

    /// <summary>What a merge makes is worth so much on average.</summary>
    static double Made(MergeEventTableData row, Func<int, double> worth) =>
        row.fixedOutput.Sum(rate => rate.weights * worth(rate.id)) / row.fixedOutput.Sum(rate => rate.weights);

    double Power(int id) => Tables.Get<MonsterTableData>(id)?.monsterPower ?? 0;

    /// <summary>The gold or stamina that a thing turns into. A share of the treasury counts as that of the smallest.</summary>
    double Supplies(int id) => Tables.Get<TapEventTableData>(id) switch
    {
        { goldLimitRatio: > 0 and var share } => share / 10000.0 * All<HouseTableData>()[0].goldLimit,
        { isDestroy: true, outputA: [{ id: < 1000 }], outputCountA: { } count } => count.min,
        _ => 0,
    };

    /// <summary>Of one charge. It takes three things to make one of the next level, or the creature that hatches from them.</summary>
    double Yield(TimeEventTableData row)
    {
        if (row.objectOutput is not { } thing) return row.outputCount?.max ?? 0;
        double hatched = Tables.Get<MergeEventTableData>(thing.id) is { } merge ? Made(merge, Power) : 0;
        return thing.count * (hatched > 0 ? hatched : Math.Pow(MergeRules.NeedCount, thing.id % 100));
    }

    /// <summary>Its rest, how much it gives, and how much of that is stamina or an egg of some quality at least.</summary>
    IEnumerable<(string, double)> NestGifts(TapEventTableData row)
    {
        yield return ("cooldown", -row.cooldown?.max ?? 0);
        yield return ("clickTimes", row.clickTimes?.min ?? 0);
        yield return ("outputCountA", row.outputCountA?.min ?? 0);
        yield return ("outputCountA", row.outputCountA?.max ?? 0);
        double share = (row.outputCountA?.min + row.outputCountA?.max) / 2 / row.outputA?.Sum(rate => rate.weights) ?? 0;
        foreach (RarityEnum least in Enum.GetValues<RarityEnum>())
            yield return ("outputA", Math.Round(share * row.outputA?.Where(rate => QualityOf(rate.id) >= (int)least).Sum(rate => rate.weights) ?? 0, 6));
        yield return ("outputA", Math.Round(share * row.outputA?.Where(rate => rate.id < 1000).Sum(rate => rate.weights) ?? 0, 6));

        int QualityOf(int id) => Tables.Get<LootTableData>(id) is { } loot ? loot.outputItems.Min(item => QualityOf(item.id))
            : Tables.Get<MapObjectTableData>(id)?.rarity ?? 0;
    }

    /// <summary>Compares each level of a family, by values of which more is better, with the one before.</summary>
    void Grows<T>(Func<T, IEnumerable<(string Column, double Value)>> gifts) where T : TableDataBase
    {
        T? before = null;
        foreach (T row in All<T>())
        {
            if (before is not null && before.id + 1 == row.id && before.id % 100 != 0)
            {
                var steps = gifts(row).Zip(gifts(before), (now, then) => (now.Column, Now: now.Value, Then: then.Value)).ToList();
                foreach ((string column, double now, double then) in steps.Where(step => step.Now < step.Then))
                    Fault(row, column, $"gives less than level {before.id % 100}: {now:0.###} after {then:0.###}");
                if (steps.Count > 0 && steps.TrueForAll(step => step.Now <= step.Then)) Fault(row, "id", $"gives no more than level {before.id % 100}");
            }

            before = row;
        }
    }
}
