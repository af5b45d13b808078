using Google.Protobuf.Collections;

namespace Ravok.Game;

/// <summary>The daily, novice and main tasks. The game counts and pays; the server is told and remembers.</summary>
public sealed partial class TaskModel : IModel
{
    public const int OneDayTimestamp = 86400;

    /// <summary>The unit in which the task windows count their animations.</summary>
    public const float frameTime = 1 / 30f;

    static int checkTaskDataCount;

    static TaskModel() => StaticState.OnReset(() =>
    {
        Event_DailyTaskRedDotChange = null;
        Event_NoviceTaskRedDotChange = Event_MainTaskChangedHandler = null;
        IsShowMatch5PlusPanel = true;
        NextRefreshDailyDataTimer = noviceDayTimer = loginDayTimer = 0;
        trophyBall = null;
        searchTip = null;
        ClearAll();
    });

    /// <summary>The end of the server's day, also in the very frame in which the clock has not yet noticed a new one.</summary>
    static long NextMidnight => Periods.EndAfter(TimerMgr.TimestampSecond, TimerMgr.EndOfDayTimestampSecond, OneDayTimestamp);

    static Data.TaskData? Saved => LaunchMgr.LoginData?.Game?.Task;

    public static Data.TaskItem GetTaskItem(TaskGameData task) => new() { Progress = (uint)task.CurrentCount, Receive = task.Status == TaskStatus.Completed };

    /// <summary>Compares the open tasks with what the player has already; once a login, when the village stands.</summary>
    public static void CheckTaskData()
    {
        if (checkTaskDataCount++ > 0) return;
        CheckTaskData_Main();
        CheckTaskData_Novice();
        CheckTaskData_Daily();
    }

    /// <summary>Rewards that wait come first, what is finished last.</summary>
    public static int RefreshTaskListOrder(TaskGameData a, TaskGameData b) => (Rank(a), a.Id).CompareTo((Rank(b), b.Id));

    void IModel.Initialize()
    {
        SceneLoaderBase.Event_BindMapMgrFinished += BindMapMgrFinishedHandler;
        SceneLoaderBase.Event_BindMapMgrFinished += _ => TaskTiggerMapBindFinishedHandler();
        UIMgr.Event_UIShow += TaskModelUIShowHandler;
        UIMgr.Event_UIHide += TaskModelUIHideHandler;
        PlayerModel.GameData.Event_OnLevelChangedOnce += _ => LevelChangedHandler();
        NoviceGuideSystem.Event_OnGuideWillFinished += (_, step) => CheckUnlockTask_GuideEnd(step);
        NoviceGuideSystem.Event_OnSkipTheNoviceGuide += SkipTheNoviceGuideHandler;
        MuseumModel.Event_NewItemMuseumUnlock += NewItemMuseumUnlockHandler;
    }

    void IModel.InitializeGameData()
    {
        InitializeGameData_Daily();
        InitializeGameData_Novice();
        InitializeGameData_Main();
    }

    void IModel.Clear() => ClearAll();

    static void ClearAll()
    {
        ClearDaily();
        ClearNovice();
        ClearMain();
        checkTaskDataCount = 0;
        IsTaskTiggerSwitchScene = false;
    }

    static void LevelChangedHandler()
    {
        int level = PlayerModel.GameData.Level;
        if (level >= UnlockNoviceTaskLevel && NoviceTaskDataDic.Count == 0) UnlockedNoviceTask();
        if (level >= UnlockDailyTaskLevel && DailyTaskDataList.Count == 0) RefreshDailyTask();
        CheckUnlockTask_LevelUnlock();
        RecountAll(Config.TaskType.Level);
    }

    static void NewItemMuseumUnlockHandler(int objectId)
    {
        CheckUnlockTask_HandbookUnlock(objectId);
        if (MuseumModel.GetTypeOf(objectId) is not { } chain || TableDataMgr.GetMaxLevelObjectByType(chain.ItemTypeId).id != objectId) return;
        RecountAll(Config.TaskType.Have);
        RecountAll(Config.TaskType.Get);
    }

    /// <summary>No report names a level reached or the top of a chain; without this such tasks would wait for the next login.</summary>
    static void RecountAll(Config.TaskType type)
    {
        CheckTaskData_Daily(task => task.Type == type);
        CheckTaskData_Novice(task => task.Type == type);
        foreach (TaskGameData task in OpenMainTasks())
            if (task.Type == type && task.CheckSpecialTaskCount() is > 0 and var risen) AdvanceMainTask(task, risen);
    }

    static int Rank(TaskGameData task) => task.Status == TaskStatus.UnReceive ? -1 : (int)task.Status;

    /// <summary>A fall travels as a very large number.</summary>
    static void SendProgress(Cmd.GameSerCmd command, TaskGameData task, int count) =>
        GameNetMgr.CacheSend((int)command, new Network.UpdateTaskEvent { Id = (uint)task.Id, AddCount = unchecked((uint)count) });

    static void PayAndSend(Cmd.GameSerCmd command, TaskGameData task, IEnumerable<Article> extra) =>
        GameNetMgr.CacheSend((int)command, new Network.FinishTaskEvent { Id = (uint)task.Id, Reward = ReceiveReward([.. task.Reward, .. extra]) });

    static Dictionary<uint, Data.TaskItem> ItemsOf(IEnumerable<TaskGameData> tasks) => tasks.ToDictionary(task => (uint)task.Id, GetTaskItem);

    static void ApplySaved(IEnumerable<TaskGameData> tasks, MapField<uint, Data.TaskItem> saved)
    {
        foreach (TaskGameData task in tasks)
            if (saved.TryGetValue((uint)task.Id, out Data.TaskItem? item)) task.SetServerData(item);
    }

    static void Rearm(ref int timer, long time, TimerCallback callback)
    {
        TimerMgr.Close(timer);
        timer = TimerMgr.StartTimerWithTimestamp(time, callback);
    }
}
