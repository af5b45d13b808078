using static Config.Define;

namespace Ravok.Rules;

/// <summary>How merges count: the board decides with these rules and the server checks with them.</summary>
public static class MergeRules
{
    /// <summary>The smallest ordinary group.</summary>
    public const int NeedCount = 3;

    /// <summary>Objects that a group of this size creates: one for three, two for five.</summary>
    public static int Outputs(int group) => group % 5 / 3 + group / 5 * 2;

    /// <summary>Members of the group that a merge leaves standing.</summary>
    public static int Kept(int group) => group < 5 ? group % 3 : (group - 3) % 5 / 4;

    /// <summary>Whether the first object merges with the second; its own row decides, so the answer may differ the other way round.</summary>
    public static bool HasMergeRelationship(DesignTables tables, int tagertId, int mergeId) =>
        tagertId == mergeId || tables.Get<MergeEventTableData>(tagertId)?.mergeList?.Contains(mergeId) == true;

    /// <summary>Experience of a merge that consumes this many objects of a level.</summary>
    public static int Experience(DesignTables tables, int level, int count) => Experience(tables, Level504, level, count);

    /// <summary>The same for monsters and their eggs.</summary>
    public static int MonsterExperience(DesignTables tables, int level, int count) => Experience(tables, Level525, level, count);

    static int Experience(DesignTables tables, Config.Define factor, int level, int count) =>
        (int)MathF.Ceiling(
            tables.Constant(factor) / 10000f * MathF.Pow(level, tables.Constant(Level505) / 10000f) * MathF.Floor(count / 2.5f));

    /// <summary>Each creature that comes of a breakthrough brings the stamina of the level that was given up.</summary>
    public static int BreakthroughStamina(DesignTables tables, int givenUp, int received) => received * tables.Need<MonsterTableData>(givenUp).giftStrength;
}
