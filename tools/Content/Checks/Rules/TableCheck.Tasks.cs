/*
 * Checks the tasks that players are given, when they start, and the explorations of the miracles.
 * TaskRules passes each main, daily and novice row to Task, which holds the rules common to the
 * three tables and calls TaskPath for the way to the goal. Main tasks are also checked for a
 * trigger that exists and, through Loops, for chains that end in themselves. The explorations are
 * matched with object types by the leading digits of their ids.
 */
namespace Ravok.Content;

public sealed partial class TableCheck
{
    /// <summary>Main, daily and novice tasks, and explorations.</summary>
    void TaskRules()
    {
        Fixed<MainTaskTableData>("3004", "finishing it starts the lesson that buys an egg");
        foreach (MainTaskTableData row in All<MainTaskTableData>())
        {
            Task(row, row.taskType, row.searchType, row.targetIndex, row.targetTag, row.count, row.reward);
            // The trigger decides which table triggerElement points into: the same number may be a
            // lesson, a task, a block of land, a level or an object. Triggers not named here pass
            // unchecked.
            bool known = (MainTaskTriggerType)row.taskTrigger switch
            {
                MainTaskTriggerType.GuideEnd => Has<TutorialTableData>(row.triggerElement),
                MainTaskTriggerType.TaskComplete => Has<MainTaskTableData>(row.triggerElement),
                MainTaskTriggerType.MapUnlock => Has<MapUnlockTableData>(row.triggerElement),
                MainTaskTriggerType.LevelUnlock => Has<RoleLevelTableData>(row.triggerElement),
                MainTaskTriggerType.HandbookUnlock => Has<MapObjectTableData>(row.triggerElement),
                _ => true,
            };
            if (!known) Fault(row, "triggerElement", $"trigger {row.taskTrigger} knows no {row.triggerElement}");
            if (row.taskType == (int)Config.TaskType.Have && row.count > 1)
                Fault(row, "count", "is 1: a falling count would be reported in the middle of a roll");
            if (Loops(row)) Fault(row, "triggerElement", "the task waits for itself");
        }

        if (!All<MainTaskTableData>().Any(row => row.taskTrigger is 1 or 5))
            Fault<MainTaskTableData>("no task has trigger 1 or 5, the only ones that start a new player's list");
        foreach (DailyTaskTableData row in All<DailyTaskTableData>())
            Task(row, row.taskType, row.searchType, row.targetIndex, row.targetTag, row.count, row.reward);
        foreach (NoviceTaskTableData row in All<NoviceTaskTableData>())
        {
            Task(row, row.taskType, row.searchType, row.targetIndex, row.targetTag, row.count, row.reward);
            if (row.unlockDay is < 1 or > 7) Fault(row, "unlockDay", "is 1 to 7");
        }

        // The loop above refuses days outside 1 to 7; this one finds a day inside the range that
        // no task uses.
        foreach (int day in Numbers("1-7"))
            if (!All<NoviceTaskTableData>().Any(row => row.unlockDay == day)) Fault<NoviceTaskTableData>($"no task opens on day {day}");
        Rising<NoviceTaskRewardTableData>("needTime", row => row.needTime);
        Each<NoviceTaskRewardTableData>("reward", row => row.reward.Length > 0, "needs a reward");

        Each<ExploreTaskTableData>("taskQuality", row => row.taskQuality is >= 1 and <= 3, "is 1 to 3");
        Each<ExploreTaskTableData>("baseReward", row => row.baseReward.Count > 0, "needs a reward");
        Each<ExploreTaskTableData>("taskNumbers", row => row.taskNumbers > 0, "needs a monster");
        // One condition is enough: level 0, type 0 and quality 3 add up to 3 and pass, while three
        // zeros ask for nothing.
        Each<ExploreTaskFactorTableData>("monsterLevel", row => row.monsterLevel + row.monsterType + row.monsterQuality > 0, "asks for something");
        // An id without its last four digits is the object type: 120003 / 10000 gives 12. The
        // count must exceed the constant, so with 3 slots a miracle needs 4 tasks. Distinct keeps
        // a type with several rows from being reported more than once.
        foreach (int type in Objects.OfIdentification((int)MapObjectTag.MainMiracle).Select(row => row.objectType).Distinct())
            if (All<ExploreTaskTableData>().Count(row => row.id / 10000 == type) <= Constant(Config.Define.MiracleQuest2004))
                Fault<ExploreTaskTableData>($"miracle {type} needs more tasks than it has slots with three stars (constant 2004)");
        // The reverse of the check above: it starts from the task ids and finds leading digits
        // that no object type has.
        foreach (int type in All<ExploreTaskTableData>().Select(row => row.id / 10000).Distinct())
            if (Objects.OfType(type).Count == 0) Fault<ExploreTaskTableData>($"ids from {type}0000 belong to no object type");
    }

    /// <summary>
    /// Takes single values instead of a row, because the three task tables are different types with
    /// the same columns. The row itself is only needed to place the findings and to recognise
    /// novice tasks.
    /// </summary>
    void Task(TableDataBase row, int type, int search, int target, int tag, int count, IReadOnlyCollection<Article> reward)
    {
        TaskPath(row, (Config.TaskType)type, (TaskSearchType)search, target, tag);
        if (reward.Count == 0) Fault(row, "reward", "needs a reward");
        if (count <= 0) Fault(row, "count", "is above 0");
        // Types 1 to 5, 7, 8, 17 and 18 may have a target or a tag. Type 6 with target 100001 is
        // reported, with 0 in both columns it passes.
        if ((target != 0 || tag != 0) && type is not (>= 1 and <= 5 or 7 or 8 or 17 or 18)) Fault(row, "targetIndex", $"tasks of type {type} count no target");
        // What a target means depends on the type: a day for 17, a level for 18, an object for the
        // rest. 0 means no target and passes in each case.
        bool known = type switch
        {
            17 => target is >= 0 and <= 7,
            18 => target == 0 || Has<RoleLevelTableData>(target),
            _ => target == 0 || Has<MapObjectTableData>(target),
        };
        if (!known) Fault(row, "targetIndex", $"{target} is no {(type switch { 17 => "day", 18 => "level", _ => "object" })}");
        // 0 passed as a day just above, but a novice task of this type must name one.
        if (type == 17 && target == 0 && row is NoviceTaskTableData) Fault(row, "targetIndex", "names its day");
    }

    bool Loops(MainTaskTableData task)
    {
        // Walks back from the task to the one it waits for, and on from there. The walk ends
        // without a loop when a task has another trigger or doesn't exist.
        MainTaskTableData? before = task;
        // The limit on steps matters when the chain enters a ring that this task is not part of:
        // if A waits for B, and B and C wait for each other, the walk from A never meets A again.
        // It stops and gives false; B and C are reported in their own turn.
        for (int i = 0; i <= All<MainTaskTableData>().Count && before?.taskTrigger == (int)MainTaskTriggerType.TaskComplete; i++)
        {
            before = Tables.Get<MainTaskTableData>(before.triggerElement);
            if (before == task) return true;
        }

        return false;
    }
}
