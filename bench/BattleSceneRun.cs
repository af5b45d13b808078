using Ravok.Engine;
using Ravok.Game;
using Ravok.GameTests;

namespace Ravok.Bench;

/// <summary>
/// Battles through the whole game, without a window: <c>dotnet run -c Release --project bench -- battle-scene [battles]</c>. Ends with 0 when
/// each came out the same live, on the server and as a replay.
/// </summary>
static class BattleSceneRun
{
    const float Frame = 1 / 60f;
    const int HighestLevel = 40;

    /// <summary>Null when the arguments ask for something else.</summary>
    public static int? Run(string[] args)
    {
        if (args is not ["battle-scene", .. string[] rest]) return null;
        int battles = rest is [var count] ? int.Parse(count) : 100, fought = 0;
        using RandomVillager player = new(1, false, Path.Combine(AppContext.BaseDirectory, "content"), level: 20);
        while (fought < battles && player.Faults.Count == 0)
        {
            player.FightThreeTimes(++fought);
            if (fought % Math.Max(1, battles / 10) == 0)
                Console.WriteLine($"after {fought} battles and their replays: {GC.GetTotalMemory(true) >> 20} MB managed, "
                    + $"{Environment.WorkingSet >> 20} MB in all (budget 450)");
        }

        Console.WriteLine($"{fought} battles three times each, {player.Faults.Count} faults");
        foreach (string fault in player.Faults.Take(10)) Console.WriteLine(fault);
        MeasureLargest(player);
        return player.Faults.Count == 0 ? 0 : 1;
    }

    static void MeasureLargest(RandomVillager player)
    {
        (double work, float time) = (ThreadClock.Milliseconds, Clock.RealTime);
        StagedBattle battle = player.Attack(HighestLevel, HighestLevel, seed: 1);
        Console.WriteLine($"from the match to the first card: {Clock.RealTime - time:0.00} s of clouds, "
            + $"{ThreadClock.Milliseconds - work:0} ms of work (budget 1 s)");
        BattleSystem.ModifyBattleTimescale();
        BattleSystem.ModifyBattleTimescale();
        List<double> frames = [];
        while (BattleSystem.CurrentProgress <= BattleProgress.Battle)
        {
            battle.PlayDueCards();
            double begun = ThreadClock.Milliseconds;
            Loop.Step(Frame);
            frames.Add(ThreadClock.Milliseconds - begun);
        }

        frames.Sort();
        Console.WriteLine($"a frame of the largest battle at speed 4: {frames.Average():0.00} ms, "
            + $"99 in 100 within {frames[frames.Count * 99 / 100]:0.00} ms (budget 4 ms)");
    }
}
