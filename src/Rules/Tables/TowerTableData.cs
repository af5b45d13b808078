namespace Ravok.Rules;

/// <summary>Id = map-object id of a defence building at one level (type * 100 + level).</summary>
[RowId(typeof(MapObjectTableData))]
public sealed class TowerTableData : TableDataBase
{
    /// <summary>Unused; description.</summary>
    [TextId(Optional = true)]
    public int describe;

    /// <summary>Largest attack range in cells; shown in panels.</summary>
    public double attackDistance;

    /// <summary>Sound at the moment the attack lands; 0 none.</summary>
    [RowId(typeof(SoundTableData), Optional = true)]
    public int forwardSound;

    /// <summary>Sound when it attacks; 0 none.</summary>
    [RowId(typeof(SoundTableData), Optional = true)]
    public int attackSound;

    /// <summary>Unused; sound when destroyed.</summary>
    [RowId(typeof(SoundTableData), Optional = true)]
    public int destructSound;

    /// <summary>Unused.</summary>
    public int shootType;

    /// <summary>Damage of a normal attack per target kind, ten values.</summary>
    public List<int>? basicAttackPower;

    /// <summary>Per target kind; entry 5 is shown as its damage each second. Its skills do this times their first value.</summary>
    public List<int>? attackPower;

    /// <summary>Unused; damage range.</summary>
    public Range? attackPowerInterval;

    /// <summary>Unused; damage per second.</summary>
    public int unitTimeDamage;

    /// <summary>Smallest attack range in cells; nearer enemies are spared.</summary>
    public double innerRadius;

    /// <summary>Rapid mode: repeated hits on one target grow stronger.</summary>
    public bool highFrequencyAttack;

    /// <summary>Its bullets follow the target.</summary>
    public bool canFollowAim;

    /// <summary>Rapid mode: number of hits per damage stage, not a time.</summary>
    public int damageStackIntervalTime;

    /// <summary>Units hit by one attack, main target included.</summary>
    public int attackTarget;

    /// <summary>Seconds from one attack to the next.</summary>
    public double bulletCd;

    /// <summary>Length of the attack animation, seconds.</summary>
    public double originalAnimationDuration;

    /// <summary>Seconds from attack start to blow or shot.</summary>
    public double attackForward;

    /// <summary>Body radius in cells.</summary>
    public double volumeRadius;

    /// <summary>Bit set of target kinds attacked first.</summary>
    [EnumValue(typeof(CombatUnitEnum), Optional = true)]
    public int attackPriority;

    /// <summary>Bullet speed, battle units per second (3 units = 1 cell).</summary>
    public double bulletSpeed;

    /// <summary>Tutorial fight: non-zero shoots its bullet, 0 strikes directly.</summary>
    public int houseBulletId;

    /// <summary>Bullet fired; 0 strikes directly.</summary>
    [RowId(typeof(BulletTableData), Optional = true)]
    public int bulletId;

    /// <summary>Hit points.</summary>
    public int bloodVolume;

    /// <summary>Unused; hit-point range.</summary>
    public Range? bloodVolumeInterval;

    /// <summary>Skills of the building.</summary>
    [RowId(typeof(SkillTableData))]
    public List<int>? skillId;

    /// <summary>Unused; share of resources kept safe.</summary>
    public double protectedResourcesRatio;

    /// <summary>Effects played when it is destroyed.</summary>
    [AssetName("effect")]
    public List<string>? deathEffect;

    /// <summary>Effect at the hit point of its attacks; empty none.</summary>
    [AssetName("effect")]
    public string? attackEffect;

    /// <summary>Effect on it when hit; empty none.</summary>
    [AssetName("effect")]
    public string? beAttackedEffect;

    /// <summary>Weighted object left on its cell when destroyed; empty nothing.</summary>
    [RowId(typeof(VariableTableData), typeof(LootTableData), typeof(DynamicLootTableData), typeof(MapObjectTableData))]
    public ItemRate[]? deathOutput;

    /// <summary>Unused; share that can be looted.</summary>
    public float plunderRatio;

    /// <summary>Sound when hit; 0 none.</summary>
    [RowId(typeof(SoundTableData), Optional = true)]
    public int beAttackedSound;
}
