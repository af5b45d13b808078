/*
 * Plays single features of the game server through a scripted player and checks the answers
 * against the state that a later login or a look into the world shows. Each test opens its own
 * home and a new player, logs in first, and then puts the needed buildings or goods in place with
 * debugging commands or by changing the world directly. Time passes by moving the home's clock
 * ahead, so nobody waits for it. Many expected prices and durations are read from the design
 * tables, while amounts written as numbers rest on what a new player owns: 50 action points, 50
 * diamonds and 500 gold. Refusals, gains and the current second go through the helpers at the end.
 */
using static Cmd.GameSerCmd;
using static Data.Variable;
using static Ravok.HomeServerTests.Words;

namespace Ravok.HomeServerTests;

/// <summary>What the server decides itself: it must be sound, and still be so after the next login.</summary>
public class FeatureTests
{
    /// <summary>
    /// Follows the points by numbers: 50 at the start, 30 spent, 20 left. One returns every 120
    /// seconds, so 1260 seconds bring ten and leave 60 seconds of the next interval.
    /// </summary>
    [Fact]
    public void Action_points_return_while_the_player_is_away()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        Assert.Equal(50, player.Login().ActionPower());
        player.Report(DebugAddObject, new Network.DebugAddObjectEvent { ObjectList = { Thing(203001, 4, 4) } });
        player.Report(CollectObject, new Network.CollectObjectEvent { Coordinate = At(4, 4, 203001), Cost = Of(Ap, 30), CollectTime = Now(home) });
        // The spending has to be dealt with before the clock jumps, since the points that return
        // are counted from it.
        player.Settle();

        home.Clock.Ahead += TimeSpan.FromSeconds(10 * 120 + 60);
        Network.GetLoginDataResponse village = player.Login();
        // 20 left and 10 returned. A login that started the interval afresh would show the same
        // 30, which is why the restore time is checked as well.
        Assert.Equal(30, village.ActionPower());
        // The half minute begun counts for the next one.
        Assert.InRange(Now(home) - village.Game.Material.Ap.RestoreTime, 58, 70);

