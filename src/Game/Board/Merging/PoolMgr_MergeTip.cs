namespace Ravok.Game;

/// <summary>Keeps the labels that count a group.</summary>
public static partial class PoolMgr_MergeTip
{
    public static void RecycleAllMergeTip() { }
}
