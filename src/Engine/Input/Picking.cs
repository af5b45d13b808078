using System.Numerics;

namespace Ravok.Engine;

/// <summary>What lies under a world point. Inactive and scale-0 objects are never found.</summary>
public static class Picking
{
    static readonly List<Collider> colliders = [];

    static Picking() => StaticState.OnReset(colliders.Clear);

    /// <summary>The collider that is drawn in front, or null.</summary>
    public static Collider? First(Vector2 world, int layerMask = ~0)
    {
        Collider? first = First(world, layerMask, showingThrough: false);
        return first is { IsClear: true } ? First(world, layerMask, showingThrough: true) ?? first : first;
    }

    static Collider? First(Vector2 world, int layerMask, bool showingThrough)
    {
        Collider? first = null;
        Renderer? firstLook = null;
        foreach (Collider collider in colliders)
        {
            if (showingThrough && !collider.ShowsThrough || !IsHit(collider, world, layerMask)) continue;
            Renderer? look = LookOf(collider);
            if (first is not null && FrontOrder.Compare(look, collider.Transform, firstLook, first.Transform) < 0) continue;
            (first, firstLook) = (collider, look);
        }
        return first;
    }

    /// <summary>All of them, front to back.</summary>
    public static void All(Vector2 world, List<Collider> found, int layerMask = ~0)
    {
        found.Clear();
        foreach (Collider collider in colliders)
            if (IsHit(collider, world, layerMask)) found.Add(collider);
        if (found.Count > 1) found.Sort(frontFirst);
    }

    static readonly Comparison<Collider> frontFirst = (a, b) => FrontOrder.Compare(LookOf(b), b.Transform, LookOf(a), a.Transform);

    internal static void Add(Collider collider)
    {
        collider.Slot = colliders.Count;
        colliders.Add(collider);
    }

    internal static void Remove(Collider collider)
    {
        if (collider.Slot < 0) return;
        Collider last = colliders[^1];
        colliders[collider.Slot] = last;
        last.Slot = collider.Slot;
        colliders.RemoveAt(colliders.Count - 1);
        collider.Slot = -1;
    }

    static bool IsHit(Collider collider, Vector2 world, int layerMask)
    {
        if ((layerMask >> collider.Object.Layer & 1) == 0) return false;
        Matrix4x4 place = collider.Transform.LocalToWorld;
        float determinant = place.M11 * place.M22 - place.M12 * place.M21;
        if (determinant == 0) return false;
        float x = world.X - place.M41, y = world.Y - place.M42;
        return collider.Contains(new((x * place.M22 - y * place.M21) / determinant, (y * place.M11 - x * place.M12) / determinant));
    }

    /// <summary>The first picture of the object that shows: where it is drawn is where it is hit.</summary>
    static Renderer? LookOf(Collider collider) => FirstLook(collider.Transform);

    static Renderer? FirstLook(Transform at)
    {
        foreach (Component c in at.Object.Components)
            if (c is Renderer { Enabled: true } renderer) return renderer;
        foreach (Transform child in at.ChildSpan)
            if (child.Object.Active && FirstLook(child) is { } found) return found;
        return null;
    }
}

/// <summary>Who is drawn over whom, asked for single pairs: the same order as that of the draw list.</summary>
static class FrontOrder
{
    public static int Compare(Renderer a, Renderer b) => Compare(a, a.Transform, b, b.Transform);

    /// <summary>Above zero when a is in front of b. Without a picture an object lies behind all that have one.</summary>
    public static int Compare(Renderer? a, Transform placeA, Renderer? b, Transform placeB)
    {
        if (a is null || b is null)
        {
            if (a is not null || b is not null) return a is null ? -1 : 1;
        }
        else
        {
            if (a.SortingLayerId != b.SortingLayerId) return a.SortingLayerId.CompareTo(b.SortingLayerId);
            if (a.SortingOrder != b.SortingOrder) return a.SortingOrder.CompareTo(b.SortingOrder);
            (placeA, placeB) = (a.Transform, b.Transform);
        }
        float depthA = placeA.Position.Z, depthB = placeB.Position.Z;
        return depthA != depthB ? depthB.CompareTo(depthA) : Transform.CompareOrder(placeA, placeB);
    }
}
