using System.Numerics;

namespace Ravok.Engine;

public enum Align { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

/// <summary>Places its active children in child order. Children that are scaled to nothing keep their place.</summary>
public abstract class LayoutContainer : Component
{
    protected LayoutContainer() => LayoutQueue.Add(this);

    /// <summary>Left, bottom, right, top.</summary>
    [Authored] public Vector4 Padding { get; set => Change(ref field, value); }

    [Authored] public Align ChildAlign { get; set => Change(ref field, value); }

    /// <summary>Also sets its own size to what the children need, on the axes chosen.</summary>
    [Authored] public bool FitWidth { get; set => Change(ref field, value); }

    [Authored] public bool FitHeight { get; set => Change(ref field, value); }

    /// <summary>The size that the children need along an axis: 0 across, 1 up.</summary>
    internal abstract float Preferred(int axis);

    /// <summary>Places the children along one axis. Called for the widths of a whole tree first, then for its heights.</summary>
    internal abstract void Arrange(int axis);

    internal override void SwitchedOn() => Mark();

    internal override void SwitchedOff() => Mark();

    protected void Change<T>(ref T value, T now) where T : IEquatable<T>
    {
        if (value.Equals(now)) return;
        value = now;
        Mark();
    }

    protected void Change(ref Align value, Align now)
    {
        if (value == now) return;
        value = now;
        Mark();
    }

    void Mark()
    {
        if (HasObject && Transform is WidgetRect rect) LayoutQueue.Mark(rect);
    }

    protected private float PaddingBefore(int axis) => axis == 0 ? Padding.X : Padding.W;

    protected private float PaddingBoth(int axis) => axis == 0 ? Padding.X + Padding.Z : Padding.Y + Padding.W;

    /// <summary>0 at the left and top, 1 at the right and bottom.</summary>
    protected private float AlignShare(int axis) => (axis == 0 ? (int)ChildAlign % 3 : (int)ChildAlign / 3) * 0.5f;

    /// <summary>The children that take part, in order; the list goes back to its pool with <see cref="ListPool{T}.Return"/>.</summary>
    protected private List<WidgetRect> TakeChildren()
    {
        List<WidgetRect> children = ListPool<WidgetRect>.Take();
        foreach (Transform child in Transform.ChildSpan)
            if (child is WidgetRect rect && child.Object is { Active: true, Dormant: false } && child.Object.Get<LayoutHints>() is not { Ignore: true })
                children.Add(rect);
        return children;
    }
}

/// <summary>What a layout container may know of a child.</summary>
public sealed class LayoutHints : Component
{
    /// <summary>Stands where its own anchors put it.</summary>
    [Authored] public bool Ignore { get; set { field = value; Mark(); } }

    /// <summary>0 leaves the matter to the widget's content.</summary>
    [Authored] public Vector2 MinSize { get; set { field = value; Mark(); } }

    /// <summary>0 leaves the matter to the widget's content.</summary>
    [Authored] public Vector2 PreferredSize { get; set { field = value; Mark(); } }

    /// <summary>Share of the room that is left over, against those of its siblings.</summary>
    [Authored] public Vector2 Flexible { get; set { field = value; Mark(); } }

    void Mark()
    {
        if (HasObject && Transform is WidgetRect rect) LayoutQueue.Mark(rect);
    }
}

/// <summary>Sets its own size to the preferred size of the graphic or layout beside it.</summary>
public sealed class FitContent : Component
{
    public FitContent() => LayoutQueue.Add(this);

    [Authored] public bool Width { get; set { field = value; Mark(); } }

    [Authored] public bool Height { get; set { field = value; Mark(); } }

    internal override void SwitchedOn() => Mark();

    void Mark()
    {
        if (HasObject && Transform is WidgetRect rect) LayoutQueue.Mark(rect);
    }
}
