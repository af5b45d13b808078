using TaskType = Config.TaskType;

namespace Ravok.Game;

/// <summary>One daily, novice or main task: what its row asks for, and how far the player is.</summary>
public sealed class TaskGameData
{
    public TaskStatus Status;
    public int CurrentCount;
    public readonly int Id, Name, Describe, CompleteCount;

    /// <summary>Empty when the target's picture stands for the task.</summary>
    public readonly string TaskIcon;
    public readonly TaskType Type;
    public readonly IReadOnlyList<Article> Reward;
    public readonly TaskSearchType SearchType;
    public readonly int UnlockDay;

    /// <summary>Only this object counts; without one, only objects with the tag; without both, anything.</summary>
    public readonly int TargetIndex, TargetTag;
    public readonly int HelpType;
    public readonly MainTaskTriggerType TriggerType;
    public readonly int TriggerElement;

    public TaskGameData(DailyTaskTableData row)
        : this(row.id, row.name, row.describe, row.taskIcon, row.taskType, row.searchType, row.targetIndex, row.targetTag, row.count, row.reward)
    {
        if (Status == TaskStatus.Locked) UnlockedTask();
    }

    public TaskGameData(NoviceTaskTableData row)
        : this(row.id, row.name, row.describe, row.taskIcon, row.taskType, row.searchType, row.targetIndex, row.targetTag, row.count, row.reward) =>
        UnlockDay = row.unlockDay;

    public TaskGameData(MainTaskTableData row)
        : this(row.id, row.name, row.describe, row.taskIcon, row.taskType, row.searchType, row.targetIndex, row.targetTag, row.count, row.reward) =>
        (HelpType, TriggerType, TriggerElement) = (row.helpType, (MainTaskTriggerType)row.taskTrigger, row.triggerElement);

    TaskGameData(int id, int name, int describe, string? icon, int type, int search, int target, int tag, int count, IReadOnlyList<Article> reward)
    {
        (Id, Name, Describe, TaskIcon, Type, SearchType) = (id, name, describe, icon ?? "", (TaskType)type, (TaskSearchType)search);
        (TargetIndex, TargetTag, CompleteCount, Reward) = (target, tag, count, reward);
        RefreshLgoinTask();
    }

    /// <summary>The count has risen, and the list on the main screen has yet to show it.</summary>
    public bool IsNeedPlayUpAnim { get; private set; }

    public Sprite? Icon =>
        TaskIcon.Length == 0 && TargetIndex != 0 ? SpriteAtlasUtil.GetObjectIcon(TargetIndex, false) : SpriteAtlasUtil.LoadSprite(TaskIcon, AtlasDef.Task);

    public string ProgressText => $"{CurrentCount}/{CompleteCount}";

    public void UnlockedTask() => Status = TaskStatus.UnLocked;

    public void UnReceiveTask() => Status = TaskStatus.UnReceive;

    public void FinishTask() => Status = TaskStatus.Completed;

    public void PlayMainTaskUpAnim() => IsNeedPlayUpAnim = true;

    public void CloseMainTaskUpAnim() => IsNeedPlayUpAnim = false;

    /// <summary>Whoever sees a task that asks for a login has done it.</summary>
    public void RefreshLgoinTask()
    {
        if (Type != TaskType.LoginGame) return;
        CurrentCount = 1;
        UnReceiveTask();
    }

    /// <summary>Whether an unfinished task is open is for its family to say.</summary>
    public void SetServerData(Data.TaskItem item)
    {
        CurrentCount = (int)item.Progress;
        if (item.Receive)
        {
            FinishTask();
        }
        else if (CurrentCount >= CompleteCount)
        {
            CurrentCount = CompleteCount;
            UnReceiveTask();
        }
    }

    /// <summary>Reads a count that follows from the state of the game; answers by how much it has risen.</summary>
    public int CheckSpecialTaskCount()
    {
        if (Status != TaskStatus.UnLocked) return 0;
        int before = CurrentCount;
        CurrentCount = Type switch
        {
            TaskType.Have when TableDataMgr.TryGetSingleMapObjectTableData(TargetIndex, out MapObjectTableData? row) => CountOwned(row),
            TaskType.Get when IsFamilyOver() => CompleteCount,
            TaskType.UnlockBlockArea when IsAllLandOpen() => CompleteCount,
            TaskType.CumulativeLogin => Math.Min((int)(LaunchMgr.LoginData?.Game?.Extend?.LoginDays ?? 0), CompleteCount),
            TaskType.BindAccount => SettingModel.bondHashSet.Count > 0 ? 1 : 0,
            TaskType.Level when TargetIndex != 0 => PlayerModel.GameData.Level >= TargetIndex ? 1 : 0,
            TaskType.JoinGuild => UnionModel.HasUnion ? 1 : 0,
            _ => CurrentCount,
        };
        if (CurrentCount >= CompleteCount) UnReceiveTask();
        return CurrentCount - before;
    }

    /// <summary>Counts a report if it is about this task.</summary>
    public bool TryUpdateTaskGameData(TaskType type, int id, int count) => Type == type && IsTarget(id) && UpdateTaskGameData_Debug(type, count);

    /// <summary>The same, whatever the target.</summary>
    public bool UpdateTaskGameData_Debug(TaskType type, int count)
    {
        if (Status != TaskStatus.UnLocked || Type != type) return false;
        UpdateTaskCount(count);
        return true;
    }

    public void UpdateTaskCount(int count)
    {
        CurrentCount = Math.Max(0, CurrentCount + count);
        if (CurrentCount >= CompleteCount) UnReceiveTask();
    }

    bool IsTarget(int id) => TargetIndex != 0 ? id == TargetIndex
        : TargetTag == 0 || TableDataMgr.TryGetSingleMapObjectTableData(id, out MapObjectTableData? row) && row.targetTag.Contains(TargetTag);

    /// <summary>Who has reached the top of a chain need not make its lower steps again.</summary>
    int CountOwned(MapObjectTableData row)
    {
        if (HasTopOf(row)) return CompleteCount;
        // A task may open while the base or a battle is in view.
        SceneLoaderBase? village = GameMgr.CurrentState == GameState.MergeScene ? MapMgr.currentSceneMapLoad : GameMgr.MergeSceneLoader;
        return village?.GetMapObjectsById(row.id, true).Count ?? 0;
    }

    /// <summary>A great ruin is built once; from then on its parts turn into others, and none can be got any more.</summary>
    bool IsFamilyOver() => TableDataMgr.TryGetSingleMapObjectTableData(TargetIndex, out MapObjectTableData? row)
        && TableDataMgr.TryGetSingleLootConvertTableData(row.objectType, out _) && HasTopOf(row);

    static bool HasTopOf(MapObjectTableData row) => MuseumModel.IsUnlocked(TableDataMgr.GetMaxLevelObjectByType(row.objectType).id);

    static bool IsAllLandOpen() =>
        TableDataMgr.GetAllMapUnlockTableData().LastOrDefault(row => row.type == (int)Config.MapUnlockType.MonsterPowerAndGamerLevel) is { } last
        && MergeSceneModel.ForestProgress >= last.id;
}
