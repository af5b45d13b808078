namespace Ravok.Game;

// The thread through the game: tasks that open by their triggers and pay as soon as they are done.
public sealed partial class TaskModel
{
    const int MainFinished = 11302;

    /// <summary>A task in the list has moved on or left it.</summary>
    public static Action? Event_MainTaskChangedHandler;

    /// <summary>The open tasks as the main screen lists them.</summary>
    public static readonly List<TaskGameData> ShowMainTaskScrollViewList = [];

    /// <summary>Open, but not yet announced; the newest first.</summary>
    public static readonly List<TaskGameData> ShowAddMainTaskList = [];

    /// <summary>Paid, but not yet celebrated; the oldest first.</summary>
    public static readonly List<TaskGameData> ShowCompletedMainTaskList = [];

    static readonly Dictionary<int, TaskGameData> MainTaskGameDataDic = [];

    public static IReadOnlyDictionary<int, TaskGameData> MainTaskDataDic => MainTaskGameDataDic;

    /// <summary>The last main task has brought its extra diamonds, and their window is still to be shown.</summary>
    public static bool IsReceiveExtraReward { get; private set; }

    public static int TaskMainExtraDiamondCount => TableDataMgr.GetConstById(Config.Define.Task711);

    public static bool IsUnlockedMainTaskInGame() => MainTaskGameDataDic.Values.Any(task => task.Status != TaskStatus.Locked);

    public static bool IsAllCompletedMainTask() => MainTaskGameDataDic.Values.All(task => task.Status == TaskStatus.Completed);

    public static bool IsShowMainTaskScrollView() => MainTaskGameDataDic.Values.Any(task => task.Status == TaskStatus.UnLocked);

    public static void CheckUnlockTask_GuideEnd(int guideId) => UnlockAll(MainTaskTriggerType.GuideEnd, guideId);

    public static void CheckUnlockTask_TaskComplete(int taskId) => UnlockAll(MainTaskTriggerType.TaskComplete, taskId);

    public static void UnlockMainTask_Map(int mapId)
    {
        // The last land ends the tasks that ask for more.
        RecountAll(Config.TaskType.UnlockBlockArea);
        UnlockAll(MainTaskTriggerType.MapUnlock, mapId);
    }

    public static void CheckUnlockTask_HandbookUnlock(int objectId) => UnlockAll(MainTaskTriggerType.HandbookUnlock, objectId);

    public static void CheckUnlockTask_LevelUnlock()
    {
        foreach (TaskGameData task in LockedBy(MainTaskTriggerType.LevelUnlock).Where(task => task.TriggerElement <= PlayerModel.GameData.Level))
            UnlockMainTask(task);
    }

    /// <summary>Tasks count from the moment they open, also while their announcement waits.</summary>
    public static void UpdateTask_Main(Config.TaskType type, int id, int count)
    {
        foreach (TaskGameData task in OpenMainTasks())
            if (task.TryUpdateTaskGameData(type, id, count)) AdvanceMainTask(task, count);
    }

    public static void UpdateTask_DebugMain(Config.TaskType type, int count)
    {
        foreach (TaskGameData task in OpenMainTasks())
            if (task.UpdateTaskGameData_Debug(type, count)) AdvanceMainTask(task, count, flash: false);
    }

    /// <summary>For developers: opens a task whatever its trigger.</summary>
    public static void UnlockMainTask_Debug(int taskId)
    {
        if (!MainTaskGameDataDic.TryGetValue(taskId, out TaskGameData? task))
        {
            Debug.LogError($"未找到{taskId}该主线任务");
            return;
        }

        Server_AddMainTaskEvent(task, Cmd.GameSerCmd.DebugMainTask);
        Unlist(task);
        Announce(task);
    }

    static void InitializeGameData_Main()
    {
        ClearMain();
        foreach (MainTaskTableData row in TableDataMgr.GetAllMainTaskTableData())
        {
            TaskGameData task = MainTaskGameDataDic[row.id] = new(row);
            if (Saved?.MainTask?.TaskItem.GetValueOrDefault((uint)row.id) is not { } item) continue;
            task.UnlockedTask();
            task.SetServerData(item);
        }
    }

    /// <summary>What became due while the game was not looking is opened and paid without a window.</summary>
    static void CheckTaskData_Main()
    {
        ICollection<TaskGameData> all = MainTaskGameDataDic.Values;
        foreach (TaskGameData task in all.Where(task => task.Status == TaskStatus.Locked && IsNeedUnlockMainTask(task))) Server_AddMainTaskEvent(task);
        foreach (TaskGameData task in all) Recount(task);
        foreach (TaskGameData task in all) CheckUnReceiveMainTask(task);
        ShowMainTaskScrollViewList.Clear();
        ShowMainTaskScrollViewList.AddRange(all.Where(task => task.Status == TaskStatus.UnLocked).OrderBy(task => task.Id));
    }

    /// <summary>Skipped lessons end no step, so their tasks open as at a login: all at once and without windows.</summary>
    static void SkipTheNoviceGuideHandler()
    {
        ShowAddMainTaskList.Clear();
        CheckTaskData_Main();
        CheckTaskMainScrollView();
    }

