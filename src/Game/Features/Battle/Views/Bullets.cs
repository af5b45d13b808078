using System.Numerics;

namespace Ravok.Game;

/// <summary>Shows a bullet of the simulation. Its template's class says how it flies.</summary>
public class PVPBulletBase : Component
{
    /// <summary>The simulation aims at a building's ground; the shot is seen to hit its body.</summary>
    const float BodyHeight = 0.9f;

    public LogicBulletBase logicBullet = null!;

    protected Vector3 viewStartPos;
    long logicTimer;
    TrailRenderer? trailRenderer;

    public Vector3 Target => logicBullet is { canFollowTarget: true, Hitter.Kind: not CombatUnitEnum.Hero } or LogicBullet_1
        ? logicBullet.viewTargetPoistion + new Vector3(0, BodyHeight, 0)
        : logicBullet.viewTargetPoistion;

    /// <summary>The share of its flight that lies behind it.</summary>
    protected float Flown => Math.Clamp((float)logicBullet.timer / logicBullet.totalTime, 0, 1);

    public virtual void Initialize(LogicBulletBase logicBullet, Vector3 viewStartPos)
    {
        (this.logicBullet, this.viewStartPos, Transform.Position) = (logicBullet, viewStartPos, viewStartPos);
        FaceAlong(Target - viewStartPos);
        trailRenderer?.Clear();
    }

    public virtual void CustomUpdate()
    {
        if (!logicBullet.isAlive || logicBullet.timer <= logicTimer || logicBullet.timer >= logicBullet.totalTime) return;
        logicTimer = logicBullet.timer;
        MoveToTarget();
    }

    public virtual void Clear() => (logicBullet, viewStartPos, logicTimer) = (null!, Vector3.Zero, 0);

    protected override void OnCreated() => trailRenderer = Object.GetBelow<TrailRenderer>();

    protected virtual void MoveToTarget() { }

    protected void FaceAlong(Vector3 way) => Transform.LocalEuler = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));

    protected void FlyStraightTo(Vector3 end)
    {
        Transform.Position = Vectors.Lerp(viewStartPos, end, Flown);
        FaceAlong(end - Transform.Position);
    }
}

/// <summary>Flies straight.</summary>
public class PVPBulletType_1 : PVPBulletBase
{
    protected override void MoveToTarget() => FlyStraightTo(Target);
}

/// <summary>Flies in an arc: the faster, the higher.</summary>
public sealed class PVPBulletType_2 : PVPBulletBase
{
    protected override void MoveToTarget()
    {
        float flown = Flown, seconds = logicBullet.totalTime / 1000f;
        Vector3 place = Vectors.Lerp(viewStartPos, Target, flown) + Vector3.UnitY * ((float)logicBullet.speed * seconds * flown * (1 - flown));
        FaceAlong(place - Transform.Position);
        Transform.Position = place;
    }
}

/// <summary>Stays at the muzzle and plays its clip there.</summary>
public sealed class PVPBulletType_3 : PVPBulletBase
{
    public override void Initialize(LogicBulletBase logicBullet, Vector3 viewStartPos)
    {
        base.Initialize(logicBullet, viewStartPos);
        Object.GetBelow<PuppetRenderer>()?.Puppet.Restart("skill");
    }
}

/// <summary>A long arrow: it stops when its tip is there.</summary>
public sealed class PVPBullet_4101 : PVPBulletBase
{
    const float Length = 1.4f;

    protected override void MoveToTarget()
    {
        Vector3 way = (Target - viewStartPos) with { Z = 0 };
        if (way != Vector3.Zero) FlyStraightTo(Target - Vector3.Normalize(way) * Length);
    }
}

/// <summary>Flies through everybody in its way.</summary>
public sealed class PVPBullet_5405 : PVPBulletType_1
{
    int hitsShown;

    public override void CustomUpdate()
    {
        base.CustomUpdate();
        for (; hitsShown < (logicBullet as LogicBullet_1)?.attackedList.Count; hitsShown++)
        {
            BattleSystem.PlayBulletHitEffect(this, Transform.Position);
            BattleSystem.PlayBulletHitSoundEffect(this);
        }
    }

    public override void Clear()
    {
        base.Clear();
        hitsShown = 0;
    }
}
