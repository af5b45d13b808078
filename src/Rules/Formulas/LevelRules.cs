namespace Ravok.Rules;

/// <summary>A level with the experience gathered in it.</summary>
public readonly record struct LevelState(int Level, int Exp);

/// <summary>How experience turns into levels, and what levels are worth.</summary>
public static class LevelRules
{
    /// <summary>Adds experience to a player's level. At the top level experience stops at what that level would need.</summary>
    public static LevelState AddExp(DesignTables tables, LevelState state, int exp)
    {
        int top = MaxLevel(tables);
        (int level, int gathered) = (state.Level, state.Exp + exp);
        while (level <= top && tables.Need<RoleLevelTableData>(level).needExp is var need && gathered >= need)
        {
            if (level == top) return new LevelState(top, need);
            gathered -= need;
            level++;
        }

        return new LevelState(level, gathered);
    }

    /// <summary>Adds crown experience. The crown rows stand at the place of their level; the top level gathers without end.</summary>
    public static LevelState AddCrownExp(DesignTables tables, LevelState state, int exp)
    {
        IReadOnlyList<CrownTableData> crowns = tables.All<CrownTableData>();
        (int level, int gathered) = (state.Level, state.Exp + exp);
        while (level < crowns[^1].id && gathered >= crowns[level].needcrownExp)
        {
            gathered -= crowns[level].needcrownExp;
            level++;
        }

        return new LevelState(level, gathered);
    }

    public static int MaxLevel(DesignTables tables) => tables.All<RoleLevelTableData>()[^1].id;

    /// <summary>The currencies that come with the levels after the old one up to the new one, summed in the order of their first appearance.</summary>
    public static List<Article> LevelRewards(DesignTables tables, int oldLevel, int newLevel)
    {
        var rewards = new List<Article>();
        foreach (RoleLevelTableData row in tables.All<RoleLevelTableData>())
        {
            if (row.id <= oldLevel) continue;
            if (row.id > newLevel) break;
            foreach (Article reward in row.reward ?? [])
            {
                if (!Enum.IsDefined((global::Data.Variable)reward.id)) continue;
                if (rewards.Find(sum => sum.id == reward.id) is { } sum) sum.count += reward.count;
                else rewards.Add(new Article(reward.id, reward.count));
            }
        }

        return rewards;
    }

    /// <summary>The most action points that recover by themselves.</summary>
    public static int ActionPowerCeiling(DesignTables tables, int level, int crownLevel, bool hasMonthCard) =>
        tables.Need<RoleLevelTableData>(level).maxStrength + CrownActionPower(tables, crownLevel)
        + (hasMonthCard ? tables.Constant(Config.Define.MonthCard408) : 0);

    /// <summary>What the crown levels reached add to that ceiling.</summary>
    public static int CrownActionPower(DesignTables tables, int crownLevel)
    {
        int sum = 0;
        foreach (CrownTableData row in tables.All<CrownTableData>())
            if (row.id <= crownLevel) sum += row.apvariate;
        return sum;
    }
}
