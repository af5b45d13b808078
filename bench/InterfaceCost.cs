/*
 * Times two loads on the interface in a headless loop: a list that scrolls and a thousand running
 * timers. Measure is lazy, so each figure is taken only when the caller asks for its row, and the
 * static state is reset only if the caller goes on to the end.
 */
using System.Diagnostics;
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Bench;

/// <summary>What a long list costs while it scrolls, and what a thousand countdowns cost.</summary>
static class InterfaceCost
{
    const int Timers = 1_000, Frames = 300;

    public static IEnumerable<(string What, string Value, string Budget)> Measure()
    {
        ComponentTypes.Include(typeof(GameMgr).Assembly);
        Loop.StartHeadless();
        Scenes.Load("Gallery");
        Loop.Advance(0.1f);
        Scenes.Find("Gallery")!.Child("lists tab")!.Get<Toggle>()!.IsOn = true;
        Loop.Advance(0.1f);

        APScrollView list = Scenes.FindComponents<APScrollView>(includeInactive: true).First(view => view.Name == "rows");
        yield return ("frame while 10,000 rows scroll", $"{FrameTime(() => list.Content.AnchoredPosition += new Vector2(0, 40)):0.00} ms", "4 ms");
        Scenes.Find("Gallery/lists")!.Active = false;

        double idle = FrameTime(null);
        for (int i = 0; i < Timers; i++) TimerMgr.StartTimerWithTimeInterval(1_000 + i, null, null, true);
        // The timers' cost is the difference to the idle frame; noise can push it below zero,
        // hence the floor.
        yield return ("1,000 timers, a frame", $"{Math.Max(0, FrameTime(null) - idle):0.000} ms", "0.1 ms");
        StaticState.ResetAll();
    }

    static double FrameTime(Action? before)
    {
        long total = 0;
        // Rounds 0 to 299 only warm up; 300 to 599 are summed and divided by 300. The action
        // before each frame stays outside the clock.
        for (int i = 0; i < 2 * Frames; i++)
        {
            before?.Invoke();
            long start = Stopwatch.GetTimestamp();
            Loop.Advance(1 / 60f);
            if (i >= Frames) total += Stopwatch.GetTimestamp() - start;
        }

        return Stopwatch.GetElapsedTime(0, total).TotalMilliseconds / Frames;
    }
}
