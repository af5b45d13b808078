/*
 * Lends pooled labels, each given its text, position and scale again on every take because it may
 * have been used before. They go back only all together.
 */
namespace Ravok.Game;

/// <summary>Keeps the labels that count a group.</summary>
public static class PoolMgr_MergeTip
{
    static readonly TemplatePool<MergeTip> mergeTipList = new(() => PoolMgr.ObjectCanvas);

    public static MergeTip GetMergeTip(Vector3 position, string tipText)
    {
        MergeTip tip = mergeTipList.Get();
        tip.Refresh(tipText);
        tip.Transform.Position = position;
        tip.SetScaleSize();
        return tip;
    }

    public static void RecycleAllMergeTip() => mergeTipList.RecycleAll();
}
