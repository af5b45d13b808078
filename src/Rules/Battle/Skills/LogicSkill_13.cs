/*
 * Picks the first enemy of low enough level during the delay, brings it over when the skill takes
 * effect, and then stays in the fading phase until that unit is dead.
 */
namespace Ravok.Rules;

/// <summary>Wins the nearest enemy over for the rest of its life. Value: the highest level that it can win.</summary>
public sealed class LogicSkill_13 : LogicSkillBase
{
    public LogicMapObject? target;

    public override void SkillDelay()
    {
        base.SkillDelay();
        foreach (LogicMapObject near in EnemiesAround(Place))
            if (target is null && CanWinOver(tableData, near)) target = near;
    }

    public override void SkillTakeEffect()
    {
        base.SkillTakeEffect();
        // By now the target may be missing, dead or already on the releaser's side; then nothing
        // changes hands.
        if (target is not { IsDead: false } || target.IsAttack == Releaser.IsAttack) return;
        Battle.SquadChange(target);
        target.runtimeData.affectedSkillList.Add(this);
        target.runtimeData.nascented = true;
    }

    public override void SkillDisappear() => progress = SkillProgress.Disappear;

    public override void UpdateSkillDisappear(long timeDelta)
    {
        // Without a target the skill ends at its first update in this phase.
        if (target is not { IsDead: false }) SkillFinish();
    }

    public override void Clear()
    {
        base.Clear();
        target = null;
    }

    /// <summary>
    /// The last two digits of the id count: 1207 gives 7, so a value of 7 wins it and 6 does not.
    /// </summary>
    internal static bool CanWinOver(SkillTableData row, LogicMapObject unit) => unit.id % 100 <= (int)row.skillValue[0];
}