        // A day is worth 720 points at 120 seconds each, far more than the 20 still wanting, so
        // this reaches the limit. With all 50 there nothing is being restored, and the restore
        // time is 0.
        home.Clock.Ahead += TimeSpan.FromDays(1);
        village = player.Login();
        Assert.Equal((50, 0), (village.ActionPower(), village.Game.Material.Ap.RestoreTime));
    }

    /// <summary>
    /// Counts days without a login on them: one login on the first day, then a mere request for the
    /// time on each of the next two.
    /// </summary>
    [Fact]
    public void A_day_that_begins_with_the_game_open_is_one_on_which_the_player_was_there()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        Assert.Equal(1u, player.Login().Game.Extend.LoginDays);
        home.Clock.Ahead += TimeSpan.FromDays(1);
        player.Ask<Network.ServerTimeResponse>(Cmd.AccessCmd.GetTimeRequest);
        home.Clock.Ahead += TimeSpan.FromDays(1);
        player.Ask<Network.ServerTimeResponse>(Cmd.AccessCmd.GetTimeRequest);
        // The list holds two logins in a row. The first must find days two and three already
        // counted, the second must not add a fourth for the same day.
        Assert.Equal([3u, 3u], [player.Login().Game.Extend.LoginDays, player.Login().Game.Extend.LoginDays]);
    }

    /// <summary>
    /// One hour leaves the orders expired by 3000 seconds. With 200 hours there is room for
    /// replacements to have run out in their turn, so the checks below allow an order that is still
    /// waiting.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(200)]
    public void An_order_that_runs_out_while_nobody_is_there_is_replaced_when_its_time_has_come(int hours)
    {
        using Home home = new(options => options with { GrownAccounts = true });
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        // Each order is made to end 600 seconds from now, and `wait` is the pause from the table
        // before its successor may be seen.
        long end = home.World.Now + 600, wait = home.Tables.Constant(Config.Define.Market2501);
        home.World.Change(() =>
        {
            foreach (Data.MarketExchangeItem order in home.World.Players.Find(player.UserId)!.Market.Exchange) order.EndTime = end;
        });
        home.Clock.Ahead += TimeSpan.FromHours(hours);
        Assert.All(player.Login().Game.Camp.Market.Exchange, order =>
        {
            // No successor may lie further ahead than one whole pause, however long the player was
            // away.
            Assert.InRange(order.ShowTime, 0, home.World.Now + wait);
            // An end of 0 stands for an order without a running time limit. Any other end must
            // still lie ahead, or the login would hand out an order that is already over.
            Assert.True(order.EndTime == 0 || order.EndTime > home.World.Now);
            // After one hour the successor is there at once, with 0 as its show time, so no pause
            // is left over from the absence.
            if (hours == 1) Assert.Equal(0, order.ShowTime);
        });

        // One whose end the game notices only when the machine wakes.
        home.World.Change(() => home.World.Players.Find(player.UserId)!.Market.Exchange[0].EndTime = home.World.Now + 1);
        // The order ended at second 1 and is asked about at second 1000, so 999 seconds of the
        // pause are already gone.
        home.Clock.Ahead += TimeSpan.FromSeconds(1000);
        // The request names no index, which protobuf reads as 0, and so it concerns the order
        // whose end was changed above.
        long next = player.Ask<Network.RefreshMarketResponse>(RefreshMarket, new Network.RefreshMarketEvent()).Item.ShowTime;
        // The pause runs from the end of the order and not from the request: about `wait - 999`
        // remains, with a second either way for rounding. Counting from the request would give the
        // full `wait`.
        Assert.InRange(next - home.World.Now, wait - 1000, wait - 998);
    }

    /// <summary>
    /// Takes the post through its stages, 600300 as a ruin, 600301 once repaired and 600302 after
    /// the upgrade, and restarts the server before the last comparison.
    /// </summary>
    [Fact]
    public void The_trading_post_rises_from_its_ruin_and_trades()
    {
        const int Ruin = 600300, FudgeMiracle = 210504;
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        // The ruin belongs to a new village. Its own number is kept here because it must outlast
        // both changes of the building's id.
        uint number = player.Login().On(9, 3)!.OnlyId;
        Earn(player, Of(Money, 20_000), Of(Fudge, 100), Of(Brick, 100));
        Network.RepairMarketEvent repair = new() { List = { Thing(Ruin, 9, 3) }, Cost = { PriceOf(0) } };
        // The level suffices but the miracle is missing, so this refusal can't be put down to the
        // level. Further down it is the other way round.
        SetLevel(home.Tables.Constant(Config.Define.Level528));
        AssertRefused(player, RepairMarket, repair);
        player.Login();
        player.Report(DebugAddObject, new Network.DebugAddObjectEvent { ObjectList = { Thing(FudgeMiracle, 4, 4) } });
        // Now the miracle stands and the level is one short, which shows that neither condition
        // makes up for the other.
        SetLevel(home.Tables.Constant(Config.Define.Level528) - 1);
        AssertRefused(player, RepairMarket, repair);
        player.Login();
        // An upgrade must not serve as a way round the repair, even with the repair's price
        // offered for it.
        AssertRefused(player, UpgradeMarket, new Network.UpgradeMarketEvent { Object = Thing(Ruin, 9, 3), Cost = { PriceOf(0) } });
        player.Login();
        SetLevel(home.Tables.Constant(Config.Define.Level528));

        Data.MarketData post = player.Ask<Network.RepairMarketResponse>(RepairMarket, repair).Market;
        // Level 1 comes with two orders. The rest of the test uses the second for trading and
        // leaves the first alone.
        Assert.Equal((1u, 2), (post.Level, post.Exchange.Count));
        Assert.All(post.Exchange, offer => Assert.Equal((uint)Fudge, offer.Cost.Single().Id));

        // The second order, hence index 1 in the requests below. Its cost is sent back exactly as
        // the server stated it.
        Data.MarketExchangeItem order = post.Exchange[1];
        Network.ExchangeMarketResponse traded = player.Ask<Network.ExchangeMarketResponse>(ExchangeMarket, new Network.ExchangeMarketEvent
        {
            Object = Thing(Ruin + 1, 9, 3),
            Index = 1,
            Cost = { order.Cost.Select(cost => Of((Data.Variable)cost.Id, (int)cost.Count)) },
        });
        // The gain is looked up by the id of the reward, and `Single` also fails if the server
        // lists that material twice.
        Assert.Equal(order.Reward.Count, traded.AddMaterial.Single(gain => (uint)gain.Variable == order.Reward.Id).Count);
        // A traded order is replaced by one that shows itself later. Without that pause there
        // would be nothing to hurry below.
        Assert.True(traded.Item.ShowTime > Now(home));

        Network.RefreshMarketEvent hurry = new() { Object = Thing(Ruin + 1, 9, 3), Index = 1, UseDiamond = true };
        int diamonds = SetDiamonds(0);
        // Lack of diamonds is answered without an item here and not with a refusal, so
        // `AssertRefused` would not fit.
        Assert.Null(player.Ask<Network.RefreshMarketResponse>(RefreshMarket, hurry).Item);
        SetDiamonds(diamonds);
        Network.RefreshMarketResponse hurried = player.Ask<Network.RefreshMarketResponse>(RefreshMarket, hurry);
        // Paid for, the same order has a price above zero and may be seen immediately.
        Assert.True(hurried.CostDiamond > 0 && hurried.Item.ShowTime <= Now(home));

        Network.UpgradeMarketResponse grown = player.Ask<Network.UpgradeMarketResponse>(UpgradeMarket,
            new Network.UpgradeMarketEvent { Object = Thing(Ruin + 1, 9, 3), CurLevel = 1, Cost = { PriceOf(1) } });
        // The upgrade adds one order, which the final comparison expects at the end of the list.
        Assert.Single(grown.List);

        // What follows can no longer come from the memory of the first server, so it proves that
        // the post was stored.
        home.Restart();
        Network.GetLoginDataResponse village = player.Login();
        Assert.Equal((uint)Ruin + 2, village.On(9, 3)!.Id);
        Assert.Equal(number, village.On(9, 3)!.OnlyId);
        // The untouched first order, the hurried second and the new third, in this order. The
        // messages compare by value, so every field has to have survived the restart.
        Assert.Equal([post.Exchange[0], hurried.Item, .. grown.List], village.Game.Camp.Market.Exchange);
        // Of the 50 diamonds at the start, hurrying took the only part. The count set to 0 above
        // was put back before that.
        Assert.Equal(50 - (int)hurried.CostDiamond, village.Game.Material.Diamond);

        // The row is that of the level the post has before the change: 0 for the repair, 1 for the
        // first upgrade.
        IEnumerable<Data.Material> PriceOf(int level) =>
            home.Tables.Need<MarketTableData>(level).consumables!.Select(cost => Of((Data.Variable)cost.id, cost.count));

        void SetLevel(int level) => home.World.Change(() => home.World.Players.Find(player.UserId)!.Card.Level = (uint)level);

        // Sets the diamonds and returns the former count in one change of the world, so that the
        // caller can put it back.
        int SetDiamonds(int count) => home.World.Change(() =>
        {
            Data.MaterialData material = home.World.Players.Find(player.UserId)!.Material;
            (int before, material.Diamond) = (material.Diamond, count);
            return before;
        });
    }

    /// <summary>
    /// Contrasts two shops over the same night: the resources shop fills up again, while the
    /// treasure shop keeps its purchases until its refresh is paid for.
    /// </summary>
    [Fact]
    public void Shops_sell_out_and_fill_up_the_next_day()
    {
        const int Goods = 201;
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        // The game names the stock itself, 12 pieces of one item, and the server has to take it
        // over before the purchase can count.
        player.Report(UpdateResourcesShopItem, new Network.UpdateResourcesShopItemEvent
        {
            ShopList = { { 2, new Data.ShopList { Item = { { Goods, new Data.ShopItem { Id = 520301, Count = 12 } } } } } },
        });
        player.Report(BuyShopItem, new Network.ShopBuyItemEvent { Type = 1, Id = Goods, Supplies = Of(Money, 50), Object = Thing(520301, 4, 4) });
        Network.GetLoginDataResponse village = player.Login();
        Data.ShopItem item = village.Game.Shop.Resources.List[2].Item[Goods];
        // One piece bought, 11 of 12 left, and 500 gold less the price of 50.
        Assert.Equal((1, 11, 450), (item.BuyCount, item.Count, village.Gold()));
        Assert.NotNull(village.On(4, 4));

        Data.RandomShopData treasures = village.Game.Shop.Rand;
        Assert.NotEmpty(treasures.List);
        // Id 0 is the place in the list, so the purchase appears below at `List[0]`. It costs 10
        // of the 50 diamonds.
        player.Report(BuyRandomShopItem, new Network.ShopBuyItemEvent { Type = 5, Id = 0, Supplies = Of(Diamond, 10), Object = Thing(600501, 4, 5) });
        home.Clock.Ahead += TimeSpan.FromDays(1);
        village = player.Login();
        item = village.Game.Shop.Resources.List[2].Item[Goods];
        // The new day has cleared the purchase and restored the full stock of 12.
        Assert.Equal((0, 12), (item.BuyCount, item.Count));
        // The treasure bought yesterday still counts as bought, and 40 diamonds are left.
        Assert.Equal((1u, 40), (village.Game.Shop.Rand.List[0].PurchasedCount, village.Game.Material.Diamond));

        // The price is the one for a first refresh, with 0 refreshes before it, and the count in
        // the answer rises to 1.
        treasures = player.Ask<Network.RefreshRandomShopDataResponse>(
            RefreshRandomShop, new Network.RefreshRandomShopDataEvent
            {
                Type = Network.RefreshRandomShopDataType.SpendDiamond,
                SpendDiamond = (uint)Prices.TreasureShopRefresh(home.Tables, 0),
            }).Data;
        Assert.Equal(1u, treasures.DiamondRefreshCount);
        Assert.All(treasures.List, offer => Assert.Equal(0u, offer.PurchasedCount));
        // The login must show the same offers as the answer, not a newly drawn list.
        Assert.Equal(treasures, player.Login().Game.Shop.Rand);
    }

    /// <summary>
    /// Sends one creature on an errand, ends it early for diamonds, and checks that the successor
    /// takes the same place in the list.
    /// </summary>
    [Fact]
    public void Explorations_take_their_time_and_are_replaced_in_place()
    {
        const int Miracle = 200106, Creature = 520302;
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        player.Report(DebugAddObject, new Network.DebugAddObjectEvent { ObjectList = { Thing(Miracle, 4, 4), Thing(Creature, 5, 8) } });
        IList<Data.ExplorerTask> errands = player.Ask<Network.UnlockExploreTaskResponse>(
            UnlockExploreTask, new Network.UnlockExploreTaskEvent { Id = Miracle }).Data;
        Assert.Equal(3, errands.Select(errand => errand.Id).Distinct().Count());
        // Asking again for the same miracle yields nothing, so the three errands can't be drawn
        // anew until they please.
        Assert.Empty(player.Ask<Network.UnlockExploreTaskResponse>(UnlockExploreTask, new Network.UnlockExploreTaskEvent { Id = Miracle }).Data);

        // A miracle with a star sends its explorers home a tenth sooner than the half hour of the first errand.
        long end = player.Ask<Network.DispatchExploreResponse>(
            DispatchExplore, new Network.DispatchExploreEvent { Id = Miracle, TaskId = errands[0].Id, Monsters = { Creature } }).FinishTime;
        // 1800 seconds less a tenth are 1620. The two seconds below that are for the time between
        // the answer and this reading of the clock.
        Assert.InRange(end - Now(home), 1618, 1620);
        long gold = player.Login().Gold();
        // Skipping is priced by the time that remains, so the price is worked out right after the
        // dispatch.
        int price = Prices.SkipExploration(home.Tables, end - Now(home));
        Network.FinishExploreEvent finish = new()
        {
            Id = Miracle,
            Ts = Now(home),
            Coordinate = At(4, 4, Miracle),
            ExplorerInfo = { new Network.FinishExplorerInfo { TaskId = errands[0].Id, Reward = { Of(Money, 1_000_000) } } },
        };
        // The errand is still under way and no diamonds are offered. The same request passes below
        // once the price is in it.
        AssertRefused(player, FinishExplore, finish);
        finish.UseDiamond = (uint)price;
        Data.ExplorerTask next = player.Ask<Network.FinishExploreResponse>(FinishExplore, finish).Tasks.Single();

        Network.GetLoginDataResponse village = player.Login();
        // The key 2001 is the miracle's id divided by 100. The new errand stands where the
        // finished one stood, and the other two are unchanged.
        Assert.Equal([next, errands[1], errands[2]], village.Game.Explorer.ExplorerTask[2001].Tasks);
        // The finds are the table's, whatever the game says.
        Article material = home.Tables.Need<ExploreTaskTableData>((int)errands[0].Id).baseReward.Single(find => find.id >= (int)NormalCloth);
        // The request claimed a million gold, yet the gold is what it was before. The diamonds
        // fell by the price of skipping.
        Assert.Equal((gold, 50 - price), (village.Gold(), village.Game.Material.Diamond));
        Assert.Equal((uint)material.count, village.Game.Material.Warehouse[(uint)material.id]);
    }

    /// <summary>
    /// Three equal jobs run one behind the other, and ending the first early must pull the others
    /// forward by the same time.
    /// </summary>
    [Fact]
    public void Productions_follow_one_another()
    {
        const int Miracle = 210104, Product = 21010401;
        using Home home = new();
        var recipe = home.Tables.Need<ProductionTableData>(Product);
        int duration = recipe.time, cost = 3 * recipe.consumables!.count;
        // The first job is to be finished ten seconds after its start, so the price covers
        // `duration - 10` seconds.
        int place = Prices.ProductionSlot(home.Tables, 0), hurry = Prices.SkipProduction(home.Tables, duration - 10);
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        player.Report(DebugAddObject, new Network.DebugAddObjectEvent { ObjectList = { Thing(Miracle, 4, 4) } });
        // Just what the test will spend, on top of what a new player has.
        Earn(player, Of(Money, cost), Of(Diamond, place + hurry));
        Network.GetLoginDataResponse before = player.Login();
        player.Ask<Network.ProductionQueue>(UnlockProductSlot, new Network.UnlockProductSlotEvent { MiracleId = Miracle, Diamond = (uint)place });
        IList<Data.ProductData> queue = player.Ask<Network.ProductionQueue>(
            StartMiracleProduct, new Network.StartMiracleProductEvent
            {
                MiracleId = Miracle,
                ProductId = { Product, Product, Product },
                Cost = Of(Money, cost)
            }).Queue;
        // The answer names ends and no start, so the start is worked back from the first end.
        long start = queue[0].EndTime - duration;
        Assert.InRange(start, Now(home) - 2, Now(home));
        // A job begins when the one before it ends. With a duration of 300 the ends would lie 300,
        // 600 and 900 seconds after the start.
        Assert.Equal([start + duration, start + 2 * duration, start + 3 * duration], queue.Select(job => job.EndTime));

        // The clock is not moved. The request names the tenth second itself, and that has to agree
        // with the price in `hurry`.
        player.Ask<Network.ProductionQueue>(FinishProduct, new Network.FinishProductEvent { MiracleId = Miracle, Diamond = (uint)hurry, Ts = start + 10 });
        player.Report(LotMiracleProduct, new Network.LotMiracleProductEvent
        {
            MiracleId = Miracle,
            List = { new Network.LotProductInfo { Index = 0, Reward = { Of((Data.Variable)58, 1) } } },
        });
        Network.GetLoginDataResponse village = player.Login();
        // The finished job has been collected and is gone. The second now starts at second 10, so
        // with a duration of 300 the ends would be 310 and 610 instead of 600 and 900.
        Assert.Equal([start + 10 + duration, start + 10 + 2 * duration], village.Game.Product.Production[2101].Queue.Select(job => job.EndTime));
        Assert.Equal((before.Gold() - cost, before.Game.Material.Diamond - place - hurry), (village.Gold(), village.Game.Material.Diamond));
        // The warehouse holds the output of the recipe, although the request named another reward.
        Assert.Equal((uint)recipe.output.count, village.Game.Material.Warehouse[(uint)recipe.output.id]);
    }

    /// <summary>
    /// Sends 0 as the time in both lessons. Had the server used it, the ends would lie decades back
    /// instead of near the login.
    /// </summary>
    [Fact]
    public void The_lessons_free_order_takes_its_time_and_its_free_end_finishes_no_other_whatever_second_a_game_names()
    {
        const int Workshop = 210104, Product = 21010401;
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        player.Report(DebugAddObject, new Network.DebugAddObjectEvent { ObjectList = { Thing(Workshop, 4, 4) } });
        Earn(player, Of(Money, 5000));
        long login = Now(home);
        Teach(Network.GuideMiracleProductEvent.Types.Type.Start);
        player.Ask<Network.ProductionQueue>(StartMiracleProduct, new Network.StartMiracleProductEvent
        {
            MiracleId = Workshop,
            ProductId = { Product },
            Cost = Of(Money, home.Tables.Need<ProductionTableData>(Product).consumables!.count),
        });
        int duration = home.Tables.Need<ProductionTableData>(Product).time;
        // The free order takes the full time of the recipe from about the login on. Five seconds
        // either way cover the requests in between.
        Assert.InRange(Ends()[0] - login, duration - 5, duration + 5);
        Teach(Network.GuideMiracleProductEvent.Types.Type.Finish);
        Assert.True(Ends()[0] <= Now(home));
        // The paid order moved up when the free one ended, so it ends one duration from about now
        // and not two. It is still running, which shows that the free finish did not reach it.
        Assert.InRange(Ends()[1] - login, duration - 5, duration + 5);

        void Teach(Network.GuideMiracleProductEvent.Types.Type step) => player.Ask<Network.ProductionQueue>(GuideMiracleProduct,
            new Network.GuideMiracleProductEvent { MiracleId = Workshop, Type = step, Ts = 0 });

        // Reads the queue inside a change of the world. `ToArray` runs the query there and then,
        // so nothing is left to be read after the change is over.
        long[] Ends() => home.World.Change(() =>
            home.World.Players.Find(player.UserId)!.Production.Production[Workshop / 100].Queue.Select(job => job.EndTime).ToArray());
    }

    /// <summary>
    /// Gathers requests that lack payment, goods, a creature or a right, sends them one after
    /// another and compares the state before and after.
    /// </summary>
    [Fact]
    public void What_is_not_paid_for_or_not_the_players_to_ask_is_refused_and_changes_nothing()
    {
        const int Workshop = 210104, Product = 21010401, Tree = 200105;
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        player.Report(DebugAddObject, new Network.DebugAddObjectEvent { ObjectList = { Thing(Workshop, 4, 4), Thing(Tree, 7, 7) } });
        uint errand = player.Ask<Network.UnlockExploreTaskResponse>(UnlockExploreTask, new Network.UnlockExploreTaskEvent { Id = Tree }).Data[0].Id;
        Network.GuideMiracleProductEvent lesson = new() { MiracleId = Workshop, Type = Network.GuideMiracleProductEvent.Types.Type.Start, Ts = Now(home) };
        // The first start of the lesson is allowed. The identical request opens the list below,
        // where it must be refused as a repetition.
        player.Ask<Network.ProductionQueue>(GuideMiracleProduct, lesson);
        // One piece of fudge is enough to tell two cases apart: selling two fails for want of
        // goods, selling one for 100,000 gold fails by its price.
        Earn(player, Of(Money, 5000), Of(Fudge, 1));
        Data.GameData before = player.Login().Game;

        (Enum Command, Google.Protobuf.IMessage Request)[] wishes =
        [
            (GuideMiracleProduct, lesson),
            (StartMiracleProduct, new Network.StartMiracleProductEvent { MiracleId = Workshop, ProductId = { Product }, Cost = Of(Money, 1) }),
            (StartMiracleProduct, new Network.StartMiracleProductEvent { MiracleId = Workshop, ProductId = { Product, Product }, Cost = Of(Money, 2000) }),
            (StartMiracleProduct, new Network.StartMiracleProductEvent { MiracleId = Workshop, ProductId = { 21010701 }, Cost = Of(Money, 2000) }),
            (UnlockProductSlot, new Network.UnlockProductSlotEvent { MiracleId = Workshop }),
            (FinishProduct, new Network.FinishProductEvent { MiracleId = Workshop, Ts = Now(home) + 600 }),
            (DispatchExplore, new Network.DispatchExploreEvent { Id = Tree, TaskId = errand, Monsters = { 520305 } }),
            (UpgradeWarehouse, new Network.UpgradeWarehouseEvent()),
            (SaleWarehouse, new Network.SaleWarehouseEvent { Sale = { Of(Fudge, 2) }, Get = { Of(Money, 1) } }),
            (SaleWarehouse, new Network.SaleWarehouseEvent { Sale = { Of(Fudge, 1) }, Get = { Of(Money, 100_000) } }),
            (RefreshRandomShop, new Network.RefreshRandomShopDataEvent { Type = Network.RefreshRandomShopDataType.SoldOut }),
            (RepairMarket, new Network.RepairMarketEvent { List = { Thing(600300, 9, 3) } }),
            (Cmd.DefensiveCmd.ShopPurchase, new Network.ShopPurchaseEvent { Id = (uint)home.Tables.All<DefensiveShopTableData>()[0].id }),
        ];
        foreach ((Enum command, Google.Protobuf.IMessage request) in wishes) AssertRefused(player, command, request);
        Data.GameData after = player.Login().Game;
        // Protobuf messages compare by value, so the tuples differ if any field in these four
        // parts has changed, though they come from two logins.
        Assert.Equal((before.Material, before.Product, before.Explorer, before.Shop), (after.Material, after.Product, after.Explorer, after.Shop));
    }

    /// <summary>
    /// Asks twice for each of two gifts. The second answer differs in form: the level gift returns
    /// an empty reward, the crown gift none at all.
    /// </summary>
    [Fact]
    public void Gifts_are_given_once()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        Earn(player, Of(Exp, 1000), Of(CrownExp, 150));
        Network.GetLoginDataResponse village = player.Login();
        Assert.True(village.Base.Level > 3);

        Network.GetLevelGloryRewardResponse gift = player.Ask<Network.GetLevelGloryRewardResponse>(GetLevelGloryReward);
        // One request covers the gifts up to the level that the player has reached, which the
        // experience earned above put beyond 3.
        Assert.Equal(village.Base.Level, gift.NormalRewardLevel);
        Assert.NotEmpty(gift.Reward.AirStorage.List);
        Assert.Equal(new Data.RewardData(), player.Ask<Network.GetLevelGloryRewardResponse>(GetLevelGloryReward).Reward);

        Network.GetCrownLevelRewardEvent crown = new() { Level = 1 };
        Assert.Equal(20, player.Ask<Network.GetCrownLevelRewardResponse>(GetCrownLevelReward, crown).Reward.MaterialMap[(uint)Diamond]);
        Assert.Null(player.Ask<Network.GetCrownLevelRewardResponse>(GetCrownLevelReward, crown).Reward);
        Network.GetLoginDataResponse after = player.Login();
        Assert.Equal(gift.Reward.AirStorage, after.Game.Camp.AirStorage.Data[gift.Reward.AirStorage.OnlyId]);
        // The level gift may or may not contain diamonds, so a missing entry counts as 0. The 20
        // are those of the crown gift, counted once.
        Assert.Equal(village.Game.Material.Diamond + 20 + gift.Reward.MaterialMap.GetValueOrDefault((uint)Diamond), after.Game.Material.Diamond);
    }

    /// <summary>
    /// Reports tasks and lessons and reads them back at a single login, including a step back in
    /// progress and a task finished twice.
    /// </summary>
    [Fact]
    public void Tasks_and_lessons_are_remembered()
    {
        using Home home = new();
        using ScriptedPlayer player = home.NewPlayer();
        player.Login();
        player.Report(AddMainTask, new Network.AddMainEvent { TaskItem = { { 3001, new Data.TaskItem() } } });
        player.Report(RefreshDailyTask,
            new Network.RefreshDailyTaskEvent { TaskItem = { { 1, new Data.TaskItem() }, { 2, new Data.TaskItem() } }, StartTimestamp = 5, UpdateTime = 6 });
        player.Report(UpdateDailyTask, new Network.UpdateTaskEvent { Id = 1, AddCount = 5 });
        // The field is unsigned, so -2 travels as 4294967294. Added to 5 it overflows 32 bits and
        // gives 3, and a server that clamped or checked the sum would break this.
        player.Report(UpdateDailyTask, new Network.UpdateTaskEvent { Id = 1, AddCount = unchecked((uint)-2) });
        // The second report repeats the first. The reward of 5 diamonds must be paid once, which
        // makes 55 below and not 60.
        for (int twice = 0; twice < 2; twice++)
            player.Report(FinishMainTask, new Network.FinishTaskEvent { Id = 3001, Reward = new() { Material = { Of(Diamond, 5) } } });
        player.Report(UpdateTutorial, new Network.UpdateTutorialEvent { Data = new Client.TutorialData { Version = 3 } });

        Data.GameData village = player.Login().Game;
        Assert.Equal((3u, 0u), (village.Task.DailyTask.TaskItem[1].Progress, village.Task.DailyTask.TaskItem[2].Progress));
        Assert.True(village.Task.MainTask.TaskItem[3001].Receive);
        Assert.Equal((55, 3u), (village.Material.Diamond, village.Tutorial.Version));
    }

    /// <summary>
    /// The answer type is there because `Ask` needs one, whatever the command, since the exception
    /// comes before an answer is returned. `Assert.Throws` accepts exactly this exception type, and
    /// the message must contain the word, so that another failure doesn't pass for a refusal.
    /// </summary>
    static void AssertRefused(ScriptedPlayer player, Enum command, Google.Protobuf.IMessage request) =>
        Assert.Contains("refused", Assert.Throws<InvalidOperationException>(() => player.Ask<Network.ProductionQueue>(command, request)).Message);

    /// <summary>
    /// Uses `Ask` and not `Report`, so the answer to one gain is there before the next is sent, and
    /// all are in place when the method returns.
    /// </summary>
    static void Earn(ScriptedPlayer player, params Data.Material[] gains)
    {
        foreach (Data.Material gain in gains)
            player.Ask<Network.DebugUpdateMaterialEvent>(DebugUpdateMaterial, new Network.DebugUpdateMaterialEvent { Add = gain });
    }

    /// <summary>
    /// Whole seconds of the home's clock, including the time it was moved ahead. Fractions are cut
    /// off, so two readings shortly after each other can differ by one, which is why many checks
    /// allow a range.
    /// </summary>
    static long Now(Home home) => home.Clock.GetUtcNow().ToUnixTimeSeconds();
}
