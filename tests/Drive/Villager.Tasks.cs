using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Villager
{
    /// <summary>What a main task asks for by name he does at once, also where he would otherwise wait for a better moment.</summary>
    string? FollowTask() => TaskModel.ShowMainTaskScrollViewList.ToList().Select(task => task.Type switch
    {
        Config.TaskType.Activate when task.TargetIndex != 0 => First(Things.Where(thing => thing.Data.Id == task.TargetIndex && IsReady(thing)), "take", 1),
        Config.TaskType.HarvestFrom when Room >= 2 * Tight && !IsTired =>
            First(Things.Where(place => place.Data.Id == task.TargetIndex && place.Data is { CanCollect: true, collectCurrentMount: not 0 }), "gather at", 3),
        Config.TaskType.Activate when task.TargetTag != 0 && Room >= Tight =>
            First(Things.Where(thing => thing.Data.BasicTableData!.targetTag.Contains(task.TargetTag) && IsReady(thing)), "tap", 1),
        Config.TaskType.FeedMiracle when task.CompleteCount == 1 =>
            Feed(anything: true, eater => eater.Data.BasicTableData!.targetTag.Contains(task.TargetTag)),
        _ => null,
    }).FirstOrDefault(deed => deed is not null);

    /// <summary>A main task asks for a higher step of its family, so it is merged and not fed to anybody.</summary>
    static bool IsWanted(MapObjectGameData thing) =>
        TaskModel.ShowMainTaskScrollViewList.Exists(task => task.Type == Config.TaskType.Get && task.TargetIndex / 100 == thing.ObjectType);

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
