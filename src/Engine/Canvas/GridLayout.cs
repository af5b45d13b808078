using System.Numerics;

namespace Ravok.Engine;

/// <summary>Cells of one size, row by row from the upper left.</summary>
public sealed class GridLayout : LayoutContainer
{
    public GridLayout() => CellSize = new(100);

    [Authored] public Vector2 CellSize { get; set => Change(ref field, value); }

    [Authored] public Vector2 Spacing { get; set => Change(ref field, value); }

    /// <summary>Fixed number of columns; 0 fits as many as the width holds.</summary>
    [Authored] public int Columns { get; set => Change(ref field, value); }

    int ColumnsFor(int count)
    {
        if (Columns > 0) return Columns;
        // A grid that takes the width of its content has no width to fill: one row.
        if (FitWidth) return Math.Max(1, count);
        float room = Rect.RawSize.X - PaddingBoth(0) + Spacing.X, step = CellSize.X + Spacing.X;
        return step <= 0 ? Math.Max(1, count) : Math.Max(1, (int)(room / step + 0.001f));
    }

    internal override float Preferred(int axis)
    {
        List<WidgetRect> children = TakeChildren();
        int count = children.Count, columns = ColumnsFor(count), cells = axis == 0 ? Math.Min(count, columns) : (count + columns - 1) / columns;
        ListPool<WidgetRect>.Return(children);
        return PaddingBoth(axis) + cells * CellSize.Along(axis) + Math.Max(0, cells - 1) * Spacing.Along(axis);
    }

    internal override void Arrange(int axis)
    {
        List<WidgetRect> children = TakeChildren();
        int count = children.Count, columns = ColumnsFor(count), cells = axis == 0 ? Math.Min(count, columns) : (count + columns - 1) / columns;
        float step = CellSize.Along(axis) + Spacing.Along(axis), left = Rect.RawSize.Along(axis) - PaddingBoth(axis) - cells * step + Spacing.Along(axis);
        float start = PaddingBefore(axis) + left * AlignShare(axis);
        for (int i = 0; i < count; i++) children[i].Place(axis, start + (axis == 0 ? i % columns : i / columns) * step, CellSize.Along(axis));
        ListPool<WidgetRect>.Return(children);
    }
}
