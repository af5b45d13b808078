/*
 * Shows one reward of the creature pack and opens its details on a click. Level and rarity come
 * from the map object table.
 */
namespace Ravok.Game;

/// <summary>A creature of the pack, in a bubble of its rarity.</summary>
public sealed class MonsterPackageItem : BindableComponent
{
    /// <summary>
    /// Used for a reward without a row in the map object table, which has no rarity of its own
    /// there; its level is hidden too.
    /// </summary>
    const int RarityOfSupplies = 5;

    [Authored] public Image qualityFrameBox = null!, iconImage = null!, qualityTagImage = null!;
    [Authored] public Label levelText = null!;

    int id;

    public void Refresh(Article article)
    {
        levelText.Object.Active = TableDataMgr.TryGetSingleMapObjectTableData(id = article.id, out MapObjectTableData? row);
        if (row != null) levelText.SetText(RewardLooks.TextLevel, row.level);
        int rarity = row?.rarity ?? RarityOfSupplies;
        qualityFrameBox.Sprite = ActivityUtil.Frame($"monster_gift_bubble_{rarity}");
        qualityTagImage.Sprite = SpriteAtlasUtil.GetObjectRarity(rarity);
        iconImage.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(id, false), 138, 122);
    }

    protected override void OnCreated() => Get<Button>()!.Clicked += () => ComUtil.ShowItemDetailUI(id);
}
