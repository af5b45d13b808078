namespace Ravok.Rules;

/// <summary>One blow on the enemy that was nearest when the skill began.</summary>
public sealed class LogicSkill_14 : LogicSkillBase
{
    public LogicMapObject? target;

    public override void SkillDelay()
    {
        base.SkillDelay();
        target = EnemiesAround(Releaser.runtimeData.calculatePos) is [var nearest, ..] ? nearest : null;
    }

    public override void SkillTakeEffect()
    {
        base.SkillTakeEffect();
        if (target is not null) Battle.OnVictimBloodLoss(Releaser, target, PowerAgainst(target));
    }

    public override void Clear()
    {
        base.Clear();
        target = null;
    }
}
