/*
 * Measures the desktop game by starting it twice on one temporary folder. The "register" process
 * clicks through the launch screen and leaves an account behind; the "return" process starts with
 * it and reports. In both, the iterator Play is the script: BetweenFrames moves it one step on,
 * and Feed passes the pointer and buttons it has set to the game. Results come back to the parent
 * as marked lines on standard output.
 */
using System.Diagnostics;
using System.Numerics;
using Ravok.Desktop;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.Bench;

/// <summary>
/// The real program with a late player's village, in a process of its own and for the second time: how long it takes to the first touch of the
/// board, and what the village costs then.
/// </summary>
sealed class VillageStart : ILoopDriver
{
    const string Mark = "## ";
    const int Warmup = 120, Frames = 200;

    readonly bool onlyRegister;
    /// <summary>
    /// Milliseconds for one sprite in the bare loop, measured by the parent and handed over as an
    /// argument.
    /// </summary>
    readonly double bareSprite;
    readonly IEnumerator<int> play;
    Vector2 pointer = new(1, 1);
    int buttons;

    VillageStart(bool onlyRegister, double bareSprite)
    {
        (this.onlyRegister, this.bareSprite) = (onlyRegister, bareSprite);
        play = Play().GetEnumerator();
    }

    public static IEnumerable<(string What, string Value, string Budget)> Measure()
    {
        string folder = Directory.CreateTempSubdirectory("ravok-bench-").FullName;
        try
        {
            // Has to come first, and its rows are ignored: it reports none.
            Spawn("register", folder);
            return [.. Spawn("return", folder).Select(row => row.Split('|')).Select(row => (row[0], row[1], row[2]))];
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>The process that is measured.</summary>
    public static int Run(string what, string folder, string bareSprite) =>
        DesktopGame.Run(["--data", folder, "--grown"], new VillageStart(what == "register", double.Parse(bareSprite)));

    static List<string> Spawn(string what, string folder)
    {
        // Beside this library lies its program, however this process was started.
        ProcessStartInfo start = new(Path.ChangeExtension(typeof(VillageStart).Assembly.Location, OperatingSystem.IsWindows() ? ".exe" : null),
            ["village", what, folder, $"{FrameCost.BareSprite}"])
        { RedirectStandardOutput = true };
        // As ./play sets it.
        start.Environment["DOTNET_GCgen0size"] = "0x1000000";
        using Process process = Process.Start(start)!;
        List<string> rows = [];
        // Reads until the child closes its output, so the pipe cannot fill up and stall the game.
        // Lines without the mark are dropped.
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.StartsWith(Mark)) rows.Add(line[Mark.Length..]);
        process.WaitForExit();
        return rows;
    }

    public void Feed(DeviceInput input)
    {
        input.Pointer = pointer;
        input.Buttons = buttons;
    }

    public void BetweenFrames()
    {
        // The end of the script ends the loop, and so the process that the parent waits for.
        if (!play.MoveNext()) Loop.Quit();
    }

    /// <summary>
    /// Each yield gives the game one frame, so a loop around a yield waits without blocking it.
    /// </summary>
    IEnumerable<int> Play()
    {
        if (onlyRegister)
            foreach (string button in (string[])["privacyAgreementToggle", "startGameButton"])
            {
                // Stays null while the launch screen, the button or a point to touch it is
                // missing, and each try takes a frame.
                Vector2? place;
                while ((place = Scenes.Find("LaunchUI")?.Child(button) is { } widget ? PointerRouter.PointOf(widget) : null) is null) yield return 0;
                // The pointer arrives a frame before the press, which lasts two frames, and the
                // release gets one of its own.
                pointer = place.Value;
                yield return 0;
                buttons = 1;
                yield return 0;
                yield return 0;
                buttons = 0;
                yield return 0;
            }
        else Tell("process start to the first picture", Since(), "1.5 s");
        while (!MapMgr.MapEnabled) yield return 0;
        if (onlyRegister) yield break;
        Tell("process start to the playable village", Since(), "2 s");

        // What only the start needed has left by then.
        for (long start = Environment.TickCount64; Environment.TickCount64 - start < 6_000;) yield return 0;
        // Leaves out garbage, so that the managed figure shows what is still in use.
        GC.Collect();
        Tell("memory with both boards loaded", $"{Environment.WorkingSet >> 20} MB, {GC.GetTotalMemory(false) >> 20} MB of them managed", "400 MB");

        // From here on only the game's own work is of interest, as with the bare loop.
        Sink sink = new();
        Devices.Graphics = sink;
        Devices.Window = new NoWindow(Devices.Window.Width, Devices.Window.Height);
        foreach (int _ in TellFrames("late village at rest", sink)) yield return 0;

        // Further out than a player can zoom: every cell and every object at once.
        Camera eye = ScreenGestureTool.Instance.MapCamera;
        Rect all = MapMgr.currentSceneMapLoad.viewRange;
        eye.Transform.Position = new(all.X + all.Width / 2, all.Y + all.Height / 2, eye.Transform.Position.Z);
        // Half the height above and below the centre covers the range from bottom to top.
        eye.HalfHeight = all.Height / 2;
        foreach (int _ in TellFrames("late village, all of it in view", sink)) yield return 0;
    }

    /// <summary>
    /// Play has to pass on each yield from here, as a frame's cost is the thread's time from a
    /// yield until the script is resumed.
    /// </summary>
    IEnumerable<int> TellFrames(string what, Sink sink)
    {
        for (int i = 0; i < Warmup; i++) yield return 0;
        double[] costs = new double[Frames];
        // Read after the warm-up, so that the differences belong to the measured frames alone.
        long quads = sink.Quads, runs = sink.Runs, bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
        {
            double start = ThreadClock.Milliseconds;
            yield return 0;
            costs[i] = ThreadClock.Milliseconds - start;
        }

        // Taken before the sorting and the texts below, whose own allocations would otherwise
        // count as the game's.
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Array.Sort(costs);
        long sprites = (sink.Quads - quads) / Frames;
        // For example, a median of 3 ms for 2,000 sprites, at 0.001 ms each in the bare loop,
        // gives 3 / 2 = 1.5 ×.
        Tell($"{what}, a frame",
            $"{costs[Frames / 2]:0.00} ms for {sprites} sprites in {(sink.Runs - runs) / Frames} "
            + $"draw calls ({costs[Frames / 2] / (sprites * bareSprite):0.0} × a bare loop)", "1.0 ×");
        Tell($"{what}, allocated in a frame", $"{bytes / Frames} B", "0 B");
    }

    static string Since()
    {
        using Process me = Process.GetCurrentProcess();
        // Counts from the start of the process as the system knows it, so the time before any
        // managed code is included.
        return $"{(DateTime.Now - me.StartTime).TotalSeconds:0.0} s ({ThreadClock.Milliseconds / 1000:0.0} "
            + $"s of work on the main thread, {me.TotalProcessorTime.TotalSeconds:0.0} s on all)";
    }

    /// <summary>
    /// Measure splits at the bars and takes three parts, so no text may contain a bar itself.
    /// </summary>
    static void Tell(string what, string value, string budget) => Console.WriteLine($"{Mark}{what}|{value}|{budget}");
}
