/*
 * Drives the launch screen from two sides. The launch chain calls the Show methods, which fill
 * their widgets and pass through RefreshUI, the one place that decides which panels are visible.
 * The player's clicks go back as static events, so the chain needs no reference to the window.
 * Progress comes in two ways: steps arrive through LaunchMgr's event, while the download is polled
 * in Update. OnCreate must have run before any Show method, because it fetches the view that they
 * write to.
 */
namespace Ravok.Game;

/// <summary>
/// The one window of the launch: shows the panel that the chain asks for and tells the chain, through class-level events, what the player
/// answers.
/// </summary>
public sealed class LaunchUICtrl : UIBase
{
    const int AnnouncementsInView = 5;
    const int TextDownloadQuestion = 200000008, TextDownloaded = 200000014, TextNewVersion = 217000003, TextUpdate = 217000004;
    const int TextContinue = 217000005, TextUpdateNeeded = 217000006, TextNote = 217000007, TextOk = 217000008, TextSomethingNew = 200000007;
    const int TextDownload = 200000013, TextNews = 217000011, TextLinkAccount = 217000013, TextPlay = 217000001, TextLinkTitle = 217000014;
    const int TextReasons = 217000015, TextFriends = 217000016, TextCloud = 217000017, TextOtherDevice = 217000018;

    /// <summary>
    /// Static, so subscribers outlive a single window and need the reset below. A click without a
    /// subscriber does nothing.
    /// </summary>
    public static Action? Event_OnNotUpdateButtonClick;
    public static Action? Event_OnForceUpdateButtonClick;
    public static Action? Event_OnConfirmEmergencyAnnouncement;
    public static Action? Event_OnAssetUpdateButtonClick;
    public static Action? Event_OnCloseNormalAnnouncementButtonClick;
    public static Action<Data.PlatformType>? Event_OnLoginButtonClick;

    LaunchView view = null!;
    /// <summary>
    /// Index into the current announcement list; kept between showings and clamped before each use
    /// as an index in RefreshNormalAnnouncement.
    /// </summary>
    int selectedIndex;
    /// <summary>
    /// The last download share handed to the slider, as a fraction; Update compares against it to
    /// notice a change.
    /// </summary>
    float currentProgress;

    static LaunchUICtrl() => StaticState.OnReset(() =>
    {
        // Clears all six events; handlers of an earlier run would otherwise still be called beside
        // the new ones.
        Event_OnNotUpdateButtonClick = Event_OnForceUpdateButtonClick = Event_OnConfirmEmergencyAnnouncement = null;
        Event_OnAssetUpdateButtonClick = Event_OnCloseNormalAnnouncementButtonClick = null;
        Event_OnLoginButtonClick = null;
    });

    public override void OnCreate()
    {
        view = Object.Get<LaunchView>()!;
        foreach (SceneObject panel in (SceneObject[])[view.versionControl, view.emergencyBulletin, view.assetUpdate, view.normalAnnoucement, view.bindAccount])
            panel.Transform.SetUIAnimation(view.mask);
        BindTexts();
        BindButtons();
        // Both handlers are attached before Initialize, so that no item it may create is missed.
        // The click is bound once per created item, while index and title are written at each
        // refresh.
        view.scrollView.Event_OnCreateScrollViewItem += item => item.Get<AnnouncementItem>()!.Event_OnItemClick += SelectAnnouncement;
        view.scrollView.Event_OnRefreshScrollViewItem += (item, index) =>
            item.Get<AnnouncementItem>()!.Refresh(selectedIndex, LaunchMgr.AnnouncementData!.List[index].Title);
        view.scrollView.Initialize(true);
        view.downloadSlider.Initialize();
        view.progressSlider.Initialize();
        // Consent starts as not given; the player ticks it by hand or confirms the agreement
        // window, which ticks it through AskAgreement.
        view.privacyAgreementToggle.IsOn = false;
        view.appleButton.Object.Active = false;
        view.googleButton.Object.Active = true;
        // Paired with the removal in OnDestroyed.
        LaunchMgr.Event_OnLaunchProgressChanged += ShowProgress;
    }

