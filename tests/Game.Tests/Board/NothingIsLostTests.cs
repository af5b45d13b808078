/*
 * Checks that merges, moves, feeding and broken-off drags leave objects and their stock accounted
 * for. What finds no room on the board has to turn up in the stock of a result, or the action must
 * not take place at all. The tests fill small boards to the point where room runs out, act through
 * drags or direct MapMgr calls, and compare the counts on the board with the events in Sent. A
 * merge table of fixed outputs replaces chance, so the expected numbers can be worked out by hand.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>
/// The table is a static field because a base constructor's arguments cannot use instance members.
/// </summary>
public class NothingIsLostTests() : PlayTest(generous)
{
    const int SpecialBall = 600102, Tower = 410101, Forge = 210104, Nest = 600401;

    /// <summary>Each merge of pebbles brings six pieces of wood too; three saplings make something of four cells.</summary>
    static readonly (string, string) generous = (nameof(MergeEventTableData), """
        [{"id":110101,"targetId":110102,"fixedOutput":[{"id":110102,"weights":1}],
         "extraOutputRateA":10000,"outputA":[{"id":100501,"weights":1}],"outputCountA":{"min":6,"max":6}},
         {"id":110102,"targetId":110103,"fixedOutput":[{"id":110103,"weights":1}]},
         {"id":600504,"targetId":600504,"fixedOutput":[{"id":600504,"weights":1}]},
         {"id":100501,"targetId":100502,"fixedOutput":[{"id":100502,"weights":1}]},
         {"id":520301,"targetId":520302,"fixedOutput":[{"id":520302,"weights":1}]},
         {"id":210103,"targetId":210104,"discountItem":110106,"specialTriggerRate":10000,"fixedOutput":[{"id":210104,"weights":1}]}]
        """);

    [Fact]
    public void What_a_merge_has_no_room_for_waits_in_its_result()
    {
        Open("_____");
        Put(Pebble, 0, 0);
        Put(Pebble, 1, 0);
        Put(Stone, 3, 0);
        Put(Stone, 4, 0);
        // The merge clears cells 0 to 2 and its stone takes one of them. Two cells are left for
        // six pieces of wood, so two land and four stay in the stone's stock.
        Drag(Put(Pebble, 2, 0), 0, 0);
        AssertAllInPlace();
        MapObject result = MapMgr.GetMapObjectsById(Stone, false).Single(stone => stone.Data.HasStock);
        Assert.Equal((Wood, 4), (result.Data.stockDataList[0].id, result.Data.stockDataList[0].count));
        Assert.Equal(2, Count(Wood));
        var merge = (Network.MergeObjectEvent)Sent[0];
        // The server must hear of the same four pieces, or its stock and the one on the board
        // would drift apart.
        Assert.Equal(4u, merge.AddObject.Single(added => added.Object.Id == Stone).Object.Stock.Data[Wood]);

        // It merges on, and passes on what it holds.
        int held = result.Data.stockDataList[0].count;
        // The two pieces of wood go first, to free the cells to which the other stones are
        // dragged.
        foreach (MapObject wood in MapMgr.GetMapObjectsById(Wood, false)) MapMgr.RemoveEntity(wood);
        Settle();
        Drag(At(3, 0)!, 1, 0);
        Drag(At(4, 0)!, 0, 0);
        MapObject next = Assert.Single(MapMgr.GetMapObjectsById(110103, false));
        // The table gives this second merge no extra output, so the sum must be exactly what the
        // first result held.
        Assert.Equal(held, next.Data.stockDataList.Sum(article => article.count));

        // There is room now: a tap lets it out, and the result stays.
        MapMgr.ClickInPeriodTimeLiftUp(next);
        Settle();
        // Five cells less one for the object leave four, just enough for the four pieces.
        Assert.Equal((4, false), (Count(Wood), next.Data.HasStock));
        AssertAllInPlace();
    }

    /// <summary>
    /// Both boards have the same objects; the T cells in column 2 of the second one are what stops
    /// the merge there.
    /// </summary>
    [Theory]
    [InlineData("_____", "_____", true)]
    [InlineData("__T__", "__T__", false)]
    public void A_larger_result_moves_others_aside_or_does_not_come(string far, string near, bool merges)
    {
        Open(far, near);
        Put(Sapling, 0, 0);
        MapObject[] others = [Put(Wood, 0, 1), Put(Wood, 1, 1), Put(Stone, 4, 1)];
        Put(Sapling, 1, 0);
        // The third sapling completes the group, and its result needs four cells while two pieces
        // of wood stand right behind the first two saplings.
        Drag(Put(Sapling, 4, 0), 0, 0);
        AssertAllInPlace();
        Assert.Equal((merges ? 1 : 0, merges ? 0 : 3), (Count(Forge), Count(Sapling)));
        Assert.Equal(!merges, UIMgr.IsOpen<MergeMiracleDisPlayUI>());
        // Data becomes null when an object is removed, so this shows that nobody was pushed off
        // the board.
        Assert.All(others, other => Assert.NotNull(other.Data));
        // Without a merge there is no merge event to look into.
        if (!merges) return;
        // Every move told to the server is checked against the board: the object named must stand
        // at the coordinate given.
        foreach (Network.MoveObject move in ((Network.MergeObjectEvent)Sent[0]).MoveList)
            Assert.Equal((int)move.After.Id, At((int)move.After.Coordinate.X, (int)move.After.Coordinate.Y)?.Data.Id);
    }

    [Fact]
    public void Room_that_has_gone_while_the_player_was_asked_about_the_stone_stops_the_merge()
    {
        Open("___", "___");
        Put(Sapling, 0, 0);
        Put(Sapling, 1, 0);
        PickUp(Put(MergeStone, 2, 0));
        Carry(0, 0);
        LetGo(0, 0);
        Loop.Advance(1);
        // Fills the back row while the question is still open. The merge would free three cells,
        // those of two saplings and the stone, but its result needs four.
        for (int x = 0; x < 3; x++) Put(Wood, x, 1);
        // Calls the button's handler directly, which is the player's yes arriving after the room
        // has gone.
        UIMgr.GetUI<ConfirmUseSyntheticStoneUI>(true)!.okButton.Clicked!();
        Settle();
        Assert.Equal((2, 1, 3), (Count(Sapling), Count(MergeStone), Count(Wood)));
        Assert.Empty(Sent.OfType<Network.MergeObjectEvent>());
    }

    [Fact]
    public void What_eggs_held_lies_where_they_lay_when_the_creature_flies_off()
    {
        Open("___");
        // One egg of the three carries five pieces of wood; they have to outlive both the egg and
        // the creature that comes out.
        Put(Egg, 0, 0).Data.AddToStock(new Article(Wood, 5));
        Put(Egg, 1, 0);
        Drag(Put(Egg, 2, 0), 0, 0);
        var reported = Sent.OfType<Network.MergeObjectEvent>().Single().AddObject;
        // Each added object counts as one plus whatever it holds. Three pieces lying on the three
        // cells with two more in stock, for example, make 3 + 2 = 5.
        Assert.Equal(5, reported.Sum(added => 1 + (added.Object.Stock?.Data.Values.Sum(count => count) ?? 0)));
    }

    [Fact]
    public void An_offer_without_room_does_not_come_back_as_an_empty_ball()
    {
        // Four cells are exactly what the result takes, so a ball with the offer cannot be set
        // down beside it.
        Open("__", "__");
        PlayerModel.GameData.LoadGameDataFromServer(new() { Base = new() { Level = 30 }, Game = new() { Material = new() } });
        Put(Sapling, 0, 0);
        Put(Sapling, 1, 0);
        Drag(Put(Sapling, 1, 1), 0, 0);
        // A ball that found no room must not be put into the result's stock either, as other
        // outputs are.
        Assert.Empty(Assert.Single(MapMgr.GetMapObjectsById(Forge, false)).Data.stockDataList.FindAll(held => held.id == SpecialBall));
    }

    /// <summary>
    /// With free cells to the right both pebbles come out and the food is eaten. With T cells there
    /// the pebbles have no room, so the food stays.
    /// </summary>
    [Theory]
    [InlineData("_____", 2, 0)]
    [InlineData("___TT", 0, 1)]
    public void Food_lets_out_what_waits_in_it_or_is_not_eaten(string row, int pebbles, int uneaten)
    {
        Open("__TTT", row);
        Put(Nest, 0, 0);
        MapObject food = Put(Wood, 2, 0);
        food.Data.AddToStock(new Article(Pebble, 2));
        Loop.Step();
        MapMgr.UpgradeMapObject(food);
        Assert.Equal((pebbles, uneaten), (Count(Pebble), Count(Wood)));
    }

    [Fact]
    public void A_move_that_leaves_somebody_without_room_does_not_happen()
    {
        Open("___", "___");
        MapObject forge = Put(Forge, 0, 0), wood = Put(Wood, 2, 0);
        // Any two by two place on a board of three by two includes column 1, and so this very
        // cell. The forge therefore has nowhere to go if the wood moves in, and both must stay.
        MapMgr.SetMapObjectEntityEnterGrid(wood, MapMgr.GetMapGrid(1, 0)!, []);
        Settle();
        Assert.Equal((new Point(0, 0), new Point(2, 0)), (forge.StaticPos, wood.StaticPos));
        AssertAllInPlace();
        Assert.Empty(Sent);
    }

    [Fact]
    public void Nothing_merges_behind_the_back_of_a_player_who_leaves()
    {
        Open("_____");
        Put(Pebble, 0, 0);
        Put(Pebble, 1, 0);
        MapObject third = Put(Pebble, 4, 0);
        Settle();
        PickUp(third);
        Carry(2, 0);
        LetGo(2, 0);
        // The state changes between letting go and settling, while three pebbles already lie side
        // by side and the merge is still to come.
        GameMgr.CurrentState = GameState.DefensiveScene;
        Settle();
        Drag(third, 4, 0);
        // The later drag has no effect outside the merge scene, so the third pebble still lies
        // where it was let go.
        Assert.Equal((3, third), (Count(Pebble), At(2, 0)));
        Assert.IsType<Network.MoveObjectEvent>(Assert.Single(Sent));
    }

    [Fact]
    public void A_cancelled_drag_ends_like_any_other()
    {
        Open("____");
        MapObject ball = Put(SpecialBall, 0, 0), wood = Put(Wood, 3, 0);
        Settle();
        PickUp(ball);
        Carry(2, 0);
        // The ball's lifetime is halted while it is in the hand, and a cancelled drag has to start
        // it again just as letting go does.
        Assert.False(ball.Data.survivalTimeFormData!.IsOpen);
        Assert.True(DragObjectMgr.Instance!.CancelOperation(wood.Object));
        Settle();
        AssertAllInPlace();
        Assert.True(ball.Data.survivalTimeFormData.IsOpen);
        // A second drag shows that the cancelled one left nothing behind that blocks the next.
        Drag(ball, 1, 0);
        Assert.Equal(ball, At(1, 0));
    }

    [Theory]
    [InlineData("another finger")]
    [InlineData("over no cell")]
    [InlineData("another window")]
    [InlineData("the base is left")]
    public void A_building_that_is_not_set_down_stands_where_it_was(string end)
    {
        // The game state is set before the board is loaded, and the loader is bound to MapMgr
        // before anything is put down.
        DefensiveSceneLoader loader = NewLoader<DefensiveSceneLoader>();
        GameMgr.CurrentState = GameState.DefensiveScene;
        Load(loader, Cells("_____", "_____", "_____"));
        loader.BindToMapMgr();
        MapObject tower = Put(Tower, 0, 0);
        PickUp(tower);
        // In the case without a cell the building goes from its place straight to (50, 50), far
        // off the board of five by three.
        if (end != "over no cell") Carry(2, 1);
        if (end == "another finger") DragObjectMgr.Instance!.CancelOperation(null);
        else if (end == "over no cell") LetGo(50, 50);
        else if (end == "another window") LetGo(2, 1, isBrokenOff: true);
        else GameMgr.Event_OnGameStateLeave!(GameState.DefensiveScene, GameState.MergeScene);
        Settle();
        Assert.Equal(new Point(0, 0), tower.StaticPos);
        // The ring that shows the range while dragging must go too, however the drag ended.
        Assert.Empty(Scenes.FindComponents<RangeOutLine>());
        AssertAllInPlace();
    }
}
