using System.Numerics;

namespace Ravok.Rules;

// Bullets from launch to hit.
public sealed partial class LogicBattleSystem
{
    readonly List<LogicBulletBase> bulletList = [];
    readonly BattlePool<LogicBulletBase> bulletPool = new(() => new LogicBulletBase()), piercingBulletPool = new(() => new LogicBullet_1());

    /// <summary>Counts on from battle to battle.</summary>
    internal int BulletUniqueId;

    /// <summary>In the order of their launch, until they are recycled.</summary>
    public IReadOnlyList<LogicBulletBase> Bullets => bulletList;

    public LogicBulletBase GetOneLogicBullet(LogicMapObject attacker, LogicMapObject victim, int damage)
    {
        LogicBulletBase bullet = Load(bulletPool.Take(), attacker, attacker.staticData.bulletId);
        bullet.Hitter = victim;
        bullet.damage = damage;
        if (host is not null && victim.Kind == CombatUnitEnum.Hero)
            bullet.offsetPosition = host.GetMapObjectOffset(victim.id) * bullet.tableData.hitPointOffset;
        bullet.AimAt(victim.runtimeData.calculatePos);
        bullet.Initialize();
        return bullet;
    }

    public void AddBullet(LogicBulletBase bullet)
    {
        bulletList.Add(bullet);
        currentFrameOutputData.addBullets.Add(bullet);
    }

    /// <summary>For a bullet that has landed. It will fly again as another: keep no reference.</summary>
    public void RecycleLogicBullet(LogicBulletBase bullet)
    {
        if (bulletList.Remove(bullet)) PutAway(bullet);
    }

    /// <summary>A bullet that doesn't follow its target harms only through the skills that it sets off.</summary>
    public void LogicBulletHitTarget(LogicBulletBase bullet)
    {
        bullet.isUsed = true;
        if (bullet is { canFollowTarget: true, damage: > 0 }) OnVictimBloodLoss(bullet.Shooter, bullet.Hitter!, bullet.damage);
        TryTriggerSkill_4(bullet.Shooter, bullet);
    }

    internal void FirePiercingBullet(LogicMapObject shooter, int bulletId, Vector2 end, double attackAddOn)
    {
        var bullet = (LogicBullet_1)Load(piercingBulletPool.Take(), shooter, bulletId);
        bullet.attackAddOn = attackAddOn;
        bullet.AimAt(end);
        bullet.Initialize();
        AddBullet(bullet);
    }

    LogicBulletBase Load(LogicBulletBase bullet, LogicMapObject shooter, int bulletId)
    {
        bullet.tableData = Tables.Need<BulletTableData>(bulletId);
        bullet.Shooter = shooter;
        bullet.speed = shooter.staticData.bulletSpeed;
        bullet.canFollowTarget = shooter.staticData.bulletCanFollowTarget;
        bullet.startPosition = new Vector3(shooter.runtimeData.calculatePos, 0);
        return bullet;
    }

    void BulletCompute()
    {
        // By index: a hit may set off a skill that shoots.
        for (int i = 0; i < bulletList.Count; i++)
        {
            LogicBulletBase bullet = bulletList[i];
            bullet.CustomUpdate(COMPUTE_DELTA_MILLISECOND);
            if (bullet is { isAlive: false, isUsed: false }) LogicBulletHitTarget(bullet);
        }
    }

    void PutAway(LogicBulletBase bullet)
    {
        bullet.Clear();
        (bullet is LogicBullet_1 ? piercingBulletPool : bulletPool).Return(bullet);
    }

    void ClearBullet()
    {
        foreach (LogicBulletBase bullet in bulletList) PutAway(bullet);
        bulletList.Clear();
    }
}
