/*
 * Lends board labels from one template pool, and keeps debug labels in a list of its own, so that
 * each kind goes back by its own methods.
 */
namespace Ravok.Game;

/// <summary>Keeps the words that rise from the board.</summary>
public static class PoolMgr_MeshTextGameLabel
{
    static readonly TemplatePool<MeshTextGameLabel> labels = new(() => PoolMgr.PoolRoot);

    /// <summary>From the same pool, but they outlast a change of the board.</summary>
    static readonly List<MeshTextGameLabel> debugLabels = [];

    static PoolMgr_MeshTextGameLabel() => StaticState.OnReset(debugLabels.Clear);

    public static MeshTextGameLabel GetMeshTextGameLabel() => labels.Get();

    public static void RecycleOneMeshTextGameLabel(MeshTextGameLabel label)
    {
        label.Clear();
        labels.Recycle(label);
    }

    public static void RecycleAllMeshTextGameLabel()
    {
        // Timers stop first: one still running would later recycle a label that is already back.
        foreach (MeshTextGameLabel label in labels.Shown) label.Clear();
        labels.RecycleAll();
    }

    public static MeshTextGameLabel GetDebugLabel()
    {
        MeshTextGameLabel label = labels.Pool.GetInstance();
        debugLabels.Add(label);
        return label;
    }

    public static void RecycleOneDebugLabel(MeshTextGameLabel label)
    {
        // A label missing from the list is ignored, so a second call can't return it twice.
        if (!debugLabels.Remove(label)) return;
        label.Clear();
        labels.Pool.RecycleInstance(label);
    }

    public static void RecycleAllDebugLabel()
    {
        // Walks a copy, because each call removes its label from the list.
        foreach (MeshTextGameLabel label in debugLabels.ToArray()) RecycleOneDebugLabel(label);
    }
}
