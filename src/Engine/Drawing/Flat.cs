using System.Numerics;

namespace Ravok.Engine;

/// <summary>Matrices of space drawn flat: what x and y make of a point in the plane z = 0.</summary>
static class Flat
{
    public static Vector2 Point(in Matrix4x4 m, float x, float y) => new(x * m.M11 + y * m.M21 + m.M41, x * m.M12 + y * m.M22 + m.M42);

    /// <summary>From an object's own plane to the world as seen from a point.</summary>
    public static Matrix3x2 Matrix(in Matrix4x4 m, Vector2 seenFrom) => new(m.M11, m.M12, m.M21, m.M22, m.M41 - seenFrom.X, m.M42 - seenFrom.Y);

    public static Matrix3x2 Matrix(in Matrix4x4 m) => Matrix(m, Vector2.Zero);

    public static Rect Around(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        Vector2 min = Vector2.MinNative(Vector2.MinNative(a, b), Vector2.MinNative(c, d));
        Vector2 max = Vector2.MaxNative(Vector2.MaxNative(a, b), Vector2.MaxNative(c, d));
        return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    public static Rect Around(in Matrix4x4 m, in Rect area) =>
        Around(Point(m, area.X, area.Y), Point(m, area.XMax, area.Y), Point(m, area.XMax, area.YMax), Point(m, area.X, area.YMax));

    /// <summary>The upright rectangle around a placed one.</summary>
    public static Rect Around(in Matrix3x2 place, in Rect area)
    {
        Vector2 center = Vector2.Transform(area.Center, place), half = area.Size / 2;
        half = new(MathF.Abs(half.X * place.M11) + MathF.Abs(half.Y * place.M21), MathF.Abs(half.X * place.M12) + MathF.Abs(half.Y * place.M22));
        return new(center.X - half.X, center.Y - half.Y, 2 * half.X, 2 * half.Y);
    }
}
