/*
 * Places a sprite around its object's origin and hands it to the batch in one of two ways. Reading
 * Bounds also stores the four world corners, and a simple picture is drawn from those alone, so
 * Bounds must be read after a change and before Draw. Sliced and tiled pictures ignore the corners
 * and go through the batch's transform instead. Setters that affect the shape pass through Change,
 * which marks the bounds as outdated.
 */
using System.Numerics;

namespace Ravok.Engine;

public enum SpriteDrawMode { Simple, Sliced, Tiled }

/// <summary>A picture on the board.</summary>
public sealed class SpriteRenderer : Renderer
{
    Sprite? sprite;
    SpriteDrawMode drawMode;
    bool flipX, flipY, centered;
    Vector2 size;

    // Corners in the world: a picture that rests is drawn without a look at its transform.
    Vector2 corner0, corner1, corner2, corner3;

    [Authored] public Sprite? Sprite { get => sprite; set => Change(ref sprite, value); }
    [Authored] public SpriteDrawMode DrawMode { get => drawMode; set => Change(ref drawMode, value); }
    [Authored] public bool FlipX { get => flipX; set => Change(ref flipX, value); }
    [Authored] public bool FlipY { get => flipY; set => Change(ref flipY, value); }

    /// <summary>The picture's middle stands at the object, not its pivot: for pictures shown inside something else.</summary>
    [Authored] public bool Centered { get => centered; set => Change(ref centered, value); }

    /// <summary>Drawn size in units for sliced and tiled pictures.</summary>
    [Authored] public Vector2 Size { get => size; set => Change(ref size, value); }

    /// <summary>
    /// A plain field, because colour moves no corner and Draw reads it each time.
    /// </summary>
    [Authored] public Color Color = Color.White;

    /// <summary>The drawn rectangle in the object's own space.</summary>
    public Rect LocalBounds
    {
        get
        {
            if (!sprite.Alive()) return default;
            // A size of zero falls back to the sprite's own: 200 sprite pixels at 100 per unit
            // make 2 units.
            Vector2 extent = drawMode == SpriteDrawMode.Simple || size == Vector2.Zero ? sprite.Size / sprite.PixelsPerUnit : size;
            // Flipping mirrors the pivot too, so the picture turns about the object: a pivot X of
            // 0.2 becomes 0.8, and the area then starts 0.8 widths to the left.
            Vector2 pivot = centered ? new(0.5f) : new(flipX ? 1 - sprite.Pivot.X : sprite.Pivot.X, flipY ? 1 - sprite.Pivot.Y : sprite.Pivot.Y);
            return new(-pivot.X * extent.X, -pivot.Y * extent.Y, extent.X, extent.Y);
        }
    }

    public override Rect Bounds
    {
        get
        {
            Rect area = LocalBounds;
            Matrix4x4 world = Transform.LocalToWorld;
            (float left, float right) = flipX ? (area.XMax, area.X) : (area.X, area.XMax);
            (float bottom, float top) = flipY ? (area.YMax, area.Y) : (area.Y, area.YMax);
            // The corners follow the picture, not the world: with flipX, corner0 lies at the
            // area's right edge. This swap is the whole flip for simple pictures.
            corner0 = Flat.Point(world, left, bottom);
            corner1 = Flat.Point(world, right, bottom);
            corner2 = Flat.Point(world, right, top);
            corner3 = Flat.Point(world, left, top);
            return Flat.Around(corner0, corner1, corner2, corner3);
        }
    }

    protected internal override void Draw(DrawBatch batch)
    {
        if (!sprite.Alive()) return;
        Color tint = Color * TintOverride;
        if (tint.A <= 0) return;
        if (drawMode == SpriteDrawMode.Simple)
        {
            batch.Quad(sprite.Texture, [corner0, corner1, corner2, corner3], sprite.TextureRect, tint, AddOverride, Material);
            return;
        }
        Rect area = LocalBounds;
        // Mirrors about the area's middle, since LocalBounds has already moved the area for the
        // flipped pivot; mirroring about the origin would shift it a second time.
        Matrix3x2 flip = Matrix3x2.CreateScale(flipX ? -1 : 1, flipY ? -1 : 1, area.Center);
        batch.Transform = flip * Flat.Matrix(Transform.LocalToWorld, batch.Origin);
        batch.Sprite(sprite, area, drawMode, 1 / sprite.PixelsPerUnit, tint, AddOverride, Material);
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkBounds();
    }
}