    /// <summary>Shows exactly these panels.</summary>
    public void RefreshUI(bool emengencyBulletin, bool versionControl, bool assetUpdate, bool normalAnnouncement, bool enterGame, bool bindAccount)
    {
        view.mask.Object.Active = emengencyBulletin || versionControl || assetUpdate || normalAnnouncement;
        view.emergencyBulletin.Active = emengencyBulletin;
        view.versionControl.Active = versionControl;
        view.assetUpdate.Active = assetUpdate;
        view.normalAnnoucement.Active = normalAnnouncement;
        view.enterGame.Active = enterGame;
        view.bindAccount.Active = bindAccount;
        // Puts the mask directly before the account panel among the siblings; for the other panels
        // it goes back to the very first place.
        if (bindAccount) view.mask.Transform.SiblingIndex = view.bindAccount.Transform.SiblingIndex - 1;
        else view.mask.Transform.SetAsFirstSibling();
        // The progress bar is derived, not asked for: it shows when neither a dialog nor the login
        // panel is up.
        view.progress.Active = !(emengencyBulletin || versionControl || assetUpdate || normalAnnouncement || enterGame);
    }

    /// <summary>
    /// With every flag false only the progress bar remains, by the rule at the end of RefreshUI.
    /// </summary>
    public void ShowBackground() => RefreshUI(false, false, false, false, false, false);

    /// <summary>
    /// The label must belong to the half that the force flag turns on, or the text would land in
    /// the hidden one.
    /// </summary>
    public void ShowForceUpdateView(string content) => ShowUpdateView(view.forceContent, content, force: true);

    public void ShowNonMandatoryUpdate(string content) => ShowUpdateView(view.nonMandatoryContent, content, force: false);

    public void ShowEmengencyBulletin(string content)
    {
        view.emergencyBulletin.Transform.PlayUIAnimation(UIAnimationEnum.Appear);
        RefreshUI(true, false, false, false, false, false);
        view.ebContent.Text = content;
    }

    /// <summary>Asks whether to download so many bytes.</summary>
    public void ShowAssetUpdateView(long size)
    {
        view.assetUpdate.Transform.PlayUIAnimation(UIAnimationEnum.Appear);
        view.auTipUI.Active = true;
        view.auDownloadUI.Active = false;
        RefreshUI(false, false, true, false, false, false);
        view.auContent.Text = string.Format(L10Mgr.GetText(TextDownloadQuestion), ComUtil.ConvertBytesToKB(size));
    }

    /// <summary>
    /// Reuses the panel of the download question, with the question swapped for the bar. Turning
    /// auDownloadUI on is also what makes Update start writing the numbers.
    /// </summary>
    public void ShowAssetDownloadView()
    {
        view.auTipUI.Active = false;
        view.auDownloadUI.Active = true;
        // Set without animation, so that a bar left full by an earlier download does not run
        // backwards.
        view.downloadSlider.SetValueWithOutAnimation(0);
        RefreshUI(false, false, true, false, false, false);
        // Must follow RefreshUI, which turns the mask on for the asset panel.
        view.mask.Object.Active = false;
    }

    /// <summary>
    /// Called by the chain and by the announcement button of the login panel; what follows the
    /// closing is up to the subscriber of the close event.
    /// </summary>
    public void ShowNormalAnnouncement()
    {
        RefreshUI(false, false, false, true, false, false);
        view.normalAnnoucement.Transform.PlayUIAnimation(UIAnimationEnum.Appear);
        RefreshNormalAnnouncement();
    }

    public void RefreshNormalAnnouncement()
    {
        // Besides sparing the list, this keeps Math.Clamp valid: with no entries its upper bound
        // would be -1, below the lower one, and it would throw.
        if (LaunchMgr.AnnouncementData is not { List.Count: > 0 } news) return;
        // A relaunch may have brought fewer of them.
        selectedIndex = Math.Clamp(selectedIndex, 0, news.List.Count - 1);
        view.scrollView.Refresh(news.List.Count, false);
        view.normalAnnouncementContent.Text = news.List[selectedIndex].Content;
        // Five entries fit without scrolling; the sixth turns it on.
        view.scrollView.ScrollRect.Enabled = news.List.Count > AnnouncementsInView;
    }

