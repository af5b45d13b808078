/*
 * Decides which main screen buttons are visible, from the player's level, the guide sections and
 * the state of single features. ReadGateLevels has to run first, since an unread gate is 0 and
 * lets every level through. InitBaseCampBtns then notes which buttons are open already, so that
 * they owe no celebration. Later changes come through RefreshUIByLevel and RefreshUIByGuide, whose
 * calls to ShowButton switch a button and play an appearance that is still owed.
 */
namespace Ravok.Game;

// Which buttons the player's level and lessons have opened.
public sealed partial class BaseCampUICtrl
{
    const int AvatarStep = 20030;

    int level_handbook, level_creature, level_hotSingIn, level_mail, level_activity, level_chat,
        level_monthCard, level_mergeContest, level_raffle, level_rank, level_activityExtra;

    static bool BuyEggOpen => !IsLocked(NoviceGuideSection.BuyEggGuide);

    static bool EditLineupOpen => !IsLocked(NoviceGuideSection.Battle_EditLineup);

    bool ExtraActivityOpen => PlayerModel.GameData.Level >= level_activityExtra && CustomizeActivityModel.ServerPaidSignActivity != null;

    /// <summary>The gates may have moved with the player's level. Takes effect in the next frame, when everyone knows of the new level.</summary>
    public void RefreshUIByLevel() => ApplyLevel().Forget();

    async Task ApplyLevel()
    {
        // The screen may be gone after the wait, so nothing is touched before this check. The
        // level is read afterwards, and several gains within one frame all show the final level.
        if (await Wait.NextFrame() || !this.Alive()) return;
        int level = PlayerModel.GameData.Level;
        Debug.Log($"根据等级刷新UI, lv{level}");
        view.levelText.ToText(level);
        ShowButton(view.handbookButton, level >= level_handbook);
        ShowButton(view.mailButton, level >= level_mail);
        ShowButton(view.creatureButton, level >= level_creature);
        ShowButton(view.customizeActivityButton, level >= level_activity);
        ShowButton(view.chatSwitchButton, level >= level_chat);
        ShowButton(view.monthCardButton, level >= level_monthCard);
        ShowButton(view.rankButton, level >= level_rank);
        ShowButton(view.extraActivityButton, ExtraActivityOpen);
        ShowButton(view.taskButton, level >= TaskModel.UnlockDailyTaskLevel);

        // Hidden first, so the list stays off when the main tasks are locked or not to be shown.
        view.mainTaskScrollView.Object.Active = false;
        if (TaskModel.IsUnlockedMainTaskInGame() && TaskModel.IsShowMainTaskScrollView()) view.mainTaskScrollView.RefreshScrollView();

        ShowCelebrated(view.hotSignInButton, level >= level_hotSingIn, GameFeatureModel.IsSignInFirstUnlock, "热【签到】");
        ShowCelebrated(view.mergeContestButton, level >= level_mergeContest, GameFeatureModel.IsMergeContestFirstUnlock, "【合成竞赛】");
        if (MergeContestModel.isNeedShowNewFeatureRedDotMind) MergeContestModel.ShowNewFeatureRedDotMind();
        ShowCelebrated(view.noviceTaskButton, level >= TaskModel.UnlockNoviceTaskLevel && !TaskModel.IsCloseNoviceTask(),
            GameFeatureModel.IsNewbieWelfareFirstUnlock, "【福利】");
        ShowCelebrated(view.raffleButton, level >= level_raffle, GameFeatureModel.IsRaffleFirstUnlock, "【抽奖】");
        if (RaffleModel.isNeedShowNewFeatureRedDotMind) RaffleModel.RefreshRaffleRedDotMind();

        int lastTipLevel = TableDataMgr.GetConstById(Config.Define.Level526);
        // Hints stay enabled up to and including this level: with 10 in the table, level 10
        // returns here and level 11 switches them off. Steps that every level needs must go above
        // this line.
        if (level <= lastTipLevel) return;
        Debug.Log($"玩家等级超过{lastTipLevel}，不再进行操作提示");
        enableGuideCheck = false;
    }

