/*
 * Books sign-in and comment gifts that the game reports, and grants crown and level gifts that it
 * asks for. The reported ones carry their contents in the message; the others are looked up in the
 * tables. Each leaves a mark in the player's data, such as a time, a flag, a list of levels or a
 * highest level, and that mark stops a repeat.
 */
using static Cmd.GameSerCmd;

namespace Ravok.HomeServer;

/// <summary>Gifts for coming back, for levels and for the crown. What the server grants itself goes out once.</summary>
sealed class Rewards : IOrderWatcher
{
    const uint PaidGloryTrack = 901;

    public void Register(CommandTable on)
    {
        on.Report(SignIn, (Player player, Network.SignInEvent visit) =>
        {
            // Around midnight the two clocks may disagree about the day.
            World world = player.World;
            // The stored time is in milliseconds, the comparison in seconds. Moving both ends
            // apart by the slack makes a visit close to midnight count as a new day instead of
            // being turned away.
            if (world.IsOneDay(player.SignIn.SignInTime / 1000 - Player.ClockSlack, world.Now + Player.ClockSlack)) return;
            player.SignIn.SignInDays++;
            player.SignIn.SignInTime = world.NowMilliseconds;
            player.Gain(visit.Reward);
        });
        on.Report(GetCommentReward, (Player player, Network.GetCommentRewardEvent thanks) =>
        {
            if (player.Extend.ReceiveCommentReward) return;
            player.Extend.ReceiveCommentReward = true;
            player.AddBall(thanks.AirStorage);
        });
        on.Ask(GetCrownLevelReward, (Player player, Network.GetCrownLevelRewardEvent claim) =>
        {
            Data.CrownData crown = player.Material.Crown;
            // A crown level must be reached and not yet taken; the list of taken levels allows any
            // order of claims.
            if (claim.Level > crown.Level || crown.Receives.Contains(claim.Level)) return null;
            crown.Receives.Add(claim.Level);
            return new Network.GetCrownLevelRewardResponse
            {
                Reward = player.Grant(player.World.Tables.Need<CrownTableData>((int)claim.Level).freeReward ?? []),
            };
        });
        on.Ask(GetLevelGloryReward, LevelGlory);
    }

    public void Register(Moments on) => on.Visit(player => player.SignIn.SignInTime = player.World.ForGame(player.SignIn.SignInTime / 1000) * 1000);

    public void Delivered(Player player, Recharge.OrderItemInfo order)
    {
        if (order is { Type: Recharge.RechargeItemType.Shop, Value: PaidGloryTrack }) player.Glory.Activation = true;
    }

    /// <summary>
    /// Gives in one go all gifts between the last level paid out and the present one. The free and
    /// the paid track each keep their own mark, so whoever buys the paid track late still gets its
    /// earlier gifts: at level 10, with marks 6 and 0, he gets free rows 7 to 10 and paid rows 1 to
    /// 10.
    /// </summary>
    static Network.GetLevelGloryRewardResponse LevelGlory(Player player)
    {
        Data.LevelGloryData glory = player.Glory;
        // A gift may raise the level; what that opens is for the next time.
        uint level = (uint)player.Level;
        List<Article> rewards = [];
        foreach (LevelGloryRewardTableData row in player.World.Tables.All<LevelGloryRewardTableData>().Where(row => row.unlockLevel <= level))
        {
            if (row.unlockLevel > glory.NormalRewardLevel && row.freeReward is { } free) rewards.Add(free);
            if (glory.Activation && row.unlockLevel > glory.AdvancedRewardLevel) rewards.AddRange(row.rechargeReward);
        }

        // Both marks take the level read at the start and are set before the grant. Reading the
        // level again afterwards could skip rows that the gifts themselves opened.
        glory.NormalRewardLevel = level;
        if (glory.Activation) glory.AdvancedRewardLevel = level;
        return new() { NormalRewardLevel = glory.NormalRewardLevel, AdvancedRewardLevel = glory.AdvancedRewardLevel, Reward = player.Grant(rewards) };
    }
}
