namespace Ravok.Rules;

/// <summary>Id = exploration-task id; id / 10000 = objectType of the main miracle.</summary>
public sealed class ExploreTaskTableData : TableDataBase
{
    /// <summary>Task title.</summary>
    [TextId]
    public int name;

    /// <summary>Unused; description.</summary>
    [TextId(Optional = true)]
    public int describe;

    /// <summary>Unused; icon sprite.</summary>
    public string? taskIcon;

    /// <summary>Unused; kind of task.</summary>
    [EnumValue(typeof(Config.ExploreTaskType), Optional = true)]
    public int taskType;

    /// <summary>Grade 1 to 3; 2 and 3 show a badge.</summary>
    public int taskQuality;

    /// <summary>Base duration in seconds, scaled by the miracle's star level.</summary>
    public int taskDuration;

    /// <summary>Monsters needed to start the task.</summary>
    public int taskNumbers;

    /// <summary>Unused; possible extra conditions (the server picks one).</summary>
    [RowId(typeof(ExploreTaskFactorTableData), Optional = true)]
    public List<int>? taskFactor;

    /// <summary>Reward always given.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public List<Article> baseReward;

    /// <summary>Item given when a monster meets the extra condition.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData), Optional = true)]
    public int extraReward;

    /// <summary>Unused; range of the extra item's count.</summary>
    public Range? extraRewardNumbers;

    /// <summary>Unused; weight in the refresh draw.</summary>
    public int taskWeight;

    /// <summary>Unused; unlock condition.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int unlockID;

    /// <summary>Unused; condition that ends the task's appearance.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int stopRefreshID;
}
