/*
 * Checks that a transform's world and local values agree under turned, mirrored and flattened
 * parents, and what a change of parent keeps.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class TransformTests : Headless
{
    [Fact]
    public void World_and_local_values_agree_through_turned_mirrored_and_flattened_parents()
    {
        Transform root = new SceneObject("root").Transform, middle = new SceneObject("middle", root)
            .Transform, leaf = new SceneObject("leaf", middle).Transform;
        foreach ((Vector3 euler, Vector3 scale) in new (Vector3, Vector3)[]
        {
            (new(0, 0, 90), new(2, 2, 1)), (new(0, 0, -30), new(-1, 1, 1)), (new(0, 180, 0),
                Vector3.One), (new(20, 40, 60), new(1, 2, 3)), (new(0, 0, 45), new(1, 1, 0)),
        })
        {
            root.LocalPosition = new(3, -10000, 0);
            root.LocalEuler = euler;
            middle.LocalScale = scale;
            middle.LocalPosition = new(1, 2, 0);
            leaf.Position = new(5, -9990, 0);
            Assert.Equal(5, leaf.Position.X, 0.01f);
            Assert.Equal(-9990, leaf.Position.Y, 0.01f);
            Vector3 there = leaf.ToWorld(new(1, 1, 0)), back = leaf.ToLocal(there);
            // Z is left out because a parent scaled to 0 along Z loses it for good.
            Assert.Equal((1f, 1f), (MathF.Round(back.X, 2), MathF.Round(back.Y, 2)));
        }
        middle.LocalScale = new(0, 1, 1);
        Vector3 lost = leaf.ToLocal(new(7, 7, 0));
        // With X squashed to nothing there is no true way back, but the answer must be finite.
        // Only a loss in X or Y counts as flattened here, not one in Z.
        Assert.True(float.IsFinite(lost.X + lost.Y + lost.Z) && leaf.IsFlattened);
        middle.LocalScale = new(1, 1, 0);
        Assert.False(leaf.IsFlattened);
    }

    [Fact]
    public void Another_parent_keeps_the_pose_in_the_world_or_the_local_one()
    {
        Transform a = new SceneObject("a").Transform, b = new SceneObject("b").Transform, child = new SceneObject("child", a).Transform;
        (a.LocalPosition, a.LocalEuler, a.LocalScale) = (new(10, 0, 0), new(0, 0, 90), new(2, 2, 2));
        (b.LocalPosition, b.LocalScale) = (new(-5, 5, 0), new(4, 4, 4));
        child.LocalPosition = new(1, 0, 0);
        child.SetParent(b);
        // Under a, (1, 0, 0) is doubled, turned upward and shifted by 10 to (10, 2, 0). The world
        // scale 2 under b's 4 needs a local 0.5.
        Assert.Equal((new Vector3(10, 2, 0), new Vector3(0.5f), 90f), (child.Position, child.LocalScale, child.Euler.Z));
        child.SetParent(a, keepWorld: false);
        // The local turn of 90 stays and now adds to a's 90.
        Assert.Equal((new Vector3(0.5f), 180f), (child.LocalScale, child.Euler.Z));
        // A widget hidden by its scale must not lose its size for good.
        b.LocalScale = Vector3.Zero;
        child.SetParent(b);
        child.SetParent(a);
        Assert.Equal(new Vector3(0.5f), child.LocalScale);
        // The child hangs below a, so this would close a ring.
        Assert.Throws<ArgumentException>(() => a.SetParent(child));
    }

    [Fact]
    public void A_card_turned_about_the_upright_axis_reads_its_angles_back()
    {
        Transform table = new SceneObject("table").Transform, card = new SceneObject("card", table).Transform;
        table.LocalEuler = new(0, 0, 30);
        card.Euler = new(0, 90, 0);
        Assert.Equal(90, card.Euler.Y, 0.1f);
        // Turned by 90 degrees the card is seen edge-on, so its own X axis has no extent along the
        // world's.
        Assert.True(card.IsFlattened || MathF.Abs(card.ToWorld(Vector3.UnitX).X) < 0.001f);
        card.LocalEuler = new(0, 0, 725);
        // Angles set locally come back as given, not wrapped to 5.
        Assert.Equal(725, card.LocalEuler.Z);
    }
}
