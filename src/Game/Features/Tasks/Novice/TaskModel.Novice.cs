/*
 * Keeps the tasks of a seven-day week in static state: the tasks by day, the stage rewards and the
 * number of the current day. InitializeGameData_Novice restores a saved week or starts a new one,
 * and a timer opens the next day at midnight. Progress comes in through UpdateTask_Novice and
 * claims through ReceiveReward_Novice; both raise Event_NoviceTaskRedDotChange so that windows can
 * redraw. The stages keep no progress of their own: their flags are worked out from the claimed
 * tasks, so tasks must be restored before stages.
 */
namespace Ravok.Game;

// The first week: each midnight opens another day's tasks, and all claims add up to stage rewards.
public sealed partial class TaskModel
{
    /// <summary>
    /// LogOnToday may pass this by one, which marks the week as over.
    /// </summary>
    public const int NoviceDays = 7;
    const int NoviceAdvanced = 11307, NoviceClaimed = 11308, FirstNoviceClaimed = 10123;

    public static Action? Event_NoviceTaskRedDotChange;

    /// <summary>By day; empty below <see cref="UnlockNoviceTaskLevel"/>.</summary>
    public static readonly Dictionary<int, List<TaskGameData>> NoviceTaskDataDic = [];
    public static readonly List<TaskStageGameData> NoviceTaskStageDataList = [];

    static long noviceBeginTime, nextRefreshNoviceDataTime;
    static int noviceDayTimer, loginDayTimer;

    public static int UnlockNoviceTaskLevel => TableDataMgr.GetConstById(Config.Define.Task706);

    /// <summary>1 on the day on which the week began.</summary>
    public static int LogOnToday { get; private set; }

    /// <summary>
    /// Reads the last row, so the stage table has to be in ascending order of needTime; 0 while no
    /// stages are loaded.
    /// </summary>
    public static int NoviceTotalTaskCount => NoviceTaskStageDataList is [.., var last] ? last.TableData.needTime : 0;

    /// <summary>
    /// Counts claimed tasks. One whose goal is met but whose reward still waits is UnReceive and
    /// does not count towards a stage.
    /// </summary>
    public static int NoviceCompletedTaskCount => NoviceTasks.Count(task => task.Status == TaskStatus.Completed);

    static IEnumerable<TaskGameData> NoviceTasks => NoviceTaskDataDic.Values.SelectMany(day => day);

    /// <summary>Days that have begun between two moments.</summary>
    public static int GetSubDays(long start, long now) => (int)Math.Ceiling((now - start) / (double)OneDayTimestamp);

    /// <summary>
    /// A day that is not open or has no tasks gives null, which the comparison with true turns into
    /// false.
    /// </summary>
    public static bool HaveFinishNoviceDailyTasks(int day) => OpenTasksOf(day)?.TrueForAll(task => task.Status == TaskStatus.Completed) == true;

    public static bool HaveUnReceiveNoviceDailyReward(int day) => OpenTasksOf(day)?.Exists(task => task.Status == TaskStatus.UnReceive) == true;

    public static bool HaveUnReceiveNoviceReward() => NoviceTaskDataDic.Keys.Any(HaveUnReceiveNoviceDailyReward);

    /// <summary>The week is over and nothing of it is left to do.</summary>
    public static bool IsCloseNoviceTask() => LogOnToday >= NoviceDays && NoviceTasks.All(task => task.Status == TaskStatus.Completed);

