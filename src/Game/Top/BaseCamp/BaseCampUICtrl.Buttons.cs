/*
 * Connects the main screen's buttons to what a click does, which is mostly to open a window
 * through UIMgr.ShowUI. BindButtons attaches the handlers; where a level is needed, the handler
 * checks it at the click and answers with a toast if it is too low. The shop and battle buttons
 * let a running guide step pass that check. Some handlers also report the click to GameAnalysisMgr
 * or end a hint shown on the button.
 */
namespace Ravok.Game;

// What the buttons do.
public sealed partial class BaseCampUICtrl
{
    const int TextOneMoment = 213000114;
    /// <summary>
    /// FirstShopLevel also gates the avatar and battle buttons, so changing it moves all three.
    /// </summary>
    const int LevelNeeded = 213000043, HandbookLevelNeeded = 201000018, FirstShopLevel = 2;
    const int BuyEggStep = 30040, EditLineupStep = 40000;
    const int EventChat = 10103, EventActivities = 10105, EventHandbook = 10106, EventCreatures = 10107, EventMail = 10108, EventShop = 10109;
    const int EventBase = 10112, EventMonthCard = 10117, EventAttack = 10120, EventBaseHinted = 12119;

    static int Level => PlayerModel.GameData.Level;

    /// <summary>
    /// Binding twice would run each handler twice per click.
    /// </summary>
    void BindButtons()
    {
        view.avatarButton.Clicked += OnAvatarButtonClick;
        view.rankButton.Clicked += OnRankButtonClick;
        view.taskButton.Clicked += OnTaskButtonClick;
        view.chatSwitchButton.Clicked += OnChatSwitchButtonClick;
        view.monthCardButton.Clicked += OnMonthCardButtonClick;
        view.noviceTaskButton.Clicked += OnNoviceTaskButtonClick;
        view.hotSignInButton.Clicked += OnHotSignInButtonClick;
        view.mergeContestButton.Clicked += OnMergeContestBtnClickHandler;
        view.disposablePackageButton.Clicked += OnDisposablePackageButtonClick;
        view.timedRechargeButton.Clicked += OnTimedRechargeButtonClick;
        view.chapterButton.Clicked += OnChapterButtonClick;
        view.defensiveEntranceButton.Clicked += OnDefensiveEntranceButtonClick;
        view.raffleButton.Clicked += OnRaffleButtonClick;
        view.customizeActivityButton.Clicked += OnPermanentActivityButtonClick;
        view.creatureButton.Clicked += OnCreatureButtonClick;
        view.mailButton.Clicked += OnMailButtonClick;
        view.btnBag.Clicked += OnBtnBagClickHandler;
        view.shopButton.Clicked += OnShopButtonClick;
        view.handbookButton.Clicked += OnHandbookButtonClick;
        view.extraActivityButton.Clicked += OnExtraActivityBtnClickHandler;
    }

    static void OnAvatarButtonClick()
    {
        // If the guide answers with its own tip, the click is used up: neither the settings nor
        // the toast follow.
        if (NoviceGuideMgr.ShowNoviceGuideThirdTip()) return;
        if (Level >= FirstShopLevel) UIMgr.ShowUI<SettingUICtrl>();
        else Toast.Say(LevelNeeded, FirstShopLevel);
    }

    static void OnRankButtonClick()
    {
        // No window is opened here; the handler only sends the two ranking requests.
        LeaderboardModel.Server_GetPersonRankEvent(true);
        LeaderboardModel.Server_GetAllianceRankEvent();
    }

    static void OnTaskButtonClick()
    {
        if (Level >= TaskModel.UnlockDailyTaskLevel) UIMgr.ShowUI<TaskDailyUICtrl>();
        else Toast.Say(LevelNeeded, TaskModel.UnlockDailyTaskLevel);
    }

    static void OnChatSwitchButtonClick()
    {
        GameAnalysisMgr.GameAnalysisMethod(EventChat, Level);
        UIMgr.ShowUI<ChatUICtrl>();
    }

    static void OnMonthCardButtonClick()
    {
        // With fewer than two entries in the diamond list the click does nothing and is not
        // reported.
        if (ShopModel.diamondList.Count < 2) return;
        GameAnalysisMgr.GameAnalysisMethod(EventMonthCard, Level);
        UIMgr.ShowUI<MonthCardUICtrl>();
    }

    static void OnNoviceTaskButtonClick()
    {
        if (Level >= TaskModel.UnlockNoviceTaskLevel) UIMgr.ShowUI<TaskNoviceUICtrl>();
        else Toast.Say(LevelNeeded, TaskModel.UnlockNoviceTaskLevel);
    }

    static void OnHotSignInButtonClick() => UIMgr.ShowUI<HotSignInUICtrl>();

    static void OnMergeContestBtnClickHandler()
    {
        UIMgr.ShowUI<MergeContestUICtrl>();
        if (!MergeContestModel.isNeedShowNewFeatureRedDotMind) return;
        // Cleared before the call, so that ShowNewFeatureRedDotMind already finds the flag false.
        // ApplyLevel repeats that call only while the flag is true.
        MergeContestModel.isNeedShowNewFeatureRedDotMind = false;
        MergeContestModel.ShowNewFeatureRedDotMind();
    }

    static void OnDisposablePackageButtonClick() => UIMgr.ShowUI<DisposablePackageUICtrl>();

    static void OnTimedRechargeButtonClick() => UIMgr.ShowUI<TimedRechargeUICtrl>();

