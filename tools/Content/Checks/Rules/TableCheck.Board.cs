/*
 * Checks the tables of board objects, merging, markets, land and miracles. BoardRules does the
 * first three and then calls LandRules and MiracleRules. Several loops compare a row with the one
 * before it, of the same type or in the whole table, so they judge the order of the rows as well
 * as their values. A fault is noted and the loop goes on, so that one run shows as many as
 * possible.
 */
namespace Ravok.Content;

public sealed partial class TableCheck
{
    /// <summary>
    /// Blocks with ids up to this one need no barPos.
    /// </summary>
    const int landBlocksOpenAtStart = 100;

    /// <summary>Several steps of its growth share one level: the nest only grows while a level has more than one.</summary>
    const int MonsterNest = 6004;

    /// <summary>Any creature may come out of these eggs, and only three of a kind hatch it.</summary>
    const int MysteryEgg = 6009;

    /// <summary>Stands in for any object; needs a merge row of its own to be dropped on others.</summary>
    const int MergeStone = 600504;

    /// <summary>Objects of the boards, how they merge, grow and open land.</summary>
    void BoardRules()
    {
        Fixed<MapObjectTableData>(
            "302301 400101 410100 410101 430101 450100 460101 470100 470101 520102 520202 520301 600102 600105 600106 600114 600115 600201 600300 "
            + "600401 600504 600601 601301 601302 620101-620114 620201-620208 620301 620401-620405 620501-620505",
            "the code names this object");
        foreach (int type in Numbers("1001 1005 1006 2030 3020 3023 4001 4102 4103 4205-4210 4401 4501-4503 4601 4701 4702 4710 4720 4801 4805 "
                     + "6002-6005 6009 6013 6201-6205 7000 7010 7020 7323"))
            if (Objects.OfType(type).Count == 0) Fault<MapObjectTableData>($"objectType {type} has no object: the code names this type");

        // The last row seen of each type, with which its next row is compared.
        var top = new Dictionary<int, MapObjectTableData>();
        foreach (MapObjectTableData row in All<MapObjectTableData>())
        {
            MapObjectTableData? below = top.GetValueOrDefault(row.objectType);
            if (row.objectType == MonsterNest)
            {
                // The id rises by one at each step, while the level may stay or rise by one:
                // 600401 and 600402 may both have level 1, and 600403 level 2.
                if (below is not null && (row.id != below.id + 1 || row.level - below.level is not (0 or 1)))
                    Fault(row, "id", "the nest's steps follow one another, level by level");
            }
            else
            {
                // Type 3023 at level 1 has the id 302301. Other code here relies on this when it
                // divides an id by 100 to get the type.
                if (row.id != row.objectType * 100 + row.level) Fault(row, "id", "is objectType * 100 + level");
                if (below is null ? row.level > 1 : row.level != below.level + 1)
                    Fault(row, "level", "the levels of a type ascend without gaps from 1, or from 0 for a ruin");
            }

            // Set only after the comparison, and even for a faulty row, so the next one is
            // measured against what really stands before it.
            top[row.objectType] = row;
            if (!Has<ItemTypeTableData>(row.objectType)) Fault(row, "objectType", "needs a row in ItemTypeTableData, or the handbook lacks it");

            // There must be exactly two numbers: 2 and 3 pass, 2 and 1 don't.
            if (row.area is not [>= 1 and <= 3, var height] || height < row.area[0])
                Fault(row, "area", "two numbers, 1 to 3 wide and never wider than high");
            if (row.group == (int)MapobjectGroupEnum.Monster && row.objectIdentification != (int)MapObjectTag.Egg)
            {
                if (!Has<MonsterTableData>(row.id)) Fault(row, "group", "a monster needs a row in MonsterTableData, an egg objectIdentification 2");
                if (!row.detachGrid) Fault(row, "detachGrid", "monsters float");
            }
        }

        if (!All<MapObjectTableData>().Any(row => row.defensiveType == (int)CombatUnitEnum.Shop))
            Fault<MapObjectTableData>("no object has defensiveType 128, a shop building");

        Each<MergeEventTableData>("fixedOutput", row => row.fixedOutput.Any(rate => rate.weights > 0), "needs an object that comes out");
        // The id divided by 100 is the type, so the exception holds for mystery eggs of any level.
        Each<MergeEventTableData>("fixedOutput", row => row.fixedOutput.All(rate => rate.id == row.targetId || row.id / 100 == MysteryEgg), "yields targetId");
        // Has no exception: a mystery egg may yield other things too, but its targetId must be
        // among them.
        Each<MergeEventTableData>("targetId", row => row.fixedOutput.Any(rate => rate.id == row.targetId), "can come out");
        // A top level has nothing above it to become. Mystery eggs and the merge stone are let
        // off, because they merge by rules of their own.
        Each<MergeEventTableData>(
            "id", row => !IsTop(row.id) || row.id / 100 == MysteryEgg || row.id == MergeStone, "the top level merges into nothing");
        Each<MergeEventTableData>("extraOutputRateA", row => IsChance(row.extraOutputRateA), "a chance is 0 to 10000");
        Each<MergeEventTableData>("extraOutputRateB", row => IsChance(row.extraOutputRateB), "a chance is 0 to 10000");
        Each<MergeEventTableData>("extraOutputRateC", row => IsChance(row.extraOutputRateC), "a chance is 0 to 10000");
        Each<MergeEventTableData>("specialTriggerRate", row => IsChance(row.specialTriggerRate), "a chance is 0 to 10000");
        Fixed<MergeEventTableData>("520301", "the first lesson merges these eggs");

        // A marketId without an object has no level and so fails as well.
        Each<MarketTableData>(
            "marketId", row => Tables.Get<MapObjectTableData>(row.marketId)?.level == row.id, "is the trading post whose level is the row's id");
        Consecutive<MarketTableData>("marketId", row => row.marketId, 600300);
        Consecutive<MarketTableData>("id", row => row.id, Tables.Get<MapObjectTableData>(600300)?.level);
        int slots = 0;
        foreach (MarketTableData row in All<MarketTableData>())
        {
            // The first post has none before it to compare with. After it the capacity must grow
            // in the order of the rows; an equal one is a fault.
            if (row.marketId != 600300 && row.capacity <= slots) Fault(row, "capacity", "each level opens one more slot at least");
            slots = row.capacity;
        }

        LandRules();
        MiracleRules();
    }