    static bool IsNeedUnlockMainTask(TaskGameData task) => task.TriggerType switch
    {
        MainTaskTriggerType.GuideEnd => TableDataMgr.TryGetSingleTutorialTableData(task.TriggerElement, out TutorialTableData? step)
            && NoviceGuideMgr.GetSectionData((NoviceGuideSection)step.section) is { state: not NoviceGuideState.Locked },
        MainTaskTriggerType.TaskComplete => MainTaskGameDataDic.GetValueOrDefault(task.TriggerElement)?.Status == TaskStatus.Completed,
        MainTaskTriggerType.MapUnlock => MergeSceneModel.AdvancedlandProgress.Contains(task.TriggerElement),
        MainTaskTriggerType.HandbookUnlock => MuseumModel.IsUnlocked(task.TriggerElement),
        _ => false,
    };

    static void CheckUnReceiveMainTask(TaskGameData task)
    {
        if (task.Status != TaskStatus.UnReceive) return;
        Server_FinishMainTaskEvent(task);
        foreach (TaskGameData next in LockedBy(MainTaskTriggerType.TaskComplete).Where(next => next.TriggerElement == task.Id))
        {
            Server_AddMainTaskEvent(next);
            Recount(next);
            CheckUnReceiveMainTask(next);
        }

        NoviceGuideMgr.TryTriggerBuyEggGuide(task);
    }

    /// <summary>Looks at each task only when its turn comes: opening one may open others.</summary>
    static IEnumerable<TaskGameData> LockedBy(MainTaskTriggerType trigger) =>
        MainTaskGameDataDic.Values.Where(task => task.Status == TaskStatus.Locked && task.TriggerType == trigger);

    static void UnlockAll(MainTaskTriggerType trigger, int element)
    {
        foreach (TaskGameData task in LockedBy(trigger).Where(task => task.TriggerElement == element)) UnlockMainTask(task);
    }

    /// <summary>A task that is done before it opens is paid without a word.</summary>
    static void UnlockMainTask(TaskGameData task)
    {
        Server_AddMainTaskEvent(task);
        Recount(task);
        if (task.Status == TaskStatus.UnLocked)
        {
            Announce(task);
            return;
        }

        Server_FinishMainTaskEvent(task);
        CheckUnlockTask_TaskComplete(task.Id);
    }

    static void Announce(TaskGameData task)
    {
        (taskMainScrollView.Alive() ? ShowAddMainTaskList : ShowMainTaskScrollViewList).Insert(0, task);
        // An open window takes in what else is new.
        if (UIMgr.IsOpen<TaskMainUICtrl>()) ShowNextMainTaskWindow();
        else AskForMainTaskWindow();
    }

    static TaskGameData[] OpenMainTasks() => [.. ShowMainTaskScrollViewList, .. ShowAddMainTaskList];

    static void Recount(TaskGameData task)
    {
        if (task.CheckSpecialTaskCount() is > 0 and var risen) Server_UpdateTaskEvent(task, risen);
    }

    static void AdvanceMainTask(TaskGameData task, int count, bool flash = true)
    {
        Server_UpdateTaskEvent(task, count);
        if (task.Status == TaskStatus.UnReceive)
        {
            FinishMainTask(task);
        }
        else if (flash)
        {
            RefreshCountUpTaskIndex(task);
            task.PlayMainTaskUpAnim();
        }

        Event_MainTaskChangedHandler?.Invoke();
    }

    static void RefreshCountUpTaskIndex(TaskGameData task)
    {
        if (ShowMainTaskScrollViewList.Remove(task)) ShowMainTaskScrollViewList.Insert(0, task);
    }

    static void FinishMainTask(TaskGameData task)
    {
        Server_FinishMainTaskEvent(task);
        Unlist(task);
        ShowCompletedMainTaskList.Add(task);
        // What a battle finishes is celebrated back at home.
        if (task.Type is not (Config.TaskType.BattleNumber or Config.TaskType.WinBattle or Config.TaskType.WinThreeStars)) AskForMainTaskWindow();
        CheckUnlockTask_TaskComplete(task.Id);
        NoviceGuideMgr.TryTriggerBuyEggGuide(task);
    }

    static void Unlist(TaskGameData task)
    {
        ShowMainTaskScrollViewList.Remove(task);
        ShowAddMainTaskList.Remove(task);
    }

    static void Server_AddMainTaskEvent(TaskGameData task, Cmd.GameSerCmd command = Cmd.GameSerCmd.AddMainTask)
    {
        task.UnlockedTask();
        GameNetMgr.CacheSend((int)command, new Network.AddMainEvent { TaskItem = { ItemsOf([task]) } });
    }

    static void Server_UpdateTaskEvent(TaskGameData task, int count) => SendProgress(Cmd.GameSerCmd.UpdateMainTask, task, count);

    /// <summary>The extra diamonds are credited here, with the report, and not by their window: that may be closed in any way, or never open.</summary>
    static void Server_FinishMainTaskEvent(TaskGameData task)
    {
        task.FinishTask();
        IsReceiveExtraReward = IsAllCompletedMainTask();
        PayAndSend(Cmd.GameSerCmd.FinishMainTask, task, IsReceiveExtraReward ? [new((int)Data.Variable.Diamond, TaskMainExtraDiamondCount)] : []);
        GameAnalysisMgr.GameAnalysisMethod(MainFinished, task.Id);
    }

    static void ClearMain()
    {
        MainTaskGameDataDic.Clear();
        ShowMainTaskScrollViewList.Clear();
        ShowAddMainTaskList.Clear();
        ShowCompletedMainTaskList.Clear();
        IsReceiveExtraReward = isWindowAskedFor = false;
        taskMainScrollView = null;
        taskMainFlyItemPool.RecycleAll();
    }
}
