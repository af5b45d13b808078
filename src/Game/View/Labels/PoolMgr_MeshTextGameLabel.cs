/*
 * Hands out floating labels from one shared pool and takes them back singly or all at once,
 * clearing each label before the pool gets it so no old words return.
 */
namespace Ravok.Game;

/// <summary>Keeps the words that rise from the board.</summary>
public static class PoolMgr_MeshTextGameLabel
{
    static readonly TemplatePool<MeshTextGameLabel> labels = new(() => PoolMgr.PoolRoot);

    public static MeshTextGameLabel GetMeshTextGameLabel() => labels.Get();

    public static void RecycleOneMeshTextGameLabel(MeshTextGameLabel label)
    {
        label.Clear();
        labels.Recycle(label);
    }

    public static void RecycleAllMeshTextGameLabel()
    {
        foreach (MeshTextGameLabel label in labels.Shown) label.Clear();
        labels.RecycleAll();
    }
}
