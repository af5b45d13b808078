namespace Ravok.Game;

/// <summary>Keeps the pictures that texts show of their items.</summary>
public static class PoolMgr_UIIconTip
{
    static readonly TemplatePool<UIIconTip> tips = new(() => PoolMgr.PoolRoot);

    public static ComponentPool<UIIconTip> UIIconTipPool => tips.Pool;

    public static UIIconTip GetUIIconTip() => tips.Get();

    public static void RecycleOneUIIconTip(UIIconTip tip) => tips.Recycle(tip);

    public static void RecycleAllUIIconTip() => tips.RecycleAll();

    /// <summary>For a link in a text whose id is an item's.</summary>
    public static void ShowLinkedItem(string linkId, Transform panel, Vector3 position)
    {
        RecycleAllUIIconTip();
        if (!int.TryParse(linkId, out int id)) return;
        UIIconTip tip = GetUIIconTip();
        tip.InitIconImage(id);
        tip.Transform.SetParent(panel, keepWorld: false);
        tip.Transform.Position = position;
        tip.Transform.LocalScale = Vector3.One;
    }
}
