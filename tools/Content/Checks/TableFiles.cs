/*
 * Loads the content folder in the constructor and remembers where each row came from. RowsOf cuts
 * a file into the raw text of its rows, and Read keeps the good ones, as one JSON array per row
 * type and as a list of places in the same order. DesignTables then parses those arrays instead of
 * the files, and Place pairs the loaded rows with their places by index. Problems on the way are
 * added to Findings, so the constructor has to finish before other code asks for rows or lines.
 */
using System.Collections;
using System.Reflection;
using System.Text;
using System.Text.Json;

namespace Ravok.Content;

/// <summary>
/// The tables as they stand on disk, row by row: one bad row is reported with its line and left out, the others load. Columns that a row
/// must not leave out are reported and filled, so that the rules can go on.
/// </summary>
sealed class TableFiles
{
    readonly string folder;
    /// <summary>
    /// JSON arrays of the good rows, keyed by the name of the row type.
    /// </summary>
    readonly Dictionary<string, string> readable = [];
    /// <summary>
    /// Entry i belongs to element i of the array in readable; both are filled from the same list.
    /// </summary>
    readonly Dictionary<string, List<(string File, int Line)>> places = [];
    /// <summary>
    /// Compares by reference, so that two rows with equal content or the same id keep their own
    /// lines.
    /// </summary>
    readonly Dictionary<TableDataBase, (string File, int Line)> placeOf = new(ReferenceEqualityComparer.Instance);

    public TableFiles(string folder)
    {
        this.folder = folder;
        // All Read calls come before Tables is first used, because its source looks the names up
        // in readable and would fail on one not yet there.
        foreach (TableKind kind in TableKinds.All) Read(kind.RowType, [.. RowsOf(FileOf(kind.RowType))]);
        // Ordinal order makes the sequence of text rows independent of the machine's culture and
        // the file system.
        Row[] texts = [.. Directory.EnumerateFiles(Path.Combine(folder, "texts"), "*.json").Order(StringComparer.Ordinal).SelectMany(RowsOf)];
        Read(typeof(TextTableData), [.. texts.Where(row => TextFiles.HasId(row.Json))]);
        // Texts without an id get their position among such rows, counted from 0 across all files,
        // not per file.
        Read(typeof(LiteralTableData),
            [.. texts.Where(row => !TextFiles.HasId(row.Json)).Select((row, i) => row with { Json = TextFiles.Numbered(row.Json, i) })]);

        Tables = new DesignTables { Source = name => readable[name] };
        // Works only while the loaded lists keep the order and number of the rows in readable.
        foreach (TableKind kind in TableKinds.All) Place(kind.RowType, kind.Rows(Tables));
        Place(typeof(TextTableData), Tables.All<TextTableData>());
        Place(typeof(LiteralTableData), Tables.All<LiteralTableData>());
    }

    public DesignTables Tables { get; }

    public List<Finding> Findings { get; } = [];

    public int LineOf(TableDataBase row) => placeOf.GetValueOrDefault(row).Line;

    /// <summary>
    /// Text rows come from several files, so the recorded place goes first; the path built from the
    /// type is only the fallback.
    /// </summary>
    public string FileOf(TableDataBase row) => placeOf.GetValueOrDefault(row).File ?? FileOf(row.GetType());

    public string FileOf(Type rowType) => Path.Combine(folder, "tables", rowType.Name + ".json");

    void Read(Type rowType, Row[] rows)
    {
        // Filtering comes before both lists are made. If a bad row stayed in just one of them, all
        // later rows would get the wrong line.
        Row[] good = [.. rows.Where(row => IsGood(rowType, Encoding.UTF8.GetBytes(row.Json), row.File, row.Line))];
        places[rowType.Name] = [.. good.Select(row => (row.File, row.Line))];
        readable[rowType.Name] = $"[{string.Join(',', good.Select(row => row.Json))}]";
    }

    /// <summary>
    /// Trouble with the file as a whole becomes a finding and an empty list, so the table loads
    /// without rows and the others are still checked.
    /// </summary>
    IEnumerable<Row> RowsOf(string file)
    {
        if (!File.Exists(file))
        {
            Findings.Add(new Finding(file, 0, "the table is missing"));
            return [];
        }

        byte[] json = File.ReadAllBytes(file);
        try
        {
            Row[] rows = [.. Elements(json).Select(row => new Row(Encoding.UTF8.GetString(json, row.Start, row.End - row.Start), file, row.Line))];
            if (rows.Length == 0) Findings.Add(new Finding(file, 0, "the table is empty"));
            return rows;
        }
        catch (JsonException e)
        {
            // The exception counts lines from 0, findings count from 1.
            Findings.Add(new Finding(file, (int)(e.LineNumber ?? 0) + 1, $"not JSON: {e.Message}"));
            return [];
        }
    }

