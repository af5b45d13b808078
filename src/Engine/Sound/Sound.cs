namespace Ravok.Engine;

/// <summary>A sound or a piece of music.</summary>
public sealed partial class SoundClip : EngineObject
{
    public float Length { get; internal init; }

    /// <summary>Makes a clip of an asset's file; the bytes are read when it first plays. The extension (".wav", ".qoa") names the format.</summary>
    internal static SoundClip FromAsset(string name, string extension, float seconds, Func<byte[]> file) => throw new NotImplementedException();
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
