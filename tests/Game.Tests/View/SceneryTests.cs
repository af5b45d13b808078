/*
 * Covers what appears around the board: water ripples, fish, clouds and the copies of map objects
 * used as pictures. Scenery shows up by itself as time passes, so the tests advance the loop and
 * search the whole scene for active components. The copies are asked for directly from
 * CopyMapObjectPropertiesModel and must be given back through its clearing or recycling methods,
 * of which each covers certain kinds. Binding and unbinding the loader stands for entering and
 * leaving a village.
 */
using System.Numerics;
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>What lives around a board comes and goes with it.</summary>
public sealed class SceneryTests : PlayTest
{
    const int Boat = 300401;

    /// <summary>
    /// Searches all roots and takes active components alone, so anything returned to a pool counts
    /// as gone.
    /// </summary>
    static List<T> Seen<T>() where T : Component => [.. Scenes.Roots.SelectMany(static root => root.AllBelow<T>(includeInactive: false))];

    /// <summary>
    /// Waits up to 12 seconds in steps of 0.2 and stops at the first ripple, which is then still
    /// there to be examined. False means that none was seen at any of the 60 looks.
    /// </summary>
    static bool Ripples()
    {
        for (int i = 0; i < 60; i++)
        {
            Loop.Advance(0.2f);
            if (Seen<WaterRipple>().Count > 0) return true;
        }

        return false;
    }

    [Fact]
    public void Water_ripples_only_where_it_touches_other_water()
    {
        new SceneObject("Scenery").Add<WaterRippleMgr>();
        Open("____", "____");
        MapObject first = Put(Boat, 0, 0);
        Put(Boat, 3, 0);
        // The boats in columns 0 and 3 have two cells between them. The one added in column 1
        // touches the first but not the last, so the ripple must lie halfway between columns 0 and
        // 1.
        Assert.False(Ripples());
        Put(Boat, 1, 0);
        Assert.True(Ripples());
        Vector3 ripple = Seen<WaterRipple>()[0].Transform.Position, middle = (MapMgr.GetGridPostion_Center(0, 0) + MapMgr.GetGridPostion_Center(1, 0)) / 2;
        Assert.True(Vector2.Distance(new(ripple.X, ripple.Y), new(middle.X, middle.Y)) < 0.01f);
        MapMgr.RemoveEntity(first);
        // Checked without a step in between: the ripple has to go together with its boat, not when
        // its own time is up.
        Assert.Empty(Seen<WaterRipple>());
        Assert.False(Ripples());
    }

    [Fact]
    public void Eleven_fish_come_and_leave_with_the_village()
    {
        Open("__", "__");
        Loop.Advance(4.9f);
        Assert.Empty(Seen<FishInWater>());
        // Nothing is there at 4.9 seconds, and all eleven are at 8.1, six with isUp set and five
        // without.
        Loop.Advance(3.2f);
        Assert.Equal((6, 5), (Seen<FishInWater>().Count(fish => fish.isUp), Seen<FishInWater>().Count(fish => !fish.isUp)));
        // One after the other has been replaced by now.
        Loop.Advance(180);
        // While fish are being replaced some are missing, so the number may drop but must not pass
        // eleven.
        Assert.InRange(Seen<FishInWater>().Count, 4, 11);
        Loader.UnbindFromMapMgr();
        Loop.Advance(10);
        Assert.Empty(Seen<FishInWater>());
        Loader.BindToMapMgr();
        // After binding again the start delay runs anew, hence the same 8.1 seconds as at first.
        Loop.Advance(8.1f);
        Assert.Equal(11, Seen<FishInWater>().Count);
    }

