namespace Ravok.Rules;

/// <summary>Id = map-object id of an object that can be fed, at this step.</summary>
[RowId(typeof(MapObjectTableData))]
public sealed class ItemUpgradeTableData : TableDataBase
{
    /// <summary>Stars already full at this step, 0 to 3.</summary>
    public int starLevel;

    /// <summary>Objects that can be fed and the experience each adds.</summary>
    [RowId(typeof(MapObjectTableData))]
    public Article[]? consumable;

    /// <summary>Experience needed to become targetItem.</summary>
    public int targetProgress;

    /// <summary>Object of the next step; 0 last step.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int targetItem;

    /// <summary>Fed objects that also give action points (count).</summary>
    [RowId(typeof(MapObjectTableData))]
    public Article[]? consumablGetStrength;

    /// <summary>Unused.</summary>
    public int[]? miracleDisplay;

    /// <summary>Reward for reaching this step.</summary>
    [RowId(typeof(VariableTableData), typeof(MapObjectTableData))]
    public Article[]? miracleLevelReward;

    /// <summary>Production slots: base number at star 0, slots added after.</summary>
    public int queue;

    /// <summary>Extra production slots that can be bought.</summary>
    public int expandQueueLimit;

    /// <summary>Branch-miracle family; times 100 plus 1-3 are its icons.</summary>
    [RowId(typeof(MapObjectTableData), Column = nameof(MapObjectTableData.objectType), Optional = true)]
    public int miracleType;

    /// <summary>Object type whose great ruin is shown as producer.</summary>
    [RowId(typeof(MapObjectTableData), Column = nameof(MapObjectTableData.objectType), Optional = true)]
    public int outputSource;
}
