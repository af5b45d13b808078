namespace Ravok.Engine;

/// <summary>The frame loop: one thread, one fixed order of steps.</summary>
public static class Loop
{
    static Thread? thread;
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
        thread = Thread.CurrentThread;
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
        thread = Thread.CurrentThread;
        StaticState.ResetAll();
        Devices.Window = new NoWindow(width, height);
        Clock.StartFake();
        Chance.Seed(seed);
    }

    /// <summary>One frame of the given length.</summary>
    public static void Step(float seconds = 1f / 60)
    {
        Clock.Advance(seconds);
        Frame.SampleInput();
        GestureRecognizer.Step();
        PointerRouter.Step();
        FrameHooks.RunStarts();
        if (BeforeUpdate is { } before) Guard.Run(before);
        FrameHooks.RunUpdates();
        DelayedCalls.Run(Clock.Delta);
        Frame.AdvanceClips(Clock.Delta);
        Frame.AdvanceParticles(Clock.Delta);
        Frame.AdvanceSounds();
        FrameHooks.RunLateUpdates();
        Canvas.SettleAll();
        Frame.Draw();
        Devices.Window.Present();
    }

    /// <summary>Frames of 1/60 s until the time has passed.</summary>
    public static void Advance(float seconds)
    {
        for (int frames = (int)MathF.Ceiling(seconds * 60 - 0.001f); frames > 0; frames--) Step();
    }

    /// <summary>Ends the run after this frame; every component gets its quit hook first.</summary>
    public static void Quit() => quitting = true;

    /// <summary>Runs on the thread of the loop.</summary>
    public static bool OnMainThread => Thread.CurrentThread == thread;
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
