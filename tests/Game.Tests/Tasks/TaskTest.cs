/*
 * Gives the task tests a player, short task tables and a way to log in. The constructor hands the
 * tables to PlayTest, loads a player of level 10 and initializes the task model; a test then calls
 * LogIn with the saved data it needs. After that it acts on the board or calls Report, and looks
 * at the outcome through Task and Diamonds.
 */
using Ravok.Engine;
using Ravok.Game;
using Ravok.Rules;
using TaskType = Config.TaskType;

namespace Ravok.GameTests;

/// <summary>A small village with a few tasks of each family.</summary>
public abstract class TaskTest : PlayTest
{
    protected const int Day = TaskModel.OneDayTimestamp;

    /// <summary>
    /// Ids differ between the daily, novice and main tables, because Task looks through all three
    /// families at once.
    /// </summary>
    const string Daily = """
        [{"id":1,"name":229000001,"taskIcon":"task_merge","taskType":1,"count":2,"reward":[{"id":3,"count":5}]},
         {"id":2,"name":229000001,"taskIcon":"task_merge","taskType":1,"targetTag":14,"count":1,"reward":[{"id":3,"count":7}]},
         {"id":3,"name":229000001,"taskIcon":"task_login","taskType":11,"count":1,"reward":[{"id":3,"count":1}]}]
        """;

    const string Novice = """
        [{"id":11,"unlockDay":1,"taskType":1,"count":1,"reward":[{"id":3,"count":2}]},
         {"id":12,"unlockDay":1,"taskType":17,"targetIndex":1,"count":1,"reward":[{"id":3,"count":3}]},
         {"id":21,"unlockDay":2,"taskType":1,"count":1,"reward":[{"id":3,"count":4}]},
         {"id":31,"unlockDay":3,"taskType":11,"count":1,"reward":[{"id":3,"count":4}]}]
        """;

    const string Stages = """[{"id":1,"needTime":1,"reward":[{"id":3,"count":100}]},{"id":2,"needTime":2,"reward":[{"id":3,"count":1000}]}]""";

    /// <summary>
    /// A chain: 101 opens with the object in triggerElement, 102 and 103 with the task before them.
    /// Levels 2 and 11 lie on either side of the starting level 10.
    /// </summary>
    const string Main = """
        [{"id":101,"name":207000001,"taskType":1,"targetIndex":110101,"taskTrigger":5,"triggerElement":110101,"count":1,"reward":[{"id":110201,"count":2}]},
         {"id":102,"name":207000001,"taskIcon":"task_level","taskType":18,"targetIndex":2,"taskTrigger":2,"triggerElement":101,"count":1,
          "reward":[{"id":3,"count":1}]},
         {"id":103,"name":207000001,"taskIcon":"task_level","taskType":18,"targetIndex":11,"taskTrigger":2,"triggerElement":102,"count":1,
          "reward":[{"id":3,"count":10}]}]
        """;

    /// <summary>
    /// Field initializers run before the base constructor, so both models are created before the
    /// tables are passed on; the work that needs tables waits for Initialize and LogIn.
    /// </summary>
    readonly IModel tasks = new TaskModel(), handbook = new MuseumModel();

    /// <summary>
    /// A test's own tables come first because TestTables.Use takes the first entry of a name, so
    /// they win over the defaults below.
    /// </summary>
    protected TaskTest(params (string, string)[] tables) : base(
    [
        .. tables, (nameof(DailyTaskTableData), Daily), (nameof(NoviceTaskTableData), Novice), (nameof(NoviceTaskRewardTableData), Stages),
        (nameof(MainTaskTableData), Main),
    ])
    {
        // Supplies start without diamonds, so Diamonds shows just what a test has earned.
        Data.MaterialData nothing = new() { Money = new() { Limit = 1000 }, Ap = new(), Crown = new() };
        PlayerModel.LoadServerData(new() { Base = new() { Level = 10 }, Game = new() { Material = nothing } });
        TableDataMgr.Initialize();
        tasks.Initialize();
    }

    protected static int Diamonds => PlayerModel.GameData.Diamond;

    /// <summary>
    /// Single throws when an id is missing or appears twice, so a table that reuses an id breaks
    /// every test that asks for it.
    /// </summary>
    protected static TaskGameData Task(int id) =>
        TaskModel.DailyTaskDataList.Concat(TaskModel.NoviceTaskDataDic.Values.SelectMany(day => day)).Concat(TaskModel.MainTaskDataDic.Values)
            .Single(task => task.Id == id);

    /// <summary>
    /// Clears the earlier login first, and sets LoginData before the two models read it. Null
    /// stands for a player with nothing saved.
    /// </summary>
    protected void LogIn(Data.TaskData? saved = null, Data.SignData? pages = null)
    {
        tasks.Clear();
        LaunchMgr.LoginData = new() { Game = new() { Task = saved, Sign = pages } };
        handbook.InitializeGameData();
        tasks.InitializeGameData();
    }

    protected static void Report(TaskType type, int id = 0) => TaskMgr.UpdateTask(type, id, 1);

    /// <summary>
    /// Puts the server clock half a second before the end of the day; one second of play then
    /// crosses it.
    /// </summary>
    protected static void PassMidnight()
    {
        TimerMgr.ResetSeverTimestamp(TimerMgr.EndOfDayTimestampMillsecond - 500, 0);
        Loop.Advance(1);
    }
}
