/*
 * Checks the orders of the trading post in a grown account, which has exactly one such building.
 * The first test runs a table of payments against one order and compares everything the player
 * holds before and after. The second moves the clock through the life of several orders, keeping a
 * list of what each slot should hold and comparing it with a fresh login after each step. Both
 * plant known orders through World.Change, because those the server makes up are not predictable
 * here.
 */
using Ravok.HomeServer;
using static Cmd.GameSerCmd;
using static Data.Variable;
using static Ravok.HomeServerTests.Words;

namespace Ravok.HomeServerTests;

/// <summary>Each order takes and brings what it says, and stands for as long as it should.</summary>
public class TradingPostTests
{
    /// <summary>
    /// The twig is not a supply of the account: it goes to the stock of the building, though it is
    /// cast to Data.Variable to share the table with the others.
    /// </summary>
    const int Slot = 1, Twig = 100501;

    [Fact]
    public void An_order_takes_its_price_and_brings_its_reward_and_nothing_else()
    {
        using Home home = new(options => options with { GrownAccounts = true });
        using ScriptedPlayer player = home.NewPlayer();
        (int x, int y) = player.Login().Where(home.Tables.All<MarketTableData>()[^1].marketId).Single();
        // The order costs 10 fudge and 3 bricks in each row. Paying 1 brick leaves 2 to be
        // covered, so exactly this many diamonds must do and one fewer must fail. The last two
        // rows offer 13 pieces in all, as many as asked, but too much of one good cannot make up
        // for too little of another.
        int twoBricks = Prices.Supplies(home.Tables, (int)Brick, 2);
        (Data.Material Reward, Data.Material[] Paid, int Diamonds, bool IsGood)[] deals =
        [
            (Of(Money, 300), [Of(Fudge, 10), Of(Brick, 3)], 0, true),
            (Of(Diamond, 5), [Of(Fudge, 10), Of(Brick, 3)], 0, true),
            (Of((Data.Variable)Twig, 2), [Of(Fudge, 10), Of(Brick, 3)], 0, true),
            (Of(Money, 300), [Of(Fudge, 10), Of(Brick, 1)], twoBricks, true),
            (Of(Money, 300), [Of(Fudge, 10), Of(Brick, 1)], twoBricks - 1, false),
            (Of(Money, 300), [Of(Fudge, 9), Of(Brick, 4)], 0, false),
            (Of(Money, 300), [Of(Brick, 13)], 0, false),
        ];
        foreach ((Data.Material reward, Data.Material[] paid, int diamonds, bool isGood) in deals)
        {
            Data.MarketExchangeItem order = new()
            {
                Reward = Item(reward.Variable, (int)reward.Count),
                Cost = { Item(Fudge, 10), Item(Brick, 3) },
            };
            // Change adds a difference, so 100 minus what is held brings each supply to exactly
            // 100 whatever the row before did. The clone keeps the server from altering the order
            // that is compared below.
            home.World.Change(() =>
            {
                Player account = home.World.Players.Find(player.UserId)!;
                foreach (Data.Variable supply in (Data.Variable[])[Money, Diamond, Fudge, Brick]) account.Change(supply, 100 - (int)account.Held(supply));
                account.Market.Exchange[Slot] = order.Clone();
            });
            // Taken after the reset and before the request. Twigs are not reset, so they have to
            // be counted from here.
            Dictionary<Data.Variable, long> expected = Holdings();
            Network.ExchangeMarketEvent wish = new() { Object = Thing(0, x, y), Index = Slot, Cost = { paid }, DiamondReplace = (uint)diamonds };
            if (isGood)
            {
                Network.ExchangeMarketResponse got = player.Ask<Network.ExchangeMarketResponse>(ExchangeMarket, wish);
                // A reward is reported either as material or as stock. Joined together, the two
                // must hold this one reward and nothing more.
                Assert.Equal([reward], got.AddMaterial.Concat(got.Stock.Select(thing => Of((Data.Variable)thing.Key, (int)thing.Value))));
                foreach (Data.Material part in paid) expected[part.Variable] -= part.Count;
                expected[Diamond] -= diamonds;
                expected[reward.Variable] += reward.Count;
            }
            else
            {
                // A refused exchange comes back as an exception, and the order has to be in its
                // slot as before.
                Assert.Throws<InvalidOperationException>(() => player.Ask<Network.ExchangeMarketResponse>(ExchangeMarket, wish));
                Assert.Equal(order, player.Login().Game.Camp.Market.Exchange[Slot]);
            }

            // Compares each supply in the enum plus the twigs, so a side effect on something the
            // order never mentions fails too.
            Assert.Equal(expected, Holdings());
        }

        Dictionary<Data.Variable, long> Holdings() => home.World.Change(() =>
        {
            Player account = home.World.Players.Find(player.UserId)!;
            Dictionary<Data.Variable, long> all = Enum.GetValues<Data.Variable>().ToDictionary(supply => supply, account.Held);
            all[(Data.Variable)Twig] = account.Board.At(Cell(x, y))!.Stock?.Data.GetValueOrDefault((uint)Twig) ?? 0;
            return all;
        });
    }

