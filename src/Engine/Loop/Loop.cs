namespace Ravok.Engine;

/// <summary>The frame loop: one thread, one fixed order of steps.</summary>
public static class Loop
{
    /// <summary>Steps of a frame that game code hooks into, in this order.</summary>
    public static event Action? BeforeUpdate;

    /// <summary>Opens the window and runs frames until <see cref="Quit"/> or the window is closed. Returns the exit code.</summary>
    public static int Run(LoopOptions options) => throw new NotImplementedException();

    /// <summary>Prepares a run without window, GPU or speakers, on a fake clock.</summary>
    public static void StartHeadless(int width = 1334, int height = 750, int seed = 1) => throw new NotImplementedException();

    /// <summary>One frame of the given length.</summary>
    public static void Step(float seconds = 1f / 60) => throw new NotImplementedException();

    /// <summary>Frames of 1/60 s until the time has passed.</summary>
    public static void Advance(float seconds) => throw new NotImplementedException();

    /// <summary>Ends the run after this frame; every component gets its quit hook first.</summary>
    public static void Quit() => throw new NotImplementedException();

    /// <summary>Runs on the thread of the loop.</summary>
    public static bool OnMainThread => throw new NotImplementedException();

    internal static void RaiseBeforeUpdate() => BeforeUpdate?.Invoke();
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
