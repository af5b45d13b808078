using System.Numerics;

namespace Ravok.Engine;

/// <summary>Turns in degrees, and divisions that survive a scale of 0.</summary>
static class Angles
{
    const float ToRadians = MathF.PI / 180;

    public static Quaternion ToRotation(Vector3 euler) => Quaternion.CreateFromYawPitchRoll(euler.Y * ToRadians, euler.X * ToRadians, euler.Z * ToRadians);

    /// <summary>Quarter turns come out exact, so that what was turned by 90° stays on the pixel grid.</summary>
    public static (float Sin, float Cos) SinCos(float degrees)
    {
        float quarters = degrees / 90;
        if (quarters != MathF.Floor(quarters) || MathF.Abs(quarters) > 1e6f) return MathF.SinCos(degrees * ToRadians);
        return ((int)quarters & 3) switch { 0 => (0, 1), 1 => (1, 0), 2 => (0, -1), _ => (-1, 0) };
    }

    public static Vector3 ToEuler(Quaternion q)
    {
        float sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        float x = MathF.Asin(sinX), y, z;
        if (MathF.Abs(sinX) > 0.99999f)
        {
            // Looking straight up or down, y and z turn about the same axis: all of it goes to y.
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(x, y, z) / ToRadians;
    }

    /// <summary>By axis; what was scaled to nothing comes out as 0, never as infinity.</summary>
    public static Vector3 Divide(Vector3 a, Vector3 scale) => new(Divide(a.X, scale.X), Divide(a.Y, scale.Y), Divide(a.Z, scale.Z));

    /// <summary>By axis; 1 where either is 0, so that moving out of or into something hidden by its scale doesn't hide for good.</summary>
    public static Vector3 Ratio(Vector3 a, Vector3 b) => new(Ratio(a.X, b.X), Ratio(a.Y, b.Y), Ratio(a.Z, b.Z));

    static float Ratio(float a, float b) => Divide(a, b) is var ratio && ratio == 0 ? 1 : ratio;

    static float Divide(float a, float scale) => MathF.Abs(scale) < 1e-12f ? 0 : a / scale;
}
