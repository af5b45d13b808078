/*
 * Tests daily and novice tasks from progress to reward. The inherited helpers log in, report
 * progress and pass midnight, while Sent collects the events meant for the server and Diamonds
 * shows what was paid. TaskModel is static and keeps its state between the steps of a test, so a
 * second LogIn stands for logging in again with the given saved data. Task(id) should be asked for
 * anew after midnight, because the set of daily tasks is replaced.
 */
using Ravok.Game;
using TaskStatus = Ravok.Game.TaskStatus;
using TaskType = Config.TaskType;

namespace Ravok.GameTests;

public sealed class DailyAndNoviceTests : TaskTest
{
    /// <summary>
    /// Tasks 1 and 11 count any match, task 2 only pebbles. Each may appear once, even if both the
    /// kind and the id fit.
    /// </summary>
    [Theory]
    [InlineData(Pebble, new uint[] { 1, 2, 11 })]
    [InlineData(Egg, new uint[] { 1, 11 })]
    [InlineData(0, new uint[] { 1, 11 })]
    public void A_report_reaches_each_open_task_that_it_is_about_once(int id, uint[] advanced)
    {
        LogIn();
        Report(TaskType.Match, id);
        Assert.Equal(advanced, Sent.OfType<Network.UpdateTaskEvent>().Select(step => step.Id));
    }

    [Fact]
    public void Each_daily_reward_is_paid_once_and_the_chest_only_after_the_last()
    {
        LogIn();
        Assert.False(TaskModel.ReceiveReward_Daily(Task(1)));
        Report(TaskType.Match, Pebble);
        Assert.Equal([2, 3, 1], TaskModel.DailyTaskDataList.Select(task => task.Id));
        Report(TaskType.Match, Pebble);
        // Task 1 is claimed twice on purpose; a second payment would break the sum of 13 below.
        foreach (int id in (int[])[1, 1, 2]) TaskModel.ReceiveReward_Daily(Task(id));
        Assert.False(TaskModel.ReceiveReward_DailyFinal());
        TaskModel.ReceiveReward_Daily(Task(3));
        // With all three tasks paid, the one reward left to claim is the chest.
        Assert.Equal((13, 1), (Diamonds, TaskModel.GetCouldReceiveDailyTaskRewardCount()));

        Assert.True(TaskModel.ReceiveReward_DailyFinal());
        Assert.False(TaskModel.ReceiveReward_DailyFinal());
        Assert.Equal((13 + TaskModel.FinalRewartList[0].count, 0), (Diamonds, TaskModel.GetCouldReceiveDailyTaskRewardCount()));
    }

    [Fact]
    public void Midnight_brings_one_new_set_however_often_the_player_logged_in_and_yesterdays_task_pays_nothing()
    {
        LogIn();
        // The saved set is valid until the end of today, so it is kept. Its progress of 9 is shown
        // as 2, no more than the task asks for.
        LogIn(new() { DailyTask = new() { NextRefreshTime = TimerMgr.EndOfDayTimestampSecond, TaskItem = { { 1, new() { Progress = 9 } } } } });
        TaskGameData yesterdays = Task(1);
        Assert.Equal((TaskStatus.UnReceive, 2), (yesterdays.Status, yesterdays.CurrentCount));
        PassMidnight();
        // Two sets in all, across two logins and one midnight. If each login left its own timer
        // running, midnight would add more than one.
        Assert.Equal(2, Sent.OfType<Network.RefreshDailyTaskEvent>().Count());
        Assert.Equal(TimerMgr.EndOfDayTimestampSecond, Sent.OfType<Network.RefreshDailyTaskEvent>().Last().UpdateTime);
        // The old object still says UnReceive, so the claim has to be refused because the task is
        // no longer in the current set.
        Assert.False(TaskModel.ReceiveReward_Daily(yesterdays));
        Assert.Equal((TaskStatus.UnLocked, 0), (Task(1).Status, Diamonds));
    }

    [Fact]
    public void The_day_that_midnight_opens_stays_open_after_a_login()
    {
        // Taken before midnight, because the later login passes it as the beginning of the novice
        // days; today then counts as day 2.
        long begun = TimerMgr.TimestampSecond;
        LogIn();
        Assert.Equal(TaskStatus.Locked, Task(21).Status);
        PassMidnight();
        Assert.Equal((2, TaskStatus.UnLocked), (TaskModel.LogOnToday, Task(21).Status));

        LogIn(new() { NoviceTask = new() { BeginTime = begun, NextRefreshTime = TimerMgr.EndOfDayTimestampSecond } });
        Assert.Equal((2, TaskStatus.UnLocked), (TaskModel.LogOnToday, Task(21).Status));
        Assert.False(TaskModel.HaveUnReceiveNoviceReward());
        // Task 31 is not open on day 2, and claiming it gives an empty list, not null.
        Assert.Empty(TaskModel.ReceiveReward_Novice(Task(31)));
        PassMidnight();
        Assert.True(TaskModel.HaveUnReceiveNoviceDailyReward(3));
    }

    [Fact]
    public void A_stage_is_paid_with_the_claim_that_reaches_it_and_never_again()
    {
        LogIn();
        Report(TaskType.Match);
        // One claim pays the task's own 2 and the stage of 100 that it reaches.
        Assert.Equal([2, 100], TaskModel.ReceiveReward_Novice(Task(11)).Select(paid => paid.count));
        Assert.Equal(TaskStatus.UnReceive, Task(12).Status);

        Data.NoviceTask saved = new() { TaskItem = { { 11, new() { Receive = true } }, { 12, new() { Progress = 1 } } } };
        // Begun a day ago, so this login falls on day 2.
        saved.BeginTime = TimerMgr.TimestampSecond - Day;
        LogIn(new() { NoviceTask = saved });
        // The stage of 100 was already reached with task 11 and is not paid again; the claim adds
        // just its own 3 and the next stage of 1000.
        Assert.Equal([3, 1000], TaskModel.ReceiveReward_Novice(Task(12)).Select(paid => paid.count));
        // 2 + 100 + 3 + 1000. The server must be told of the same sum.
        Assert.Equal(1105, Diamonds);
        Assert.Equal(1105, Sent.OfType<Network.FinishTaskEvent>().SelectMany(end => end.Reward.Material).Sum(paid => paid.Count));
    }
}
