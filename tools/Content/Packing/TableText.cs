/*
 * Turns a JSON file holding an array of objects into one dictionary of strings per row; the file
 * is read when enumeration starts, not when Rows is called.
 */
using System.Text.Json;

namespace Ravok.Content;

/// <summary>Reads design tables as plain text by column, whatever their types; the items of a list are columns too ("area.0").</summary>
public static class TableText
{
    public static IEnumerable<IReadOnlyDictionary<string, string>> Rows(string file)
    {
        using JsonDocument json = JsonDocument.Parse(File.ReadAllBytes(file), new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        foreach (JsonElement row in json.RootElement.EnumerateArray())
        {
            Dictionary<string, string> columns = [];
            foreach (JsonProperty column in row.EnumerateObject())
            {
                columns[column.Name] = Text(column.Value);
                if (column.Value.ValueKind != JsonValueKind.Array) continue;
                int index = 0;
                // With "area": [5, "x"], "area" keeps the raw list, "area.0" is 5 and "area.1" is
                // x.
                foreach (JsonElement item in column.Value.EnumerateArray()) columns[$"{column.Name}.{index++}"] = Text(item);
            }
            yield return columns;
        }
    }

    /// <summary>
    /// Strings lose quotes and escapes; other values keep their JSON spelling, so null becomes
    /// "null".
    /// </summary>
    static string Text(JsonElement value) => value.ValueKind == JsonValueKind.String ? value.GetString()! : value.GetRawText();
}
