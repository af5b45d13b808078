using System.Numerics;

namespace Ravok.Engine;

/// <summary>An area that picking finds; follows its transform, mirroring included.</summary>
public abstract class Collider : Component
{
    [Authored] public Vector2 Offset;
    protected internal abstract bool Contains(Vector2 local);
}

public sealed class BoxCollider : Collider
{
    [Authored] public Vector2 Size = Vector2.One;
    protected internal override bool Contains(Vector2 p) => MathF.Abs(p.X - Offset.X) * 2 <= Size.X && MathF.Abs(p.Y - Offset.Y) * 2 <= Size.Y;
}

public sealed class CircleCollider : Collider
{
    [Authored] public float Radius = 0.5f;
    protected internal override bool Contains(Vector2 p) => Vector2.DistanceSquared(p, Offset) <= Radius * Radius;
}

public sealed class PolygonCollider : Collider
{
    [Authored] public Vector2[] Points = [];
    protected internal override bool Contains(Vector2 p)
    {
        bool inside = false;
        for (int i = 0, j = Points.Length - 1; i < Points.Length; j = i++)
        {
            Vector2 a = Points[i] + Offset, b = Points[j] + Offset;
            if (a.Y > p.Y != b.Y > p.Y && p.X < (b.X - a.X) * (p.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        return inside;
    }
}

/// <summary>What lies under a world point. Inactive and scale-0 objects are never found.</summary>
public static class Picking
{
    /// <summary>The collider that is drawn in front, or null.</summary>
    public static Collider? First(Vector2 world, int layerMask = ~0) => throw new NotImplementedException();

    /// <summary>All of them, front to back.</summary>
    public static void All(Vector2 world, List<Collider> found, int layerMask = ~0) => throw new NotImplementedException();
}
