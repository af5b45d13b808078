namespace Ravok.Rules;

/// <summary>Calls creatures to the releaser's side. Values: their number, their id.</summary>
public sealed class LogicSkill_4 : LogicSkillBase
{
    const float Scatter = 3;

    public override int ValueCount => 2;

    public override void SkillTakeEffect()
    {
        base.SkillTakeEffect();
        for (int i = 0; i < (int)tableData.skillValue[0]; i++) CallBeside((int)tableData.skillValue[1], Scatter);
    }
}