    [Fact]
    public void The_sky_has_clouds_for_its_size_and_the_near_ones_follow_the_camera_less()
    {
        Open([.. Enumerable.Repeat("__________", 10)]);
        VFXMgr.Initialize(PoolMgr.PoolRoot);
        GameMgr.CurrentState = GameState.DefensiveScene;
        SkyEffect.Init();
        SkyEffect.CreateCloudAndMove();
        List<SpriteRenderer> near = Clouds("Cloud1"), far = Clouds("Cloud2");
        Assert.Equal((7, 3), (near.Count, far.Count));
        (Vector3 nearPlace, Vector3 farPlace) = (near[0].Transform.Position, far[0].Transform.Position);
        // The event is raised by hand and no step follows, so any drift of the clouds' own cannot
        // blur the numbers. For one unit of camera movement the near cloud moves 0.5 and the far
        // one 0.8, which makes the near one seem to pass faster.
        ScreenGestureTool.Event_CameraMove!(Vector3.UnitX);
        Assert.Equal(0.5f, near[0].Transform.Position.X - nearPlace.X, 3);
        Assert.Equal(0.8f, far[0].Transform.Position.X - farPlace.X, 3);
        SkyEffect.ClearCloud();
        Assert.Empty(Clouds("Cloud1"));

        static List<SpriteRenderer> Clouds(string name) =>
            Seen<SpriteRenderer>().FindAll(cloud => cloud.Object.Name.StartsWith(name, StringComparison.Ordinal));
    }

    [Fact]
    public void Pictures_of_merges_sales_and_walks_end_with_their_board()
    {
        Open("____", "____");
        MapObject pebble = Put(Pebble, 0, 0), stone = Put(Stone, 3, 0);
        // Four kinds of copies that ClearAllCopyMapObject must take back; wall and click pictures
        // in the next list have to survive that call.
        MapObject[] gone =
        [
            .. CopyMapObjectPropertiesModel.GetCopyMergeMapObject([pebble, stone]), CopyMapObjectPropertiesModel.GetSellOrDeleteEffectList(pebble),
            CopyMapObjectPropertiesModel.GetCopyBuildingMapObject(pebble, stone), CopyMapObjectPropertiesModel.GetCopyCollecttingMapObject(pebble, stone),
        ];
        MapObject[] kept = [.. CopyMapObjectPropertiesModel.GetCopyWallMapObject([pebble]), CopyMapObjectPropertiesModel.GetClickMapObject(stone)];
        Assert.All(gone.Concat(kept), copy => Assert.False(copy.CanOperation));
        Assert.Equal(pebble.Transform.Position, kept[0].Transform.Position);
        CopyMapObjectPropertiesModel.ClearAllCopyMapObject();
        Assert.All(gone, copy => Assert.False(copy.Object.Active));
        Assert.All(kept, copy => Assert.True(copy.Object.Active));
        // The wall copy is recycled half transparent. A copy made afterwards must be fully opaque,
        // whether or not it reuses that instance.
        kept[0].SetMapObjectColorAlpa(0.5f);
        CopyMapObjectPropertiesModel.RecycleAllWallMapObject();
        Assert.Equal(1, CopyMapObjectPropertiesModel.CopyMapObject(pebble).spriteRenderer!.Color.A);
    }

    [Fact]
    public void A_walking_picture_is_gone_when_it_has_arrived()
    {
        Open("____");
        MapObject walker = CopyMapObjectPropertiesModel.GetCopyBuildingMapObject(Put(Pebble, 0, 0), Put(Stone, 3, 0));
        // The walk takes about two seconds: the picture is still active at 1.9 and has to be gone
        // at 2.1.
        Loop.Advance(1.9f);
        Assert.True(walker.Object.Active);
        Loop.Advance(0.2f);
        Assert.False(walker.Object.Active);
    }

    [Fact]
    public void A_picture_of_land_has_the_shores_of_its_own_cell()
    {
        Open("___", "___", "___");
        // A corner, the middle, the opposite corner and a side have different neighbours and so
        // may have different shores. Each copy is recycled before the next is made, so traces of
        // an earlier cell would show up as well.
        foreach (Point cell in (Point[])[new(0, 0), new(1, 1), new(2, 2), new(0, 1)])
        {
            MapObject land = MapMgr.GetMapGrid(cell)!.Land!, copy = CopyMapObjectPropertiesModel.CopyMapObject(land);
            Assert.Equal(Shown(land), Shown(copy));
            Assert.Equal(land.Transform.Position, copy.Transform.Position);
            CopyMapObjectPropertiesModel.RecycleLandMapobject(copy);
        }

        // Describes a tile by sprite name, position and sorting order of its visible parts. The
        // lines are sorted because the order of the children does not matter.
        static List<string> Shown(MapObject tile) =>
            [.. tile.Object.AllBelow<SpriteRenderer>(includeInactive: false).Where(part => part.Enabled)
                .Select(part => $"{part.Sprite!.Name} {part.Transform.Position} {part.SortingOrder}").Order()];
    }
}
