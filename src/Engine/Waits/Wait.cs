namespace Ravok.Engine;

/// <summary>
/// Waiting inside the frame loop. Every wait resumes on the main thread and answers true when it was cancelled; it never throws for that.
/// </summary>
public static class Wait
{
    public static Task<bool> Milliseconds(int ms, CancellationToken cancel = default) => throw new NotImplementedException();
    public static Task<bool> Frames(int count, CancellationToken cancel = default) => throw new NotImplementedException();
    public static Task<bool> NextFrame(CancellationToken cancel = default) => Frames(1, cancel);

    /// <summary>After the frame has been drawn.</summary>
    public static Task<bool> EndOfFrame(CancellationToken cancel = default) => throw new NotImplementedException();

    /// <summary>Asks once a frame; a condition that already holds goes on at once.</summary>
    public static Task<bool> Until(Func<bool> condition, CancellationToken cancel = default) => throw new NotImplementedException();

    /// <summary>For calls that nobody awaits: their error is logged.</summary>
    public static void Forget(this Task task) => throw new NotImplementedException();

    /// <summary>Cancels every wait there is, as a relaunch needs it.</summary>
    public static void CancelAll() => throw new NotImplementedException();
}

/// <summary>Routines that advance once a frame. A routine may yield null (next frame), a float (seconds), a Task, a Tween or another routine.</summary>
public static class FrameRoutines
{
    public static FrameRoutine Start(System.Collections.IEnumerator routine, Action? done = null) => throw new NotImplementedException();

    /// <summary>Disposes every routine; no done action runs.</summary>
    public static void StopAll() => throw new NotImplementedException();
}

public sealed class FrameRoutine
{
    public bool IsRunning => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
}
