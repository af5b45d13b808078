using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Ravok.Rules;

/// <summary>A design table by its row type: what can be done with it without naming that type.</summary>
public abstract class TableKind
{
    /// <summary>Name of the row type and of the table's asset.</summary>
    public abstract string Name { get; }

    public abstract Type RowType { get; }

    /// <summary>Reads the table's text, on any thread, unless the table is there already; the answer is called to keep it.</summary>
    internal abstract Func<Action>? Prepare(DesignTables tables);

    public abstract IReadOnlyList<TableDataBase> Rows(DesignTables tables);
}

public sealed class TableKind<T> : TableKind where T : TableDataBase
{
    public override string Name => typeof(T).Name;

    public override Type RowType => typeof(T);

    internal override Func<Action>? Prepare(DesignTables tables)
    {
        if (tables.Source is null || tables.Has<T>()) return null;
        string json = tables.Source(Name);
        return () =>
        {
            List<T>? rows = Read(json);
            return () => tables.Keep(rows);
        };
    }

    public override IReadOnlyList<TableDataBase> Rows(DesignTables tables) => tables.All<T>();

    /// <summary>Reads the array of rows; nothing for the literal null.</summary>
    public static List<T>? Read(string json)
    {
        var form = (JsonTypeInfo<List<T>>)TableJson.Default.GetTypeInfo(typeof(List<T>))!;
        List<T>? rows = JsonSerializer.Deserialize(json, form);
        rows?.RemoveAll(row => row is null);
        return rows;
    }
}