    void LandRules()
    {
        // Stays true from the first advanced row on, so that every forest block after it is
        // reported.
        bool advanced = false;
        int? before = null;
        // Shared by all rows, so that overlaps between blocks are found as well as repeated cells
        // within one.
        var taken = new Dictionary<(int, int), int>();
        foreach (MapUnlockTableData row in All<MapUnlockTableData>())
        {
            bool isAdvanced = row.type is 2 or 5;
            if (advanced && !isAdvanced) Fault(row, "type", "forest blocks stand before the advanced lands");
            if (!isAdvanced && before is { } last && row.id != last + 1) Fault(row, "id", $"{last + 1} should come here, forest blocks run without gaps");
            advanced |= isAdvanced;
            // Takes the id that is there, not the one expected: after 101, 103, 104 only 103 is
            // reported.
            if (!isAdvanced) before = row.id;
            if (row.id > landBlocksOpenAtStart && row.barPos.Length != 2) Fault(row, "barPos", "is a cell: two numbers");
            Cells(row, row.area, taken);
        }

        Fixed<MapUnlockTableData>("101 102 402-404", "the tutorial and the land windows name this block");
        if (!All<MapUnlockTableData>().Any(row => row.type == (int)Config.MapUnlockType.MonsterPowerAndGamerLevel))
            Fault<MapUnlockTableData>("no row has type 3: tasks that count land end at the last one");
        // Cell (12, 34) has the id 12034. The limits keep x below 1000 and y below 100.
        Each<MapRuinsTableData>("id", row => row.id is >= 0 and < 1_000_000 && row.id % 1000 < 100, "is x * 1000 + y of a cell");
    }

    /// <summary>Reports odd lists of cells and cells that two rows claim.</summary>
    void Cells(TableDataBase row, IReadOnlyList<int> area, Dictionary<(int, int), int> taken)
    {
        // A last number without a partner is reported here and left out of the loop below.
        if (area.Count == 0 || area.Count % 2 != 0) Fault(row, "area", "holds pairs of x and y");
        // TryAdd keeps the first block that claimed the cell, and the message names that one.
        for (int i = 0; i + 1 < area.Count; i += 2)
            if (!taken.TryAdd((area[i], area[i + 1]), row.id))
                Fault(row, "area", $"cell ({area[i]}, {area[i + 1]}) belongs to block {taken[(area[i], area[i + 1])]} already");
    }

