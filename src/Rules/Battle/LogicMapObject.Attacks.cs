namespace Ravok.Rules;

// Strikes and what makes them special.
public sealed partial class LogicMapObject
{
    /// <summary>How long the next attack and the pause after it last: together they fill the time between two strikes.</summary>
    public void CalculateAttackTime()
    {
        if (staticData.bulletCD > staticData.attackAnimationTime)
        {
            staticData.attackTime = staticData.generalPowerAnimationTime;
            staticData.attackWaitTime = staticData.bulletCD - staticData.attackAnimationTime;
        }
        else
        {
            staticData.attackTime = staticData.bulletCD;
        }
    }

    /// <summary>The next strike is the charged one.</summary>
    public bool CanReleaseSkill_10()
    {
        foreach (LogicSkillBase skill in runtimeData.releasingSkillList)
            if (skill is LogicSkill_10 { CanReleaseSkill: true }) return true;
        return false;
    }
}
