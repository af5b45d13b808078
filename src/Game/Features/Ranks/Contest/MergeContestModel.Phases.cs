/*
 * Turns a contest reply into the state of the current phase and a timer for its end.
 * DoNormalActivity picks between activity, rest and settlement, while DoNewbieActivity always runs
 * an activity. Each Start method arms its own timer through Arm; when it fires, EndPhase forgets
 * the timer and, after a pause of one second, calls ReqMergeContestData. The end times and timer
 * ids are static, so an end time must be stored before its timer is started.
 */
namespace Ravok.Game;

// Each phase has a timer whose end asks the server for the next one.
public sealed partial class MergeContestModel
{
    const float PauseAfterPhase = 1;

    static void DoNormalActivity(Network.GetMergeCompetitionDataResponse contest)
    {
        Debug.Log($"是否报名：{IsSignedUp}, 休息日：{IsRestTime}, 活动日：{IsActivityTime}, 结算日：{IsInSettlement}");
        if (IsActivityTime)
        {
            activityDayEndTime = contest.ConfigData.CompetitionEndTime;
            StartActivityDayTimer();
            // The timer runs for everybody, but only a player who has signed up gets a ranking.
            if (IsSignedUp)
            {
                Debug.Log($"当前为活动日,截止时间：{activityDayEndTime}，玩家已报名：{IsSignedUp}");
                LoadRanking(contest.RankData);
            }
        }
        else if (IsRestTime)
        {
            restDayEndTime = contest.ConfigData.CompetitionBeginTime;
            Debug.Log($"当前为休息日,截止时间：{restDayEndTime}，玩家已报名：{IsSignedUp}");
            StartRestDayTimer();
        }
        else if (IsInSettlement)
        {
            LoadRanking(contest.RankData);
            StartSettlementTimer();
        }
        else
        {
            Debug.LogError("非法的竞赛时间，请检查");
        }

        ShowUnSignUpRedDotMind();
    }

    static void DoNewbieActivity(Network.GetMergeCompetitionDataResponse contest)
    {
        // The newbie contest needs no sign-up by the player, so he counts as signed up from the
        // start.
        IsSignedUp = true;
        activityDayEndTime = contest.ConfigData.CompetitionEndTime;
        Debug.Log($"当前为新手活动日,竞赛截止时间：{activityDayEndTime}， 我的当前时间：{Now}");
        StartActivityDayTimer();
        Debug.Log("（新手福利）活动日已开始");
        LoadRanking(contest.RankData);
    }

    static void StartRestDayTimer() => Arm(ref restDayEndTimerId, restDayEndTime, "开启休息日计时器", _ => EndPhase(ref restDayEndTimerId));

    /// <summary>
    /// Times must be set by now; unlike the other two phases, this one keeps no end time of its
    /// own.
    /// </summary>
    static void StartSettlementTimer() => Arm(ref settlementEndTimerId, Times!.EndTime, "开启结算计时器", _ => EndPhase(ref settlementEndTimerId));

    static void StartActivityDayTimer() => Arm(ref activityDayEndTimerId, activityDayEndTime, "开启活动日计时器", OnActivityTimerFinishHandler);

    /// <summary>An end that is too near for a timer comes a moment late, rather than with the next refresh.</summary>
    static void Arm(ref int timerId, long second, string name, TimerCallback end)
    {
        // A repeated reply would otherwise leave the former timer running beside the new one.
        TimerMgr.Stop(ref timerId);
        // At least 2 seconds ahead: with Now at 1005, an end at 1000 fires at 1007, while an end
        // at 1100 stays as it is.
        timerId = TimerMgr.StartTimerWithTimestamp(Math.Max(second, Now + 2), end);
        Debug.Log($"{name},id：{timerId}");
    }

    static void OnActivityTimerFinishHandler(object? paraml)
    {
        // The sign-up holds for one contest only and is dropped before the next phase is
        // requested.
        IsSignedUp = false;
        Debug.Log($"活动日倒计时结，新手福利期是否已结束：{IsNewbieActivityFinish}");
        EndPhase(ref activityDayEndTimerId);
    }

    static void EndPhase(ref int timerId)
    {
        // Without a timer on record the phase has been ended already, so a second call sends no
        // second request.
        if (timerId == NoTimer) return;
        timerId = NoTimer;
        TimerMgr.StartTimerWithTimeInterval(PauseAfterPhase, _ => ReqMergeContestData(false));
    }
}
