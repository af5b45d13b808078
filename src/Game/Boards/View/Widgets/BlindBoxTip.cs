namespace Ravok.Game;

/// <summary>Shows what a blind box may hold, in a glass ball over it.</summary>
public sealed class BlindBoxTip : Component
{
    static readonly Vector2 room = new(84);

    [Authored] public SpriteRenderer spriteIcon = null!;

    public void Init(int id) => spriteIcon.SetSpriteWithSize(SpriteAtlasUtil.GetMapObjectSprite(id), room);
}

/// <summary>Keeps the balls that no box shows.</summary>
public static class PoolMgr_BlindBoxTip
{
    static readonly TemplatePool<BlindBoxTip> BlindBoxTipPool = new(() => PoolMgr.PoolRoot);

    public static BlindBoxTip GetBlindBoxTip() => BlindBoxTipPool.Get();

    public static void RecycleOneBlindBoxTip(BlindBoxTip tip) => BlindBoxTipPool.Recycle(tip);

    public static void RecycleAllBlindBoxTip() => BlindBoxTipPool.RecycleAll();
}
