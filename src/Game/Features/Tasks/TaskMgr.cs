namespace Ravok.Game;

/// <summary>
/// Where features report what the player did; the daily, novice and main tasks count it. A task sends its progress, and may pay, within
/// the call: never report between a roll and the request that carries it.
/// </summary>
public static class TaskMgr
{
    public static void UpdateTask(Config.TaskType type, int count) => UpdateTask(type, 0, count);

    /// <summary>With the object that the task may ask for.</summary>
    public static void UpdateTask(Config.TaskType type, int targetId, int count)
    {
        TaskModel.UpdateTask_Daily(type, targetId, count);
        TaskModel.UpdateTask_Novice(type, targetId, count);
        TaskModel.UpdateTask_Main(type, targetId, count);
    }

    /// <summary>For developers: every open task of the type counts, whatever its target.</summary>
    public static void UpdateTask_Debug(Config.TaskType type, int count)
    {
        TaskModel.UpdateTask_DebugDaily(type, count);
        TaskModel.UpdateTask_DebugNovice(type, count);
        TaskModel.UpdateTask_DebugMain(type, count);
    }
}
