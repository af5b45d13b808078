namespace Ravok.Rules;

/// <summary>Id = map-object id of a timed producer.</summary>
[RowId(typeof(MapObjectTableData))]
public sealed class TimeEventTableData : TableDataBase
{
    /// <summary>Length of one production cycle, seconds.</summary>
    public int chargeTime;

    /// <summary>Amount per cycle; only max counts, absent takes objectOutput's count.</summary>
    public Range? outputCount;

    /// <summary>Resource produced; 0 produces objectOutput.</summary>
    [RowId(typeof(VariableTableData), Optional = true)]
    public int resourcesOutput;

    /// <summary>Object and count per cycle when resourcesOutput is 0.</summary>
    [RowId(typeof(MapObjectTableData))]
    public Article? objectOutput;
}
