/*
 * Draws one day of the purchase streak for LimitedGiftPackageUI. The page calls Refresh and
 * SetDayText once when it makes the item, and later changes only the mask and the background as
 * the streak moves on.
 */
namespace Ravok.Game;

/// <summary>One day of a streak of purchases, with up to two rewards.</summary>
public sealed class LimitSignInRewardItem : BindableComponent
{
    [Authored] public Image rewardBg = null!, rewardIcon = null!, rewardMask = null!, extraRewardBg = null!, extraRewardIcon = null!, extraRewardMask = null!;
    [Authored] public Label rewardCount = null!, extraRewardCount = null!, dayText = null!;

    public void Refresh(List<Article> articleList)
    {
        // An empty list hides both rewards; the second place is used only for a list of exactly
        // two.
        rewardBg.Object.Active = articleList.Count > 0;
        extraRewardBg.Object.Active = articleList.Count == 2;
        if (articleList.Count > 0) Show(articleList[0], rewardIcon, rewardCount);
        if (articleList.Count == 2) Show(articleList[1], extraRewardIcon, extraRewardCount);
    }

    /// <summary>Marks the day as rewarded.</summary>
    public void SetMask(bool isShow) => rewardMask.Object.Active = extraRewardMask.Object.Active = isShow;

    /// <summary>
    /// Both rewards of a day share one background, which sets the current day apart from the
    /// others.
    /// </summary>
    public void RefreshRewardBg(bool isCurrentDay) =>
        rewardBg.Sprite = extraRewardBg.Sprite = SpriteAtlasUtil.LoadSprite(isCurrentDay ? "gift_sign_bg_1" : "gift_sign_bg_2", AtlasDef.Shop);

    public void SetDayText(string day) => dayText.Text = day;

    static void Show(Article reward, Image icon, Label count)
    {
        icon.ShowIcon(reward.id);
        count.Text = $"{reward.count}";
    }
}
