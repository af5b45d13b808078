/*
 * Lays the contest window out for rest, scoring or settlement and counts the phase down. OnShow()
 * and each server reply lead to Refresh(), which hides everything and lets one ShowAs method
 * switch on what its phase needs. Update() then writes the remaining times, read from the model's
 * timers, and closes the window when the phase's countdown reaches 0. The ranking's rows are
 * filled on demand by RankApScrollRefreshEventHandler().
 */
using static Ravok.Game.MergeContestModel;

namespace Ravok.Game;

/// <summary>The merge contest, laid out for the phase in which it is opened. It closes when that phase ends.</summary>
public sealed class MergeContestUICtrl : UIBase
{
    const int TextSettlement = 230000017, TextRefreshIn = 230000018, TextRunning = 230000021, TextEndsIn = 230000022;
    const int TextNotIn = 230000025, TextWasNotIn = 230000032;

    MergeContestUIView view = null!;
    /// <summary>
    /// The button and the countdown can both call CloseSelf(); this lets only the first through
    /// until Refresh() clears it.
    /// </summary>
    bool isClosing;
    (int Phase, int Refresh) shownSeconds;

    /// <summary>The banner of the scoring phase has been seen in this contest.</summary>
    public static bool IsShowedActivityStartAnim
    {
        get => LocalDBMgr.GetBool(nameof(IsShowedActivityStartAnim), false);
        set => LocalDBMgr.SetBool(nameof(IsShowedActivityStartAnim), value);
    }

    public override void OnCreate()
    {
        view = Object.Get<MergeContestUIView>()!;
        view.closeButton.Clicked += CloseSelf;
        view.buttonSignUp.Clicked += OnSignUpBtnClickHandler;
        view.buttonCancelSignUp.Clicked += OnCancelSignUpBtnClickHandler;
        view.btnJump2MyRank.Clicked += OnBtnJump2MyRankClickHandler;
        view.btnRefresh.Clicked += OnBtnRefreshClickHandler;
        view.btnActivityStartAnim.Clicked += () => view.ShowActivityStartAnim(false);
        view.btnRestDayRewardTip.Clicked += OnShowContestRewardHandler;
        view.btnActivityDayRewardTip.Clicked += OnShowContestRewardHandler;
        view.rankAPScrollView.Initialize(true);
        view.rankAPScrollView.Event_OnRefreshScrollViewItem += RankApScrollRefreshEventHandler;
    }

    public override void OnShow()
    {
        view.panel.Appear();
        // Has to run before the test below, which reads the waiting panel that Refresh() switches.
        Refresh();
        // Opened in the second between two phases, or before anybody has asked for the new group: the reply lays it out.
        if (view.waiingtGroupPanel.Active || !IsRestTime && !IsActivityTime && !IsInSettlement) ReqMergeContestData(true);
    }

    /// <summary>
    /// Outside all phases the window stays blank. The seconds go to -1, which no running countdown
    /// shows, so Update() writes both labels anew even when their numbers have not changed.
    /// </summary>
    public void Refresh()
    {
        (isClosing, shownSeconds) = (false, (-1, -1));
        view.restDay.Active = view.activityDay.Active = view.waiingtGroupPanel.Active = false;
        view.textRankingRefreshTime.Object.Active = view.textUnSignupTip.Object.Active = view.textSettlementCountdown.Object.Active = false;
        view.ShowActivityStartAnim(false);
        // Hidden until the list lays out a row and can tell whether the player's own is in view.
        view.ShowJump2MyRankBtn(false, false);
        Debug.Log($"MergeContestModel.IsRestDay:{IsRestTime}");
        if (IsRestTime) ShowAsRestDay();
        else if (IsActivityTime) ShowAsActivityDay();
        else if (IsInSettlement) ShowAsSettlementTime();
    }

    public void CloseSelf()
    {
        if (isClosing) return;
        Debug.Log("关闭合成竞赛窗口");
        isClosing = true;
        this.Close(view.panel, 0.1f);
    }

    protected override void Update()
    {
        if (IsActivityTime) Count(activityDayEndTimerId, view.textActivityDayRemainTimeValue);
        else if (IsRestTime) Count(restDayEndTimerId, view.textRestDayRemainTimeValue);
        else if (IsInSettlement) Count(settlementEndTimerId, view.textSettlementCountdown);

        // The label is written only when the whole second has changed. With refreshTimer at 0 no
        // refresh is pending and the old text stays.
        if (!IsActivityTime || refreshTimer == 0 || (int)TimerMgr.GetRemainTimeToSecond(refreshTimer) is var left && left == shownSeconds.Refresh) return;
        shownSeconds.Refresh = left;
        view.textRankingRefreshTime.Text = L10Mgr.GetText(TextRefreshIn) + ComUtil.ConvertSecondsToDateTimeString_DHMS(left, false);
    }

