using System.Runtime.InteropServices;

namespace Ravok.Engine;

/// <summary>Makes Linux's C library give back to the machine what pictures, driver and runtime have freed. Elsewhere it does nothing.</summary>
static unsafe class NativeHeap
{
    const int KeptAtTheEnd = -1, LargeBlock = -3, MostArenas = -8;

    static readonly delegate* unmanaged<int, int, int> set = (delegate* unmanaged<int, int, int>)Function("mallopt");

    static bool isStarting;

    /// <summary>
    /// At the start pictures come by the dozen, and one takes the place of the last: memory that the machine has to find first takes ten times as
    /// long. What the library keeps apart for each of the many threads would be lost.
    /// </summary>
    public static void Start()
    {
        const int arenas = 2;
        if (set is null) return;
        isStarting = true;
        set(MostArenas, arenas);
        Keep(end: 1 << 24, block: 1 << 24);
    }

    /// <summary>From now on a large block goes back to the machine as soon as it is free: between those that stay, it would be lost.</summary>
    public static void EndOfStart()
    {
        if (!isStarting) return;
        isStarting = false;
        Keep(end: 1 << 17, block: 1 << 18);
        IdleCollection.Loosen();
    }

    static void Keep(int end, int block)
    {
        set(KeptAtTheEnd, end);
        set(LargeBlock, block);
    }

    /// <summary>Gives back the gaps between small blocks; from any thread.</summary>
    public static void Trim()
    {
        var trim = (delegate* unmanaged<nuint, int>)Function("malloc_trim");
        if (trim is not null) trim(0);
    }

    static nint Function(string name) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out nint c) && NativeLibrary.TryGetExport(c, name, out nint function) ? function : 0;
}
