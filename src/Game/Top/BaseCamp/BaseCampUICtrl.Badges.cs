/*
 * Keeps the main screen's badges, hints and countdown texts in step with the models.
 * RegisterBadges gives the red dots their source and the events to follow, while SubscribeEvents
 * attaches handlers for what needs more than a count. RefreshBadgesOfLogin reads a few of them
 * again for a new login. ShowCountdowns writes the remaining times through CountDown, and both
 * share shownSeconds to know what a label last showed.
 */
namespace Ravok.Game;

// Badges, countdowns and what else follows the models. Subscribed once: the hidden screen stays up to date.
public sealed partial class BaseCampUICtrl
{
    const int ContestName = 230000001, GiftsLeft = 245000016;

    /// <summary>
    /// One slot per countdown: 0 is the timed recharge, 1 the disposable package, 2 the merge
    /// contest. Each holds the seconds last written, and -1 means that no countdown has been
    /// written, so even a first value of 0 gets through.
    /// </summary>
    readonly int[] shownSeconds = [-1, -1, -1];

    void RegisterBadges()
    {
        // Each badge gets the present count as well as the event, since the event alone would
        // leave it without a value until the next change. The event is passed by reference because
        // adding a handler replaces the delegate stored in the field.
        view.taskRedDot.RegisterEvent(TaskModel.GetCouldReceiveDailyTaskRewardCount(), ref TaskModel.Event_DailyTaskRedDotChange);
        view.hotSignInRedDot.RegisterEvent(HotSignInModel.RefreshHotSignInRedDot(), ref HotSignInModel.Event_RefreshHotSignInRedDot);
        view.mergeContestRedDot.RegisterEvent(MergeContestModel.GetMergeContestRedDot(), ref MergeContestModel.Event_RefreshMergeContestRedDot);
        // The model only answers yes or no here, so the answer becomes a count of 1 or 0.
        view.raffleRedDot.RegisterEvent(RaffleModel.ShouldShowRedDot4FreeDraw() ? 1 : 0, ref RaffleModel.Event_RefreshRaffleRedDot);
        view.creatureRedDot.RegisterEvent(MyMonsterModel.GetTypeRedDotCount(0), ref MyMonsterModel.Event_RedDotCountChange);
        view.shopRedDot.RegisterEvent(ShopModel.GetShopRedCount(), ref ShopModel.Event_RedDotCountChange);
        view.redDot4ExtraActivityBtn.RegisterEvent(CustomizeActivityModel.GetPaidSignInReddotCnt(), ref CustomizeActivityModel.Event_RedDotCountChange);
        view.mailRedDot.RegisterEvent(MailModel.unReadMailCount, ref MailModel.Event_MailUnReadCountChange);

        PlayerGameData player = PlayerModel.GameData;
        view.timedRechargeRedDot.RegisterShowText(false);
        view.timedRechargeRedDot.RegisterCalculator(CustomizeActivityModel.GetUnreceivedReward_TimedRechargeData);
        view.timedRechargeRedDot.RegisterTrigger(ref CustomizeActivityModel.Event_OnCustomizeActivityDataChanged);

        view.chapterRedDot.FollowBattles();

        // The count depends on the VIP score, the level and the activity data, so it is calculated
        // anew on a trigger from each of the three. A new input to the calculation needs its own
        // trigger.
        view.customizeActivityRedDot.RegisterCalculator(CustomizeActivityModel.GetCustomizeActivityRedDotCount);
        view.customizeActivityRedDot.RegisterTrigger(ref player.Event_OnVipScoreChanged);
        view.customizeActivityRedDot.RegisterTrigger(ref player.Event_OnLevelChanged);
        view.customizeActivityRedDot.RegisterTrigger(ref CustomizeActivityModel.Event_OnCustomizeActivityDataChanged);

        view.defensiveEntranceRedComponment.Object.Active = false;
        // These dots are plain objects without a registered start value, so their handlers are run
        // once by hand.
        Event_MonthCardRedDotChangedHandler();
        Event_NoviceTaskRedDotChangedHandler();
    }

