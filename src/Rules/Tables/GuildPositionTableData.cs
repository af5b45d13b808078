namespace Ravok.Rules;

/// <summary>Id = row number with a fixed role.</summary>
public sealed class GuildPositionTableData : TableDataBase
{
    /// <summary>Guild position; not consulted, the row id decides.</summary>
    [EnumValue(typeof(Config.PositionId))]
    public int positionId;

    /// <summary>Most members that may hold the position at once.</summary>
    public int number;
}
