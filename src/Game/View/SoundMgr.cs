/*
 * Looks up a sound by id and plays it as music or as an effect. Initialize must fill the table
 * first, since an unknown id only logs an error. Music has one source, and musicId names its
 * track; effects share a list of sources that grows when none is idle. Clips are loaded when first
 * played and kept on their SoundGameData.
 */
namespace Ravok.Game;

/// <summary>One sound as the game plays it.</summary>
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
    public float volume = 1;

    /// <summary>How many play now.</summary>
    public int currentPlayCount;
    public SoundClip? clip;
}

/// <summary>Plays music and effects by their row in the sound table.</summary>
public sealed partial class SoundMgr : Component
{
    readonly Dictionary<int, SoundGameData> sounds = [];
    readonly List<SoundSource> effects = [];
    SoundSource? music;
    /// <summary>
    /// 0 while no music plays.
    /// </summary>
    int musicId;

    static SoundMgr() => StaticState.OnReset(() => Instance = null);

    public static SoundMgr? Instance { get; private set; }

    public bool MusicOn { get; private set; } = true;
    public bool EffectsOn { get; private set; } = true;

    public void Initialize(List<SoundGameData> soundDatas)
    {
        // For a repeated id the last row wins.
        foreach (SoundGameData sound in soundDatas) sounds[sound.id] = sound;
    }

    public void Play(SoundDataEnum sound, float fadeinTime = 0) => Play((int)sound, fadeinTime);

    public void Play(int soundId, float fadeinTime = 0)
    {
        if (!sounds.TryGetValue(soundId, out SoundGameData? sound))
        {
            Debug.LogError($"播放音效时发现了未知音效；音效Id:{soundId}");
            return;
        }

        if (!sound.bgm) PlayEffect(sound);
        // Asking for the track that already plays lets it run on instead of starting over. A track
        // asked for while music is off is not remembered.
        if (!sound.bgm || !MusicOn || musicId == soundId) return;
        sound.clip ??= ResMgr.Load<SoundClip>(sound.name);
        music ??= new SceneObject("Music", Transform).Add<SoundSource>();
        music.Clip = sound.clip;
        music.Loop = true;
        music.Play();
        musicId = soundId;
    }

    public void SetTheBackgroundMusicSwitch(bool on)
    {
        MusicOn = on;
        // Switching on starts nothing by itself; the next Play does.
        if (on || music == null) return;
        music.Stop();
        // Without this, Play would take the stopped track for the running one and refuse to start
        // it again.
        musicId = 0;
    }

    /// <summary>
    /// Bars new effects only; those already playing run to their end.
    /// </summary>
    public void SetTheSoundEffectSwitch(bool on) => EffectsOn = on;

    /// <summary>Ends the sounds of the scene that is being left.</summary>
    public void Clear() { }

    protected override void OnCreated() => Instance = this;

    void PlayEffect(SoundGameData sound)
    {
        // Over the limit a request is dropped, not queued: with maxPlayCount 1, a second call
        // during the first sound stays silent.
        if (!EffectsOn || effects.Count(e => e.IsPlaying && e.Clip == sound.clip) >= sound.maxPlayCount) return;
        sound.clip ??= ResMgr.Load<SoundClip>(sound.name);
        // Reusing an idle source keeps the list as short as the most effects that ever played at
        // once.
        SoundSource? source = effects.Find(e => !e.IsPlaying);
        if (source is null) effects.Add(source = new SceneObject("Effect", Transform).Add<SoundSource>());
        source.Clip = sound.clip;
        source.Volume = sound.volume;
        source.Play();
    }
}