    void MiracleRules()
    {
        Fixed<ItemUpgradeTableData>("600401", "the first monster nest");
        // The last row seen of each type, as in BoardRules; a type's first row has nothing to be
        // compared with.
        var before = new Dictionary<int, ItemUpgradeTableData>();
        foreach (ItemUpgradeTableData row in All<ItemUpgradeTableData>())
        {
            int type = row.id / 100;
            if (before.TryGetValue(type, out ItemUpgradeTableData? last) && row.id != last.id + 1) Fault(row, "id", "the steps of a type ascend without gaps");
            before[type] = row;
            // A fault if just one of the two is 0: both are set on the way, and both are 0 at the
            // last step.
            if (row.targetItem == 0 != (row.targetProgress == 0)) Fault(row, "targetProgress", "0 at the last step and only there, like targetItem");
            if (row.targetItem != 0 && !Has<ItemUpgradeTableData>(row.targetItem)) Fault(row, "targetItem", $"{row.targetItem} has no row here");
            // Concerns last steps with no strength to give, where a list that is missing counts
            // like an empty one. Without consumables there is nothing to report.
            if (row is { targetItem: 0, consumablGetStrength: not { Length: > 0 } }
                && row.consumable?.Any(food => Tables.Get<MapObjectTableData>(food.id) is { canSale: true }) == true)
                Fault(row, "consumable", "the last step gives nothing for what could be sold");
            if (row.starLevel is < 0 or > 3) Fault(row, "starLevel", "is 0 to 3");
            // An id without a board object passes, since it has no identification to compare.
            if (Tables.Get<MapObjectTableData>(row.id)?.objectIdentification == (int)MapObjectTag.BranchMiracle && (row.queue == 0 || row.miracleType == 0))
                Fault(row, "queue", "branch miracles need queue and miracleType");
        }

        foreach (MapObjectTableData ruin in Objects.OfIdentification(MapObjectIndex.GreatRuinIdentification))
        {
            if (Tables.Get<LootConvertTableData>(ruin.objectType) is not { } convert)
            {
                // The levels below can't be checked without the row, so the loop moves on to the
                // next ruin.
                Fault<LootConvertTableData>($"row {ruin.objectType} is missing: the family has great ruin {ruin.id}");
                continue;
            }

            // Each object below the great ruin needs a counterpart of the same level in the other
            // type: with convertItem 4001, level 2 must exist as 400102.
            foreach (MapObjectTableData lower in Objects.OfType(ruin.objectType).Where(row => row.id < Objects.GreatRuin(ruin.objectType)))
                if (!Has<MapObjectTableData>(convert.convertItem * 100 + lower.level))
                    Fault(convert, "convertItem", $"type {convert.convertItem} has no level {lower.level} to replace {lower.id}");
        }

        Each<ItemTypeTableData>("id", row => row.id > 1000, "types are above 1000");
        Each<ItemTypeTableData>("itemList", row => row.itemList.All(row.allItemList.Contains), "holds objects that allItemList lacks");
        // Only objects that exist with another type are faults here; an id without an object
        // passes.
        Each<ItemTypeTableData>(
            "allItemList", row => row.allItemList.All(id => Tables.Get<MapObjectTableData>(id) is not { } item || item.objectType == row.id),
            "holds objects of another type");
        foreach (int category in Numbers("1-4"))
            if (!All<ItemTypeTableData>().Any(row => row.handbookType == category)) Fault<ItemTypeTableData>($"no type stands in handbook category {category}");

        Each<ProductionTableData>(
            "unlockID", row => Tables.Get<MapObjectTableData>(row.unlockID)?.objectIdentification == (int)MapObjectTag.BranchMiracle, "is a branch miracle");
        // The division drops the last two digits: recipe 62010103 belongs to branch miracle
        // 620101.
        Each<ProductionTableData>("id", row => row.id / 100 == row.unlockID, "is unlockID * 100 and a number");
        // Either a timed output or one recipe is enough, and noFunctionMark excuses a miracle from
        // both.
        foreach (MapObjectTableData row in Objects.OfIdentification((int)MapObjectTag.BranchMiracle))
            if (!row.noFunctionMark && !Has<TimeEventTableData>(row.id) && !All<ProductionTableData>().Any(recipe => recipe.unlockID == row.id))
                Fault<ProductionTableData>($"branch miracle {row.id} has neither a recipe nor a timed output");
    }

    /// <summary>
    /// False for an id without an object, so the merge rule above doesn't report such a row as a
    /// top level.
    /// </summary>
    bool IsTop(int id) => Tables.Get<MapObjectTableData>(id) is { } row && Objects.Top(row.objectType).id == id;

    static bool IsChance(int rate) => rate is >= 0 and <= 10000;
}