    /// <summary>The screen outlives a login, and these tell only of changes within one.</summary>
    void RefreshBadgesOfLogin()
    {
        RaffleModel.RefreshRaffleRedDotMind();
        view.hotSignInRedDot.ShowRedDotText(HotSignInModel.RefreshHotSignInRedDot());
        Event_MonthCardRedDotChangedHandler();
    }

    /// <summary>
    /// Must run once per screen: a second run would add every handler again, and each change would
    /// then be handled twice.
    /// </summary>
    void SubscribeEvents()
    {
        PlayerGameData player = PlayerModel.GameData;
        player.Event_OnLevelChanged += LevelChangedHandler;
        player.Event_OnExpChanged += Event_OnExpChangedHandler;
        player.Event_OnGoldChanged += OnGoldChangedHandler;
        player.Event_OnCommonMaterialChanged += OnCommonMaterialChangedHandler;
        PlayerModel.Event_OnAvatarUrlChanged += AvatatUrlChangedHandler;
        MyMonsterModel.Event_MonsterCountChange += Event_MonsterCountChangeHandler;
        DefensiveSceneModel.Event_FixedOutPutCollectTip += Event_FixedOutPutCollectTipHandler;
        BagModel.Event_BagFeatureUnlock += OnBagUnlockHandler;
        CustomizeActivityModel.Event_OnCustomizeActivityDataChanged += CustomizeActivityDataChangedHandler;
        MuseumModel.Event_MuseumNeedPlayAnimationCountChanged += EventMuseumNeedPlayAnimationCountChangedHandler;
        ChatModel.Event_OnChatRedDotChange += OnChatRedDotChanged;
        TaskModel.Event_NoviceTaskRedDotChange += Event_NoviceTaskRedDotChangedHandler;
        Event_NoviceTaskRedDotChangedHandler();
        MonthCardModel.Event_MonthCardRedDotChange += Event_MonthCardRedDotChangedHandler;
        FriendModel.Event_FriendSendApRedDot += Event_FriendSendApRedDotHandler;
        RecruitmentSystemModel.needRefreshRecruitmentReddotEvent += OnNeedShowRecruitReddotHandler;
        view.recruitmentButtonAnimation.Puppet.Complete += EventRecruitmentButtonAnimationCallback;
    }

    void OnGuideUnlockedHandler(int section, int step) => RefreshUIByGuide();

    void LevelChangedHandler(int change) => RefreshUIByLevel();

    void Event_OnExpChangedHandler(int change) => view.skeletonWidget.Puppet.Play(0, ExpEffect, false);

    void OnGoldChangedHandler(int change, bool animated) => DefenceBaseChanged();

    void Event_MonsterCountChangeHandler() => DefenceBaseChanged();

    void Event_FixedOutPutCollectTipHandler(int article) => DefenceBaseChanged();

    /// <summary>
    /// Gold, monster count and collectable output all end here. The hint is only refreshed in the
    /// merge scene; in other states the change is just logged and the hint keeps its last look
    /// until a later refresh.
    /// </summary>
    void DefenceBaseChanged()
    {
        if (GameMgr.CurrentState == GameState.MergeScene) RefreshDefensiveSeceneTip();
        else Debug.Log("当前场景不在合成场景");
    }

    void AvatatUrlChangedHandler() => RefreshAvatar();

    void OnBagUnlockHandler() => ShowButton(view.btnBag, BagModel.IsBagFeatureUnlock);

    void CustomizeActivityDataChangedHandler()
    {
        // The parent is switched rather than the button, so whatever else sits under it comes and
        // goes too. A button moved to the root would have no parent, and this line would throw.
        view.timedRechargeButton.Transform.Parent!.Object.Active = CustomizeActivityModel.TimedRechargeData != null;
        view.disposablePackageButton.Transform.Parent!.Object.Active = CustomizeActivityModel.DisposablePackageData != null;
        ShowButton(view.extraActivityButton, ExtraActivityOpen);
    }

