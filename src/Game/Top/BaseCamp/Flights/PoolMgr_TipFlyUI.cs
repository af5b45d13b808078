namespace Ravok.Game;

/// <summary>The icons that fly over the screen.</summary>
public static class PoolMgr_TipFlyUI
{
    static readonly TemplatePool<TipFlyUI> tips = new(() => PoolMgr.TipCanvas);

    public static ComponentPool<TipFlyUI> TipFlyUIPool => tips.Pool;

    public static TipFlyUI GetTipFlyUI() => tips.Get();

    public static void RecycleOneTipFlyUI(TipFlyUI tip) => tips.Recycle(tip);

    /// <summary>The icons go at once; whoever waits for them is told when they would have arrived.</summary>
    public static void RecycleAllTipFlyUI()
    {
        foreach (TipFlyUI tip in tips.Shown.ToArray()) tip.ArriveUnseen();
        tips.RecycleAll();
    }
}
