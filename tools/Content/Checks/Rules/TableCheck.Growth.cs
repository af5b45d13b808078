namespace Ravok.Content;

public sealed partial class TableCheck
{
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
        Grows<TimeEventTableData>(row => [("outputCount", Yield(row)), ("chargeTime", 3600 * Yield(row) / row.chargeTime)]);
        Grows<TapEventTableData>(row => row.id / 100 == MonsterNest ? NestGifts(row) : []);
    }

    /// <summary>Of one cycle. It takes three things of a level to make one of the next.</summary>
    double Yield(TimeEventTableData row) =>
        row.objectOutput is { } thing ? thing.count * Math.Pow(MergeRules.NeedCount, thing.id % 100) : row.outputCount?.max ?? 0;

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
