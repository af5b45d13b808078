using System.Numerics;

namespace Ravok.Rules;

/// <summary>A shot on its way. Its flight is a time fixed at the launch: nothing can get in between.</summary>
public class LogicBulletBase
{
    public int uniqueId;
    public BulletTableData tableData = null!;
    public LogicMapObject Shooter = null!;

    /// <summary>The unit aimed at; a piercing bullet has none.</summary>
    public LogicMapObject? Hitter;

    public double speed;
    public int damage;
    public bool canFollowTarget;

    /// <summary>In the battle's space.</summary>
    public Vector3 startPosition, targetPosition;

    /// <summary>In the scene: where it is seen to hit, and how far that is from the target's feet.</summary>
    public Vector3 viewTargetPoistion, offsetPosition;

    /// <summary>Milliseconds of the whole flight, and flown so far.</summary>
    public long totalTime, timer;

    /// <summary>It still flies; it has delivered its hit.</summary>
    public bool isAlive, isUsed;

    public virtual void Initialize()
    {
        uniqueId = Shooter.Battle.BulletUniqueId++;
        isAlive = true;
        totalTime = (long)(BattleMath.Distance(BattleMath.Flat(startPosition), BattleMath.Flat(targetPosition)) / speed * 1000);
    }

    public virtual void CustomUpdate(long timeDelta)
    {
        if (canFollowTarget) AimAt(Hitter!.runtimeData.calculatePos);
        if (timer < totalTime) timer += timeDelta;
        else isAlive = false;
    }

    public virtual void Clear()
    {
        uniqueId = damage = 0;
        speed = totalTime = timer = 0;
        Hitter = null;
        tableData = null!;
        offsetPosition = targetPosition = viewTargetPoistion = Vector3.Zero;
        canFollowTarget = isAlive = isUsed = false;
    }

    internal void AimAt(Vector2 place)
    {
        targetPosition = new Vector3(place, 0);
        viewTargetPoistion = new Vector3(LogicBattleSystem.ConvertCalculatePositionToActualPosition(place), 0) + offsetPosition;
    }
}
