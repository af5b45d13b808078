/*
 * Places a looping idle animation at a tree and lends such lights out from one shared pool. A
 * caller takes a light from the pool, calls an Init overload to place and start it, and later
 * recycles it singly or with all others.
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
    /// An object without bottomTransform is lit at its own position. Only this overload adds
    /// offsetHeight; a caller of the other one gives the final point.
    /// </summary>
    public void Init(MapObject mapObject) => Init((mapObject.bottomTransform ?? mapObject.Transform).Position + new Vector3(0, offsetHeight, 0));

    public void Init(Vector3 pos)
    {
        Transform.Position = pos;
        Transform.LocalScale = scale;
        highLightAnimation.Puppet.Initialize(overwrite: true);
        highLightAnimation.Puppet.Play(0, "idle", loop: true);
    }
}

/// <summary>Keeps the lights around trees.</summary>
public static class PoolMgr_ForestHighLightTip
{
    static readonly TemplatePool<ForestHighLightTip> forestHighLightTipPool = new(() => PoolMgr.PoolRoot);

    public static ForestHighLightTip GetForestHighLightTip() => forestHighLightTipPool.Get();

    public static void RecycleForestHighLightTip(ForestHighLightTip tip) => forestHighLightTipPool.Recycle(tip);

    public static void RecycleAllForestHighLightTip() => forestHighLightTipPool.RecycleAll();
}
