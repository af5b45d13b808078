/*
 * Keeps three books of tasks in player.Tasks: daily, novice and main. Reports refresh or extend a
 * book, move a task's progress, or finish it and pay the reward. Daily, Novice and Main hand out
 * the live book, creating it when missing, and Count and Finish work on whichever they are given.
 * CountVictory is the one place where progress is worked out here instead of taken from a report.
 */
using Google.Protobuf.Collections;
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>Daily, novice and main tasks. The game counts; the server remembers.</summary>
sealed class Tasks : IFeature
{
    const int AllStars = 3;

    public void Register(CommandTable on)
    {
        // The new object replaces the old day entirely, which also resets Finished and so allows
        // the final daily reward again.
        on.Report(RefreshDailyTask, (Player player, Network.RefreshDailyTaskEvent day) =>
            player.Tasks.DailyTask = new() { TaskItem = { day.TaskItem }, BeginTime = day.StartTimestamp, NextRefreshTime = day.UpdateTime });
        on.Report(NoviceTaskRefresh, (Player player, Network.NoviceTaskRefreshEvent day) =>
        {
            // The days of a novice count from the first.
            long begin = player.Tasks.NoviceTask?.BeginTime ?? day.StartTimestamp;
            player.Tasks.NoviceTask = new() { TaskItem = { day.TaskItem }, BeginTime = begin, NextRefreshTime = day.UpdateTime };
        });
        on.Report<Network.AddMainEvent>(AddMainTask, AddMain);
        on.Report<Network.AddMainEvent>(DebugMainTask, AddMain);

        on.Report(UpdateDailyTask, (Player player, Network.UpdateTaskEvent step) => Count(Daily(player), step));
        on.Report(UpdateNoviceTask, (Player player, Network.UpdateTaskEvent step) => Count(Novice(player), step));
        on.Report(UpdateMainTask, (Player player, Network.UpdateTaskEvent step) => Count(Main(player), step));

        on.Report(FinishDailyTask, (Player player, Network.FinishTaskEvent end) => Finish(player, Daily(player), end));
        on.Report(FinishNoviceTask, (Player player, Network.FinishTaskEvent end) => Finish(player, Novice(player), end));
        on.Report(FinishMainTask, (Player player, Network.FinishTaskEvent end) => Finish(player, Main(player), end));
        on.Report(FinishFinDailyTask, (Player player, Network.FinishFinTaskEvent end) =>
        {
            // Creates the daily record if needed, so the next line can rely on it. The flag is set
            // before the gain, and a repeated report pays nothing.
            if ((player.Tasks.DailyTask ??= new()).Finished) return;
            player.Tasks.DailyTask.Finished = true;
            player.Gain(end.Reward);
        });
    }

    /// <summary>A battle was won without the game, which would have counted it.</summary>
    public static void CountVictory(Player player, int stars)
    {
        DesignTables tables = player.World.Tables;
        // Days from the novice's begin to the end of today, rounded up: two and a half days give
        // 3, exactly two give 2.
        long noviceDay = (player.World.EndOfDay - (player.Tasks.NoviceTask?.BeginTime ?? 0) + Weeks.Day - 1) / Weeks.Day;
        Advance(Daily(player), id => tables.Get<DailyTaskTableData>(id)?.taskType);
        // Tasks whose day hasn't come yield null, which matches no type, so they don't advance.
        // Ids missing from a table are passed over likewise.
        Advance(Novice(player), id => tables.Get<NoviceTaskTableData>(id) is { } row && row.unlockDay <= noviceDay ? row.taskType : null);
        Advance(Main(player), id => tables.Get<MainTaskTableData>(id)?.taskType);

        void Advance(MapField<uint, Data.TaskItem> book, Func<int, int?> typeOf)
        {
            // The && binds first: a won battle counts with any number of stars, and three stars
            // advance both kinds of task.
            foreach ((uint id, Data.TaskItem task) in book)
                if (typeOf((int)id) is (int)Config.TaskType.WinBattle || stars == AllStars && typeOf((int)id) is (int)Config.TaskType.WinThreeStars)
                    task.Progress++;
        }
    }

    static MapField<uint, Data.TaskItem> Daily(Player player) => (player.Tasks.DailyTask ??= new()).TaskItem;

    static MapField<uint, Data.TaskItem> Novice(Player player) => (player.Tasks.NoviceTask ??= new()).TaskItem;

    static MapField<uint, Data.TaskItem> Main(Player player) => (player.Tasks.MainTask ??= new()).TaskItem;

    static void AddMain(Player player, Network.AddMainEvent added)
    {
        // Tasks with the same id are overwritten, progress included; the others stay.
        foreach ((uint id, Data.TaskItem task) in added.TaskItem) Main(player)[id] = task;
    }

    /// <summary>Falls travel as very large numbers.</summary>
    static void Count(MapField<uint, Data.TaskItem> book, Network.UpdateTaskEvent step)
    {
        Data.TaskItem task = In(book, step.Id);
        // The cast turns 4294967295 into -1, so a progress of 5 becomes 4, while 0 stays 0. Adding
        // as long keeps the sum from overflowing before it is clamped.
        task.Progress = (uint)Math.Clamp((long)task.Progress + (int)step.AddCount, 0, int.MaxValue);
    }

    static void Finish(Player player, MapField<uint, Data.TaskItem> book, Network.FinishTaskEvent end)
    {
        Data.TaskItem task = In(book, end.Id);
        // Receive marks the reward as paid, so finishing the same task again gives nothing until
        // the entry is replaced.
        if (task.Receive) return;
        task.Receive = true;
        player.Gain(end.Reward);
    }

    /// <summary>
    /// An unknown id gets an empty task that is put into the book at once, so what the caller
    /// changes is kept.
    /// </summary>
    static Data.TaskItem In(MapField<uint, Data.TaskItem> book, uint id)
    {
        if (!book.TryGetValue(id, out Data.TaskItem? task)) book[id] = task = new();
        return task;
    }
}
