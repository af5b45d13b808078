namespace Ravok.Rules;

/// <summary>What merges are worth in the merge contest, and what its places win. Game and server each count for themselves.</summary>
public static class ContestRules
{
    const int BonusGroup = 5;

    /// <summary>Each thing that comes of the merge counts; only whole fives get the bonus.</summary>
    /// <param name="id">Of the group's first object. Pieces of a miracle count as three, however many they are.</param>
    public static int Points(DesignTables tables, MapObjectIndex objects, int id, int count)
    {
        bool makesMiracle = tables.All<ItemUpgradeTableData>().FirstOrDefault(row => row.id == id || row.id == id + 1)?.id == id + 1
            || tables.Get<MapObjectTableData>(id) is { } thing && objects.GreatRuin(thing.objectType) == id + 1;
        int merged = makesMiracle ? MergeRules.NeedCount : count;
        int each = Constant(Config.Define.MergeCompetition3101) + (merged % BonusGroup == 0 ? Constant(Config.Define.MergeCompetition3102) : 0);
        return each * (2 * (merged / BonusGroup) + merged % BonusGroup / MergeRules.NeedCount);

        int Constant(Config.Define define) => tables.Need<ConstValueTableData>((int)define).value;
    }

    public static MergeCompetitionRewardTableData? RewardOf(DesignTables tables, int place) =>
        tables.All<MergeCompetitionRewardTableData>().FirstOrDefault(row => row.rankingRange.min <= place && place <= row.rankingRange.max);
}
