using System.Numerics;

namespace Ravok.Engine;

/// <summary>
/// What the vectors' own indexer and Lerp do. A method that uses those cannot be compiled ahead of time: the first window that needs it waits.
/// </summary>
public static class Vectors
{
    /// <summary>The part along an axis: 0 across, 1 up.</summary>
    public static float Along(this Vector2 v, int axis) => axis == 0 ? v.X : v.Y;

    /// <summary>The same part, to be written.</summary>
    public static ref float PartAlong(this ref Vector2 v, int axis) => ref axis == 0 ? ref v.X : ref v.Y;

    public static Vector2 Lerp(Vector2 from, Vector2 to, float share) => from * (1 - share) + to * share;

    public static Vector3 Lerp(Vector3 from, Vector3 to, float share) => from * (1 - share) + to * share;
}
