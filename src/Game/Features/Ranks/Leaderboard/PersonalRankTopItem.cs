/*
 * Fills the strip above the leaderboard and the reward blocks in it. RefreshPersonalTopItem takes
 * the season from LeaderboardModel.personData and the trophies from PlayerModel, then has one
 * SeasonRewardBlock show what the trophies earn and another what the place earns. The blocks
 * answer whether they had anything to show, and those answers switch the dividing line and the
 * notices. A block puts its rewards into fixed LeaderRewardItems, or into a scroll view when there
 * are too many.
 */
namespace Ravok.Game;

/// <summary>The player's own season, above the leaderboard: his rank, and what he would win if it ended now.</summary>
public sealed class PersonalRankTopItem : BindableComponent
{
    const int TextSeasonEndsIn = 205000025;

    [Authored] public Label countdownText = null!, playerNameText = null!, trophyText = null!, noRewardsText = null!;
    [Authored] public Image playerRank = null!;
    [Authored] public Button tipsButton = null!;
    [Authored] public SceneObject haveRewards = null!, splitLine = null!, canNotReceive = null!;
    [Authored] public SeasonRewardBlock rankReward = null!, rankingReward = null!;

    public static void CountToSeasonEnd(Label label, string before)
    {
        PersonLeaderboardData? season = LeaderboardModel.personData;
        // Without a season the id falls back to 0. The label is visible only while the end timer
        // runs, and GetOrAdd below reuses its Countdown on repeated calls.
        label.Object.Active = TimerMgr.GetTimerStatus(season?.endPersonTimer ?? 0) == TimerStatus.Running;
        if (label.Object.Active)
            label.Object.GetOrAdd<Countdown>()
                .RunTo(TimerMgr.GetEndTimeToMillsecond(season!.endPersonTimer), left => before + ComUtil.ConverTimestampToCountdown(left));
    }

    public void RefreshPersonalTopItem()
    {
        PersonLeaderboardData? board = LeaderboardModel.personData;
        int trophies = PlayerModel.GameData.PvpScore;
        CountToSeasonEnd(countdownText, L10Mgr.GetText(TextSeasonEndsIn));
        playerRank.Sprite = SpriteAtlasUtil.GetRankIconByTrophy(trophies);
        (playerNameText.Text, trophyText.Text) = (PlayerModel.AccountData.nickName, $"{trophies}");

        bool forRank = rankReward.Show(TableDataMgr.GetSingleRankTableDataByTrophy(trophies)?.seasonReward);
        // userIndex counts from 0 and places from 1, so index 4 looks up place 5. Without a season
        // or a row of his own the block gets null and hides.
        bool forPlace = rankingReward.Show(
            board is { isHasUser: true } ? TableDataMgr.GetSingleRankingRewardsTableDataByPlayerRank(board.userIndex + 1)?.seasonReward : null);
        (haveRewards.Active, splitLine.Active) = (forRank || forPlace, forRank && forPlace);
        // True without a season as well as with no fights. It takes precedence over the notice
        // below, which therefore appears only to a player who has fought and still wins nothing.
        canNotReceive.Active = board is not { fightTimes: > 0 };
        noRewardsText.Object.Active = !canNotReceive.Active && !haveRewards.Active;
    }

    protected override void OnCreated() => tipsButton.Clicked += () => UIMgr.ShowUI<SeasonRewardsPreviewUICtrl>();
}

/// <summary>A few rewards in fixed places, or more of them in a list that scrolls.</summary>
public sealed class SeasonRewardBlock : BindableComponent
{
    [Authored] public SceneObject notSvReward = null!;
    [Authored] public List<LeaderRewardItem> rewardItems = [];
    [Authored] public APScrollView rewardSv = null!;

    /// <summary>
    /// Kept in a field because the scroll view's refresh handler reads it whenever it fills a cell.
    /// </summary>
    Article[] rewards = [];

    /// <summary>Without rewards it hides, and answers false.</summary>
    public bool Show(Article[]? promised)
    {
        rewards = promised ?? [];
        Object.Active = rewards.Length > 0;
        // With four fixed places, four rewards use them and five go to the scroll view.
        notSvReward.Active = rewards.Length <= rewardItems.Count;
        rewardSv.Object.Active = !notSvReward.Active;
        // The condition also switches the place on or off: with two rewards and four places, the
        // last two go dark and are not filled.
        for (int i = 0; i < rewardItems.Count; i++)
            if (rewardItems[i].Object.Active = i < rewards.Length) rewardItems[i].RefreshRewardItem(rewards[i]);
        if (!rewardSv.Object.Active) return Object.Active;

        if (!rewardSv.IsInitailized) rewardSv.Initialize(true);
        // Assigned and not added, so showing the block again replaces the handler. It has to be in
        // place before Refresh asks for cells.
        rewardSv.Event_OnRefreshScrollViewItem = (cell, i) => cell.Get<LeaderRewardItem>()!.RefreshRewardItem(rewards[i]);
        rewardSv.Refresh(rewards.Length, true);
        return true;
    }
}

/// <summary>One reward of a season.</summary>
public sealed class LeaderRewardItem : BindableComponent
{
    [Authored] public Image icon = null!;
    [Authored] public Label countText = null!;

    public void RefreshRewardItem(Article article) => (icon.Sprite, countText.Text) = (SpriteAtlasUtil.GetObjectIcon(article.id, false), $"x{article.count}");
}
