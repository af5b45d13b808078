/*
 * Checks which sprites a camera draws and in what order, and how it converts between world and
 * screen. The constructor sets up one camera at z = -10, Put adds renderers to the scene, and
 * Order turns the camera's current picture into a string of names. Tests change objects and call
 * Order again without stepping the loop, so changes must show at the next read.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public class DrawListTests : Headless
{
    static readonly Sprite square = Sprite.Whole(Texture.FromPixels(new byte[100 * 100 * 4], 100, 100));

    readonly Camera camera;

    public DrawListTests()
    {
        SceneObject eye = new("MapCamera");
        camera = eye.Add<Camera>();
        eye.Transform.LocalPosition = new(0, 0, -10);
    }

    static SpriteRenderer Put(string name, int layer = 0, int order = 0, float z = 0, float x = 0, Transform? parent = null)
    {
        SceneObject o = new(name, parent);
        SpriteRenderer renderer = o.Add<SpriteRenderer>();
        renderer.Sprite = square;
        renderer.SortingLayerId = layer;
        renderer.SortingOrder = order;
        o.Transform.LocalPosition = new(x, 0, z);
        return renderer;
    }

    string Order() => string.Join(" ", Picture.InOrder(camera).Select(r => r.Name));

    [Fact]
    public void Frames_that_nobody_sees_pile_nothing_up()
    {
        SpriteRenderer blinking = Put("blinking");
        // The first run is a warm-up, so that one-time allocations and growing buffers fall
        // outside the measurement.
        Blink(20);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Blink(200);
        // 200,000 off-and-on pairs may cost 2.5 bytes each at most, so anything kept for every
        // change while no frame is drawn would break the limit.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 500_000);
        Assert.Equal("blinking", Order());

        void Blink(int frames)
        {
            for (int i = 1; i <= 1000 * frames; i++)
            {
                blinking.Enabled = false;
                blinking.Enabled = true;
                if (i % 1000 == 0) Loop.FastForward(0.1f, 10, draw: false);
            }
        }
    }

    [Fact]
    public void Layer_then_order_then_depth_then_hierarchy_decide()
    {
        SpriteRenderer first = Put("first"), second = Put("second");
        Put("near", z: -1);
        Put("far", z: 5.5f);
        Put("low", order: -30000);
        Put("high", order: 30000);
        SpriteRenderer land = Put("land", layer: 1, order: -30000);
        // The layer outranks the order, which puts land last despite -30000. Within one order the
        // larger z comes first, and first and second tie on everything but their place in the
        // hierarchy.
        Assert.Equal("low far first second near high land", Order());

        first.Transform.SetAsLastSibling();
        Assert.Equal("low far second first near high land", Order());
        first.SortingOrder = 40000;
        // Back in the default layer, land ties with low on order and depth and follows it as the
        // later sibling.
        land.SortingLayerName = "Default";
        Assert.Equal("low land far second near high first", Order());
        second.Object.Active = false;
        second.Object.Active = true;
        // At z = -2 second is nearer than near at -1 and is drawn after it, but the sorting order
        // still keeps it before high.
        second.Transform.LocalPosition = new(0, 0, -2);
        Assert.Equal("low land far near second high first", Order());
    }

    [Fact]
    public void Only_what_is_on_visible_and_in_view_is_drawn()
    {
        SceneObject board = new("board");
        SpriteRenderer moving = Put("moving", x: 20, parent: board.Transform), off = Put("off"), flat = Put("flat"), thin = Put("thin"), gone = Put("gone");
        off.Enabled = false;
        flat.Transform.LocalScale = new(0, 1, 1);
        thin.Transform.LocalScale = new(1, 1, 0);
        // A zero x scale leaves no area to draw, while a zero z scale does not matter to a flat
        // picture. The x of 20 puts moving out of view.
        Assert.Equal("thin gone", Order());

        // Only the parent moves here, yet the child's world x becomes 20 - 20 = 0 and it enters
        // the view. A negative scale mirrors flat and keeps it visible.
        board.Transform.LocalPosition = new(-20, 0, 0);
        off.Enabled = true;
        flat.Transform.LocalScale = new(-1, 1, 1);
        Scenes.Destroy(gone.Object);
        Assert.Equal("moving off flat thin", Order());

        moving.Transform.SetParent(null);
        board.Transform.LocalPosition = default;
        moving.Transform.LocalPosition = new(20, 0, 0);
        Assert.Equal("off flat thin", Order());
    }

    [Fact]
    public void Thousands_of_changes_leave_the_order_that_a_full_sort_gives()
    {
        // The fixed seed makes a failure repeatable. Each of the 60 rounds mixes 20 changes before
        // comparing, 1200 in all.
        Random random = new(7);
        List<SpriteRenderer> all = [.. Enumerable.Range(0, 300).Select(i => Put($"{i}", order: random.Next(20)))];
        for (int round = 0; round < 60; round++)
        {
            for (int change = 0; change < 20; change++)
            {
                SpriteRenderer r = all[random.Next(all.Count)];
                switch (random.Next(5))
                {
                    case 0: r.SortingOrder = random.Next(20); break;
                    case 1: r.Transform.SiblingIndex = random.Next(all.Count); break;
                    // An x of 50 is out of view and 0 is in view, which is what the filter on
                    // Position.X below relies on.
                    case 2: r.Transform.LocalPosition = new(random.Next(2) * 50, 0, random.Next(3)); break;
                    case 3: r.Enabled = !r.Enabled; break;
                    case 4:
                        r.Object.Active = false;
                        r.Object.Active = true;
                        break;
                }
            }
            IEnumerable<SpriteRenderer> expected = all.Where(r => r.ActiveAndEnabled && r.Transform.Position.X == 0)
                .OrderBy(r => r.SortingOrder).ThenByDescending(r => r.Transform.Position.Z).ThenBy(r => r.Transform.SiblingIndex);
            Assert.Equal(string.Join(" ", expected.Select(r => r.Name)), Order());
        }
    }

    [Fact]
    public void Cameras_convert_between_world_and_screen()
    {
        camera.Transform.LocalPosition = new(2, -10000, -10);
        camera.HalfHeight = 5;
        // The camera's own position lands at the middle of a 1334 by 750 screen, and z is the
        // distance from it: 0 - (-10) = 10.
        Assert.Equal(new Vector3(667, 375, 10), camera.WorldToScreen(new(2, -10000, 0)));
        Vector3 corner = camera.ScreenToWorld(new(1334, 750, 0));
        Assert.Equal(2 + 5 * 1334f / 750, corner.X, 3);
        Assert.Equal(-9995, corner.Y, 3);
        Assert.Equal(-10, corner.Z);
    }
}
