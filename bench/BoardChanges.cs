/*
 * Switches a grown account between its two boards again and again, and reports how long a change
 * takes and what memory and scene objects remain afterwards. Run warms up, calls Held before and
 * after the counted changes, and prints the differences. Change drives the game loop by hand until
 * the other board is bound. The exit code depends on the player's faults alone, not on the
 * figures.
 */
using System.Runtime.CompilerServices;
using Ravok.Engine;
using Ravok.Game;
using Ravok.GameTests;

namespace Ravok.Bench;

/// <summary>To and fro between village and base of a grown account: <c>dotnet run -c Release --project bench -- boards</c>.</summary>
static class BoardChanges
{
    /// <summary>Until the pools hold one of each creature that takes a walk.</summary>
    const int Warmup = 100;

    const int Changes = 100;
    const float Frame = 1f / 60;

    /// <summary>Null when the arguments ask for something else.</summary>
    public static int? Run(string[] args, [CallerFilePath] string here = "")
    {
        if (args is not ["boards"]) return null;
        using RandomVillager player = new(1, grown: true, Path.Combine(Path.GetDirectoryName(here)!, "..", "content"));
        // Has to come before the first Held, or objects that the pools keep for good would look
        // like a leak.
        for (int i = 0; i < Warmup; i++) Change(player);
        (long bytes, int objects) = Held();
        List<(double Work, double Seconds)> changes = [.. Enumerable.Range(0, Changes).Select(_ => Change(player))];
        (long bytesAfter, int objectsAfter) = Held();

        List<double> seconds = changes.ConvertAll(change => change.Seconds), work = changes.ConvertAll(change => change.Work);
        Console.WriteLine($"Until the other board is bound: {seconds.Average():0.00} s, at worst {seconds.Max():0.00} s");
        Console.WriteLine($"The frame that exchanges the boards: {work.Average():0} ms of work, at worst {work.Max():0} ms");
        Console.WriteLine($"After {Changes} changes: {(bytesAfter - bytes) >> 10} KB more than {bytes >> 20} MB");
        Console.WriteLine($"Scene objects: {objectsAfter - objects} more than {objects}");
        foreach (string fault in player.Faults.Take(5)) Console.WriteLine(fault);
        return player.Faults.Count == 0 ? 0 : 1;
    }

    static (double Work, double Seconds) Change(RandomVillager player)
    {
        (double work, double seconds) = (0, 0);
        GameMgr.SwitchGameState(GameMgr.CurrentState == GameState.MergeScene ? GameState.DefensiveScene : GameState.MergeScene);
        // Work is overwritten in each pass, so what returns is the cost of the last frame, the one
        // that ended the wait. Seconds grow by at least a frame's length: 5 ms of work add 1/60 s,
        // 40 ms add 0.04 s.
        while (MapMgr.IsBoardLeft)
        {
            double start = ThreadClock.Milliseconds;
            Loop.Step(Frame);
            work = ThreadClock.Milliseconds - start;
            seconds += Math.Max(Frame, work / 1000);
        }

        while (UIMgr.IsOpen<GameSceneLoadingUI>()) player.Linger();
        return (work, seconds);
    }

    /// <summary>
    /// The full collection comes first, so that the bytes count what is still held and not garbage
    /// awaiting collection.
    /// </summary>
    static (long Bytes, int Objects) Held() => (GC.GetTotalMemory(forceFullCollection: true), Scenes.FindComponents<Transform>(true).Count());
}
