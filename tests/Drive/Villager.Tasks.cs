using Ravok.Game;

namespace Ravok.Drive;

sealed partial class Villager
{
    /// <summary>What a main task asks for by name he does at once, also where he would otherwise wait for a better moment.</summary>
    string? FollowTask() => TaskModel.ShowMainTaskScrollViewList.ToList().Select(task => task.Type switch
    {
        Config.TaskType.Activate when task.TargetIndex != 0 => First(Things.Where(thing => thing.Data.Id == task.TargetIndex && IsReady(thing)), "take", 1),
        Config.TaskType.FeedMiracle when task.CompleteCount == 1 => Feed(anything: true),
        _ => null,
    }).FirstOrDefault(deed => deed is not null);
}
