namespace Ravok.Rules;

/// <summary>Id = map-object id.</summary>
[RowId(typeof(MapObjectTableData))]
public sealed class NaturalDeathTableData : TableDataBase
{
    /// <summary>Life span in seconds, drawn at creation; absent means unlimited.</summary>
    public Range? liveTime;

    /// <summary>Unused; kind of timing.</summary>
    public int recordTimeType;
}
