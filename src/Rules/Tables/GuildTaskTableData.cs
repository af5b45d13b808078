namespace Ravok.Rules;

/// <summary>Id = guild-task id. No feature reads this table yet.</summary>
public sealed class GuildTaskTableData : TableDataBase
{
    /// <summary>Unused; task title.</summary>
    [TextId(Optional = true)]
    public int name;

    /// <summary>Unused; points the task gives.</summary>
    public int obtainPoint;

    /// <summary>Unused; draw weight.</summary>
    public int weight;

    /// <summary>Unused; kind of action counted.</summary>
    public int targetType;

    /// <summary>Unused; target object.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int tragetIndex;

    /// <summary>Unused; target tag.</summary>
    [RowId(typeof(MapObjectTableData), Column = nameof(MapObjectTableData.targetTag), Optional = true)]
    public int targetTag;

    /// <summary>Unused; label of the tag.</summary>
    [TextId(Optional = true)]
    public int tagText;

    /// <summary>Unused; count that completes the task.</summary>
    public int count;

    /// <summary>Unused; icon sprite.</summary>
    public string? taskIcon;

    /// <summary>Unused; task description.</summary>
    [TextId(Optional = true)]
    public int describe;

    /// <summary>Unused; level of the task.</summary>
    public int level;

    /// <summary>Unused; time limit.</summary>
    public int limitTime;
}
