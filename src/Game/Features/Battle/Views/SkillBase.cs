/*
 * Plays the view of one simulated skill as a state machine that runs through Start, Duration and
 * End to Complete. StartSkill needs logicSkill to be set; it hides the parts, works out the phase
 * lengths and enters the first phase that has puppets. After that CustomUpdate has to be called
 * regularly, since it alone adds time and moves the phases on. Subclasses override single steps
 * and share progress, skillTime and the phase lengths.
 */
namespace Ravok.Game;

/// <summary>Shows a skill of the simulation: three groups of puppets play in turn, together as long as the skill lasts.</summary>
public class SkillBase : Component
{
    protected const string AnimationName_SkillStart = "skill_start", AnimationName_SkillDuration = "skill_duration", AnimationName_SkillEnd = "skill_end";

    [Authored] public List<PuppetRenderer> startSkeleton = [], durationSkeleton = [], endSkeleton = [];

    public SkillProgress progress;
    public LogicSkillBase logicSkill = null!;

    /// <summary>Seconds: of each phase, and spent in the present one.</summary>
    protected double startTime, durationTime, endTime, skillTime;

    public enum SkillProgress { None, Start, Duration, End, Complete }

    public virtual void StartSkill(int order)
    {
        startTime = Prepare(startSkeleton, AnimationName_SkillStart, order);
        // Called only to hide the parts and set their order. The clip's length is ignored because
        // this phase loops and gets its length from the table.
        Prepare(durationSkeleton, AnimationName_SkillDuration, order);
        endTime = Prepare(endSkeleton, AnimationName_SkillEnd, order);
        SkillTableData row = logicSkill.tableData;
        // The middle phase fills what the start and end clips leave of the table's total. With 1 +
        // 5 + 1 s in the table and clips of 0.8 and 0.7 s it lasts 5.5 s. Clips longer than the
        // total make it negative, and the phase then ends on its first update.
        durationTime = row.skillDelayTime + row.skillDuration + row.disappearTime - startTime - endTime;
        Transform.Position = logicSkill.viewPositon;
        FightingSystem.PlaySkillDelaySound(this);
        if (startSkeleton.Count > 0) SkillStart();
        else AfterStart();
    }

    public virtual void CustomUpdate()
    {
        skillTime += Clock.Delta;
        switch (progress)
        {
            case SkillProgress.Start: UpdateSkillStart(); break;
            case SkillProgress.Duration: UpdateSkillDuration(); break;
            case SkillProgress.End: UpdateSkillEnd(); break;
        }
    }

    public virtual void Clear() => (logicSkill, progress) = (null!, SkillProgress.None);

    protected static MapObject? ViewOf(LogicMapObject? unit) => unit is null ? null : BattleSystem.GetMapObjectByIndex(unit.index);

    protected static void PlaySkeletonAnimation(PuppetRenderer skeleton, string animationName, bool loop)
    {
        skeleton.Object.Active = true;
        skeleton.Puppet.Restart(animationName, loop);
    }

    /// <summary>
    /// Time beyond the end of the old phase is dropped, not carried over: leaving a 1 s phase at
    /// 1.02 s starts the next one at 0.
    /// </summary>
    protected void Enter(SkillProgress phase) => (progress, skillTime) = (phase, 0);

    protected virtual void SkillStart() => Enter(SkillProgress.Start, startSkeleton, AnimationName_SkillStart);

    protected virtual void UpdateSkillStart()
    {
        if (skillTime < startTime) return;
        AfterStart();
        FightingSystem.PlaySkillReleasingSound(this);
    }

    protected virtual void SkillDuration() => Enter(SkillProgress.Duration, durationSkeleton, AnimationName_SkillDuration);

    protected virtual void UpdateSkillDuration()
    {
        if (skillTime >= durationTime) AfterDuration();
    }

    protected virtual void SkillEnd() => Enter(SkillProgress.End, endSkeleton, AnimationName_SkillEnd);

    protected virtual void UpdateSkillEnd()
    {
        if (skillTime >= endTime) SkillComplete();
    }

    /// <summary>
    /// Only marks the end. CustomUpdate has no case for Complete, so no further step runs.
    /// </summary>
    protected virtual void SkillComplete() => progress = SkillProgress.Complete;

    /// <summary>Hides the parts and tells how long the longest of them plays.</summary>
    static double Prepare(List<PuppetRenderer> parts, string clip, int order)
    {
        double longest = 0;
        foreach (PuppetRenderer part in parts)
        {
            (part.Object.Active, part.SortingOrder) = (false, order);
            // A puppet without data counts as 0, and an empty list gives 0, so such a phase takes
            // nothing from the duration.
            longest = Math.Max(longest, part.Data?.DurationOf(clip) ?? 0);
        }

        return longest;
    }

    void Enter(SkillProgress phase, List<PuppetRenderer> parts, string clip)
    {
        Enter(phase);
        foreach (PuppetRenderer part in parts) PlaySkeletonAnimation(part, clip, loop: phase == SkillProgress.Duration);
    }

    void AfterStart()
    {
        // Phases without puppets are passed over within the same call, so a skill with no parts at
        // all is Complete as soon as StartSkill returns.
        if (durationSkeleton.Count > 0) SkillDuration();
        else AfterDuration();
    }

    void AfterDuration()
    {
        if (endSkeleton.Count > 0) SkillEnd();
        else SkillComplete();
    }
}
