/*
 * Keeps one pool of cards for each player: the kinds laid out, those already drawn, the rate and
 * the times of the next free actions, in milliseconds. Current renews the pool when its day or its
 * wait is over, and LayOut replaces the cards. Refresh and giving up go through Current, while
 * Draw takes the pool as it is, so that the cards can't change under the player's choice.
 */
using Config;
using static Cmd.RecruitCmd;

namespace Ravok.HomeServer;

/// <summary>Recruitment: lays out three cards and says which one a draw wins. What the player has no right to changes nothing.</summary>
sealed class Recruits : IFeature
{
    static readonly Kept<Data.RecruitLotteryData> pools = new("recruitment");

    public void Register(CommandTable on)
    {
        on.Look(GetRecruitData, player => new Network.GetRecruitDataResponse { Data = new() { Lottery = Current(player) } });
        on.Ask<Network.RecruitRefreshEvent>(RecruitRefresh, Refresh);
        on.Ask<Network.RecruitLotteryEvent>(RecruitLottery, Draw);
        on.Ask(RecruitGiveUp, player =>
        {
            Data.RecruitLotteryData pool = Current(player);
            // Cards of which none has been drawn stay as they are.
            if (pool.Extracted.Count > 0) LayOut(player.World, pool);
            return new Network.RecruitGiveUpResponse { Lottery = pool };
        });
    }

    static Network.RecruitRefreshResponse Refresh(Player player, Network.RecruitRefreshEvent refresh)
    {
        DesignTables tables = player.World.Tables;
        Data.RecruitLotteryData pool = Current(player);
        int cost = tables.Constant(Define.Recruit1608);
        // A free refresh needs no branch, since Current has already laid out new cards if the wait
        // is over. A refused one gets the unchanged pool back.
        if (!refresh.IsFree && pool.TodayRefreshCount < tables.Constant(Define.Recruit1603) && player.Material.Diamond >= cost)
        {
            player.PayDiamonds((uint)cost);
            pool.TodayRefreshCount++;
            LayOut(player.World, pool);
        }

        return new() { Data = new() { Lottery = pool } };
    }

    static Network.RecruitLotteryResponse? Draw(Player player, Network.RecruitLotteryEvent draw)
    {
        World world = player.World;
        // The cards that the player has before his eyes, even if their time ran out a moment ago.
        Data.RecruitLotteryData pool = pools.Of(player);
        uint[] left = [.. pool.Reward.Except(pool.Extracted)];
        // Also the case for a pool that has never been laid out.
        if (left.Length == 0) return null;
        // The first draw sets the rate for the whole layout; later ones use the stored rate,
        // whatever they ask for. A SelectRate of 0 becomes 1.
        int drawn = pool.Extracted.Count, rate = Math.Clamp((int)(drawn == 0 ? draw.SelectRate : pool.Rate), 1, RecruitRules.HighestRate);
        if (draw.IsFree)
        {
            // Only the first card can be free, and only at rate 1.
            if (drawn > 0 || rate > 1 || pool.FreeLotteryTime > (world.Now + Raffles.ClockSlack) * 1000) return null;
            pool.FreeLotteryTime = AfterWait(world);
        }
        else
        {
            int cost = RecruitRules.Cost(world.Tables, drawn, rate);
            if (player.Material.Diamond < cost) return null;
            player.PayDiamonds((uint)cost);
        }

        uint kind = left[world.Random.Next(left.Length)];
        pool.Rate = (uint)rate;
        pool.Extracted.Add(kind);
        pool.AccumulativeValue = ++pool.ShowAccumulateValue;
        // Counted before this draw, so 1 means that the last card has just gone. LayOut empties
        // the pool and sets its rate to 0, which is why the lines below use the local kind and
        // rate. The answer then shows the new cards.
        if (left.Length == 1) LayOut(world, pool);
        var creature = world.Tables.Need<MonsterTableData>(RecruitRules.MonsterId((int)kind, rate));
        return new() { LotteryReward = kind, Monster = { player.GrantMonster(creature, capped: true) }, Lottery = pool };
    }

    static Data.RecruitLotteryData Current(Player player)
    {
        World world = player.World;
        Data.RecruitLotteryData pool = pools.Of(player);
        // A new pool has 0 in both times, so it gets its reset time and its first cards here.
        if (pool.ResetTime <= world.NowMilliseconds) (pool.TodayRefreshCount, pool.ResetTime) = (0, world.EndOfDay * 1000);
        if (pool.FreeRefreshTime <= (world.Now + Raffles.ClockSlack) * 1000) LayOut(world, pool);
        return pool;
    }

    /// <summary>Three different kinds; after enough draws, of the better qualities.</summary>
    static void LayOut(World world, Data.RecruitLotteryData pool)
    {
        DesignTables tables = world.Tables;
        bool earned = pool.ShowAccumulateValue >= tables.Constant(Define.Recruit1606);
        // The count starts again only when it has paid for a better layout; otherwise it carries
        // over to the next one.
        if (earned) pool.AccumulativeValue = pool.ShowAccumulateValue = 0;
        List<int>? qualities = earned
            ? world.Pick(tables.All<AdvancedRecruitWeightTableData>(), row => row.weight)?.quality
            : world.Pick(tables.All<NormalRecruitWeightTableData>(), row => row.weight)?.quality;
        List<MonsterTableData> left = RaffleOdds.GetHeroByLv(tables, RaffleOdds.Grade);
        pool.Reward.Clear();
        pool.Extracted.Clear();
        for (int i = 0; i < RecruitRules.Cards; i++)
        {
            // Card i takes the i-th quality of the picked row, each creature of that quality being
            // equally likely. If none is left, the first remaining creature steps in.
            MonsterTableData creature = world.Pick(left.FindAll(one => one.quality == qualities?.ElementAtOrDefault(i)), _ => 1) ?? left[0];
            // Taken out so that no later card can pick it again.
            left.Remove(creature);
            // The card holds the id without its last two digits, 12301 becoming 123; Draw gets the
            // full id from this and the rate.
            pool.Reward.Add((uint)(creature.id / 100));
        }

        pool.Rate = 0;
        pool.TotalRefreshCount++;
        pool.FreeRefreshTime = AfterWait(world);
    }

    /// <summary>
    /// The constant is in seconds; 1000L makes the product a long, so it can't overflow an int.
    /// </summary>
    static long AfterWait(World world) => world.NowMilliseconds + world.Tables.Constant(Define.Recruit1602) * 1000L;
}
