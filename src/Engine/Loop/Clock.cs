namespace Ravok.Engine;

/// <summary>The clocks of a frame. Times are seconds.</summary>
public static class Clock
{
    /// <summary>Time since the last frame, scaled, its real part capped at 0.1 s.</summary>
    public static float Delta { get; internal set; }

    /// <summary>Time since the last frame, unscaled and uncapped.</summary>
    public static float UnscaledDelta { get; internal set; }

    /// <summary>Game time: the sum of all <see cref="Delta"/>.</summary>
    public static float Time { get; internal set; }

    /// <summary>Real time since the start.</summary>
    public static float RealTime { get; internal set; }

    public static int FrameCount { get; internal set; }

    /// <summary>0 stops updates' delta, scaled tweens and clips; input, windows and unscaled tweens go on.</summary>
    public static float TimeScale { get; set; } = 1;

    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>A monotonic stopwatch in 100 ns ticks; under headless stepping it follows the fake clock.</summary>
    public static long Ticks => throw new NotImplementedException();

    public static long Milliseconds => Ticks / 10_000;

    /// <summary>The wall clock; under headless stepping it follows the fake clock.</summary>
    public static DateTime UtcNow => throw new NotImplementedException();
}
