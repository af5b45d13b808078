namespace Ravok.Rules;

/// <summary>How strong a player usually is. Strength is the power of all his creatures: it opens the base's land and allows its upgrades.</summary>
public static class Strength
{
    /// <summary>Up to level 26 as the played economy has it, and onwards from there.</summary>
    static readonly (int Level, int Power)[] Usual =
    [
        (1, 10), (3, 30), (5, 80), (7, 180), (9, 390), (11, 640), (13, 950), (15, 1750), (17, 2560), (21, 5200), (26, 10_600), (30, 16_500),
        (36, 27_000), (46, 50_000), (60, 100_000),
    ];

    public static int AtLevel(int level)
    {
        level = Math.Clamp(level, Usual[0].Level, Usual[^1].Level);
        int above = Math.Max(1, Array.FindIndex(Usual, point => point.Level >= level));
        ((int Level, int Power) low, (int Level, int Power) high) = (Usual[above - 1], Usual[above]);
        return low.Power + (high.Power - low.Power) * (level - low.Level) / (high.Level - low.Level);
    }

    /// <summary>The highest level whose usual power is no more than this.</summary>
    public static int LevelOf(int power) => Enumerable.Range(1, Usual[^1].Level).LastOrDefault(level => AtLevel(level) <= power, 1);

    /// <summary>Each family's strongest creature that has no more than this power.</summary>
    internal static List<MonsterTableData> CreaturesUpTo(DesignTables tables, int power) =>
    [
        .. from row in tables.All<MonsterTableData>()
        where row.monsterPower <= power && tables.Need<MapObjectTableData>(row.id).putIn
        group row by row.id / 100 into family
        select family.MaxBy(row => row.id),
    ];
}
