/*
 * Lends board icons from one shared pool and clears an icon's animation when it goes back, in a
 * full recall before the pool takes the icons.
 */
namespace Ravok.Game;

/// <summary>The icons that fly over the board.</summary>
public static class PoolMgr_TipFlyWorld
{
    static readonly TemplatePool<TipFlyWorld> tips = new(() => PoolMgr.PoolRoot);

    public static ComponentPool<TipFlyWorld> TipFlyWorldPool => tips.Pool;

    public static TipFlyWorld GetTipFlyWorld() => tips.Get();

    public static void RecycleOneTipFlyWorld(TipFlyWorld tip)
    {
        if (tips.Recycle(tip)) tip.ClearAnimation();
    }

    public static void RecycleAllTipFlyWorld()
    {
        foreach (TipFlyWorld tip in tips.Shown) tip.ClearAnimation();
        tips.RecycleAll();
    }
}
