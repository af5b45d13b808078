namespace Ravok.Engine;

/// <summary>Plays one clip at a time. Without a clip it plays nothing and reads as not playing.</summary>
public sealed class SoundSource : Component
{
    IVoice? voice;
    float volume = 1;
    bool paused;

    [Authored] public SoundClip? Clip;
    [Authored] public bool Loop;
    [Authored] public bool PlayOnEnabled;

    /// <summary>0 to 1.</summary>
    [Authored]
    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            if (voice is not null) voice.Volume = volume;
        }
    }

    public bool IsPlaying => voice is { IsPlaying: true };

    /// <summary>From the beginning, or from where <see cref="Pause"/> left off.</summary>
    public void Play()
    {
        if (paused && voice is not null)
        {
            paused = false;
            voice.Paused = false;
            return;
        }
        Stop();
        if (Clip.Alive() && ActiveAndEnabled) voice = Devices.Speaker.Play(Clip, Loop, volume);
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        paused = true;
        voice!.Paused = true;
    }

    public void Stop()
    {
        paused = false;
        voice?.Stop();
        voice = null;
    }

    internal override void SwitchedOn()
    {
        if (PlayOnEnabled) Play();
    }

    internal override void SwitchedOff() => Stop();
}
