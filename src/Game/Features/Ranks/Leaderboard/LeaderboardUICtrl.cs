/*
 * Shows the player and guild leaderboards on two tabs, with buttons that lead to the player's own
 * row and a popup for other players. Choose records the tab and calls RefreshUI, which
 * LeaderboardModel also calls when a new player ranking arrives. ShowPlayers and ShowGuilds first
 * take a row list into shownPlayers or shownGuilds, then refresh the scroll view, whose callbacks
 * index those fields and not the model. Showing rows also saves their order as seen.
 */
using static Ravok.Game.LeaderboardModel;

namespace Ravok.Game;

/// <summary>The best players and guilds of the season.</summary>
public sealed class LeaderboardUICtrl : UIBase
{
    const int TextEmpty = 205000006, TextSeasonEndsIn = 205000034;
    const int EventVisit = 12501, EventAddFriend = 12502, EventReport = 12503, EventBlock = 12504;
    const float PopupTurnsBelow = 0.45f;

    /// <summary>Somebody else's picture was touched.</summary>
    public static Action<Data.PlayerData, LeaderboardItem>? Event_OneComponentBuilded;

    static readonly Color chosenTab = Rgb(0xDBCDB7), otherTab = Rgb(0xB29971);

    LeaderboardView leaderboardView = null!;
    LeaderboardEnum leaderboardEnum;

    /// <summary>A newer reply must not change the rows under the list.</summary>
    List<Network.GuildRankItem> shownGuilds = [];

    /// <summary>Nor must a new season, which begins without rows.</summary>
    List<Data.PlayerData> shownPlayers = [];

    /// <summary>
    /// The static delegate would otherwise keep a window alive and called after a reset.
    /// </summary>
    static LeaderboardUICtrl() => StaticState.OnReset(() => Event_OneComponentBuilded = null);

    public override void OnCreate()
    {
        LeaderboardView view = leaderboardView = Object.Get<LeaderboardView>()!;
        view.closeButton.Clicked += () => this.Close(view.background);
        view.selfLeaderboardLabelButton.Clicked += () => Choose(LeaderboardEnum.Self);
        view.allianceLeaderboardLabelButton.Clicked += () => Choose(LeaderboardEnum.Alliance);
        view.guideButtonHigh.Clicked += JumpToOwnRow;
        view.guideButtonLow.Clicked += JumpToOwnRow;
        view.leaderboardScrollView.Initialize(true);
        view.leaderboardScrollView.Event_OnRefreshScrollViewItem += (row, i) => row.Get<LeaderboardItem>()!.RefreshLeaderBoardItem(shownPlayers[i]);
        view.allianceLeaderboardScrollView.Initialize(true);
        view.allianceLeaderboardScrollView.Event_OnRefreshScrollViewItem += (row, i) => row.Get<AllianceLeaderboardItem>()!.Data = shownGuilds[i];
        // Assigned rather than added, so one window answers a touch, the one created last.
        Event_OneComponentBuilded = ShowPlayerPopup;
    }

    public override void OnShow() => OnShow(LeaderboardEnum.Self);

    public override void OnShow(object? param1)
    {
        leaderboardView.background.Appear();
        // Must precede the scroll below, since it decides which list is active; a null or foreign
        // argument selects the player tab.
        Choose(param1 as LeaderboardEnum? ?? LeaderboardEnum.Self);
        if (leaderboardView.leaderboardScrollView.Object.ActiveInHierarchy) leaderboardView.leaderboardScrollView.MoveToTargetPosition(0, true);
        RankRow.ShowOwnAvatar(leaderboardView.guideButtonHighImage);
        RankRow.ShowOwnAvatar(leaderboardView.guideButtonLowImage);
    }

    public override void OnHide() => PoolMgr_ClickPlayerAvatarResponseComponent.RecycleAllClickPlayerAvatarResponseComponent();

    public void RefreshUI()
    {
        LeaderboardView view = leaderboardView;
        bool players = leaderboardEnum == LeaderboardEnum.Self;
        (view.selfLeaderboardLabelImage.Color, view.allianceLeaderboardLabelImage.Color) = players ? (chosenTab, otherTab) : (otherTab, chosenTab);
        (view.selfLeaderboardContent.Active, view.allianceLeaderboardContent.Active) = (players, !players);
        if (players) ShowPlayers();
        else ShowGuilds();
    }

    /// <summary>The rows in view rise into their places, one after the other. The window does not do it by itself.</summary>
    public void PlayShowRankViewAnimation_1()
    {
        const float Drop = 100, Seconds = 0.1f, Stagger = 0.02f;
        foreach ((int place, APScrollViewItem row) in leaderboardView.leaderboardScrollView.ItemList.Index())
        {
            WidgetGroup group = row.Object.GetOrAdd<WidgetGroup>();
            // The resting position is read before the row is moved down, as it is the target of
            // the tween.
            Vector2 home = row.Rect.AnchoredPosition;
            (row.Rect.AnchoredPosition, group.Alpha) = (home with { Y = home.Y - Drop }, 0);
            // Each row starts 0.02 seconds after the one before, so the row at place 5 starts
            // after 0.1 seconds.
            Tweens.Sequence().Append(row.Rect.AnchorPosYTo(home.Y, Seconds)).Join(group.FadeTo(1, Seconds)).SetDelay(Stagger * place);
        }
    }