    /// <summary>
    /// The variable and count serve the log only; the badge asks BagModel afresh whether the
    /// upgrade materials suffice.
    /// </summary>
    void OnCommonMaterialChangedHandler(Data.Variable variable, int count)
    {
        Debug.Log($"BasecampUI接收到物资变更事件：{variable}, {count}，当前背包等级：{BagModel.bagLevel}");
        RefreshBagBadge();
    }

    void OnNeedShowRecruitReddotHandler(bool show) => ShowRecruitBtnRedDot(show);

    void ShowRecruitBtnRedDot(bool show)
    {
        view.recruitmentRedDot.Active = show;
        Debug.Log($"设置{view.recruitmentRedDot.Name}为{show}");
    }

    void EventRecruitmentButtonAnimationCallback(PuppetEntry entry)
    {
        // Idle2 plays through and hands over to the looping Idle. Completions of other clips are
        // ignored.
        if (entry.Clip == Idle2) view.recruitmentButtonAnimation.Puppet.Play(0, Idle, true);
    }

    void RefreshBagBadge() => view.btnBagRedDot.Active = BagModel.IsUpgradeMaterialSufficient();

    void EventMuseumNeedPlayAnimationCountChangedHandler() => view.handbookRedDot.ShowRedDotText(MuseumModel.NeedPlayAnimation);

    void EventMailAndWatchedDefensiveChangedHandler(int count) => view.mailRedDot.ShowRedDotText(count);

    void OnChatRedDotChanged() => view.chatRedComponment.ShowRedDotText(ChatModel.GetAllRedCount());

    void Event_NoviceTaskRedDotChangedHandler() => view.noviceTaskRedDot.Active = TaskModel.HaveUnReceiveNoviceReward();

    void Event_MonthCardRedDotChangedHandler() => view.monthCardRedDot.Active = MonthCardModel.HasMonthCard && !MonthCardModel.HaveReceiveTodayReward;

    void Event_FriendSendApRedDotHandler(int count) => view.friendApTipsBg.Object.Active = count > 0;

    void ShowCountdowns()
    {
        if (CustomizeActivityModel.TimedRechargeData is { } recharge)
        {
            // An end of 0 means there is no time to count down to, so a fixed text takes its
            // place.
            if (recharge.EndTimestamp == 0) view.timedRechargeText.Text = L10Mgr.GetText(GiftsLeft);
            else CountDown(0, view.timedRechargeText, SecondsUntil(recharge.EndTimestamp));
        }

        if (CustomizeActivityModel.DisposablePackageData is { EndTimeStamp: not 0 } package)
            CountDown(1, view.disposablePackageEndText, SecondsUntil(package.EndTimeStamp));

        if (!MergeContestModel.IsNeedShowSignUpCountdown())
        {
            // A slot of 0 or more means a countdown is still on the label. If it holds 42, the
            // slot goes back to -1 and the contest's name is written once; the next call returns
            // here.
            if (shownSeconds[2] < 0) return;
            shownSeconds[2] = -1;
            view.mergeContestText.SetText(ContestName);
        }
        else if (MergeContestModel.IsRestTime && MergeContestModel.restDayEndTimerId is not (0 or -1))
        {
            // Only reached in rest time with a timer id other than 0 and -1; otherwise the label
            // stays as it is.
            CountDown(2, view.mergeContestText, (int)TimerMgr.GetRemainTimeToSecond(MergeContestModel.restDayEndTimerId));
        }
    }

    /// <summary>
    /// The timestamps are in milliseconds and the cast cuts towards zero: 1999 left gives 1, 999
    /// gives 0, and 1500 past the end gives -1.
    /// </summary>
    static int SecondsUntil(long timestamp) => (int)((timestamp - TimerMgr.TimestampMillisecond) * 0.001f);

    /// <summary>Writes once a second, not once a frame.</summary>
    void CountDown(int place, Label label, int seconds)
    {
        // Only the number is compared, not the label. Text written to the label from elsewhere
        // therefore stays until the second changes, unless the slot is reset as well.
        if (shownSeconds[place] == seconds) return;
        shownSeconds[place] = seconds;
        label.Text = ComUtil.ConverTimestampToCountdown3(seconds);
    }
}
