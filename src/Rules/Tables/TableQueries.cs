namespace Ravok.Rules;

/// <summary>Questions that cut across the rows of a table.</summary>
public static class TableQueries
{
    /// <summary>The rank that holds so many trophies. Without one, the last rank takes a count of 0 or less and none takes more.</summary>
    public static RankTableData? RankOf(this DesignTables tables, int trophy)
    {
        IReadOnlyList<RankTableData> ranks = tables.All<RankTableData>();
        return ranks.FirstOrDefault(rank => rank.needTrophy.Holds(trophy)) ?? (trophy <= 0 ? ranks.LastOrDefault() : null);
    }

    /// <summary>The reward band of a place on the leaderboard.</summary>
    public static RankingRewardsTableData? RankingRewardOf(this DesignTables tables, int place) =>
        tables.All<RankingRewardsTableData>().FirstOrDefault(row => row.rankingRange.Holds(place));

    /// <summary>The last row of the type's first run, in tables whose ids are type * 100 + level.</summary>
    public static T? TopOfType<T>(this DesignTables tables, int type) where T : TableDataBase
    {
        T? top = null;
        foreach (T row in tables.All<T>())
        {
            if (row.id / 100 == type) top = row;
            else if (top is not null) break;
        }

        return top;
    }

    /// <summary>The land areas in file order before the first one that has the progress still ahead.</summary>
    public static List<MapUnlockTableData> LandsBefore(this DesignTables tables, int progress) =>
        [.. tables.All<MapUnlockTableData>().TakeWhile(row => row.id < progress)];

    /// <summary>The objects that produce resources or diamonds on the defence base, ruins left out, ids ascending.</summary>
    public static List<int> Mines(this DesignTables tables) =>
        [.. from row in tables.All<MapObjectTableData>()
            where row.objectType is 4701 or 4702 or 4710 && row.objectIdentification != (int)MapObjectTag.DefensiveSceneRuins
            orderby row.id
            select row.id];

    /// <summary>
    /// The progress that all upgrade steps of an object's line need together, and that of each step. A nest's line is its own level.
    /// </summary>
    public static (long Total, List<long> Steps) UpgradeProgress(this DesignTables tables, int id)
    {
        const int nest = 6004;

        var steps = new List<long>();
        if (tables.Get<ItemUpgradeTableData>(id) is null || tables.Get<MapObjectTableData>(id) is not { } target) return (0, steps);

        foreach (ItemUpgradeTableData first in tables.All<ItemUpgradeTableData>())
        {
            if (tables.Get<MapObjectTableData>(first.id) is not { } from || !Follows(from, target)) continue;

            long total = 0;
            foreach (ItemUpgradeTableData step in tables.All<ItemUpgradeTableData>())
            {
                if (tables.Get<MapObjectTableData>(step.id) is not { } row || !Follows(from, row)) continue;
                total += step.targetProgress;
                steps.Add(step.targetProgress);
            }

            if (total != 0) return (total, steps);
        }

        return (0, steps);

        static bool Follows(MapObjectTableData from, MapObjectTableData row) =>
            from.objectType == row.objectType && (row.objectType == nest ? row.level == from.level : row.level >= from.level);
    }
}
