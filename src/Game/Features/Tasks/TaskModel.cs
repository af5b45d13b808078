namespace Ravok.Game;

/// <summary>The daily, novice and main tasks. None is open.</summary>
public sealed class TaskModel : IModel
{
    public static Action<int>? Event_DailyTaskRedDotChange;
    public static Action<int>? Event_NoviceTaskRedDotChange;

    /// <summary>The hint for merging five is shown until the player has seen enough of it.</summary>
    public static bool IsShowMatch5PlusPanel = true;

    static TaskModel() => StaticState.OnReset(() =>
    {
        Event_DailyTaskRedDotChange = Event_NoviceTaskRedDotChange = null;
        IsShowMatch5PlusPanel = true;
    });

    public static int UnlockDailyTaskLevel => TableDataMgr.GetConstById(Config.Define.Task707);

    public static int UnlockNoviceTaskLevel => TableDataMgr.GetConstById(Config.Define.Task706);

    public static int GetCouldReceiveDailyTaskRewardCount() => 0;

    public static int HaveUnReceiveNoviceReward() => 0;

    /// <summary>The seven days of novice tasks are over.</summary>
    public static bool IsCloseNoviceTask() => true;

    public static bool IsUnlockedMainTaskInGame() => false;

    public static bool IsShowMainTaskScrollView() => false;

    /// <summary>Compares the open tasks with what the player already has.</summary>
    public static void CheckTaskData() { }

    /// <summary>A land area was unlocked: its main tasks open.</summary>
    public static void UnlockMainTask_Map(int mapId) { }
}
