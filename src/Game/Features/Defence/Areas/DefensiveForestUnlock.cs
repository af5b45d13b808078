/*
 * Plays a tree or rock vanishing over a cell with pooled instances. ShowUnlockAnime takes one from
 * the pool, and the end of its animation puts it back; RecycleAllDefensiveForest takes back all of
 * them at once.
 */
namespace Ravok.Game;

/// <summary>The tree or rock of one cell of the base gives way.</summary>
public sealed class DefensiveForestUnlock : Component
{
    static readonly TemplatePool<DefensiveForestUnlock> pool = new(() => PoolMgr.PoolRoot);

    [Authored] public PuppetRenderer unlockForestAnimation = null!, unlockStoneAnimation = null!;

    public static void ShowUnlockAnime(Transform unlockGrid, bool isStone) => pool.Get().PlayUnlockAnime(unlockGrid, isStone);

    public static void RecycleAllDefensiveForest() => pool.RecycleAll();

    protected override void OnCreated()
    {
        // Attached once per instance, since pooled ones are played many times.
        unlockForestAnimation.Puppet.Complete += _ => pool.Recycle(this);
        unlockStoneAnimation.Puppet.Complete += _ => pool.Recycle(this);
    }

    void PlayUnlockAnime(Transform unlockGrid, bool isStone)
    {
        SoundMgr.Instance?.Play(SoundDataEnum.sfx_mergefield_unlock_normal_land_tree);
        // Both are set, because a reused instance may last have shown the other kind.
        unlockForestAnimation.Object.Active = !isStone;
        unlockStoneAnimation.Object.Active = isStone;
        Transform.Position = unlockGrid.Position;
        Transform.LocalScale = Vector3.One;

        PuppetRenderer shown = isStone ? unlockStoneAnimation : unlockForestAnimation;
        // Played without looping, as its completion returns the instance to the pool.
        shown.Puppet.Play(0, "disappear", loop: false);
        shown.Puppet.Advance(0);
    }
}
