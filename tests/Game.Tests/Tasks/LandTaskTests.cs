using Ravok.Game;
using TaskStatus = Ravok.Game.TaskStatus;
using TaskType = Config.TaskType;

namespace Ravok.GameTests;

public sealed class LandTaskTests() : TaskTest(
    (nameof(DailyTaskTableData), """[{"id":1,"name":229000001,"taskIcon":"task_land","taskType":10,"count":5,"reward":[{"id":3,"count":5}]}]"""),
    (nameof(MapUnlockTableData), """[{"id":1,"type":3,"barPos":[0,0],"area":[0,0]},{"id":2,"type":3,"barPos":[1,0],"area":[1,0]}]"""))
{
    [Theory]
    [InlineData(1, TaskStatus.UnLocked, 1u)]
    [InlineData(2, TaskStatus.UnReceive, 5u)]
    public void The_last_land_ends_a_task_that_asks_for_more(int land, TaskStatus status, uint counted)
    {
        LogIn();
        MergeSceneModel.ForestProgress = land;
        Report(TaskType.UnlockBlockArea);
        TaskModel.UnlockMainTask_Map(land);
        Assert.Equal((status, counted), (Task(1).Status, (uint)Sent.OfType<Network.UpdateTaskEvent>().Sum(step => step.AddCount)));
    }
}
