namespace Ravok.Rules;

/// <summary>Id = bullet id.</summary>
public sealed class BulletTableData : TableDataBase
{
    /// <summary>Unused.</summary>
    public int type;

    /// <summary>Sound on impact; 0 none.</summary>
    [AssetName("sound")]
    public int hitSound;

    /// <summary>Effect on impact; empty none.</summary>
    [AssetName("effect")]
    public string? hitEffect;

    /// <summary>Unused; name.</summary>
    [TextId]
    public int skillName;

    /// <summary>Unused; description.</summary>
    [TextId]
    public int skillDescription;

    /// <summary>Unused; sound name.</summary>
    [AssetName("clip")]
    public string? sound;

    /// <summary>Aim height on monsters, factor of the body offset; 0 at feet.</summary>
    public float hitPointOffset;

    /// <summary>Hit radius in cells of a piercing bullet.</summary>
    public double volumeRadius;
}
