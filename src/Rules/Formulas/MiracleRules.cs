using Config;

namespace Ravok.Rules;

/// <summary>What the stars of a miracle are worth, and what it costs not to wait for it.</summary>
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

    /// <summary>Diamonds for the rest of a wait: the longer it is, the cheaper its minute.</summary>
    public static int SkipPrice(float seconds, int value, int attenuation) =>
        seconds <= 0 ? 0 : (int)MathF.Ceiling(seconds * (value / (float)Whole) * MathF.Pow(seconds / 60, -attenuation / (float)Whole));

    /// <summary>What a branch miracle of this level makes; null for those that give by themselves.</summary>
    public static ProductionTableData? RecipeOf(DesignTables tables, int miracleId) =>
        tables.All<ProductionTableData>().FirstOrDefault(row => row.unlockID == miracleId);
}
