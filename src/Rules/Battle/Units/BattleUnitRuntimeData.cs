using System.Numerics;

namespace Ravok.Rules;

/// <summary>What the battle makes of a unit.</summary>
public sealed class BattleUnitRuntimeData
{
    public StatusName currentStatus;
    public int hp;

    /// <summary>The shield as it was last given, and what is left of it.</summary>
    public int maxShield, shield;

    /// <summary>A sentry tower: the monster on it; 0 for none.</summary>
    public int sentinelCreatureId;

    /// <summary>An attacker: its item in the army.</summary>
    public int attackIndex;

    /// <summary>A defender of the stored base: the cell it stands on.</summary>
    public Point bottomGrid;

    /// <summary>Where it is. Heights count double here, so that cells are square and all ways equally long.</summary>
    public Vector2 calculatePos;

    /// <summary>Strikes of the running attack.</summary>
    public int attackedNumber;

    /// <summary>Milliseconds.</summary>
    public long attackTimer, attackWaitTimer, warningTimer;

    /// <summary>It has released a skill.</summary>
    public bool releasedSkill;

    /// <summary>What it held at the start, and what it still holds.</summary>
    public int maxGold, remainGold, maxLotteryTicket, remainLotteryTicket;

    /// <summary>A defending monster walks here when it appears.</summary>
    public Vector2 nascentPosition;

    /// <summary>It has made that walk.</summary>
    public bool nascented;

    /// <summary>A skill has called it.</summary>
    public bool isSummons;

    /// <summary>Skills that it has released, and those that act on it.</summary>
    public readonly List<LogicSkillBase> releasingSkillList = new(8), affectedSkillList = new(8);

    /// <summary>Where it is in the scene.</summary>
    public Vector2 ActualPosition => LogicBattleSystem.ConvertCalculatePositionToActualPosition(calculatePos);

    /// <summary>The cell below it.</summary>
    public Point PointGrid => LogicBattleSystem.GetThePointByCalculatePosition(calculatePos);

    public bool HaveShield => shield > 0;

    public void Clear()
    {
        currentStatus = StatusName.Idle;
        bottomGrid = Point.zero;
        calculatePos = nascentPosition = Vector2.Zero;
        hp = maxShield = shield = sentinelCreatureId = attackIndex = attackedNumber = 0;
        maxGold = remainGold = maxLotteryTicket = remainLotteryTicket = 0;
        attackTimer = attackWaitTimer = warningTimer = 0;
        releasedSkill = nascented = isSummons = false;
        releasingSkillList.Clear();
        affectedSkillList.Clear();
    }
}
