/*
 * Runs the sign-in week of the activity calendar: a free row of daily gifts and two paid rows that
 * a player can open. Announce sends the gifts and progress, Claim hands out what is open and not
 * yet taken, and the two sellers open the paid rows. All of them go through Running for today's
 * run and Progress for the player's record, which holds an entry for each open row with the days
 * taken from it. That record belongs to one run and is replaced when another begins.
 */
using Tier = Data.PaidSignActivityType;

namespace Ravok.HomeServer;

/// <summary>The calendar's week of gifts in three rows. Buying a row opens its days so far, and the missed ones of the free row.</summary>
sealed class PaidSignIn : IBackOfficeActivity
{
    static readonly Kept<Saved.PaidSignIn> kept = new("paid-sign-in");

    public void Register(CommandTable on) => on.Ask<Network.ReceivedPaidSignActivityRewardEvent>(Cmd.CustomCmd.ReceivedPaidSignActivityReward, Claim);

    public void Announce(Player player, Network.GetBackstageCustomActivityDataResponse list)
    {
        if (Running(player) is not { } run) return;
        SignInTemplateTableData template = TemplateOf(player, run.Row);
        Data.BackstagePaidSignActivityData config = new()
        {
            Id = (uint)run.Row.id,
            Identify = run.Id,
            Base = run.Describe(player.World),
            Template = new()
            {
                Id = (uint)template.id,
                LastingDays = (uint)run.Row.days,
                SignInRewards = { GiftsOf(template, Tier.Base) },
                AdvancedRewards = { GiftsOf(template, Tier.Advance) },
                LuxuryRewards = { GiftsOf(template, Tier.Luxury) },
                AdvancedRechargeCode = (uint)template.advancedRechargeCode,
                LuxuryRechargeCode = (uint)template.luxuryRechargeCode,
                AdvancedDiscount = template.advancedDiscount,
                LuxuryDiscount = template.luxuryDiscount,
            },
        };
        // The template lists only gift ids, so the contents of each are sent beside it, keyed by
        // id. Writing by key lets several days share one gift.
        foreach (uint gift in new[] { Tier.Base, Tier.Advance, Tier.Luxury }.SelectMany(row => GiftsOf(template, row)))
            config.Reward[gift] = new() { List = { Goods.Items(Gift(player, gift)) } };
        list.PaidSignActivity = new() { Config = config, Item = new() { Data = { Progress(player, run) } } };
    }

    /// <summary>
    /// Takes everything that is open in one go, and returns null when the game names another run or
    /// nothing is left to take.
    /// </summary>
    static Network.CommonRewardResponse? Claim(Player player, Network.ReceivedPaidSignActivityRewardEvent claim)
    {
        if (Running(player) is not { } run || run.Id != claim.ActIdentify) return null;
        IDictionary<uint, Data.SignCustomItem> progress = Progress(player, run);
        // Counts from 1 on the run's first day. Running yields a run only within its days, so this
        // stays between 1 and the length of the run.
        uint today = (uint)(player.World.Day(player.World.Now) - run.FirstDay + 1);
        List<Article> gifts = [];
        foreach ((uint row, Data.SignCustomItem taken) in progress)
        {
            uint[] days = GiftsOf(TemplateOf(player, run.Row), (Tier)row);
            // With the free row alone only today can be taken. A paid row makes the count above 1
            // and opens the days from 1 on in every open row: on day 3, with day 1 taken from the
            // free row, that gives free days 2 and 3 and paid days 1 to 3.
            for (uint day = progress.Count > 1 ? 1 : today; day <= today; day++)
            {
                if (taken.Receive.Contains(day)) continue;
                taken.Receive.Add(day);
                // Days count from 1 and the array from 0. The template needs a gift for each day
                // of the run, or this index fails.
                gifts.AddRange(Gift(player, days[day - 1]));
            }
        }

        return gifts.Count == 0 ? null : new() { Reward = player.Grant(gifts) };
    }

    static Run? Running(Player player) => Run.Today(player, Config.BackstageCustomActivityType.PaySign).FirstOrDefault();

    /// <summary>Open rows only.</summary>
    static IDictionary<uint, Data.SignCustomItem> Progress(Player player, Run run)
    {
        // A new run, or the same activity in a later round, has another id, so old progress is
        // dropped here and only the free row starts open. Even a mere look at the progress can
        // therefore write to the record.
        if (kept.Peek(player).Run != run.Id)
            kept.Set(player, new() { Run = run.Id, Progress = new() { Data = { [(uint)Tier.Base] = new() { Unlock = true } } } });
        return kept.Of(player).Progress.Data;
    }

    static SignInTemplateTableData TemplateOf(Player player, ActivityCalendarTableData row) => player.World.Tables.Need<SignInTemplateTableData>(row.signIn);

    static uint[] GiftsOf(SignInTemplateTableData template, Tier row) =>
        [.. (row switch { Tier.Base => template.signInRewards, Tier.Advance => template.advancedRewards, _ => template.luxuryRewards }).Select(id => (uint)id)];

    static List<Article> Gift(Player player, uint id) => player.World.Tables.Need<TemplateRewardTableData>((int)id).reward;

    /// <summary>Sells one of the paid rows.</summary>
    internal abstract class Seller(Recharge.RechargeItemType kind, Tier row) : ISeller
    {
        public Recharge.RechargeItemType Kind => kind;

        public int? ProductOf(Player player, Recharge.OrderItemInfo order)
        {
            // The order's value is the id of the run. Null refuses an order for a run that is not
            // today's, or for a row already open.
            if (Running(player) is not { } run || run.Id != order.Value || Progress(player, run).ContainsKey((uint)row)) return null;
            SignInTemplateTableData template = TemplateOf(player, run.Row);
            return row == Tier.Advance ? template.advancedRechargeCode : template.luxuryRechargeCode;
        }

        /// <summary>A payment that outlasts its week opens the row of the next.</summary>
        public IEnumerable<Article> Deliver(Player player, Recharge.OrderItemInfo order)
        {
            // TryAdd leaves a row that is already open as it is, so the days taken from it are not
            // forgotten.
            if (Running(player) is { } run) Progress(player, run).TryAdd((uint)row, new() { Unlock = true });
            // The crown points follow the run that was paid for, even if it is over and the row
            // above was opened in a later one.
            SignInTemplateTableData template = TemplateOf(player, Run.RowOf(player.World, order.Value));
            return [Goods.CrownPoints(row == Tier.Advance ? template.advancedCrownExp : template.luxuryCrownExp)];
        }
    }

    internal sealed class AdvancedRow() : Seller(Recharge.RechargeItemType.BackstageAdvancePaidSignActivity, Tier.Advance);

    internal sealed class LuxuryRow() : Seller(Recharge.RechargeItemType.BackstageLuxuryPaidSignActivity, Tier.Luxury);
}
