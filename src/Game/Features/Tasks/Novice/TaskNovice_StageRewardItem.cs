namespace Ravok.Game;

/// <summary>One article of a stage reward; grey once it is paid.</summary>
public sealed class TaskNovice_StageRewardItem : BindableComponent
{
    [Authored] public Image iconImg = null!;
    [Authored] public Label amountText = null!;

    public void RefreshRewardItem(Article article, bool received)
    {
        iconImg.ShowIcon(article.id);
        iconImg.Material = received ? ComUtil.GreyMaterial : null;
        amountText.ShowCount(article.count);
    }
}
