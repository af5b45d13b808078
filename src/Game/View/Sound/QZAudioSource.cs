/*
 * Drives one sound source through start, switch, fade and end, and keeps currentPlayCount of the
 * sound's data in step. The constructor counts the sound in, Switch moves the count to another
 * sound, and End counts it out and sets Data to null, after which Switch and Stop do nothing.
 */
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
        Play(data);
        if (fadeinTime == 0) return;
        // Only after Play, which sets the full volume.
        audioSource.Volume = 0;
        fade = audioSource.VolumeTo(data.volume, fadeinTime).SetUnscaled();
    }

    /// <summary>Null when it is over.</summary>
    public SoundGameData? Data { get; private set; }

    internal SoundSource Source => audioSource;

    /// <summary>
    /// A looping sound counts as finished only after End has cleared Data.
    /// </summary>
    public bool CheckFinished() => Data is not { loop: true } && !audioSource.IsPlaying;

    /// <summary>The old sound fades out before the new one fades in.</summary>
    internal void Switch(SoundGameData data, float animationTime)
    {
        if (Data is null) return;
        // A fade left over from Stop would call End on the new sound.
        fade?.Kill();
        // The count moves at once, though the old sound is still heard for the first half: with 2
        // s, one second out, then one in.
        Data.currentPlayCount--;
        Data = data;
        data.currentPlayCount++;
        if (animationTime == 0)
        {
            Play(data);
            return;
        }

        fade = Tweens.Sequence()
            .Append(audioSource.VolumeTo(0, animationTime / 2))
            .AppendCallback(() =>
            {
                Play(data);
                audioSource.Volume = 0;
            })
            .Append(audioSource.VolumeTo(data.volume, animationTime / 2))
            .SetUnscaled();
    }

    internal void Stop(float fadeOutTime)
    {
        if (Data is null) return;
        fade?.Kill();
        fade = null;
        // Until the fade is over the sound keeps its Data and its place in the count.
        if (fadeOutTime == 0) End();
        else fade = audioSource.VolumeTo(0, fadeOutTime).SetUnscaled().OnComplete(End);
    }

    void Play(SoundGameData data)
    {
        audioSource.Stop();
        (audioSource.Clip, audioSource.Loop, audioSource.Volume) = (data.AudioClip, data.loop, data.volume);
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
