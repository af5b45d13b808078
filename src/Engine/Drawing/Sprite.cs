using System.Numerics;

namespace Ravok.Engine;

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
