/*
 * Fetches the contest's state from the server and derives the current phase from it.
 * CheckMergeContestPreData() asks at login, on unlocking and from a timer that arms itself again.
 * ReqMergeContestData() stores the reply in serverContestData, which Standing and Times read, then
 * hands it to the novice or the normal course and brings the window and the badge up to date. A
 * novice whose scoring phase is over is first closed off on the server and then asked for afresh.
 */
using static Cmd.MergeCompetition;

namespace Ravok.Game;

/// <summary>The merge contest: its phases by the server's clock, and the player's part in it.</summary>
public sealed partial class MergeContestModel : IModel
{
    /// <summary>Minutes.</summary>
    public const int REFRESH_INTERVAL = 5;

    const int NoTimer = -1, EventSignUpFailed = 10122;
    const string Locked = "合成竞赛功能未解锁，玩家等级不足";

    /// <summary>Merges earn points, as long as the scoring phase lasts.</summary>
    public static bool IsSignedUp;

    public static Network.GetMergeCompetitionDataResponse? serverContestData;
    public static long restDayEndTime, activityDayEndTime;
    /// <summary>
    /// For refreshTimer 0 means that none is pending; the other three use NoTimer for that.
    /// </summary>
    public static int refreshTimer, restDayEndTimerId = NoTimer, activityDayEndTimerId = NoTimer, settlementEndTimerId = NoTimer;

    static MergeContestModel() => StaticState.OnReset(() =>
    {
        Reset();
        // Cleared here and not in Reset(), which also runs at each login: a request still under
        // way subtracts the value it noted before.
        scored = 0;
        Event_RefreshMergeContestRedDot = null;
    });

    public static bool IsContestUnlock => PlayerModel.GameData.Level >= TableDataMgr.GetConstById(Config.Define.MergeCompetition3104);

    public static bool IsMergeContestActive => GameFeatureModel.IsMergeContestUnlock;

    /// <summary>
    /// The phases share no second. With a beginning at 1000, an end at 2000 and EndTime 2100,
    /// second 1000 is rest, 1001 to 2000 scoring, 2001 to 2100 settlement, and 2101 none of them.
    /// Without server data all three are false.
    /// </summary>
    public static bool IsRestTime => Times is { } times && Now <= times.CompetitionBeginTime;

    public static bool IsActivityTime => Times is { } times && times.CompetitionBeginTime < Now && Now <= times.CompetitionEndTime;

    public static bool IsInSettlement => Times is { } times && times.CompetitionEndTime < Now && Now <= times.EndTime;

    /// <summary>
    /// True as well for a player who is no novice, and without data. Times can't be null once
    /// Standing is there, because GetMergeContestData() refuses a reply that lacks either half.
    /// </summary>
    public static bool IsNewbieActivityFinish => Standing is not { IsNovice: true } || Times!.CompetitionEndTime < Now;

    public static bool IsJoinLastContest => Standing is { GroupId: not 0 };

    /// <summary>The player's record as the server last told it, with what has been scored and claimed since.</summary>
    public static Data.MergeCompetitionData? Standing => serverContestData?.UserData;

    static Data.MergeCompetitionConfig? Times => serverContestData?.ConfigData;

    static long Now => TimerMgr.TimestampSecond;

    public static bool IsNeedShowSignUpCountdown() => Standing is { IsNovice: false, Apply: false } && IsRestTime;

    /// <summary>The contest goes too: the next login may be another account's.</summary>
    public static void Reset()
    {
        restDayEndTimerId = activityDayEndTimerId = settlementEndTimerId = NoTimer;
        refreshTimer = 0;
        IsSignedUp = isNeedShowNewFeatureRedDotMind = false;
        serverContestData = null;
        rankList.Clear();
        redDotCountDic.Clear();
    }

    public static void CheckMergeContestPreData()
    {
        ReqMergeContestData(false);
        if (IsContestUnlock) RefreshRankDataByInterval();
    }

    public static void RefreshRankDataByInterval()
    {
        // Keeps a second timer from starting while one is pending, since
        // CheckMergeContestPreData() is called from several places.
        if (refreshTimer != 0) return;
        refreshTimer = TimerMgr.StartTimerWithTimeInterval(REFRESH_INTERVAL * 60, _ =>
        {
            // Must be zeroed before the next call, or the guard above would turn it away and the
            // refreshing would end after one round.
            refreshTimer = 0;
            CheckMergeContestPreData();
        }, compensation: true);
    }

