using System.Collections;

namespace Ravok.Engine;

/// <summary>
/// Routines that advance once a frame. A routine may yield null (next frame), a number (seconds of game time), a Task, a Tween, another
/// routine, or a condition to wait for.
/// </summary>
public static class FrameRoutines
{
    static readonly List<FrameRoutine> running = [];

    static FrameRoutines() => StaticState.OnReset(StopAll);

    /// <summary>Runs the first step at once.</summary>
    public static FrameRoutine Start(IEnumerator routine, Action? done = null)
    {
        FrameRoutine started = new(routine, done);
        if (started.Advance()) running.Add(started);
        return started;
    }

    /// <summary>Disposes every routine; no done action runs.</summary>
    public static void StopAll()
    {
        foreach (FrameRoutine routine in running.ToArray()) routine.Stop();
    }

    internal static void Run()
    {
        if (running.Count == 0) return;
        List<FrameRoutine> turn = ListPool<FrameRoutine>.Take();
        turn.AddRange(running);
        foreach (FrameRoutine routine in turn) routine.Advance();
        ListPool<FrameRoutine>.Return(turn);
        running.RemoveAll(static r => !r.IsRunning);
    }
}

/// <summary>A started routine: ask whether it runs, or stop it. An error ends it with one exception message and without its done action.</summary>
public sealed class FrameRoutine
{
    readonly Stack<IEnumerator> calls = new();
    readonly Action? done;
    Func<bool>? waiting;
    bool advancing;

    internal FrameRoutine(IEnumerator routine, Action? done)
    {
        calls.Push(routine);
        this.done = done;
    }

    public bool IsRunning { get; private set; } = true;

    /// <summary>Disposes the routine and the inner ones that it waits for; the done action doesn't run.</summary>
    public void Stop()
    {
        IsRunning = false;
        if (!advancing) DisposeCalls();
    }

    internal bool Advance()
    {
        if (!IsRunning || advancing) return IsRunning;
        advancing = true;
        try
        {
            while (IsRunning && (waiting is null || waiting()))
            {
                waiting = null;
                if (!calls.TryPeek(out IEnumerator? top))
                {
                    IsRunning = false;
                    done?.Invoke();
                }
                else if (!top.MoveNext())
                {
                    calls.Pop();
                    (top as IDisposable)?.Dispose();
                }
                else if (top.Current is IEnumerator inner)
                {
                    calls.Push(inner);
                }
                else
                {
                    waiting = WaitFor(top.Current);
                }
            }
        }
        catch (Exception e)
        {
            IsRunning = false;
            Log.Exception(e);
        }
        advancing = false;
        if (!IsRunning) DisposeCalls();
        return IsRunning;
    }

    static Func<bool> WaitFor(object? yielded)
    {
        switch (yielded)
        {
            case Task task:
                return () => task.IsCompleted;
            case Tween tween:
                return () => !tween.IsAlive;
            case FrameRoutine other:
                return () => !other.IsRunning;
            case Func<bool> condition:
                return condition;
            case float or double or int:
                double due = Clock.PreciseTime + Convert.ToDouble(yielded);
                return () => Clock.PreciseTime >= due;
            case null:
                int frame = Clock.FrameCount;
                return () => Clock.FrameCount > frame;
            default:
                throw new NotSupportedException($"A frame routine cannot wait for a {yielded.GetType().Name}.");
        }
    }

    void DisposeCalls()
    {
        while (calls.TryPop(out IEnumerator? call))
        {
            if (call is IDisposable disposable) Guard.Run(disposable.Dispose);
        }
    }
}