    /// <summary>Answers all that was paid, stage rewards last; nothing for a task that cannot be claimed.</summary>
    public static List<Article> ReceiveReward_Novice(TaskGameData task)
    {
        // The second test refuses a task of a day not yet open, and one that is no longer in the
        // list because the week was built anew.
        if (task.Status != TaskStatus.UnReceive || OpenTasksOf(task.UnlockDay)?.Contains(task) != true) return [];
        // Must come before ReachStages, which counts claimed tasks. With four claimed and a stage
        // at 5, this claim makes it five and the stage is paid now, not one claim later.
        task.FinishTask();
        List<Article> extra = [];
        foreach (NoviceTaskRewardTableData stage in ReachStages().Select(reached => reached.TableData))
        {
            Debug.Log($"id为{stage.id}的额外奖励条件:当前完成的任务数{NoviceCompletedTaskCount},需要的任务数{stage.needTime}");
            extra.AddRange(stage.reward);
        }

        PayAndSend(Cmd.GameSerCmd.FinishNoviceTask, task, extra);
        TaskMgr.UpdateTask(Config.TaskType.FinishCurrentAllTask, task.UnlockDay, 1);
        Event_NoviceTaskRedDotChange?.Invoke();
        // The count already includes this claim, so 1 means the first of the week.
        if (NoviceCompletedTaskCount == 1) GameAnalysisMgr.GameAnalysisMethod(FirstNoviceClaimed, PlayerModel.GameData.Level);
        GameAnalysisMgr.GameAnalysisMethod(NoviceClaimed, task.Id);
        return [.. task.Reward, .. extra];
    }

    /// <summary>Tasks of later days are locked and count nothing.</summary>
    public static void UpdateTask_Novice(Config.TaskType type, int id, int count)
    {
        // The filter itself changes the task, and runs lazily: a task is advanced and sent before
        // the next one is tried. Listeners must not rebuild the week meanwhile, as adding days
        // breaks the enumeration.
        foreach (TaskGameData task in NoviceTasks.Where(task => task.TryUpdateTaskGameData(type, id, count)))
        {
            AdvanceNoviceTask(task, count);
            GameAnalysisMgr.GameAnalysisMethod(NoviceAdvanced, task.Id);
        }
    }

    public static void UpdateTask_DebugNovice(Config.TaskType type, int count)
    {
        foreach (TaskGameData task in NoviceTasks.Where(task => task.UpdateTaskGameData_Debug(type, count))) AdvanceNoviceTask(task, count);
    }

    static void InitializeGameData_Novice()
    {
        // Stands before the level check, so login days are counted for players who have no week
        // yet.
        CountNextDay();
        if (PlayerModel.GameData.Level < UnlockNoviceTaskLevel) return;
        if (Saved?.NoviceTask is { } saved) LoadGameData_Novice(saved);
        else UnlockedNoviceTask();
    }

    /// <summary>On a day that begins with the game open the player was there too.</summary>
    static void CountNextDay() => Rearm(ref loginDayTimer, NextMidnight, _ =>
    {
        if (LaunchMgr.LoginData?.Game?.Extend is { } visits) visits.LoginDays++;
        CheckTaskData_Novice(task => task.Type == Config.TaskType.CumulativeLogin);
        // A timer serves one midnight, so it is set again, even when there was no login data to
        // count in.
        CountNextDay();
    });

    static void LoadGameData_Novice(Data.NoviceTask saved)
    {
        BuildNoviceWeek(saved.BeginTime);
        // Saved progress goes over freshly built tasks, and must be in place before the stages are
        // made. Otherwise the claimed count would be 0, paid stages would look unpaid, and the
        // next claim would pay them again.
        ApplySaved(NoviceTasks, saved.TaskItem);
        RefreshTaskStageGameData();
        if (LogOnToday <= NoviceDays && TimerMgr.TimestampSecond >= saved.NextRefreshTime) SendNoviceWeek();
        Event_NoviceTaskRedDotChange?.Invoke();
    }

    static void UnlockedNoviceTask()
    {
        BuildNoviceWeek(TimerMgr.TimestampSecond);
        RefreshTaskStageGameData();
        AnnounceNoviceDay();
    }

    static void RefreshNoviceCountdownEndedHandler(object? _)
    {
        OpenNoviceDays();
        AnnounceNoviceDay();
        UIMgr.GetUI<TaskNoviceUICtrl>(true)?.RefreshUI();
    }

    static void BuildNoviceWeek(long beginTime)
    {
        NoviceTaskDataDic.Clear();
        foreach (var day in TableDataMgr.GetAllNoviceTaskTableData().GroupBy(row => row.unlockDay))
            NoviceTaskDataDic[day.Key] = [.. day.Select(row => new TaskGameData(row))];
        (noviceBeginTime, LogOnToday) = (beginTime, 0);
        // LogOnToday was just set to 0, so days 1 up to today are opened on the new task objects.
        // A login on day 4 unlocks days 1 to 4.
        OpenNoviceDays();
    }

