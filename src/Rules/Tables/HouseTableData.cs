namespace Ravok.Rules;

/// <summary>Id = map-object id of the base camp at one level (400100 + level).</summary>
[RowId(typeof(MapObjectTableData))]
public sealed class HouseTableData : TableDataBase
{
    /// <summary>Body radius in battle, cells.</summary>
    public float volumeRadius;

    /// <summary>Hit points in battle; shown in panels.</summary>
    public int bloodVolume;

    /// <summary>Unused; share that can be looted.</summary>
    public float plunderRatio;

    /// <summary>Player's gold ceiling from this level on.</summary>
    public int goldLimit;

    /// <summary>Unused.</summary>
    public int tombstoneLimit;

    /// <summary>Sound when destroyed in battle; 0 none.</summary>
    [RowId(typeof(SoundTableData), Optional = true)]
    public int destructSound;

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

    /// <summary>Sound when hit; 0 none.</summary>
    [RowId(typeof(SoundTableData), Optional = true)]
    public int beAttackedSound;

    /// <summary>Unused.</summary>
    public List<int>? destructState;
}
