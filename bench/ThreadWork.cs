using System.Runtime;
using System.Runtime.InteropServices;

namespace Ravok.Bench;

/// <summary>
/// What this thread has done so far besides its proper work: methods compiled at run time, bytes allocated, and pages of memory that the machine
/// had to find for it, each of which costs microseconds.
/// </summary>
readonly record struct ThreadWork(long Methods, double Compiling, long Bytes, long Pages)
{
    public static ThreadWork SoFar => new(
        JitInfo.GetCompiledMethodCount(currentThread: true), JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds,
        GC.GetAllocatedBytesForCurrentThread(), FreshPages());

    public static ThreadWork operator -(ThreadWork a, ThreadWork b) =>
        new(a.Methods - b.Methods, a.Compiling - b.Compiling, a.Bytes - b.Bytes, a.Pages - b.Pages);

    public override string ToString() => $"{Methods} methods compiled in {Compiling:0.0} ms, {Bytes >> 10} KB made, {Pages} fresh pages";

    static long FreshPages()
    {
        const int thisThread = 1, fields = 18, pagesWithoutFile = 8;
        if (!OperatingSystem.IsLinux()) return 0;
        Span<long> usage = stackalloc long[fields];
        getrusage(thisThread, ref usage[0]);
        return usage[pagesWithoutFile];
    }

    [DllImport("libc")]
    static extern int getrusage(int who, ref long usage);
}
