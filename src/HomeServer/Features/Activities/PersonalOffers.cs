/*
 * Begins, ends, sells and hands out the offers made to a single player. Turn is the heart of it:
 * it ends the timed offers that have run out, begins those that are due, and starts the three days
 * once enough is paid. It runs every few seconds for players whose game has read its list, and
 * whenever List answers. The creature pack stands apart: List alone begins and ends it, and it
 * runs by online time. The kept record holds the current offers and, in NotBefore, the second from
 * which each table row may begin again.
 */
using static Cmd.CustomCmd;
using Kind = Config.TableCustomActivityType;

namespace Ravok.HomeServer;

/// <summary>
/// Offers that begin for one player when he reaches their level: three days of gifts, the one-time pack, the creature pack. One that he lets
/// pass comes back after its interval; of those that he takes, only the creature pack does.
/// </summary>
sealed class PersonalOffers : ISeller, IOrderWatcher
{
    /// <summary>
    /// Stored in NotBefore, this lies beyond any present time, so Due passes the row over for good.
    /// </summary>
    const long Never = long.MaxValue;
    const int LookEverySeconds = 5;

    static readonly Kept<Saved.PersonalOffers> kept = new("personal-offers");

    /// <summary>The lines on which a game has read its offers, and so can be told of new ones.</summary>
    readonly HashSet<Connection> listening = [];

    Recharge.RechargeItemType ISeller.Kind => Recharge.RechargeItemType.TableCustomActivity;

    public void Register(CommandTable on)
    {
        on.Look(GetTableCustomActivityData, List);
        on.Ask<Network.ReceivedTimeRechargeRewardEvent>(ReceivedTimeRechargeReward, ClaimDays);
        on.Ask<Network.BuyMonsterArmyPackageEvent>(BuyMonsterArmyPackage, SellCreatures);
        // Begins the wished pack at once, whatever the player's level or the pause on it, and
        // replaces the one he has.
        on.Ask(DebugGetTriggerGiftPackData, (Player player, Network.DebugGetTriggerGiftPackDataEvent wish) =>
            player.World.Options.ForDevelopers && player.World.Tables.Get<CustomActivityTableData>((int)wish.Id) is { activityType: (int)Kind.OneTimeGift } row
                ? new Network.DebugGetTriggerGiftPackDataResponse { Data = kept.Of(player).OneTimePack = Begin(player, row) }
                : null);
    }

    /// <summary>
    /// The loop over due packs ends because each pause moves a pack past the present moment. It
    /// needs an interval above 0: with 0 the same pack would stay due and the loop would not end.
    /// </summary>
    public void Register(Moments on)
    {
        on.Every(LookEverySeconds, _ => TellWhatHasBegun());
        // Who has played beyond the one-time pack's level has been shown it.
        on.Grow((player, _) =>
        {
            while (Due(player, Kind.OneTimeGift) is { interval: > 0 } pack) Pause(player, (uint)pack.id, player.World.Now);
        });
    }

    void TellWhatHasBegun()
    {
        // Drops lines whose player is gone or now plays on another one. The loop below relies on
        // this when it takes the player as present.
        listening.RemoveWhere(line => line.Player?.Connection != line);
        foreach (Connection line in listening)
            foreach (Network.PushTableCustomActivityResponse begun in Turn(line.Player!))
                line.Player!.Push(PushTableCustomActivityResponse, begun);
    }

    /// <summary>
    /// ExtInt is the place of the chosen gift in the row's reward list, and a place past its end is
    /// refused along with a pack that is over or not the current one.
    /// </summary>
    public int? ProductOf(Player player, Recharge.OrderItemInfo order) =>
        kept.Peek(player).OneTimePack is { } pack && pack.Id == order.Value && !IsOver(player, pack) && RowOf(player, pack.Id) is var row
        && order.ExtInt < row.reward!.Count ? row.recharge_code : null;

