using System.Numerics;

namespace Ravok.Engine;

/// <summary>Bands along points: the body of lines and trails. Their edges fade over one pixel, so they are smooth at any angle.</summary>
static class Ribbon
{
    public readonly record struct Point(Vector2 Place, float Width, Color Color);

    /// <summary>Positions are in the batch's present space, of which <paramref name="pixel"/> is the length of a screen pixel.</summary>
    public static void Draw(DrawBatch batch, ReadOnlySpan<Point> points, bool closed, float pixel, Material? material)
    {
        int count = points.Length;
        if (count < 2) return;
        int joints = closed ? count + 1 : count;
        Span<Vertex> row = stackalloc Vertex[8];
        ReadOnlySpan<ushort> indices = [0, 1, 5, 0, 5, 4, 1, 2, 6, 1, 6, 5, 2, 3, 7, 2, 7, 6];
        for (int i = 0; i < joints; i++)
        {
            ref readonly Point point = ref points[i % count];
            Vector2 before = i > 0 || closed ? Way(points[(i - 1 + count) % count].Place, point.Place) : default;
            Vector2 after = i < count - 1 || closed ? Way(point.Place, points[(i + 1) % count].Place) : default;
            Vector2 way = before + after;
            if (way.LengthSquared() < 0.0001f) way = after != default ? after : before;
            way = Vector2.Normalize(way == default ? Vector2.UnitX : way);
            // At a bend the band is cut slantwise, which makes it longer there; sharp bends are capped.
            float bend = after == default ? 1 : Math.Max(0.5f, Vector2.Dot(way, after));
            Vector2 side = new Vector2(-way.Y, way.X) / bend;
            float inner = Math.Max(0, (point.Width - pixel) / 2), outer = (point.Width + pixel) / 2;
            Color edge = point.Color.WithAlpha(0);
            row[4] = new(point.Place + side * outer, default, edge, default);
            row[5] = new(point.Place + side * inner, default, point.Color, default);
            row[6] = new(point.Place - side * inner, default, point.Color, default);
            row[7] = new(point.Place - side * outer, default, edge, default);
            if (i > 0) batch.Triangles(null, row, indices, material);
            row[4..].CopyTo(row);
        }
    }

    static Vector2 Way(Vector2 a, Vector2 b) => a == b ? default : Vector2.Normalize(b - a);
}
