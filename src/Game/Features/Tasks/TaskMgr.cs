namespace Ravok.Game;

/// <summary>Where features report what the player did; the daily, novice and main tasks count it.</summary>
public static class TaskMgr
{
    public static void UpdateTask(Config.TaskType type, int count) { }

    /// <summary>With the object that the task may ask for.</summary>
    public static void UpdateTask(Config.TaskType type, int targetId, int count) { }
}
