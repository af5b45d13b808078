using System.Runtime.InteropServices;

namespace Ravok.Engine;

/// <summary>Makes Linux's C library give back to the machine what pictures, driver and runtime have freed. Elsewhere it does nothing.</summary>
static unsafe class NativeHeap
{
    /// <summary>
    /// The library learns from large blocks that come and go, as pictures do, to keep them; between those that stay, the memory would be
    /// lost. So would be what it keeps apart for each of the many threads.
    /// </summary>
    public static void KeepLittle()
    {
        const int largeBlock = -3, size = 1 << 18, mostArenas = -8, arenas = 2;
        var set = (delegate* unmanaged<int, int, int>)Function("mallopt");
        if (set is null) return;
        set(largeBlock, size);
        set(mostArenas, arenas);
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
