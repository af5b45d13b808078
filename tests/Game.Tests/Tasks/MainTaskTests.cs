/*
 * Plays through main tasks, the rewards they give and the pointers that lead to their targets. The
 * first two tests follow the chain of three tasks from TaskTest: a merge finishes 101, level 2
 * finishes 102 and level 11 finishes 103. The third fills a board of one cell to see where surplus
 * rewards go. The last two call GoToShowTask with tasks built on the spot and read the list of
 * live pointers. ShowsBanner and Tap drive the windows.
 */
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;
using TaskStatus = Ravok.Game.TaskStatus;

namespace Ravok.GameTests;

public sealed class MainTaskTests : TaskTest
{
    const int Seed = 110201;

    [Theory]
    [InlineData(Pebble)]
    [InlineData(MergeStone)]
    public void A_merge_finishes_its_task_pays_after_its_own_report_and_opens_what_follows(int third)
    {
        Open("___", "___");
        LogIn();
        MapObject dragged = Put(third, 2, 1);
        Put(Pebble, 0, 0);
        Put(Pebble, 1, 0);
        Settle();
        // The pebbles on the board are what opens task 101, so it must be open before the merge
        // can count for it.
        Assert.Equal(TaskStatus.UnLocked, Task(101).Status);

        Drag(dragged, 1, 0);
        if (third == MergeStone) Tap<ConfirmUseSyntheticStoneUI>("okButton");
        Settle();
        // The three pieces became one stone, and the two seeds are the reward of task 101.
        Assert.Equal((1, 2), (Count(Stone), Count(Seed)));
        AssertAllInPlace();
        // The types are compared by their first place in the sent list, because the reward may
        // only be reported after the merge that earned it.
        List<Type> order = [.. Sent.Select(message => message.GetType())];
        Assert.True(order.IndexOf(typeof(Network.MergeObjectEvent)) < order.IndexOf(typeof(Network.FinishTaskEvent)));
        // The second was done before it opened: it is paid without a window of its own.
        Assert.Equal([101], TaskModel.ShowCompletedMainTaskList.Select(task => task.Id));
        // The player starts at level 10, so 102, which asks for level 2, is done as it opens,
        // while 103 waits for level 11.
        Assert.Equal((TaskStatus.Completed, TaskStatus.UnLocked), (Task(102).Status, Task(103).Status));
    }

    [Theory]
    [InlineData("receiveBtn")]
    [InlineData("closeBtn")]
    public void A_level_finishes_its_task_at_once_and_the_last_task_pays_its_extra_once(string button)
    {
        Open("_");
        // With 101 saved as received, 102 opens and is paid at once by level 10, which leaves 103
        // as the one task on show.
        LogIn(new() { MainTask = new() { TaskItem = { { 101, new() { Receive = true } } } } });
        TaskModel.CheckTaskData();
        Assert.Equal([103], TaskModel.ShowMainTaskScrollViewList.Select(task => task.Id));

        // The experience needed at level 10 lifts the player to 11, the target of 103.
        ComUtil.ModifySupplies(Data.Variable.Exp, TableDataMgr.GetSingleRoleLevelTableData(10)!.needExp, true);
        int paid = Diamonds;
        Assert.Equal(10 + TaskModel.TaskMainExtraDiamondCount, Sent.OfType<Network.FinishTaskEvent>().Last().Reward.Material.Sum(gift => gift.Count));
        // 1 from task 102, 10 from 103 and the extra make the lower bound; it is no exact sum,
        // since a new level can bring diamonds too.
        Assert.True(paid >= 11 + TaskModel.TaskMainExtraDiamondCount);
        StepUntil(ShowsBanner, "the board is at rest");
        Loop.Advance(1);
        Tap<TaskMainCompleteUICtrl>("closeBtn");
        Tap<TaskMainExtraRewardUI>(button);
        Assert.Null(UIMgr.CurrentUI as TaskMainExtraRewardUI);
        // The extra was already paid with the last task, so neither button of its window may add
        // to it.
        Assert.Equal(paid, Diamonds);
    }

