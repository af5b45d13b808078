namespace Ravok.Game;

/// <summary>What explorers have brought, in the report on the player's absence.</summary>
public sealed class ReportGoodNews_MiracleItem : APScrollViewItem
{
    [Authored] public Image rewardIcon = null!;
    [Authored] public Label rewardCount = null!;

    public void Refresh(Article reward)
    {
        rewardIcon.Sprite = SpriteAtlasUtil.GetObjectIcon(reward.id, false);
        rewardCount.Text = $"x{reward.count}";
    }
}
