/*
 * Checks how MapMgr gives cells to objects: who owns them, where new or dragged objects may go,
 * what land lies beneath and what is drawn in front. A test draws its board with Open, places
 * objects through MapMgr and reads cells, land or drawing order back. The last string is the row y
 * = 0 and x counts from the left, so the T in a last row "___T" is cell (3,0). Cells, Names and
 * Lands turn grids into short values to compare.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class PlacementTests : BoardTest
{
    /// <summary>
    /// FallenTree and TidePool cover 2 by 2 cells, counted upwards from the point they are placed
    /// at: at (1,1) they reach to (2,2).
    /// </summary>
    const int TidePool = 302101, FallenTree = 300101, RuinedFactory = 203001;

    [Fact]
    public void Outputs_know_the_highest_miracle_that_stands_on_the_board()
    {
        const int type = 2001, firstMiracle = 200105;
        TableDataMgr.Initialize();
        Open("______", "______", "______");
        Assert.Equal(0, TableDataMgr.GetUnlockedMiracleHighIdByType(type));
        // The higher id goes down first. An answer that merely followed the latest arrival would
        // be 200105 and fail.
        MapMgr.AddEntity(0, 0, firstMiracle + 1);
        MapMgr.AddEntity(3, 0, firstMiracle);
        Assert.Equal(firstMiracle + 1, TableDataMgr.GetUnlockedMiracleHighIdByType(type));
    }

    [Fact]
    public void New_things_lie_behind_a_large_tree_only_when_all_else_is_taken()
    {
        const int oak = 301701;
        List<MapGrid> room = [];
        MapObjectTableData wood = TableDataMgr.GetSingleMapObjectTableData(Wood)!;
        Open("_.._", "..__", "__..", "__..");
        MapMgr.AddEntity(0, 0, oak);
        // The oak fills the open corner at (0,0). Seen from (2,1), the free cells (2,2) and (3,2)
        // are nearer than (3,3), yet the search must pass over both.
        Assert.True(MapMgr.GetCanBePlaceGrids(new(2, 1), wood, room));
        Assert.Equal(new Point(3, 3), room[0].Data.Point);
        // With these three cells filled, (2,2) is the last one open and free, so now it has to be
        // accepted.
        MapMgr.AddEntity(3, 2, Wood);
        MapMgr.AddEntity(3, 3, Wood);
        MapMgr.AddEntity(0, 3, Wood);
        Assert.True(MapMgr.GetCanBePlaceGrids(new(0, 0), wood, room));
        Assert.Equal(new Point(2, 2), room[0].Data.Point);
    }

    [Fact]
    public void An_object_owns_its_cells_until_it_moves_or_goes()
    {
        Open("_____", "_____", "_____", "_____");
        List<bool> room = [];
        Loader.Event_EmptyGridStateChange += room.Add;
        MapObject tree = MapMgr.AddEntity(1, 1, FallenTree)!;
        // The cells come column by column, y running fastest. Other tests rely on this order when
        // they take the last cell with ^1.
        Assert.Equal("[1,1][1,2][2,1][2,2]", Cells(tree));
        Assert.Equal(new Vector3(0, 3, 0), MapMgr.GetMapObjectCenterPoint(tree));
        // A taken cell is an error and throws, whereas a point off the board, here x = 5 on a
        // width of 5, just gives null.
        Assert.Throws<InvalidOperationException>(() => MapMgr.AddEntity(2, 2, Wood));
        Assert.Null(MapMgr.AddEntity(5, 0, Wood));

        // Taking out frees the cells but keeps the object, so the same instance can be put in
        // elsewhere. RemoveEntity below also strikes it from the lookup by id.
        MapMgr.TakeOutEntity(tree);
        Assert.Null(MapMgr.GetEntity(new Point(2, 2)));
        MapMgr.PutInEntity(new(2, 1), tree);
        Assert.Equal("[2,1][2,2][3,1][3,2]", Cells(tree));
        Assert.Null(MapMgr.GetEntity(new Point(1, 1)));
        Assert.Same(tree, MapMgr.GetEntity(tree.Data));

        MapMgr.RemoveEntity(tree);
        // All 5 × 4 cells are free again, and the last change reported to the listener must be
        // true.
        Assert.Equal(20, Loader.emptyGridList.Count);
        Assert.Empty(MapMgr.GetMapObjectsById(FallenTree, false));
        Assert.True(room[^1]);
    }

    [Fact]
    public void Land_turns_into_water_under_what_stands_in_it_and_back()
    {
        Open("____", "____", "____", "___T");
        MapObject pool = MapMgr.AddEntity(1, 1, TidePool)!;
        Assert.Equal([Pond, Pond, Pond, Pond], Lands(pool));
        MapMgr.RemoveEntity(pool);
        Assert.All(MapMgr.MapGrids.Cast<MapGrid>(), grid => Assert.Equal(Grass, grid.Land!.Data.Id));

        // Half of it lies under a tree: the water comes with the last cell.
        pool = MapMgr.AddEntity(2, 0, TidePool)!;
        Assert.Equal([Grass, Grass, Grass, Grass], Lands(pool));
        // The pool covers (2,0), (2,1), (3,0) and (3,1), and (3,0) is the one drawn as T. Clearing
        // it opens the whole object, and then all four cells change, not just the cleared one.
        Loader.RemoveForest(3, 0);
        Assert.True(pool.IsUnLocked);
        Assert.Equal([Pond, Pond, Pond, Pond], Lands(pool));
    }

    [Theory]
    [InlineData(MapGridState.Unlocked, true, true)]
    [InlineData(MapGridState.None, false, true)]
    [InlineData(MapGridState.Locked, false, false)]
    public void An_object_is_as_open_as_the_last_of_its_cells(MapGridState last, bool open, bool uncovered)
    {
        Open("____", "____", "____", "____");
        MapObject tree = MapMgr.AddEntity(1, 1, FallenTree)!;
        // Three cells stay Unlocked and one differs, so the result shows that a single cell
        // decides for the whole object. None still counts as uncovered, Locked does not.
        tree.StaticMapGridList[^1].Data.SetState(last);
        Assert.Equal((open, uncovered, open), (tree.IsUnLocked, tree.IsUnLockedButDead, tree.CanOperation));
    }

    [Fact]
    public void New_objects_take_the_nearest_room_that_is_open_and_free()
    {
        Open("_____", "__T__", "_____", ".____");
        MapObjectTableData small = TableDataMgr.GetSingleMapObjectTableData(Wood)!, large = TableDataMgr.GetSingleMapObjectTableData(FallenTree)!;
        List<MapGrid> found = [];
        MapMgr.AddEntity(1, 1, Wood);
        Assert.True(MapMgr.GetCanBePlaceGrids(new(1, 0), small, found));
        Assert.Equal("[1,0]", Names(found));
        // The third argument lists grids to leave out. It is a copy, because found is refilled by
        // the same call. Without (1,0), the next free cell is (2,0), as (1,1) holds wood and (0,0)
        // is closed.
        Assert.True(MapMgr.GetCanBePlaceGrids(new(1, 0), small, [.. found], found, -1, null));
        Assert.Equal("[2,0]", Names(found));
        // Points in the last argument count as free even though something stands there, so the
        // wood's own cell (1,1) is accepted.
        Assert.True(MapMgr.GetCanBePlaceGrids(new(1, 1), small, null, found, -1, [new(1, 1)]));
        Assert.Equal("[1,1]", Names(found));
        // From (1,0) the object would need (1,1), which is taken, so it shifts one column to the
        // right.
        Assert.True(MapMgr.GetCanBePlaceGrids(new(1, 0), large, found));
        Assert.Equal("[2,0][2,1][3,0][3,1]", Names(found));
        // A failed search must also empty the list, which still holds the four cells of the search
        // before.
        Assert.False(MapMgr.GetCanBePlaceGrids(new(0, 3), TableDataMgr.GetSingleMapObjectTableData(RuinedFactory)!, null, found, -1, null));
        Assert.Empty(found);

        // Beside its own kind, however far that is.
        MapMgr.AddEntity(4, 3, Wood + 1);
        // The search starts at (0,0) but ends beside the object at (4,3). Its neighbours on the
        // board are (4,2) and (3,3), and either will do.
        Assert.True(MapMgr.GetCanBePlaceGrids_SameType(new(0, 0), TableDataMgr.GetSingleMapObjectTableData(Wood + 1)!, null, found));
        Assert.Contains(Names(found), (string[])["[4,2]", "[3,3]"]);
    }

    [Fact]
    public void A_dragged_object_may_stand_on_others_but_not_on_trees_or_water()
    {
        Open("____", "__T_", "____", ".___");
        MapObjectTableData large = TableDataMgr.GetSingleMapObjectTableData(FallenTree)!;
        MapMgr.AddEntity(1, 0, Wood);
        List<MapGrid> cells = [];
        // The wood at (1,0) does not hinder the move. The three refusals come from the closed cell
        // (0,0), the tree at (2,2) and the right edge, where x would reach 4.
        Assert.True(MapMgr.IsLegalMovement(new(1, 0), large, cells));
        Assert.False(MapMgr.IsLegalMovement(new(0, 0), large, cells));
        Assert.False(MapMgr.IsLegalMovement(new(1, 1), large, cells));
        Assert.False(MapMgr.IsLegalMovement(new(3, 0), large, cells));
        // At (2,2) the object would stand on the tree. The result starts at (2,0), a legal place
        // closer to (2,2) than (1,0) is.
        Assert.True(MapMgr.IsLegalMovementOptimization(new(2, 2), new(1, 0), large, cells));
        Assert.Equal("[2,0][2,1][3,0][3,1]", Names(cells));
    }

    [Fact]
    public void What_stands_further_down_is_drawn_in_front_whatever_its_size()
    {
        Open("_____", "_____", "_____", "_____", "_____");
        MapObject large = MapMgr.AddEntity(1, 1, FallenTree)!, behind = MapMgr.AddEntity(3, 2, Wood)!, front = MapMgr.AddEntity(1, 0, Wood)!;
        int Order(MapObject o) => o.GetSortingLayer().Order;
        Assert.True(Order(front) > Order(large) && Order(large) > Order(behind));
        // A layer set by hand stays until RefreshEntityLayer works the order out from the position
        // again.
        MapMgr.SetEntityLayer(behind, "Floating", 7);
        Assert.Equal(("Floating", 7), behind.GetSortingLayer());
        MapMgr.RefreshEntityLayer(behind);
        Assert.True(Order(large) > Order(behind));
    }

    static string Cells(MapObject mapObject) => Names(mapObject.StaticMapGridList);

    static string Names(IEnumerable<MapGrid> grids) => string.Concat(grids.Select(grid => grid.Data.Point));

    static IEnumerable<int> Lands(MapObject mapObject) => mapObject.StaticMapGridList.Select(grid => grid.Land!.Data.Id);
}
