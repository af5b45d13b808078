/*
 * Lays children out one after another along one axis and aligns or stretches them across the
 * other. LayoutQueue asks Preferred what the children need, which reaches nested containers
 * through Wish, and calls Arrange for widths before heights, since a height may depend on a
 * settled width. Both borrow a pooled child list and must return it. Arrange hands each axis to
 * ArrangeAlong or ArrangeAcross.
 */
namespace Ravok.Engine;

/// <summary>A row or a column.</summary>
public sealed class LineLayout : LayoutContainer
{
    [Authored] public bool Vertical { get; set => Change(ref field, value); }

    [Authored] public float Spacing { get; set => Change(ref field, value); }

    /// <summary>The last child comes first.</summary>
    [Authored] public bool Reverse { get; set => Change(ref field, value); }

    /// <summary>Hands the room that is left over to the children: to their size where that is controlled, else to the gaps around them.</summary>
    [Authored] public bool ExpandWidth { get; set => Change(ref field, value); }

    [Authored] public bool ExpandHeight { get; set => Change(ref field, value); }

    /// <summary>Sets the children's size: the preferred one, or more or less as there is room.</summary>
    [Authored] public bool ControlWidth { get; set => Change(ref field, value); }

    [Authored] public bool ControlHeight { get; set => Change(ref field, value); }

    bool Controls(int axis) => axis == 0 ? ControlWidth : ControlHeight;

    bool Expands(int axis) => axis == 0 ? ExpandWidth : ExpandHeight;

    /// <summary>
    /// Reads as (axis == 1) == Vertical: true for axis 1 in a column and for axis 0 in a row.
    /// </summary>
    bool Along(int axis) => axis == 1 == Vertical;

    /// <summary>Across the line a child may stretch with its container by its own anchors.</summary>
    bool KeepsItsOwn(WidgetRect child, int axis) => !Along(axis) && !Controls(axis) && child.IsStretched(axis);

    /// <summary>
    /// Not a pure read: a child whose size is not controlled is first fitted to its content, which
    /// writes its size. A child stretched by its anchors counts as 0, so it cannot hold its
    /// container open.
    /// </summary>
    float Wish(WidgetRect child, int axis)
    {
        if (Controls(axis)) return LayoutQueue.PreferredSize(child, axis);
        if (KeepsItsOwn(child, axis)) return 0;
        LayoutQueue.FitItself(child, axis);
        return child.RawSize.Along(axis);
    }

    internal override float Preferred(int axis)
    {
        List<WidgetRect> children = TakeChildren();
        float size = 0;
        foreach (WidgetRect child in children) size = Along(axis) ? size + Wish(child, axis) : Math.Max(size, Wish(child, axis));
        if (Along(axis)) size += Spacing * Math.Max(0, children.Count - 1);
        ListPool<WidgetRect>.Return(children);
        return size + PaddingBoth(axis);
    }

    internal override void Arrange(int axis)
    {
        List<WidgetRect> children = TakeChildren();
        if (Reverse) children.Reverse();
        float room = Rect.RawSize.Along(axis) - PaddingBoth(axis);
        if (Along(axis)) ArrangeAlong(children, axis, room);
        else ArrangeAcross(children, axis, room);
        ListPool<WidgetRect>.Return(children);
    }

    void ArrangeAcross(List<WidgetRect> children, int axis, float room)
    {
        foreach (WidgetRect child in children)
        {
            if (KeepsItsOwn(child, axis)) continue;
            float size = Wish(child, axis);
            if (Controls(axis)) size = Expands(axis) ? room : Math.Min(size, room);
            child.Place(axis, PaddingBefore(axis) + (room - size) * AlignShare(axis), size);
        }
    }

    void ArrangeAlong(List<WidgetRect> children, int axis, float room)
    {
        // All wishes are summed before anything is placed, because each child's share depends on
        // the totals. Yielding is how far the children can shrink before reaching their minimum
        // sizes.
        float wished = Spacing * Math.Max(0, children.Count - 1), flexible = 0, yielding = 0;
        foreach (WidgetRect child in children)
        {
            float wish = Wish(child, axis);
            wished += wish;
            if (!Controls(axis)) continue;
            (float least, float share) = HintsOf(child, axis);
            flexible += share;
            yielding += Math.Max(0, wish - least);
        }
        float left = room - wished, at = PaddingBefore(axis);
        bool shares = left > 0 && (flexible > 0 || Expands(axis));
        // Room nobody takes shifts the whole line by its alignment. Controlled children that lack
        // room start at the padding instead, since they shrink.
        if (!shares && !(left < 0 && Controls(axis))) at += left * AlignShare(axis);
        foreach (WidgetRect child in children)
        {
            float size = Wish(child, axis), slot = size;
            if (Controls(axis))
            {
                (float least, float share) = HintsOf(child, axis);
                // With 60 left and flexible shares 1 and 2, children grow by 20 and 40. With
                // wishes 80 and 60, minimums 40 and 20 and room 100, left is -40 and yielding 80,
                // so each loses 20. The cap at -yielding keeps children from shrinking below their
                // minimum, even if the line then overflows.
                if (shares) size += flexible > 0 ? left * share / flexible : left / children.Count;
                else if (left < 0 && yielding > 0) size += Math.Max(left, -yielding) * Math.Max(0, size - least) / yielding;
                slot = size;
            }
            else if (shares)
            {
                // Only the slot grows; the child keeps its size and is aligned inside it.
                slot += left / children.Count;
            }
            child.Place(axis, at + (slot - size) * AlignShare(axis), size);
            at += slot + Spacing;
        }
    }

    /// <summary>
    /// Without hints both values are 0, so a controlled child may shrink to nothing.
    /// </summary>
    static (float Least, float Flexible) HintsOf(WidgetRect child, int axis) =>
        child.Object.Get<LayoutHints>() is { } hints ? (hints.MinSize.Along(axis), hints.Flexible.Along(axis)) : default;
}
