using System.Runtime.InteropServices;

namespace Ravok.Engine;

/// <summary>The clocks of a frame. Times are seconds.</summary>
public static class Clock
{
    /// <summary>The longest time that a frame may move the game on, however long the last one took.</summary>
    public const float LongestDelta = 0.1f;

    static readonly DateTime headlessStart = new(2024, 6, 3, 8, 0, 0, DateTimeKind.Utc);

    static double time, realTime;
    static long fakeTicks, hurriedTicks, capturedTicks, startTicks = SleeplessStopwatch.Ticks;

    static Clock() => StaticState.OnReset(Reset);

    /// <summary>Time since the last frame, scaled, its real part capped at 0.1 s.</summary>
    public static float Delta { get; private set; }

    /// <summary>Time since the last frame, unscaled and uncapped.</summary>
    public static float UnscaledDelta { get; private set; }

    /// <summary>Game time: the sum of all <see cref="Delta"/>.</summary>
    public static float Time => (float)time;

    /// <summary>The same without the rounding that a long session would feel.</summary>
    internal static double PreciseTime => time;

    /// <summary>Real time since the start.</summary>
    public static float RealTime => (float)realTime;

    /// <inheritdoc cref="PreciseTime"/>
    internal static double PreciseRealTime => realTime;

    public static int FrameCount { get; private set; }

    /// <summary>0 stops updates' delta, scaled tweens and clips; input, windows and unscaled tweens go on.</summary>
    public static float TimeScale { get; set => field = MathF.Max(0, value); } = 1;

    public static int TargetFrameRate { get; set => field = Math.Max(1, value); } = 60;

    /// <summary>Above 0, every frame lasts exactly one part of this many a second, however long it takes: for recording pictures.</summary>
    public static int CaptureFrameRate
    {
        get;
        set
        {
            (long now, field) = (Ticks, Math.Max(0, value));
            if (IsCapturing) capturedTicks = now;
            else hurriedTicks = now - RunningTicks;
        }
    }

    /// <summary>
    /// A monotonic stopwatch in 100 ns ticks that also runs while the machine sleeps; under headless stepping it follows the fake clock.
    /// </summary>
    public static long Ticks => IsFake ? fakeTicks : RunningTicks + Lead;

    public static long Milliseconds => Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>The wall clock; under headless stepping it follows the fake clock.</summary>
    public static DateTime UtcNow
    {
        get => IsFake ? field.AddTicks(fakeTicks) : DateTime.UtcNow.AddTicks(Lead) + Shift;
        private set;
    }

    /// <summary>How far the real wall clock is set ahead: a script plays on the day that it needs.</summary>
    public static TimeSpan Shift { get; set; }

    /// <summary>Moves the fake wall clock, as a player might who sets his watch; the stopwatch goes on undisturbed.</summary>
    public static void SetFakeUtcNow(DateTime now) => UtcNow = DateTime.SpecifyKind(now, DateTimeKind.Utc).AddTicks(-fakeTicks);

    /// <summary>Lets time pass between two frames, as if the machine had slept.</summary>
    public static void Leap(TimeSpan time)
    {
        if (IsFake) fakeTicks += time.Ticks;
        else if (IsCapturing) capturedTicks += time.Ticks;
        else hurriedTicks += time.Ticks;
    }

    static bool IsCapturing => CaptureFrameRate > 0 && !IsFake;

    static long RunningTicks => SleeplessStopwatch.Ticks - startTicks;

    /// <summary>How far the game's clocks are ahead of the machine's. While pictures are recorded they move by frames only.</summary>
    static long Lead => IsCapturing ? capturedTicks - RunningTicks : hurriedTicks;

    /// <summary>Stepped by a test or a script instead of by real time.</summary>
    internal static bool IsFake { get; private set; }

    /// <summary>From now on only frames move the clocks, however long the machine takes for them.</summary>
    public static void StartFake()
    {
        IsFake = true;
        fakeTicks = 0;
        UtcNow = headlessStart;
    }

    /// <summary>Moves stopwatch and wall clock on to this moment; never back.</summary>
    internal static void HurryTo(long ticks)
    {
        long ahead = Math.Max(0, ticks - Ticks);
        if (IsCapturing) capturedTicks += ahead;
        else hurriedTicks += ahead;
    }

    internal static void Advance(float seconds)
    {
        if (IsFake) fakeTicks += (long)Math.Round(seconds * (double)TimeSpan.TicksPerSecond);
        UnscaledDelta = seconds;
        Delta = MathF.Min(seconds, LongestDelta) * TimeScale;
        time += Delta;
        realTime += seconds;
        FrameCount++;
    }

    static void Reset()
    {
        IsFake = false;
        startTicks = SleeplessStopwatch.Ticks;
        time = realTime = Delta = UnscaledDelta = 0;
        FrameCount = 0;
        TimeScale = 1;
        TargetFrameRate = 60;
        CaptureFrameRate = 0;
        hurriedTicks = 0;
    }

    /// <summary>On Linux and macOS the runtime's own stopwatch stands still while the machine sleeps.</summary>
    static partial class SleeplessStopwatch
    {
        const int LinuxBootTime = 7, MacMonotonicRaw = 4;

        public static long Ticks
        {
            get
            {
                if (OperatingSystem.IsLinux() && clock_gettime(LinuxBootTime, out Moment now) == 0
                    || OperatingSystem.IsMacOS() && clock_gettime(MacMonotonicRaw, out now) == 0)
                    return now.Seconds * TimeSpan.TicksPerSecond + now.Nanoseconds / 100;
                return System.Diagnostics.Stopwatch.GetElapsedTime(0).Ticks;
            }
        }

        struct Moment
        {
            public nint Seconds, Nanoseconds;
        }

        [DllImport("libc")]
        static extern int clock_gettime(int clock, out Moment now);
    }
}
