using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;

namespace Ravok.Engine;

/// <summary>The frame loop: one thread, one fixed order of steps.</summary>
public static class Loop
{
    static volatile bool quitting;

    static Loop() => StaticState.OnReset(static () =>
    {
        BeforeUpdate = null;
        WhileResting = null;
        MayClose = null;
        quitting = false;
    });

    /// <summary>In every frame, before the components' updates.</summary>
    public static event Action? BeforeUpdate;

    /// <summary>In frames in which the player does nothing and little happens: a small piece of work that makes a later moment quicker.</summary>
    public static Action? WhileResting { get; set; }

    /// <summary>Asked when somebody closes the window. Whoever answers no tells him what he would lose.</summary>
    public static Func<bool>? MayClose { get; set; }

    /// <summary>Opens the window and runs frames until <see cref="Quit"/> or the window is closed. Returns the exit code.</summary>
    public static int Run(LoopOptions options)
    {
        MainThread.Claim();
        Log.ConsoleLevel = options.Verbose ? LogType.Info : LogType.Warning;
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
        NativeHeap.Start();
        TaskScheduler.UnobservedTaskException += static (_, e) => Log.Exception(e.Exception.InnerException ?? e.Exception);
        Task meanwhile = Task.Run(options.WhileOpening);
        Devices.Open(options);
        meanwhile.GetAwaiter().GetResult();
        if (Devices.Window is NoWindow) return 1;
        if (options.Icon() is { } icon) RaylibWindow.SetIcon(icon);
        if (options.Driver is { } driver) Devices.Window = new DrivenWindow(Devices.Window, driver);
        using PosixSignalRegistration interrupted = QuitOn(PosixSignal.SIGINT), terminated = QuitOn(PosixSignal.SIGTERM), hungUp = QuitOn(PosixSignal.SIGHUP);
        Scenes.Load(options.StartScene);
        bool paused = false;
        for (long last = Clock.Ticks, now; !quitting; last = now)
        {
            if (Clock.CaptureFrameRate > 0) Clock.HurryTo(last + TimeSpan.TicksPerSecond / Clock.CaptureFrameRate);
            now = Clock.Ticks;
            Step(Clock.IsFake ? 1f / 60 : (now - last) / (float)TimeSpan.TicksPerSecond);
            double stepped = Clock.PreciseRealTime;
            options.Driver?.BetweenFrames();
            // What the driver has let pass in frames of its own does not pass again in the next one.
            now = Math.Min(Clock.Ticks, now + (long)((Clock.PreciseRealTime - stepped) * TimeSpan.TicksPerSecond));
            if (Devices.Window.CloseRequested && MayClose?.Invoke() != false) Quit();
            if (paused == Devices.Window.IsMinimized) continue;
            paused = !paused;
            Hooks.CallAll(paused ? Hook.Paused : Hook.Resumed);
        }
        SaveAll();
        Devices.Speaker.Close();
        Devices.Window.Close();
        EndInAnyCase();
        return 0;
    }

    /// <summary>Prepares a fresh run without window, GPU or speakers, on a fake clock.</summary>
    public static void StartHeadless(int width = 1334, int height = 750, int seed = 1)
    {
        StaticState.ResetAll();
        MainThread.Claim();
        Devices.Window = new NoWindow(width, height);
        Devices.Graphics = new NoGraphics();
        Clock.StartFake();
        Chance.Seed(seed);
    }

    /// <summary>One frame of the given length.</summary>
    public static void Step(float seconds = 1f / 60)
    {
        MainThread.Queue.Install();
        Clock.Advance(seconds);
        Frame.Run();
    }

    /// <summary>Frames run ahead of the real clock, and nobody sees them.</summary>
    internal static bool IsHurrying { get; private set; }

    /// <summary>Lets time pass as fast as the machine can; all clocks go on as if it had really passed.</summary>
    /// <param name="frameRate">Few frames a second pass sooner.</param>
    /// <param name="draw">The last frame is shown.</param>
    /// <param name="yields">
    /// Other threads get their turn after each frame, since the servers of this machine answer in real time. On a busy machine that costs
    /// far more than the frame; a caller who waits for the answers himself does without.
    /// </param>
    public static void FastForward(float seconds, int frameRate = 60, bool draw = true, bool yields = true)
    {
        long frameTicks = TimeSpan.TicksPerSecond / frameRate, now = Clock.Ticks;
        for (int frames = (int)MathF.Ceiling(seconds * frameRate - 0.001f); frames > 0 && !quitting; frames--)
        {
            IsHurrying = frames > 1 || !draw;
            Clock.HurryTo(now += frameTicks);
            Step(1f / frameRate);
            if (yields) Thread.Yield();
        }
        IsHurrying = false;
    }

