using Ravok.Engine;
using Ravok.Game;
using TaskStatus = Ravok.Game.TaskStatus;

namespace Ravok.GameTests;

// Tasks count whatever he does; he takes their rewards and the handbook's, and sometimes sits up past midnight.
sealed partial class RandomVillager
{
    static IEnumerable<TaskGameData> TasksToClaim => TaskModel.DailyTaskDataList.Concat(TaskModel.NoviceTaskDataDic.Values.SelectMany(day => day));

    /// <summary>What only drifts by has no page, and the server never hears of it.</summary>
    static IEnumerable<MuseumUI_TypeData> TypesWithPages => MuseumModel.ShownCategories.SelectMany(category => MuseumModel.museumDict[category].Values);

    /// <summary>Not only those that are done: the others must pay nothing.</summary>
    [Operation(6)]
    string ClaimTask()
    {
        if (TaskModel.ReceiveReward_DailyFinal()) return "daily chest";
        List<TaskGameData> tasks = [.. TasksToClaim];
        if (chance.Next(4) > 0) tasks.RemoveAll(task => task.Status != TaskStatus.UnReceive);
        if (tasks.Count == 0) return "no task to claim";
        TaskGameData chosen = tasks[chance.Next(tasks.Count)];
        if (chosen.UnlockDay == 0) return TaskModel.ReceiveReward_Daily(chosen) ? "daily task" : "task pays nothing";
        return TaskModel.ReceiveReward_Novice(chosen).Count > 0 ? "novice task" : "task pays nothing";
    }

    /// <summary>Stands in for what he never does himself, so that every reward gets its turn.</summary>
    [Operation(3)]
    string CountForTasks()
    {
        Config.TaskType[] types = [.. Enum.GetValues<Config.TaskType>().Where(type => type is not (Config.TaskType.Have or Config.TaskType.Level))];
        TaskMgr.UpdateTask_Debug(types[chance.Next(types.Length)], 1);
        return "count for tasks";
    }

    [Operation(2)]
    string ReadHandbook()
    {
        if (MuseumModel.NeedPlayAnimation == 0) return "nothing new to read";
        UIMgr.ShowUI<MuseumUICtrl>();
        Pass(chance.NextSingle());
        UIMgr.HideUI<MuseumUICtrl>();
        return "handbook";
    }

    /// <summary>The computer sleeps until a moment before midnight, and the game asks for the time when it wakes.</summary>
    [Operation(1)]
    string SitUp()
    {
        if (chance.Next(3) > 0) return "too early for midnight";
        Settle();
        long now = TimerMgr.EndOfDayTimestampMillsecond - 2000;
        if (now <= TimerMgr.TimestampMillisecond) return "too early for midnight";
        Clock.SetFakeUtcNow(DateTimeOffset.FromUnixTimeMilliseconds(now).UtcDateTime);
        GameMgr.ResetTime(now, 0);
        Pass(3);
        return "midnight";
    }

    [Sight]
    static void SeeTasks(Dictionary<string, Value> seen)
    {
        // Days with a login are counted by the login itself.
        foreach (TaskGameData task in TasksToClaim.Concat(TaskModel.MainTaskDataDic.Values).Where(task => task.Type != Config.TaskType.CumulativeLogin))
            seen[$"task {task.Id}"] = new($"{task.Status} {task.CurrentCount}");
        seen["daily chest"] = new($"{TaskModel.HaveReceiveFinialReward}");
        seen["novice day"] = Math.Min(TaskModel.LogOnToday, TaskModel.NoviceDays);
        foreach (MuseumUI_ObjectData entry in TypesWithPages.SelectMany(type => type.itemDataList))
            if (entry.IsUnLock) seen[$"page {entry.ItemId}"] = new(entry.NeedPlayAnimation ? "new" : "read");
    }
}
