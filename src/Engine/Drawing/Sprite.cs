using System.Numerics;

namespace Ravok.Engine;

/// <summary>A picture on the GPU.</summary>
public sealed class Texture : EngineObject
{
    public int Width { get; internal set; }
    public int Height { get; internal set; }

    /// <summary>Decodes a PNG or JPEG.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> file) => throw new NotImplementedException();

    /// <summary>RGBA bytes, top row first.</summary>
    public static Texture FromPixels(ReadOnlySpan<byte> rgba, int width, int height) => throw new NotImplementedException();

    public byte[] ReadPixels() => throw new NotImplementedException();

    public Texture Scaled(int width, int height) => throw new NotImplementedException();

    public byte[] EncodePng() => throw new NotImplementedException();

    public byte[] EncodeJpeg(int quality) => throw new NotImplementedException();
}

/// <summary>A rectangle of a texture with the borders that do not stretch and the point it hangs on.</summary>
public sealed class Sprite : EngineObject
{
    public Texture Texture { get; init; } = null!;

    /// <summary>Pixels in the texture, from the top left.</summary>
    public Rect TextureRect { get; init; }

    /// <summary>Texture pixels for one pixel of the sprite: interface pictures are packed at twice their size to stay sharp.</summary>
    public float Density { get; init; } = 1;

    /// <summary>In sprite pixels, whatever the density.</summary>
    public Vector2 Size => TextureRect.Size / Density;

    /// <summary>Left, bottom, right, top in sprite pixels.</summary>
    public Vector4 Border { get; init; }

    /// <summary>0 to 1 from the bottom left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    public float PixelsPerUnit { get; init; } = 100;

    public static Sprite Whole(Texture texture) => new() { Texture = texture, TextureRect = new(0, 0, texture.Width, texture.Height), Name = texture.Name };
}
