/*
 * Keeps the day's tasks, advances them and pays their rewards and the final one.
 * InitializeGameData_Daily restores the saved set while its time runs, or else starts a new one
 * with RefreshDailyTask; both use BuildDailySet, which also arms the timer for the next set. Game
 * events enter through UpdateTask_Daily, and AdvanceDailyTask carries each change to the server,
 * the red dot and the window. DailyTaskDataList is sorted in place, so loops that advance tasks
 * run over a copy.
 */
namespace Ravok.Game;

// One set of tasks a day, and a last reward for whoever does them all.
public sealed partial class TaskModel
{
    const int DailyAdvanced = 11304, DailyClaimed = 11306;

    /// <summary>Tells how many rewards wait.</summary>
    public static Action<int>? Event_DailyTaskRedDotChange;

    /// <summary>In the order of the window; empty below <see cref="UnlockDailyTaskLevel"/>.</summary>
    public static readonly List<TaskGameData> DailyTaskDataList = [];

    /// <summary>
    /// Handle of the timer that starts the next set: BuildDailySet arms it anew, ClearDaily closes
    /// it and puts it back to 0.
    /// </summary>
    static int NextRefreshDailyDataTimer;

    public static int UnlockDailyTaskLevel => TableDataMgr.GetConstById(Config.Define.Task707);

    public static List<Article> FinalRewartList => [new(TableDataMgr.GetConstById(Config.Define.Task708), TableDataMgr.GetConstById(Config.Define.Task710))];

    public static int TaskDailyTotalCount => DailyTaskDataList.Count;

    /// <summary>
    /// Leaves out tasks in UnReceive, whose reward still waits. With 5 tasks, 4 claimed and 1
    /// waiting, this is 4, so the final reward opens only after the fifth claim.
    /// </summary>
    public static int CompletedDailyTaskCount => DailyTaskDataList.Count(task => task.Status == TaskStatus.Completed);

    /// <summary>
    /// Without the first test, an empty list, as below the unlock level, would earn the reward by 0
    /// &gt;= 0.
    /// </summary>
    public static bool CouldReceiveFinialReward => TaskDailyTotalCount > 0 && CompletedDailyTaskCount >= TaskDailyTotalCount;

    public static bool HaveReceiveFinialReward { get; private set; }

    /// <summary>The second at which the next set comes.</summary>
    public static long nextRefreshDailyDataTime { get; private set; }

    public static int GetCouldReceiveDailyTaskRewardCount() =>
        DailyTaskDataList.Count(task => task.Status == TaskStatus.UnReceive) + (CouldReceiveFinialReward && !HaveReceiveFinialReward ? 1 : 0);

