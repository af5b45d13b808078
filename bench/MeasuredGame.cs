/*
 * Measures the real game by playing it from a script in child processes. On the parent's side
 * InTurn starts one child for each run and reads the rows back from its output. In the child, Run
 * hands a MeasuredGame to the game as loop driver: the constructor picks a routine, BetweenFrames
 * moves it on by one step, and Feed passes on the pointer and buttons that Register sets. The
 * register run has to come first, because its account lies in the folder that the later runs open.
 */
using System.Diagnostics;
using System.Numerics;
using Ravok.Desktop;
using Ravok.Engine;
using Ravok.Game;
using Ravok.GameTests;

namespace Ravok.Bench;

/// <summary>The real program with a late player's account, in a process of its own and not for the first time.</summary>
/// <remarks>What is done there is a routine that goes on once a frame.</remarks>
sealed partial class MeasuredGame : ILoopDriver
{
    const string Argument = "measured-game";
    const int HighestLevel = 40;

    readonly IEnumerator<int> play;
    Vector2 pointer = new(1, 1);
    int buttons;

    /// <summary>
    /// The routines are iterators, so nothing of them runs before the first MoveNext; only an
    /// unknown name fails at once. Register and Start wait for the village themselves, the others
    /// have Enter put in front.
    /// </summary>
    MeasuredGame(string what) => play = (what switch
    {
        "register" => Register(),
        "start" => Start(),
        "frames" => Enter().Concat(Frames()),
        "minimised" => Enter().Concat(Minimised()),
        "memory" => Enter().Concat(Memory()),
        "sound" => Enter().Concat(Sound()),
        _ => throw new ArgumentException($"Nothing is called {what}."),
    }).GetEnumerator();

    public bool WantsPicture { get; private set; } = true;

    static bool IsPlayable => MapMgr.MapEnabled && !UIMgr.IsOpen<GameSceneLoadingUI>();

    /// <summary>The process that is measured; null when the arguments ask for something else.</summary>
    public static int? Run(string[] args) =>
        args is [Argument, var what, var folder] ? DesktopGame.Run(["--data", folder, "--grown"], new MeasuredGame(what)) : null;

    public static IEnumerable<Row> MeasureSpeed()
    {
        const int starts = 5;
        // The rows are cut by position, so each start run has to give exactly one. Of the five,
        // sorted by seconds, index 5 / 2 = 2 is the median.
        List<Row> rows = InTurn([.. Enumerable.Repeat("start", starts), "frames", "minimised"]);
        // Their texts begin with the seconds.
        return [rows[..starts].OrderBy(row => double.Parse(row.Measured.Split(' ')[0])).ElementAt(starts / 2), .. rows[starts..]];
    }

    public static IEnumerable<Row> MeasureMemory() => InTurn(["memory"]);

    public static IEnumerable<Row> MeasureSound() => InTurn(["sound"]);

    public void Feed(DeviceInput input) => (input.Pointer, input.Buttons) = (pointer, buttons);

    public void BetweenFrames()
    {
        // An exception in a routine, such as the timeout in Until, comes out of MoveNext here.
        if (!play.MoveNext()) Loop.Quit();
    }

    static List<Row> InTurn(string[] runs)
    {
        string folder = Directory.CreateTempSubdirectory("ravok-bench-").FullName;
        List<Row> rows = [];
        foreach (string what in runs.Prepend("register"))
        {
            (string[] lines, bool good) = Child.Run(withSoundCard: what == "sound", Argument, what, folder);
            // Written before the result is checked, so a failed run leaves its log too. Runs of
            // the same name overwrite each other: of five starts the last one's log stays.
            File.WriteAllLines(Path.Combine(Budgets.Folder, what + ".log"), lines);
            rows.AddRange(Row.Among(lines));
            if (!good) throw new InvalidOperationException($"The game has failed at \"{what}\"; its saves are in {folder}.");
        }

        // Reached only when all runs went well; after a failure the saves stay for inspection.
        Directory.Delete(folder, recursive: true);
        return rows;
    }

    IEnumerable<int> Register()
    {
        foreach (string button in (string[])["privacyAgreementToggle", "startGameButton"])
        {
            // Null until both the window and the button exist, which is what the wait below goes
            // by.
            Vector2? Place() => Scenes.Find("LaunchUI")?.Child(button) is { } widget ? PointerRouter.PointOf(widget) : null;
            foreach (int frame in Until(() => Place() is not null)) yield return frame;
            pointer = Place()!.Value;
            // One frame with the pointer in place and no button, two with it held, one with it
            // released: a whole click. The assignment is what counts; the yielded number is not
            // read.
            foreach (int held in (int[])[0, 1, 1, 0]) yield return buttons = held;
        }

        foreach (int frame in Enter()) yield return frame;
    }

    static IEnumerable<int> Start()
    {
        foreach (int frame in Enter()) yield return frame;
        (DateTime now, double work) = (DateTime.Now, ThreadClock.Milliseconds / 1000);
        using Process me = Process.GetCurrentProcess();
        // The time was read before the process was asked for its data, so that the asking does not
        // lengthen the figure.
        double seconds = (now - me.StartTime).TotalSeconds;
        new Row("process start to the playable village",
            $"{seconds:0.00} s; {work:0.00} s of work on the main thread, {me.TotalProcessorTime.TotalSeconds:0.0} s on all", "1.5 s", seconds <= 1.5).Tell();
    }

    static IEnumerable<int> Minimised()
    {
        Raylib_cs.Raylib.MinimizeWindow();
        foreach (int frame in Until(() => Devices.Window.IsMinimized).Concat(Linger(5))) yield return frame;
        (TimeSpan work, long begun) = (Environment.CpuUsage.TotalTime, Stopwatch.GetTimestamp());
        foreach (int frame in Linger(10)) yield return frame;
        // Processor time of all threads over the time that really passed: 0.2 s of work in 10 s is
        // 2 %. Several busy threads could bring it above 100.
        double share = 100 * (Environment.CpuUsage.TotalTime - work) / Stopwatch.GetElapsedTime(begun);
        new Row("minimised in the late village", $"{share:0.0} % of one core", "2 %", share <= 2).Tell();
    }

    static IEnumerable<int> Enter() => Until(() => IsPlayable);

    static IEnumerable<int> GoTo(GameState board)
    {
        GameMgr.SwitchGameState(board);
        foreach (int frame in Enter()) yield return frame;
    }

    static IEnumerable<int> Until(Func<bool> condition)
    {
        const int patience = 120_000;
        // The condition is tested before each frame, so one that already holds costs no frame. The
        // two minutes count anew for each wait.
        for (long end = Environment.TickCount64 + patience; !condition();)
            yield return Environment.TickCount64 < end ? 0 : throw new TimeoutException("The game does not go on.");
    }

    static IEnumerable<int> Linger(float seconds)
    {
        for (float end = Clock.RealTime + seconds; Clock.RealTime < end;) yield return 0;
    }

    static StagedBattle Attack(int level, int seed) => new(OwnServer.World!, level, level, seed);
}