    /// <summary>The buttons that lead to the player's row point the way while it is out of view.</summary>
    protected override void Update()
    {
        IList<APScrollViewItem> rows = leaderboardView.leaderboardScrollView.ItemList;
        // Guards rows[0] and rows[^1] below against an empty list, and hides both buttons while
        // the guild tab is open.
        bool listed = leaderboardView.leaderboardScrollView.Object.ActiveInHierarchy && rows.Count > 0;
        // With rows 8 to 14 in the list, an own row at 3 shows the high button and one at 20 the
        // low button.
        leaderboardView.guideButtonHigh.Object.Active = listed && OwnRow < rows[0].Index;
        leaderboardView.guideButtonLow.Object.Active = listed && OwnRow > rows[^1].Index;
    }

    int OwnRow => shownPlayers.FindIndex(static player => player.UserId == PlayerModel.AccountData.userId);

    void Choose(LeaderboardEnum board)
    {
        leaderboardEnum = board;
        RefreshUI();
    }

    void ShowPlayers()
    {
        // The pattern also fails on a null personData, so no season, a season not running and an
        // empty ranking all show the empty text.
        if (Fill(leaderboardView.leaderboardScrollView, leaderboardView.selfNoDataText1, personData is { IsRunning: true, rankingPersonList.Count: > 0 }))
        {
            // Builds a new list from the ranking each time, so repeated refreshes do not add the
            // player twice and rankingPersonList stays as the server sent it.
            if (!personData!.isHasUser) personData.newUsingList = [.. personData.rankingPersonList, ComUtil.GetCurrentPlayerData()];
            shownPlayers = personData.Rows;
            leaderboardView.leaderboardScrollView.Refresh(shownPlayers.Count, true);
            // Saved only when rows were shown, so an empty page does not replace the order last
            // seen.
            SaveCacheData(LeaderboardEnum.Self);
        }

        // The player's own header is refreshed even when there are no rows.
        leaderboardView.personalRankTopItem.RefreshPersonalTopItem();
    }

    void ShowGuilds()
    {
        // Taken before the refresh, because the draw callback reads shownGuilds. A later reply
        // brings its own list, so these rows stay put until the next ShowGuilds.
        shownGuilds = guildData.rankingGuildList;
        leaderboardView.topObject.Active = Fill(leaderboardView.allianceLeaderboardScrollView, leaderboardView.alllianceNoDataText1, shownGuilds.Count > 0);
        if (shownGuilds.Count == 0) return;
        leaderboardView.allianceLeaderboardScrollView.Refresh(shownGuilds.Count, true);
        PersonalRankTopItem.CountToSeasonEnd(leaderboardView.allianceCountDownText, L10Mgr.GetText(TextSeasonEndsIn) + "\n");
        SaveCacheData(LeaderboardEnum.Alliance);
    }

    /// <summary>
    /// Shows either the list or the empty text, and hands hasRows back so that callers can branch
    /// on it.
    /// </summary>
    static bool Fill(APScrollView list, Label nothing, bool hasRows)
    {
        (list.Object.Active, nothing.Object.Active) = (hasRows, !hasRows);
        nothing.SetText(TextEmpty);
        return hasRows;
    }

    void JumpToOwnRow() => leaderboardView.leaderboardScrollView.MoveToTargetPositionAnimated(OwnRow, true);

    void ShowPlayerPopup(Data.PlayerData player, LeaderboardItem row)
    {
        // Earlier popups go back to the pool first, so touching another picture replaces the
        // popup.
        PoolMgr_ClickPlayerAvatarResponseComponent.RecycleAllClickPlayerAvatarResponseComponent();
        // With the window at height 0, a row at -0.4 gives 1 and a row at -0.5 gives -1.
        int direction = row.Transform.Position.Y >= Transform.Position.Y - PopupTurnsBelow ? 1 : -1;
        var popup = PoolMgr_ClickPlayerAvatarResponseComponent.GetClickPlayerAvatarResponseComponent(player, direction);
        popup.PlaceAt(row.avatar.Transform.Position);
        // The popup comes from a pool, so handlers are assigned, not added; those of an earlier
        // use would otherwise run too.
        popup.Event_OnVisitButtonClick = _ => GameAnalysisMgr.GameAnalysisMethod(EventVisit);
        popup.Event_OnAddFriendButtonClick = _ => GameAnalysisMgr.GameAnalysisMethod(EventAddFriend);
        popup.Event_PullBlackButtonClick = _ => GameAnalysisMgr.GameAnalysisMethod(EventBlock);
        popup.Event_OnReportButtonClick = reported =>
        {
            UIMgr.ShowUI<ReportUICtrl>(reported);
            GameAnalysisMgr.GameAnalysisMethod(EventReport);
        };
    }
}
