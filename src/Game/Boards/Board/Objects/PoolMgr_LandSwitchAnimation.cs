/*
 * Lends out splash animations from one pool, created at first use, and takes each back when its
 * clip completes or when all are recalled.
 */
namespace Ravok.Game;

/// <summary>Splashes that play once where land turns into water or back.</summary>
public static class PoolMgr_LandSwitchAnimation
{
    const string Template = "LandSwitchAnimation";

    static ComponentPool<PuppetRenderer>? animationPool;

    static PoolMgr_LandSwitchAnimation() => StaticState.OnReset(() => animationPool = null);

    /// <summary>
    /// A failed load is not remembered, so the next call tries again.
    /// </summary>
    public static ComponentPool<PuppetRenderer>? AnimationPool =>
        animationPool ??= ResMgr.Load<PuppetRenderer>(Template) is { } template ? new(template, PoolMgr.PoolRoot) : null;

    /// <summary>Ready to play; goes back by itself when its clip ends.</summary>
    public static PuppetRenderer? GetAnimation()
    {
        if (AnimationPool?.GetInstance() is not { } animation) return null;
        animation.Puppet.Initialize(overwrite: true);
        // Assigned, not added, so a reused splash does not gather handlers and go back twice.
        animation.Puppet.Complete = _ =>
        {
            animation.Puppet.ClearTracks();
            AnimationPool.RecycleInstance(animation);
        };
        return animation;
    }

    public static void RecycleAllAnimation()
    {
        // Reads the field, because the property would load the template just to find nothing to
        // recall.
        if (animationPool is null) return;
        foreach (PuppetRenderer animation in animationPool.GetOutPoolList()) animation.Puppet.ClearTracks();
        animationPool.RecycleAllInstance();
    }
}
