using System.Numerics;

namespace Ravok.Engine;

/// <summary>Place, turn and size of an object in its parent's space. 100 sprite pixels are one unit; y points up; angles are degrees, counter-clockwise.</summary>
public class Transform : Component
{
    public Transform? Parent { get => throw new NotImplementedException(); set => SetParent(value, keepWorld: true); }

    public Transform Root => throw new NotImplementedException();

    public int ChildCount => throw new NotImplementedException();

    public IReadOnlyList<Transform> Children => throw new NotImplementedException();

    public Transform GetChild(int index) => Children[index];

    public int SiblingIndex { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public virtual Vector3 LocalPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public Vector3 Position { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public Vector3 LocalEuler { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public Vector3 Euler { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public Vector3 LocalScale { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>The product of all scales from the root down.</summary>
    public Vector3 WorldScale => throw new NotImplementedException();

    public Matrix4x4 LocalToWorld => throw new NotImplementedException();

    public Vector3 ToWorld(Vector3 local) => throw new NotImplementedException();

    /// <summary>The inverse; an axis lost to a scale of 0 comes out as 0.</summary>
    public Vector3 ToLocal(Vector3 world) => throw new NotImplementedException();

    /// <summary>Moves the object under another parent, keeping its pose in the world or its local one.</summary>
    public void SetParent(Transform? parent, bool keepWorld = true) => throw new NotImplementedException();

    /// <summary>The object's own place, turn or size was written.</summary>
    protected internal virtual void OnPoseChanged() { }

    /// <summary>The object, or one above it, stands under another parent.</summary>
    protected internal virtual void OnParentChanged() { }

    /// <summary>A child came, went, changed its place among its siblings, or was switched on or off.</summary>
    protected internal virtual void OnChildrenChanged() { }

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public bool IsChildOf(Transform other) => throw new NotImplementedException();
}
