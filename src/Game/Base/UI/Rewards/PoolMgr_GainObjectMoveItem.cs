/*
 * Lends and takes back the flying cards through one static TemplatePool, which opens its pool
 * under PoolMgr.PoolRoot at first use and ignores a card no longer lent.
 */
namespace Ravok.Game;

/// <summary>The cards in flight.</summary>
public static class PoolMgr_GainObjectMoveItem
{
    static readonly TemplatePool<GainObjectMoveItem> cards = new(() => PoolMgr.PoolRoot);

    public static ComponentPool<GainObjectMoveItem> GainObjectMoveItemPool => cards.Pool;

    public static GainObjectMoveItem GetGainObjectMoveItem() => cards.Get();

    public static void RecycleGainObjectMoveItem(GainObjectMoveItem moveItem) => cards.Recycle(moveItem);

    public static void RecycleAllGainObjectMoveItem() => cards.RecycleAll();
}
