namespace Ravok.Rules;

/// <summary>Id = bullet id.</summary>
[AssetName("template", Format = "Bullet_{0}")]
public sealed class BulletTableData : TableDataBase
{
    /// <summary>Unused.</summary>
    public int type;

    /// <summary>Sound on impact; 0 none.</summary>
    [RowId(typeof(SoundTableData), Optional = true)]
    public int hitSound;

    /// <summary>Effect on impact; empty none.</summary>
    [AssetName("effect")]
    public string? hitEffect;

    /// <summary>Unused; name.</summary>
    [TextId(Optional = true)]
    public int skillName;

    /// <summary>Unused; description.</summary>
    [TextId(Optional = true)]
    public int skillDescription;

    /// <summary>Unused; sound name.</summary>
    [AssetName("clip")]
    public string? sound;

    /// <summary>Aim height on monsters, factor of the body offset; 0 at feet.</summary>
    public float hitPointOffset;

    /// <summary>Hit radius in cells of a piercing bullet.</summary>
    public double volumeRadius;
}
