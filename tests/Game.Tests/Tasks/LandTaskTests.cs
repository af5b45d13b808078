/*
 * Checks tasks of type 10, which count opened land, on a map of two ordinary lands and one special
 * one. The daily and the main table are each cut down to one such task that asks for 5, more than
 * this map can give. One test reports ordinary land and adds up the steps sent; the other lets the
 * special land open with the village.
 */
using Ravok.Game;
using TaskStatus = Ravok.Game.TaskStatus;
using TaskType = Config.TaskType;

namespace Ravok.GameTests;

public sealed class LandTaskTests() : TaskTest(
    (nameof(DailyTaskTableData), """[{"id":1,"name":229000001,"taskIcon":"task_land","taskType":10,"count":5,"reward":[{"id":3,"count":5}]}]"""),
    (nameof(MainTaskTableData), """[{"id":2,"name":207000001,"taskIcon":"task_land","taskType":10,"count":5,"reward":[{"id":3,"count":5}]}]"""),
    (nameof(MapUnlockTableData), """
    [{"id":1,"type":3,"barPos":[0,0],"area":[0,0]},{"id":2,"type":3,"barPos":[1,0],"area":[1,0]},
     {"id":401,"type":5,"monsterPower":10,"barPos":[2,0],"area":[2,0]}]
    """))
{
    [Theory]
    [InlineData(1, TaskStatus.UnLocked, 1u)]
    [InlineData(2, TaskStatus.UnReceive, 5u)]
    public void The_last_land_ends_a_task_that_asks_for_more(int land, TaskStatus status, uint counted)
    {
        LogIn();
        // Progress is set before the report because it decides the step: land 1 sends 1, land 2 is
        // the last and sends all 5.
        MergeSceneModel.ForestProgress = land;
        Report(TaskType.UnlockBlockArea);
        TaskModel.UnlockMainTask_Map(land);
        Assert.Equal((status, counted), (Task(1).Status, (uint)Sent.OfType<Network.UpdateTaskEvent>().Sum(step => step.AddCount)));
    }

    [Fact]
    public void Special_land_counts_once_though_it_opens_by_itself_at_the_first_sight_of_the_village()
    {
        // The loader, the recharge and a power equal to the 10 of row 401 must be in place before
        // Open.
        GameMgr.mergeSceneLoader = Loader;
        (PurchaseModel.PurchasedData, MyMonsterModel.monsterPower) = (new() { TotalRecharge = 1 }, 10);
        LogIn(new() { MainTask = new() { TaskItem = { { 2, new() } } } });
        Open("__T");
        // Open has already unlocked this land, so asking again may move neither the progress nor
        // the two counts.
        MapMgr.UnlockTheAdvancedland(TableDataMgr.GetSingleMapUnlockTableData(401)!);
        Assert.Equal([401], MergeSceneModel.AdvancedlandProgress);
        Assert.Equal((1, 1), (Task(1).CurrentCount, Task(2).CurrentCount));
    }
}
