namespace Ravok.Rules;

/// <summary>Id = sound id (enum SoundDataEnum).</summary>
[EnumValue(typeof(SoundDataEnum))]
public sealed class SoundTableData : TableDataBase
{
    /// <summary>Audio clip played.</summary>
    [AssetName("clip")]
    public string soundName;

    /// <summary>Note on the sound.</summary>
    public string? soundComment;

    /// <summary>Repeats until stopped.</summary>
    public bool loop;

    /// <summary>Background music; only one plays at a time.</summary>
    public bool bgm;

    /// <summary>Most simultaneous plays; 0 never plays.</summary>
    public int maxCount;

    /// <summary>Unused; category.</summary>
    public int type;

    /// <summary>Unused; positional sound.</summary>
    public bool is3DEffect;
}
