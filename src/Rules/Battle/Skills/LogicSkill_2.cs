namespace Ravok.Rules;

/// <summary>The releaser gets up again, with a share of its hit points.</summary>
public sealed class LogicSkill_2 : LogicSkillBase
{
    public override void SkillTakeEffect()
    {
        base.SkillTakeEffect();
        BattleUnitRuntimeData state = Releaser.runtimeData;
        state.hp = (int)(tableData.skillValue[0] * Releaser.staticData.maxHP);
        state.currentStatus = StatusName.Idle;
        if (Releaser.AffectedByFreeze()) state.affectedSkillList.Clear();
        Battle.AddCombatUnit(Releaser, newCombatUnit: false, addMapObject: true);
    }
}
