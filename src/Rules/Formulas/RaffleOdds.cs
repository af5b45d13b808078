namespace Ravok.Rules;

/// <summary>Who can be won in the raffle and how likely that is: the game lists it, and the server draws by it.</summary>
public static class RaffleOdds
{
    /// <summary>Raffles give creatures that have just hatched.</summary>
    public const int Grade = 2;

    /// <summary>The draws that one raffle allows a day.</summary>
    public const int DAILY_DRAW_TIME_MAX = 999;

    /// <summary>The creatures of a level that players can own.</summary>
    public static List<MonsterTableData> GetHeroByLv(DesignTables tables, int grade) =>
        [.. tables.All<MonsterTableData>().Where(monster => monster.grade == grade && tables.Get<MapObjectTableData>(monster.id) is { putIn: true })];

    /// <summary>Each quality has its share by the table, and its creatures divide it; a featured creature has a part of it to itself.</summary>
    /// <param name="featuredType">The kind that a raffle favours; 0 in the everyday raffle.</param>
    public static List<(MonsterTableData Monster, float Chance)> Chances(DesignTables tables, int featuredType)
    {
        IReadOnlyList<LotteryTableData> rows = tables.All<LotteryTableData>();
        float sum = rows.Sum(row => row.weight);
        List<MonsterTableData> listed = GetHeroByLv(tables, Grade);
        return listed.ConvertAll(monster => (monster, WeightOf(monster) / sum));

        float WeightOf(MonsterTableData monster)
        {
            if (rows.FirstOrDefault(row => row.quality == monster.quality) is not { } row) return 0;
            List<MonsterTableData> peers = listed.FindAll(other => other.quality == monster.quality);
            if (row.upList is not { Length: > 0 } || !peers.Exists(IsFeatured)) return (float)row.weight / peers.Count;
            return IsFeatured(monster) ? row.upWeight : (float)(row.weight - row.upWeight) / (peers.Count - 1);
        }

        bool IsFeatured(MonsterTableData monster) => tables.Need<MapObjectTableData>(monster.id).objectType == featuredType;
    }

    /// <summary>Where the count to the certain legend begins.</summary>
    public static uint GuaranteeLimit(DesignTables tables, bool featured) =>
        (uint)tables.Constant(featured ? Config.Define.Lottery1707 : Config.Define.Lottery1701);

    /// <summary>Counts one draw. True when it is the one that is sure to bring a legend.</summary>
    public static bool Count(Data.LotteryDrawData counters, uint guaranteeLimit)
    {
        bool certain = counters.BaseNum == 0;
        counters.Num++;
        counters.LeftCount = Math.Max(1, counters.LeftCount) - 1;
        counters.BaseNum = certain ? guaranteeLimit : counters.BaseNum - 1;
        return certain;
    }
}
