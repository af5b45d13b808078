namespace Ravok.Rules;

/// <summary>Id = daily-task id.</summary>
public sealed class DailyTaskTableData : TableDataBase
{
    /// <summary>Task title.</summary>
    [TextId]
    public int name;

    /// <summary>Task description.</summary>
    [TextId]
    public int describe;

    /// <summary>Icon sprite; empty shows the icon of the targetIndex object.</summary>
    [AssetName("sprite", Atlas = "Task")]
    public string? taskIcon;

    /// <summary>Unused.</summary>
    public int helpType;

    /// <summary>Go-button guidance, as in the main tasks.</summary>
    public int searchType;

    /// <summary>Player action counted; 11 starts complete.</summary>
    [EnumValue(typeof(Config.TaskType))]
    public int taskType;

    /// <summary>Only this object counts; 0 any; for task type 18 the level.</summary>
    public int targetIndex;

    /// <summary>With targetIndex 0: only objects carrying this tag count; 0 any.</summary>
    [RowId(typeof(MapObjectTableData), Column = nameof(MapObjectTableData.targetTag), Optional = true)]
    public int targetTag;

    /// <summary>Count at which the task is complete.</summary>
    public int count;

    /// <summary>Items granted when claimed.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public List<Article> reward;
}
