/*
 * Lends out pointers from a pool; they come back through TaskSearchTip.ClearSearchTip, which also
 * undoes their bindings.
 */
namespace Ravok.Game;

/// <summary>The pointers that show where a task can be done.</summary>
public static class PoolMgr_TaskSearchTip
{
    static readonly TemplatePool<TaskSearchTip> taskSearchTipPool = new(() => PoolMgr.PoolRoot);

    public static IReadOnlyList<TaskSearchTip> taskSearchTipList => taskSearchTipPool.Shown;

    public static TaskSearchTip GetTaskSearchTip()
    {
        TaskSearchTip tip = taskSearchTipPool.Get();
        tip.Transform.LocalScale = Vector3.One;
        // A reused pointer may still have the turn that Tilt gave it.
        tip.Transform.LocalEuler = Vector3.Zero;
        return tip;
    }

    public static void RecycleOneTaskSearchTip(TaskSearchTip tip) => taskSearchTipPool.Recycle(tip);

    public static void RecycleAllTaskSearchTip()
    {
        // Walks a copy, because clearing a pointer takes it out of the shown list.
        foreach (TaskSearchTip tip in taskSearchTipList.ToList()) tip.ClearSearchTip();
    }
}
