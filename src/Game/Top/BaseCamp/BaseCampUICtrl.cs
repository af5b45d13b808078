/*
 * Runs the main screen from creation to hiding. OnCreated fetches the view and hides buttons that
 * come later, and it has to run before OnCreate, which fills in texts, binds buttons and
 * subscribes to events through that view. OnShow brings everything up to date on each showing and
 * starts the guide loop, which OnHide and OnDisabled bring to an end. Update only keeps the
 * countdowns going.
 */
namespace Ravok.Game;

/// <summary>The main screen of the village: the player, the resources, and a button for every feature.</summary>
public sealed partial class BaseCampUICtrl : UIBase
{
    const string Idle = "idle", Idle2 = "idle2", ExpEffect = "effect_exup";
    const float FadeInTime = 0.5f;
    const int TextFirstWeek = 229000040, TextSignIn = 232000001, TextRecruit = 233000001, TextRaffle = 236000001, TextMonthCard = 220000064;
    const int TextSurprise = 273000001, TextMergeThree = 266500001;

    /// <summary>
    /// Unset until OnCreated; methods that touch a widget rely on that having run.
    /// </summary>
    public BaseCampView view = null!;

    List<BaseCampAnimationTip> animatiomList = [];

    /// <summary>
    /// A static reference would outlive a reset of the game's state and point to a screen that is
    /// gone.
    /// </summary>
    static BaseCampUICtrl() => StaticState.OnReset(() => Instance = null);

    /// <summary>Null until the village was first shown.</summary>
    public static BaseCampUICtrl? Instance { get; private set; }

    public override bool EscapeAsksToQuit => true;

    public override void OnCreate()
    {
        view.noviceTaskText.SetText(TextFirstWeek);
        view.hotSignInButtonText.SetText(TextSignIn);
        view.mergeContestText.SetText(ContestName);
        view.recruitmentText.SetText(TextRecruit);
        view.textInRaffleBtn.SetText(TextRaffle);
        view.monthCardText.SetText(TextMonthCard);
        view.textName4ExtraActivityBtn.SetText(TextSurprise);
        BindButtons();
        RegisterBadges();
        SubscribeEvents();
        // Taken from the shared instance, not from the template, and needed by OnShow, so OnCreate
        // must come first.
        view.gameBarComponent = GameBarComponent.Instance;
        // Collected once; tips added below this object later would not play their entrance in
        // OnShow.
        animatiomList = Object.AllBelow<BaseCampAnimationTip>();
        view.mergeTipText.SetText(TextMergeThree);
        // Decided here, at creation, and not looked at again in OnShow.
        view.mergeTip.Active = PlayerModel.GameData.Level <= TableDataMgr.GetConstById(Config.Define.Level516);
        NoviceGuideSystem.Event_OnGuideUnlocked += OnGuideUnlockedHandler;
        NoviceGuideSystem.Event_OnGuideHaveFinished += OnGuideUnlockedHandler;
        ReadGateLevels();
        InitBaseCampBtns();
        base.OnCreate();
    }

    public override void OnShow()
    {
        base.OnShow();
        view.gameBarComponent.RefreshGameBarComponent();
        view.expBar.Refresh();
        view.systemMaintenance.Initialize();
        view.chapterRedDot.Refresh();

        Event_FriendSendApRedDotHandler(FriendModel.GetFriendSendApRedDot());
        MyMonsterModel.CheckRedDot();
        EventMuseumNeedPlayAnimationCountChangedHandler();
        EventMailAndWatchedDefensiveChangedHandler(MailModel.unReadMailCount);
        CustomizeActivityDataChangedHandler();
        RefreshAvatar();

        foreach (BaseCampAnimationTip part in animatiomList) part.PlayEnterAnimation();
        // Set to 0 on each showing, or the fade would start from the 1 the last one ended with and
        // show nothing.
        view.topLeftDown.Alpha = 0;
        view.topLeftDown.FadeTo(1, FadeInTime);

        view.levelText.ToText(PlayerModel.GameData.Level);
        ShowButton(view.btnBag, BagModel.IsBagFeatureUnlock);
        RefreshUIByLevel();
        RefreshUIByGuide();
        RefreshDefensiveSeceneTip();
        view.recruitmentButtonAnimation.Puppet.Play(0, Idle, true);
        view.skeletonWidget4RaffleBtn.Puppet.Play(0, Idle, true);
        RefreshBadgesOfLogin();
        RefreshBagBadge();
        OnChatRedDotChanged();
        RecruitmentSystemModel.CheckReddot();

        // Must be set before the call, which otherwise returns without booking the next check.
        // This also revives a loop that OnHide or a high monster power has ended.
        enableGuideCheck = true;
        CheckGuideTip();
        CheckIsShowRaffleBtnClickTip();
    }

    public override void OnHide()
    {
        Debug.Log("----------- BaseCampUICtrl 隐藏了");
        // Lowers the flag only: a check already booked still comes once and then books no other.
        enableGuideCheck = false;
        ShowRaffleBtnClickTip(false);
    }

    public void RefreshAvatar()
    {
        PlayerAccountData account = PlayerModel.AccountData;
        ComUtil.ShowAvatar(view.headIcon, account.avatarUrl, account.avatarId, (_, picture) => view.headIcon.Sprite = picture);
    }

    protected override void OnCreated()
    {
        Instance = this;
        view = Get<BaseCampView>()!;
        // These stay hidden until something switches them on, as ShowNewFeatureUnlockAnim does for
        // the features it announces.
        foreach (Button later in (Button[])
        [
            view.recruitmentButton, view.raffleButton, view.hotSignInButton, view.noviceTaskButton, view.mergeContestButton, view.extraActivityButton
        ])
            later.Object.Active = false;
        // For these two the parent is switched, so whatever else lies under it disappears with the
        // button.
        view.timedRechargeButton.Transform.Parent!.Object.Active = false;
        view.disposablePackageButton.Transform.Parent!.Object.Active = false;
    }

    protected override void OnDisabled()
    {
        StopCheckGuideTip();
        HideOperateTip();
    }

    protected override void Update() => ShowCountdowns();
}
