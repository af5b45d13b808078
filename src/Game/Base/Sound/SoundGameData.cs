namespace Ravok.Game;

/// <summary>One sound of the game.</summary>
public sealed class SoundGameData
{
    public int id;

    /// <summary>The clip's asset.</summary>
    public string name = "";
    public string note = "";
    public bool loop;
    public bool bgm;

    /// <summary>How many may play at once.</summary>
    public int maxPlayCount = 1;

    /// <summary>Counts from the next time on.</summary>
    public float volume = 1;

    /// <summary>How many play now.</summary>
    public int currentPlayCount;

    /// <summary>Loaded when first needed.</summary>
    public SoundClip? AudioClip => field ??= ResMgr.Load<SoundClip>(name);
}
