namespace Ravok.Rules;

/// <summary>The releaser dies and comes back as several of its kind. Values: their share of its hit points, their number.</summary>
public sealed class LogicSkill_3 : LogicSkillBase
{
    const float Scatter = 1.5f;

    public override int ValueCount => 2;

    public override void SkillDelay()
    {
        base.SkillDelay();
        if (!Releaser.IsDead) Battle.OnVictimDead(Releaser);
    }

    public override void SkillTakeEffect()
    {
        base.SkillTakeEffect();
        for (int i = 0; i < (int)tableData.skillValue[1]; i++)
        {
            BattleUnitRuntimeData copy = CallBeside(Releaser.id, Scatter).runtimeData;
            copy.hp = (int)(tableData.skillValue[0] * Releaser.staticData.maxHP);
            copy.releasedSkill = true;
        }
    }
}
