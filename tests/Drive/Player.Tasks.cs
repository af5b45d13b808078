using System.Text.Json.Nodes;
using Ravok.Engine;
using Ravok.Game;
using TaskStatus = Ravok.Game.TaskStatus;

namespace Ravok.Drive;

sealed partial class Player
{
    bool mindsTasks;

    internal static bool IsTaskBannerUp => UIMgr.IsOpen<TaskMainCompleteUICtrl>() || UIMgr.IsOpen<TaskMainUICtrl>();

    /// <summary>From here on, until the next start, the banners of main tasks stay until the script taps them.</summary>
    [Command("mind-tasks")]
    void MindTasks() => mindsTasks = true;

    /// <summary>Counts for every open task of a type, as the developers' tools do.</summary>
    [Command("count-task")]
    static void CountTask(string type, int count) => TaskMgr.UpdateTask_Debug(Enum.Parse<Config.TaskType>(type), count);

    /// <summary>The same for every type.</summary>
    [Command("count-tasks")]
    static void CountTasks(int count)
    {
        foreach (Config.TaskType type in Enum.GetValues<Config.TaskType>().Except([Config.TaskType.FinishCurrentAllTask]))
            TaskMgr.UpdateTask_Debug(type, count);
    }

    [Command("open-task")]
    static void OpenTask(int id) => TaskModel.UnlockMainTask_Debug(id);

    /// <summary>What the "go" button of a main or novice task does, whether the task is open or not.</summary>
    [Command("go-task")]
    static void GoTask(int id) => TaskModel.GoToShowTask(
        TaskModel.MainTaskDataDic.Values.Concat(TaskModel.NoviceTaskDataDic.Values.SelectMany(day => day)).First(task => task.Id == id));

    /// <summary>For what a task has put somewhere in the village.</summary>
    [Command("click-gift")]
    IEnumerable<string> ClickGift(int id) =>
        MapMgr.GetMapObjectsById(id, true) is [var gift, ..] ? ClickCell(gift.StaticPos.x, gift.StaticPos.y) : throw new LineFailed($"there is no {id}");

    /// <summary>Clicks the first row of a window of tasks for as long as it has a reward, and taps each gain away.</summary>
    [Command("collect-tasks")]
    IEnumerable<string> CollectTasks(string window)
    {
        string button = $"{window}/itemTemplate_0/receiveBtn";
        while (Find(button) is { Active: true })
            foreach (string moment in Click(button).Concat(Pass(2)).Concat(Press("Escape")).Concat(Pass(0.5f))) yield return moment;
    }

    [Subject("tasks")]
    static JsonNode SeeTasks() => new JsonObject
    {
        ["open"] = new JsonArray([.. TaskModel.ShowMainTaskScrollViewList.Select(task => JsonValue.Create(task.Id))]),
        ["main"] = new JsonObject(TaskModel.MainTaskDataDic.Values.Where(task => task.Status != TaskStatus.Locked)
            .Select(task => KeyValuePair.Create($"{task.Id}", (JsonNode?)task.Status.ToString()))),
        ["mainDone"] = TaskModel.MainTaskDataDic.Values.Count(task => task.Status == TaskStatus.Completed),
        ["dailyWaiting"] = TaskModel.GetCouldReceiveDailyTaskRewardCount(),
        ["dailyDone"] = TaskModel.CompletedDailyTaskCount,
        ["dailyChestTaken"] = TaskModel.HaveReceiveFinialReward,
        ["noviceDay"] = TaskModel.LogOnToday,
        ["noviceDone"] = TaskModel.NoviceCompletedTaskCount,
        ["noviceOver"] = TaskModel.IsCloseNoviceTask(),
        ["pointers"] = PoolMgr_TaskSearchTip.taskSearchTipList.Count,
        ["pointsAt"] = TaskModel.searchTip?.mapObject?.Data.Id.ToString() ?? TaskModel.searchTip?.uiButton?.Name,
    };

    [Subject("handbook")]
    static JsonNode SeeHandbook() => new JsonObject
    {
        ["new"] = MuseumModel.NeedPlayAnimation,
        ["known"] = MuseumModel.ShownCategories.Sum(category => MuseumModel.GetMuseumTypeCount(category).Claimed),
    };

    /// <summary>Nearly anything may finish a main task, and scripts about other things should not have to know when.</summary>
    void WaveTasksAway()
    {
        while (!mindsTasks && IsTaskBannerUp)
        {
            if (UIMgr.IsOpen<TaskMainCompleteUICtrl>()) UIMgr.HideUI<TaskMainCompleteUICtrl>();
            else UIMgr.HideUI<TaskMainUICtrl>();
        }
    }
}
