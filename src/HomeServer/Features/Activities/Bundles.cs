/*
 * Sells the offers of running calendar activities, for diamonds by command and for money through
 * ISeller. Announce lists what a player can see, and OnSale decides whether one offer may be
 * bought now. Purchases of both sorts are counted per run and place in one kept map, against each
 * offer's limit. The counts of runs that are over are dropped at each new day.
 */
using static Cmd.CustomCmd;
using Kind = Config.BackstageCustomActivityType;

namespace Ravok.HomeServer;

/// <summary>The calendar's bundles, for diamonds and for money.</summary>
sealed class Bundles : IBackOfficeActivity, ISeller
{
    /// <summary>
    /// Joins run and place into one key: run 12, place 3 is 1203, and dividing by 100 gives 12
    /// again. Places must stay below 100, or they would count for the next run.
    /// </summary>
    const int MostInList = 100;

    static readonly Kept<Saved.BundlePurchases> purchases = new("bundle-purchases");

    /// <summary>
    /// Explicit, because an ordinary property of this name would hide the alias Kind in the rest of
    /// the class.
    /// </summary>
    Recharge.RechargeItemType ISeller.Kind => Recharge.RechargeItemType.BackstageCustomRecharge;

    public void Register(CommandTable on)
    {
        on.Ask(BuyExchangeActivity, (Player player, Network.BuyExchangeActivityEvent order) => Sell(player, Kind.Exchange, order.OnlyId, 0));
        on.Ask(BuyExchangeListActivity, (Player player, Network.BuyExchangeListActivityEvent order) =>
            Sell(player, Kind.ExchangeList, order.OnlyId, order.Index));
    }

    public void Register(Moments on) => on.NewDay(player =>
    {
        HashSet<long> running = [.. Run.Today(player).Select(run => (long)run.Id)];
        IDictionary<long, uint> counts = purchases.Of(player).Counts;
        // The keys are copied to an array first, since the loop removes from the map it would be
        // reading.
        foreach (long over in counts.Keys.Where(key => !running.Contains(key / MostInList)).ToArray()) counts.Remove(over);
    });

    public void Announce(Player player, Network.GetBackstageCustomActivityDataResponse list)
    {
        foreach (Run run in Run.Today(player).Where(run => run.Row.offers is not null))
        {
            Data.ExchangeActivityItem[] items = [.. run.Row.offers!.Select((_, place) => Item(player, run, place))];
            // A run disappears only when all its offers are used up. Until then a list is sent
            // whole, sold-out items included, so that an item's index stays its place in the row.
            if (items.All(item => item.BuyCount >= item.MaxBuyCount)) continue;
            Data.BackstageCustomActivityBaseData about = run.Describe(player.World);
            switch (about.Type)
            {
                case Kind.Exchange: list.Exchange.Add(new Data.BackstageCustomExchangeActivityData { OnlyId = run.Id, Base = about, Item = items[0] }); break;
                case Kind.ExchangeList:
                    list.ExchangeList.Add(new Data.BackstageCustomExchangeListActivityData { OnlyId = run.Id, Base = about, List = { items } });
                    break;
                case Kind.Recharge: list.RechargeData.Add(ForMoney(run.Id, about, items[0], Offer(player, run.Row, 0))); break;
            }
        }
    }

    /// <summary>
    /// Null when the run is not found or its limit is reached.
    /// </summary>
    public int? ProductOf(Player player, Recharge.OrderItemInfo order) => OnSale(player, Kind.Recharge, order.Value, 0)?.productId;

    /// <summary>
    /// Goes by the calendar row alone and, unlike ProductOf, asks neither whether the run is still
    /// on nor whether the limit is reached. The count can therefore pass the limit, which the
    /// comparisons elsewhere allow for.
    /// </summary>
    public IEnumerable<Article> Deliver(Player player, Recharge.OrderItemInfo order)
    {
        ActivityOfferTableData offer = Offer(player, Run.RowOf(player.World, order.Value), 0);
        Count(player, order.Value, 0);
        return [.. offer.reward, Goods.CrownPoints(offer.crownExp)];
    }

    static Network.CommonRewardResponse? Sell(Player player, Kind kind, uint runId, uint place)
    {
        // Counted only after the sale went through; a null from either step leaves the count as it
        // was.
        if (OnSale(player, kind, runId, place) is not { } offer || Goods.SellForDiamonds(player, offer.reward, offer.diamonds) is not { } sold) return null;
        Count(player, runId, place);
        return sold;
    }

    static ActivityOfferTableData? OnSale(Player player, Kind kind, uint runId, uint place)
    {
        // With three offers, places 0 to 2 are valid. The place comes from the request and is
        // checked before it is used as an index.
        if (Run.Find(player, kind, runId) is not { } run || place >= run.Row.offers!.Length) return null;
        ActivityOfferTableData offer = Offer(player, run.Row, (int)place);
        return Bought(player, runId, place) < offer.maxBuyCount ? offer : null;
    }

    static ActivityOfferTableData Offer(Player player, ActivityCalendarTableData row, int place) =>
        player.World.Tables.Need<ActivityOfferTableData>(row.offers![place]);

    /// <summary>
    /// An offer never bought has no entry and counts as 0.
    /// </summary>
    static uint Bought(Player player, long runId, long place) => purchases.Peek(player).Counts.GetValueOrDefault(runId * MostInList + place);

    static void Count(Player player, long runId, long place) => purchases.Of(player).Counts[runId * MostInList + place] = Bought(player, runId, place) + 1;

    static Data.ExchangeActivityItem Item(Player player, Run run, int place)
    {
        ActivityOfferTableData offer = Offer(player, run.Row, place);
        return new()
        {
            Reward = { Goods.Items(offer.reward) },
            Price = (uint)offer.worth,
            Spend = (uint)offer.diamonds,
            MaxBuyCount = (uint)offer.maxBuyCount,
            BuyCount = Bought(player, run.Id, place),
        };
    }

    /// <summary>
    /// Only the discount is converted: a valuePercent of 125 becomes 12.5, and the divisor 10.0
    /// keeps the fraction.
    /// </summary>
    static Data.BackstageCustomRechargeActivityData ForMoney(
        uint id, Data.BackstageCustomActivityBaseData about, Data.ExchangeActivityItem item, ActivityOfferTableData offer) => new()
        {
            OnlyId = id,
            Base = about,
            Reward = { item.Reward },
            Price = item.Price,
            MaxBuyCount = item.MaxBuyCount,
            BuyCount = item.BuyCount,
            RechargeCode = (uint)offer.productId,
            Discount = offer.valuePercent / 10.0,
        };
}
