namespace Ravok.Game;

/// <summary>One thing in a battle chest, in the frame of its rarity.</summary>
public sealed class BattleChestRewardItem : BindableComponent
{
    [Authored] public Image qualityBox = null!, rewardIcon = null!;
    [Authored] public Label textCount = null!;

    public void Init(Article article)
    {
        qualityBox.Sprite = SpriteAtlasUtil.GetObjectBox(new ObjectInfo(article.id).Rarity);
        textCount.Text = $"x{article.count}";
        rewardIcon.SetSpriteWithSize(SpriteAtlasUtil.GetMapObjectSprite(article.id), 70, 70);
    }
}
