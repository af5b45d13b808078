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
        foreach (ItemRate rate in list) Add(rate.id, rate.weights, rate.weights);
    }

    public Range range;
    public List<ItemRate> outputList { get; } = [];
    public bool isExtraOutput;

    /// <summary>In ten-thousandths.</summary>
    public int extraRate;

    public int outputItemRows => (outputList.Count + columns - 1) / columns;

    public float itemHeight => outputItemRows * (outputItemHeight + outputItemSpacing) + 50;

    /// <param name="share">How likely it is within this line.</param>
    /// <param name="weight">Its weight where it stands: what a loot within a loot is worth.</param>
    void Add(int id, int share, int weight)
    {
        if (id is >= FirstObject or <= LastCurrency) Count(id, share);
        else if (id >= FirstDynamicLoot) Count(FixedRandomOutput.GetDynamicOutputResult(id, GameNetMgr.mergeSceneFlow, isVerifyCompute: false), share);
        else foreach (ItemRate inner in TableDataMgr.GetSingleLootTableData(id)?.outputItems ?? []) Add(inner.id, weight * inner.weights / Whole, inner.weights);
    }

    void Count(int id, int share)
    {
        if (id == 0) return;
        if (outputList.Find(known => known.id == id) is { } same) same.weights += share;
        else outputList.Add(new ItemRate { id = id, weights = share });
    }
}
