/*
 * Hands out and counts down what a player may use in a period. No timer is needed for correct
 * numbers: each method gets the state through Renewed, which first replaces whatever has run out.
 * Code that read player.Battles directly could see the numbers of a past period.
 */
using static Cmd.PoolCmd;
using static Config.Define;

namespace Ravok.HomeServer;

/// <summary>What comes anew with the clock: the day's free matches, the reward for stars, and the week's chests for revenge.</summary>
sealed class BattleAllowances : IFeature
{
    /// <summary>
    /// False, with nothing taken, when none is left; otherwise the match is used up at once.
    /// </summary>
    public static bool TakeFreeMatch(Player player)
    {
        if (Renewed(player).FreeMatch is not { RemainingCount: > 0 } free) return false;
        free.RemainingCount--;
        return true;
    }

    /// <summary>A month card has begun.</summary>
    public static void AddMonthCardMatches(Player player) => Renewed(player).FreeMatch.RemainingCount += Constant(player, MonthCard403);

    public static bool TakeRevengeChest(Player player)
    {
        if (Renewed(player).DailyRefresh is not { BattleBoxCount: > 0 } week) return false;
        week.BattleBoxCount--;
        return true;
    }

    /// <summary>
    /// Stars count only while a claim is left in this period; after the last one they are dropped.
    /// </summary>
    public static void AddStars(Player player, int stars)
    {
        if (Renewed(player).StarReward is { Count: > 0 } reward) reward.Stars += (uint)stars;
    }

    public void Register(CommandTable on)
    {
        on.Look(GetPvpdata, player => new Network.GetPVPDataResponse { PvpData = Renewed(player) });
        on.Ask(ObtainPvpstarReward, Claim);
    }

    public void Register(Moments on)
    {
        on.NewDay(player => Renewed(player));
        // Where summer time has begun or ended, a period doesn't end with the day.
        on.Visit(player => Renewed(player));
    }

    /// <summary>A claim that isn't due gets the true state and no reward.</summary>
    static Network.ObtainPVPStarRewardResponse Claim(Player player)
    {
        Data.PVPStarsReward state = Renewed(player).StarReward;
        uint price = Constant(player, Pvp1121);
        if (state.Count == 0 || state.Stars < price) return new() { Data = state };
        (state.Count, state.Stars) = (state.Count - 1, state.Stars - price);
        // The list is filled again before Grant reads it, so the gifts are those of his rank at
        // the time of the claim, even if his trophies have changed since the offer was made.
        Offer(player, state);
        return new() { Data = state, Reward = player.Grant(state.Reward.Select(item => new Article((int)item.Id, (int)item.Count))) };
    }

    /// <summary>
    /// Changes the stored state even when the caller only wants to look. Each of the three parts
    /// has its own end and is replaced as a whole, so what was left over is lost.
    /// </summary>
    static Data.UserPVPData Renewed(Player player)
    {
        (World world, Data.UserPVPData battles) = (player.World, player.Battles);
        // A missing part compares as false and so counts as run out, as does one that ends this
        // very second.
        if (!(battles.FreeMatch?.NextRefreshTime > world.Now))
        {
            uint count = Constant(player, Pvp1139) + (player.HasMonthCard ? Constant(player, MonthCard403) : 0);
            battles.FreeMatch = new() { NextRefreshTime = world.EndOfDay, RemainingCount = count };
        }

        // One without an offer has never been filled.
        if (battles.StarReward is not { Reward.Count: > 0 } stars || stars.NextRefreshTime <= world.Now)
        {
            // The next end is reckoned from the previous one, or from the end of today for a
            // player who has none yet.
            long next = Periods.EndAfter(world.Now, battles.StarReward?.NextRefreshTime ?? world.EndOfDay, Constant(player, Pvp1119));
            Offer(player, battles.StarReward = new() { Count = Constant(player, Pvp1120), NextRefreshTime = next });
        }

        if (!(battles.DailyRefresh?.RefreshTime > world.Now))
            battles.DailyRefresh = new() { RefreshTime = world.EndOfWeek(), BattleBoxCount = Constant(player, Pvp1103) };

        return battles;
    }

    static void Offer(Player player, Data.PVPStarsReward state)
    {
        // A claim refills a list that is already full, and would otherwise add to the old gifts.
        state.Reward.Clear();
        foreach (Article gift in player.World.Tables.RankOf((int)player.Battles.Trophy)?.starAward ?? [])
            state.Reward.Add(new Config.Item { Id = (uint)gift.id, Count = (uint)gift.count });
    }

    static uint Constant(Player player, Config.Define key) => (uint)player.World.Tables.Constant(key);
}
