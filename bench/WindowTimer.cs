using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Bench;

/// <summary>
/// Looks over the scripted player's shoulder and tells what each opening of a window costs the main thread: the slowest frame of its first half
/// second, in which it is made, filled with the server's answer and gets its letters. The driver's work is left aside.
/// </summary>
static class WindowTimer
{
    public const string Mark = "## window ";

    const float Watched = 0.5f;
    const int FramesTold = 10;

    static readonly HashSet<string> opened = [];
    static readonly List<double> frames = [];
    static string? window;
    static double begun, slowest;
    static float end;
    static int collections;
    static bool hasRested;
    static string notes = "";
    static ThreadWork before, inSlowest;

    public static void Install() => Loop.BeforeUpdate += Begin;

    static void Begin()
    {
        Loop.BeforeUpdate -= Begin;
        Devices.Graphics = new Sink();
        UIMgr.Event_UICreated -= Drive.ShownWindows.Note;
        UIMgr.Event_UIOpening += Opening;
        UIMgr.Event_UICreated += _ => notes += $" made {ThreadClock.Milliseconds - begun:0.0}";
        UIMgr.Event_UIShow += _ => notes += $" shown {ThreadClock.Milliseconds - begun:0.0}";
        Loop.BeforeUpdate += () =>
        {
            Rest();
            // What the next click brings about is no part of the opening.
            if (slowest > 0 && (Clock.RealTime > end || Input.PointerHeld)) Tell();
            if (window is null || slowest > 0) (begun, before) = (ThreadClock.Milliseconds, ThreadWork.SoFar);
        };
        WatchFrames().Forget();
    }

    /// <summary>Scripts open the first window as soon as they see the board. A player looks around, and meanwhile the game prepares what he may open.</summary>
    static void Rest()
    {
        if (hasRested || MapMgr.IsBoardLeft || UIMgr.IsOpen<GameSceneLoadingUI>()) return;
        hasRested = true;
        while (WindowTemplates.BuildNext()) { }
        WindowCode.Prepare().Wait();
        GC.Collect(0);
    }

    static void Opening(string name)
    {
        // One that opens another in the same frame pays for both.
        if (window is not null && slowest == 0) return;
        Tell();
        bool first = opened.Add(name);
        // What opens while the game starts or behind the clouds counts for the start or for the change of boards.
        if (!MapMgr.MapEnabled || name == nameof(GameSceneLoadingUI) || UIMgr.IsOpen<GameSceneLoadingUI>()) return;
        collections = GC.CollectionCount(0);
        (window, end) = ($"{name} {(first ? "first" : "again")}", Clock.RealTime + Watched);
        (begun, before) = (ThreadClock.Milliseconds, ThreadWork.SoFar);
    }

    static async Task WatchFrames()
    {
        while (true)
        {
            await Wait.EndOfFrame();
            // Scripts draw few frames, and a player sees them all.
            if (Loop.IsHurrying ? window is not null : !Devices.Window.IsSeen) Picture.Draw();
            if (UIMgr.IsOpen<GameSceneLoadingUI>()) Tell();
            if (window is null) continue;
            frames.Add(ThreadClock.Milliseconds - begun);
            if (frames[^1] > slowest) (slowest, inSlowest) = (frames[^1], ThreadWork.SoFar - before);
        }
    }

    static void Tell()
    {
        string garbage = GC.CollectionCount(0) > collections ? "; garbage was collected" : "";
        string first = string.Join(' ', frames.Take(FramesTold).Select(ms => $"{ms:0.0}"));
        if (slowest > 0)
        {
            Console.WriteLine($"{Mark}{window} {slowest:0.00} ms: {first}{garbage}{notes}; {inSlowest}");
            // A player takes a second to read a window, in which the game collects what the opening has left. A script clicks on at once.
            GC.Collect(0);
        }

        notes = "";
        (window, slowest) = (null, 0);
        frames.Clear();
    }
}
