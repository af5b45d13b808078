/*
 * Watches the player's level and queues a feature when its unlock level is reached. The level
 * handler marks the feature as not yet celebrated, queues it, starts the display loop and then
 * raises the event. The loop takes features from the shared queue one at a time, waits until the
 * game is free, lets the base camp screen celebrate, and afterwards clears the mark and refreshes
 * the screen. Queue, marks and running flag are static, so a reset has to clear them.
 */
namespace Ravok.Game;

/// <summary>Features whose opening is celebrated.</summary>
public enum UnlockNewFeature
{
    None = 0,
    SignIn = 1,
    Recruit = 2,
    NewbieWelfare = 3,
    MergeContest = 4,
    Raffle = 5,
}

/// <summary>Notices which features a new level opens, and has them celebrated one after the other.</summary>
public sealed class GameFeatureModel : IModel
{
    const int PauseFrames = 10;

    /// <summary>A feature has just opened.</summary>
    public static Action<UnlockNewFeature>? Event_NewFeatureUnlock;

    static readonly Queue<UnlockNewFeature> waitingShowFeatures = [];
    /// <summary>
    /// True from the moment a feature leaves the queue until its celebration has ended. It keeps a
    /// second loop from starting.
    /// </summary>
    static bool isShowingNewFeature;

    static GameFeatureModel() => StaticState.OnReset(() =>
    {
        Event_NewFeatureUnlock = null;
        waitingShowFeatures.Clear();
        isShowingNewFeature = false;
        IsSignInFirstUnlock = IsRecruitFeatureFirstUnlock = IsNewbieWelfareFirstUnlock = IsMergeContestFirstUnlock = IsRaffleFirstUnlock = false;
    });

    /// <summary>Open, but not celebrated yet: its button waits.</summary>
    public static bool IsSignInFirstUnlock { get; set; }

    /// <inheritdoc cref="IsSignInFirstUnlock"/>
    public static bool IsRecruitFeatureFirstUnlock { get; set; }

    /// <inheritdoc cref="IsSignInFirstUnlock"/>
    public static bool IsNewbieWelfareFirstUnlock { get; set; }

    /// <inheritdoc cref="IsSignInFirstUnlock"/>
    public static bool IsMergeContestFirstUnlock { get; set; }

    /// <inheritdoc cref="IsSignInFirstUnlock"/>
    public static bool IsRaffleFirstUnlock { get; set; }

    public static int SignInUnlockLv => TableDataMgr.GetConstById(Config.Define.Level519);

    public static int RecruitUnlockLv => TableDataMgr.GetConstById(Config.Define.Recruit1601);

    public static int NewbieWelfareUnlockLv => TableDataMgr.GetConstById(Config.Define.Task706);

    public static int MergeContestUnlockLv => TableDataMgr.GetConstById(Config.Define.MergeCompetition3104);

    public static int RaffleUnlockLv => TableDataMgr.GetConstById(Config.Define.Lottery1706);

    /// <summary>
    /// At or above the level, unlike the exact match in the level handler, so it stays true as the
    /// player climbs on.
    /// </summary>
    public static bool IsRaffleFeatureUnlock => PlayerModel.GameData.Level >= RaffleUnlockLv;

    public static bool IsMergeContestUnlock => PlayerModel.GameData.Level >= MergeContestUnlockLv;

    /// <summary>
    /// Call it once for a given GameData: a second subscription would queue the same feature twice.
    /// </summary>
    public void Initialize() => PlayerModel.GameData.Event_OnLevelChanged += Event_OnLevelChangedHandler;

    /// <summary>Of several features that open at one level only the last is celebrated; the others just show their buttons.</summary>
    static void Event_OnLevelChangedHandler(int change)
    {
        int level = PlayerModel.GameData.Level;
        UnlockNewFeature feature = UnlockNewFeature.None;
        // The order of the checks matters, because a later match overwrites an earlier one. If
        // SignIn and Raffle share a level, Raffle is the one queued.
        Check(SignInUnlockLv, UnlockNewFeature.SignIn, "热签到功能");
        Check(RecruitUnlockLv, UnlockNewFeature.Recruit, "招募（召唤）功能");
        Check(NewbieWelfareUnlockLv, UnlockNewFeature.NewbieWelfare, "新手福利（新手任务）功能");
        Check(MergeContestUnlockLv, UnlockNewFeature.MergeContest, "合成竞赛功能");
        Check(RaffleUnlockLv, UnlockNewFeature.Raffle, "【抽奖】功能");
        if (feature == UnlockNewFeature.None) return;

        // The mark is set before the loop and the event start, so whoever reacts to them already
        // finds the feature waiting.
        SetFirstUnlock(feature, true);
        waitingShowFeatures.Enqueue(feature);
        ShowNewFeaturesOneByOne().Forget();
        Event_NewFeatureUnlock?.Invoke(feature);

        void Check(int unlockLevel, UnlockNewFeature candidate, string name)
        {
            // An exact match, so that a feature is found at its own level and not again at the
            // next: with an unlock level of 5, level 6 no longer matches.
            if (level != unlockLevel) return;
            Debug.Log($"lv.{level} 解锁了{name}");
            feature = candidate;
        }
    }

    static void SetFirstUnlock(UnlockNewFeature feature, bool first)
    {
        switch (feature)
        {
            case UnlockNewFeature.SignIn: IsSignInFirstUnlock = first; break;
            case UnlockNewFeature.Recruit: IsRecruitFeatureFirstUnlock = first; break;
            case UnlockNewFeature.NewbieWelfare: IsNewbieWelfareFirstUnlock = first; break;
            case UnlockNewFeature.MergeContest: IsMergeContestFirstUnlock = first; break;
            case UnlockNewFeature.Raffle: IsRaffleFirstUnlock = first; break;
        }
    }

    static async Task ShowNewFeaturesOneByOne()
    {
        // The running loop also picks up what was queued meanwhile, so a second call can leave at
        // once.
        if (isShowingNewFeature) return;
        while (waitingShowFeatures.TryDequeue(out UnlockNewFeature feature))
        {
            Debug.Log($"开始播放新功能动画：{feature}");
            isShowingNewFeature = true;
            try
            {
                // A lost connection ends all waits: what is left of the queue is for the player's return.
                while (await Wait.Until(() => GameMgr.LaunchType == LaunchTypeEnum.None) || await Wait.Frames(PauseFrames)) { }
                // Without a living screen the celebration is skipped, but the finally block still
                // releases the button.
                if (BaseCampUICtrl.Instance is { } screen && screen.Alive()) await screen.ShowNewFeatureUnlockUI(feature);
            }
            finally
            {
                // Cleared even if the celebration throws; otherwise later calls would return at
                // the check above and the queue would stand still.
                isShowingNewFeature = false;
                // However the celebration ended, and whatever hid the button meanwhile: now it is there.
                SetFirstUnlock(feature, false);
                // Comes after the mark is cleared, so that the refresh works with the new state.
                BaseCampUICtrl.Instance?.RefreshUIByLevel();
            }

            Debug.Log(waitingShowFeatures.Count > 0 ? $"队列中还有{waitingShowFeatures.Count}个新功能未展示，继续" : "队列中新功能已展示完毕，over");
        }
    }
}