    /// <summary>The ways to log in that this build's channel offers.</summary>
    public void ShowRegisterAccount()
    {
        RefreshUI(false, false, false, false, true, false);
        view.announcementButton.Object.Active = LaunchMgr.AnnouncementData is { List.Count: > 0 };
        int channel = QZEngineCallNative.GetChannelId();
        bool apple = channel == (int)Data.ChannelType.Apple;
        // "and" binds tighter than "or": Nil, the range from HuaWei to Mi with both ends, or 99.
        // These channels get the plain start button, all others the WeChat button instead, so
        // exactly one of the two is shown.
        bool start = channel is (int)Data.ChannelType.Nil or >= (int)Data.ChannelType.HuaWei and <= (int)Data.ChannelType.Mi or 99;
        view.startGameButton.Object.Active = start;
        view.appleLoginButton.Object.Active = view.accountButton.Object.Active = apple;
        view.weChatLoginButton.Object.Active = !start;
    }

    /// <summary>
    /// Takes back the interval that Update may have set, so that it does not outlast this window.
    /// </summary>
    public override void OnHide() => Picture.Interval = 0;

    protected override void Update()
    {
        // Written anew at each update, so it returns to 0 as soon as the bar goes or another
        // window becomes the current one.
        Picture.Interval = view.progress.Active && UIMgr.CurrentUI == this ? GameSceneLoadingUI.BarInterval : 0;
        // Looks at the hierarchy because RefreshUI hides panels without clearing auDownloadUI's
        // own flag.
        if (!view.auDownloadUI.ActiveInHierarchy) return;
        // The slider gets a new target only when the share changed. The labels below read
        // CurrentValue, the position on display, so that numbers and bar move together: at 0.5 the
        // text names half of TotalSize, even if more has arrived.
        if (ResUpdateMgr.CurrentProgress != currentProgress) view.downloadSlider.Value = currentProgress = ResUpdateMgr.CurrentProgress;
        float shown = view.downloadSlider.CurrentValue;
        string done = ComUtil.ConvertBytesToKB((long)(shown * ResUpdateMgr.TotalSize)), total = ComUtil.ConvertBytesToKB(ResUpdateMgr.TotalSize);
        view.downloadProgress.Text = string.Format(L10Mgr.GetText(TextDownloaded), done, total);
        // The cast cuts off, so 0.456 gives 45, and 100 appears only when the bar has reached the
        // end.
        view.downloadDes.Text = $"{(int)(shown * 100)}%)";
    }

    /// <summary>
    /// The event is static: without this it would keep the destroyed window alive and write to its
    /// widgets.
    /// </summary>
    protected override void OnDestroyed() => LaunchMgr.Event_OnLaunchProgressChanged -= ShowProgress;

    void ShowUpdateView(Label label, string content, bool force)
    {
        view.versionControl.Transform.PlayUIAnimation(UIAnimationEnum.Appear);
        view.forceUpdate.Active = force;
        view.nonMandatoryUpdate.Active = !force;
        label.Text = content;
        RefreshUI(false, true, false, false, false, false);
    }

    /// <summary>
    /// Refreshes the whole list, not just the text, since each item is told the selected index to
    /// draw itself by.
    /// </summary>
    void SelectAnnouncement(AnnouncementItem item)
    {
        selectedIndex = item.Index;
        RefreshNormalAnnouncement();
    }

    /// <summary>
    /// Turns the step into a share of the whole chain: LaunchCompleted gives 1, a step with half
    /// its value 0.5. The bar thus measures the numbering of the steps, not time.
    /// </summary>
    void ShowProgress(LaunchProgress step)
    {
        view.progressText.Text = LaunchTexts.Of(step);
        float share = (float)step / (float)LaunchProgress.LaunchCompleted;
        // A lower share means that the chain went back, as in a new launch: the bar jumps there
        // and only slides forward.
        if (share < view.progressSlider.Value) view.progressSlider.SetValueWithOutAnimation(share);
        else view.progressSlider.Value = share;
    }

    void BindTexts()
    {
        view.nonMandatoryTitle.SetText(TextNewVersion);
        view.updateVersionButtonText.SetText(TextUpdate);
        view.notUpdateVersionButtonText.SetText(TextContinue);
        view.forceTitle.SetText(TextUpdateNeeded);
        view.forceUpdateButtonText.SetText(TextContinue);
        view.ebTitle.SetText(TextNote);
        view.ebConfirmButtonText.SetText(TextOk);
        view.auTitle.SetText(TextSomethingNew);
        view.updateAssetText.SetText(TextDownload);
        view.normalAnnouncementTitle.SetText(TextNews);
        view.bindText.SetText(TextLinkAccount);
        view.startGameText.SetText(TextPlay);
        view.bindTitle.SetText(TextLinkTitle);
        view.bindDes.SetText(TextReasons);
        view.friendDes.SetText(TextFriends);
        view.cloudDes.SetText(TextCloud);
        view.progressDes.SetText(TextOtherDevice);
    }

