/*
 * Checks when particle effects start, rest and end, where their particles stay when the parent
 * moves, and the largest value of a range or curve. Effects run on the loop's simulated time, and
 * the tests judge them from outside by IsPlaying and Bounds. A default Bounds means that no
 * particle has appeared yet.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public class ParticleTests : Headless
{
    [Fact]
    public void An_effect_plays_for_its_delay_duration_and_the_life_of_its_last_particle()
    {
        ParticleEffect effect = new SceneObject("effect").Add<ParticleEffect>(), child = new SceneObject("child", effect.Transform).Add<ParticleEffect>();
        effect.Stop(clear: true);
        (effect.StartDelay, effect.Duration, effect.StartLifetime, effect.Rate) = (0.5f, 1, new(0.5f, 1), 100);
        (child.Burst, child.StartLifetime) = (5, 0.2f);
        Assert.False(effect.IsPlaying);
        effect.Play();
        Assert.True(child.IsPlaying);
        Loop.Advance(0.4f);
        Assert.Equal(default, effect.Bounds);
        // At 1.7 s emission is over, since 0.5 + 1 = 1.5, but particles live up to 1 s longer. At
        // 2.7 s the last is gone.
        Loop.Advance(1.3f);
        Assert.True(effect.IsPlaying && effect.Bounds.Width > 0);
        Loop.Advance(1);
        Assert.False(effect.IsPlaying || child.IsPlaying);
    }

    [Fact]
    public void An_endless_effect_rests_out_of_sight_and_goes_on_when_it_is_seen_or_stopped()
    {
        Camera camera = new SceneObject("eye").Add<Camera>();
        ParticleEffect smoke = new SceneObject("smoke").Add<ParticleEffect>();
        (smoke.Looping, smoke.Rate) = (true, 20);
        bool MovesAt(float x)
        {
            smoke.Transform.LocalPosition = new(x, 0, 0);
            // Asking for the camera's picture is what tells the effect whether it is in view, so
            // it must come between the move and the wait.
            Picture.InOrder(camera);
            Loop.Advance(5);
            Rect before = smoke.Bounds;
            Loop.Step();
            return smoke.Bounds != before;
        }

        Assert.Equal([false, true, false], [MovesAt(100), MovesAt(0), MovesAt(100)]);
        // The effect is out of sight here, and must still run out once stopped instead of resting
        // forever.
        smoke.Stop();
        Loop.Advance(2);
        Assert.False(smoke.IsPlaying);
    }

    [Fact]
    public void Particles_follow_their_parent_unless_they_are_left_in_the_world()
    {
        SceneObject parent = new("parent");
        ParticleEffect held = new SceneObject("held", parent.Transform)
            .Add<ParticleEffect>(), left = new SceneObject("left", parent.Transform).Add<ParticleEffect>();
        foreach (ParticleEffect e in new[] { held, left }) (e.Burst, e.StartSpeed, e.StartLifetime) = (1, 0, 5);
        left.InWorld = true;
        Loop.Step();
        parent.Transform.LocalPosition = new(100, 0, 0);
        // Read without another step, so the bounds must follow the parent at once.
        Assert.Equal(100, held.Bounds.Center.X, 2);
        Assert.Equal(0, left.Bounds.Center.X, 2);
    }

    [Fact]
    public void The_largest_value_of_a_range_or_curve_is_known()
    {
        Curve rise = new(new(0, -1), new(1, 3)), low = new(new(0, -1), new(1, -2));
        // The third value has curves peaking at -1, yet 0 is expected.
        Assert.Equal([2, 3, 0, 3], new[] { new(1, 2), new ParticleValue(0, 0, rise, rise),
            new ParticleValue(0, 0, low, low), new ParticleValue(0, 0, low, rise) }.Select(v => v.Largest));
    }
}
