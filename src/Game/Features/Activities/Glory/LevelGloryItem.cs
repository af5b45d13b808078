/*
 * Draws one row of the level road from its table data and the player's level. Clicks on its three
 * gift cells are passed up through a single event, which the panel turns into a claim.
 */
namespace Ravok.Game;

/// <summary>One level of the road, with its free gift and one or two paid ones.</summary>
public sealed class LevelGloryItem : APScrollViewItem
{
    const string LevelBackground_Unlocked = "glory_level_fg", LevelBackground_Locked = "glory_level_bg";

    [Authored] public LevelGloryRewardItem generalRewardItem = null!, advancedRewardItem1 = null!, advancedRewardItem2 = null!;
    [Authored] public SceneObject slider_Top = null!, slider_bottom = null!;
    [Authored] public Image levelBackground = null!;
    [Authored] public Label levelLimitText = null!;

    public Action<LevelGloryRewardItem>? Event_LevelGloryItemBeClick;

    public void Refresh(LevelGloryRewardTableData data)
    {
        int level = PlayerModel.GameData.Level;
        levelLimitText.Text = $"{data.unlockLevel}";
        // The line is lit up to the player's level: at level 5, row 4 has both halves lit, row 5
        // only the top one.
        slider_Top.Active = data.unlockLevel <= level;
        slider_bottom.Active = data.unlockLevel < level;
        levelBackground.Sprite = ActivityUtil.Frame(slider_Top.Active ? LevelBackground_Unlocked : LevelBackground_Locked);
        generalRewardItem.Show(data.freeReward, data);
        // With two paid gifts the second goes here and the first into the other cell. A single one
        // uses only the other cell, and any other number hides both.
        advancedRewardItem1.Show(data.rechargeReward is [_, var second] ? second : null, data);
        advancedRewardItem2.Show(data.rechargeReward.Length is 1 or 2 ? data.rechargeReward[0] : null, data);
    }

    protected override void OnCreated()
    {
        foreach (LevelGloryRewardItem cell in new[] { generalRewardItem, advancedRewardItem1, advancedRewardItem2 })
            cell.Event_ItemButtonBeClick += clicked => Event_LevelGloryItemBeClick?.Invoke(clicked);
    }
}
