/*
 * Plays effects from small templates held in memory and checks when VFXMgr takes them back. An
 * instance asked for with autoRecycle ends by a timer worked out from its particles, or earlier
 * through RecycleVFXInstance or a clearing call, and can then be handed out again. Loop.Advance
 * moves the time, so each check sits just before or after a computed end.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>Effects come back when their last particle is gone, and only once.</summary>
public sealed class EffectTests : GameTest
{
    static readonly Dictionary<string, string> templates = new()
    {
        ["Spark.xml"] = """<Object name="Spark"><ParticleEffect StartDelay="0.2" Duration="1" StartLifetime="0.5" SortingOrder="3"/></Object>""",
        ["MonsterAppearLight.xml"] = """<Object name="MonsterAppearLight"><ParticleEffect Duration="1" StartLifetime="0:0.3 1:0.8"/></Object>""",
        ["Nothing.xml"] = """<Object name="Nothing"/>""",
    };

    readonly IDisposable assets;

    public EffectTests()
    {
        // The templates must be in the assets before a test asks VFXMgr for an effect by name, and
        // the timer component must exist before effects are timed.
        assets = Assets.Add(AssetArchive.FromTexts(templates));
        new SceneObject("Clock").Add<TimerMgr>();
        TimerMgr.ResetSeverTimestamp(1_700_000_000_000, 0);
        VFXMgr.Initialize(new SceneObject("Pool").Transform);
    }

    public override void Dispose()
    {
        assets.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The life is start delay plus duration plus the longest particle lifetime: Spark 0.2 + 1 +
    /// 0.5 = 1.7, MonsterAppearLight 1 + 0.8 = 1.8. An effect without particles gets one second.
    /// </summary>
    [Theory]
    [InlineData("Spark", 1.7f)]
    [InlineData("MonsterAppearLight", 1.8f)]
    [InlineData("Nothing", 1)]
    public void An_effect_lives_as_long_as_its_particles(string name, float life)
    {
        SceneObject effect = VFXMgr.GetVFXInstance(name, autoRecycle: true);
        Loop.Advance(life - 0.1f);
        Assert.True(effect.Active);
        Loop.Advance(0.2f);
        Assert.False(effect.Active);
    }

    [Fact]
    public void What_came_back_early_is_new_for_the_next_one()
    {
        SceneObject effect = VFXMgr.GetVFXInstance("Spark", autoRecycle: true, "FloatingEffect", sortingOrder: 5);
        // The requested order is added to the template's own, 3 + 5 = 8. The reused instance must
        // be back at 3, not add to 8.
        Assert.Equal(8, effect.GetBelow<ParticleEffect>()!.SortingOrder);
        Loop.Advance(1);
        VFXMgr.RecycleVFXInstance(effect);
        // A second return must change nothing. If the pool held the instance twice, the two
        // requests below would both receive it.
        VFXMgr.RecycleVFXInstance(effect);
        Assert.Same(effect, VFXMgr.GetVFXInstance("Spark", autoRecycle: true));
        Assert.Equal(3, effect.GetBelow<ParticleEffect>()!.SortingOrder);

        // The first timer must not end the second play.
        Loop.Advance(1);
        // Two seconds have passed since the first play, whose end was due at 1.7. The second began
        // at 1 and lasts until 2.7.
        Assert.True(effect.Active);
        Assert.NotSame(effect, VFXMgr.GetVFXInstance("Spark", autoRecycle: true));
    }

    [Fact]
    public void Leaving_a_scene_ends_what_would_end_by_itself()
    {
        SceneObject own = VFXMgr.GetVFXInstance("Spark", autoRecycle: false), light = VFXMgr.GetVFXInstance(
            "MonsterAppearLight", autoRecycle: true), spark = VFXMgr.GetVFXInstance("Spark", autoRecycle: true);
        // Switching the light columns off ends the running light and leaves both sparks; the
        // clearing call then ends the self-ending spark but not the one its caller has to return.
        DebugUI_VisualBranchInterface.OnLightColumnEffectToggleChanged(false);
        Assert.Equal((true, false, true), (own.Active, light.Active, spark.Active));
        VFXMgr.ClearAllAutoRecycleVFX();
        Assert.Equal((true, false), (own.Active, spark.Active));
    }
}
