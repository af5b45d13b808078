/*
 * Fills the combat fields from the monster, tower, trap and house tables, each looked up by the
 * object's Id. InitializeBattleData chooses the rows, and small helpers shared between the kinds
 * copy them, narrowing doubles to floats and turning missing texts and lists into empty ones.
 * IsMonster and CombatUnitType must be set before it runs. The trap step only stores its row and
 * copies no values from it.
 */
namespace Ravok.Game;

// What the object is as a unit of the defence base and of battles.
public sealed partial class MapObjectGameData
{
    public MonsterTableData? MonsterTableData { get; private set; }
    public TowerTableData? TowerTableData { get; private set; }
    public TrapTableData? TrapTableData { get; private set; }
    public HouseTableData? BaseCampTableData { get; private set; }

    public int shield, currentHp, maxHp;

    /// <summary>Sounds and effects by their rows and names.</summary>
    public int lineupSoundEffect, attackForwardSoundEffect, attackingSoundEffect, beAttackingSoundEffect, deathSoundEffect;
    public string attackingParticleEffect = "", beAttackingParticleEffect = "";
    public string[] deathParticleEffect = [];
    public ItemRate[] deathOutput = [];

    public float MoveSpeed { get; set; }

    /// <summary>Seconds before the hit.</summary>
    public float AttackForwardTime { get; set; }

    /// <summary>Seconds of one attack.</summary>
    public float AttackTime { get; set; }
    public float AttackAnimationTime { get; set; }

    /// <summary>Seconds from the end of the animation to the next attack.</summary>
    public float AttackWaitTime { get; set; }
    public float AttackDistance { get; set; }
    public float BulletSpeed { get; set; }
    public int BulletId { get; set; }
    public float VolumeRadius { get; set; }

    void InitializeBattleData()
    {
        // InitializeKind sets IsMonster only when the monster table has a row for this Id, so the
        // row is taken as present.
        if (IsMonster) InitializeMonster(MonsterTableData = TableDataMgr.GetSingleMonsterTableData(Id)!);
        // The tests do not exclude each other: an Id that passes several runs each step in turn,
        // and the later one overwrites shared fields such as maxHp.
        if (TableDataMgr.TryGetSingleTowerTableData(Id, out TowerTableData? tower)) InitializeTower(TowerTableData = tower);
        if (CombatUnitType == CombatUnitEnum.Trap) TrapTableData = TableDataMgr.GetSingleTrapTableData(Id);
        if (CombatUnitType == CombatUnitEnum.Basecamp && TableDataMgr.TryGetSingleHouseTableData(Id, out HouseTableData? house))
            InitializeBaseCamp(BaseCampTableData = house);
    }

    void InitializeMonster(MonsterTableData row)
    {
        MoveSpeed = (float)row.moveSpeed;
        InitializeAttack(row.bulletCd, row.originalAttackAnimationDuration, row.attackForward, row.attackDistance);
        InitializeBullet(row.houseBulletId, row.bulletSpeed);
        InitializeBody(row.bloodVolume, row.volumeRadius);
        InitializeEffects(row.attackEffect, row.beAttackedEffect, row.deathEffect, row.beAttackedSound);
        lineupSoundEffect = row.dismountSound;
        attackForwardSoundEffect = row.forwardSound;
        attackingSoundEffect = row.attackSound;
    }

    void InitializeTower(TowerTableData row)
    {
        InitializeAttack(row.bulletCd, row.originalAnimationDuration, row.attackForward, row.attackDistance);
        InitializeBullet(row.houseBulletId, row.bulletSpeed);
        InitializeBody(row.bloodVolume, row.volumeRadius);
        InitializeEffects(row.attackEffect, row.beAttackedEffect, row.deathEffect, row.beAttackedSound);
        attackForwardSoundEffect = row.forwardSound;
        attackingSoundEffect = row.attackSound;
        // This is the row's own array and not a copy, so changing an element here would change the
        // table row.
        deathOutput = row.deathOutput ?? [];
    }

    void InitializeBaseCamp(HouseTableData row)
    {
        InitializeBody(row.bloodVolume, row.volumeRadius);
        InitializeEffects(row.attackEffect, row.beAttackedEffect, row.deathEffect, row.beAttackedSound);
        // Of the kinds filled here, only the base camp takes a death sound from its row.
        deathSoundEffect = row.destructSound;
        deathOutput = row.deathOutput ?? [];
    }

    void InitializeAttack(double period, double animation, double forward, double distance)
    {
        // The period covers one attack and the wait after it. A period of 2 with an animation of
        // 0.5 gives an attack of 0.5 and a wait of 1.5; a period of 0.5 with an animation of 0.8
        // gives an attack of 0.5 and no wait, so the wait is never negative.
        AttackTime = (float)Math.Min(period, animation);
        AttackAnimationTime = (float)animation;
        AttackWaitTime = (float)Math.Max(0, period - animation);
        AttackForwardTime = (float)forward;
        AttackDistance = (float)distance;
    }

    void InitializeBullet(int id, double speed)
    {
        BulletId = id;
        BulletSpeed = (float)speed;
    }

    void InitializeBody(int hitPoints, double radius)
    {
        // The unit starts at full health.
        maxHp = currentHp = hitPoints;
        VolumeRadius = (float)radius;
    }

    void InitializeEffects(string? attacking, string? beAttacked, List<string>? death, int beAttackedSound)
    {
        attackingParticleEffect = attacking ?? "";
        beAttackingParticleEffect = beAttacked ?? "";
        // Copied into an array of its own, so later changes to it do not reach the row's list.
        deathParticleEffect = [.. death ?? []];
        beAttackingSoundEffect = beAttackedSound;
    }
}
