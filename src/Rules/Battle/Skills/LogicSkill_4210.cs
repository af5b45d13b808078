/*
 * Collects the allies in range during the delay, then gives each a shield sized by PowerAgainst,
 * and fades once none of them has any shield left. An ally is entered both in targetList and in
 * its own affectedSkillList, so a takeover by a higher skill has to clear both entries.
 */
namespace Ravok.Rules;

/// <summary>Shields the buildings around it, once, and lasts as long as one of its shields. Of two such skills the higher row holds.</summary>
public sealed class LogicSkill_4210 : LogicSkillBase
{
    public readonly List<LogicMapObject> targetList = new(32);

    public override void SkillDelay()
    {
        base.SkillDelay();
        // Asking for the enemies of the other side yields the releaser's own side.
        foreach (LogicMapObject ally in Battle.GetEnemyUnitWithinRange(Place, tableData.skillRange, 0, offensive: !Releaser.IsAttack))
        {
            if (ally.Kind is CombatUnitEnum.Sentry or CombatUnitEnum.Hero or CombatUnitEnum.Wall) continue;
            if (ally.AffectedByShield().Skill is { } older)
            {
                // On equal ids the older shield stays.
                if (older.tableData.id >= tableData.id) continue;
                ally.runtimeData.affectedSkillList.Remove(older);
                older.targetList.Remove(ally);
            }

            targetList.Add(ally);
            ally.runtimeData.affectedSkillList.Add(this);
        }
    }

    public override void ReleaseSkill()
    {
        progress = SkillProgress.Releasing;
        SkillTakeEffect();
    }

    public override void SkillTakeEffect()
    {
        base.SkillTakeEffect();
        foreach (LogicMapObject ally in targetList) ally.runtimeData.shield = ally.runtimeData.maxShield = PowerAgainst(ally);
    }

    public override void UpdateSkillRelease(long timeDelta)
    {
        // With no targets at all the skill fades at its first update.
        if (!targetList.Exists(static ally => ally.runtimeData.HaveShield)) SkillDisappear();
    }

    public override void Clear()
    {
        base.Clear();
        targetList.Clear();
    }
}
