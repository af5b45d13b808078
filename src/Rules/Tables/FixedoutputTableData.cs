namespace Ravok.Rules;

/// <summary>Id = loot id (fixedOutput set) or map-object id of a tap object (fixedClickTimes set).</summary>
[RowId(typeof(LootTableData), typeof(MapObjectTableData))]
public sealed class FixedoutputTableData : TableDataBase
{
    /// <summary>If not empty, the whole cycle: tap counts handed out in turn.</summary>
    public List<int>? clickTimes;

    /// <summary>Otherwise the cycle is A to G joined; result objects.</summary>
    [RowId(typeof(MapObjectTableData))]
    public List<int>? outputElementA;

    /// <summary>Second stretch of the cycle.</summary>
    [RowId(typeof(MapObjectTableData))]
    public List<int>? outputElementB;

    /// <summary>Third stretch of the cycle.</summary>
    [RowId(typeof(MapObjectTableData))]
    public List<int>? outputElementC;

    /// <summary>Fourth stretch of the cycle.</summary>
    [RowId(typeof(MapObjectTableData))]
    public List<int>? outputElementD;

    /// <summary>Fifth stretch of the cycle.</summary>
    [RowId(typeof(MapObjectTableData))]
    public List<int>? outputElementE;

    /// <summary>Sixth stretch of the cycle.</summary>
    [RowId(typeof(MapObjectTableData))]
    public List<int>? outputElementF;

    /// <summary>Seventh stretch of the cycle.</summary>
    [RowId(typeof(MapObjectTableData))]
    public List<int>? outputElementG;
}
