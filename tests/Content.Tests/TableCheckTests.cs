/*
 * Runs TableCheck over the game's own content and over copies that the tests damage on purpose,
 * and looks for the expected findings. The constructor copies tables, texts and maps into a
 * temporary folder; xUnit makes a new instance for each test, so damage stays within one test, and
 * Dispose deletes the copy. Tests change rows through Edit and Row, or a board cell through Paint,
 * and then run the check over the copy. Many expected texts contain numbers from the real tables,
 * so a change to the game's balance may require new ones here.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ravok.Content.Tests;

public sealed class TableCheckTests : IDisposable
{
    /// <summary>
    /// Planted as a reference that leads nowhere; this works only as long as no table has a row
    /// with this id.
    /// </summary>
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

    /// <summary>
    /// As long as this passes, findings in the other tests come from their own edits.
    /// </summary>
    [Fact]
    public void TheGamesOwnTablesAreClean() => Assert.Empty(TableCheck.Run(content));

    /// <summary>
    /// Finds the columns by reflection, so a new column with a ReferenceAttribute is covered
    /// without a change here. All the damage is done first and then found in a single run.
    /// </summary>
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
                    // Columns without the attribute give null and are skipped, and so are asset
                    // names, unless the list above has them.
                    bool refers = column.GetCustomAttribute<ReferenceAttribute>() is not (null or AssetNameAttribute);
                    if (!refers && !conditional.Contains($"{kind.Name}.{column.Name}")) continue;
                    JsonObject row = rows[broken.Count % rows.Count]!.AsObject();
                    row[column.Name] = Dangling(column.FieldType);
                    // The count is read before Add raises it, so it still points to the row chosen
                    // above. The id is read after the change, which keeps the text right even if
                    // the id column itself was overwritten.
                    broken.Add($"{kind.Name}.json:{broken.Count % rows.Count + 1}: row {row["id"]}, {column.Name}:");
                }
            });
        }

        IReadOnlyList<Finding> findings = TableCheck.Run(copy);

        // Assert.All passes on an empty list, so the count must show that columns were really
        // found and broken.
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
        // A file that does not parse at all must give a finding of its own and leave the other
        // tables' findings in place.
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
        // Four different empty cells take one fault each, the last by being removed, so that no
        // fault hides another.
        MapGridRawData[] free = [.. map.dataList.Where(cell => !cell.HasEntity)];
        (free[0].entity, free[1].land, free[2].lockId) = (nobody, nobody, nobody);
        // Dividing by 100 drops the last two digits of the id, so 600405 would match. The object
        // has to cover the cell one further in both x and y, where 100101 is put; either of the
        // two may be reported as standing on the other, hence the two forms accepted below.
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

    /// <summary>
    /// Paint reads and saves the board each time, so the second change to Defensive_Camp adds to
    /// the first. The cell without land gets both land and an object, which must give two separate
    /// findings.
    /// </summary>
    [Fact]
    public void LandAndThingsOutsideEveryBlockAreNamed()
    {
        (MapGridRawData sea, _) = Paint("Base_Camp", cell => cell.land == 0, cell => (cell.land, cell.entity) = (620501, 100101));
        (MapGridRawData meadow, _) = Paint("Defensive_Camp", cell => cell is { land: not 0, lockId: 0, x: < 4 }, cell => cell.entity = 440101);
        (MapGridRawData area, int owner) = Paint("Defensive_Camp", cell => cell.lockId > 101, cell => cell.lockId = 101);

        string[] findings = [.. TableCheck.Run(copy).Select(finding => finding.Text)];

        Assert.Contains($"({sea.x}, {sea.y}) is land outside every block of MapUnlockTableData", findings);
        Assert.Contains($"({sea.x}, {sea.y}): 100101 stands outside every block of MapUnlockTableData", findings);
        Assert.Contains($"({meadow.x}, {meadow.y}): 440101 stands outside every block of DefensiveUnlockTableData", findings);
        Assert.Contains($"({area.x}, {area.y}) belongs to block 101, and in DefensiveUnlockTableData to {owner}", findings);
    }

    /// <summary>
    /// Each edit makes one step of a chain give less than the step before it, or no more, and the
    /// finding names the row and the level it is compared with.
    /// </summary>
    [Fact]
    public void GrowingNeverMakesWorse()
    {
        Edit("TapEventTableData", rows => Row(rows, 600405)["outputCountA"] = new JsonObject { ["min"] = 5, ["max"] = 8 });
        Edit("TowerTableData", rows => Row(rows, 410103)["bloodVolume"] = 1);
        Edit("SkillTableData", rows => Row(rows, 420902)["skillValue"] = new JsonArray(1));
        Edit("TimeEventTableData", rows =>
        {
            // A JsonNode can have only one parent, so the value must be cloned before another row
            // can take it. Output equal to that of level 1 already counts as a fault.
            Row(rows, 470102)["outputCount"] = Row(rows, 470101)["outputCount"]!.DeepClone();
            // Sooner, but not before the next visit.
            (Row(rows, 210905)["chargeTime"], Row(rows, 210905)["objectOutput"]) = (25200, Row(rows, 210904)["objectOutput"]!.DeepClone());
        });
        Edit("MergeEventTableData", rows => Row(rows, 600903)["fixedOutput"] = Row(rows, 530301)["fixedOutput"]!.DeepClone());
        // These last two edits lower what a merge results in, and the finding stands at the row of
        // the parts: with 110108 selling for 2600, row 110107 is named because its parts bring
        // 2700.
        Edit("TapEventTableData", rows => Row(rows, 100609)["goldLimitRatio"] = 2500);
        Edit("MapObjectTableData", rows => Row(rows, 110108)["salePrice"] = 2600);

        string[] findings = [.. TableCheck.Run(copy).Select(finding => finding.Text)];

        Assert.Contains("row 600405, outputCountA: gives less than level 4: 5 after 8", findings);
        Assert.Contains(findings, text => text.StartsWith("row 410103, bloodVolume: gives less than level 2: 1 after "));
        Assert.Contains("row 420902, skillId: gives less than level 1: 1 after 2", findings);
        Assert.Contains("row 470102, id: gives no more than level 1", findings);
        Assert.Contains("row 210905, id: gives no more than level 4", findings);
        Assert.Contains("row 600903, fixedOutput: gives less than level 2: 16 after 33", findings);
        Assert.Contains("row 100608, fixedOutput: gives less than its parts: 1250 for a tap after 180000", findings);
        Assert.Contains("row 110107, fixedOutput: gives less than its parts: 2600 gold for a sale after 2700", findings);
    }

    [Fact]
    public void WhatNobodyCanFindPayOrDoIsNamed()
    {
        // With the extra output gone from every harvest, nothing leads to Music Box any more.
        Edit("HarvestEventTableData", rows =>
        {
            foreach (JsonNode? row in rows) row!.AsObject().Remove("extraOutput");
        });
        // The opposite case: a reason for having no source, on an object that can be had in play.
        Edit("MapObjectTableData", rows => Row(rows, 100101)["sourceless"] = "nobody has looked");
        Edit("StrengthPurchaseTableData", rows => Row(rows, 12)["costType"] = 11);
        // Both prices are set above what Goods asks for the same: 6 against 5, and 80 against 40.
        Edit("RandomShopTableData", rows => (Row(rows, 2)["price"], Row(rows, 18)["price"]) = (6, 80));
        // The new target needs block 110, but the task already opens with block 104.
        Edit("MainTaskTableData", rows => (Row(rows, 3014)["targetIndex"], Row(rows, 3014)["taskType"]) = (302101, 3));
        // This edit and the next give a last level the price of the level before it, although no
        // further level follows that it could pay for.
        Edit("ItemUpgradeTableData", rows => Row(rows, 302004)["consumable"] = Row(rows, 302003)["consumable"]!.DeepClone());
        Edit("BackpackTableData", rows => Row(rows, 20)["consumables"] = Row(rows, 19)["consumables"]!.DeepClone());

        string[] findings = [.. TableCheck.Run(copy).Select(finding => finding.Text)];

        Assert.Contains("row 732301, sourceless: nothing in play leads to Music Box", findings);
        Assert.Contains("row 100101, sourceless: gives a reason, yet it happens in play", findings);
        Assert.Contains("row 12, costType: asks for 11, which nobody can have", findings);
        Assert.Contains("row 2, price: costs 6 diamonds, and 5 in Goods", findings);
        Assert.Contains("row 18, price: costs 80 diamonds, and 40 in Goods", findings);
        Assert.Contains("row 3014, targetIndex: needs block 110, and opens with block 104", findings);
        Assert.Contains("row 302004, consumable: the last step gives nothing for what could be sold", findings);
        Assert.Contains("row 20, consumables: is the price of the next level, which only the last one lacks", findings);
    }

    /// <summary>
    /// First throws when no row has the id, so an edit fails at once if its row has left the table.
    /// The object returned is part of the array, so changes to it are saved by Edit.
    /// </summary>
    static JsonObject Row(JsonArray rows, int id) => rows.First(row => (int)row!["id"]! == id)!.AsObject();

    /// <summary>Changes the first such cell of a board, and tells to which block it belonged.</summary>
    (MapGridRawData Cell, int Block) Paint(string board, Predicate<MapGridRawData> where, Action<MapGridRawData> change)
    {
        string file = Path.Combine(copy, "maps", board + ".json");
        MapRawData map = MapRawData.Read(File.ReadAllText(file));
        // The cell is the map's own object, so changing it changes what is saved. If no cell
        // matches, Find gives null and the next line throws.
        MapGridRawData cell = map.dataList.Find(where)!;
        // Taken before the change, which may overwrite the block, as the test that sets it to 101
        // does.
        int block = cell.lockId;
        change(cell);
        File.WriteAllText(file, JsonSerializer.Serialize(map, TableJson.Default.MapRawData));
        return (cell, block);
    }

    /// <summary>Rewrites a table, one row a line.</summary>
    void Edit(string table, Action<JsonArray> change)
    {
        string file = Path.Combine(copy, "tables", table + ".json");
        JsonArray rows = JsonNode.Parse(File.ReadAllText(file))!.AsArray();
        change(rows);
        // The bracket shares a line with the first row, so the row at index n stands on line n +
        // 1; the places expected in EveryBrokenReferenceIsFound rely on this.
        File.WriteAllText(file, "[" + string.Join(",\n", rows.Select(row => row!.ToJsonString())) + "]");
    }

    /// <summary>
    /// Builds a value of the column's own type, so that the row stays readable and only its
    /// reference is wrong. Lists recurse into their element type: an array of Article becomes one
    /// object with id 987654321 and count 1. Whatever is not matched by the first four lines must
    /// be an array or a generic type, so another single-value type needs a line of its own.
    /// </summary>
    static JsonNode Dangling(Type type)
    {
        if (type == typeof(int)) return nobody;
        if (type == typeof(bool)) return true;
        if (type == typeof(Article)) return new JsonObject { ["id"] = nobody, ["count"] = 1 };
        if (type == typeof(ItemRate)) return new JsonObject { ["id"] = nobody, ["weights"] = 100 };
        return new JsonArray(Dangling(type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0]));
    }
}
