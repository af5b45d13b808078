namespace Ravok.Game;

/// <summary>Keeps the dust of cleared ruins.</summary>
public static partial class PoolMgr_ClearRuinEffect
{
    public static void RecycleAllClearRuinEffect() { }
}
