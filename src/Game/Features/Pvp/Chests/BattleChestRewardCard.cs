/*
 * Shows one offer of a battle chest with icon, rarity, level, name and count, and marks whether it
 * is chosen.
 */
namespace Ravok.Game;

/// <summary>One of the things that a battle chest offers.</summary>
public sealed class BattleChestRewardCard : BindableComponent
{
    [Authored] public Image imgQualityMark = null!, imgRewardItem = null!;
    [Authored] public Label textLv = null!, textName = null!, textCount = null!;
    [Authored] public SceneObject bg = null!, bgSelected = null!, selectEffect = null!;
    [Authored] public Button btnCard = null!;

    public Article? article;

    public void Init(Article article)
    {
        // Kept because the selection window reads the choice from the clicked card.
        this.article = article;
        ObjectInfo info = new(article.id);
        imgQualityMark.SetSpriteWithSize(SpriteAtlasUtil.GetObjectRarity(info.Rarity), 25, 25);
        imgRewardItem.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(info, false), 90, 90);
        textLv.SetText(RewardLooks.TextLevel, info.Level);
        textCount.Text = $"x{article.count}";
        textName.Text = info.Name;
    }

    public void SetSelected(bool selected)
    {
        // Exactly one of the two backgrounds is visible, so both have to change together.
        selectEffect.Active = bgSelected.Active = selected;
        bg.Active = !selected;
    }
}
