/*
 * Checks what the player gets from objects and what it costs: coins, harvests, blind boxes,
 * feeding, ruins and chests. A test lays a board, sets amounts on an object's Data and then calls
 * MapMgr directly or taps through ClickObjectMgr. It compares three things that must agree: the
 * board, the player's supplies and the events in Sent. Harvests take time, so Loop.Advance has to
 * run before their result can be read.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>What objects give: for taps, harvests and food, out of their stock, and for a price.</summary>
public sealed class OutputTests : PlayTest
{
    const int BigCoins = 100602, FallenTree = 300101, Hut = 300201,
        Nest = 600401, GrownNest = 600402, Wood3 = 100503, BlindBox = 610101, Chest = 701001;
    static readonly string[] meadow = [.. Enumerable.Repeat("________", 8)];

    /// <summary>
    /// Gives 20 strength before each test, the number from which the later sums start.
    /// </summary>
    public OutputTests() => ComUtil.ModifySupplies(Data.Variable.Ap, 20, false);

    static PlayerGameData Player => PlayerModel.GameData;

    /// <summary>
    /// The coins are worth 50 and the ceiling is 1000. From 900 all of it fits; from 980 only 20
    /// do, and 30 stay on the cell.
    /// </summary>
    [Theory]
    [InlineData(900, 950, 0)]
    [InlineData(980, 1000, 30)]
    public void Gold_above_the_ceiling_waits_where_the_coins_lay(int before, int after, int waiting)
    {
        Open(meadow);
        ComUtil.ModifySupplies(Data.Variable.Money, before, true);
        Put(BigCoins, 2, 2);
        MapMgr.ClickOutput(At(2, 2)!);
        Assert.Equal(after, Player.Gold);
        var tap = Assert.IsType<Network.TapObjectEvent>(Assert.Single(Sent));
        // The coins count as destroyed even when gold is left over; the rest is reported as a new
        // object in GridOutput.
        Assert.Equal((true, after - before, waiting > 0 ? 1 : 0), (tap.IsDestroy, (int)tap.Reward[0].Count, tap.GridOutput.Count));
        // An empty cell counts as nothing waiting.
        Assert.Equal(waiting, At(2, 2)?.Data.stockDataList.Sum(gold => gold.count) ?? 0);
    }

    [Fact]
    public void A_harvest_costs_strength_counts_down_and_leaves_something_at_the_end()
    {
        Open(meadow);
        MapObject hut = Put(Hut, 2, 2);
        Loop.Step();
        hut.Data.collectCurrentMount = 2;
        for (int i = 0; i < 2; i++)
        {
            MapMgr.MsCollectBehaviorHandle(hut, "");
            // Starting a harvest sends nothing; the event follows when its time is up, so round i
            // still sees i events.
            Assert.Equal(i, Sent.Count);
            Loop.Advance(4);
        }

        // The last harvest names the object it leaves behind, and the same one must stand on the
        // cell. The hut's Data is null because it has been removed.
        var last = Assert.IsType<Network.CollectObjectEvent>(Sent[1]);
        Assert.Equal((20 - 2 * MapMgr.CollectCostApValue, true, (uint)last.DestroyOutput.Object.Id),
            (Player.ActionPower, last.IsDestroy, (uint)At(2, 2)!.Data.Id));
        Assert.Null(hut.Data);
    }

    [Fact]
    public void Without_room_nothing_is_spent_and_nothing_rolled()
    {
        Open("__", "__");
        MapObject tree = Put(FallenTree, 0, 0);
        Loop.Step();
        int harvests = tree.Data.collectCurrentMount;
        MapMgr.CollectOutMode(tree);
        // Room is looked for before anything is paid: strength and remaining harvests are
        // unchanged, and no event was sent.
        Assert.Equal((20, harvests, 0), (Player.ActionPower, tree.Data.collectCurrentMount, Sent.Count));
    }

    [Fact]
    public void A_second_tap_takes_the_harvest_at_once_and_begins_the_next()
    {
        Open(meadow);
        MapObject tree = Put(FallenTree, 2, 2);
        Loop.Step();
        MapMgr.MsCollectBehaviorHandle(tree, "");
        Loop.Advance(0.1f);
        MapMgr.MsCollectBehaviorHandle(tree, "");
        // After 0.1 seconds the first harvest would still be running; the second tap has completed
        // it early and started another.
        Assert.Single(Sent);
        Assert.True(tree.IsCollecting);
        Loop.Advance(4);
        Assert.Equal(2, Sent.Count);
    }

    [Fact]
    public void A_harvest_that_ends_without_strength_offers_some_only_in_the_village()
    {
        Open(meadow);
        MapObject tree = Put(FallenTree, 2, 2);
        Loop.Step();
        // The defence base comes first, since a shop opened in the village would still be open in
        // the second round.
        foreach (GameState where in (GameState[])[GameState.DefensiveScene, GameState.MergeScene])
        {
            GameMgr.CurrentState = GameState.MergeScene;
            MapMgr.MsCollectBehaviorHandle(tree, "");
            // The last of it went into another harvest.
            ComUtil.ModifySupplies(Data.Variable.Ap, -Player.ActionPower, false);
            // The harvest starts in the village with strength to spare, which is then used up, and
            // the state changes just before it ends.
            GameMgr.CurrentState = where;
            Loop.Advance(4);
            Assert.Equal(where == GameState.MergeScene, UIMgr.IsOpen<MergeAPShopUICtrl>());
            Assert.False(tree.IsCollecting);
            ComUtil.ModifySupplies(Data.Variable.Ap, 20, false);
        }
    }

    [Fact]
    public void Whoever_taps_on_after_the_last_harvest_leaves_alone_what_takes_its_place()
    {
        Open(meadow);
        Put(Hut, 2, 2);
        Loop.Step();
        At(2, 2)!.Data.collectCurrentMount = 1;
        // Ids are noted at the moment of the tap, because the object on the cell changes in
        // between.
        List<int> tapped = [];
        ClickObjectMgr.Instance.Event_ClickObject += (_, there) => tapped.Add(there!.Data.Id);
        // The taps fall at 0, 0.5, 0.6 and 0.8 seconds. The second completes the harvest, and the
        // next two follow too quickly to be meant for the new object. After a pause of 0.4 seconds
        // a tap counts again.
        foreach (float pause in (float[])[0.5f, 0.1f, 0.2f, 0.4f])
        {
            ClickObjectMgr.Instance.PressObject(default, At(2, 2));
            ClickObjectMgr.Instance.ClickObject(default, At(2, 2));
            Loop.Advance(pause);
        }

        Assert.Equal([Hut, Hut], tapped);
        ClickObjectMgr.Instance.PressObject(default, At(2, 2));
        ClickObjectMgr.Instance.ClickObject(default, At(2, 2));
        Assert.Equal([Hut, Hut, At(2, 2)!.Data.Id], tapped);
    }

    [Fact]
    public void Fast_taps_on_what_still_gives_something_all_count()
    {
        Open(meadow);
        Put(Hut, 2, 2);
        Loop.Step();
        At(2, 2)!.Data.collectCurrentMount = 4;
        int clicks = 0, taps = 0;
        ClickObjectMgr.Instance.Event_ClickObject += (_, _) => taps++;
        // Stops when the hut has given way to something else; the limit of 100 keeps a hut that
        // never ends from hanging the test.
        for (; clicks < 100 && At(2, 2)!.Data.Id == Hut; clicks++)
        {
            ClickObjectMgr.Instance.PressObject(default, At(2, 2));
            ClickObjectMgr.Instance.ClickObject(default, At(2, 2));
            Loop.Advance(0.1f);
        }

        Assert.Equal(clicks, taps);
        // Four harvests need at least four taps, and staying below 100 shows that the hut was used
        // up and the limit not reached.
        Assert.InRange(clicks, 4, 99);
    }

    [Fact]
    public void A_blind_box_gives_one_thing_a_tap_and_loses_none()
    {
        Open(meadow);
        MapObject box = Put(BlindBox, 2, 2);
        box.Data.AddToStock([new(Pebble, 1), new(Stone, 2)]);
        for (int i = 0; i < 3; i++) MapMgr.OpenBlindBoxStore(box);
        Assert.Equal((1, 2), (Count(Pebble), Count(Stone)));
        // Three things in stock make three taps, and the box goes with the last of them.
        Assert.Equal([false, false, true], Sent.Cast<Network.ReleaseObjectStockEvent>().Select(release => release.RemoveObj));
    }

    [Fact]
    public void Food_makes_a_nest_grow_with_all_that_it_holds()
    {
        Open(meadow);
        MapObject nest = Put(Nest, 2, 2), food = Put(Wood3, 5, 5);
        Loop.Step();
        // Exactly the 14 points this food gives are missing, so the nest grows and starts again
        // from 0.
        nest.Data.MapObjectExp = nest.Data.upgradeData!.targetProgress - 14;
        nest.Data.AddToStock(new Article(Pebble, 2));
        MapMgr.UpgradeMapObject(food);
        MapObject grown = At(2, 2)!;
        Assert.Equal((GrownNest, 0L, 2), (grown.Data.Id, grown.Data.MapObjectExp, grown.Data.stockDataList.Single().count));
        var feeding = Assert.IsType<Network.FeedObjectUpgradeEvent>(Assert.Single(Sent));
        Assert.Equal((14u, 20 + 1 + 10, 10), (feeding.Exp, Player.ActionPower, Player.Diamond));
        Settle();
        AssertAllInPlace();
    }

    [Fact]
    public void Covered_objects_are_not_fed()
    {
        Open("________", "________", "TT______", "TT______");
        // The last string is row 0, so the nest stands among the T cells.
        MapGrid cell = MapMgr.GetMapGrid(0, 0)!;
        Assert.NotNull(cell.Forest);
        MapObject hidden = Put(Nest, 0, 0), food = Put(Wood3, 5, 2);
        Loop.Step();
        MapMgr.UpgradeMapObject(food);
        // The nest is no target even for the general question whether the food can be used, and
        // the food is not lost.
        Assert.Equal((0L, true, false), (hidden.Data.MapObjectExp, food.Data is not null, MapMgr.CanUpgrade(Wood3).Can));
    }

    [Fact]
    public void A_great_ruin_converts_its_scraps_wherever_they_lie()
    {
        const int scrap = 311202, last = 311204, ruin = 311205, part = 201802;
        TableDataMgr.Initialize();
        Open(meadow);
        MapObject loose = Put(scrap, 0, 0), holder = Put(BlindBox, 0, 7);
        // Scraps are spread over three places: the board, the stock of a box and a trophy ball.
        // The pebble in the box must come through unchanged.
        holder.Data.AddToStock([new(scrap, 2), new(Pebble, 1)]);
        MapObject ball = MapMgr.AddTrophyBall(default, [new(scrap, 1)])!;
        int number = loose.Data.OnlyID;
        Put(last, 3, 3);
        Put(last, 4, 3);
        Drag(Put(last, 6, 6), 4, 3);

        // An exception may end up in the console without failing the test, so the console is
        // looked at first.
        Assert.DoesNotContain(Console, line => line.StartsWith("Exception"));
        Assert.Equal(1, Count(ruin));
        // The piece on the board is converted in place and keeps its number, by which the server
        // knows it.
        Assert.Equal((part, number), (At(0, 0)!.Data.Id, At(0, 0)!.Data.OnlyID));
        Assert.Equal([part, Pebble], holder.Data.stockDataList.Select(held => held.id));
        Assert.Equal(part, ball.Data.stockDataList.Single().id);
        Network.MergeBigRuinsScrapData scraps = Sent.OfType<Network.MergeObjectEvent>().Single().ScrapData;
        // One entry is reported for each place; the two scraps in the box share theirs.
        Assert.Equal((1, 1, 1), (scraps.GridList.Count, scraps.ObjectStock.Count, scraps.AirStorageList.Count));
    }

    [Fact]
    public void A_chest_tells_its_odds()
    {
        TreasureChestOutputData line = new(new(1, 3),
            [new() { id = Pebble, weights = 2500 }, new() { id = 3, weights = 1250 }, new() { id = Pebble, weights = 500 }], true, 1500);
        // The same article listed twice is joined into one line, 2500 + 500 = 3000, at the place
        // where it first appeared.
        Assert.Equal([(Pebble, 3000), (3, 1250)], line.outputList.Select(rate => (rate.id, rate.weights)));
        TreasureChestOutputData seven = new(new(2, 2), Enumerable.Range(Pebble, 7).Select(id => new ItemRate { id = id, weights = 1 }), false, 0);
        Assert.Equal((2, 270f), (seven.outputItemRows, seven.itemHeight));
    }

    [Fact]
    public void A_bought_chest_opens_for_taps()
    {
        Open(meadow);
        ComUtil.ModifySupplies(Data.Variable.Diamond, 100, false);
        MapObject chest = Put(Chest, 2, 2);
        Assert.Equal(MapObjectStatus.Lock, chest.Data.ObjectStatus);
        MapMgr.Event_TreasureChestInteractionComplete(chest, 30, 0);
        // The price is taken from the player, 100 - 30 = 70, and the same 30 are reported to the
        // server.
        Assert.Equal((MapObjectStatus.Normal, 70), (chest.Data.ObjectStatus, Player.Diamond));
        Assert.Equal(30u, Assert.IsType<Network.UnlockCommonPayBoxEvent>(Assert.Single(Sent)).Spend.Count);
    }
}
