/*
 * Drives a unit's attack in steps of COMPUTE_DELTA_MILLISECOND, through handlers that run on
 * entering, updating and leaving a state. In a normal attack Attacking strikes once, then
 * AttackWait pauses and goes on to the state that DecideAfterAttack returns; rapid fire stays in
 * its own state and strikes again and again. Both go through Strike, which launches bullets or
 * deals the blow at once. Timers and the shot count live in the unit's runtimeData, targets and
 * path in onceAttackRelateDic, which must hold the unit before an update reads it.
 */
using System.Numerics;
using static Ravok.Rules.StatusName;

namespace Ravok.Rules;

// The attack, the pause after it, and rapid fire.
public sealed partial class LogicBattleSystem
{
    /// <summary>Rapid fire knows so many strengths.</summary>
    public const int MaximumDamageStack = 3;

    /// <summary>
    /// While CanReleaseSkill_10 holds, the blow itself does no harm, nor does it when the target is
    /// out of reach at the moment of the strike.
    /// </summary>
    public void ShortRangeAttack(LogicMapObject unit, LogicOnceAttackRelate attackRelate, int damage)
    {
        if (damage >= 1 && !unit.CanReleaseSkill_10() && unit.Reaches(attackRelate.mainTarget!)) OnVictimBloodLoss(unit, attackRelate.mainTarget!, damage);
    }

    public void LongRangeAttack(LogicMapObject unit, LogicOnceAttackRelate attackRelate, int damage)
    {
        // Must come before mainTarget is read below, so that the bullet flies at the target as it
        // stands after this call.
        CorrectTheTarget(unit);
        AddBullet(GetOneLogicBullet(unit, attackRelate.mainTarget!, damage));
        foreach (LogicMapObject other in attackRelate.secondaryTagret) AddBullet(GetOneLogicBullet(unit, other, damage));
    }

    internal void AttackingStatusEnter(LogicMapObject unit)
    {
        unit.CalculateAttackTime();
        ResetAttack(unit);
    }

    internal void AttackingStatusUpdate(LogicMapObject unit)
    {
        // The timer stands still in a frozen unit, so the attack later goes on from the same
        // point.
        if (unit.AffectedByFreeze()) return;
        BattleUnitRuntimeData state = unit.runtimeData;
        state.attackTimer += COMPUTE_DELTA_MILLISECOND;
        // The end is tested first, so the strike falls in the first step whose timer has reached
        // attackFowardTime but is still below attackTime.
        if (state.attackTimer >= unit.staticData.attackTime)
        {
            // A trap is spent by its one attack and dies without losing hit points first.
            if (unit.Kind == CombatUnitEnum.Trap) OnVictimDead(unit);
            else SwitchStatus(unit, AttackWait);
        }
        else if (state.attackTimer >= unit.staticData.attackFowardTime && state.attackedNumber < 1)
        {
            state.attackedNumber = 1;
            LogicOnceAttackRelate relate = onceAttackRelateDic[unit];
            host?.PlayAttackingSoundEffect(unit.id);
            Strike(unit, relate, unit.GetGeneralAttackPower(relate.mainTarget));
            TryTriggerSkill(unit, SkillTrigger.Strike);
        }
    }

    internal void AttackingStatusQuit(LogicMapObject unit)
    {
        if (!unit.CanReleaseSkill_10()) unit.RevertSkill_10();
    }

    internal void AttackWaitStatusEnter(LogicMapObject unit) => unit.runtimeData.attackWaitTimer = 0;

    internal void AttackWaitStatusUpdate(LogicMapObject unit)
    {
        if (unit.AffectedByFreeze()) return;
        unit.runtimeData.attackWaitTimer += COMPUTE_DELTA_MILLISECOND;
        if (unit.runtimeData.attackWaitTimer >= unit.staticData.attackWaitTime) SwitchStatus(unit, DecideAfterAttack(unit));
    }

    internal void HighFrequencyAttackStatusEnter(LogicMapObject unit) => AttackingStatusEnter(unit);

    internal void HighFrequencyAttackStatusUpdate(LogicMapObject unit)
    {
        if (unit.AffectedByFreeze()) return;
        LogicOnceAttackRelate relate = onceAttackRelateDic[unit];
        LogicMapObject target = relate.mainTarget!;

        // One who has just changed sides gets a last shot.
        if (!target.IsDead && target.IsAttack == unit.IsAttack) SwitchStatus(unit, Idle);
        if (target.IsDead || !unit.Reaches(target))
        {
            SwitchStatus(unit, Idle);
            return;
        }

        BattleUnitRuntimeData state = unit.runtimeData;
        // The timer is compared before it grows, so the first shot falls at 0; with an attackTime
        // of 200 the next come at 200 and 400. The test is for equality: attackTime must be a
        // multiple of the step, or the timer jumps over the mark.
        if (state.attackTimer == unit.staticData.attackTime * state.attackedNumber)
            Strike(unit, relate, (int)(RapidFireFactor(++state.attackedNumber, unit.staticData.damageStackIntervalTime) * unit.GetGeneralAttackPower(target)));
        state.attackTimer += COMPUTE_DELTA_MILLISECOND;
    }

    internal void HighFrequencyAttackStatusQuit(LogicMapObject unit) => ResetAttack(unit);

    static void ResetAttack(LogicMapObject unit) => (unit.runtimeData.attackTimer, unit.runtimeData.attackedNumber) = (0, 0);

    /// <summary>
    /// Shots count from 1. With 5 shots per stack and a constant of 12000, shots 1 to 5 get 1,
    /// shots 6 to 10 get 1.2, and all later ones 1.44, as the loop multiplies at most twice.
    /// </summary>
    double RapidFireFactor(int shot, int shotsPerStack)
    {
        double growth = Tables.Constant(Config.Define.Defense1010) / 10000.0, factor = 1;
        for (int stack = 1; stack < MaximumDamageStack && shot > stack * shotsPerStack; stack++) factor *= growth;
        return factor;
    }

    void Strike(LogicMapObject unit, LogicOnceAttackRelate relate, int damage)
    {
        if (unit.staticData.bulletId != 0) LongRangeAttack(unit, relate, damage);
        else ShortRangeAttack(unit, relate, damage);
    }

    /// <summary>The state in which the unit goes on, with a new target and path where it needs them.</summary>
    StatusName DecideAfterAttack(LogicMapObject unit)
    {
        LogicMapObject target = onceAttackRelateDic[unit].mainTarget!;
        if (IsLost(unit, target) || unit.AffectedByTaunt() is (var decoy, true) && decoy != target) return Idle;
        if (unit.IsAttack && target.Kind == CombatUnitEnum.Wall)
        {
            // Somebody may have broken through elsewhere meanwhile.
            (LogicMapObject? better, List<Vector2> path) = GetTargetForAttacker(unit);
            // If the search finds nothing or the same wall, the old target and path stay.
            if (better is not null && better != target) Pursue(unit, better, path);
            return MoveToAttack;
        }

        if (unit.Reaches(target)) return Attacking;
        if (!unit.IsAttack) return unit.Kind == CombatUnitEnum.Hero ? MoveToAttack : Idle;
        // Only a creature can have walked away, so for other targets the stored path still serves.
        if (target.Kind == CombatUnitEnum.Hero) PursueAgain(unit, target);
        return MoveToAttack;
    }
}
