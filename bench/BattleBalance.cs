using Ravok.Rules;
using static Ravok.Rules.Tests.BattleContent;

namespace Ravok.Bench;

/// <summary>How armies fare against bases of their own strength: <c>dotnet run -c Release --project bench -- battle balance</c>.</summary>
static class BattleBalance
{
    const int Bases = 20;

    static readonly int[] Levels = [4, 6, 9, 12, 15, 18, 22, 26, 30, 36, 46, 60], Grades = [2, 3, 4, 5, 6];

    public static void Print()
    {
        Console.WriteLine("\nMixed armies\n\n| level | power | destroyed | stars | won | seconds |\n|---|---|---|---|---|---|");
        foreach (int level in Levels)
        {
            List<BattleResult> results = Mixed(level);
            Console.WriteLine($"| {level} | {Strength.AtLevel(level)} | {Destroyed(results):0} % | {results.Average(result => result.Stars):0.0} "
                + $"| {results.Count(result => result.Stars > 0) * 100 / Bases} % | {results.Average(result => result.Time) / 1000:0} |");
        }

        Console.WriteLine("\nArmies of one family: % destroyed, by the creatures' level\n");
        Console.WriteLine($"| family | {string.Join(" | ", Grades)} | all |\n|---|{string.Concat(Grades.Select(_ => "---|"))}---|");
        foreach (int family in Tables.All<MonsterTableData>().Select(row => row.id / 100).Distinct())
        {
            double[] rates = [.. Grades.Select(grade => Destroyed(Alike(family * 100 + grade)))];
            string? name = Tables.Need<MapObjectTableData>(family * 100 + Grades[0]).standbyName;
            Console.WriteLine($"| {family} {name} | {string.Join(" | ", rates.Select(rate => $"{rate:0}"))} | {rates.Average():0} |");
        }
    }

    static double Destroyed(List<BattleResult> results) => results.Average(result => result.Score.destructRate) * 100;

    static List<BattleResult> Mixed(int level) =>
        Fight(Strength.AtLevel(level), seed => new RaidPlanner(Tables).Army(level, Strength.AtLevel(level), seed));

    /// <summary>As many cards as the first player has whose army could be all of this creature.</summary>
    static List<BattleResult> Alike(int creature)
    {
        int power = Tables.Need<MonsterTableData>(creature).monsterPower;
        IReadOnlyList<RoleLevelTableData> levels = Tables.All<RoleLevelTableData>();
        int cards = (levels.FirstOrDefault(row => Strength.AtLevel(row.id) * RaidPlanner.ArmyShare >= row.battleField * power) ?? levels[^1]).battleField;
        return Fight((int)(cards * power / RaidPlanner.ArmyShare), _ => [.. Enumerable.Repeat(creature, cards)]);
    }

    static List<BattleResult> Fight(int power, Func<int, List<int>> army) =>
    [
        .. Enumerable.Range(0, Bases).AsParallel().Select(seed =>
        {
            BattleSetup setup = new(new BaseMaker(Tables, Layout).Make(power, seed, (BaseStyle)(seed % Enum.GetValues<BaseStyle>().Length)), army(seed));
            return new OffstageBattle(Tables).Play(setup, new RaidPlanner(Tables).Plan(setup, seed));
        }),
    ];
}
