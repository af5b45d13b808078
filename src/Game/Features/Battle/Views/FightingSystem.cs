/*
 * Turns battle events into sounds and particle effects, reading sound ids and effect names from a
 * unit's data or from the tables, and lends out hp bars from one shared pool. The sound methods
 * all end in Play, which filters out missing sounds, so callers need no check of their own. The
 * effect methods look for an empty name or list themselves before they reach VFXMgr.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>What is heard and seen of blows in battle, and the bars over the units' heads.</summary>
public static class FightingSystem
{
    static readonly TemplatePool<HpBar> hpBarPool = new(() => PoolMgr.PoolRoot);

    public static HpBar GetOneHpBar() => hpBarPool.Get();

    public static void RecycleOneHpBar(HpBar bar)
    {
        // Clear comes first because it kills the running fill tween, which would otherwise go on
        // resizing a bar that is already back in the pool.
        bar.Clear();
        hpBarPool.Recycle(bar);
    }

    /// <summary>The noise of its weapon. Null for silent ones.</summary>
    public static QZAudioSource? PlayAttackingSoundEffect(MapObject target) => Play(target.Data.attackingSoundEffect);

    /// <summary>It draws back for a strike.</summary>
    public static void PlayAttackForwardSoundEffect(MapObject target) => Play(target.Data.attackForwardSoundEffect);

    /// <summary>The first strike of a creature or tower with this id.</summary>
    public static void PlayAttackingSoundEffect(int id)
    {
        // An id without a row in a table gives 0, which Play ignores, so an id known to one table
        // makes one sound.
        Play(TableDataMgr.Tables.Get<MonsterTableData>(id)?.attackSound ?? 0);
        Play(TableDataMgr.Tables.Get<TowerTableData>(id)?.attackSound ?? 0);
    }

    public static void PlayLineupSoundEffect(int monsterId) => Play(TableDataMgr.Tables.Get<MonsterTableData>(monsterId)?.dismountSound ?? 0);

    public static void PlayDeathSound(MapObject target) => Play(target.Data.deathSoundEffect);

    public static void PlaySkillDelaySound(SkillBase skill) => Play(skill.logicSkill.tableData.delaySound);

    public static void PlaySkillReleasingSound(SkillBase skill) => Play(skill.logicSkill.tableData.releaseSound);

    public static void PlayBeAttackedSoundEffect(MapObject victim) => Play(victim.Data.beAttackingSoundEffect);

    public static void PlayAttackEffect(MapObject attacker, Vector3 position)
    {
        if (attacker.Data.attackingParticleEffect is { Length: > 0 } effect) VFXMgr.PlayBulletHitTargetEffect(effect, position);
    }

    public static void PlayDeadEffect(MapObject victim)
    {
        foreach (string effect in victim.Data.deathParticleEffect) VFXMgr.PlayDeadEffect(effect, victim.Feet);
    }

    public static void PlayBeAttackedEffect(MapObject victim)
    {
        if (victim.Data.beAttackingParticleEffect is { Length: > 0 } effect) VFXMgr.PlayBeAttackEffect(effect, victim.Feet);
    }

    public static void PlayBeAttackedAnimation(MapObject victim)
    {
        if (victim.Data.IsMonster) victim.PlayBeAttackedAniamtion();
    }

    /// <summary>
    /// Zero or less stands for no sound. The result is also null while there is no SoundMgr
    /// instance, so callers must accept null.
    /// </summary>
    internal static QZAudioSource? Play(int sound) => sound <= 0 ? null : SoundMgr.Instance?.Play(sound);
}
