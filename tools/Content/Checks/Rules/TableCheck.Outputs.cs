/*
 * Checks what the player can get from loot, taps, harvests and production over time. OutputRules
 * tests the columns of each table, and hands two wider questions to methods of their own. Cycles
 * follows loot ids from row to row in search of loops, and Weights looks through the tables by
 * reflection for weighted lists. All of them report through the shared fault helpers and return
 * nothing.
 */
namespace Ravok.Content;

public sealed partial class TableCheck
{
    /// <summary>What taps, harvests, time and chance yield.</summary>
    void OutputRules()
    {
        // Loot and dynamic loot keep to separate ranges. Cycles relies on that: it looks an id up
        // in the loot table first, so a dynamic row with the same id would stay hidden.
        Each<LootTableData>("id", row => row.id is >= 1000 and <= 9999, "loot ids are 1000 to 9999");
        Each<LootTableData>("outputItems", row => row.fixedOutput || row.outputItems.Length > 0, "needs an entry");
        Each<DynamicLootTableData>("id", row => row.id is >= 10000 and <= 99999, "dynamic loot ids are 10000 to 99999");
        Each<DynamicLootTableData>("rule", row => row.rule is >= 10 and <= 16 or >= 20 and <= 22, "is 10 to 16 or 20 to 22");
        // The candidates can run out with UnlockHandBook, with mustFind, under rule 12 or when
        // none are listed. In those cases a defaultValue of 0 is reported.
        Each<DynamicLootTableData>(
            "defaultValue", row => row.defaultValue != 0
                || !(row.UnlockHandBook || row.mustFind is { Count: > 0 } || row.rule == 12 || row.outputItems is not { Count: > 0 }),
            "is needed when no candidate may be left");
        Each<DynamicLootTableData>(
            "changeOutputItems", row => row.changeOutputItems != 0 || row.rule is not (>= 13 and <= 16), "is needed by rules 13 to 16");
        Each<DynamicLootTableData>("mapId", row => row.mapId != 0 || row.rule != 16, "is needed by rule 16");
        Cycles();
        Weights();

        Each<FixedoutputTableData>(
            "clickTimes",
            row => row.clickTimes is { Count: > 0 } || new[]
            {
                row.outputElementA, row.outputElementB, row.outputElementC, row.outputElementD, row.outputElementE, row.outputElementF, row.outputElementG,
            }.Any(list => list is { Count: > 0 }),
            "the sequence is empty");

        Fixed<TapEventTableData>("410100 470100", "the tutorial repairs this ruin");
        Each<TapEventTableData>(
            "clickTimes", row => row.clickTimes is { min: >= 1 } || row.fixedClickTimes || row.cost is not null, "needs a tap, or a cost to repair");
        // A missing list fails as well, because comparing a null length gives false. With a count
        // of 3, two entries are too few and four are fine.
        Each<HarvestEventTableData>(
            "fixedOutput", row => !row.isFixedOutput || row.count > 0 && row.fixedOutput?.Length >= row.count, "holds an entry for each of count harvests");
        // resourcesOutput decides which column is read, and the other one isn't looked at.
        Each<TimeEventTableData>(
            "outputCount", row => row.resourcesOutput != 0
                ? row.outputCount is { max: > 0 }
                : row.objectOutput is { id: > 0 }, "needs resourcesOutput with outputCount, or objectOutput");
        Fixed<TimeEventTableData>("470101", "the tutorial's gold mine");
        TypesTogether<TimeEventTableData>();
        foreach (int mine in Tables.Mines())
            if (!Has<TimeEventTableData>(mine)) Fault<TimeEventTableData>($"row {mine} is missing: every level of a mine produces");

        foreach (FlyingOutputTableData row in All<FlyingOutputTableData>())
            foreach (ItemRate rate in row.output)
            {
                // An id that is no map object passes this test, but it still needs a row in
                // TapEventTableData.
                if (Tables.Get<MapObjectTableData>(rate.id) is { } flying && flying.objectType != 6013)
                    Fault(row, "output", $"{rate.id} is no flying object (type 6013)");
                if (!Has<TapEventTableData>(rate.id)) Fault(row, "output", $"{rate.id} has no row in TapEventTableData");
            }
    }

    /// <summary>Loot that leads back to itself would never end.</summary>
    void Cycles()
    {
        // open holds the ids on the path being walked, done those whose whole yield has been
        // followed. Both serve all starting rows, so shared loot is followed once.
        var open = new HashSet<int>();
        var done = new HashSet<int>();
        foreach (LootTableData row in All<LootTableData>()) Walk(row.id);
        foreach (DynamicLootTableData row in All<DynamicLootTableData>()) Walk(row.id);

        void Walk(int id)
        {
            TableDataBase? row = Tables.Get<LootTableData>(id) ?? (TableDataBase?)Tables.Get<DynamicLootTableData>(id);
            // An id in neither table is no loot and ends the path. Loot reached again by a second
            // way is in done, and that is no loop.
            if (row is null || done.Contains(id)) return;
            // The id is already on the path: 1001 to 1002 and back to 1001 is reported at 1001. It
            // stays in open, because the outer call for it is still running.
            if (!open.Add(id))
            {
                Fault(row, row is LootTableData ? "outputItems" : "outputItems, defaultValue or changeOutputItems", "leads back to itself");
                return;
            }

            foreach (int next in row switch
            {
                LootTableData loot => loot.outputItems.Select(rate => rate.id),
                DynamicLootTableData loot => [.. loot.outputItems ?? [], loot.defaultValue, loot.changeOutputItems],
                _ => [],
            })
                Walk(next);
            // An id is done only after everything below it has been walked. Added sooner, it would
            // be turned away by the test for done, and no loop would be found.
            open.Remove(id);
            done.Add(id);
        }
    }

    /// <summary>A weighted list of single digits gives its last entry far less than its share, and a list without weight nothing.</summary>
    void Weights()
    {
        // Goes by the type of the field, so a new public ItemRate[] field in a listed table is
        // checked without a change here.
        foreach (TableKind kind in TableKinds.All)
            foreach (var field in kind.RowType.GetFields().Where(field => field.FieldType == typeof(ItemRate[])))
                foreach (TableDataBase row in kind.Rows(Tables))
                {
                    if (field.GetValue(row) is not ItemRate[] { Length: > 0 } rates) continue;
                    // Negative weights come first because they could cancel out in the sum. The
                    // sum is taken as long, since adding int values would throw on overflow
                    // instead of giving a fault. At the end, a last weight of 9 is reported, while
                    // 10 or 0 is not, and a single entry may have any weight above 0.
                    if (rates.Any(rate => rate.weights < 0)) Fault(row, field.Name, "a weight is below 0");
                    else if (rates.Sum(rate => (long)rate.weights) is 0 or > int.MaxValue)
                        Fault(row, field.Name, "the weights sum up to nothing, or to too much");
                    else if (rates.Length > 1 && rates[^1].weights is > 0 and < 10)
                        Fault(row, field.Name, "use weights in the hundreds: the last entry gets two draws fewer than its weight");
                }
    }
}
