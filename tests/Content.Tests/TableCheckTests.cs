using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ravok.Content.Tests;

public sealed class TableCheckTests : IDisposable
{
    const int nobody = 987654321;

    readonly string content = ContentFolder.Find().Source;
    readonly string copy = Directory.CreateTempSubdirectory("ravok-content").FullName;

    public TableCheckTests()
    {
        foreach (string folder in (string[])["tables", "texts", "maps"])
        {
            Directory.CreateDirectory(Path.Combine(copy, folder));
            foreach (string file in Directory.EnumerateFiles(Path.Combine(content, folder), "*.json"))
                File.Copy(file, Path.Combine(copy, folder, Path.GetFileName(file)));
        }
    }

    public void Dispose() => Directory.Delete(copy, recursive: true);

    [Fact]
    public void TheGamesOwnTablesAreClean() => Assert.Empty(TableCheck.Run(content));

    [Fact]
    public void EveryBrokenReferenceIsFound()
    {
        // What these columns refer to depends on the rest of the row.
        HashSet<string> conditional =
        [
            "MainTaskTableData.triggerElement", "MainTaskTableData.targetIndex", "NoviceTaskTableData.targetIndex", "DailyTaskTableData.targetIndex",
            "TutorialTableData.correctId", "TutorialTableData.nextStepId",
        ];
        List<string> broken = [];
        foreach (TableKind kind in TableKinds.All)
        {
            Edit(kind.Name, rows =>
            {
                foreach (FieldInfo column in kind.RowType.GetFields())
                {
                    bool refers = column.GetCustomAttribute<ReferenceAttribute>() is not (null or AssetNameAttribute);
                    if (!refers && !conditional.Contains($"{kind.Name}.{column.Name}")) continue;
                    JsonObject row = rows[broken.Count % rows.Count]!.AsObject();
                    row[column.Name] = Dangling(column.FieldType);
                    broken.Add($"{kind.Name}.json:{broken.Count % rows.Count + 1}: row {row["id"]}, {column.Name}:");
                }
            });
        }

        IReadOnlyList<Finding> findings = TableCheck.Run(copy);

        Assert.InRange(broken.Count, 150, 400);
        Assert.All(broken, place => Assert.Contains(findings, finding => finding.ToString().Contains(place)));
    }

    [Fact]
    public void ABadRowIsNamedAndTheOthersAreStillChecked()
    {
        File.WriteAllText(
            Path.Combine(copy, "tables", "HotSignInTableData.json"),
            """
            [
            {"id": 1, "reward": [{"id": 1, "count": "many"}]},
            {"id": 1, "rewards": []},
            {"id": 1, "reward": [{"id": 2, "count": 5}]}
            ]
            """);
        File.WriteAllText(Path.Combine(copy, "tables", "VersionTableData.json"), "[{]");

        string[] findings = [.. TableCheck.Run(copy).Select(finding => finding.ToString())];

        Assert.Contains(findings, text => text.Contains("HotSignInTableData.json:2: unreadable row"));
        Assert.Contains(findings, text => text.EndsWith("HotSignInTableData.json:3: row 1: there is no column rewards"));
        Assert.Contains(findings, text => text.EndsWith("HotSignInTableData.json:3: row 1, reward: every row needs this column"));
        Assert.Contains(findings, text => text.EndsWith("HotSignInTableData.json:4: row 1: the id stands here a second time"));
        Assert.Contains(findings, text => text.Contains("HotSignInTableData.json:4: row 1, reward: 2 is in none of"));
        Assert.Contains(findings, text => text.Contains("VersionTableData.json:1: not JSON"));
    }

    [Fact]
    public void ABoardMustFitItsTablesAndItself()
    {
        string file = Path.Combine(copy, "maps", "Base_Camp.json");
        MapRawData map = MapRawData.Read(File.ReadAllText(file));
        MapGridRawData[] free = [.. map.dataList.Where(cell => !cell.HasEntity)];
        (free[0].entity, free[1].land, free[2].lockId) = (nobody, nobody, nobody);
        MapGridRawData wide = map.dataList.First(cell => cell.entity / 100 == 6004);
        map.dataList.First(cell => (cell.x, cell.y) == (wide.x + 1, wide.y + 1)).entity = 100101;
        map.dataList.Remove(free[3]);
        File.WriteAllText(file, JsonSerializer.Serialize(map, TableJson.Default.MapRawData));

        string[] findings = [.. TableCheck.Run(copy).Select(finding => finding.Text)];

        Assert.Contains($"({free[0].x}, {free[0].y}) holds {nobody}, which is no map object", findings);
        Assert.Contains($"({free[1].x}, {free[1].y}) holds {nobody}, which is no map object", findings);
        Assert.Contains($"({free[2].x}, {free[2].y}) belongs to block {nobody}, which is not in MapUnlockTableData", findings);
        Assert.Contains(findings, text => text.StartsWith($"({wide.x + 1}, {wide.y + 1}): 100101 stands on ") || text.EndsWith(" stands on 100101"));
        Assert.Contains("lists 1599 of 1600 cells", findings);
    }

    /// <summary>Rewrites a table, one row a line.</summary>
    void Edit(string table, Action<JsonArray> change)
    {
        string file = Path.Combine(copy, "tables", table + ".json");
        JsonArray rows = JsonNode.Parse(File.ReadAllText(file))!.AsArray();
        change(rows);
        File.WriteAllText(file, "[" + string.Join(",\n", rows.Select(row => row!.ToJsonString())) + "]");
    }

    static JsonNode Dangling(Type type)
    {
        if (type == typeof(int)) return nobody;
        if (type == typeof(bool)) return true;
        if (type == typeof(Article)) return new JsonObject { ["id"] = nobody, ["count"] = 1 };
        if (type == typeof(ItemRate)) return new JsonObject { ["id"] = nobody, ["weights"] = 100 };
        return new JsonArray(Dangling(type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0]));
    }
}
