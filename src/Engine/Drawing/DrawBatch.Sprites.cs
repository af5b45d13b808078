using System.Numerics;

namespace Ravok.Engine;

// Sprites that keep their borders or repeat; pictures on the board and on canvases share this.
public sealed partial class DrawBatch
{
    /// <summary>Fills an area with a sprite: stretched, with borders that keep their size, or repeated.</summary>
    /// <param name="unit">Length of one sprite pixel in the drawer's own space: 0.01 on the board, 1 on a canvas.</param>
    public void Sprite(Sprite sprite, in Rect area, SpriteDrawMode mode, float unit, Color multiply, Color add = default, Material? material = null)
    {
        switch (mode)
        {
            case SpriteDrawMode.Sliced when sprite.Border != Vector4.Zero:
                Sliced(sprite, area, unit, multiply, add, material);
                break;
            case SpriteDrawMode.Tiled:
                Tiled(sprite, area, unit, multiply, add, material);
                break;
            default:
                Quad(sprite.Texture, area, sprite.TextureRect, multiply, add, material);
                break;
        }
    }

    void Sliced(Sprite sprite, in Rect area, float unit, Color multiply, Color add, Material? material)
    {
        Vector4 border = sprite.Border * unit;
        // Borders that do not fit share what there is.
        if (border.X + border.Z is > 0 and var across && across > area.Width)
            border = border with { X = border.X * area.Width / across, Z = border.Z * area.Width / across };
        if (border.Y + border.W is > 0 and var up && up > area.Height)
            border = border with { Y = border.Y * area.Height / up, W = border.W * area.Height / up };
        Rect source = sprite.TextureRect;
        Vector4 inner = sprite.Border * sprite.Density;
        Span<float> x = [area.X, area.X + border.X, area.XMax - border.Z, area.XMax], y = [area.YMax, area.YMax - border.W, area.Y + border.Y, area.Y];
        Span<float> u = [source.X, source.X + inner.X, source.XMax - inner.Z, source.XMax],
            v = [source.Y, source.Y + inner.W, source.YMax - inner.Y, source.YMax];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                float width = x[column + 1] - x[column], height = y[row] - y[row + 1];
                if (width <= 0 || height <= 0) continue;
                Rect part = new(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]);
                if (column == 1) (part.X, part.Width) = Middle(part.X, part.Width, width * sprite.Density / unit);
                if (row == 1) (part.Y, part.Height) = Middle(part.Y, part.Height, height * sprite.Density / unit);
                Quad(sprite.Texture, new Rect(x[column], y[row + 1], width, height), part, multiply, add, material);
            }
    }

    /// <summary>A stretched part that has less room than it has pixels shows only some of them: shrunk, they would blur into their neighbours.</summary>
    static (float Start, float Length) Middle(float start, float length, float room) => room >= length ? (start, length) : (start + (length - room) / 2, room);

    void Tiled(Sprite sprite, in Rect area, float unit, Color multiply, Color add, Material? material)
    {
        Vector2 tile = sprite.Size * unit;
        if (tile.X <= 0 || tile.Y <= 0) return;
        Rect source = sprite.TextureRect;
        for (float y = area.Y; y < area.YMax - tile.Y * 0.001f; y += tile.Y)
            for (float x = area.X; x < area.XMax - tile.X * 0.001f; x += tile.X)
            {
                float width = float.MinNative(tile.X, area.XMax - x), height = float.MinNative(tile.Y, area.YMax - y);
                float shown = height / tile.Y * source.Height;
                Quad(sprite.Texture, new Rect(x, y, width, height),
                    new(source.X, source.YMax - shown, width / tile.X * source.Width, shown), multiply, add, material);
            }
    }
}
