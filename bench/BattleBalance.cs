/*
 * Prints two Markdown tables that show how the raid planner's mixed armies, and armies of a single
 * family, do against bases made for the same player level. Both go through Fight, which plays one
 * battle for each seed in parallel and returns the results; Print averages them. Alike builds the
 * army for the second table.
 */
using Ravok.Rules;
using static Ravok.Rules.Tests.BattleContent;

namespace Ravok.Bench;

/// <summary>How armies fare against bases of their own strength: <c>dotnet run -c Release --project bench -- battle balance</c>.</summary>
static class BattleBalance
{
    const int Bases = 20, Grown = 4;

    static readonly int[] Levels = [4, 6, 9, 12, 15, 18, 22, 26, 30, 36, 46, 60], FamilyLevels = [9, 13, 17, 22, 30];

    public static void Print()
    {
        Console.WriteLine("\nMixed armies\n\n| level | power | destroyed | stars | won | seconds |\n|---|---|---|---|---|---|");
        foreach (int level in Levels)
        {
            List<BattleResult> results = Fight(level, seed => new RaidPlanner(Tables).Army(level, Strength.AtLevel(level), seed));
            // A battle counts as won from one star up: 13 of 20 give 65 %. Time is in
            // milliseconds, hence the division.
            Console.WriteLine($"| {level} | {Strength.AtLevel(level)} | {Destroyed(results):0} % | {results.Average(result => result.Stars):0.0} "
                + $"| {results.Count(result => result.Stars > 0) * 100 / Bases} % | {results.Average(result => result.Time) / 1000:0} |");
        }

        Console.WriteLine("\nArmies of one family: % destroyed, by the player's level\n");
        Console.WriteLine($"| family | {string.Join(" | ", FamilyLevels)} | all |\n|---|{string.Concat(FamilyLevels.Select(_ => "---|"))}---|");
        foreach (int family in Tables.All<MonsterTableData>().Select(row => row.id / 100).Distinct())
        {
            // The army ignores the seed, so one family sends the same cards against all bases of a
            // level, and the families meet bases made from the same seeds and styles.
            double[] rates = [.. FamilyLevels.Select(level => Destroyed(Fight(level, _ => Alike(family, level))))];
            string? name = Tables.Need<MapObjectTableData>(family * 100 + Grown).standbyName;
            Console.WriteLine($"| {family} {name} | {string.Join(" | ", rates.Select(rate => $"{rate:0}"))} | {rates.Average():0} |");
        }
    }

    static double Destroyed(List<BattleResult> results) => results.Average(result => result.Score.destructRate) * 100;

    /// <summary>The best army of one family that the power of such a player pays for: as many cards as he may have, raised in turn.</summary>
    static List<int> Alike(int family, int level)
    {
        int left = (int)(Strength.AtLevel(level) * RaidPlanner.ArmyShare), first = family * 100 + 2;
        List<int> army = [.. Enumerable.Repeat(first, Math.Min(Tables.Need<RoleLevelTableData>(level).battleField, left / Power(first)))];
        left -= army.Count * Power(first);
        // Raises one card after the other by one id and stops at the first raise that the rest
        // cannot pay. With three cards, 12 left and raises of 5 each, two are raised and the third
        // would leave -3. The budget must pay for at least one card, since army[0] is read at
        // once.
        for (int card = 0; (left -= Power(army[card] + 1) - Power(army[card])) >= 0; card = (card + 1) % army.Count) army[card]++;
        return army;

        static int Power(int creature) => Tables.Need<MonsterTableData>(creature).monsterPower;
    }

    static List<BattleResult> Fight(int level, Func<int, List<int>> army) =>
    [
        .. Enumerable.Range(0, Bases).AsParallel().Select(seed =>
        {
            // The styles take turns by seed, so each level meets the same mixture of them.
            var style = (BaseStyle)(seed % Enum.GetValues<BaseStyle>().Length);
            BattleSetup setup = new(new BaseMaker(Tables, Layout).Make(Strength.AtLevel(level), seed, style), army(seed));
            return new OffstageBattle(Tables).Play(setup, new RaidPlanner(Tables).Plan(setup, seed));
        }),
    ];
}