    void Count(int timerId, Label label)
    {
        // Covers both 0 and the model's NoTimer of -1. Comparing whole seconds spares the label a
        // new text in each frame.
        if (timerId <= 0 || (int)TimerMgr.GetRemainTimeToSecond(timerId) is var left && left == shownSeconds.Phase) return;
        shownSeconds.Phase = left;
        label.Text = ComUtil.ConvertSecondsToDateTimeString_DHMS(left, false);
        // The layout belongs to the phase that is ending, so the window goes instead of changing
        // under the player's hands.
        if (left == 0) CloseSelf();
    }

    void ShowAsRestDay()
    {
        Debug.Log("显示为休息日");
        view.restDay.Active = true;
        view.SetSignUpState(IsSignedUp);
        // Clears the mark for the contest to come, so that its banner will be shown once.
        IsShowedActivityStartAnim = false;
    }

    /// <summary>
    /// Settlement uses this layout too and then changes what differs.
    /// </summary>
    void ShowAsActivityDay()
    {
        Debug.Log("显示为活动日");
        // A player who signed up but has no ranking rows yet sees the waiting panel in place of
        // the list; OnShow() takes the panel as its cue to ask the server.
        view.waiingtGroupPanel.Active = IsSignedUp && rankList.Count == 0;
        view.activityDay.Active = !view.waiingtGroupPanel.Active;
        if (view.waiingtGroupPanel.Active) return;

        view.textActivityDayName.SetText(TextRunning);
        view.textActivityDayRemainTimeField.SetText(TextEndsIn);
        // Blank until Update() writes the first second.
        view.textActivityDayRemainTimeValue.Text = "";
        view.textRankingRefreshTime.Object.Active = IsJoinLastContest;
        view.textUnSignupTip.Object.Active = !IsJoinLastContest;
        view.textUnSignupTip.SetText(TextNotIn);
        // Without a group the list is emptied, whatever rankList still holds.
        view.rankAPScrollView.Refresh(IsJoinLastContest ? rankList.Count : 0, true);
        view.stageReward.Show(IsJoinLastContest);
        // Past this point Standing exists, which stageReward.Init() relies on.
        if (!IsJoinLastContest) return;

        view.stageReward.Init();
        // Nobody is told to start merging when it is all over.
        view.ShowActivityStartAnim(IsActivityTime && !IsShowedActivityStartAnim);
        // Set in settlement as well, although no banner played; the next rest phase clears it.
        IsShowedActivityStartAnim = true;
    }

    void ShowAsSettlementTime()
    {
        Debug.Log("显示为结算中，结算时显示正常的排行榜");
        // Must come first, because it sets the same labels that the lines below overwrite.
        ShowAsActivityDay();
        view.textRankingRefreshTime.Object.Active = false;
        view.textSettlementCountdown.Object.Active = true;
        view.textActivityDayRemainTimeField.Text = "";
        view.textActivityDayName.SetText(TextSettlement);
        view.textUnSignupTip.SetText(TextWasNotIn);
    }

    async void OnSignUpBtnClickHandler()
    {
        Debug.Log("报名");
        // If the server refuses, the layout stays as it was.
        if (await SignUp()) ShowAsRestDay();
    }

    void OnCancelSignUpBtnClickHandler()
    {
        Debug.Log("取消报名");
        UIMgr.ShowUI<MergeContestCancelSignUICtrl>()?.SetConfirmCallback(async () =>
        {
            // The question may have outlasted the time for it.
            if (IsRestTime && await CancelSignUp()) ShowAsRestDay();
        });
    }

    static void OnShowContestRewardHandler()
    {
        Debug.Log("奖励预览");
        UIMgr.ShowUI<RewardPreviewUICtrl>();
    }

    static void OnBtnRefreshClickHandler()
    {
        Debug.Log("手动刷新排行榜");
        ReqMergeContestData(true);
    }

    void OnBtnJump2MyRankClickHandler()
    {
        Debug.Log("跳转到我的排行");
        if (GetMyRankIndex() is { } mine) view.rankAPScrollView.MoveTargetToCenter(mine);
    }

    void RankApScrollRefreshEventHandler(SceneObject row, int index)
    {
        row.Get<MergeContestRankItem>()!.Init(rankList[index]);
        // Judged again for each row laid out. With the player at index 2 and row 20 being filled,
        // the button appears if row 2 has no item, turned over because the player is further up.
        // At index 40 it would stand upright.
        if (GetMyRankIndex() is { } mine) view.ShowJump2MyRankBtn(mine != index && view.rankAPScrollView.GetItem(mine) is null, mine < index);
    }

    /// <summary>
    /// Null when the ranking has no row for the player. Otherwise the place less one is the index
    /// in rankList, because SortRankPlayer() numbers the rows in list order.
    /// </summary>
    static int? GetMyRankIndex()
    {
        if (CurrentPlayerRankInfo is null) Debug.LogError("排行榜数据中不存在当前玩家的数据，请检查");
        return CurrentPlayerRankInfo?.rankOrder - 1;
    }
}
