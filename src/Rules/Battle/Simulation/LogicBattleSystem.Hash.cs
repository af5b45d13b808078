/*
 * Folds the state of the battle into one 64-bit number, so that two runs can be compared step by
 * step. StateHash feeds a StateHasher with the clock, the random generator, the score, units,
 * attack records, bullets and skills. The order of the numbers counts, so both runs must keep
 * their lists in the same order.
 */
using System.Numerics;

namespace Ravok.Rules;

// The whole state in one number.
public sealed partial class LogicBattleSystem
{
    /// <summary>Equal between two steps of two runs if they have gone the same way. What only the scene decides, like when it recycles, is left out.</summary>
    public ulong StateHash()
    {
        StateHasher hash = new();
        BattleOutputData score = OutputData;
        hash.Add(battleTimer, clientRandom.Previous, attackerIndex, defenderIndex, inputDatasFrame.Count);
        hash.Add(score.destructedHp, score.lootedGold, score.lootedLotteryTicket, score.StarRating, Bit(score.defensiveUsedReinforce));
        foreach (LogicMapObject unit in attackerList) HashUnit(ref hash, unit);
        foreach (LogicMapObject unit in defenderList) HashUnit(ref hash, unit);
        foreach (LogicOnceAttackRelate relate in onceAttackRelateDic.Values)
        {
            // Stands for no target with -1.
            hash.Add(relate.attacker.index, relate.mainTarget?.index ?? -1);
            foreach (Vector2 point in relate.pathList) hash.Add(Bits(point));
            foreach (LogicMapObject other in relate.secondaryTagret) hash.Add(other.index);
        }

        foreach (LogicBulletBase bullet in bulletList)
            if (bullet.isAlive)
                hash.Add(bullet.Shooter.index, bullet.damage, bullet.timer, bullet.totalTime, Bits(BattleMath.Flat(bullet.targetPosition)));
        foreach (LogicSkillBase skill in logicSkillList)
        {
            if (!skill.isAlive) continue;
            // The cast drops any fraction of the progress, so smaller differences don't show here.
            hash.Add(skill.tableData.id, skill.Releaser.index, (long)skill.progress, Bits(BattleMath.Flat(skill.calculatePosition)));
            hash.Add(skill.delayTimer, skill.durationTimer, skill.effectTimer, skill.disappearTimer, (skill as LogicSkill_10)?.CumulativeCount ?? 0);
        }

        return hash.Value;
    }

    /// <summary>
    /// The hasher is a struct and goes by reference; a copy would lose what is added here.
    /// </summary>
    static void HashUnit(ref StateHasher hash, LogicMapObject unit)
    {
        BattleUnitRuntimeData state = unit.runtimeData;
        hash.Add(unit.index, unit.id, state.hp, state.affectedSkillList.Count);
        // For a wall only the numbers above count.
        if (unit.Kind == CombatUnitEnum.Wall) return;
        hash.Add((long)state.currentStatus, state.shield, state.remainGold, Bits(state.calculatePos), Bits(state.nascentPosition));
        hash.Add(state.attackTimer, state.attackWaitTimer, state.warningTimer, state.attackedNumber, Bit(state.releasedSkill), Bit(state.nascented));
    }

    static long Bit(bool flag) => flag ? 1 : 0;

    /// <summary>
    /// X fills the upper 32 bits and Y the lower, as raw bits without rounding: (1, 2) gives
    /// 0x3F80000040000000. Even 0 and -0 differ.
    /// </summary>
    static long Bits(Vector2 place) => (long)BitConverter.SingleToUInt32Bits(place.X) << 32 | BitConverter.SingleToUInt32Bits(place.Y);

    /// <summary>The same in every process, unlike the library's.</summary>
    struct StateHasher
    {
        public ulong Value { get; private set; }

        public void Add(params ReadOnlySpan<long> numbers)
        {
            // The rotation makes the order matter, and the added 1 lets zeros count: a first 0
            // turns the value from 0 to 1. The product is meant to wrap around at 64 bits.
            foreach (long number in numbers) Value = (BitOperations.RotateLeft(Value, 29) ^ (ulong)number) * 0x9E3779B97F4A7C15 + 1;
        }
    }
}
