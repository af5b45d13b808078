namespace Ravok.Game;

/// <summary>The explorations that main miracles offer, and the creatures who are out on them.</summary>
public sealed partial class ExploreModel : IModel
{
    public static Action? Event_TaskChangedStateHandler;

    /// <summary>By object type of the miracle.</summary>
    public static readonly Dictionary<int, ExploreGameData> ExploreTaskDic = [];

    static ExploreModel() => StaticState.OnReset(() =>
    {
        Event_TaskChangedStateHandler = null;
        Forget();
    });

    /// <summary>Explorations that a miracle with so many stars offers at once.</summary>
    public static int TaskCountAt(int star) => MiracleRules.ExploreSlots(TableDataMgr.Tables, star);

    /// <summary>Null for stars that no miracle has.</summary>
    public static float? TimeScaleAt(int star) => star is >= 0 and <= MiracleRules.MostStars ? MiracleRules.ExploreTimeScale(TableDataMgr.Tables, star) : null;

    public static bool MiracleHaveExploringTask(int miracleId) => TasksOf(miracleId).Exists(static task => task.Status == ExploreTaskStatus.InProgress);

    public static bool MiracleHaveUnReceiveTaskRewards(int miracleId) => TasksOf(miracleId).Exists(static task => task.Status == ExploreTaskStatus.UnReceive);

    /// <summary>A task of the miracle waits that the free creatures can start.</summary>
    public static bool MiracleHaveCouldStartTask(int miracleId)
    {
        List<ExploreTaskGameData> open = TasksOf(miracleId).FindAll(static task => task.Status == ExploreTaskStatus.Unlocked);
        if (open.Count == 0) return false;
        int free = GetCurrentExploreMonsterList().Count(monster => !monster.Explore);
        return open.Exists(task => task.TaskNumbers <= free);
    }

    /// <summary>The list of the miracle's family; an empty one before the server has named its first tasks.</summary>
    public static List<ExploreTaskGameData> TasksOf(int miracleId) => ExploreTaskDic.GetValueOrDefault(MiracleLooks.TypeOf(miracleId))?.TaskList ?? [];

    /// <summary>Diamonds for the rest of the wait.</summary>
    public static int RefreshFinishTaskCostDiamond(ExploreTaskGameData task) =>
        Prices.SkipExploration(TableDataMgr.Tables, task.FinishTime - TimerMgr.TimestampSecond);

    public static void ExploreTaskTimeEndHandler(int taskId)
    {
        if (UIMgr.CurrentUI is ExploreHarvestTaskNowUICtrl question) UIMgr.HideUI(question);
        if (UIMgr.IsOpen<MiracleExploreUICtrl>()) Event_TaskChangedStateHandler?.Invoke();
        RefreshMarks(MiracleRules.MiracleTypeOf(taskId));
    }

    /// <summary>Tasks by their ids, then locked places by their stars.</summary>
    public static int RefreshExploreTaskListOrder(ExploreTaskGameData a, ExploreTaskGameData b) =>
        (a.Status == ExploreTaskStatus.Locked, a.TaskId, a.UnlockedGrade).CompareTo((b.Status == ExploreTaskStatus.Locked, b.TaskId, b.UnlockedGrade));

    void IModel.InitializeGameData()
    {
        Forget();
        if (LaunchMgr.LoginData?.Game?.Explorer is not { } explorer) return;
        foreach ((uint type, Data.ExplorerInfo info) in explorer.ExplorerTask)
        {
            ExploreGameData family = ExploreTaskDic[(int)type] = new((int)type, info);
            family.TaskList.Sort(RefreshExploreTaskListOrder);
        }
    }

    void IModel.Clear()
    {
        foreach (ExploreTaskGameData task in AllTasks) task.StopTimer();
        Forget();
    }

    static IEnumerable<ExploreTaskGameData> AllTasks => ExploreTaskDic.Values.SelectMany(family => family.TaskList);

    static MapObject? MainMiracleOf(int type) => MapMgr.GetMapObjectsByType(type, true).Find(found => found.Data.IsMainMiracle);

    static void RefreshMarks(int type)
    {
        if (MainMiracleOf(type) is not { } miracle) return;
        MapMgr.RefreshShowMainMiracleExploreFinishTip(miracle);
        MapMgr.RefreshMainMiracleCanExlporeTip();
        MapMgr.RefreshMainMiracleIdleAnime(miracle);
    }

    static void Forget()
    {
        ExploreTaskDic.Clear();
        unlocksDue.Clear();
    }
}
