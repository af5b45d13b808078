using System.Numerics;

namespace Ravok.Engine;

/// <summary>
/// Place, turn and size of an object in its parent's space. 100 sprite pixels are one unit; y points up; angles are degrees, counter-clockwise.
/// </summary>
public class Transform : Component
{
    [Authored] Vector3 localPosition, localEuler, localScale = Vector3.One;
    Transform? parent;
    SiblingList? children;
    internal int siblingHint;

    /// <summary>First of the object's renderers that are on: they learn of every move.</summary>
    internal Renderer? drawn;

    // A transform whose matrix is current has only ancestors whose matrices are current, so marking may stop at the first stale one.
    Matrix4x4 localToWorld = Matrix4x4.Identity;
    bool stale = true;

    public Transform? Parent { get => parent; set => SetParent(value, keepWorld: true); }

    public Transform Root => parent is null ? this : parent.Root;

    public int ChildCount => children?.Count ?? 0;

    /// <summary>A snapshot: safe to walk while the children are destroyed or moved.</summary>
    public Snapshot<Transform> Children => children?.Snapshot ?? default;

    public Transform GetChild(int index) => children is null ? throw new ArgumentOutOfRangeException(nameof(index)) : children[index];

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings) return;
            siblings.Remove(this);
            siblings.Insert(value, this);
            parent?.OnChildrenChanged();
        }
    }

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            localPosition = value;
            Invalidate();
            OnPoseChanged();
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = parent is null ? value : parent.ToLocal(value);
    }

    /// <summary>Turned about z, then x, then y; read back as it was written, beyond 360° too.</summary>
    public Vector3 LocalEuler
    {
        get => localEuler;
        set
        {
            if (localEuler == value) return;
            localEuler = value;
            Invalidate();
            OnPoseChanged();
        }
    }

    public Vector3 Euler
    {
        get => parent is null ? localEuler : IsFlat ? new(0, 0, WorldAngle) : Angles.ToEuler(WorldRotation);
        set
        {
            if (parent is null) LocalEuler = value;
            else if (value.X == 0 && value.Y == 0 && parent.IsFlat) LocalEuler = new(0, 0, value.Z - parent.WorldAngle);
            else LocalEuler = Angles.ToEuler(Quaternion.Inverse(parent.WorldRotation) * Angles.ToRotation(value));
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            Invalidate();
            OnPoseChanged();
        }
    }

    /// <summary>The product of all scales from the root down.</summary>
    public Vector3 WorldScale => parent is null ? localScale : parent.WorldScale * localScale;

    public Matrix4x4 LocalToWorld => World;

    /// <summary>Scaled to nothing in x or y, itself or by an ancestor: neither drawn nor hit.</summary>
    public bool IsFlattened => World is var m && m.M11 * m.M22 - m.M12 * m.M21 == 0;

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    /// <summary>The inverse; an axis lost to a scale of 0 comes out as 0.</summary>
    public Vector3 ToLocal(Vector3 world)
    {
        Vector3 p = (parent is null ? world : parent.ToLocal(world)) - LocalPosition;
        if (localEuler != Vector3.Zero) p = Vector3.Transform(p, Quaternion.Conjugate(Angles.ToRotation(localEuler)));
        return Angles.Divide(p, localScale);
    }

    /// <summary>Moves the object under another parent, keeping its pose in the world or its local one.</summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (!parent.Alive()) parent = null;
        if (ReferenceEquals(this.parent, parent)) return;
        if (parent is not null && parent.IsChildOf(this)) throw new ArgumentException($"{Name} cannot hang below itself.");
        Pose pose = keepWorld ? WorldPose : default;
        Detach();
        Attach(parent, int.MaxValue);
        if (keepWorld) WorldPose = pose;
        RaiseParentChanged();
        Object.FollowFlags();
    }

    /// <summary>The object's own place, turn or size was written.</summary>
    protected internal virtual void OnPoseChanged() { }

    /// <summary>The object, or one above it, stands under another parent.</summary>
    protected internal virtual void OnParentChanged() { }

    /// <summary>A child came, went, changed its place among its siblings, or was switched on or off.</summary>
    protected internal virtual void OnChildrenChanged() { }

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>True for the transform itself too.</summary>
    public bool IsChildOf(Transform other)
    {
        for (Transform? t = this; t is not null; t = t.parent)
            if (ReferenceEquals(t, other)) return true;
        return false;
    }

    /// <summary>Below zero when a comes before b in the hierarchy, a parent before its children: the last tie-break of drawing and hitting.</summary>
    internal static int CompareOrder(Transform a, Transform b)
    {
        if (ReferenceEquals(a, b)) return 0;
        int depthA = a.Depth, depthB = b.Depth, difference = depthA - depthB;
        for (; depthA > depthB; depthA--) a = a.parent!;
        for (; depthB > depthA; depthB--) b = b.parent!;
        if (ReferenceEquals(a, b)) return difference;
        while (!ReferenceEquals(a.parent, b.parent)) (a, b) = (a.parent!, b.parent!);
        return a.SiblingIndex - b.SiblingIndex;
    }

    /// <summary>Stands in the world as the other does, whatever the parents of the two.</summary>
    internal void TakePlaceOf(Transform other) => WorldPose = other.WorldPose;

    internal ReadOnlySpan<Transform> ChildSpan => children is null ? default : children.Span;

    internal SceneObject? DirectChild(ReadOnlySpan<char> name)
    {
        foreach (Transform child in ChildSpan)
            if (name.SequenceEqual(child.Object.Name)) return child.Object;
        return null;
    }

    /// <summary>Hangs a free transform into the tree, without hooks.</summary>
    internal void Attach(Transform? under, int index)
    {
        parent = under;
        if (under is not null) under.children ??= new();
        Siblings?.Insert(index, this);
        Invalidate();
        under?.OnChildrenChanged();
    }

    internal void Detach()
    {
        Transform? before = parent;
        Siblings?.Remove(this);
        parent = null;
        before?.OnChildrenChanged();
    }

    /// <summary>The place in the world changed, for this transform and all below it.</summary>
    protected internal void Invalidate()
    {
        if (stale) return;
        stale = true;
        for (Renderer? renderer = drawn; renderer is not null; renderer = renderer.NextOnObject) DrawList.MarkMoved(renderer);
        foreach (Transform child in ChildSpan) child.Invalidate();
    }

    void RaiseParentChanged()
    {
        OnParentChanged();
        foreach (Transform child in ChildSpan) child.RaiseParentChanged();
    }

    /// <summary>Set by the canvas while widgets wait for their layout; called before any place in the world is read.</summary>
    internal static Action? PendingLayout { get; set; }

    ref readonly Matrix4x4 World
    {
        get
        {
            PendingLayout?.Invoke();
            if (stale) Refresh();
            return ref localToWorld;
        }
    }

    /// <summary>From the object's own space to its parent's.</summary>
    internal Matrix4x4 LocalMatrix
    {
        get
        {
            Vector3 scale = localScale;
            Matrix4x4 m;
            if (localEuler == Vector3.Zero)
            {
                m = Matrix4x4.CreateScale(scale);
            }
            else if (localEuler.X == 0 && localEuler.Y == 0)
            {
                (float sin, float cos) = Angles.SinCos(localEuler.Z);
                m = new(cos * scale.X, sin * scale.X, 0, 0, -sin * scale.Y, cos * scale.Y, 0, 0, 0, 0, scale.Z, 0, 0, 0, 0, 1);
            }
            else
            {
                m = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(Angles.ToRotation(localEuler));
            }
            m.Translation = LocalPosition;
            return m;
        }
    }

    void Refresh()
    {
        Matrix4x4 m = LocalMatrix;
        if (parent is null)
        {
            localToWorld = m;
        }
        else
        {
            if (parent.stale) parent.Refresh();
            localToWorld = m * parent.localToWorld;
        }
        stale = false;
    }

    Pose WorldPose
    {
        get => new(Position, Euler, parent?.WorldScale ?? Vector3.One);
        set
        {
            LocalScale *= Angles.Ratio(value.ParentScale, parent?.WorldScale ?? Vector3.One);
            Euler = value.Euler;
            Position = value.Position;
        }
    }

    readonly record struct Pose(Vector3 Position, Vector3 Euler, Vector3 ParentScale);

    SiblingList? Siblings => parent is not null ? parent.children : Object.IsTemplate ? null : Scenes.RootList;

    int Depth => parent is null ? 0 : parent.Depth + 1;

    /// <summary>Turned about the axis of sight only, all the way up: nearly everything, and angles simply add up.</summary>
    bool IsFlat => localEuler.X == 0 && localEuler.Y == 0 && (parent is null || parent.IsFlat);

    float WorldAngle => parent is null ? localEuler.Z : localEuler.Z + parent.WorldAngle;

    Quaternion WorldRotation => parent is null ? Angles.ToRotation(localEuler) : parent.WorldRotation * Angles.ToRotation(localEuler);
}
