namespace Ravok.Engine;

/// <summary>
/// Collects garbage in small portions while the player does nothing. Left to itself the runtime collects when much is being made, which is
/// when a window opens, and that frame is the fullest anyway.
/// </summary>
static class IdleCollection
{
    const int BusyFrame = 32 << 10, WorthIt = 1 << 20;
    const float CalmSeconds = 0.75f;

    static long lastFrame, lastCollection;
    static float calm;

    public static void Step()
    {
        if (Clock.IsFake) return;
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        calm = allocated - lastFrame > BusyFrame || Input.PointerHeld ? 0 : calm + Clock.UnscaledDelta;
        lastFrame = allocated;
        if (calm < CalmSeconds || allocated - lastCollection < WorthIt) return;
        lastCollection = allocated;
        GC.Collect(0);
    }
}