    /// <summary>Frames of 1/60 s until the time has passed.</summary>
    public static void Advance(float seconds)
    {
        for (int frames = (int)MathF.Ceiling(seconds * 60 - 0.001f); frames > 0; frames--) Step();
    }

    /// <summary>
    /// For tests that await real work such as a transfer: runs frames until the task is finished. Awaiting it would wait for ever, since it
    /// resumes in a frame that nobody runs.
    /// </summary>
    public static void Finish(Task task, float seconds = 60)
    {
        if (!StepUntil(() => task.IsCompleted, seconds)) throw new TimeoutException($"Not finished after {seconds} s.");
        task.GetAwaiter().GetResult();
    }

    /// <summary>Runs frames as long as real time passes, until the condition holds; false when the time is up.</summary>
    public static bool StepUntil(Func<bool> condition, float seconds = 60)
    {
        Stopwatch watch = Stopwatch.StartNew();
        for (float last = 0; !condition(); Thread.Sleep(1))
        {
            float now = (float)watch.Elapsed.TotalSeconds;
            if (now > seconds) return false;
            Step(now - last);
            last = now;
        }
        return true;
    }

    /// <summary>Ends the run after this frame; every component gets its quit hook first.</summary>
    public static void Quit() => quitting = true;

    /// <summary>Ends the run as <see cref="Quit"/> does; the program starts again when this process has ended.</summary>
    public static void Restart()
    {
        if (quitting) return;
        Log.Info("The game starts again.");
        if (!Clock.IsFake) Platform.StartAgainAtExit();
        Quit();
    }

    /// <inheritdoc cref="IdleCollection.Compact"/>
    public static void CompactMemory() => IdleCollection.Compact();

    /// <summary>From any thread: runs the action on the loop's thread, in a later frame.</summary>
    public static void Post(Action action) => MainThread.Queue.Post(action);

    internal static void RaiseBeforeUpdate() => Listeners.Call(BeforeUpdate);

    /// <summary>Runs on the thread of the loop.</summary>
    public static bool OnMainThread => Thread.CurrentThread == MainThread.Queue.Thread;

    /// <summary>Ctrl+C, a closed terminal or a shutdown of the machine end the game in good order, with everything saved.</summary>
    static PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, static context =>
    {
        context.Cancel = true;
        Quit();
    });

    /// <summary>For the moment in which the window is already lost: saves and leaves without another frame.</summary>
    internal static void EndNow()
    {
        SaveAll();
        Environment.Exit(0);
    }

    static void SaveAll()
    {
        Hooks.CallAll(Hook.Quit);
        Preferences.Save();
    }

    /// <summary>A forgotten thread must not keep the process after its window is gone.</summary>
    static void EndInAnyCase()
    {
        const int patience = 10_000;
        Thread watch = new(static () =>
        {
            Thread.Sleep(patience);
            Environment.Exit(0);
        });
        watch.IsBackground = true;
        watch.Start();
    }
}

/// <summary>What the program decides about its window before it opens.</summary>
public sealed record LoopOptions
{
    public string Title { get; init; } = "Ravok";
    public int Width { get; init; } = 1334;
    public int Height { get; init; } = 750;

    /// <summary>Where the window keeps its size and mode from run to run; without one it opens as asked.</summary>
    public string? ShapeFile { get; init; }

    /// <summary>The window's icon.</summary>
    public Func<Texture?> Icon { get; init; } = static () => null;
    public bool VSync { get; init; } = true;

    /// <summary>The terminal gets every line of the log, not only warnings and errors.</summary>
    public bool Verbose { get; init; }
    public string StartScene { get; init; } = "Loading";
    public ILoopDriver? Driver { get; init; }

    /// <summary>What the first scene needs and what needs no window: done on another thread while the window opens.</summary>
    public Action WhileOpening { get; init; } = static () => { };
}
