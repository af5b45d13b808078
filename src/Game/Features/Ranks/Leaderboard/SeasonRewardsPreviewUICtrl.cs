/*
 * Lists the season's rewards twice, by rank and by place. On each showing OnShow reads both
 * tables, gets a SeasonRewardItem for each entry through Entry, and lets the item write its range,
 * its rewards and its highlight. Items from an earlier showing are filled again, so the lists do
 * not grow when the window is reopened.
 */
namespace Ravok.Game;

/// <summary>What every rank and every place wins at the end of a season.</summary>
public sealed class SeasonRewardsPreviewUICtrl : UIBase
{
    [Authored] public Transform panel = null!, stageRewardItemsParent = null!, rankRewardItemsParent = null!;
    [Authored] public Button closeButton = null!;

    public override void OnCreate() => closeButton.Clicked += Close;

    public override void OnShow()
    {
        panel.Appear();
        // Grouping keeps the descending order of ids. If rows 4, 5 and 6 share a rankRange, the
        // group runs 6, 5, 4, so Last below gives the lowest row with its rewards and First gives
        // the upper limit.
        var tiers = TableDataMgr.GetAllRankTableData().OrderByDescending(row => row.id).GroupBy(row => row.rankRange);
        foreach (var (index, rows) in tiers.Index())
            Entry(stageRewardItemsParent, "LeaderboardStageRewardItem", index).Init4StageReward(index, rows.Last(), (int)rows.First().needTrophy.max);
        foreach (var (index, band) in TableDataMgr.GetAllRankingRewardsTableData().Index())
            Entry(rankRewardItemsParent, "LeaderboardRankRewardItem", index).Init4RankReward(band);
    }

    public void Close() => this.Close(panel, 0.1f);

    /// <summary>
    /// Takes the child already at that index and clones the template only past the end, so the
    /// position in the list decides which item is reused.
    /// </summary>
    static SeasonRewardItem Entry(Transform list, string template, int index) =>
        (index < list.Children.Count ? list.Children[index].Object : Scenes.Clone(ResMgr.Load<SceneObject>(template)!, list)).Get<SeasonRewardItem>()!;
}

/// <summary>A rank or a band of places with its rewards; the player's own is lit.</summary>
public sealed class SeasonRewardItem : BindableComponent
{
    [Authored] public SceneObject bgBlue = null!, itemTemplate = null!;
    [Authored] public Label textNo = null!;
    /// <summary>
    /// May be missing: Init4RankReward does not use it, and Init4StageReward skips the picture when
    /// it is null.
    /// </summary>
    [Authored] public Image? imgStageIcon;
    [Authored] public Transform itemsParent = null!;

    /// <param name="tbData">The rank's lowest row.</param>
    /// <param name="max">Where its highest row ends.</param>
    public void Init4StageReward(int index, RankTableData tbData, int max)
    {
        int min = (int)tbData.needTrophy.min, trophies = PlayerModel.GameData.PvpScore;
        imgStageIcon?.SetSpriteWithSize(SpriteAtlasUtil.GetRankIconByTrophy(min), 60, 50);
        // The first entry is the highest rank and is written open-ended, such as 3000+, while
        // others read like 2000-2999. For the highlight both ends belong to the range.
        Show(index == 0 ? $"{min}+" : $"{min}-{max}", min <= trophies && trophies <= max, tbData.seasonReward);
    }

    public void Init4RankReward(RankingRewardsTableData tbData)
    {
        (int min, int max) = ((int)tbData.rankingRange.min, (int)tbData.rankingRange.max);
        int place = LeaderboardModel.GetPlayerRanking((uint)PlayerModel.AccountData.userId);
        // A band of a single place is written as one number: 1 to 1 gives 1, and 4 to 10 gives
        // 4-10.
        Show(min == max ? $"{min}" : $"{min}-{max}", min <= place && place <= max, tbData.seasonReward);
    }

    void Show(string range, bool own, Article[]? rewards)
    {
        (textNo.Text, bgBlue.Active) = (range, own);
        // Fill reuses the icons already there and hides the surplus, so null rewards leave the row
        // without icons.
        RewardIcons.Fill(itemsParent, itemTemplate, rewards, new(42, 40), "x");
    }
}
