/*
 * Draws a gained article on a card and flies pooled copies of that card to the middle of their
 * parent. The static pool hands out an item and lists it as in flight; the caller starts it with
 * RefreshGainObjectMoveItem, which fills the card through the base class and runs the sequence. On
 * completion the item calls back, hides itself and returns to the pool. Only a listed item is
 * taken back, so it has to come from GetGainObjectMoveItem.
 */
namespace Ravok.Game;

/// <summary>The face of a card that shows something gained.</summary>
public abstract class GainObjectCard : BindableComponent
{
    const string Background = "gain_new_object_bg";
    const int FirstOtherThanSupplies = 100;

    [Authored] public Image itemBg = null!;

    /// <summary>Currencies and materials have a place of their own on the card: their pictures are smaller.</summary>
    [Authored] public Image icon = null!, suppliesIcon = null!;
    [Authored] public Label count = null!, monsterLevel = null!;

    /// <summary>The creature on it, if it is one.</summary>
    protected MonsterTableData? Fill(Article article)
    {
        MonsterTableData? monster = null;
        bool supplies = article.id < FirstOtherThanSupplies;
        // Ids below 100 are not looked up as monsters: 99 leaves monster null, 100 is the first
        // that can find a row.
        if (!supplies) TableDataMgr.TryGetSingleMonsterTableData(article.id, out monster);
        // Quality 3 asks for gain_new_object_bg_3; without a monster row the plain background is
        // used.
        itemBg.Sprite = SpriteAtlasUtil.LoadSprite(monster == null ? Background : $"{Background}_{monster.quality}", AtlasDef.Share);
        icon.Object.Active = !supplies;
        suppliesIcon.Object.Active = supplies;
        Image shown = supplies ? suppliesIcon : icon;
        shown.KeepAspect = true;
        shown.Sprite = SpriteAtlasUtil.GetObjectIcon(article.id, false);
        monsterLevel.Object.Active = monster != null;
        if (monster != null) monsterLevel.SetText(201000004, monster.grade);
        count.Text = $"x{article.count}";
        return monster;
    }
}

/// <summary>A card on its way to its place.</summary>
public sealed class GainObjectMoveItem : GainObjectCard
{
    [Authored] public WidgetGroup canvasGroup = null!;

    Action? callback;

    /// <summary>Flies to the middle of its parent, once around itself, and calls back there.</summary>
    public Sequence RefreshGainObjectMoveItem(Article article, float moveTime, Action callback)
    {
        this.callback = callback;
        Fill(article);
        return PlayAnimation(moveTime);
    }

    public Sequence PlayAnimation(float moveTime)
    {
        canvasGroup.Alpha = 1;
        // A reused item may still carry the rotation of its last flight, and the full turn has to
        // start from zero.
        Transform.LocalEuler = Vector3.Zero;
        Sequence flight = Tweens.Sequence()
            .Append(Transform.LocalMoveXTo(0, moveTime))
            .Join(Transform.LocalRotateTo(new(0, 360, 0), moveTime, full: true).SetEase(Ease.InOutCubic));
        flight.OnComplete(() =>
        {
            // The callback runs while the card is still visible and listed, so the pool cannot
            // hand this item out again during it.
            callback?.Invoke();
            canvasGroup.Alpha = 0;
            PoolMgr_GainObjectMoveItem.RecycleGainObjectMoveItem(this);
        });
        return flight;
    }
}

/// <summary>The cards in flight.</summary>
public static class PoolMgr_GainObjectMoveItem
{
    static readonly List<GainObjectMoveItem> gainObjectMoveItemList = [];
    static ComponentPool<GainObjectMoveItem>? gainObjectMoveItemPool;

    static PoolMgr_GainObjectMoveItem() => StaticState.OnReset(() =>
    {
        gainObjectMoveItemList.Clear();
        gainObjectMoveItemPool = null;
    });

    public static ComponentPool<GainObjectMoveItem> GainObjectMoveItemPool =>
        gainObjectMoveItemPool ??= new(ResMgr.Load<SceneObject>(nameof(GainObjectMoveItem))!.Get<GainObjectMoveItem>()!, PoolMgr.PoolRoot);

    public static GainObjectMoveItem GetGainObjectMoveItem()
    {
        GainObjectMoveItem item = GainObjectMoveItemPool.GetInstance();
        gainObjectMoveItemList.Add(item);
        return item;
    }

    /// <summary>Ignores what is not in flight any more.</summary>
    public static void RecycleGainObjectMoveItem(GainObjectMoveItem moveItem)
    {
        if (gainObjectMoveItemList.Remove(moveItem)) GainObjectMoveItemPool.RecycleInstance(moveItem);
    }

    public static void RecycleAllGainObjectMoveItem()
    {
        // The list is cleared only after the loop, since removing items one by one would change it
        // while it is enumerated.
        foreach (GainObjectMoveItem item in gainObjectMoveItemList) GainObjectMoveItemPool.RecycleInstance(item);
        gainObjectMoveItemList.Clear();
    }
}
