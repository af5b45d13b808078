/*
 * Draws a sprite with round corners as one closed fan of triangles. RoundedImage adds the centre
 * and then the points of the four corner arcs, counter-clockwise from the right; Fan turns each
 * point into a vertex with texture coordinates and finally joins neighbours on the rim with the
 * centre.
 */
namespace Ravok.Game;

/// <summary>A picture with round corners.</summary>
public sealed class RoundedImage : Image
{
    public const int MinTriangleNum = 1, MaxTriangleNum = 200;

    /// <summary>Of the corners, in the image's units. Larger than half the image, it gives round ends.</summary>
    [Authored] public float Radius { get; set { field = value; MarkLooks(); } } = 10;

    /// <summary>Triangles for each corner.</summary>
    [Authored] public int TriangleNum { get; set { field = Math.Clamp(value, MinTriangleNum, MaxTriangleNum); MarkLooks(); } } = 8;

    protected override void Draw(DrawBatch batch, Color tint)
    {
        if (!Sprite.Alive())
        {
            base.Draw(batch, tint);
            return;
        }

        Rect area = DrawnArea, source = Sprite.TextureRect;
        // Half the shorter side is the limit, or the arcs of neighbouring corners would overlap.
        float radius = Math.Clamp(Radius, 0, MathF.Min(area.Width, area.Height) / 2);
        // With 8 triangles a corner this is 4 * 9 + 1 = 37 points; Add must not be called more
        // often than that.
        Fan fan = new(stackalloc Vertex[4 * (TriangleNum + 1) + 1], area, source, Sprite.Texture, tint);
        fan.Add(area.Center);
        for (int corner = 0; corner < 4; corner++)
        {
            Vector2 center = new(corner is 0 or 3 ? area.XMax - radius : area.X + radius, corner < 2 ? area.YMax - radius : area.Y + radius);
            for (int i = 0; i <= TriangleNum; i++)
            {
                (float sin, float cos) = MathF.SinCos((corner + (float)i / TriangleNum) * MathF.PI / 2);
                fan.Add(center + radius * new Vector2(cos, sin));
            }
        }

        fan.Draw(batch, closed: true, Material);
    }
}

/// <summary>Triangles around one point that show a part of a texture.</summary>
ref struct Fan(Span<Vertex> points, Rect area, Rect source, Texture texture, Color tint)
{
    readonly Span<Vertex> points = points;
    int count;

    /// <summary>The middle first, then around it.</summary>
    public void Add(Vector2 point)
    {
        // The point's place in the area, 0 to 1 on each axis; the vertical share is flipped below
        // because the texture's Y runs downwards.
        Vector2 share = (point - new Vector2(area.X, area.Y)) / area.Size;
        points[count++] = new(point, new((source.X + share.X * source.Width) / texture.Width, (source.YMax - share.Y * source.Height) / texture.Height), tint, default);
    }

    public readonly void Draw(DrawBatch batch, bool closed, Material? material)
    {
        Span<ushort> indices = stackalloc ushort[3 * count];
        int used = 0;
        for (int i = 1; i < count; i++)
        {
            // Index 0 is the centre and never a neighbour on the rim, so it can mark the open end.
            // Closed, 37 points give 36 triangles, the last one returning to point 1.
            int next = i + 1 < count ? i + 1 : closed ? 1 : 0;
            if (next == 0) break;
            indices[used++] = 0;
            indices[used++] = (ushort)i;
            indices[used++] = (ushort)next;
        }

        batch.Triangles(texture, points[..count], indices[..used], material);
    }
}
