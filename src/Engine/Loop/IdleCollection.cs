using System.Runtime;

namespace Ravok.Engine;

/// <summary>
/// Collects garbage in small portions while the player does nothing. Left to itself the runtime collects when much is being made, which is
/// when a window opens, and that frame is the fullest anyway. In between the game may prepare what comes next.
/// </summary>
static class IdleCollection
{
    const int BusyFrame = 8 << 10, WorthIt = 1 << 20, WorthAFullOne = 12 << 20;
    const float CalmSeconds = 0.75f;

    static long lastFrame, lastCollection, smallestHeap = long.MaxValue;
    static float calm;

    // Gaps in the native heap.
    const int WorthATrim = 16 << 20;
    const float TrimAfter = 1;
    static long loose;
    static double looseSince;

    /// <summary>Pictures have left so many bytes of the native heap. Many of them go at once, so the gaps are given back a little later.</summary>
    public static void Loosen(int bytes = WorthATrim)
    {
        if (loose < WorthATrim) looseSince = Clock.PreciseRealTime;
        loose += bytes;
    }

    public static void Step()
    {
        if (Clock.IsFake) return;
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        calm = allocated - lastFrame > BusyFrame || Input.PointerHeld ? 0 : calm + Clock.UnscaledDelta;
        lastFrame = allocated;
        if (loose >= WorthATrim && Clock.PreciseRealTime - looseSince > TrimAfter)
        {
            loose = 0;
            Task.Run(NativeHeap.Trim).Forget();
        }
        if (calm < CalmSeconds) return;
        if (allocated - lastCollection < WorthIt)
        {
            if (Loop.WhileResting is { } prepare && !Devices.Window.IsMinimized) Guard.Run(prepare);
            lastFrame = GC.GetAllocatedBytesForCurrentThread();
            return;
        }
        lastCollection = allocated;
        GC.Collect(0);

        // Each board that is left, a battle's too, becomes old garbage, of which the runtime would let twice the whole heap pile up.
        long heap = GC.GetTotalMemory(forceFullCollection: false);
        smallestHeap = Math.Min(smallestHeap, heap);
        if (heap - smallestHeap < WorthAFullOne) return;
        smallestHeap = heap;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        Task.Run(NativeHeap.Trim).Forget();
    }

    /// <summary>
    /// Closes the gaps that a board has left among the objects which stay, and gives the room back to the machine. It halts the game for
    /// several frames, so it belongs into a moment in which nothing on the screen moves.
    /// </summary>
    public static void Compact()
    {
        if (Clock.IsFake) return;
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: true);
        NativeHeap.Trim();
        lastCollection = GC.GetAllocatedBytesForCurrentThread();
        smallestHeap = GC.GetTotalMemory(forceFullCollection: false);
    }
}
