using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ravok.Bench;

/// <summary>The time that this thread has really worked: other programs on the machine do not count.</summary>
static class ThreadClock
{
    public static double Milliseconds
    {
        get
        {
            const int threadClock = 3;
            if (!OperatingSystem.IsLinux()) return Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
            clock_gettime(threadClock, out TimeSpec now);
            return now.Seconds * 1000.0 + now.Nanoseconds / 1e6;
        }
    }

    struct TimeSpec
    {
        public nint Seconds, Nanoseconds;
    }

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out TimeSpec time);
}
