namespace Ravok.Game;

/// <summary>One line of what a chest may hold: how many of what, and how likely each is.</summary>
public sealed class TreasureChestOutputData
{
    public const int columns = 6;
    public const float top = 48, bottom = 18, outputItemHeight = 94, outputItemSpacing = 16;

    const int Whole = 10000, FirstObject = 100000, FirstDynamicLoot = 10000, LastCurrency = 999;

    public TreasureChestOutputData(Range range, IEnumerable<ItemRate> list, bool isExtraOutput, int extraRate)
    {
        (this.range, this.isExtraOutput, this.extraRate) = (range, isExtraOutput, extraRate);
        foreach (ItemRate rate in list)
        {
            if (IsLoot(rate.id)) CalculateTreasureLootOutput(TableDataMgr.GetSingleLootTableData(rate.id)?.outputItems ?? [], rate.weights).ForEach(Count);
            else Count(new() { id = Resolve(rate.id), weights = rate.weights });
        }
    }

    public Range range;
    public List<ItemRate> outputList { get; } = [];
    public bool isExtraOutput;

    /// <summary>In ten-thousandths.</summary>
    public int extraRate;

    public int outputItemRows => (outputList.Count + columns - 1) / columns;

    public float itemHeight => outputItemRows * (outputItemHeight + outputItemSpacing) + 50;

    /// <summary>What a loot comes to: everything in it, down to the loots within it, with its share.</summary>
    /// <param name="weight">What the loot itself weighs.</param>
    public static List<ItemRate> CalculateTreasureLootOutput(IEnumerable<ItemRate> lootItems, int weight)
    {
        List<ItemRate> found = [];
        foreach (ItemRate item in lootItems)
        {
            if (IsLoot(item.id)) found.AddRange(CalculateTreasureLootOutput(TableDataMgr.GetSingleLootTableData(item.id)?.outputItems ?? [], item.weights));
            else found.Add(new() { id = Resolve(item.id), weights = weight * item.weights / Whole });
        }

        return found;
    }

    static bool IsLoot(int id) => id is > LastCurrency and < FirstDynamicLoot;

    /// <summary>Of what depends on the player's progress, that which he would get now; 0 for nothing.</summary>
    static int Resolve(int id) =>
        id is >= FirstDynamicLoot and < FirstObject ? FixedRandomOutput.GetDynamicOutputResult(id, GameNetMgr.mergeSceneFlow, isVerifyCompute: false) : id;

    void Count(ItemRate item)
    {
        if (item.id == 0) return;
        if (outputList.Find(known => known.id == item.id) is { } same) same.weights += item.weights;
        else outputList.Add(item);
    }
}
