namespace Ravok.Game;

/// <summary>The explorations of one family of miracles.</summary>
public sealed class ExploreGameData
{
    public readonly int MiracleType;

    /// <summary>In display order.</summary>
    public readonly List<ExploreTaskGameData> TaskList = [];

    /// <summary>Nothing but locked places.</summary>
    public ExploreGameData(int miracleType)
    {
        MiracleType = miracleType;
        AddLockedSlots(0);
    }

    public ExploreGameData(int miracleType, Data.ExplorerInfo info)
    {
        MiracleType = miracleType;
        TaskList.AddRange(Read(info.Tasks));
        AddLockedSlots(1);
    }

    /// <summary>A task whose row has gone from the tables can't be shown, and is left out.</summary>
    public static List<ExploreTaskGameData> Read(IEnumerable<Data.ExplorerTask> tasks) =>
        [.. tasks.Where(task => TableDataMgr.TryGetSingleExploreTaskTableData((int)task.Id, out _)).Select(task => new ExploreTaskGameData(task))];

    void AddLockedSlots(int fromStar)
    {
        for (int star = fromStar; star <= MiracleRules.MostStars; star++)
            while (TaskList.Count < ExploreModel.TaskCountAt(star)) TaskList.Add(new(star));
    }
}
