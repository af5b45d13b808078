using System.Numerics;

namespace Ravok.Rules;

/// <summary>Geometry with every rounding spelt out: the library's own may use other instructions on another machine, and a replay would drift.</summary>
static class BattleMath
{
    public const float DegreesToRadians = 0.017453292f;
    const float RadiansToDegrees = 57.29578f;

    public static float SquaredLength(Vector2 v) => v.X * v.X + v.Y * v.Y;

    public static float Distance(Vector2 a, Vector2 b) => MathF.Sqrt(SquaredLength(a - b));

    public static Vector2 Normalise(Vector2 v)
    {
        float length = MathF.Sqrt(SquaredLength(v));
        return length > 0.00001f ? new Vector2(v.X / length, v.Y / length) : Vector2.Zero;
    }

    /// <summary>Degrees from one direction to the other, counter-clockwise.</summary>
    public static float SignedAngle(Vector2 u, Vector2 v)
    {
        float lengths = MathF.Sqrt(SquaredLength(u) * SquaredLength(v));
        if (lengths < 1e-15f) return 0;
        float angle = (float)Math.Acos(Math.Clamp((u.X * v.X + u.Y * v.Y) / lengths, -1, 1)) * RadiansToDegrees;
        return u.X * v.Y - u.Y * v.X < 0 ? -angle : angle;
    }

    public static float Cos(float degrees) => (float)Math.Cos(degrees * DegreesToRadians);

    public static Vector2 Direction(float degrees) => new(Cos(degrees), (float)Math.Sin(degrees * DegreesToRadians));

    public static Vector2 Flat(Vector3 v) => new(v.X, v.Y);
}
