/*
 * Reads a unit's state from its two skill lists: affectedSkillList tells what acts on it,
 * releasingSkillList what it has released. Nothing is cached, so freeze, shield and taunt hold
 * just as long as their skill stays in the list.
 */
namespace Ravok.Rules;

// What skills do to a unit, and what becomes of its own.
public sealed partial class LogicMapObject
{
    public bool AffectedByFreeze() => runtimeData.affectedSkillList.Count > 0 && Last<LogicSkill_7>(runtimeData.affectedSkillList) is not null;

    public (LogicSkill_4210? Skill, bool Shielded) AffectedByShield() =>
        Last<LogicSkill_4210>(runtimeData.affectedSkillList) is { } shield ? (shield, true) : (null, false);

    public (LogicMapObject? Decoy, bool Taunted) AffectedByTaunt() =>
        Last<LogicSkill_12>(runtimeData.affectedSkillList) is { } taunt ? (taunt.summons, true) : (null, false);

    /// <summary>The next strike is the charged one.</summary>
    public bool CanReleaseSkill_10() => Released<LogicSkill_10>() is { CanReleaseSkill: true };

    /// <summary>
    /// Swaps only the times in use; the general ones stay untouched for RevertSkill_10.
    /// </summary>
    public void PrepareSkill_10() =>
        (staticData.attackAnimationTime, staticData.attackFowardTime) = (staticData.skillAnimationTime, staticData.skillForwardTime);

    public void RevertSkill_10() =>
        (staticData.attackAnimationTime, staticData.attackFowardTime) = (staticData.generalPowerAnimationTime, staticData.generalPowerForwardTime);

    /// <summary>Ends the skills that cannot go on without it.</summary>
    public void OnDead()
    {
        // SkillFinish must not add to or remove from this list, or the loop throws.
        foreach (LogicSkillBase skill in runtimeData.releasingSkillList)
        {
            // Skills without disappearControl are left running after the death.
            if (!skill.tableData.disappearControl) continue;
            skill.SkillFinish();
            skill.isAlive = false;
        }
    }

    internal T? Released<T>() where T : LogicSkillBase => Last<T>(runtimeData.releasingSkillList);

    static T? Last<T>(List<LogicSkillBase> skills) where T : LogicSkillBase
    {
        // Searches from the end, so that the skill added last wins when several of one type are
        // present.
        for (int i = skills.Count - 1; i >= 0; i--)
            if (skills[i] is T skill) return skill;
        return null;
    }
}
