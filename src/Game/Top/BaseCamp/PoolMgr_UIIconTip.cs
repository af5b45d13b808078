namespace Ravok.Game;

/// <summary>Keeps the pictures that texts show of their items.</summary>
public static class PoolMgr_UIIconTip
{
    static readonly TemplatePool<UIIconTip> tips = new(() => PoolMgr.PoolRoot);

    public static ComponentPool<UIIconTip> UIIconTipPool => tips.Pool;

    public static UIIconTip GetUIIconTip() => tips.Get();

    public static void RecycleOneUIIconTip(UIIconTip tip) => tips.Recycle(tip);

    public static void RecycleAllUIIconTip() => tips.RecycleAll();
}
