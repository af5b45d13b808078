/*
 * Draws the contents of a chest from the tables, by the winner's trophies, level and stars, and
 * stores it with him under a new number.
 */
namespace Ravok.HomeServer;

/// <summary>The chest of a victory. Its kind follows the rank, and the stars say how full it is.</summary>
static class BattleChests
{
    const int Wooden = 6101, Golden = 6104, RanksOfAKind = 2, MostStars = 3, Offers = 3;

    public static (uint Key, Data.PlunderBox Chest) Win(Player player, int stars)
    {
        World world = player.World;
        // Two rank ranges share a kind: 1 and 2 give 6101, 5 gives 6101 + 4 / 2 = 6103, and from 7
        // on it stays 6104.
        int type = Math.Min(Golden, Wooden + ((world.Tables.RankOf((int)player.Battles.Trophy)?.rankRange ?? 1) - 1) / RanksOfAKind);
        Data.PlunderBox chest = new() { Id = (uint)(type * 100 + stars), ShowList = new() };
        List<BlindBoxTableData> rows = [.. world.Tables.All<BlindBoxTableData>().Where(row => row.blindBoxId == type && row.gamerLevel <= player.Level)];
        while (chest.ShowList.Data.Count < Offers && world.Pick(rows, row => row.lotteryWeight) is { } row)
        {
            // A drawn row can't come again; with too few rows the chest just offers less.
            rows.Remove(row);
            (int least, int most) = ((int)(row.number?.min ?? 1), (int)(row.number?.max ?? 1));
            // One star gives the least, three the most: of 2 to 10, two stars give 2 + 8 * 1 / 2 =
            // 6.
            chest.ShowList.Data[(uint)row.objectId] = (uint)(least + (most - least) * (stars - 1) / (MostStars - 1));
        }

        uint key = (uint)world.NextNumber("battle-chests");
        player.Chests[key] = chest;
        return (key, chest);
    }
}