    /// <summary>
    /// Run once, from OnCreate; a second run would make every click count twice. The lambdas read
    /// the static events at the time of the click, so the chain may subscribe after the window was
    /// made.
    /// </summary>
    void BindButtons()
    {
        // Raises the same event as the forced update: the chain learns only that the player wants
        // the new version, not which half of the panel was open.
        view.updateVersionButton.Clicked += () => Event_OnForceUpdateButtonClick?.Invoke();
        view.notUpdateVersionButton.Clicked += () => Event_OnNotUpdateButtonClick?.Invoke();
        view.forceUpdateButton.Clicked += () => Event_OnForceUpdateButtonClick?.Invoke();
        view.ebConfirmButton.Clicked += () => Event_OnConfirmEmergencyAnnouncement?.Invoke();
        view.updateAssetButton.Clicked += () => Event_OnAssetUpdateButtonClick?.Invoke();
        view.closeNormalAnnouncementButton.Clicked += () => Event_OnCloseNormalAnnouncementButtonClick?.Invoke();
        view.startGameButton.Clicked += OnStartGameButtonClick;
        view.appleLoginButton.Clicked += () =>
        {
            if (view.privacyAgreementToggle.IsOn) LogIn(Data.PlatformType.Apple);
            else AskAgreement(Data.PlatformType.Apple);
        };
        // Opens the agreement at each click, whatever the toggle says.
        view.weChatLoginButton.Clicked += () => AskAgreement(Data.PlatformType.Wechat);
        view.announcementButton.Clicked += ShowNormalAnnouncement;
        view.accountButton.Clicked += () => UIMgr.ShowUI<ReviewerLoginUICtrl>();
        view.settingButton.Clicked += () =>
            UIMgr.ShowUI<RepairUICtrl>(RepairUICtrl.RepairTypeEnum.ClearCache | RepairUICtrl.RepairTypeEnum.ReportLog | RepairUICtrl.RepairTypeEnum.ContactUs);
        // Leaves the login panel on beneath the account panel; closing goes through
        // ShowRegisterAccount, which works out the login buttons afresh.
        view.bindButton.Clicked += () =>
        {
            view.bindAccount.Transform.PlayUIAnimation(UIAnimationEnum.Appear);
            RefreshUI(false, false, false, false, true, true);
        };
        view.closeBindButton.Clicked += ShowRegisterAccount;
        view.facebookButton.Clicked += () => LogIn(Data.PlatformType.Facebook);
        view.googleButton.Clicked += () => LogIn(Data.PlatformType.Google);
        view.appleButton.Clicked += () => LogIn(Data.PlatformType.Apple);
        view.m_AgeTipBtn.Clicked += () => UIMgr.ShowUI<AgeTipUICtrl>();
        view.normalAnnouncementContent.LinkClicked += (id, _, _) => QZEngineCallNative.OpenNativeBrowser(id);
        // The links here rest while the agreement window is open, which has links of its own.
        view.privacyAgreementEvent.LinkClicked += (id, _, _) =>
        {
            if (!UIMgr.IsOpen<PrivacyAgreementUICtrl>()) QZEngineCallNative.OpenNativeBrowser(id);
        };
    }

    /// <summary>
    /// The platform comes from the native side, not from the button. Without consent there is only
    /// a tip, where the Apple and WeChat buttons open the agreement.
    /// </summary>
    void OnStartGameButtonClick()
    {
        if (view.privacyAgreementToggle.IsOn) LogIn((Data.PlatformType)QZEngineCallNative.GetLoginPlatform(0));
        else AnimMgr.ShowThirdLevelTip(Literal.Of("请同意并勾选隐私协议"));
    }

    /// <summary>
    /// The confirmed action carries the platform of the button that asked. It ticks the toggle
    /// before logging in, so later logins that look at the toggle pass without asking. If the
    /// window does not open, nothing happens.
    /// </summary>
    void AskAgreement(Data.PlatformType platform) => UIMgr.ShowUI<PrivacyAgreementUICtrl>()?.SetConfirmAction(() =>
    {
        view.privacyAgreementToggle.IsOn = true;
        LogIn(platform);
    });

    static void LogIn(Data.PlatformType platform) => Event_OnLoginButtonClick?.Invoke(platform);
}