    public IEnumerable<Article> Deliver(Player player, Recharge.OrderItemInfo order)
    {
        Saved.PersonalOffers offers = kept.Of(player);
        CustomActivityTableData row = RowOf(player, order.Value);
        offers.NotBefore[order.Value] = Never;
        // The pack may have run out and another begun before the payment arrived, so only the one
        // that was bought is cleared.
        if (offers.OneTimePack?.Id == order.Value) offers.OneTimePack = null;
        MonthCards.AddDays(player, row.customRewardC);
        return [row.reward![(int)order.ExtInt], .. row.customRewardA ?? [], Goods.CrownPoints(row.crownExp)];
    }

    /// <summary>
    /// Any order may lift the total paid to what the three days ask for.
    /// </summary>
    public void Delivered(Player player, Recharge.OrderItemInfo order) => Activate(player);

    Network.GetTableCustomActivityDataResponse List(Player player)
    {
        if (player.Connection is { } line) listening.Add(line);
        // The list of what has begun is not needed here, since the answer below carries the offers
        // themselves.
        Turn(player);
        Saved.PersonalOffers offers = kept.Of(player);
        // Duration holds the online second at which the pack ends, not its length: begun at 1000
        // for 600 seconds, it stores 1600. A pack bought as often as allowed ends too, and both
        // come back after the interval.
        if (offers.CreaturePack is { } pack && (player.OnlineSeconds >= pack.Duration || pack.BuyCount >= RowOf(player, pack.Id).maxCount))
        {
            Pause(player, pack.Id, player.World.Now);
            offers.CreaturePack = null;
        }

        offers.CreaturePack ??= Due(player, Kind.MonsterLift) is not { } row ? null : new()
        {
            Id = (uint)row.id,
            Reward = { Goods.Items(row.reward) },
            Spend = new() { Variable = Data.Variable.Diamond, Count = (uint)row.diamondPrice },
            Duration = player.OnlineSeconds + (uint)row.duration,
        };
        return new()
        {
            Bind = Bindings.Offer(player),
            TimeRecharge = offers.ThreeDays,
            TriggerGiftPack = offers.OneTimePack,
            MonsterArmy = offers.CreaturePack,
        };
    }

    /// <summary>Ends what has run out and begins what is due; tells what has begun.</summary>
    static List<Network.PushTableCustomActivityResponse> Turn(Player player)
    {
        Saved.PersonalOffers offers = kept.Of(player);
        List<Network.PushTableCustomActivityResponse> begun = [];
        offers.ThreeDays = WhileItRuns(player, offers.ThreeDays);
        offers.OneTimePack = WhileItRuns(player, offers.OneTimePack);
        if (offers.ThreeDays is null && Due(player, Kind.TimeRechargeReward) is { } days)
            begun.Add(new() { TimeRecharge = offers.ThreeDays = Begin(player, days) });
        if (offers.OneTimePack is null && Due(player, Kind.OneTimeGift) is { } pack)
            begun.Add(new() { TriggerGiftPack = offers.OneTimePack = Begin(player, pack) });
        // Comes last, so that three days begun just above start at once for a player who has
        // already paid enough.
        Activate(player);
        return begun;
    }

    static Data.TimeRechargeActivityData? WhileItRuns(Player player, Data.TimeRechargeActivityData? offer)
    {
        if (offer is null || !IsOver(player, offer)) return offer;
        // NotBefore counts seconds and EndTime milliseconds. The pause starts at the offer's end,
        // not when that is noticed: with an interval of one hour, an offer that ended two hours
        // ago is due again at once.
        Pause(player, offer.Id, offer.EndTime / 1000);
        return null;
    }

    /// <summary>
    /// An EndTime of 0 means that the offer does not run out; Activate sets it.
    /// </summary>
    static bool IsOver(Player player, Data.TimeRechargeActivityData offer) => offer.EndTime != 0 && offer.EndTime <= player.World.NowMilliseconds;

    static void Pause(Player player, uint rowId, long from) => kept.Of(player).NotBefore[rowId] = from + RowOf(player, rowId).interval;

