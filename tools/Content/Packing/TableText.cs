using System.Text.Json;

namespace Ravok.Content;

/// <summary>Reads design tables as plain text by column, whatever their types.</summary>
public static class TableText
{
    public static IEnumerable<IReadOnlyDictionary<string, string>> Rows(string file)
    {
        using JsonDocument json = JsonDocument.Parse(File.ReadAllBytes(file), new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        foreach (JsonElement row in json.RootElement.EnumerateArray())
            yield return row.EnumerateObject().ToDictionary(c => c.Name, c => c.Value.ValueKind == JsonValueKind.String ? c.Value.GetString()! : c.Value.GetRawText());
    }
}
