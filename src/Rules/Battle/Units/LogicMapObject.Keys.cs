/*
 * Boils a unit's static values down to one number and then mixes in random and operate.
 * CalculateKey chooses the sum by kind: one for traps, one for heroes, and the tower sum for
 * everything else. The sums run in double and are cut to a whole number only at the end, so
 * regrouping or reordering terms can change the result by rounding.
 */
namespace Ravok.Rules;

// Digests of a unit's table values. The order of the sums is part of the protocol.
public sealed partial class LogicMapObject
{
    /// <summary>
    /// With a key of 5, operate 2 and random 3, a trap gives 20 - 3 = 17, a hero 1 + 3 = 4 and
    /// others 20 * 3 = 60. Overflow wraps around instead of throwing.
    /// </summary>
    public long CalculateKey(int random, int operate) => unchecked(Kind switch
    {
        CombatUnitEnum.Trap => (CalculateTrapKey() << operate) - random,
        CombatUnitEnum.Hero => (CalculateMonsterKey() >> operate) + random,
        _ => (CalculateTowerKey() << operate) * random,
    });

    /// <summary>
    /// Needs a monster row to have been taken over before, as MonsterRow is null until then.
    /// </summary>
    public long CalculateMonsterKey()
    {
        (BattleUnitStaticData unit, MonsterTableData row) = (staticData, MonsterRow!);
        double key = (double)unit.attackPriority - row.monsterStrength + row.monsterPower + row.soldierNumber - unit.maxHP;
        key = Add(Add(key, unit.generalPower), unit.skillPower);
        key = key * Seconds(unit.bulletCD) - Seconds(unit.generalPowerAnimationTime) - Seconds(unit.generalPowerForwardTime)
            + Seconds(unit.skillAnimationTime) - Seconds(unit.skillForwardTime) + unit.moveSpeed + unit.maxAttackDistance;
        key = key * row.classification + unit.attackTarget - unit.bulletSpeed + Bit(unit.bulletCanFollowTarget);
        // Skill ids are subtracted here and for traps, but added for towers.
        key = Add(key * unit.viewRadius - unit.volumeRadius + unit.bulletId, unit.skillList, sign: -1);
        foreach (double cost in row.wallBeatingConsumption ?? []) key -= cost;
        return (long)(key + row.giftStrength);
    }

    public long CalculateTrapKey()
    {
        BattleUnitStaticData unit = staticData;
        double key = Add(unit.triggerRange, unit.skillPower) + Seconds(unit.generalPowerAnimationTime) - Seconds(unit.generalPowerForwardTime);
        return (long)Add(key * unit.volumeRadius, unit.skillList, sign: -1);
    }

    public long CalculateTowerKey()
    {
        BattleUnitStaticData unit = staticData;
        double key = Add(Add(unit.maxAttackDistance - unit.minAttackDistance, unit.generalPower), unit.skillPower);
        // An interval of 0 wipes out the distances, powers and flags summed so far and leaves only
        // attackTarget.
        key = (key - Bit(unit.highFrequencyAttack) + Bit(unit.bulletCanFollowTarget)) * unit.damageStackIntervalTime + unit.attackTarget;
        key = key * Seconds(unit.bulletCD) - Seconds(unit.generalPowerAnimationTime) - Seconds(unit.generalPowerForwardTime);
        key = key * unit.volumeRadius + unit.attackPriority + unit.bulletSpeed - unit.bulletId - unit.maxHP;
        return (long)Add(key, unit.skillList);
    }

    /// <summary>
    /// A missing list adds nothing.
    /// </summary>
    static double Add(double key, IReadOnlyList<int>? entries, int sign = 1)
    {
        foreach (int entry in entries ?? []) key += sign * (double)entry;
        return key;
    }

    static double Seconds(long milliseconds) => milliseconds / 1000.0;

    static int Bit(bool flag) => flag ? 1 : 0;
}