    /// <summary>
    /// The first row of the kind in table order wins. A row without an entry in NotBefore counts as
    /// 0, so it is due as soon as the level is reached.
    /// </summary>
    static CustomActivityTableData? Due(Player player, Kind kind) => player.World.Tables.All<CustomActivityTableData>().FirstOrDefault(row =>
        row.activityType == (int)kind && player.Level >= row.levelLimit && kept.Peek(player).NotBefore.GetValueOrDefault((uint)row.id) <= player.World.Now);

    static Data.TimeRechargeActivityData Begin(Player player, CustomActivityTableData row) =>
        new() { Id = (uint)row.id, EndTime = player.World.NowMilliseconds + row.duration * 1000L };

    static CustomActivityTableData RowOf(Player player, uint id) => player.World.Tables.Need<CustomActivityTableData>((int)id);

    /// <summary>Gifts that are paid for do not run out.</summary>
    static void Activate(Player player)
    {
        if (kept.Of(player).ThreeDays is { ActiveTime: 0 } days && RowOf(player, days.Id).IsReachedBy(player.Purchases.TotalRecharge))
            (days.ActiveTime, days.EndTime) = (player.World.NowMilliseconds, 0);
    }

    /// <summary>
    /// Grants the days from the first one not yet taken up to the highest one asked for, as far as
    /// they are open. Null when the offer is not paid for, is another one, or has nothing new to
    /// give.
    /// </summary>
    static Network.CommonRewardResponse? ClaimDays(Player player, Network.ReceivedTimeRechargeRewardEvent claim)
    {
        Saved.PersonalOffers offers = kept.Of(player);
        if (offers.ThreeDays is not { ActiveTime: > 0 } days || days.Id != claim.Id) return null;
        CustomActivityTableData row = RowOf(player, days.Id);
        // The first day is the one creature the player picks from the row's rewards; an unknown id
        // leaves that day empty.
        List<Article>[] gifts =
            [[.. row.reward!.Where(choice => choice.id == claim.ReceivedMonsterId).Take(1)], row.customRewardA ?? [], row.customRewardB ?? []];
        // The day of activation opens the first gift and each midnight one more, up to three.
        long open = Math.Min(gifts.Length, player.World.Day(player.World.Now) - player.World.Day(days.ActiveTime / 1000) + 1);
        // An empty request counts as day 0. With 1 day taken, 2 open and day 3 asked for, last
        // becomes 2 and only the second gift goes out.
        int taken = (int)days.ReceivedCount, last = (int)Math.Min(open, claim.Day.DefaultIfEmpty().Max());
        // The first claim must name a creature that is on offer, or the day would be used up for
        // nothing.
        if (last <= taken || taken == 0 && gifts[0].Count == 0) return null;

        if (taken == 0) days.ReceivedMonsterId = claim.ReceivedMonsterId;
        days.ReceivedCount = (uint)last;
        // After the third day the offer is cleared and its row barred for good.
        if (last == gifts.Length) (offers.NotBefore[days.Id], offers.ThreeDays) = (Never, null);
        return new() { Reward = player.Grant(gifts[taken..last].SelectMany(day => day)) };
    }

    static Network.CommonRewardResponse? SellCreatures(Player player, Network.BuyMonsterArmyPackageEvent order)
    {
        // List clears a pack only when the game asks for it, so one that has run out may still be
        // stored and must be refused here.
        if (kept.Of(player).CreaturePack is not { } pack || pack.Id != order.Id || player.OnlineSeconds >= pack.Duration) return null;
        CustomActivityTableData row = RowOf(player, pack.Id);
        // The limit is checked before the sale, because SellForDiamonds takes the price as soon as
        // it is called.
        if (pack.BuyCount >= row.maxCount || Goods.SellForDiamonds(player, row.reward!, (int)pack.Spend.Count) is not { } sold) return null;
        pack.BuyCount++;
        return sold;
    }
}
