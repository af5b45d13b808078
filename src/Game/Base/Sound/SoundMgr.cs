/*
 * Looks sounds up by id and plays each through a QZAudioSource wrapped around a pooled
 * SoundSource. Effects stand in a list that Update sweeps for finished ones, while music has a
 * single slot and changes by fading within the same source. Recycle and StopMusic are the ways
 * back into the pool: both take the wrapper out of its place, stop it and only then hand over its
 * source. Initialize has to fill the table before anything can be played.
 */
namespace Ravok.Game;

/// <summary>Plays music and effects by their row in the sound table.</summary>
public sealed class SoundMgr : Component
{
    const float MusicChangeTime = 0.5f;

    readonly Dictionary<int, SoundGameData> gameDataDic = [];
    readonly List<QZAudioSource> soundEffectAudioSource = [];
    readonly Stack<SoundSource> audioSourcePool = [];
    QZAudioSource? backgroundMusicAudioSource;

    static SoundMgr() => StaticState.OnReset(() => Instance = null);

    public static SoundMgr? Instance { get; private set; }

    public bool BackgroundMusicSwitch { get; private set; } = true;

    public bool SoundEffectSwitch { get; private set; } = true;

    public void Initialize(List<SoundGameData> soundDatas)
    {
        // Of two rows with the same id the later one counts.
        foreach (SoundGameData sound in soundDatas) gameDataDic[sound.id] = sound;
        Button.Pressed = PlayClickButtonSound;
        Toggle.Pressed = _ => Instance?.Play(SoundDataEnum.sfx_ui_button_2);
    }

    public QZAudioSource? Play(SoundDataEnum sound, float fadeinTime = 0) => Play((int)sound, fadeinTime);

    /// <summary>Null when the sound is switched off or plays often enough already, and for music that takes over from another.</summary>
    public QZAudioSource? Play(int soundId, float fadeinTime = 0)
    {
        if (!gameDataDic.TryGetValue(soundId, out SoundGameData? sound))
        {
            Debug.LogError($"播放音效时发现了未知音效；音效Id:{soundId}");
            return null;
        }

        // With a maxPlayCount of 1, a sound that is still playing is refused until it has ended
        // and its count is back at 0.
        if (sound.currentPlayCount >= sound.maxPlayCount || !(sound.bgm ? BackgroundMusicSwitch : SoundEffectSwitch)) return null;
        if (sound.bgm && backgroundMusicAudioSource is { Data: { } heard } music)
        {
            if (heard.id != soundId) Switch(music, soundId, MusicChangeTime);
            return null;
        }

        // Music that has faded out still occupies the slot with its Data null; this returns its
        // source to the pool, where the next line can take it.
        if (sound.bgm) StopMusic();
        QZAudioSource playing = new(GetOneAudioSource(), sound, fadeinTime);
        if (sound.bgm) backgroundMusicAudioSource = playing;
        else soundEffectAudioSource.Add(playing);
        return playing;
    }

    /// <summary>Wherever it plays.</summary>
    public void Stop(int soundId)
    {
        // Backwards, because Recycle removes the entry and moves the later ones down.
        for (int i = soundEffectAudioSource.Count - 1; i >= 0; i--)
            if (soundEffectAudioSource[i].Data?.id == soundId) Recycle(i);
        if (backgroundMusicAudioSource?.Data?.id == soundId) StopMusic();
    }

    public void Stop(QZAudioSource audioSource, float fadeoutTime = 0)
    {
        audioSource.Stop(fadeoutTime);
        // A fading sound still needs its source. An effect is collected by Update once silent;
        // music keeps the slot until StopMusic runs.
        if (fadeoutTime != 0) return;
        // A wrapper that is in neither place has given its source back already, so it is not
        // pushed a second time.
        if (audioSource == backgroundMusicAudioSource) StopMusic();
        else if (soundEffectAudioSource.IndexOf(audioSource) is >= 0 and var place) Recycle(place);
    }

    public void Switch(QZAudioSource audioSource, int newSound, float animationTime)
    {
        if (gameDataDic.TryGetValue(newSound, out SoundGameData? sound)) audioSource.Switch(sound, animationTime);
        else Debug.LogError($"切换音效时发现了未知音效：{newSound}");
    }

    public void SetTheSoundEffectSwitch(bool isOn)
    {
        SoundEffectSwitch = isOn;
        if (isOn) return;
        for (int i = soundEffectAudioSource.Count - 1; i >= 0; i--) Recycle(i);
    }

    /// <summary>
    /// Switching on starts nothing by itself; music is heard again with the next Play.
    /// </summary>
    public void SetTheBackgroundMusicSwitch(bool isOn)
    {
        BackgroundMusicSwitch = isOn;
        if (!isOn) StopMusic();
    }

    /// <summary>The scene is being left. What plays may end: music goes on, effects are short.</summary>
    public void Clear() { }

    protected override void OnCreated() => Instance = this;

    protected override void Update()
    {
        for (int i = soundEffectAudioSource.Count - 1; i >= 0; i--)
            if (soundEffectAudioSource[i].CheckFinished()) Recycle(i);
    }

    static void PlayClickButtonSound(Button button)
    {
        if (button.Name.Contains("close", StringComparison.OrdinalIgnoreCase)) Instance?.Play(SoundDataEnum.sfx_ui_close);
        Instance?.Play(SoundDataEnum.sfx_ui_button_2);
    }

    SoundSource GetOneAudioSource() => audioSourcePool.TryPop(out SoundSource? source) ? source : new SceneObject("AudioSource", Transform).Add<SoundSource>();

    void Recycle(int place)
    {
        QZAudioSource over = soundEffectAudioSource[place];
        soundEffectAudioSource.RemoveAt(place);
        // Also lowers the row's play count, without which the sound would soon be refused as
        // playing too often.
        over.Stop(0);
        audioSourcePool.Push(over.Source);
    }

    void StopMusic()
    {
        if (backgroundMusicAudioSource is not { } music) return;
        backgroundMusicAudioSource = null;
        music.Stop(0);
        audioSourcePool.Push(music.Source);
    }
}
