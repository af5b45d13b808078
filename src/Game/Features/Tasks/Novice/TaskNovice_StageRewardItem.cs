namespace Ravok.Game;

/// <summary>One article of a stage reward; grey once it is paid.</summary>
public sealed class TaskNovice_StageRewardItem : BindableComponent
{
    [Authored] public Image iconImg = null!;
    [Authored] public Label amountText = null!;

    public void RefreshRewardItem(Article article, bool received)
    {
        iconImg.Sprite = SpriteAtlasUtil.GetObjectIcon(article.id, false);
        iconImg.Material = received ? ComUtil.GreyMaterial : null;
        amountText.Text = $"x{article.count}";
    }
}
