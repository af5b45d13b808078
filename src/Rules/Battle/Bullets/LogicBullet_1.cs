using System.Numerics;

namespace Ravok.Rules;

/// <summary>The charged shot: it flies a straight line and hits everybody along it once.</summary>
public sealed class LogicBullet_1 : LogicBulletBase
{
    /// <summary>Times the shooter's plain attack.</summary>
    public double attackAddOn;

    public Vector3 currentPosition;
    public readonly HashSet<LogicMapObject> attackedList = new(32);

    public override void CustomUpdate(long timeDelta)
    {
        if (timer >= totalTime)
        {
            isAlive = false;
            return;
        }

        timer += timeDelta;
        currentPosition = startPosition + (targetPosition - startPosition) * Math.Clamp((float)timer / totalTime, 0, 1);

        // Its radius is the least distance as well: it hits with its rim.
        double radius = tableData.volumeRadius;
        foreach (LogicMapObject victim in Shooter.Battle.GetVictims(BattleMath.Flat(currentPosition), radius, radius, Shooter.IsAttack))
            if (attackedList.Add(victim))
                Shooter.Battle.OnVictimBloodLoss(Shooter, victim, (int)MathF.Floor((float)(attackAddOn * Shooter.GetGeneralAttackPower(victim))));
    }

    public override void Clear()
    {
        base.Clear();
        attackedList.Clear();
    }
}
