namespace Ravok.Engine;

/// <summary>Actions that wait for game time to pass and die with their owner.</summary>
static class DelayedCalls
{
    static readonly List<Call> calls = [];

    static DelayedCalls() => StaticState.OnReset(calls.Clear);

    /// <summary>Replaces the owner's earlier call of the same name.</summary>
    public static void Add(EngineObject owner, string name, float seconds, Action action)
    {
        Cancel(owner, name);
        calls.Add(new(owner, name, Clock.PreciseTime + seconds, action));
    }

    /// <param name="name">Null cancels all of the owner's calls.</param>
    public static void Cancel(EngineObject owner, string? name)
    {
        for (int i = calls.Count - 1; i >= 0; i--)
            if (ReferenceEquals(calls[i].Owner, owner) && (name is null || calls[i].Name == name)) calls.RemoveAt(i);
    }

    public static void Run()
    {
        if (calls.Count == 0) return;
        List<Call> due = ListPool<Call>.Take();
        foreach (Call call in calls)
            if (call.Due <= Clock.PreciseTime) due.Add(call);
        foreach (Call call in due)
        {
            // Another one's action may have cancelled or replaced it.
            if (calls.Remove(call) && !call.Owner.IsDestroyed) Guard.Run(call.Action);
        }
        ListPool<Call>.Return(due);
    }

    sealed record Call(EngineObject Owner, string Name, double Due, Action Action);
}
