/*
 * Draws one reward in several settings: tagged on an offer, greyed when the bonus is lost, or
 * glowing while it waits to be collected. The refresh methods set picture, count and type and stop
 * earlier animations, so the Play methods have to be called after them. The tag's text is faded
 * separately from its skeleton, through FadeTag.
 */
namespace Ravok.Game;

public enum ExploreTaskRewardType
{
    Common = 0,
    Extra = 1,
}

public enum ExploreTaskRewardSize
{
    Small = 0,
    Large = 1,
}

/// <summary>One find of an exploration; a bonus has a golden frame and a tag.</summary>
public sealed class ExploreTaskRewardItem : BindableComponent
{
    const float frameTime = MiracleLooks.FrameTime;

    [Authored] public ExploreTaskRewardSize size;
    [Authored] public Image background = null!, icon = null!;
    [Authored] public Label countText = null!, extraSkeText = null!;
    [Authored] public SceneObject greyCover = null!, extraLabel = null!;

    /// <summary>The light behind a find that waits, its stars, and the tag that springs up on a card.</summary>
    [Authored] public PuppetGraphic item_ske = null!, star_ske = null!, extra_ske = null!;

    /// <summary>
    /// Set by RefreshRewardItem alone; the grey cover and the waiting animation depend on it.
    /// </summary>
    public ExploreTaskRewardType type;
    /// <summary>
    /// True from the tag's entrance until its exit or the next refresh, so that a card plays the
    /// exit only where a tag came in.
    /// </summary>
    public bool playerExtraAnimation;

    /// <summary>A task's offer, its bonus tagged.</summary>
    public static void ShowOffer(List<ExploreTaskRewardItem> items, ExploreTaskGameData task, bool bonusLost) =>
        Slots.Fill(items, task.TaskAllRewardList.Count,
            (item, i) => item.RefreshRewardItem(task.TaskAllRewardList[i], i >= task.BaseRewardCount, true, bonusLost));

    public void RefreshRewardItem(Article article, bool isExtraReward, bool isShowExtraText, bool isShowGreyImg)
    {
        // Clears the animations of the slot's previous reward before the new look is set.
        RefreshUnBgRewardItem(article);
        type = isExtraReward ? ExploreTaskRewardType.Extra : ExploreTaskRewardType.Common;
        // A large bonus gives "explore_reward_extra_large", a small common find
        // "explore_reward_small".
        string frame = $"explore_reward_{(isExtraReward ? "extra_" : "")}{(size == ExploreTaskRewardSize.Large ? "large" : "small")}";
        background.Sprite = SpriteAtlasUtil.LoadSprite(frame, AtlasDef.Explore);
        // Reads type, which therefore has to be set first.
        RefreshRewardItemGrey(isShowGreyImg);
        extraLabel.Active = isExtraReward && isShowExtraText;
    }

    /// <summary>Leaves the frame as the layout has it.</summary>
    public void RefreshUnBgRewardItem(Article article)
    {
        playerExtraAnimation = item_ske.Object.Active = star_ske.Object.Active = extra_ske.Object.Active = false;
        icon.ShowIcon(article.id);
        countText.ShowCount(article.count);
    }

    /// <summary>
    /// A common find stays uncovered even when isGrey is true, since only the bonus can be lost.
    /// </summary>
    public void RefreshRewardItemGrey(bool isGrey) => greyCover.Active = isGrey && type == ExploreTaskRewardType.Extra;

    public void PlayInUnlockedTaskAnim()
    {
        (playerExtraAnimation, extraLabel.Active, extraSkeText.Alpha) = (true, false, 0);
        // The entrance plays once and then hands over to the idle loop.
        extra_ske.PlayOnce("in", () => extra_ske.Puppet.Play(0, "idle", true));
        FadeTag(1, 5);
    }

    public void PlayOutUnlockedTaskAnim()
    {
        playerExtraAnimation = false;
        extra_ske.PlayOnce("out");
        FadeTag(0, 10);
    }

    public void PlayerUnReceivedTaskAnim()
    {
        // A bonus plays "idle2" and "xingxing2", a common find "idle1" and "xingxing1".
        int animIndex = type == ExploreTaskRewardType.Extra ? 2 : 1;
        item_ske.Object.Active = star_ske.Object.Active = true;
        item_ske.Puppet.Play(0, $"idle{animIndex}", true);
        star_ske.Puppet.Play(0, $"xingxing{animIndex}", true);
    }

    void FadeTag(float alpha, int frames)
    {
        // An exit may begin while the entrance still fades; without this both would drive the same
        // alpha.
        Tweens.Kill(extraSkeText);
        extraSkeText.FadeTo(alpha, frames * frameTime);
    }
}
