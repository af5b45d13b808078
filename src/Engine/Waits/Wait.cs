namespace Ravok.Engine;

/// <summary>
/// Waiting inside the frame loop. Every wait resumes on the main thread and answers true when it was cancelled; it never throws for that.
/// </summary>
public static class Wait
{
    static readonly Task<bool> over = Task.FromResult(false), cancelled = Task.FromResult(true);
    static readonly List<Pending> inFrame = [], afterDrawing = [];

    static Wait() => StaticState.OnReset(() =>
    {
        inFrame.Clear();
        afterDrawing.Clear();
    });

    public static Task<bool> Milliseconds(int ms, CancellationToken cancel = default) => Add(inFrame, new(cancel) { Due = Clock.PreciseTime + ms / 1000.0 });

    public static Task<bool> Frames(int count, CancellationToken cancel = default) => Add(inFrame, new(cancel) { Frame = Clock.FrameCount + count });

    public static Task<bool> NextFrame(CancellationToken cancel = default) => Frames(1, cancel);

    /// <summary>After the frame has been drawn.</summary>
    public static Task<bool> EndOfFrame(CancellationToken cancel = default) => Add(afterDrawing, new(cancel));

    /// <summary>Asks once a frame; a condition that already holds goes on at once.</summary>
    public static Task<bool> Until(Func<bool> condition, CancellationToken cancel = default) =>
        !cancel.IsCancellationRequested && condition() ? over : Add(inFrame, new(cancel) { Condition = condition });

    /// <summary>For calls that nobody awaits: their error is logged.</summary>
    public static void Forget(this Task task) =>
        task.ContinueWith(static t => Log.Exception(t.Exception!.InnerException!), CancellationToken.None,
            TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);

    /// <summary>Cancels every wait there is, as a relaunch needs it; each resumes at its next turn and is told so.</summary>
    public static void CancelAll()
    {
        foreach (Pending wait in inFrame) wait.Cancelled = true;
        foreach (Pending wait in afterDrawing) wait.Cancelled = true;
    }

    internal static void ResumeInFrame() => Resume(inFrame);

    internal static void ResumeAfterDrawing() => Resume(afterDrawing);

    static Task<bool> Add(List<Pending> waits, Pending wait)
    {
        if (wait.Cancelled) return cancelled;
        waits.Add(wait);
        return wait.Task;
    }

    /// <summary>In the order in which they were made. Those made by what resumes here have their first turn in the next frame.</summary>
    static void Resume(List<Pending> waits)
    {
        int turn = waits.Count;
        for (int i = 0; i < turn; i++) waits[i].Resume();
        if (turn > 0) waits.RemoveAll(static w => w.Task.IsCompleted);
    }

    sealed class Pending(CancellationToken cancel) : TaskCompletionSource<bool>
    {
        public double Due = double.MinValue;
        public int Frame = int.MinValue;
        public Func<bool>? Condition;

        public bool Cancelled { get => field || cancel.IsCancellationRequested; set; }

        public void Resume()
        {
            try
            {
                if (Cancelled || Clock.PreciseTime >= Due && Clock.FrameCount >= Frame && (Condition is null || Condition())) SetResult(Cancelled);
            }
            catch (Exception e)
            {
                TrySetException(e);
            }
        }
    }
}
