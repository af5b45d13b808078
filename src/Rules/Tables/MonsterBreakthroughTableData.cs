namespace Ravok.Rules;

/// <summary>Id = monster id of the source.</summary>
[RowId(typeof(MonsterTableData))]
public sealed class MonsterBreakthroughTableData : TableDataBase
{
    /// <summary>Monster obtained.</summary>
    [RowId(typeof(MonsterTableData))]
    public int targetMonster;

    /// <summary>Number of monsters obtained.</summary>
    public int targetMonstereNumber;

    /// <summary>Currencies and materials spent.</summary>
    [RowId(typeof(VariableTableData))]
    public List<Article> consumeResource;

    /// <summary>Source monsters consumed.</summary>
    public int needCreatureNumber;
}
