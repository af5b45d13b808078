/*
 * Checks how walls follow buildings on a defence board: rings that form around a building, loose
 * walls that turn strong or weak or step aside, and links between wall pieces. The constructor
 * binds an empty board of 10 by 10 cells. A test puts its pieces down, calls Ring to build the
 * walls, then drags or moves something and compares Plan, a text picture of the board.
 * AssertAllInPlace closes the tests that move pieces.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>Walls come and go with the buildings that they protect.</summary>
public sealed class WallRingTests : PlayTest
{
    const int Bow = 410104, StrongBow = 410108, Trap = 420302, Fence = 450102, Wall = 450106, Link = 450201;

    public WallRingTests()
    {
        TableDataMgr.Initialize();
        GameMgr.CurrentState = GameState.DefensiveScene;
        DefensiveSceneLoader camp = NewLoader<DefensiveSceneLoader>();
        Load(camp, Cells([.. Enumerable.Repeat("__________", 10)]));
        camp.BindToMapMgr();
    }

    /// <summary>The board from above: F a fence, W a strong wall, B a building, T a trap.</summary>
    static string[] Plan => [.. Enumerable.Range(0, 10).Select(row => string.Concat(Enumerable.Range(0, 10).Select(x => At(x, 9 - row)?.Data.Id switch
    {
        null => '.', Fence => 'F', Wall => 'W', Trap => 'T', _ => 'B',
    })))];

    static void Ring()
    {
        Loop.Step();
        MapMgr.RefreshAllObjectRoundWall();
        Settle();
    }

    [Fact]
    public void A_dragged_building_takes_its_ring_along_and_may_go_where_walls_stood()
    {
        MapObject bow = Put(Bow, 1, 1);
        Put(StrongBow, 4, 1);
        Put(Fence, 8, 8);
        Ring();
        string[] before = Plan;

        PickUp(bow);
        Carry(4, 4);
        // The one wall left is the loose fence on (8, 8); the rings of both buildings are off the
        // board while one is carried.
        Assert.Equal(1, Plan.Sum(row => row.Count(there => there is 'F' or 'W')));
        DragObjectMgr.Instance!.CancelOperation(null);
        Settle();
        Assert.Equal(before, Plan);

        Drag(bow, 4, 3);
        // The bow now covers (4, 3) to (5, 4), where the strong bow's upper walls stood. The cells
        // (3, 3) and (6, 3) belong to both rings and take the strong wall; only the part higher up
        // is fence.
        Assert.Equal(
            ["..........", "........F.", "..........", "..........", "...FFFF...", "...FBBF...", "...WBBW...", "...WBBW...", "...WBBW...", "...WWWW..."], Plan);
        AssertAllInPlace();
    }

    [Fact]
    public void A_wall_that_belongs_to_no_building_steps_aside_for_one()
    {
        MapObject trap = Put(Trap, 1, 1), wall = Put(Wall, 6, 6);
        Ring();
        Drag(trap, 6, 6);
        Assert.Equal((trap, 1), (At(6, 6), Plan.Sum(row => row.Count(there => there == 'W'))));
        AssertAllInPlace();
        // The server keeps such walls: it must learn where this one stands now.
        Assert.Equal([(1, 1), (6, 6), (6, 6), (wall.StaticPos.x, wall.StaticPos.y)],
            MapMgr.moveFightItemEvent!.MoveCoordinates.Select(cell => ((int)cell.Coordinate.X, (int)cell.Coordinate.Y)));
    }

    [Fact]
    public void A_wall_that_belongs_to_no_building_is_stronger_only_beside_one()
    {
        Put(Fence, 1, 2);
        MapObject bow = Put(StrongBow, 2, 2);
        Ring();
        // The fence was put down as a fence and became a strong wall only because it touches the
        // strong bow. It turns back when the bow leaves.
        Assert.Equal(Wall, At(1, 2)?.Data.Id);
        Drag(bow, 6, 6);
        Assert.Equal(Fence, At(1, 2)?.Data.Id);
        AssertAllInPlace();
    }

    [Fact]
    public void A_wall_that_steps_aside_from_a_ring_is_its_old_self_again()
    {
        Put(Fence, 1, 2);
        Put(StrongBow, 2, 2);
        MapObject trap = Put(Trap, 8, 8);
        Ring();
        Drag(trap, 1, 2);
        // On (0, 2) the piece no longer touches the strong bow, so it is a fence again and not the
        // wall it was within the ring.
        Assert.Equal((trap, Fence), (At(1, 2), At(0, 2)?.Data.Id));
        AssertAllInPlace();
    }

    [Fact]
    public void A_building_sent_to_the_next_cell_pushes_no_wall_away()
    {
        MapObject bow = Put(Bow, 2, 4);
        Put(Bow, 5, 4);
        Ring();
        // The rows 3 to 6 are y = 6 down to 3. The two rings share the column x = 4 at first;
        // after one step to the left each has a side of its own, at x = 3 and x = 4.
        Assert.Equal([".FFFFFFF..", ".FBBFBBF..", ".FBBFBBF..", ".FFFFFFF.."], Plan[3..7]);
        MapMgr.MoveEnd(bow, MapMgr.GetMapGrid(1, 4)!);
        Settle();
        Assert.Equal(["FFFFFFFF..", "FBBFFBBF..", "FBBFFBBF..", "FFFFFFFF.."], Plan[3..7]);
        AssertAllInPlace();
    }

    [Fact]
    public void A_search_for_walls_looks_past_the_pieces_between_them()
    {
        Put(Wall, 1, 1);
        MapObject link = Put(Link, 2, 1);
        Put(Wall, 3, 1);
        Put(Trap, 1, 2);
        Put(Wall, 1, 3);
        Loop.Step();
        MapGrid start = MapMgr.GetMapGrid(1, 1)!;
        WallLinkFind Search() => new(start, 3, null, WallLinkDerEnum.Null);
        // A piece that joins others ends the search, and so does a trap.
        Assert.Empty(Search().FindNextWallNode(start, 9, false).Walls);
        // Sorted by x, so that the test does not depend on which end is found first.
        Assert.Equal([start, MapMgr.GetMapGrid(3, 1)!], MapMgr.FindLinkGridList(link.StaticMapGridList[0])!.OrderBy(end => end.Data.Point.x));
        (Dictionary<int, List<Point>> paths, Dictionary<int, MapGrid> walls) = Search().FindNextWallNode(start, 2, false);
        // Path and wall share the key 402: the path lists the cells between, here the link's (2,
        // 1), and the wall is the one at its far end. The wall on (1, 3) is missing because the
        // trap on (1, 2) blocks the way.
        Assert.Equal((402, new Point(3, 1)), (walls.Keys.Single(), walls.Values.Single().Data.Point));
        Assert.Equal([new Point(2, 1)], paths[402]);
        Assert.Equal([link], MapMgr.GetAllWallLinkInWall(link));
    }
}
