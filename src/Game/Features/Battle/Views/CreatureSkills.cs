/*
 * Gives three creature skills their own pictures on top of the phases that SkillBase runs. Each
 * reads the state of its logic skill and shows what has been added since the last look: Skill_5505
 * draws a link per new victim, and Skill_5508 plays again for a new call. Skill_5506 only moves
 * its closing parts to where the skill stands. The counters are set in StartSkill because the
 * views are pooled and used again.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>Lightning that jumps from victim to victim, each link quieter than the one before.</summary>
public sealed class Skill_5505 : SkillBase
{
    const float FirstVolume = 0.8f, Quieter = 0.15f;

    /// <summary>Units that a link's picture spans.</summary>
    const float LinkLength = 2;
    static readonly Vector3 chest = new(0, 0.8f, 0);

    int links;

    public override void StartSkill(int order)
    {
        base.StartSkill(order);
        (links, durationTime) = (0, 0);
        // The phase lasts as long as all the links' clips together: three clips of 0.4 seconds
        // give 1.2. A link without data adds nothing.
        foreach (PuppetRenderer link in durationSkeleton) durationTime += link.Data?.DurationOf(AnimationName_SkillDuration) ?? 0;
    }

    protected override void SkillDuration() => Enter(SkillProgress.Duration);

    protected override void UpdateSkillDuration()
    {
        // The logic skill must be a LogicSkill_9, or the cast throws.
        List<Vector3> struck = ((LogicSkill_9)logicSkill).positionList;
        // The counter outlives the call, so each victim gets its link once, in the step in which
        // it first appears. Victims beyond the number of link renderers get none.
        for (; links < Math.Min(struck.Count, durationSkeleton.Count); links++)
        {
            // The first link starts at the caster's muzzle, or at the skill's own position if the
            // caster has no view; later ones start at the previous victim.
            Vector3 start = links > 0 ? struck[links - 1] + chest
                : ViewOf(logicSkill.Releaser) is { } caster ? BattleSystem.MuzzleOf(caster) : logicSkill.viewPositon + chest;
            Vector3 way = (struck[links] + chest - start) with { Z = 0 };
            Transform link = durationSkeleton[links].Transform;
            (link.Position, link.LocalEuler) = (start, new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X))));
            // The picture is stretched to the distance: 3 units give a scale of 1.5. The volume
            // falls from 0.8 to 0.65 and 0.5 over the first three links.
            link.LocalScale = new(way.Length() / LinkLength, 1.5f, 1);
            PlaySkeletonAnimation(durationSkeleton[links], AnimationName_SkillDuration, loop: false);
            SoundMgr.Instance?.Play(SoundDataEnum.sfx_battle_creature_bunny_hit)?.SetVolume(FirstVolume - links * Quieter);
        }

        base.UpdateSkillDuration();
    }
}

/// <summary>Frost where the shot has landed.</summary>
public sealed class Skill_5506 : SkillBase
{
    public override void StartSkill(int order)
    {
        base.StartSkill(order);
        foreach (PuppetRenderer part in endSkeleton) part.Transform.Position = Transform.Position;
    }
}

/// <summary>A call for helpers, shown again each time it is made.</summary>
public sealed class Skill_5508 : SkillBase
{
    int called;

    public override void StartSkill(int order)
    {
        base.StartSkill(order);
        // Helpers already listed at the start count as shown, so they don't set off a second show.
        called = NewestHelper;
    }

    public override void CustomUpdate()
    {
        base.CustomUpdate();
        // A call without delay is over within one step, so its helpers tell of it.
        if (progress != SkillProgress.Complete || (logicSkill.progress != Rules.SkillProgress.Delay && called == NewestHelper)) return;
        // Noted before the restart, so one new helper starts one show: after 41, a list that ends
        // in 42 plays it once more.
        called = NewestHelper;
        foreach (PuppetRenderer part in endSkeleton) part.Object.Active = false;
        SkillStart();
    }

    /// <summary>
    /// With no helpers listed it returns the remembered index, which compares as no change.
    /// </summary>
    int NewestHelper => logicSkill is LogicSkill_11 { summonsList: [.., var newest] } ? newest.index : called;

    protected override void SkillStart()
    {
        // Read again at each call, so a repeated show appears at the skill's present position.
        Transform.Position = logicSkill.viewPositon;
        base.SkillStart();
    }
}
