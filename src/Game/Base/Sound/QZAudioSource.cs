namespace Ravok.Game;

/// <summary>A sound that plays. Once it has ended it is over for good: whoever still holds it cannot disturb the next one.</summary>
public sealed class QZAudioSource
{
    readonly SoundSource audioSource;
    Tween? fade;

    internal QZAudioSource(SoundSource audioSource, SoundGameData data, float fadeinTime)
    {
        this.audioSource = audioSource;
        Data = data;
        data.currentPlayCount++;
        Play(data, fadeinTime == 0 ? data.volume : 0);
        if (fadeinTime == 0) return;
        Fade(audioSource.VolumeTo(data.volume, fadeinTime), SoundFully);
    }

    /// <summary>Null when it is over.</summary>
    public SoundGameData? Data { get; private set; }

    internal SoundSource Source => audioSource;

    /// <param name="share">Of its row's volume.</param>
    public void SetVolume(float share)
    {
        if (Data is { } data) audioSource.Volume = data.volume * share;
    }

    public bool CheckFinished() => Data is not { loop: true } && !audioSource.IsPlaying;

    /// <summary>The old sound fades out before the new one fades in.</summary>
    internal void Switch(SoundGameData data, float animationTime)
    {
        if (Data is null) return;
        StopFade();
        Data.currentPlayCount--;
        Data = data;
        data.currentPlayCount++;
        if (animationTime == 0)
        {
            Play(data, data.volume);
            return;
        }

        Fade(Tweens.Sequence()
            .Append(audioSource.VolumeTo(0, animationTime / 2))
            .AppendCallback(() => Play(data, 0))
            .Append(audioSource.VolumeTo(data.volume, animationTime / 2)), SoundFully);
    }

    internal void Stop(float fadeOutTime)
    {
        if (Data is null) return;
        StopFade();
        if (fadeOutTime == 0) End();
        else Fade(audioSource.VolumeTo(0, fadeOutTime), End);
    }

    /// <param name="then">Also when somebody else ends all tweens, as a broken connection does: music must not stay half faded.</param>
    void Fade(Tween tween, Action then) => fade = tween.SetUnscaled().OnKill(() =>
    {
        if (fade != tween) return;
        fade = null;
        then();
    });

    void StopFade()
    {
        Tween? running = fade;
        fade = null;
        running?.Kill();
    }

    void SoundFully()
    {
        if (Data is not { } data) return;
        if (audioSource.Clip != data.AudioClip) Play(data, 0);
        audioSource.Volume = data.volume;
    }

    /// <param name="volume">From the first sample on: a fade that began a moment later would be heard as a click.</param>
    void Play(SoundGameData data, float volume)
    {
        audioSource.Stop();
        (audioSource.Clip, audioSource.Loop, audioSource.Volume) = (data.AudioClip, data.loop, volume);
        audioSource.Play();
    }

    void End()
    {
        if (Data is not { } data) return;
        data.currentPlayCount--;
        Data = null;
        audioSource.Stop();
        audioSource.Clip = null;
    }
}
