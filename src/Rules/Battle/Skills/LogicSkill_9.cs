using System.Numerics;

namespace Ravok.Rules;

/// <summary>A chain: it begins at the releaser's target and jumps to one more enemy with each effect.</summary>
public sealed class LogicSkill_9 : LogicSkillBase
{
    public readonly List<LogicMapObject> targetList = new(8);

    /// <summary>Where they stood in the scene when they were hit.</summary>
    public readonly List<Vector3> positionList = new(8);

    public override int ValueCount => 0;

    public override void SkillTakeEffect()
    {
        base.SkillTakeEffect();
        if (NextLink() is not { } target)
        {
            SkillDisappear();
            return;
        }

        targetList.Add(target);
        positionList.Add(new Vector3(target.runtimeData.ActualPosition, 0));
        Battle.OnVictimBloodLoss(Releaser, target, Releaser.GetSkillAttackPower(target));
    }

    public override void Clear()
    {
        base.Clear();
        targetList.Clear();
        positionList.Clear();
    }

    LogicMapObject? NextLink()
    {
        if (targetList.Count == 0) return Battle.GetOnceAttackRelateByAttacker(Releaser)?.mainTarget;
        foreach (LogicMapObject near in EnemiesAround(targetList[^1].runtimeData.calculatePos))
            if (near.Kind != CombatUnitEnum.Wall && !targetList.Contains(near)) return near;
        return null;
    }
}
