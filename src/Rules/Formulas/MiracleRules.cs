using Config;

namespace Ravok.Rules;

/// <summary>What the stars of a miracle are worth, and what its explorations and recipes bring.</summary>
public static class MiracleRules
{
    public const int MostStars = 3;

    /// <summary>Constants that are fractions count in these parts.</summary>
    public const int Whole = 10000;

    const int TasksPerType = 10000;

    /// <summary>The object type of the miracle that offers an exploration.</summary>
    public static int MiracleTypeOf(int exploreTaskId) => exploreTaskId / TasksPerType;

    /// <summary>Explorations that a main miracle offers at once.</summary>
    public static int ExploreSlots(DesignTables tables, int star) => tables.Constant(Define.MiracleQuest2001 + Math.Clamp(star, 0, MostStars));

    /// <summary>The share of its duration that an exploration takes.</summary>
    public static float ExploreTimeScale(DesignTables tables, int star) =>
        (float)Math.Round(tables.Constant(Define.MiracleQuest2005 + Math.Clamp(star, 0, MostStars)) / (float)Whole, 2);

    public static long ExploreSeconds(ExploreTaskTableData task, float timeScale) => (long)(timeScale * task.taskDuration);

    /// <summary>Whether a creature earns an exploration's bonus. A condition's 0 asks for nothing.</summary>
    public static bool Meets(ExploreTaskFactorTableData condition, MonsterTableData creature) =>
        creature.grade >= condition.monsterLevel && creature.quality >= condition.monsterQuality
        && (condition.monsterType == 0 || creature.classification == condition.monsterType);

    /// <summary>What an exploration brings: the row's rewards, then so many of its bonus. These are copies, to count on in.</summary>
    public static List<Article> Finds(ExploreTaskTableData task, int? bonus)
    {
        List<Article> finds = [.. task.baseReward.Select(reward => new Article(reward.id, reward.count))];
        if (bonus is { } count) finds.Add(new(task.extraReward, count));
        return finds;
    }

    /// <summary>The places in the queue that a branch miracle's stars have opened.</summary>
    public static int QueuePlaces(DesignTables tables, int miracleType, int star) =>
        tables.All<ItemUpgradeTableData>().Where(level => level.miracleType == miracleType && level.starLevel <= star).Sum(level => level.queue);

    /// <summary>What a branch miracle of this level makes; null for those that give by themselves.</summary>
    public static ProductionTableData? RecipeOf(DesignTables tables, int miracleId) =>
        tables.All<ProductionTableData>().FirstOrDefault(row => row.unlockID == miracleId);
}
