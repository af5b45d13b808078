namespace Ravok.Engine;

/// <summary>The lists of components that a frame calls: only those whose type overrides the hook, and only while they are on.</summary>
static class FrameHooks
{
    public static ComponentRoster<Component> Starting { get; private set; } = new();
    public static OrderedRosters Updating { get; private set; } = new();
    public static OrderedRosters LateUpdating { get; private set; } = new();

    /// <summary>Runs the start hooks now due, and those of what they create.</summary>
    public static void RunStarts()
    {
        // A start hook that creates its own like for ever must not hold the frame: after some rounds the rest waits for the next one.
        for (int round = 0; round < 32 && Starting.Count > 0; round++)
        {
            ReadOnlySpan<Component?> due = Starting.Current();
            for (int i = 0; i < due.Length; i++)
            {
                if (due[i] is not { } component) continue;
                Starting.Remove(component);
                component.Start();
            }
        }
    }

    public static void RunUpdates()
    {
        foreach (ComponentRoster<Component> roster in Updating.InOrder) Run(roster.Current(), late: false);
    }

    public static void RunLateUpdates()
    {
        foreach (ComponentRoster<Component> roster in LateUpdating.InOrder) Run(roster.Current(), late: true);
    }

    public static void Reset()
    {
        Starting = new();
        Updating = new();
        LateUpdating = new();
    }

    /// <summary>One guard around the whole walk instead of one for each callee; after an error the walk goes on with the next.</summary>
    static void Run(ReadOnlySpan<Component?> components, bool late)
    {
        int next = 0;
        while (next < components.Length)
        {
            try
            {
                while (next < components.Length)
                {
                    Component? component = components[next++];
                    if (late) component?.LateUpdate();
                    else component?.Update();
                }
            }
            catch (Exception e)
            {
                Log.Exception(e, components[next - 1]);
            }
        }
    }
}

/// <summary>One roster for each value of <see cref="UpdateOrderAttribute"/>.</summary>
sealed class OrderedRosters
{
    int[] orders = [];
    ComponentRoster<Component>[] rosters = [];

    /// <summary>Replaced, never changed, so that a walk over it may meet components with an order not seen before.</summary>
    public ComponentRoster<Component>[] InOrder => rosters;

    public ComponentRoster<Component> this[int order]
    {
        get
        {
            int index = Array.BinarySearch(orders, order);
            if (index >= 0) return rosters[index];
            index = ~index;
            orders = [.. orders[..index], order, .. orders[index..]];
            rosters = [.. rosters[..index], new(), .. rosters[index..]];
            return rosters[index];
        }
    }
}
