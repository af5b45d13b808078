/*
 * Extends a player's month card when a shop order brings days, and grants its daily reward on
 * request. Delivered passes shop orders to AddDays, which ignores purchase rows without days;
 * other features can call AddDays directly.
 */
namespace Ravok.HomeServer;

/// <summary>The month card: its days, and its reward once on each of them.</summary>
sealed class MonthCards : IOrderWatcher
{
    const int PurchaseId = 102;

    /// <summary>Adds the days of a row of the purchase table, if it has any.</summary>
    public static void AddDays(Player player, int purchaseId)
    {
        if (player.World.Tables.Get<PurchaseTableData>(purchaseId) is not { continueDays: > 0 } row) return;
        // Asked before the end time moves, so the extra matches come with a new card and not with
        // a renewal. A renewal counts on from the old end, a new card from 0.
        if (!player.HasMonthCard) BattleAllowances.AddMonthCardMatches(player);
        player.Card.MonthCardEndTime = MonthCardRules.EndAfter(player.HasMonthCard ? player.Card.MonthCardEndTime : 0, row.continueDays, player.World.EndOfDay);
        player.StartRecovery();
    }

    public void Register(CommandTable on) => on.Ask(Cmd.GameSerCmd.GetMonthCardReward, player =>
    {
        World world = player.World;
        // Null without a running card, or when today's reward is already taken.
        if (!player.HasMonthCard || world.IsOneDay(player.Extend.MonthCardReceiveTime, world.Now)) return null;
        player.Extend.MonthCardReceiveTime = world.Now;
        return new Network.GetMonthCardRewardResponse { Reward = player.Grant(world.Tables.Need<PurchaseTableData>(PurchaseId).dailyReward ?? []) };
    });

    public void Register(Moments on) => on.Visit(player =>
    {
        if (!player.HasMonthCard) player.Card.MonthCardEndTime = 0;
        player.Extend.MonthCardReceiveTime = player.World.ForGame(player.Extend.MonthCardReceiveTime);
    });

    public void Delivered(Player player, Recharge.OrderItemInfo order)
    {
        if (order.Type == Recharge.RechargeItemType.Shop) AddDays(player, (int)order.Value);
    }
}