    /// <summary>A new day: all progress and all claims of the last one are gone.</summary>
    public static void RefreshDailyTask()
    {
        BuildDailySet(NextMidnight, finished: false);
        // Runs before the message is built, so progress found here travels inside TaskItem and
        // needs no message of its own.
        foreach (TaskGameData task in DailyTaskDataList) task.CheckSpecialTaskCount();
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.RefreshDailyTask, new Network.RefreshDailyTaskEvent
        {
            TaskItem = { ItemsOf(DailyTaskDataList) },
            StartTimestamp = TimerMgr.TimestampSecond,
            UpdateTime = nextRefreshDailyDataTime,
        });
        RaiseDailyRedDot();
        UIMgr.GetUI<TaskDailyUICtrl>(true)?.RefreshUI();
    }

    /// <summary>False, and nothing is paid, for a task that is not done, is claimed already or belongs to another day.</summary>
    public static bool ReceiveReward_Daily(TaskGameData task)
    {
        if (task.Status != TaskStatus.UnReceive || !DailyTaskDataList.Contains(task)) return false;
        // The task is finished before it is paid, so a second call for it fails the status test
        // above.
        task.FinishTask();
        PayAndSend(Cmd.GameSerCmd.FinishDailyTask, task, []);
        DailyTaskDataList.Sort(RefreshTaskListOrder);
        RaiseDailyRedDot();
        GameAnalysisMgr.GameAnalysisMethod(DailyClaimed, task.Id);
        return true;
    }

    /// <summary>False when it is not earned or is claimed already.</summary>
    public static bool ReceiveReward_DailyFinal()
    {
        if (!CouldReceiveFinialReward || HaveReceiveFinialReward) return false;
        // Set before the reward is paid, so a call that comes in meanwhile is refused.
        HaveReceiveFinialReward = true;
        GameNetMgr.CacheSend((int)Cmd.GameSerCmd.FinishFinDailyTask, new Network.FinishFinTaskEvent { Reward = ReceiveReward(FinalRewartList) });
        RaiseDailyRedDot();
        TaskMgr.UpdateTask(Config.TaskType.GetDailyTaskReward, 1);
        return true;
    }

    public static void UpdateTask_Daily(Config.TaskType type, int id, int count)
    {
        // The predicate does the work: TryUpdateTaskGameData advances a task and tells whether it
        // changed. FindAll also yields a separate list, which is needed because AdvanceDailyTask
        // may sort DailyTaskDataList, and sorting a list inside its own foreach makes the loop
        // throw.
        foreach (TaskGameData task in DailyTaskDataList.FindAll(task => task.TryUpdateTaskGameData(type, id, count)))
        {
            AdvanceDailyTask(task, count);
            GameAnalysisMgr.GameAnalysisMethod(DailyAdvanced, task.Id);
        }
    }

    public static void UpdateTask_DebugDaily(Config.TaskType type, int count)
    {
        foreach (TaskGameData task in DailyTaskDataList.FindAll(task => task.UpdateTaskGameData_Debug(type, count))) AdvanceDailyTask(task, count);
    }

    static void InitializeGameData_Daily()
    {
        // Below the level nothing is built: the list stays empty and no timer is armed here.
        if (PlayerModel.GameData.Level < UnlockDailyTaskLevel) return;
        // The end itself is excluded: with a NextRefreshTime of 1000, second 999 still loads the
        // saved set and second 1000 starts a new one.
        if (Saved?.DailyTask is { } saved && TimerMgr.TimestampSecond < saved.NextRefreshTime) LoadGameData_Daily(saved);
        else RefreshDailyTask();
    }

    static void LoadGameData_Daily(Data.DailyTask saved)
    {
        // Keeps the saved end and claim flag, so logging in again neither prolongs the day nor
        // reopens the chest. The tasks come from the table and get their saved progress next;
        // sorting waits for that.
        BuildDailySet(saved.NextRefreshTime, saved.Finished);
        ApplySaved(DailyTaskDataList, saved.TaskItem);
        DailyTaskDataList.Sort(RefreshTaskListOrder);
        RaiseDailyRedDot();
    }

    static void BuildDailySet(long until, bool finished)
    {
        DailyTaskDataList.Clear();
        DailyTaskDataList.AddRange(TableDataMgr.GetAllDailyTaskTableData().Select(row => new TaskGameData(row)));
        (nextRefreshDailyDataTime, HaveReceiveFinialReward) = (until, finished);
        Rearm(ref NextRefreshDailyDataTimer, until, _ => RefreshDailyTask());
    }

    static void CheckTaskData_Daily(Predicate<TaskGameData>? only = null)
    {
        // Without a filter, all tasks are checked. Only those whose count has risen are sent on,
        // with the rise as the amount.
        foreach (TaskGameData task in DailyTaskDataList.FindAll(only ?? (_ => true)))
            if (task.CheckSpecialTaskCount() is > 0 and var risen) AdvanceDailyTask(task, risen);
    }

    static void AdvanceDailyTask(TaskGameData task, int count)
    {
        SendProgress(Cmd.GameSerCmd.UpdateDailyTask, task, count);
        RaiseDailyRedDot();
        if (task.Status == TaskStatus.UnReceive) DailyTaskDataList.Sort(RefreshTaskListOrder);
        // A harvest or a reward may arrive behind the window.
        UIMgr.GetUI<TaskDailyUICtrl>(true)?.RefreshUI();
    }

    static void RaiseDailyRedDot() => Event_DailyTaskRedDotChange?.Invoke(GetCouldReceiveDailyTaskRewardCount());

    static void ClearDaily()
    {
        TimerMgr.Close(NextRefreshDailyDataTimer);
        NextRefreshDailyDataTimer = 0;
        DailyTaskDataList.Clear();
        HaveReceiveFinialReward = false;
        // Raised after the list is emptied, so listeners are told 0.
        RaiseDailyRedDot();
    }
}
