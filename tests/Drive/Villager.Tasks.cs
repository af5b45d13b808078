using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Villager
{
    /// <summary>The main tasks, and on a visit those of the day and of the first week too.</summary>
    static List<TaskGameData> OpenTasks =>
    [
        .. TaskModel.ShowMainTaskScrollViewList
            .Concat(isVisiting ? TaskModel.DailyTaskDataList.Concat(TaskModel.NoviceTaskDataDic.Values.SelectMany(day => day)) : [])
            .Where(task => task.Status == Game.TaskStatus.UnLocked),
    ];

    /// <summary>What a task asks for by name he does at once, also where he would otherwise wait for a better moment.</summary>
    string? FollowTask() => OpenTasks.Select(task => task.Type switch
    {
        Config.TaskType.Activate when task.TargetIndex != 0 || Room >= Tight => First(TargetsOf(task).Where(IsReady), "take", 1),
        Config.TaskType.HarvestFrom when Room >= 2 * Tight && !IsTired && (task.TargetIndex != 0 || isVisiting && Room >= Roomy) =>
            TargetsOf(task).Where(place => place.Data is { CanCollect: true, collectCurrentMount: not 0 }).ToList()
                .Select(GatherAt).FirstOrDefault(deed => deed is not null),
        Config.TaskType.FeedMiracle when task.CompleteCount == 1 || isVisiting =>
            Feed(anything: true, eater => eater.Data.BasicTableData!.targetTag.Contains(task.TargetTag)),
        _ => null,
    }).FirstOrDefault(deed => deed is not null);

    static IEnumerable<MapObject> TargetsOf(TaskGameData task) =>
        Things.Where(thing => task.TargetIndex != 0 ? thing.Data.Id == task.TargetIndex : thing.Data.BasicTableData!.targetTag.Contains(task.TargetTag));

    /// <summary>A main task asks for a higher step of its family, so it is merged and not fed to anybody.</summary>
    static bool IsWanted(MapObjectGameData thing) =>
        TaskModel.ShowMainTaskScrollViewList.Exists(task => task.Type == Config.TaskType.Have && task.TargetIndex / 100 == thing.ObjectType);

    /// <summary>A new page pays when it is looked at.</summary>
    void ReadHandbook()
    {
        if (MuseumModel.NeedPlayAnimation == 0 || !Press("BaseCampUI/handbookButton")) return;
        Pass(1);
        for (int turns = 0; turns < 20 && Press("MuseumUI/locationButton"); turns++) Pass(1);
        diary.Did("read the handbook");
    }

    void CollectTasks()
    {
        if (TaskModel.GetCouldReceiveDailyTaskRewardCount() > 0 && Press("BaseCampUI/taskButton"))
        {
            Collect("receiveBtn", "finish a daily task");
            if (!TaskModel.HaveReceiveFinialReward) Press("TaskDailyUI/finalRewredBtn");
        }

        GoHome();
        if (!Press("BaseCampUI/noviceTaskButton")) return;
        for (int day = 1; day <= Math.Min(7, TaskModel.LogOnToday); day++)
            if (TaskModel.NoviceTaskDataDic[day].Exists(task => task.Status == Game.TaskStatus.UnReceive) && Press($"TaskNoviceUI/day{day}"))
                Collect("receiveBtn", "finish a task of the first week");
    }
}
