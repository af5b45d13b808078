/*
 * Lends out banners from one shared template pool whose root is asked for through a delegate; a
 * banner recycles itself here after sliding back out.
 */
namespace Ravok.Game;

/// <summary>Keeps the banners at the top of the screen.</summary>
public static class PoolMgr_TopTipUICtrl
{
    static readonly TemplatePool<TopTipUICtrl> tips = new(() => PoolMgr.PoolRoot);

    public static ComponentPool<TopTipUICtrl> TopTipUICtrlPool => tips.Pool;

    public static TopTipUICtrl GetTopTipUICtrl() => tips.Get();

    public static void RecycleOneTopTipUICtrl(TopTipUICtrl tip) => tips.Recycle(tip);

    public static void RecycleAllTopTipUICtrl() => tips.RecycleAll();
}
