using System.Collections.Concurrent;

namespace Ravok.Engine;

/// <summary>
/// Brings the continuation of awaited calls back to the loop's thread, into the step in which waits resume. What is posted while that step
/// runs waits for the next frame.
/// </summary>
sealed class MainThread : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> posted = new();

    // Replies to an earlier run of a test still hold the queue of their time.
    static MainThread() => StaticState.OnReset(() => Queue = new());

    public static MainThread Queue { get; private set; } = new();

    public Thread Thread { get; private set; } = Thread.CurrentThread;

    /// <summary>The calling thread becomes the loop's.</summary>
    public static void Claim()
    {
        ProcessCulture.Install();
        Queue.Thread = Thread.CurrentThread;
        Queue.Install();
    }

    /// <summary>Again at each frame, since test runners put a context of their own around each test.</summary>
    public void Install()
    {
        if (Current != this) SetSynchronizationContext(this);
    }

    public void Post(Action action) => Post(static call => ((Action)call!)(), action);

    public override void Post(SendOrPostCallback d, object? state) => posted.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Thread.CurrentThread == Thread) d(state);
        else throw new NotSupportedException("Other threads post to the loop, they don't wait for it.");
    }

    public override SynchronizationContext CreateCopy() => this;

    public static void RunPosted() => Queue.Run();

    void Run()
    {
        for (int left = posted.Count; left > 0 && posted.TryDequeue(out (SendOrPostCallback Call, object? State) next); left--)
        {
            try
            {
                next.Call(next.State);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}
