/*
 * Checks references that attributes declare on row types and their fields. Columns goes through
 * the row type of each table kind and hands values to Follow, which unwraps flags, articles, rates
 * and lists until single ids are left. Missing then decides whether an id has a target, and what
 * it returns goes to Fault. The id sets it compares with are built once per table and column and
 * kept in known, so the tables must not change while a check runs.
 */
using System.Collections;
using System.Reflection;

namespace Ravok.Content;

public sealed partial class TableCheck
{
    readonly Dictionary<(Type, string), HashSet<int>> known = [];

    /// <summary>Follows every reference of every column.</summary>
    void Columns()
    {
        Type[] types = [.. TableKinds.All.Select(kind => kind.RowType)];
        foreach (Type type in types)
        {
            IReadOnlyList<TableDataBase> rows = RowsOf(type);
            // An attribute on the class itself speaks of the row's own id: each id of this table
            // must also exist where the attribute points.
            foreach (ReferenceAttribute ofId in type.GetCustomAttributes<ReferenceAttribute>())
                foreach (TableDataBase row in rows) Follow(ofId, row, nameof(TableDataBase.id), row.id);

            foreach (FieldInfo field in type.GetFields())
            {
                if (field.GetCustomAttribute<ReferenceAttribute>() is not { } reference) continue;
                foreach (TableDataBase row in rows) Follow(reference, row, field.Name, field.GetValue(row));
            }
        }
    }

    void Follow(ReferenceAttribute reference, TableDataBase row, string column, object? value)
    {
        switch (value)
        {
            case null or string: break;
            // A set flag stands for the row's own id, an unset one refers to nothing.
            case bool yes:
                if (yes) Follow(reference, row, column, row.id);
                break;
            case Article article: Follow(reference, row, column, article.id); break;
            case ItemRate rate: Follow(reference, row, column, rate.id); break;
            case int id:
                // Where the reference is optional, 0 and -1 both mean none; elsewhere they are
                // looked up like other ids.
                if (id is 0 or -1 && reference.Optional) break;
                if (Missing(reference, id) is { } missing) Fault(row, column, missing);
                break;
            // A string is enumerable too, so the case that skips strings has to stay above this
            // one.
            case IEnumerable list:
                foreach (object? entry in list) Follow(reference, row, column, entry);
                break;
        }
    }

    /// <summary>
    /// Null means nothing to report. An empty target table counts as a match, so it doesn't bring a
    /// fault for each row that refers to it; with several tables, one match is enough.
    /// </summary>
    string? Missing(ReferenceAttribute reference, int id) => reference switch
    {
        TextIdAttribute => Has<TextTableData>(id) || All<TextTableData>().Count == 0 ? null : $"no text {id}",
        RowIdAttribute rows => rows.Tables.Any(table => Known(table, rows.Column) is var ids && (ids.Contains(id) || ids.Count == 0)) ? null
            : $"{id} is in none of {string.Join(", ", rows.Tables.Select(table => table.Name))}"
                + (rows.Column == nameof(TableDataBase.id) ? "" : $" as {rows.Column}"),
        EnumValueAttribute values => IsValue(values.Type, id) ? null : $"{id} is no {values.Type.Name}",
        _ => null,
    };

    /// <summary>All ids of a table, or all values of one of its columns.</summary>
    HashSet<int> Known(Type table, string column)
    {
        if (known.TryGetValue((table, column), out HashSet<int>? values)) return values;

        FieldInfo field = table.GetField(column)!;
        // The column must hold an int or a sequence of ints, as anything else fails the cast.
        return known[(table, column)] = [.. RowsOf(table).SelectMany(row => field.GetValue(row) is int id ? [id] : (IEnumerable<int>)field.GetValue(row)!)];
    }

    IReadOnlyList<TableDataBase> RowsOf(Type type) => TableKinds.All.First(kind => kind.RowType == type).Rows(Tables);

    static bool IsValue(Type type, int id)
    {
        // Zero is refused here even if the enum defines it.
        if (!type.IsDefined(typeof(FlagsAttribute))) return id != 0 && Enum.IsDefined(type, id);
        int all = Enum.GetValues(type).Cast<int>().Aggregate(0, (bits, bit) => bits | bit);
        // With the flags 1, 2 and 4 all is 7: 5 passes, 8 has a bit outside and fails, and 0
        // passes.
        return (id & ~all) == 0;
    }
}
