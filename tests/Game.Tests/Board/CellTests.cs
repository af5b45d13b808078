/*
 * Pins down the arithmetic of cells and the rules by which a stored layout becomes a board. Points
 * are checked for rounding, hashing and neighbours, cells for when they open, and the layout
 * reader for the states and contents it gives in the game and in the editor.
 */
using System.Numerics;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class CellTests : GameTest
{
    public CellTests() => TestTables.Use();

    [Fact]
    public void A_point_is_the_cell_that_holds_a_place()
    {
        // Places round down, not towards zero: -0.1 belongs to row -1. The z of a Vector3 is
        // ignored.
        Assert.Equal(new Point(2, -1), new Point(new Vector2(2.9f, -0.1f)));
        Assert.Equal(new Point(-1, 3), (Point)new Vector3(-0.5f, 3, 7));
        // 1 * 100000 + 2 is also what (0, 100002) would give, so equality has to compare the
        // coordinates and not the hash.
        Assert.Equal(100002, new Point(1, 2).GetHashCode());
        Assert.NotEqual<object>(new Point(0, 100002), new Point(1, 2));
        Assert.Equal("[3,-1]", new Point(3, -1).ToString());
        // The four cells that share a side come first, then the four corners.
        Assert.Equal([new(1, 0), new(2, 1), new(1, 2), new(0, 1), new(2, 0), new(2, 2), new(0, 2), new(0, 0)], Point.one.Surrounded8List);
    }

    [Theory]
    [InlineData(2, 9, true)]
    [InlineData(2, 6, true)]
    [InlineData(3, 6, true)]
    [InlineData(1, 5, false)]
    [InlineData(3, 7, false)]
    public void Cells_adjoin_by_one_column_or_one_row(int x, int y, bool adjoin) => Assert.Equal(adjoin, new Point(1, 5).CheckAdjacent(new(x, y)));

    [Fact]
    public void A_cell_opens_with_its_forest_but_not_with_a_cloud_above_one()
    {
        MapGridGameData cell = Covered();
        // The forest alone keeps the cell locked, while a cloud left over after the forest has
        // gone does not.
        cell.UnbindClound();
        Assert.Equal(MapGridState.Locked, cell.State);
        cell.UnbindForest();
        Assert.Equal(MapGridState.Unlocked, cell.State);

        cell = Covered();
        cell.UnbindForest();
        Assert.Equal(MapGridState.Unlocked, cell.State);

        static MapGridGameData Covered() => new() { Forest = new(620401), Clound = new(620301), state = MapGridState.Locked };
    }

    [Fact]
    public void A_layout_says_what_is_open_and_ruins_hold_what_their_place_says()
    {
        TestTables.Use(("MapRuinsTableData", """[{"id":1002,"item":70}]"""));
        MapRawData map = MapRawData.Read("""
            {"height":3,"extra":[1],"width":2,"stList":[{"x":1,"y":1,"monsterId":1},{"x":1,"y":1,"monsterId":2}],"dataList":[
             {"land":620501,"y":0,"x":0}, {"x":0,"y":1,"land":620501,"forest":620401,"lockId":4}, {"x":0,"y":2},
             {"x":1,"y":0,"land":620501,"clound":620301}, {"x":1,"y":1,"land":620501,
              "entity":430101,"od":5}, {"x":1,"y":2,"land":620501,"entity":300201,"od":5}]}
            """);
        var (width, height, cells, entities) = MapDataAnalyzeHelper.Analyze(map, forEditor: false);
        Assert.Equal((2, 3), (width, height));
        // The cast walks y fastest: (0,0), (0,1), (0,2), then column 1. The forest, the cell
        // without land and the cloud are locked (1), the others open (2).
        Assert.Equal([2, 1, 1, 1, 2, 2], cells.Cast<MapGridGameData>().Select(cell => (int)cell.State));
        Assert.Same(MapObjectGameData.Null, cells[0, 0].Entity);
        Assert.Equal((70, 70), (entities[300201][5].CollectCurrentMount, entities[300201][5].CollectMaxMount));
        Assert.Equal(0, cells[0, 1].Forest!.gridGroupId);

        (_, _, cells, entities) = MapDataAnalyzeHelper.Analyze(map, forEditor: true);
        // The editor keeps the lock number, which the game reads as 0. Of two monsters listed for
        // (1,1) the later one counts.
        Assert.Equal((4, 2), (cells[0, 1].Forest!.gridGroupId, entities[430101][5].towerMonsterId));
    }
}
