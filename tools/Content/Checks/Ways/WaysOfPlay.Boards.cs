/*
 * Turns the rows about land, things and buildings into ways, each with the ids it gives, needs and
 * pays. WithoutLuck strings the three groups together. Ids that a row names outright go through
 * Ids or stand as they are, while lists of rates go through Outputs, which follows loot tables
 * down to what can really come out. Pays holds only the id of a currency or thing, never an
 * amount.
 */
using static Data.Variable;

namespace Ravok.Content;

sealed partial class WaysOfPlay
{
    const int SpecialBall = 600102;

    /// <summary>Land with everything that stands on it.</summary>
    IEnumerable<Way> Lands(MapRawData village, MapRawData defence)
    {
        // Blocks of type 2 or 5 ask for no open land; others name themselves as the block that
        // must be open. Blocks marked notPutIn give no way at all.
        foreach (MapUnlockTableData block in tables.All<MapUnlockTableData>().Where(block => !block.notPutIn))
            yield return new(block, nameof(block.area), On(village, block.area)) { Land = block.type is 2 or 5 ? 0 : block.id };
        // Land stays 0 here, so an area of the defence board depends on no forest block.
        foreach (DefensiveUnlockTableData area in tables.All<DefensiveUnlockTableData>())
            yield return new(area, nameof(area.area), On(defence, area.area));

        static HashSet<int> On(MapRawData board, IReadOnlyList<int> area)
        {
            // The area is a flat list of x and y: 3, 4, 3, 5 means the cells (3, 4) and (3, 5). A
            // single number left at the end would count as both x and y.
            HashSet<(int, int)> cells = [.. area.Chunk(2).Select(cell => (cell[0], cell[^1]))];
            // The four layers of a cell are taken together; 0 and negative ids are left out.
            return [.. board.dataList.Where(cell => cells.Contains((cell.x, cell.y)))
                .SelectMany(cell => (int[])[cell.land, cell.entity, cell.forest, cell.clound]).Where(id => id > 0)];
        }
    }

    /// <summary>What the things of the village give, and what becomes of them.</summary>
    IEnumerable<Way> Things()
    {
        foreach (MapObjectTableData row in tables.All<MapObjectTableData>())
            if (row.handBookEnergy is { Length: > 0 }) yield return new(row, "handBookEnergy", Ids(row.handBookEnergy)) { Needs = [row.id] };

        foreach (TapEventTableData row in tables.All<TapEventTableData>())
        {
            // A ruin becomes the building whose id follows.
            HashSet<int> gives = row.id % 100 == 0 ? [row.id + 1] : Outputs(row.outputA, row.outputB, row.outputC, row.extraOutput);
            // Money comes on top of the outputs, and for a ruin on top of the building.
            if (row.goldLimitRatio > 0) gives.Add((int)Money);
            yield return new(row, nameof(row.cost), gives) { Needs = [row.id], Pays = Price(row.cost) };
        }

        foreach (HarvestEventTableData row in tables.All<HarvestEventTableData>())
        {
            // The rates are resolved through loot, whereas fixedOutput lists articles that are
            // added by their ids.
            HashSet<int> gives = Outputs(row.outputA, row.outputB, row.outputC, row.extraOutput, row.destroyOutput);
            gives.UnionWith(Ids(row.fixedOutput));
            yield return new(row, "id", gives) { Needs = [row.id], Pays = [(int)Ap] };
        }

        foreach (MergeEventTableData row in tables.All<MergeEventTableData>())
        {
            yield return new(row, "id", Outputs(row.fixedOutput, row.outputA, row.outputB, row.outputC)) { Needs = [row.id] };
            // A second way from the same row: for diamonds the merge gives the special ball and
            // the discount item.
            if (row.specialTriggerRate > 0 && row.discountItem > 0)
                yield return new(row, nameof(row.discountItem), [SpecialBall, row.discountItem]) { Needs = [row.id], Pays = [(int)Diamond] };
        }

        foreach (MonsterBreakthroughTableData row in tables.All<MonsterBreakthroughTableData>())
            yield return new(row, nameof(row.consumeResource), [row.targetMonster]) { Needs = [row.id], Pays = Ids(row.consumeResource) };
        // Nothing is needed or paid, so these outputs are open to anyone.
        foreach (FlyingOutputTableData row in tables.All<FlyingOutputTableData>()) yield return new(row, nameof(row.output), Outputs(row.output));
    }

    /// <summary>Miracles, the nest, the trading post and the buildings of the defence base: how they grow, and what they make.</summary>
    IEnumerable<Way> Buildings()
    {
        // The level reward is read from the row of the target, not from the row that is upgraded;
        // if the target has no row, only the target itself is given. Any one of the consumables is
        // enough.
        foreach (ItemUpgradeTableData row in tables.All<ItemUpgradeTableData>().Where(row => row.targetItem > 0))
            yield return new(row, nameof(row.consumable), [row.targetItem, .. Ids(tables.Get<ItemUpgradeTableData>(row.targetItem)?.miracleLevelReward)])
            {
                Needs = [row.id],
                NeedsOneOf = Ids(row.consumable),
            };
        foreach (ProductionTableData row in tables.All<ProductionTableData>())
            yield return new(row, nameof(row.consumables), [row.output.id]) { Needs = [row.unlockID], Pays = Price(row.consumables) };
        // A resource goes before an object if a row has both. With neither, the way remains but
        // gives nothing.
        foreach (TimeEventTableData row in tables.All<TimeEventTableData>())
            yield return new(row, "id", row.resourcesOutput > 0 ? [row.resourcesOutput] : row.objectOutput is { } output ? [output.id] : [])
            {
                Needs = [row.id],
            };
        // Both the target and the wall level are treated as ids, each only if above 0.
        foreach (DefendItemUpgradeTableData row in tables.All<DefendItemUpgradeTableData>())
            yield return new(row, nameof(row.resources), [.. ((int[])[row.targetItem, row.wallLevel]).Where(id => id > 0)])
            {
                Needs = [row.id],
                Pays = Price(row.resources),
            };
        // Integer division drops the last two digits: resetting 1207 gives 1200 back.
        foreach (TrapTableData row in tables.All<TrapTableData>())
            yield return new(row, nameof(row.resetCost), [row.id / 100 * 100]) { Needs = [row.id], Pays = Price(row.resetCost) };

        IReadOnlyList<MarketTableData> posts = tables.All<MarketTableData>();
        // Each post leads to the one in the next row, so the order of the table decides what
        // follows what. The last post leads nowhere.
        for (int i = 0; i + 1 < posts.Count; i++)
            yield return new(posts[i], nameof(MarketTableData.consumables), [posts[i + 1].marketId])
            {
                Needs = [posts[i].marketId],
                NeedsOneOf = posts[i].unlockNeedItemId ?? [],
                Pays = Ids(posts[i].consumables),
            };
        // Gives nothing; the way exists only for what it needs and pays.
        foreach (BackpackTableData row in tables.All<BackpackTableData>())
            yield return new(row, nameof(row.consumables), []) { NeedsOneOf = row.unlockID ?? [], Pays = Ids(row.consumables) };
    }
}