    public static async void ReqMergeContestData(bool showUI)
    {
        if (!IsContestUnlock)
        {
            Debug.LogD(Locked);
            return;
        }

        // The result is stored before it is tested, so a failed request leaves serverContestData
        // null and no phase holds until a later reply.
        if ((serverContestData = await GetMergeContestData()) is not { } contest)
        {
            // A lost connection ends here too, and that is nobody's error.
            Debug.LogWarning("获取到的合成竞赛数据为空");
            return;
        }

        // This record belongs to a finished novice contest and is not laid out; the request for
        // the next one follows once the server has confirmed.
        if (CheckNewbieActivityRankReward()) return;
        IsSignedUp = contest.UserData.Apply;
        CurrentPlayerMergeScore = (int)contest.UserData.Score;
        // A novice who gets this far is still before the end of the scoring phase, as the check
        // above has returned for the others.
        if (IsNewbieActivityFinish) DoNormalActivity(contest);
        else DoNewbieActivity(contest);

        // A window that is already there only gets Refresh(), which asks the server nothing.
        // ShowUI() leads to OnShow(), which may ask again.
        if (showUI && UIMgr.GetUI<MergeContestUICtrl>(true) is { } window) window.Refresh();
        else if (showUI) UIMgr.ShowUI<MergeContestUICtrl>();
        RefreshRedPoint4RewardCanClaim();
    }

    public static async Task<Network.GetMergeCompetitionDataResponse?> GetMergeContestData()
    {
        // Must be read before the wait. If scored is 40 here and 55 when a reply of 200 arrives,
        // the record becomes 215.
        int before = scored;
        var reply = await GameNetMgr.SendAsync<Network.GetMergeCompetitionDataResponse>((int)GetMergeCompetitionData, null, canRepeated: true);
        if (!reply.successful || reply.responseData is not { UserData: not null, ConfigData: not null } contest) return null;
        // Of merges since the question the answer knows nothing.
        contest.UserData.Score += (uint)(scored - before);
        Debug.Log($"获取到了合成竞赛数据:{contest.UserData} {contest.ConfigData}");
        return contest;
    }

    /// <summary>
    /// True tells the caller to stop, because a new request will follow.
    /// </summary>
    public static bool CheckNewbieActivityRankReward()
    {
        if (Standing is not { IsNovice: true } || !IsNewbieActivityFinish) return false;
        Debug.Log("新手福利期已结束，尝试领取奖励");
        ReqMergeContestNewbieRankReward();
        return true;
    }

    public static void ReqMergeContestNewbieRankReward()
    {
        Debug.Log("请求领取合成竞赛新手福利结束时的排行奖励");
        GameNetMgr.Send((int)FinishNoviceMergeCompetition, null, reply =>
        {
            // Asks without opening the window. If the server refuses, nothing happens here, and
            // the next regular refresh comes by this way again.
            if (reply.successful) ReqMergeContestData(false);
        }, canRepeated: true);
    }

    public static async Task<bool> SignUp()
    {
        if (await Apply(true, "报名成功")) return true;
        GameAnalysisMgr.GameAnalysisMethod(EventSignUpFailed, PlayerModel.GameData.Level);
        return false;
    }

    public static Task<bool> CancelSignUp() => Apply(false, "取消报名成功");

    void IModel.Initialize() => GameFeatureModel.Event_NewFeatureUnlock += OnNewFeatureUnlockHandler;

    void IModel.InitializeGameData()
    {
        Reset();
        CheckMergeContestPreData();
    }

    void IModel.Clear() => Reset();

    /// <summary>The report that brought the level leaves later in this frame, and the server must have it first.</summary>
    static async void OnNewFeatureUnlockHandler(UnlockNewFeature feature)
    {
        if (feature != UnlockNewFeature.MergeContest) return;
        await Wait.NextFrame();
        CheckMergeContestPreData();
    }

    static async Task<bool> Apply(bool wish, string done)
    {
        IsSignedUp = wish;
        Network.SignUpMergeCompetitionEvent request = new() { SingUp = wish };
        if (!(await GameNetMgr.SendAsync((int)SignUpMergeCompetition, request, canRepeated: true)).successful) return false;
        // The record may have been dropped during the wait; then there is nothing to mark. The
        // badge below reads Apply, so it has to come after.
        Standing?.Apply = wish;
        ShowUnSignUpRedDotMind();
        Debug.Log(done);
        return true;
    }
}
