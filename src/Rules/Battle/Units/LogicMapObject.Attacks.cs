using System.Numerics;

namespace Ravok.Rules;

// Strikes: how often, how hard, how far.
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

    public int GetGeneralAttackPower(LogicMapObject? target) => PowerAgainst(staticData.generalPower, target);

    public int GetSkillAttackPower(LogicMapObject? target) => PowerAgainst(staticData.skillPower, target);

    /// <summary>Whether it could strike the target from there.</summary>
    internal bool Reaches(LogicMapObject target, Vector2 from) => LogicBattleSystem.IsInAttackRange(
        staticData.maxAttackDistance, staticData.minAttackDistance, from, target.staticData.volumeRadius, target.runtimeData.calculatePos);

    internal bool Reaches(LogicMapObject target) => Reaches(target, runtimeData.calculatePos);

    /// <summary>Powers stand in the order of the kinds' bits.</summary>
    static int PowerAgainst(IReadOnlyList<int>? powers, LogicMapObject? target)
    {
        if (powers is null || target is null) return 0;
        uint kind = (uint)target.Kind;
        int place = BitOperations.Log2(kind);
        return BitOperations.PopCount(kind) <= 1 && place < powers.Count ? powers[place] : 0;
    }
}
