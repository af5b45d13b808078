using System.Numerics;

namespace Ravok.Engine;

/// <summary>An area that picking finds; follows its transform, mirroring included.</summary>
public abstract class Collider : Component
{
    [Authored] public Vector2 Offset;

    /// <summary>Its picture is half clear just now: what shows through it is hit first.</summary>
    public bool IsClear { get; set; }

    /// <summary>It stands behind something that has turned clear for it.</summary>
    public bool ShowsThrough { get; set; }

    /// <param name="local">In the space of its object.</param>
    public abstract bool Contains(Vector2 local);

    internal override void SwitchedOn() => Picking.Add(this);

    internal override void SwitchedOff() => Picking.Remove(this);

    /// <summary>Place in the list of what can be picked.</summary>
    internal int Slot = -1;
}

public sealed class BoxCollider : Collider
{
    [Authored] public Vector2 Size = Vector2.One;

    public override bool Contains(Vector2 p) => MathF.Abs(p.X - Offset.X) * 2 <= Size.X && MathF.Abs(p.Y - Offset.Y) * 2 <= Size.Y;
}

public sealed class CircleCollider : Collider
{
    [Authored] public float Radius = 0.5f;

    public override bool Contains(Vector2 p) => Vector2.DistanceSquared(p, Offset) <= Radius * Radius;
}

public sealed class PolygonCollider : Collider
{
    [Authored] public Vector2[] Points = [];

    /// <summary>The box around the points that were measured. Nearly all points that are asked about lie outside.</summary>
    Vector2 low, high;
    Vector2[]? measured;

    public override bool Contains(Vector2 p)
    {
        if (measured != Points) Measure();
        p -= Offset;
        return p.X >= low.X && p.Y >= low.Y && p.X <= high.X && p.Y <= high.Y && Contains(Points, p);
    }

    /// <summary>Whether a closed polygon holds a point.</summary>
    public static bool Contains(ReadOnlySpan<Vector2> polygon, Vector2 p)
    {
        bool inside = false;
        for (int i = 0, j = polygon.Length - 1; i < polygon.Length; j = i++)
        {
            Vector2 a = polygon[i], b = polygon[j];
            if (a.Y > p.Y != b.Y > p.Y && p.X < (b.X - a.X) * (p.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        return inside;
    }

    void Measure()
    {
        measured = Points;
        (low, high) = (new(float.PositiveInfinity), new(float.NegativeInfinity));
        foreach (Vector2 point in Points) (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
    }
}
