/*
 * Shows a looping light at a tree and keeps used lights in a pool. A caller takes a light from the
 * pool class, then calls Init to place it and start its animation. The static list holds the
 * lights that were handed out and not yet given back, and both ways of recycling rely on it.
 */
namespace Ravok.Game;

/// <summary>A light around a tree that a lesson points at.</summary>
public sealed class ForestHighLightTip : BindableComponent
{
    [Authored] public PuppetRenderer highLightAnimation = null!;

    /// <summary>Above the foot of the tree.</summary>
    [Authored] public float offsetHeight = 0.28f;
    [Authored] public Vector3 scale = new(1.06f, 1.04f, 1);

    /// <summary>
    /// Measures from bottomTransform where the object has one, otherwise from its own transform,
    /// then goes up by offsetHeight.
    /// </summary>
    public void Init(MapObject mapObject) => Init((mapObject.bottomTransform ?? mapObject.Transform).Position + new Vector3(0, offsetHeight, 0));

    public void Init(Vector3 pos)
    {
        Transform.Position = pos;
        Transform.LocalScale = scale;
        // A light from the pool may have played before, so the puppet is set up anew before "idle"
        // starts.
        highLightAnimation.Puppet.Initialize(overwrite: true);
        highLightAnimation.Puppet.Play(0, "idle", loop: true);
    }
}

/// <summary>Keeps the lights around trees.</summary>
public static class PoolMgr_ForestHighLightTip
{
    static readonly List<ForestHighLightTip> ForestHighLightTipList = [];
    static ComponentPool<ForestHighLightTip>? forestHighLightTipPool;

    static PoolMgr_ForestHighLightTip() => StaticState.OnReset(() =>
    {
        forestHighLightTipPool = null;
        ForestHighLightTipList.Clear();
    });

    public static ForestHighLightTip GetForestHighLightTip()
    {
        // The first request makes the pool; after a reset the field is null again, so the next
        // request loads the template once more.
        forestHighLightTipPool ??= new(ResMgr.Load<ForestHighLightTip>(nameof(ForestHighLightTip))!, PoolMgr.PoolRoot);
        ForestHighLightTip tip = forestHighLightTipPool.GetInstance();
        ForestHighLightTipList.Add(tip);
        return tip;
    }

    public static void RecycleForestHighLightTip(ForestHighLightTip tip)
    {
        // A light that is not in the list is ignored, so a second recycle of the same light does
        // nothing. A listed light also proves that the pool exists.
        if (ForestHighLightTipList.Remove(tip)) forestHighLightTipPool!.RecycleInstance(tip);
    }

    public static void RecycleAllForestHighLightTip()
    {
        foreach (ForestHighLightTip tip in ForestHighLightTipList) forestHighLightTipPool!.RecycleInstance(tip);
        // Cleared only after the loop, because a list must not change while foreach walks it.
        ForestHighLightTipList.Clear();
    }
}
