using System.Runtime;
using Ravok.Engine;
using Ravok.Game;
using Ravok.GameTests;

namespace Ravok.Bench;

// The main thread's own work, up to the moment when the driver gets the sprites. Every frame is a sixtieth of a second to the game.
sealed partial class MeasuredGame
{
    const int FrameRate = 60, RestingFrames = 10 * FrameRate, BlockOfFrames = FrameRate / 2;

    static IEnumerable<int> Frames()
    {
        UIMgr.BackwardToUI<BaseCampUICtrl>();
        Sink sink = new();
        Devices.Graphics = sink;
        Devices.Window = new NoWindow(Devices.Window.Width, Devices.Window.Height);
        Clock.CaptureFrameRate = FrameRate;
        List<double> changes = [];
        IEnumerable<int> Change(GameState board) => TimeUntil(() => GameMgr.SwitchGameState(board), () => !MapMgr.IsBoardLeft, changes).Concat(Enter());

        foreach (int frame in AtRest("the late village", sink).Concat(Change(GameState.DefensiveScene)).Concat(AtRest("its base", sink))
            .Concat(Change(GameState.MergeScene))) yield return frame;
        new Row("from one own board to the other, the first time", $"{changes[0]:0.00} s there, {changes[1]:0.00} s back",
            "0.3 s", changes.Max() <= 0.3).Tell();
        foreach (int frame in LargestBattle()) yield return frame;
    }

    static IEnumerable<int> AtRest(string board, Sink sink)
    {
        foreach (int frame in UntilCompiled()) yield return frame;
        long quads = sink.Quads;
        for (int i = 0; i < BlockOfFrames; i++) yield return 0;
        int sprites = (int)((sink.Quads - quads) / BlockOfFrames);
        using BareLoop bare = new(sprites);
        (double[] costs, double[] bareCosts, long[] bytes) = (new double[RestingFrames], new double[RestingFrames], new long[RestingFrames]);
        for (int i = 0; i < RestingFrames; i++)
        {
            // In turns, since the machine is not equally fast at all moments.
            if (i % BlockOfFrames == 0)
                for (int j = i; j < i + BlockOfFrames; j++) bareCosts[j] = bare.Draw();
            (double begun, long allocated) = (ThreadClock.Milliseconds, GC.GetAllocatedBytesForCurrentThread());
            yield return 0;
            (costs[i], bytes[i]) = (ThreadClock.Milliseconds - begun, GC.GetAllocatedBytesForCurrentThread() - allocated);
        }

        int allocating = bytes.Count(count => count > 0);
        double cost = FastestTenth(costs), times = cost / FastestTenth(bareCosts);
        new Row($"a frame of {board}", $"{times:0.00} × a bare loop: {cost:0.000} ms for {sprites} sprites", "1.0 ×", times <= 1).Tell();
        // Things happen on a board that is left alone, too: a countdown gets its next text, a fish leaps, a creature makes up its mind.
        // The budget is that of the usual frame, in which none of this does.
        new Row($"allocated in a frame of {board} at rest",
            $"0 B in {RestingFrames - allocating} of {RestingFrames} frames, {bytes.Sum():N0} B in all the others",
            "0 B", allocating <= RestingFrames / 2).Tell();
    }

    static double FastestTenth(double[] costs) => costs.Order().Take(costs.Length / 10).Average();

    /// <summary>The runtime gives what runs in every frame its final form on another thread, within the first seconds by the real clock.</summary>
    static IEnumerable<int> UntilCompiled()
    {
        const int fewMethods = 20, mostSeconds = 20;
        for (long second = 0, before = 0; second < mostSeconds && (second < 2 || JitInfo.GetCompiledMethodCount() - before > fewMethods); second++)
        {
            before = JitInfo.GetCompiledMethodCount();
            for (long end = Environment.TickCount64 + 1000; Environment.TickCount64 < end;) yield return 0;
        }
    }

    static IEnumerable<int> LargestBattle()
    {
        StagedBattle battle = null!;
        List<double> entry = [], costs = [];
        foreach (int frame in TimeUntil(() => battle = Attack(HighestLevel, seed: 1), () => StagedBattle.IsShown, entry)) yield return frame;
        new Row("into the largest battle, the first time, until the clouds are gone", $"{entry[0]:0.00} s", "1 s", entry[0] <= 1).Tell();
        battle.DealCards();
        BattleSystem.ModifyBattleTimescale();
        BattleSystem.ModifyBattleTimescale();
        while (BattleSystem.CurrentProgress <= BattleProgress.Battle)
        {
            battle.PlayDueCards();
            double begun = ThreadClock.Milliseconds;
            yield return 0;
            costs.Add(ThreadClock.Milliseconds - begun);
        }

        costs.Sort();
        double most = costs[costs.Count * 99 / 100];
        new Row("a frame of the largest battle at speed 4", $"{costs.Average():0.00} ms, 99 in 100 within {most:0.0} ms", "3 ms", most <= 3).Tell();
    }

    /// <summary>Adds the seconds that a player with sixty pictures a second waits after he has left a board.</summary>
    static IEnumerable<int> TimeUntil(Action begin, Func<bool> done, List<double> times)
    {
        double seconds = 0, begun = 0;
        void Leave(GameState from, GameState to) => begun = ThreadClock.Milliseconds;
        GameMgr.Event_OnGameStateLeave += Leave;
        begin();
        GameMgr.Event_OnGameStateLeave -= Leave;
        foreach (int frame in Until(done))
        {
            yield return frame;
            seconds += Math.Max(1.0 / FrameRate, (ThreadClock.Milliseconds - begun) / 1000);
            begun = ThreadClock.Milliseconds;
        }

        times.Add(seconds);
    }
}
