namespace Ravok.Game;

public enum ExploreTaskStatus
{
    Locked = 0,
    Unlocked = 1,
    InProgress = 2,
    UnReceive = 3,
    Finished = 4,
}

/// <summary>One exploration task of a miracle.</summary>
public sealed class ExploreTaskGameData
{
    public int TaskId;
    public ExploreTaskTableData? TableData;
    public ExploreTaskStatus Status;

    /// <summary>Server time in seconds.</summary>
    public long FinishTime;

    /// <summary>What the task will pay.</summary>
    public List<Article> TaskRealityRewardList = [];
}

/// <summary>The explorations of one family of miracles.</summary>
public sealed class ExploreGameData
{
    /// <summary>In display order.</summary>
    public readonly List<ExploreTaskGameData> TaskList = [];
}

/// <summary>Monsters on exploration.</summary>
public sealed class ExploreModel : IModel
{
    public static Action? Event_TaskChangedStateHandler;

    /// <summary>By object type of the miracle.</summary>
    public static readonly Dictionary<int, ExploreGameData> ExploreTaskDic = [];

    static ExploreModel() => StaticState.OnReset(() =>
    {
        Event_TaskChangedStateHandler = null;
        ExploreTaskDic.Clear();
    });

    /// <summary>A task of the miracle waits that the free monsters can start.</summary>
    public static bool MiracleHaveCouldStartTask(int miracleId) => false;

    public static bool MiracleHaveExploringTask(int id) => Any(id, ExploreTaskStatus.InProgress);

    public static bool MiracleHaveUnReceiveTaskRewards(int id) => Any(id, ExploreTaskStatus.UnReceive);

    /// <summary>A main miracle stands on the board: its tasks open.</summary>
    public static void UnlockedExploreTask(int miracleId) => Event_TaskChangedStateHandler?.Invoke();

    void IModel.Clear() => ExploreTaskDic.Clear();

    static bool Any(int miracleId, ExploreTaskStatus status) =>
        TableDataMgr.TryGetSingleMapObjectTableData(miracleId, out MapObjectTableData? row) &&
        ExploreTaskDic.TryGetValue(row.objectType, out ExploreGameData? explorations) &&
        explorations.TaskList.Exists(task => task.Status == status);
}
