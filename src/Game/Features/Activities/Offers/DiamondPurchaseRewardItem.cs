/*
 * Shows one reward of a bundle with its frame, icon, level and count, and opens its details on a
 * click. Panels call Show with their row of slots, which converts the rewards and refreshes a slot
 * for each.
 */
namespace Ravok.Game;

/// <summary>One thing in a bundle. A touch tells what it is.</summary>
public sealed class DiamondPurchaseRewardItem : BindableComponent
{
    const float Border = 20;

    [Authored] public Image icon = null!, rarity = null!;
    [Authored] public Label level = null!, count = null!;

    int id;

    public static void Show(DiamondPurchaseRewardItem[] row, IEnumerable<Config.Item> rewards) =>
        Slots.Fill(row, ActivityUtil.Articles(rewards), (slot, reward) => slot.Refresh(reward));

    public void Refresh(Article article)
    {
        // Also stores the id, which the click handler reads at the moment of the click, so it
        // follows the latest refresh.
        ObjectInfo info = ComUtil.GetMapObjectInfo(id = article.id);
        Get<Image>()!.Sprite = SpriteAtlasUtil.GetObjectBox(info.Rarity);
        level.Object.Active = info.Level > 0;
        level.SetText(RewardLooks.TextLevel, info.Level);
        count.ShowCount(article.count);
        // Leaves a margin by shrinking both sides: a slot of 100 by 100 gets an icon of 80 by 80.
        icon.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(info, false), Rect.Size - new Vector2(Border));
        rarity.Object.Active = info.IsEgg || info.IsMonster;
        rarity.Sprite = SpriteAtlasUtil.GetObjectRarity(info.Rarity);
    }

    protected override void OnCreated() => Get<Button>()!.Clicked += () => ComUtil.ShowItemDetailUI(id);
}
