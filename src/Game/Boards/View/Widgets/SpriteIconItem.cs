/*
 * Lends board pictures from one shared pool and notes each loan in a ruin list or an other list.
 * The lists let one group be called back while the other stays on the board. A picture has to be
 * taken through one of the two public getters, because recycling goes by the lists.
 */
namespace Ravok.Game;

/// <summary>A picture of its own on the board.</summary>
public sealed class SpriteIconItem : Component
{
    [Authored] public SpriteRenderer sprite = null!;

    public void Init(int scale) => sprite.Transform.LocalScale = new(scale);
}

/// <summary>Keeps the pictures that nobody shows, and knows which of the others belong to ruins.</summary>
public static class PoolMgr_SpriteIconItem
{
    static readonly TemplatePool<SpriteIconItem> SpriteIconItemPool = new(() => PoolMgr.PoolRoot);
    static readonly List<SpriteIconItem> msRuinList = [], msOtherList = [];

    static PoolMgr_SpriteIconItem() => StaticState.OnReset(() =>
    {
        msRuinList.Clear();
        msOtherList.Clear();
    });

    public static SpriteIconItem GetRuinSpriteIconItem() => Get(msRuinList);

    public static SpriteIconItem GetOtherSpriteIconItem() => Get(msOtherList);

    public static void RecycleSpriteIconItem(SpriteIconItem target)
    {
        // Remove succeeds only for a picture that is still on loan, so recycling the same one
        // twice returns it to the pool once.
        if (msRuinList.Remove(target) || msOtherList.Remove(target)) SpriteIconItemPool.Recycle(target);
    }

    public static void RecycleAllRuinTipFlyUI() => RecycleAll(msRuinList);

    public static void RecycleAllOtherTipFlyUI() => RecycleAll(msOtherList);

    public static void RecycleAllSpriteIconItem()
    {
        RecycleAll(msRuinList);
        RecycleAll(msOtherList);
    }

    static SpriteIconItem Get(List<SpriteIconItem> list)
    {
        SpriteIconItem icon = SpriteIconItemPool.Get();
        list.Add(icon);
        return icon;
    }

    static void RecycleAll(List<SpriteIconItem> list)
    {
        foreach (SpriteIconItem icon in list) SpriteIconItemPool.Recycle(icon);
        // Without this, a later recall would return the same pictures to the pool again.
        list.Clear();
    }
}
