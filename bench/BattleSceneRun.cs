using Ravok.GameTests;

namespace Ravok.Bench;

/// <summary>
/// Battles through the whole game, without a window: <c>dotnet run -c Release --project bench -- battle-scene [battles]</c>. Ends with 0 when
/// each came out the same live, on the server and as a replay.
/// </summary>
static class BattleSceneRun
{
    /// <summary>Null when the arguments ask for something else.</summary>
    public static int? Run(string[] args)
    {
        if (args is not ["battle-scene", .. string[] rest] || !Words.AreNumbers(rest, atMost: 1)) return null;
        int battles = rest is [var count] ? int.Parse(count) : 100, fought = 0;
        using RandomVillager player = new(1, false, Path.Combine(AppContext.BaseDirectory, "content"), level: 20);
        while (fought < battles && player.Faults.Count == 0)
        {
            player.FightThreeTimes(++fought);
            if (fought % Math.Max(1, battles / 10) == 0)
                Console.WriteLine($"after {fought} battles and their replays: {GC.GetTotalMemory(true) >> 20} MB managed, "
                    + $"{Environment.WorkingSet >> 20} MB in all");
        }

        Console.WriteLine($"{fought} battles three times each, {player.Faults.Count} faults");
        foreach (string fault in player.Faults.Take(10)) Console.WriteLine(fault);
        return player.Faults.Count == 0 ? 0 : 1;
    }
}
