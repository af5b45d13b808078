namespace Ravok.Engine;

/// <summary>A sound or a piece of music.</summary>
public sealed class SoundClip : EngineObject
{
    readonly Func<byte[]> file;

    SoundClip(string name, string extension, float seconds, Func<byte[]> file)
    {
        Name = name;
        Extension = extension;
        Length = seconds;
        this.file = file;
    }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    /// <summary>Names the format: ".wav", ".ogg" or ".qoa".</summary>
    internal string Extension { get; }

    /// <summary>Makes a clip of an asset's file; the bytes are read when it first plays. The extension (".wav", ".qoa") names the format.</summary>
    internal static SoundClip FromAsset(string name, string extension, float seconds, Func<byte[]> file) => new(name, extension, seconds, file);

    internal byte[] ReadFile() => file();
}
