using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Villager
{
    /// <summary>What a main task asks for by name he does at once, also where he would otherwise wait for a better moment.</summary>
    string? FollowTask() => TaskModel.ShowMainTaskScrollViewList.ToList().Select(task => task.Type switch
    {
        Config.TaskType.Activate => First(Things.Where(thing => thing.Data.Id == task.TargetIndex && IsReady(thing)), "take", 1),
        Config.TaskType.HarvestFrom when Room >= 2 * Tight && PlayerModel.GameData.ActionPower >= MapMgr.CollectCostApValue =>
            First(Things.Where(place => place.Data.Id == task.TargetIndex && place.Data is { CanCollect: true, collectCurrentMount: not 0 }), "gather at", 3),
        Config.TaskType.FeedMiracle when task.CompleteCount == 1 =>
            Feed(anything: true, eater => eater.Data.BasicTableData!.targetTag.Contains(task.TargetTag)),
        _ => null,
    }).FirstOrDefault(deed => deed is not null);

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
            if (Press($"TaskNoviceUI/day{day}")) Collect("receiveBtn", "finish a task of the first week");
    }
}