    /// <summary>Where each element of the array starts and ends.</summary>
    static List<(int Start, int End, int Line)> Elements(byte[] json)
    {
        var elements = new List<(int, int, int)>();
        var reader = new Utf8JsonReader(json);
        int line = 1, counted = 0;
        if (!reader.Read() || reader.TokenType != JsonTokenType.StartArray) throw new JsonException("An array of rows was expected", null, 0, 0);
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            // Bytes, not characters, are counted here, which is why RowsOf decodes slices of the
            // byte array.
            int start = (int)reader.TokenStartIndex;
            // Moves to the end of an object or array, so that BytesConsumed below is where the
            // element ends; a plain value is already complete.
            reader.Skip();
            line += json.AsSpan(counted..start).Count((byte)'\n');
            counted = start;
            elements.Add((start, (int)reader.BytesConsumed, line));
        }

        return elements;
    }

    /// <summary>
    /// Unknown and doubled columns are reported but leave the row good; only a JsonException drops
    /// it.
    /// </summary>
    bool IsGood(Type rowType, ReadOnlySpan<byte> json, string file, int line)
    {
        try
        {
            using JsonDocument document = JsonDocument.Parse(json.ToArray());
            if (document.RootElement.ValueKind != JsonValueKind.Object) throw new JsonException("A row was expected");

            // Taken as text, so that a row whose id has the wrong type can still be named in a
            // finding.
            string id = document.RootElement.TryGetProperty(nameof(TableDataBase.id), out JsonElement value) ? value.ToString() : "without id";
            var seen = new HashSet<string>();
            foreach (JsonProperty property in document.RootElement.EnumerateObject())
            {
                if (rowType.GetField(property.Name) is null) Findings.Add(new Finding(file, line, $"row {id}: there is no column {property.Name}"));
                if (!seen.Add(property.Name)) Findings.Add(new Finding(file, line, $"row {id}, {property.Name}: given twice"));
            }

            // The result is thrown away: this only tries the row alone, since one unreadable value
            // would otherwise fail the whole table later.
            JsonSerializer.Deserialize(json, TableJson.Default.GetTypeInfo(rowType)!);
            return true;
        }
        catch (JsonException e)
        {
            Findings.Add(new Finding(file, line, $"unreadable row: {e.Message}"));
            return false;
        }
    }

    void Place(Type rowType, IReadOnlyList<TableDataBase> rows)
    {
        var ids = new HashSet<int>();
        var nullability = new NullabilityInfoContext();
        // Fields of a reference type that aren't declared nullable; value types can't be null and
        // need no test.
        FieldInfo[] required = [.. rowType.GetFields().Where(field =>
            !field.FieldType.IsValueType && nullability.Create(field).ReadState == NullabilityState.NotNull)];
        for (int i = 0; i < rows.Count; i++)
        {
            TableDataBase row = rows[i];
            (string file, int line) = placeOf[row] = places[rowType.Name][i];
            // The second row is reported but stays in the table and keeps its place.
            if (!ids.Add(row.id)) Findings.Add(new Finding(file, line, $"row {row.id}: the id stands here a second time"));
            foreach (FieldInfo field in required)
            {
                if (field.GetValue(row) is null)
                {
                    Findings.Add(new Finding(file, line, $"row {row.id}, {field.Name}: every row needs this column"));
                    // Filled in after the finding, so that later rules can read the column without
                    // a null test.
                    field.SetValue(row, Empty(field.FieldType));
                }
                else if (field.GetValue(row) is IEnumerable list and not string && list.Cast<object?>().Contains(null))
                {
                    Findings.Add(new Finding(file, line, $"row {row.id}, {field.Name}: holds null"));
                }
            }
        }
    }

    /// <summary>
    /// Types other than strings and arrays need a parameterless constructor.
    /// </summary>
    static object Empty(Type type) =>
        type == typeof(string) ? "" : type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0) : Activator.CreateInstance(type)!;

    sealed record Row(string Json, string File, int Line);
}
