using System.Collections.Concurrent;

namespace Ravok.Game;

/// <summary>The one way from another thread onto the main thread.</summary>
[UpdateOrder(-200)]
public sealed class ThreadUtil : Component
{
    static readonly ConcurrentQueue<Action> actionList = new();

    static ThreadUtil() => StaticState.OnReset(actionList.Clear);

    internal static bool HasWork => !actionList.IsEmpty;

    /// <summary>Runs the action in the main thread's next drain; callable from any thread.</summary>
    public static void QueueActionToMainThread(Action? action)
    {
        if (action == null)
        {
            Log.Error("$子线程向主线程加入事件为空");
            return;
        }

        actionList.Enqueue(action);
    }

    /// <summary>An action that fails ends this frame's drain; the engine reports it and the rest runs in the next frame.</summary>
    protected override void Update()
    {
        while (actionList.TryDequeue(out Action? action)) action();
    }
}