    [Fact]
    public void What_finds_no_room_gathers_in_one_ball_until_that_is_forgotten()
    {
        Open("_");
        GameMgr.mergeSceneLoader = Loader;
        Article[] seeds = [new(Seed, 2), new(Seed, 1)];
        Network.ClientAddRewardData first = TaskModel.ReceiveReward(seeds), second = TaskModel.ReceiveReward(seeds);
        // Three seeds meet one free cell: one lands and 2 go into the ball. The next three find no
        // room, so the ball holds 2 + 3 = 5.
        Assert.Equal((1, 2u, 3u), (first.Object.Count, first.AirStorage.List[Seed], second.AirStorage.List[Seed]));
        Assert.Equal(first.AirStorage.OnlyId, second.AirStorage.OnlyId);
        MapObject ball = MapMgr.SkyObjectDict[MapObjectGameData.ObjectId_TrophyBall].Values.Single();
        Assert.Equal(5, ball.Data.stockDataList.Sum(held => held.count));

        // Forgets the current ball, so the next surplus starts one under a new OnlyId.
        TaskModel.RecelyTrophyBall();
        Assert.NotEqual(first.AirStorage.OnlyId, TaskModel.ReceiveReward(seeds).AirStorage.OnlyId);
        // The same array served three rewards, so handing them out must not use up its counts.
        Assert.Equal(2, seeds[0].count);
    }

    [Fact]
    public void Go_points_at_the_target_or_a_lower_level_and_the_pointer_leaves_with_its_object_or_in_time()
    {
        Open("___");
        TaskGameData task = new(new DailyTaskTableData { searchType = (int)TaskSearchType.Target, targetIndex = Stone, reward = [] });
        TaskModel.GoToShowTask(task);
        // With neither the target nor a lower level on the board there is nothing to point at.
        Assert.Empty(PoolMgr_TaskSearchTip.taskSearchTipList);

        MapObject pebble = Put(Pebble, 0, 0);
        TaskModel.GoToShowTask(task);
        MapObject stone = Put(Stone, 2, 0);
        TaskModel.GoToShowTask(task);
        // The first pointer went to the pebble, as no stone was there yet; the second prefers the
        // stone and leaves the first in place.
        Assert.Equal([pebble, stone], PoolMgr_TaskSearchTip.taskSearchTipList.Select(tip => tip.mapObject));
        MapMgr.RemoveOneMapObject(pebble);
        Loop.Advance(2.9f);
        Assert.Equal([stone], PoolMgr_TaskSearchTip.taskSearchTipList.Select(tip => tip.mapObject));
        // The stone's pointer still stood after 2.9 seconds and must be gone after 3.1.
        Loop.Advance(0.2f);
        Assert.Empty(PoolMgr_TaskSearchTip.taskSearchTipList);
    }

    [Fact]
    public void Go_points_at_what_can_do_the_task_and_not_at_its_neighbours()
    {
        Open("_____");
        TaskGameData task = new(new DailyTaskTableData { searchType = (int)TaskSearchType.Target, taskType = (int)Config.TaskType.Match, reward = [] });
        MapObject[] pebbles = [Put(Pebble, 0, 0), Put(Pebble, 1, 0)];
        Put(Stone, 4, 0);
        TaskModel.GoToShowTask(task);
        // Two pebbles are too few for a match, so no pointer appears until the third lies beside
        // them.
        Assert.Empty(PoolMgr_TaskSearchTip.taskSearchTipList);

        pebbles = [.. pebbles, Put(Pebble, 2, 0)];
        TaskModel.GoToShowTask(task);
        Assert.Contains(Assert.Single(PoolMgr_TaskSearchTip.taskSearchTipList).mapObject, pebbles);
    }

    /// <summary>
    /// Handed to StepUntil as its condition; it runs TaskModel.Update itself, because the banner
    /// opens from there.
    /// </summary>
    static bool ShowsBanner()
    {
        TaskModel.Update();
        return UIMgr.IsOpen<TaskMainCompleteUICtrl>();
    }

    /// <summary>
    /// Clicks through PointerRouter, so the button must really be reachable. The second before lets
    /// the window finish opening, and the second after lets the click take effect.
    /// </summary>
    static void Tap<T>(string button) where T : UIBase
    {
        Loop.Advance(1);
        Assert.True(PointerRouter.Click(UIMgr.GetUI<T>(true)!.Object.Child(button)!));
        Loop.Advance(1);
    }
}
