namespace Ravok.Rules;

/// <summary>What a unit brings into battle by its table rows. Times in milliseconds; radii and distances in cells.</summary>
public sealed class BattleUnitStaticData
{
    public CombatUnitEnum combatUnitEnum;
    public int maxHP;
    public double volumeRadius, viewRadius, moveSpeed;

    /// <summary>Power by the target's kind, shared with the table row: of skills, and of plain attacks.</summary>
    public IReadOnlyList<int>? skillPower, generalPower;

    /// <summary>The kinds it goes for first.</summary>
    public int attackPriority;

    /// <summary>The kinds against which it plays its second attack.</summary>
    public int animationPriority;

    public double maxAttackDistance, minAttackDistance;

    /// <summary>How many one attack hits.</summary>
    public int attackTarget;

    /// <summary>Rapid fire grows stronger after so many hits.</summary>
    public int damageStackIntervalTime;

    /// <summary>Of the attack in use: its length, that of its animation, the pause after it, and when it strikes.</summary>
    public long attackTime, attackAnimationTime, attackWaitTime, attackFowardTime;

    /// <summary>Fires rapidly.</summary>
    public bool highFrequencyAttack;

    public IReadOnlyList<int>? skillList;

    /// <summary>From one strike to the next.</summary>
    public long bulletCD;

    /// <summary>Length and moment of the strike, of plain and of charged attacks.</summary>
    public long generalPowerAnimationTime, generalPowerForwardTime, skillAnimationTime, skillForwardTime;

    public int bulletId;
    public double bulletSpeed;
    public bool bulletCanFollowTarget;

    /// <summary>A trap: how long its fuse burns, and how near sets it off.</summary>
    public long triggerTime;

    /// <inheritdoc cref="triggerTime"/>
    public double triggerRange;

    public void Clear()
    {
        combatUnitEnum = CombatUnitEnum.None;
        skillPower = generalPower = skillList = null;
        maxHP = attackPriority = animationPriority = attackTarget = damageStackIntervalTime = bulletId = 0;
        volumeRadius = viewRadius = moveSpeed = maxAttackDistance = minAttackDistance = bulletSpeed = triggerRange = 0;
        attackTime = attackAnimationTime = attackWaitTime = attackFowardTime = bulletCD = triggerTime = 0;
        generalPowerAnimationTime = generalPowerForwardTime = skillAnimationTime = skillForwardTime = 0;
        highFrequencyAttack = bulletCanFollowTarget = false;
    }
}
