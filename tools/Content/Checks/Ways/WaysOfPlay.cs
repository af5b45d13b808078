using static Data.Variable;

namespace Ravok.Content;

/// <summary>Every way of getting something, read out of the tables and boards. The other files of this class hold one group of ways each.</summary>
sealed partial class WaysOfPlay(DesignTables tables, MapObjectIndex objects)
{
    const int FirstLoot = 1000, FirstDynamicLoot = 10000, FirstObject = 100000;

    public IReadOnlyList<Way> All(MapRawData village, MapRawData defence) =>
        [.. WithoutLuck(village, defence), .. Sales(), .. Activities()];

    /// <summary>What nobody has to be offered first.</summary>
    public IReadOnlyList<Way> WithoutLuck(MapRawData village, MapRawData defence) =>
        [.. Lands(village, defence), .. Things(), .. Buildings(), .. Rewards(), .. Battles()];

    static int[] Price(int currency, int price) => price > 0 ? [currency] : [];

    static int[] Price(Article? price) => price is { count: > 0 } ? [price.id] : [];

    static int[] Ids(IEnumerable<Article>? articles) => [.. (articles ?? []).Select(article => article.id)];

    /// <summary>Everything that may come out of lists of output ids.</summary>
    HashSet<int> Outputs(params IEnumerable<ItemRate>?[] lists)
    {
        HashSet<int> outputs = [], seen = [];
        foreach (ItemRate rate in lists.SelectMany(list => list ?? []).Where(rate => rate.weights > 0)) Resolve(rate.id);
        return outputs;

        void Resolve(int id)
        {
            if (id == 0 || !seen.Add(id)) return;
            if (id is < FirstLoot or >= FirstObject) outputs.Add(id);
            else if (id < FirstDynamicLoot) Loot(tables.Get<LootTableData>(id));
            else if (tables.Get<DynamicLootTableData>(id) is { } row)
            {
                // A row that keeps to the handbook gives only what was found before.
                if (!row.UnlockHandBook) (row.outputItems ?? []).ForEach(Resolve);
                Resolve(row.defaultValue);
                Resolve(row.changeOutputItems);
            }
        }

        void Loot(LootTableData? row)
        {
            if (row is { fixedOutput: true } && tables.Get<FixedoutputTableData>(row.id) is { } turns)
            {
                foreach (List<int>? stretch in (List<int>?[])[turns.outputElementA, turns.outputElementB, turns.outputElementC,
                    turns.outputElementD, turns.outputElementE, turns.outputElementF, turns.outputElementG])
                    outputs.UnionWith(stretch ?? []);
            }
            else
            {
                foreach (ItemRate rate in (row?.outputItems ?? []).Where(rate => rate.weights > 0)) Resolve(rate.id);
            }
        }
    }
}
