/*
 * Fills the unit's static data from table rows, with one overload for each type of row. The object
 * row gives id, level and kind; the others give the fighting values, with seconds turned into
 * milliseconds. A row leaves alone what it does not set, so values of an earlier row stay until
 * Clear.
 */
namespace Ravok.Rules;

// What a unit takes over from its table rows. A later row overwrites what an earlier one has set.
public sealed partial class LogicMapObject
{
    internal int Level { get; private set; }

    /// <summary>
    /// Null until a monster row is taken over; CalculateMonsterKey relies on it.
    /// </summary>
    internal MonsterTableData? MonsterRow { get; private set; }

    public void SetLogicMapObjectData(MapObjectTableData row)
    {
        id = row.id;
        Level = row.level;
        // The kind later picks the entry in an opponent's power lists and the digest in
        // CalculateKey.
        staticData.combatUnitEnum = (CombatUnitEnum)row.defensiveType;
    }

    public void SetLogicMapObjectData(MonsterTableData row)
    {
        MonsterRow = row;
        BattleUnitStaticData unit = staticData;
        unit.maxHP = row.bloodVolume;
        unit.volumeRadius = row.volumeRadius;
        unit.viewRadius = row.viewRadius;
        unit.moveSpeed = row.moveSpeed;
        unit.attackPriority = row.attackPriority;
        unit.animationPriority = row.specialPerformance;
        // The row's attackPower is the power of skills; plain attacks take basicAttackPower.
        unit.skillPower = row.attackPower;
        unit.generalPower = row.basicAttackPower;
        unit.maxAttackDistance = row.attackDistance;
        unit.attackTarget = row.attackTarget;
        unit.bulletCD = Milliseconds(row.bulletCd);
        // The general value is kept apart from the one in use, because PrepareSkill_10 overwrites
        // the latter and RevertSkill_10 restores it from the former.
        unit.generalPowerAnimationTime = unit.attackAnimationTime = Milliseconds(row.originalAttackAnimationDuration);
        unit.generalPowerForwardTime = unit.attackFowardTime = Milliseconds(row.attackForward);
        unit.skillAnimationTime = Milliseconds(row.originalSkillAnimationDuration);
        unit.skillForwardTime = Milliseconds(row.SkillForward);
        unit.skillList = row.skillId;
        unit.bulletId = row.pvpBulletId;
        unit.bulletSpeed = row.bulletSpeed;
        unit.bulletCanFollowTarget = row.canFollowAim;
    }

    public void SetLogicMapObjectData(TowerTableData row)
    {
        BattleUnitStaticData unit = staticData;
        unit.maxHP = row.bloodVolume;
        unit.volumeRadius = row.volumeRadius;
        unit.attackPriority = row.attackPriority;
        unit.skillPower = row.attackPower;
        unit.generalPower = row.basicAttackPower;
        unit.maxAttackDistance = row.attackDistance;
        // The monster, trap and house overloads leave this inner limit alone, so after Clear it is
        // 0 for their units.
        unit.minAttackDistance = row.innerRadius;
        unit.attackTarget = row.attackTarget;
        unit.damageStackIntervalTime = row.damageStackIntervalTime;
        unit.bulletCD = Milliseconds(row.bulletCd);
        unit.generalPowerAnimationTime = unit.attackAnimationTime = Milliseconds(row.originalAnimationDuration);
        unit.generalPowerForwardTime = unit.attackFowardTime = Milliseconds(row.attackForward);
        unit.skillList = row.skillId;
        unit.bulletId = row.bulletId;
        unit.bulletSpeed = row.bulletSpeed;
        unit.bulletCanFollowTarget = row.canFollowAim;
        unit.highFrequencyAttack = row.highFrequencyAttack;
    }

    public void SetLogicMapObjectData(TrapTableData row)
    {
        BattleUnitStaticData unit = staticData;
        unit.volumeRadius = row.volumeRadius;
        unit.skillPower = row.attackPower;
        // The animation's length also serves as the time from one strike to the next.
        unit.bulletCD = unit.generalPowerAnimationTime = Milliseconds(row.animationTime);
        unit.generalPowerForwardTime = Milliseconds(row.effectiveTime);
        unit.skillList = row.skillId;
        unit.triggerTime = Milliseconds(row.triggerTime);
        unit.triggerRange = row.triggerRange;
    }

    /// <summary>
    /// Sets no power lists, so PowerAgainst yields 0 for a unit that has taken over no other
    /// fighting row.
    /// </summary>
    public void SetLogicMapObjectData(HouseTableData row)
    {
        staticData.maxHP = row.bloodVolume;
        staticData.volumeRadius = row.volumeRadius;
    }

    /// <summary>
    /// Cuts off fractions of a millisecond: 1.2345 seconds give 1234.
    /// </summary>
    static long Milliseconds(double seconds) => (long)(seconds * 1000);
}
