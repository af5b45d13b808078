namespace Ravok.Engine;

/// <summary>
/// The list of resets that lets one process start the game twice: every class that keeps state in static fields adds the action that
/// puts them back to their first values.
/// </summary>
public static class StaticState
{
    static readonly List<Action> resets = [];

    public static void OnReset(Action reset)
    {
        lock (resets) resets.Add(reset);
    }

    /// <summary>For tests: destroys every object, then puts every registered class back to its state at process start.</summary>
    public static void ResetAll()
    {
        // First, since the last hooks of game code still reach for its managers.
        Scenes.Clear();
        Action[] all;
        lock (resets) all = [.. resets];
        foreach (Action reset in all) reset();
    }
}
