using System.Text;
using System.Text.Json;

namespace Ravok.Content;

/// <summary>
/// Each feature has a file of texts; the game reads two tables. Rows with an id go into the one, and the translations of what the code
/// holds in Chinese, which have none, into the other.
/// </summary>
public static class TextFiles
{
    const string Folder = "texts";

    public static Bundle Bundle(ContentFolder content) => new(Folder, [.. content.Files(Folder)], to =>
    {
        string[] rows = [.. content.Files(Folder, "*.json").SelectMany(file => Rows(content, file))];
        Add(nameof(TextTableData) + ".json", Table(rows.Where(HasId).OrderBy(row => Parse(row).GetProperty("id").GetInt32())));
        Add(nameof(LiteralTableData) + ".json", Table(rows.Where(row => !HasId(row)).DistinctBy(Wording).Select(Numbered)));
        foreach (string file in content.Files(Folder, "*.txt")) Add(Path.GetFileName(file), File.ReadAllBytes(file));

        void Add(string name, byte[] bytes)
        {
            to.Add(new() { Name = Path.GetFileNameWithoutExtension(name), Kind = AssetKind.Text, Folder = Folder, Files = [name], Source = "content/texts" });
            to.File(name, bytes);
        }
    });

    public static bool HasId(string row) => Parse(row) is not { ValueKind: JsonValueKind.Object } columns || columns.TryGetProperty("id", out _);

    /// <summary>Every row of a table needs an id, though nobody asks for these by theirs.</summary>
    public static string Numbered(string row, int index) => $"{{\"id\": {index + 1}, {row[1..]}";

    static string? Wording(string row) => Parse(row).GetProperty("dataDic").GetProperty("Chinese").GetString();

    static JsonElement Parse(string json) => JsonElement.Parse(json);

    static byte[] Table(IEnumerable<string> rows) => Encoding.UTF8.GetBytes($"[\n{string.Join(",\n", rows)}\n]\n");

    static string[] Rows(ContentFolder content, string file)
    {
        try
        {
            return [.. Parse(File.ReadAllText(file)).EnumerateArray().Select(row => row.GetRawText())];
        }
        catch (JsonException e)
        {
            throw new ContentException($"{content.Relative(file)}:{e.LineNumber + 1}: {e.Message}");
        }
    }
}