    /// <summary>Days are those of the calendar, at a login as at midnight: else a login could take back a day that midnight has opened.</summary>
    static void OpenNoviceDays()
    {
        int before = LogOnToday;
        nextRefreshNoviceDataTime = NextMidnight;
        // Measures to the coming midnight and rounds up. A week begun at 15:00 has 9 hours to
        // midnight, which gives day 1; the next day it is 33 hours, which gives day 2. The lower
        // bound of 1 covers a clock that stands before the beginning.
        LogOnToday = Math.Max(1, GetSubDays(noviceBeginTime, nextRefreshNoviceDataTime));
        // Days up to the previous value were unlocked earlier and are left alone.
        foreach (TaskGameData task in NoviceTasks.Where(task => task.UnlockDay > before && task.UnlockDay <= LogOnToday)) task.UnlockedTask();
        // On day 7 the timer is set once more; that midnight gives 8, and no further one is set.
        if (LogOnToday <= NoviceDays) Rearm(ref noviceDayTimer, nextRefreshNoviceDataTime, RefreshNoviceCountdownEndedHandler);
    }

    static void AnnounceNoviceDay()
    {
        // The returned increases are not sent singly, because the whole week is sent next.
        foreach (TaskGameData task in NoviceTasks) task.CheckSpecialTaskCount();
        SendNoviceWeek();
        Event_NoviceTaskRedDotChange?.Invoke();
    }

    /// <summary>
    /// Needs OpenNoviceDays to have run, which sets the refresh time sent here.
    /// </summary>
    static void SendNoviceWeek() => GameNetMgr.CacheSend((int)Cmd.GameSerCmd.NoviceTaskRefresh, new Network.NoviceTaskRefreshEvent
    {
        TaskItem = { ItemsOf(NoviceTasks) },
        StartTimestamp = TimerMgr.TimestampSecond,
        UpdateTime = nextRefreshNoviceDataTime,
    });

    /// <summary>What the claims so far have reached was paid with them.</summary>
    static void RefreshTaskStageGameData()
    {
        NoviceTaskStageDataList.Clear();
        NoviceTaskStageDataList.AddRange(TableDataMgr.GetAllNoviceTaskRewardTableData().Select(row => new TaskStageGameData(row)));
        ReachStages();
    }

    /// <summary>Marks the stages that are newly reached, and answers them.</summary>
    static List<TaskStageGameData> ReachStages()
    {
        int claimed = NoviceCompletedTaskCount;
        // FindAll builds its list before any flag changes, so the caller gets what was newly
        // reached. One call can return several: with 12 claimed, unmarked stages at 5 and 10 both
        // come back.
        List<TaskStageGameData> reached = NoviceTaskStageDataList.FindAll(stage => !stage.HaveReceived && stage.TableData.needTime <= claimed);
        foreach (TaskStageGameData stage in reached) stage.ReceiveReward();
        return reached;
    }

    static void CheckTaskData_Novice(Func<TaskGameData, bool>? only = null)
    {
        foreach (TaskGameData task in NoviceTasks.Where(only ?? (_ => true)))
            if (task.CheckSpecialTaskCount() is > 0 and var risen) AdvanceNoviceTask(task, risen);
    }

    static void AdvanceNoviceTask(TaskGameData task, int count)
    {
        SendProgress(Cmd.GameSerCmd.UpdateNoviceTask, task, count);
        Event_NoviceTaskRedDotChange?.Invoke();
    }

    /// <summary>
    /// The one gate for locked days: later days give null, and so neither red dots nor claims.
    /// </summary>
    static List<TaskGameData>? OpenTasksOf(int day) => day <= LogOnToday ? NoviceTaskDataDic.GetValueOrDefault(day) : null;

    /// <summary>
    /// With LogOnToday at 0, IsCloseNoviceTask stays false, although an empty week would pass its
    /// test for completed tasks.
    /// </summary>
    static void ClearNovice()
    {
        TimerMgr.Close(noviceDayTimer);
        TimerMgr.Close(loginDayTimer);
        noviceDayTimer = loginDayTimer = LogOnToday = 0;
        NoviceTaskDataDic.Clear();
        NoviceTaskStageDataList.Clear();
    }
}
