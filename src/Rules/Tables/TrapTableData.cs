namespace Ravok.Rules;

/// <summary>Id = map-object id of a trap (type * 100 + level).</summary>
[RowId(typeof(MapObjectTableData))]
public sealed class TrapTableData : TableDataBase
{
    /// <summary>Unused; description.</summary>
    [TextId(Optional = true)]
    public int describe;

    /// <summary>Unused.</summary>
    [RowId(typeof(MapObjectTableData), Optional = true)]
    public int mappingObject;

    /// <summary>Range in cells within which an enemy sets it off.</summary>
    public double triggerRange;

    /// <summary>Per target kind; entry 5 is shown as its damage in all. Its skills do this times their first value.</summary>
    public List<int>? attackPower;

    /// <summary>Unused; damage range.</summary>
    public Range? attackPowerInterval;

    /// <summary>Warning time before the strike, seconds.</summary>
    public double triggerTime;

    /// <summary>Duration of the strike, seconds; then the trap is spent.</summary>
    public double animationTime;

    /// <summary>Seconds; enters only the battle check value.</summary>
    public double effectiveTime;

    /// <summary>Body radius in cells.</summary>
    public double volumeRadius;

    /// <summary>Skills of the trap; the first one's range is drawn.</summary>
    [RowId(typeof(SkillTableData))]
    public List<int>? skillId;

    /// <summary>Price of re-arming; absent means always armed.</summary>
    [RowId(typeof(VariableTableData))]
    public Article? resetCost;

    /// <summary>Visible to visitors and attackers.</summary>
    public bool displayControl;
}
