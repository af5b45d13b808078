namespace Ravok.Rules;

/// <summary>Rolls that nobody repeats: whoever has to tell the server about one sends the result.</summary>
public sealed class RandomOutputs(DesignTables tables, MapObjectIndex objects, IBoardProgress progress, Random random, Action<string>? fault)
    : OutputRules(tables, fault)
{
    /// <summary>
    /// The first entry wins one more of the draws than its weight and the last entry two fewer. Content is balanced with that in mind, so
    /// weights stand in the hundreds.
    /// </summary>
    public override int CalculateOutput(IReadOnlyList<ItemRate> itemRates)
    {
        int sum = 0;
        foreach (ItemRate rate in itemRates) sum += rate.weights;
        if (sum <= 0) return 0;

        int drawn = Draw(1, sum);
        int running = 1;
        foreach (ItemRate rate in itemRates)
        {
            running += rate.weights;
            if (running >= drawn) return Resolve(rate.id);
        }

        return 0;
    }

    public override int GetRandomValue(Range? range) => range is null ? 0 : Draw((int)range.min, (int)(range.max + 1));

    public float GetRandomValueFloat(Range range) => range.min + random.NextSingle() * (range.max - range.min);

    protected override bool IsUnlocked(int objectId) => progress.IsUnlocked(objectId);

    protected override bool IsMapUnlocked(int mapId) => progress.MapIsUnlock(mapId);

    protected override bool IsComplete(int type) => progress.IsUnlocked(objects.Top(type).id);

    protected override bool HasMiracle(int type) => IsMiracleObjectByType(type);

    protected override bool HasGrownMiracle(int type) =>
        progress.GetUnlockedMiracleHighIdByType(type) >= objects.FirstMiracle(type) + 1;

    protected override int Index(int count) => Draw(0, count);

    protected override bool Chance(int rate) => Draw(0, 10000) < rate;

    /// <summary>Whether the highest object of the type in the handbook is a miracle.</summary>
    public bool IsMiracleObjectByType(int type)
    {
        int highest = progress.GetMuseumTypeHighUnlockId(type);
        return highest != 0 && MapObjectIndex.IsMiracle(Tables.Need<MapObjectTableData>(highest));
    }

    /// <summary>From the lower bound up to, not including, the upper one; the lower one when nothing lies between.</summary>
    int Draw(int from, int to) => to > from ? random.Next(from, to) : from;
}
