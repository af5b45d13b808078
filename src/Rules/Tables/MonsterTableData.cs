namespace Ravok.Rules;

/// <summary>Id = map-object id of the monster (type * 100 + level).</summary>
[RowId(typeof(MapObjectTableData))]
[AssetName("sprite", Atlas = "MonsterAvatar")]
public sealed class MonsterTableData : TableDataBase
{
    /// <summary>Unused; internal name.</summary>
    public string? monsterName;

    /// <summary>Level shown to the player.</summary>
    public int grade;

    /// <summary>Rarity 1 (D) to 5 (S); chooses the frame.</summary>
    [EnumValue(typeof(RarityEnum))]
    public int quality;

    /// <summary>Bit set of target kinds attacked first.</summary>
    [EnumValue(typeof(CombatUnitEnum), Optional = true)]
    public int attackPriority;

    /// <summary>Bit set of target kinds that get the second attack animation.</summary>
    [EnumValue(typeof(CombatUnitEnum), Optional = true)]
    public int specialPerformance;

    /// <summary>Strength rating; enters only the battle check value.</summary>
    public int monsterStrength;

    /// <summary>Power added to the player's total, which unlocks land.</summary>
    public int monsterPower;

    /// <summary>Units placed by one deployment.</summary>
    public int soldierNumber;

    /// <summary>Hit points of one unit.</summary>
    public int bloodVolume;

    /// <summary>Unused; hit-point range.</summary>
    public Range? bloodVolumeInterval;

    /// <summary>Damage of a normal attack per target kind, ten values.</summary>
    public List<int>? basicAttackPower;

    /// <summary>Per target kind; entry 5 is shown as its damage each second. Its skills do this times their first value.</summary>
    public List<int>? attackPower;

    /// <summary>Unused; damage range.</summary>
    public Range? attackPowerInterval;

    /// <summary>Seconds from one attack to the next.</summary>
    public double bulletCd;

    /// <summary>Unused; damage per second.</summary>
    public int unitTimeDamage;

    /// <summary>Length of the attack animation, seconds.</summary>
    public double originalAttackAnimationDuration;

    /// <summary>Seconds from attack start to blow or shot.</summary>
    public double attackForward;

    /// <summary>Length of the charged-shot animation, seconds.</summary>
    public double originalSkillAnimationDuration;

    /// <summary>Seconds from charged-shot start to release.</summary>
    public double SkillForward;

    /// <summary>Speed, battle units per second (3 units = 1 cell).</summary>
    public double moveSpeed;

    /// <summary>Attack range in cells.</summary>
    public double attackDistance;

    /// <summary>Class; icon classfication_ plus number in atlas Share.</summary>
    [EnumValue(typeof(MonsterClassification))]
    public int classification;

    /// <summary>Unused.</summary>
    public int shootType;

    /// <summary>Units hit by one attack, main target included.</summary>
    public int attackTarget;

    /// <summary>Bullet speed, battle units per second.</summary>
    public double bulletSpeed;

    /// <summary>Its bullets follow the target.</summary>
    public bool canFollowAim;

    /// <summary>Range in cells drawn when stationed in a sentry tower.</summary>
    public double patrolRadius;

    /// <summary>Range in cells within which a defending monster notices enemies.</summary>
    public double viewRadius;

    /// <summary>Body radius in cells.</summary>
    public double volumeRadius;

    /// <summary>Bullet in the tutorial fight; 0 strikes directly.</summary>
    [RowId(typeof(BulletTableData), Optional = true)]
    public int houseBulletId;

    /// <summary>Bullet in battle; 0 melee.</summary>
    [RowId(typeof(BulletTableData), Optional = true)]
    public int pvpBulletId;

    /// <summary>Skills of the unit; absent means none.</summary>
    [RowId(typeof(SkillTableData))]
    public List<int>? skillId;

    /// <summary>Path cost of breaking a wall, per wall level from 1.</summary>
    public List<double> wallBeatingConsumption;

    /// <summary>Sound when it attacks; 0 none.</summary>
    [RowId(typeof(SoundTableData), Optional = true)]
    public int attackSound;

    /// <summary>Sound when deployed; 0 none.</summary>
    [RowId(typeof(SoundTableData), Optional = true)]
    public int dismountSound;

    /// <summary>Sound at the moment the attack lands; 0 none.</summary>
    [RowId(typeof(SoundTableData), Optional = true)]
    public int forwardSound;

    /// <summary>Effects played when it dies.</summary>
    [AssetName("effect")]
    public List<string>? deathEffect;

    /// <summary>Effect at the hit point of its attacks; empty none.</summary>
    [AssetName("effect")]
    public string? attackEffect;

    /// <summary>Effect on it when hit; empty none.</summary>
    [AssetName("effect")]
    public string? beAttackedEffect;

    /// <summary>Unused; a plain string here, unlike the tower table.</summary>
    public string? deathOutput;

    /// <summary>Sound when hit; 0 none.</summary>
    [RowId(typeof(SoundTableData), Optional = true)]
    public int beAttackedSound;

    /// <summary>Description of the monster's talent.</summary>
    [TextId(Optional = true)]
    public int talentdescribe;

    /// <summary>Action points granted when such a monster is obtained.</summary>
    public int giftStrength;

    /// <summary>Combat power shown in lineups.</summary>
    public int combatPower;
}
