/*
 * Gives a fresh player a large collection, opens its window and scrolls both of its lists while
 * timing each frame of the loop. The gifts and the opening are over before the first measurement,
 * so the figures describe scrolling only.
 */
using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using Ravok.Engine;
using Ravok.Game;
using Ravok.GameTests;

namespace Ravok.Bench;

/// <summary>What a frame costs, drawing left aside, while a large collection scrolls: <c>dotnet run --project bench -- creatures</c>.</summary>
static class CollectionScrolling
{
    const int Creatures = 500, Frames = 1200;

    /// <summary>Null when the arguments ask for something else.</summary>
    public static int? Run(string[] args, [CallerFilePath] string here = "")
    {
        if (args is not ["creatures"]) return null;
        using RandomVillager villager = new(1, false, Path.Combine(Path.GetDirectoryName(here)!, "..", "content"));
        List<MyMonsterData> levels = [.. MyMonsterModel.allMonsterDic.Values.SelectMany(ofKind => ofKind)];
        // Goes round the list of levels, so a list shorter than 500 is handed out repeatedly.
        for (int i = 0; i < Creatures; i++) villager.GiveCreatures(levels[i % levels.Count].monsterTbData.id, 1);
        Loop.FastForward(30);
        MyMonsterView view = UIMgr.ShowUI<MyMonsterUICtrl>()!.view;
        Loop.Advance(1);
        List<double> times = [];
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            // The sine swings the place between 0 and 1, starting at 0.5; a full swing takes about
            // 126 frames, fastest in the middle.
            Vector2 place = new(0.5f + MathF.Sin(i / 20f) / 2, 0);
            view.monsterMsgAPScrollView.ScrollRect.NormalizedPosition = view.monsterTypeAPScrollView.ScrollRect.NormalizedPosition = place;
            Loop.Advance(1 / 60f);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        // Once sorted, index 600 of 1200 is the middle frame and index 1188 the bound for 99 in
        // 100.
        times.Sort();
        (double half, double most) = (times[Frames / 2], times[Frames * 99 / 100]);
        Console.WriteLine($"{MyMonsterModel.monsterCount} creatures: {half:0.00} ms a frame, 99 in 100 within {most:0.00} ms");
        return 0;
    }
}