    void OnChapterButtonClick()
    {
        // The shake hint ends with the click, even if the level check below turns the player away.
        ShowBattleBtnShakeTip(false);
        // True only while a guide is current and the lineup section stands exactly at
        // EditLineupStep. A level 1 player then gets into the battle window, and the click is not
        // reported; at any other step level 1 gets the toast.
        bool taught = NoviceGuideMgr.FindHaveGuideOnCurrentTime()
            && NoviceGuideMgr.GetSectionData(NoviceGuideSection.Battle_EditLineup)?.currentIndex == EditLineupStep;
        if (!taught && Level < FirstShopLevel)
        {
            Toast.Say(LevelNeeded, FirstShopLevel);
            return;
        }

        if (!taught) GameAnalysisMgr.GameAnalysisMethod(EventAttack, Level);
        UIMgr.ShowUI<AttackUICtrl>(AttackUIType.PVP);
    }

    void OnDefensiveEntranceButtonClick()
    {
        // Checked before the level, so a player who is also too low is first asked to wait.
        if (!MapMgr.CanSwitch)
        {
            Toast.Say(TextOneMoment);
            return;
        }

        int needed = TableDataMgr.GetConstById(Config.Define.Defense1013);
        if (Level < needed)
        {
            Toast.Say(LevelNeeded, needed);
            return;
        }

        GameAnalysisMgr.GameAnalysisMethod(EventBase, Level);
        // The sprite's name tells the report which hint was showing, or is empty without a sprite.
        // The tip bubble below is tested separately, so one click can send EventBaseHinted twice.
        if (view.defensiveEntranceRedComponment is { Object.Active: true, showCount: > 0 })
            GameAnalysisMgr.GameAnalysisMethod(EventBaseHinted, view.defensiveEntranceRedDotImage.Sprite?.Name ?? "");
        if (view.tipsBgImage.Object.Active) GameAnalysisMgr.GameAnalysisMethod(EventBaseHinted);
        GameMgr.InDefensiveScnene();
    }

    void OnRaffleButtonClick()
    {
        // The window is told whether a free draw is available. While the feature is locked the
        // answer is false and CanFreeDraw is not asked.
        UIMgr.ShowUI<RaffleUICtrl>(GameFeatureModel.IsRaffleFeatureUnlock && RaffleModel.CanFreeDraw(false));
        if (RaffleModel.isNeedShowNewFeatureRedDotMind)
        {
            RaffleModel.isNeedShowNewFeatureRedDotMind = false;
            RaffleModel.RefreshRaffleRedDotMind();
        }

        HaveShowRaffleBtnTip = true;
        ShowRaffleBtnClickTip(false);
    }

    static void OnPermanentActivityButtonClick()
    {
        GameAnalysisMgr.GameAnalysisMethod(EventActivities, Level);
        UIMgr.ShowUI<CustomizeActivityUICtrl>();
    }

    static void OnCreatureButtonClick()
    {
        GameAnalysisMgr.GameAnalysisMethod(EventCreatures, Level);
        UIMgr.ShowUI<MyMonsterUICtrl>();
    }

    static void OnMailButtonClick()
    {
        GameAnalysisMgr.GameAnalysisMethod(EventMail, Level);
        // The window opens from the callback, so it does not appear until the mail model has
        // called back.
        MailModel.GetMailDataList(() => UIMgr.ShowUI<BattleInfoAndMailUICtrl>(BattleInfoAndMailEnum.Mail));
    }

    static void OnBtnBagClickHandler()
    {
        if (!BagModel.IsBagFeatureUnlock) return;
        Debug.Log("打开背包");
        UIMgr.ShowUI<BagUICtrl>();
    }

    void OnShopButtonClick()
    {
        // At this guide step the shop opens on its resource page, past the level check, the report
        // and the button's hint.
        if (NoviceGuideMgr.GetSectionData(NoviceGuideSection.BuyEggGuide)?.currentIndex == BuyEggStep)
        {
            UIMgr.ShowUI<ShopUICtrl>(ShopTagType.ResourceStoreTag);
            return;
        }

        if (Level < FirstShopLevel)
        {
            Toast.Say(LevelNeeded, FirstShopLevel);
            return;
        }

        GameAnalysisMgr.GameAnalysisMethod(EventShop, Level);
        // Order matters: the shop must find the flag set when it opens, and the flag has to be
        // copied before the hint on the button is switched off.
        ShopUICtrl.showItemTip = isPlayingTipAnimOnShopBtn;
        UIMgr.ShowUI<ShopUICtrl>();
        ShowShopBtnAnimTip(false);
    }

    static void OnHandbookButtonClick()
    {
        // Reported before the level check, so clicks that are turned away count too, unlike those
        // on the shop button.
        GameAnalysisMgr.GameAnalysisMethod(EventHandbook, Level);
        int needed = TableDataMgr.GetConstById(Config.Define.Handbook1904);
        if (Level < needed)
        {
            Toast.Say(HandbookLevelNeeded, needed);
            return;
        }

        (int category, int itemType, int index) = MuseumModel.GetShowMuseumUIData();
        // The three numbers travel as one collection, so only their order tells them apart.
        UIMgr.ShowUI<MuseumUICtrl>([category, itemType, index]);
    }

    static void OnExtraActivityBtnClickHandler()
    {
        // The button's visibility dates from the last refresh, so the activity is looked up again
        // at the click.
        if (CustomizeActivityModel.ServerPaidSignActivity != null) UIMgr.ShowUI<CustomizeActivityExtraUICtrl>();
        else AnimMgr.ShowThirdLevelTip(Literal.Of("活动数据不存在!"));
    }
}
