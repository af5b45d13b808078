using System.Diagnostics;

namespace Ravok.Engine;

/// <summary>The frame loop: one thread, one fixed order of steps.</summary>
public static class Loop
{
    static bool quitting;

    static Loop() => StaticState.OnReset(() =>
    {
        BeforeUpdate = null;
        quitting = false;
    });

    /// <summary>Steps of a frame that game code hooks into, in this order.</summary>
    public static event Action? BeforeUpdate;

    /// <summary>Opens the window and runs frames until <see cref="Quit"/> or the window is closed. Returns the exit code.</summary>
    public static int Run(LoopOptions options)
    {
        MainThread.Claim();
        Frame.OpenDevices(options);
        Scenes.Load(options.StartScene);
        long last = Clock.Ticks;
        while (!quitting)
        {
            long now = Clock.Ticks;
            Step((now - last) / (float)TimeSpan.TicksPerSecond);
            last = now;
            if (Devices.Window.CloseRequested) Quit();
        }
        Hooks.CallAll(Hook.Quit);
        Devices.Speaker.Close();
        Devices.Window.Close();
        return 0;
    }

    /// <summary>Prepares a fresh run without window, GPU or speakers, on a fake clock.</summary>
    public static void StartHeadless(int width = 1334, int height = 750, int seed = 1)
    {
        MainThread.Claim();
        StaticState.ResetAll();
        Devices.Window = new NoWindow(width, height);
        Clock.StartFake();
        Chance.Seed(seed);
    }

    /// <summary>One frame of the given length.</summary>
    public static void Step(float seconds = 1f / 60)
    {
        MainThread.Queue.Install();
        Clock.Advance(seconds);
        Frame.SampleInput();
        GestureRecognizer.Step();
        PointerRouter.Step();
        FrameHooks.RunStarts();
        if (BeforeUpdate is { } before) Guard.Run(before);
        FrameHooks.RunUpdates();
        MainThread.Queue.Run();
        DelayedCalls.Run();
        Wait.ResumeInFrame();
        FrameRoutines.Run();
        MainThread.Queue.Run();   // what went on awaiting under another context than the loop's has been posted, not resumed
        Tweens.Step(Clock.Delta, MathF.Min(Clock.UnscaledDelta, Clock.LongestDelta));
        Frame.AdvanceClips(Clock.Delta);
        Frame.AdvanceParticles(Clock.Delta);
        Frame.AdvanceSounds();
        FrameHooks.RunLateUpdates();
        Canvas.SettleAll();
        Frame.Draw();
        Wait.ResumeAfterDrawing();
        Devices.Window.Present();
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
    public static void Finish(Task task, float seconds = 10)
    {
        if (!StepUntil(() => task.IsCompleted, seconds)) throw new TimeoutException($"Not finished after {seconds} s.");
        task.GetAwaiter().GetResult();
    }

    /// <summary>Runs frames as long as real time passes, until the condition holds; false when the time is up.</summary>
    public static bool StepUntil(Func<bool> condition, float seconds = 10)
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

    /// <summary>Runs on the thread of the loop.</summary>
    public static bool OnMainThread => Thread.CurrentThread == MainThread.Queue.Thread;
}

/// <summary>What the program decides about its window before it opens.</summary>
public sealed record LoopOptions
{
    public string Title { get; init; } = "Ravok";
    public int Width { get; init; } = 1334;
    public int Height { get; init; } = 750;
    public bool VSync { get; init; } = true;
    public string StartScene { get; init; } = "Loading";
}
