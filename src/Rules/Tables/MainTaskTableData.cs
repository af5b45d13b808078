namespace Ravok.Rules;

/// <summary>Id = main-task id.</summary>
public sealed class MainTaskTableData : TableDataBase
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

    /// <summary>Detail window shows: 1 description, 2 handbook entries of target's type, else nothing.</summary>
    public int helpType;

    /// <summary>Go-button guidance: 1-8, 10-16, 18-21; anything else does nothing.</summary>
    public int searchType;

    /// <summary>Player action that is counted.</summary>
    [EnumValue(typeof(Config.TaskType))]
    public int taskType;

    /// <summary>Event that unlocks the task.</summary>
    [EnumValue(typeof(MainTaskTriggerType))]
    public int taskTrigger;

    /// <summary>Operand of the trigger: tutorial step, main task, land block, player level or object.</summary>
    public int triggerElement;

    /// <summary>Only this object counts; 0 any; for task type 18 the player level.</summary>
    public int targetIndex;

    /// <summary>With targetIndex 0: only objects carrying this tag count; 0 any.</summary>
    [RowId(typeof(MapObjectTableData), Column = nameof(MapObjectTableData.targetTag), Optional = true)]
    public int targetTag;

    /// <summary>Count at which the task is complete.</summary>
    public int count;

    /// <summary>Unused.</summary>
    public int countingRule;

    /// <summary>Items granted on completion, all listed in the detail window.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[] reward;
}
