using System.Numerics;

namespace Ravok.Engine;

/// <summary>
/// A widget's rectangle, hung between two anchors in its parent's. Every read gives the final value of this very moment, on inactive objects too.
/// </summary>
/// <remarks>
/// Sizes and places are computed from the anchors whenever they are asked for; only what a layout container decides is worked out ahead,
/// before the first read after a change.
/// </remarks>
public sealed partial class WidgetRect : Transform
{
    [Authored] Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), anchoredPosition, sizeDelta = new(100);

    public Vector2 AnchorMin { get => Settled.anchorMin; set => SetAnchors(value, Settled.anchorMax); }

    public Vector2 AnchorMax { get => Settled.anchorMax; set => SetAnchors(Settled.anchorMin, value); }

    /// <summary>The point of the rectangle that its place, turn and scale refer to. Changing it moves the rectangle.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value) return;
            pivot = value;
            Moved();
            LayoutQueue.Mark(this);
        }
    }

    /// <summary>Pivot point relative to the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => Settled.anchoredPosition;
        set
        {
            if (Settled.anchoredPosition == value) return;
            anchoredPosition = value;
            Moved();
        }
    }

    /// <summary>Size beyond that of the anchors' span.</summary>
    public Vector2 SizeDelta
    {
        get => Settled.sizeDelta;
        set
        {
            if (Settled.sizeDelta == value) return;
            sizeDelta = value;
            Resized();
        }
    }

    /// <summary>Distance of the lower left corner from the lower anchor.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>Distance of the upper right corner from the upper anchor.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size => Settled.RawSize;

    public float Width => Size.X;

    public float Height => Size.Y;

    /// <summary>The rectangle around the pivot, in the widget's own space.</summary>
    public Rect LocalRect => Settled.RawRect;

    public override Vector3 LocalPosition
    {
        get => new(Settled.AnchorPoint + anchoredPosition, base.LocalPosition.Z);
        set
        {
            Vector2 place = new Vector2(value.X, value.Y) - Settled.AnchorPoint;
            if (place == anchoredPosition && value.Z == base.LocalPosition.Z) return;
            anchoredPosition = place;
            base.LocalPosition = new(0, 0, value.Z);
            Moved();
        }
    }

    /// <summary>Sets the width and leaves the anchors alone.</summary>
    public void SetWidth(float width) => SizeDelta += new Vector2(width - Width, 0);

    public void SetHeight(float height) => SizeDelta += new Vector2(0, height - Height);

    public void SetSize(Vector2 size) => SizeDelta += size - Size;

    /// <summary>Fills the parent, less a border.</summary>
    public void Stretch(float border = 0)
    {
        SetAnchors(Vector2.Zero, Vector2.One);
        SetOffsets(new(border), new(-border));
    }

    /// <summary>Changes the anchors and keeps the widget where it stands.</summary>
    public void SetAnchorsKeepingPlace(Vector2 min, Vector2 max)
    {
        Vector2 size = Size;
        Vector3 place = LocalPosition;
        SetAnchors(min, max);
        SetSize(size);
        LocalPosition = place;
    }

    /// <summary>Lays out this widget's tree now, whether anything seems to have changed or not.</summary>
    public void RebuildLayout()
    {
        LayoutQueue.MarkTree(this);
        LayoutQueue.Settle();
    }

    internal void SetAnchors(Vector2 min, Vector2 max)
    {
        if (anchorMin == min && anchorMax == max) return;
        (anchorMin, anchorMax) = (min, max);
        Resized();
    }

    /// <summary>Sets the anchors of one axis and leaves the other as it was authored.</summary>
    internal void Span(int axis, float from, float to)
    {
        (Vector2 min, Vector2 max) = (anchorMin, anchorMax);
        (min.PartAlong(axis), max.PartAlong(axis)) = (from, to);
        SetAnchors(min, max);
    }

    void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + sizeDelta * pivot;
    }

    /// <summary>The canvas that last showed it, with the pass in which it did.</summary>
    internal Canvas? ShownOn;
    internal int ShownInPass, MovedInFrame = -1;
    internal Canvas.Standing Standing;

    /// <summary>Waits in the queue of layouts.</summary>
    internal bool LayoutWaits;

    float pressedScale = 1;

    /// <summary>Colour that a pressed control lays over everything on it.</summary>
    internal Color Shade { get; private set; } = Color.White;

    /// <summary>Everything on it is drawn without colours.</summary>
    internal bool IsGray { get; private set; }

    /// <summary>The looks of a press: they leave scale and place alone, which belong to the game.</summary>
    internal void SetPressed(float scale, Color shade, bool gray)
    {
        if (pressedScale == scale && Shade == shade && IsGray == gray) return;
        (pressedScale, Shade, IsGray) = (scale, shade, gray);
        ShownOn?.MarkMoved(this);
    }

    /// <summary>Shrinks a place around the middle of the rectangle.</summary>
    internal Matrix4x4 Press(in Matrix4x4 place)
    {
        if (pressedScale == 1) return place;
        Vector2 center = RawRect.Center * (1 - pressedScale);
        return new Matrix4x4(pressedScale, 0, 0, 0, 0, pressedScale, 0, 0, 0, 0, 1, 0, center.X, center.Y, 0, 1) * place;
    }

    /// <summary>The content of a list.</summary>
    internal bool MovesInPixels;

    WidgetRect Settled
    {
        get
        {
            LayoutQueue.Settle();
            return this;
        }
    }

    WidgetRect? Frame => Parent as WidgetRect;

    internal Vector2 RawSize => anchorMin == anchorMax ? sizeDelta : Frame is { } frame ? (anchorMax - anchorMin) * frame.RawSize + sizeDelta : sizeDelta;

    internal Rect RawRect
    {
        get
        {
            Vector2 size = RawSize, corner = -size * pivot;
            return new(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// <summary>The point of the parent, in its space, that the pivot hangs on.</summary>
    Vector2 AnchorPoint => Frame is { } frame ? frame.RawSize * (anchorMin + (anchorMax - anchorMin) * pivot - frame.pivot) : Vector2.Zero;

    /// <summary>What a layout container decides on one axis: hung on the container's upper left corner, distances from there.</summary>
    internal void Place(int axis, float start, float size)
    {
        float hook = axis == 0 ? 0 : 1, place = axis == 0 ? start + size * pivot.X : -start - size * (1 - pivot.Y);
        bool resized = RawSize.Along(axis) != size;
        if (!resized && anchorMin.Along(axis) == hook && anchorMax.Along(axis) == hook && anchoredPosition.Along(axis) == place) return;
        anchorMin.PartAlong(axis) = anchorMax.PartAlong(axis) = hook;
        sizeDelta.PartAlong(axis) = size;
        anchoredPosition.PartAlong(axis) = place;
        if (resized) Resized();
        else Moved();
    }

    internal bool IsStretched(int axis) => anchorMin.Along(axis) != anchorMax.Along(axis);

    internal void SetRawSize(int axis, float size)
    {
        Vector2 raw = RawSize;
        if (raw.Along(axis) == size) return;
        sizeDelta.PartAlong(axis) += size - raw.Along(axis);
        Resized();
    }

    void Moved()
    {
        Invalidate();
        OnPoseChanged();
    }

    protected internal override void OnPoseChanged()
    {
        MovedInFrame = Clock.FrameCount;
        ShownOn?.MarkMoved(this);
    }

    protected internal override void OnChildrenChanged()
    {
        Canvas.BlockOf(this)?.MarkArrangement();
        LayoutQueue.Mark(this);
    }

    protected internal override void OnParentChanged()
    {
        // Stretched between other anchors it may have another size.
        if (anchorMin != anchorMax) SizeChanged();
    }

    void Resized()
    {
        Moved();
        SizeChanged();
    }

    void SizeChanged()
    {
        LayoutQueue.Mark(this);
        foreach (Transform child in ChildSpan)
            if (child is WidgetRect rect && rect.anchorMin != rect.anchorMax) rect.SizeChanged();
    }
}