    /// <summary>Only the order's own slot changes, and no midnight matters.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(11.9, 0)]
    [InlineData(3, -9.5)]
    [InlineData(20, 14)]
    public void An_order_stands_until_it_is_filled_refused_or_over(double later, double zone)
    {
        using Home home = new(options => options with { GrownAccounts = true });
        // The cases put the start at different hours of the local day, so that a change of date
        // falls at different points of the steps below.
        home.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("there", TimeSpan.FromHours(zone), null, null);
        home.Clock.Ahead = TimeSpan.FromHours(later);
        using ScriptedPlayer player = home.NewPlayer();
        (int x, int y) = player.Login().Where(home.Tables.All<MarketTableData>()[^1].marketId).Single();
        // In seconds: the time between the end of one order and the showing of the next.
        long wait = home.Tables.Constant(Config.Define.Market2501);
        List<Data.MarketExchangeItem> orders = [];
        home.World.Change(() =>
        {
            Player account = home.World.Players.Find(player.UserId)!;
            // Enough of all goods to pay for whatever orders the server thinks up in the twelve
            // rounds below.
            for (Data.Variable goods = Fudge; goods <= Bolt; goods++) account.Change(goods, 1000);
            for (int slot = 0; slot < account.Market.Exchange.Count; slot++)
            {
                // A reward of 1000 plus the slot makes each order unique, so one that moved to
                // another slot would be noticed.
                orders.Add(new() { Reward = Item(Money, 1000 + slot), Cost = { Item(Fudge, 1) } });
                account.Market.Exchange[slot] = orders[slot].Clone();
            }
        });

        // Two days in the game and away change nothing.
        AssertStanding();
        // The hours add up to 48. The request lets the server act on the new time within the
        // running session, before AssertStanding logs in again.
        foreach (int hours in (int[])[7, 5, 13, 23])
        {
            home.Clock.Ahead += TimeSpan.FromHours(hours);
            player.Ask<Network.ServerTimeResponse>(Cmd.AccessCmd.GetTimeRequest);
            AssertStanding();
        }

        // Filled: the next one comes after the wait, and not before.
        for (int time = 0; time < 12; time++)
        {
            // Filling returns the next order at once, with a ShowTime one wait ahead. AssertNext
            // puts it in the list, so the next round pays that order's own cost.
            AssertNext(Fill(0).Item, 0);
            // Leaves ClockSlack + 1 seconds, one more than the slack, so filling must still be
            // refused; here that shows as a null Item. The step after it completes the wait
            // exactly.
            home.Clock.Ahead += TimeSpan.FromSeconds(wait - Player.ClockSlack - 1);
            Assert.Null(Fill(0).Item);
            AssertStanding();
            home.Clock.Ahead += TimeSpan.FromSeconds(Player.ClockSlack + 1);
        }

        // Refused.
        AssertNext(Refresh(1, false).Item, 1);
        AssertStanding();

        // Diamonds bring just the order that was to come, for the price of the time that is left.
        home.Clock.Ahead += TimeSpan.FromSeconds(wait - 600);
        // Of the wait 600 seconds are left, and the price below is worked out for just these.
        long before = Diamonds();
        Network.RefreshMarketResponse hurried = Refresh(1, true);
        Assert.Equal((orders[1].Reward, orders[1].Cost), (hurried.Item.Reward, hurried.Item.Cost));
        // Zero means that the order shows now, without waiting.
        Assert.Equal(0, hurried.Item.ShowTime);
        // One comparison for two facts: the price reported is that for 600 seconds, and the
        // balance fell by just as much.
        Assert.Equal((Prices.SkipOrder(home.Tables, 600), before - hurried.CostDiamond), ((int)hurried.CostDiamond, Diamonds()));
        orders[1] = hurried.Item;
        AssertStanding();

        // Over.
        orders[2] = new(orders[2]) { EndTime = home.World.Now + 100 };
        home.World.Change(() => home.World.Players.Find(player.UserId)!.Market.Exchange[2] = orders[2].Clone());
        home.Clock.Ahead += TimeSpan.FromSeconds(99);
        AssertStanding();
        home.Clock.Ahead += TimeSpan.FromSeconds(1);
        AssertNext(player.Login().Game.Camp.Market.Exchange[2], 2);

        Network.ExchangeMarketResponse Fill(int slot) => player.Ask<Network.ExchangeMarketResponse>(ExchangeMarket, new Network.ExchangeMarketEvent
        {
            Object = Thing(0, x, y),
            Index = (uint)slot,
            Cost = { orders[slot].Cost.Select(cost => Of((Data.Variable)cost.Id, (int)cost.Count)) },
        });

        Network.RefreshMarketResponse Refresh(uint slot, bool useDiamond) => player.Ask<Network.RefreshMarketResponse>(
            RefreshMarket, new Network.RefreshMarketEvent { Object = Thing(0, x, y), Index = slot, UseDiamond = useDiamond });

        // Expects a different order that shows one full wait from now, then records it, so that
        // later calls of AssertStanding count on it.
        void AssertNext(Data.MarketExchangeItem next, int slot)
        {
            Assert.NotEqual(orders[slot], next);
            Assert.Equal(home.World.Now + wait, next.ShowTime);
            orders[slot] = next;
        }

        // Logs in anew and compares all slots by value, which also catches a change to a slot that
        // was not touched.
        void AssertStanding() => Assert.Equal(orders, player.Login().Game.Camp.Market.Exchange);

        long Diamonds() => home.World.Change(() => home.World.Players.Find(player.UserId)!.Held(Diamond));
    }

    static Config.Item Item(Data.Variable id, int count) => new() { Id = (uint)id, Count = (uint)count };
}
