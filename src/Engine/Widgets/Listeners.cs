namespace Ravok.Engine;

/// <summary>Raises events whose listeners are game code: each is called by itself, so one that fails does not silence the others.</summary>
static class Listeners
{
    public static void Call(Action? all)
    {
        foreach (Action listener in Delegate.EnumerateInvocationList(all)) Guard.Run(listener);
    }

    public static void Call<T>(Action<T>? all, T argument)
    {
        foreach (Action<T> listener in Delegate.EnumerateInvocationList(all)) Guard.Run(listener, argument);
    }
}