    public void RefreshUIByGuide()
    {
        // The avatar and the resource bar appear once the merge section is completed, or while it
        // is unlocked and its avatar step is done. A missing section counts as not reached.
        bool core = NoviceGuideMgr.GetSectionData(NoviceGuideSection.MergeEggGuide)?.state switch
        {
            NoviceGuideState.Completed => true,
            NoviceGuideState.Unlocked => NoviceGuideMgr.Instance?.GetGuide(AvatarStep)?.state == NoviceGuideState.Completed,
            _ => false,
        };
        ShowButton(view.shopButton, BuyEggOpen);
        ShowButton(view.chapterButton, EditLineupOpen);
        ShowButton(view.defensiveEntranceButton, EditLineupOpen);
        view.avatarButton.Object.Active = core;
        view.gameBarComponent.Object.Active = core;
        view.objectInfoBar.Object.Active = EditLineupOpen;
        // The merge hint lives between two lessons: from the end of CollectGuide to the end of
        // MathFighting.
        view.mergeTip.Active = IsCompleted(NoviceGuideSection.CollectGuide) && !IsCompleted(NoviceGuideSection.MathFighting);
    }

    /// <summary>
    /// The pattern fails for null as well, so a section without data counts as locked; any state
    /// but Locked counts as open.
    /// </summary>
    static bool IsLocked(NoviceGuideSection section) => NoviceGuideMgr.GetSectionData(section) is not { state: not NoviceGuideState.Locked };

    static bool IsCompleted(NoviceGuideSection section) => NoviceGuideMgr.GetSectionData(section)?.state == NoviceGuideState.Completed;

    static void ShowButton(Button button, bool open)
    {
        button.Object.Active = open;
        // Repeated calls are harmless once the celebration is over, because PlayAppearAnim returns
        // when none is owed. Buttons without a BaseCampButton are simply switched.
        if (button.Object.Active) button.Get<BaseCampButton>()?.PlayAppearAnim();
    }

    /// <summary>The button of a feature that has just opened arrives with its celebration.</summary>
    static void ShowCelebrated(Button button, bool open, bool firstUnlock, string feature)
    {
        if (firstUnlock) Debug.Log($"第一次解锁{feature}功能时，不显示图标，等待解锁动画结束后再显示");
        // A first unlock keeps the button hidden although the level suffices: at level 8 with a
        // gate of 5 it stays off until a refresh finds firstUnlock false.
        ShowButton(button, open && !firstUnlock);
    }

    void ReadGateLevels()
    {
        level_handbook = TableDataMgr.GetConstById(Config.Define.Handbook1904);
        level_creature = TableDataMgr.GetConstById(Config.Define.Monster206);
        level_hotSingIn = GameFeatureModel.SignInUnlockLv;
        level_mail = TableDataMgr.GetConstById(Config.Define.Message3001);
        // Both activity buttons share one table value, though the extra one also needs a paid
        // sign-in activity.
        level_activity = level_activityExtra = TableDataMgr.GetConstById(Config.Define.Activity2902);
        level_chat = TableDataMgr.GetConstById(Config.Define.Chat1201);
        level_monthCard = TableDataMgr.GetConstById(Config.Define.MonthCard404);
        level_mergeContest = GameFeatureModel.MergeContestUnlockLv;
        level_raffle = GameFeatureModel.RaffleUnlockLv;
        level_rank = TableDataMgr.GetConstById(Config.Define.Pvp1102);
    }

    /// <summary>What is open already is not celebrated.</summary>
    void InitBaseCampBtns()
    {
        int level = PlayerModel.GameData.Level;
        // The conditions from here on must match those in ApplyLevel and RefreshUIByGuide. If one
        // were stricter here, a button the player already had would be celebrated again; if
        // looser, a new one would arrive without its celebration.
        Init(view.customizeActivityButton, level >= level_activity);
        Init(view.creatureButton, level >= level_creature);
        Init(view.mailButton, level >= level_mail);
        Init(view.shopButton, BuyEggOpen);
        Init(view.handbookButton, level >= level_handbook);
        Init(view.monthCardButton, level >= level_monthCard);
        Init(view.btnBag, BagModel.IsBagFeatureUnlock);
        Init(view.chapterButton, EditLineupOpen);
        Init(view.defensiveEntranceButton, EditLineupOpen);
        Init(view.chatSwitchButton, level >= level_chat);
        Init(view.taskButton, level >= TaskModel.UnlockDailyTaskLevel);
        Init(view.rankButton, level >= level_rank);
        ShowButton(view.extraActivityButton, ExtraActivityOpen);
        HideOperateTip();

        static void Init(Button button, bool open) => button.Get<BaseCampButton>()?.InitButton(open);
    }
}
