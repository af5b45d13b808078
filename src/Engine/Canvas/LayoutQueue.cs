namespace Ravok.Engine;

/// <summary>
/// The layouts that wait to be settled. Writes mark them, the next read of any place or size settles them, so code never sees a
/// half-finished one and nothing is laid out twice for two writes in a row.
/// </summary>
static class LayoutQueue
{
    const int MostRounds = 64;

    static readonly List<WidgetRect> waiting = [], settling = [];

    // Layouts that were just made, by hand, by a clone or by a template file: their objects are not known yet while they are built.
    static readonly List<Component> fresh = [];

    static WidgetRect? arranging;
    static bool busy;
    static int holds;

    static LayoutQueue() => StaticState.OnReset(Reset);

    public static void Add(Component layout)
    {
        fresh.Add(layout);
        Transform.PendingLayout = settle;
    }

    /// <summary>Something about the widget changed that containers on it or around it may care for.</summary>
    public static void Mark(WidgetRect rect)
    {
        WidgetRect? top = IsLaidOut(rect) ? rect : null;
        for (WidgetRect r = rect; r.Parent is WidgetRect parent && ContainerOf(parent) is not null; r = parent) top = parent;
        if (top is null || top.LayoutWaits || ReferenceEquals(top, arranging)) return;
        top.LayoutWaits = true;
        waiting.Add(top);
        Transform.PendingLayout = settle;
    }

    public static void MarkTree(WidgetRect rect)
    {
        Mark(rect);
        foreach (Transform child in rect.ChildSpan)
            if (child is WidgetRect below) MarkTree(below);
    }

    /// <summary>While a tree is being put together, what is read from it is what was written, and not laid out half-way.</summary>
    public static void Hold() => holds++;

    public static void Release() => holds--;

    public static void Settle()
    {
        if (Transform.PendingLayout is null || busy || holds > 0) return;
        busy = true;
        try
        {
            for (int round = 0; waiting.Count + fresh.Count > 0; round++)
            {
                if (round == MostRounds)
                {
                    Log.Error($"The layout of {waiting[0].Name} never comes to rest: two of its rules contradict each other.");
                    foreach (WidgetRect rect in waiting) rect.LayoutWaits = false;
                    waiting.Clear();
                    break;
                }
                foreach (Component layout in fresh)
                    if (layout.HasObject && layout.Object.Transform is WidgetRect rect) Mark(rect);
                fresh.Clear();
                settling.AddRange(waiting);
                waiting.Clear();
                foreach (WidgetRect rect in settling)
                {
                    rect.LayoutWaits = false;
                    if (!rect.IsDestroyed) Arrange(rect);
                }
                settling.Clear();
            }
        }
        finally
        {
            busy = false;
            Transform.PendingLayout = null;
        }
    }

    static readonly Action settle = Settle;

    /// <summary>Widths first, from the innermost wishes to the final sizes, then heights: a text's height depends on its width.</summary>
    static void Arrange(WidgetRect root)
    {
        arranging = root;
        try
        {
            for (int axis = 0; axis < 2; axis++)
            {
                FitItself(root, axis);
                ArrangeBelow(root, axis);
            }
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
        arranging = null;
    }

    static void ArrangeBelow(WidgetRect rect, int axis)
    {
        if (ContainerOf(rect) is not { } container) return;
        container.Arrange(axis);
        foreach (Transform child in rect.ChildSpan)
            if (child is WidgetRect below && child.Object.Active) ArrangeBelow(below, axis);
    }

    /// <summary>Gives the widget the size of its content where it asks for that.</summary>
    public static void FitItself(WidgetRect rect, int axis)
    {
        foreach (Component c in rect.Object.Components)
            if (c.Enabled && c is FitContent fit && (axis == 0 ? fit.Width : fit.Height)
                || c is LayoutContainer { Enabled: true } box && (axis == 0 ? box.FitWidth : box.FitHeight))
            {
                rect.SetRawSize(axis, PreferredSize(rect, axis));
                return;
            }
    }

    public static float PreferredSize(WidgetRect rect, int axis)
    {
        float wish = 0, least = 0;
        bool contained = false;
        foreach (Component c in rect.Object.Components)
        {
            switch (c)
            {
                case LayoutHints { Enabled: true } hints:
                    least = hints.MinSize.Along(axis);
                    if (hints.PreferredSize.Along(axis) > 0) return Math.Max(least, hints.PreferredSize.Along(axis));
                    break;
                case LayoutContainer { Enabled: true } box:
                    wish = box.Preferred(axis);
                    contained = true;
                    break;
                // What stands around a container's children is their background and has no say. A picture that is switched off keeps its room.
                case Label label when !contained:
                    wish = axis == 0 ? label.PreferredWidth : label.PreferredHeight;
                    break;
                case Graphic graphic when !contained:
                    wish = graphic.PreferredSize.Along(axis);
                    break;
            }
        }
        return Math.Max(least, wish);
    }

    public static LayoutContainer? ContainerOf(Transform rect)
    {
        foreach (Component c in rect.Object.Components)
            if (c is LayoutContainer { Enabled: true } container) return container;
        return null;
    }

    static bool IsLaidOut(WidgetRect rect)
    {
        foreach (Component c in rect.Object.Components)
            if (c is LayoutContainer or FitContent) return true;
        return false;
    }

    static void Reset()
    {
        waiting.Clear();
        fresh.Clear();
        holds = 0;
        Transform.PendingLayout = null;
    }
}
