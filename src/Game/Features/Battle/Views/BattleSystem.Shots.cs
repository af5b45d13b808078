/*
 * Gives each bullet and skill of the simulation a view and takes it away when both are done. A
 * frame's new shots arrive through ApplyBulletFrameData and ApplySkillFrameData, and UpdateBullet
 * and UpdateSkill then drive the views in the using lists. When a shot ends, its view goes back to
 * the pool first and its logic object to logicBattleSystem after that. The pools are keyed by
 * table id, so a view must be returned under the id it was taken with.
 */
using System.Numerics;

namespace Ravok.Game;

// Bullets and skills: each has a view from the pool of its row for as long as it is seen.
public sealed partial class BattleSystem
{
    static readonly ViewPools<PVPBulletBase> bulletPool = new("Bullet");
    static readonly ViewPools<SkillBase> skillEntityPool = new("Skill");
    static readonly List<PVPBulletBase> usingBulletList = [];
    static readonly List<SkillBase> usingSkillList = [];

    /// <summary>Later skills are drawn over earlier ones.</summary>
    static int skillOrder;

    /// <summary>The bullets and skills that are seen.</summary>
    public static IEnumerable<Component> ShotViews => usingBulletList.Concat<Component>(usingSkillList);

    public static void PlayBulletHitEffect(PVPBulletBase bullet, Vector3 position)
    {
        // A row with a null or empty effect name shows no hit.
        if (bullet.logicBullet.tableData.hitEffect is { Length: > 0 } effect) VFXMgr.PlayBulletHitTargetEffect(effect, position);
    }

    public static void PlayBulletHitSoundEffect(PVPBulletBase bullet) => FightingSystem.Play(bullet.logicBullet.tableData.hitSound);

    static void ApplyBulletFrameData(BattleOutputDataPerFrame frame)
    {
        foreach (LogicBulletBase bullet in frame.addBullets)
        {
            // A bullet can be over in the very step that made it. It never gets a view, so
            // UpdateBullet would not meet it and it is handed back here.
            if (bullet.isAlive) FireBullet(GetMapObjectByIndex(bullet.Shooter.index), bullet);
            else logicBattleSystem.RecycleLogicBullet(bullet);
        }
    }

    /// <summary>
    /// Without a view of the shooter the bullet starts from the simulation's own position at half
    /// its height: a Y of 3 becomes 1.5.
    /// </summary>
    static void FireBullet(MapObject? shooter, LogicBulletBase bullet) => GetOneBullet(bullet.tableData.id)
        .Initialize(bullet, shooter is not null ? MuzzleOf(shooter) : bullet.startPosition with { Y = bullet.startPosition.Y / 2 });

    static PVPBulletBase GetOneBullet(int bulletId)
    {
        // The view is listed before it has a logic bullet, so Initialize must follow before the
        // next UpdateBullet reads it.
        usingBulletList.Add(bulletPool.Of(bulletId).GetInstance());
        return usingBulletList[^1];
    }

    static void UpdateBullet()
    {
        for (int i = 0; i < usingBulletList.Count; i++)
        {
            PVPBulletBase view = usingBulletList[i];
            // Held in a local because RecycleBullet clears the view's reference, and the logic
            // bullet is still needed afterwards.
            LogicBulletBase bullet = view.logicBullet;
            if (bullet.isAlive)
            {
                view.CustomUpdate();
                continue;
            }

            // The closing hit is for bullets that follow a target which still lives. It must come
            // before the recycling, since Target and the sound are read through the view's logic
            // bullet.
            if (bullet is { canFollowTarget: true, Hitter.IsDead: false })
            {
                PlayBulletHitEffect(view, view.Target);
                PlayBulletHitSoundEffect(view);
            }

            // Stepping the index back keeps the next bullet, which slides into this place, from
            // being skipped.
            usingBulletList.RemoveAt(i--);
            RecycleBullet(view);
            logicBattleSystem.RecycleLogicBullet(bullet);
        }
    }

    static void RecycleBullet(PVPBulletBase view)
    {
        // The id must be read before Clear, which sets logicBullet to null.
        bulletPool.Of(view.logicBullet.tableData.id).RecycleInstance(view);
        view.Clear();
    }

    static void ApplySkillFrameData(BattleOutputDataPerFrame frame)
    {
        foreach (LogicSkillBase skill in frame.addSkills) ReleaseSkill(skill);
    }

    static void ReleaseSkill(LogicSkillBase skill)
    {
        SkillBase view = skillEntityPool.Of(skill.tableData.id).GetInstance();
        view.logicSkill = skill;
        usingSkillList.Add(view);
        view.StartSkill(++skillOrder);
    }

    static void UpdateSkill()
    {
        for (int i = 0; i < usingSkillList.Count; i++)
        {
            SkillBase view = usingSkillList[i];
            // A view goes only when its own show is complete and its logic skill is dead. Until
            // then it is updated even if already complete, which Skill_5508 needs to start its
            // show again.
            if (view is not { progress: SkillBase.SkillProgress.Complete, logicSkill: { isAlive: false } skill })
            {
                view.CustomUpdate();
                continue;
            }

            usingSkillList.RemoveAt(i--);
            RecycleSkill(view);
            logicBattleSystem.RecycleLogicSkill(skill);
        }
    }

    static void RecycleSkill(SkillBase view)
    {
        skillEntityPool.Of(view.logicSkill.tableData.id).RecycleInstance(view);
        view.Clear();
    }

    static void ClearBullet()
    {
        // RecycleBullet must leave the list alone, since ForEach throws if the list changes during
        // the walk.
        usingBulletList.ForEach(RecycleBullet);
        usingBulletList.Clear();
    }

    static void ClearSkill()
    {
        skillOrder = 0;
        usingSkillList.ForEach(RecycleSkill);
        usingSkillList.Clear();
    }

    static void ResetShots()
    {
        // Forgets the views without returning them to their pools; ClearBullet and ClearSkill do
        // return them.
        usingBulletList.Clear();
        usingSkillList.Clear();
    }
}
