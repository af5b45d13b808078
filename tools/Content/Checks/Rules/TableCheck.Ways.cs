using TaskType = Config.TaskType;

namespace Ravok.Content;

// Everything that the world holds can be found, every price paid, every currency earned and spent, and every task done.
public sealed partial class TableCheck
{
    /// <summary>The first lessons open land up to this block.</summary>
    const int LastLandOfLessons = 102;

    void WayRules(MapRawData village, MapRawData defence)
    {
        WaysOfPlay play = new(Tables, Objects);
        IReadOnlyList<Way> ways = play.All(village, defence);
        WorldWalk walk = new(ways);
        HashSet<int> spent = [.. ways.Except(walk.Blocked).SelectMany(way => way.Pays)];
        foreach (MapObjectTableData row in All<MapObjectTableData>())
            Explained(row, nameof(row.sourceless), row.sourceless, walk.Found.Contains(row.id), $"nothing in play leads to {row.standbyName}");
        foreach (VariableTableData row in All<VariableTableData>())
        {
            Explained(row, nameof(row.sourceless), row.sourceless, walk.Found.Contains(row.id), $"nothing in play brings {row.variableName}");
            Explained(row, nameof(row.unspent), row.unspent, spent.Contains(row.id), $"nothing in play costs {row.variableName}");
        }

        // That something itself is never found was said above.
        foreach (Way way in walk.Blocked.Where(way => !way.Needs.Contains(way.Row.id)))
            Fault(way.Row, way.Column, $"asks for {string.Join(", ", way.Lacks(walk.Found))}, which nobody can have");
        TasksInTime(new(play.WithoutLuck(village, defence)));
    }

    /// <summary>Either it happens in play, or the row says why it doesn't.</summary>
    void Explained(TableDataBase row, string column, string? reason, bool happens, string otherwise)
    {
        if (!happens && string.IsNullOrEmpty(reason)) Fault(row, column, otherwise);
        if (happens && !string.IsNullOrEmpty(reason)) Fault(row, column, "gives a reason, yet it happens in play");
    }

    /// <summary>What a main task asks for can be had on the land that is open when the task comes.</summary>
    void TasksInTime(WorldWalk walk)
    {
        Dictionary<int, int> opening = [];
        foreach (MainTaskTableData row in All<MainTaskTableData>())
            if (DoneWith(row) is { } land && land > OpenWith(row))
                Fault(row, row.targetIndex != 0 ? nameof(row.targetIndex) : nameof(row.targetTag), $"needs block {land}, and opens with block {OpenWith(row)}");

        // A task that follows another comes when that one could be done.
        int OpenWith(MainTaskTableData row)
        {
            if (opening.TryGetValue(row.id, out int known)) return known;
            opening[row.id] = 0;
            return opening[row.id] = (MainTaskTriggerType)row.taskTrigger switch
            {
                MainTaskTriggerType.MapUnlock => row.triggerElement,
                MainTaskTriggerType.HandbookUnlock => walk.LandOf(row.triggerElement) ?? 0,
                MainTaskTriggerType.TaskComplete when Tables.Get<MainTaskTableData>(row.triggerElement) is { } before
                    => Math.Max(OpenWith(before), DoneWith(before) ?? 0),
                MainTaskTriggerType.GuideEnd => LastLandOfLessons,
                _ => int.MaxValue,
            };
        }

        int? DoneWith(MainTaskTableData row) => (TaskType)row.taskType is TaskType.Level or TaskType.FinishCurrentAllTask ? null
            : row.targetIndex != 0 ? walk.LandOf(row.targetIndex)
            : row.targetTag != 0 ? Objects.OfTaskTag(row.targetTag).Min(thing => walk.LandOf(thing.id)) : null;
    }
}
