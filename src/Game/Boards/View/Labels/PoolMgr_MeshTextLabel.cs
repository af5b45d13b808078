/*
 * Lends labels for the tip canvas from a template pool, and stops their motion before they go
 * back.
 */
namespace Ravok.Game;

/// <summary>Keeps the amounts that rise over the windows.</summary>
public static class PoolMgr_MeshTextLabel
{
    static readonly TemplatePool<MeshTextLabel> labels = new(() => PoolMgr.TipCanvas);

    public static MeshTextLabel GetMeshTextLabel() => labels.Get();

    public static void RecycleOneMeshTextLabel(MeshTextLabel label)
    {
        // Ends the timer too, or a label returned early would be recycled again.
        label.Clear();
        labels.Recycle(label);
    }

    public static void RecycleAllMeshTextLabel()
    {
        foreach (MeshTextLabel label in labels.Shown) label.Clear();
        labels.RecycleAll();
    }
}
