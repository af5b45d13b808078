namespace Ravok.Engine;

/// <summary>A sound or a piece of music.</summary>
public sealed partial class SoundClip : EngineObject
{
    public float Length { get; internal init; }
}

/// <summary>Plays one clip at a time. Without a clip it plays nothing and reads as not playing.</summary>
public sealed partial class SoundSource : Component
{
    [Authored] public SoundClip? Clip;
    [Authored] public bool Loop;
    [Authored] public bool PlayOnEnabled;

    public float Volume { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public bool IsPlaying => throw new NotImplementedException();
    public void Play() => throw new NotImplementedException();
    public void Pause() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
}
