/*
 * Checks which object a tap picks when things overlap on the board, and how the one in front
 * fades. The picking tests open a board, put things on it, let it settle and step the loop before
 * they read a tint or ask Picking, because the answers depend on where everything stands by then.
 * The last test asks instead in which order new things fill the cells that can be seen and those
 * that cannot.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>Whatever can be dragged can be seen and picked.</summary>
public sealed class SightTests : PlayTest
{
    const int Nest = 600401;

    [Theory]
    [InlineData("____", 2)]
    [InlineData("T___", 1)]
    public void What_stands_before_a_thing_turns_clear_and_lets_a_tap_through_until_the_thing_is_gone(string firstRow, int behind)
    {
        Open("____", "____", "____", firstRow);
        // With "T___" a forest already stands on (0, 0) and serves as the front; only without one
        // is a nest put there.
        MapObject front = MapMgr.GetMapGrid(0, 0)!.Forest ?? Put(Nest, 0, 0), egg = Put(Egg, behind, behind);
        Settle();
        // A trip to another board changes nothing.
        Loader.UnbindFromMapMgr();
        Loader.BindToMapMgr();
        Loop.Step();
        Renderer body = front.EntityTransform.Object.GetBelow<Renderer>()!;
        Vector3 middle = MapMgr.GetGridPostion_Center(egg.StaticPos);
        Assert.True(body.TintOverride.A < 0.75f);
        // The pointer needs a screen point, while Picking below is asked with the world point of
        // the same spot.
        Vector3 onScreen = ScreenGestureTool.Instance.MapCamera.WorldToScreen(middle);
        ((NoWindow)Devices.Window).Next.Pointer = new(onScreen.X, onScreen.Y);
        Loop.Step();
        Assert.True(body.TintOverride.A < 0.5f, "below the pointer it is clearer still");
        Assert.Equal(egg.Object, Picking.First(new(middle.X, middle.Y))?.Object);

        MapMgr.RemoveEntity(egg);
        Loop.Step();
        // The pointer still rests on the spot, so the full tint comes back only because the egg is
        // gone.
        Assert.Equal(1, body.TintOverride.A);
    }

    [Theory]
    [InlineData(3, 0)]
    [InlineData(3, 1)]
    [InlineData(3, 2)]
    [InlineData(3, 3)]
    public void A_miracle_behind_a_great_ruin_takes_the_tap_where_a_hand_would_point(int x, int y)
    {
        const int SunTemple = 311005, HerbHut = 210204;
        Open([.. Enumerable.Repeat("_______", 7)]);
        Put(SunTemple, 0, 0);
        MapObject hut = Put(HerbHut, x, y);
        Settle();
        Loop.Step();
        Assert.Equal(hut.Object, Picking.First(new(hut.LogicPosition.X, hut.LogicPosition.Y))?.Object);
    }

    [Theory]
    [InlineData(301701)]
    [InlineData(301801)]
    [InlineData(301901)]
    [InlineData(300202)]
    public void What_stands_around_a_place_to_gather_is_grasped_by_its_middle(int place)
    {
        Open([.. Enumerable.Repeat("_____", 5)]);
        Put(place, 0, 0);
        List<MapObject> things = [.. MapMgr.MapGrids.Cast<MapGrid>().Where(cell => cell.Entity is null).Select(cell => MapMgr.AddEntity(cell, Egg)!)];
        Settle();
        Loop.Step();
        Assert.All(things, egg => Assert.Equal(egg.Object, Picking.First(new(egg.LogicPosition.X, egg.LogicPosition.Y))?.Object));
        // With eggs on all free cells, the place itself must still be found at its own height.
        Assert.Equal(place, Picking.First(new(0, 1.5f))?.Object.Get<MapObject>()?.Data.Id);
    }

    [Fact]
    public void New_things_land_behind_a_building_only_when_there_is_no_other_room()
    {
        Open("____", "____", "____", "____");
        Put(Nest, 0, 0);
        List<MapObject> placed = MapMgr.OutputSceneObjectList([new Article(Pebble, 12)], MapMgr.GetGridPostion_Center(1, 1), false).buildMapObject;
        List<bool> hidden = placed.ConvertAll(pebble => Loader.IsOutOfSight(pebble.StaticPos));
        Assert.Contains(true, hidden);
        // False sorts before true, so a list equal to its sorted self has the visible cells first
        // and the hidden ones last.
        Assert.Equal(hidden.Order(), hidden);
    }
}
