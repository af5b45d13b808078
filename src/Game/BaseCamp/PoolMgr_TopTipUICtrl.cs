namespace Ravok.Game;

/// <summary>Keeps the banners at the top of the screen.</summary>
public static partial class PoolMgr_TopTipUICtrl
{
    public static void RecycleAllTopTipUICtrl() { }
}
