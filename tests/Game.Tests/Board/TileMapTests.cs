/*
 * Checks how a TileMap turns cells into positions and back, how it names and sorts the objects put
 * on it, and how a CustomRuleTile chooses the views it shows. The constructor makes a fresh map
 * for each test and moves it off the origin, so that a mix-up of local and world positions changes
 * the results. The rule test builds its own tile and leaves the map alone.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class TileMapTests : GameTest
{
    readonly TileMap map;

    public TileMapTests()
    {
        map = new SceneObject("map").Add<TileMap>();
        map.Transform.LocalPosition = new(7, -3, 0);
    }

    [Theory]
    [InlineData(Layout.CartesianCoordinate, HexOrientation.PointySideUp)]
    [InlineData(Layout.IsometricDiamond, HexOrientation.PointySideUp)]
    [InlineData(Layout.IsometricDiamondFreestyle, HexOrientation.PointySideUp)]
    [InlineData(Layout.IsometricStaggered, HexOrientation.PointySideUp)]
    [InlineData(Layout.Hexagonal, HexOrientation.PointySideUp)]
    [InlineData(Layout.Hexagonal, HexOrientation.FlatSideUp)]
    public void The_middle_of_a_cell_leads_back_to_the_cell(Layout layout, HexOrientation orientation)
    {
        map.ChangeLayout(layout);
        map.ResizeHexOrientation(orientation);
        foreach (bool flat in (bool[])[true, false])
        {
            map.ChangeMode(flat);
            // The small offset moves the point off the exact middle, so the way back has to find
            // the cell that contains it and not just undo the sum.
            for (int x = 0; x < 6; x++)
                for (int y = 0; y < 6; y++)
                    Assert.Equal(new Point(x, y), map.WorldPosition2Coordinate(map.Coordinate2WorldPosition(x, y, true) + new Vector3(0.01f)));
        }
    }

    [Fact]
    public void A_diamond_hangs_on_its_lowest_corner()
    {
        // One step in x goes 1.5 right and 0.75 up, one in y 1.5 left and 0.75 up. Cell (0, 0)
        // therefore spans heights 0 to 1.5 with its middle at 0.75. The world point (7, -3.2) is
        // (0, -0.2) on the map, just under the lowest corner, and so belongs to (-1, -1).
        Assert.Equal(new(1.5f, 0.75f, 0), map.Coordinate2LocalPosition(1, 0, false));
        Assert.Equal(new(-1.5f, 0.75f, 0), map.Coordinate2LocalPosition(0, 1, false));
        Assert.Equal(new(0, 0.75f, 0), map.Coordinate2LocalPosition(0, 0, true));
        Assert.Equal(new(-1, -1), map.WorldPosition2Coordinate(new(7, -3.2f, 0)));
    }

    [Fact]
    public void Objects_are_named_after_their_cell_and_sorted_from_back_to_front()
    {
        map.Object.Add<TileMapSorting>().sortingLayer = 5;
        SceneObject tree = new("Tree");
        SpriteRenderer crown = tree.Add<SpriteRenderer>();
        crown.SortingOrder = 5;
        List<string> told = [];
        map.OnSetSceneObjectCompleted += (x, y, o) => told.Add($"{o.Name} {crown.SortingOrder}");
        map.SetSceneObjectAt(3, 4, tree);
        map.SetSceneObjectAt(new Point(4, 1), tree);
        Assert.False(map.SetSceneObjectAt(25, 0, tree));
        Assert.True(map.SetSceneObjectAt(3, 4, null));
        // The orders fit 5 - 100 × (x + y + 1): 5 - 800 for (3, 4) and 5 - 600 for (4, 1). The
        // renderer's own 5 is counted once and the name gets one prefix, even after the second
        // placing. Neither the refused cell nor the cleared one raises the event.
        Assert.Equal(["[3,4]_Tree -795", "[4,1]_Tree -595"], told);
        Assert.Equal("UnlockedEntity", crown.SortingLayerName);
        Assert.True(map.IsEdge(4, 1));
    }

    [Fact]
    public void Rules_match_by_their_masks_and_take_turns_between_bright_and_dark()
    {
        SpriteRenderer View(string name) => new SceneObject(name).Add<SpriteRenderer>();
        TilingRule ground = new() { is_Important = true, m_openBD = true, m_SpriteView = View("bright"), m_SpriteView_Dark = View("dark") };
        TilingRule against = new()
        {
            m_openBD = true,
            m_brightOrDarkRelative = false,
            m_SpriteView = View("other bright"),
            m_SpriteView_Dark = View("other dark")
        };
        TilingRule edge = new()
        {
            m_toFalse = true,
            m_SpriteView = View("edge"),
            m_NeighbourTileType = NeighbourTileType.AllTile,
            m_Neighbors = new Neighbor[9]
        };
        (edge.m_Neighbors[1], edge.m_Neighbors[4], edge.m_Neighbors[7]) = (Neighbor.This, Neighbor.This, Neighbor.NotThis);
        edge.GetSelfValue();
        // The two This neighbours give the bits 1 and 8, which must be present, and NotThis gives
        // 2, which must be absent.
        Assert.Equal(("1(+)&8(+)", 2), (edge.existValueStr, edge.noExistValue));
        CustomRuleTile tile = new SceneObject("tile").Add<CustomRuleTile>();
        tile.m_TilingRules = [ground, against, edge];

        // Another kind of land above counts for the edge; below there is none.
        tile.Refresh(1, 510, 9, 502, true);
        // The edge asks for 1 and 8 without 2. The first pair has no 8 in its 1, but the second
        // has 9 = 1 + 8, which fits. In the next call 11 = 1 + 2 + 8 contains the 2, so the edge
        // goes. The last argument swaps bright and dark, and the rule with m_brightOrDarkRelative
        // off shows the opposite of the ground.
        Assert.Equal("bright, other dark, edge", Shown());
        tile.Refresh(1, 510, 11, 500, false);
        Assert.Equal("dark, other bright", Shown());

        string Shown() => string.Join(", ", tile.m_TilingRules.SelectMany(rule => new[] { rule.m_SpriteView, rule.m_SpriteView_Dark })
            .Where(view => view is { Enabled: true, Object.Active: true }).Select(view => view!.Object.Name));
    }
}
