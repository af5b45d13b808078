using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Ravok.Engine;

/// <summary>All active renderers, with what is needed to tell quickly which of them a camera sees.</summary>
/// <remarks>
/// Boards that are out of sight stay active, so the walk over all renderers looks at one packed array only; objects are touched when
/// they moved or are in view.
/// </remarks>
static class DrawList
{
    static List<Renderer> moved = [], settled = [];
    static Renderer?[] renderers = new Renderer?[1024];
    static Vector128<float>[] bounds = new Vector128<float>[1024];
    static ulong[] seenBy = new ulong[1024];

    static DrawList() => StaticState.OnReset(() =>
    {
        for (int i = 0; i < Count; i++) renderers[i]!.Slot = -1;
        Array.Clear(renderers);
        Count = 0;
        moved.Clear();
        settled.Clear();
    });

    public static int Count { get; private set; }

    public static ReadOnlySpan<Renderer?> Renderers => renderers.AsSpan(0, Count);

    /// <summary>Smallest x, smallest y, and the largest ones negated: one comparison of four tells whether two rectangles meet.</summary>
    public static ReadOnlySpan<Vector128<float>> Bounds => bounds.AsSpan(0, Count);

    /// <summary>Bit n is set while the view n has the renderer in its list.</summary>
    public static Span<ulong> SeenBy => seenBy.AsSpan(0, Count);

    /// <summary>Counts the calls of <see cref="Settle"/>.</summary>
    public static int Round { get; private set; }

    /// <summary>Those whose bounds were read in the last round.</summary>
    public static ReadOnlySpan<Renderer> Settled => CollectionsMarshal.AsSpan(settled);

    public static void Add(Renderer renderer)
    {
        if (renderer.Slot >= 0) return;
        if (Count == renderers.Length)
        {
            Array.Resize(ref renderers, Count * 2);
            Array.Resize(ref bounds, Count * 2);
            Array.Resize(ref seenBy, Count * 2);
        }
        renderer.Slot = Count;
        renderers[Count] = renderer;
        bounds[Count] = Vector128.Create(float.PositiveInfinity);
        seenBy[Count] = 0;
        Count++;
        renderer.Moved = false;
        MarkMoved(renderer);
    }

    public static void Remove(Renderer renderer)
    {
        int slot = renderer.Slot;
        if (slot < 0) return;
        Renderer last = renderers[--Count]!;
        renderers[slot] = last;
        bounds[slot] = bounds[Count];
        seenBy[slot] = seenBy[Count];
        last.Slot = slot;
        renderers[Count] = null;
        renderer.Slot = -1;
    }

    public static void MarkMoved(Renderer renderer)
    {
        if (renderer.Moved || renderer.Slot < 0) return;
        renderer.Moved = true;
        moved.Add(renderer);
    }

    /// <summary>Whether the point lies outside what the renderer covered in the last round. False when that may have changed since.</summary>
    public static bool IsOutside(Renderer renderer, Vector3 point) => renderer is { Slot: >= 0 and var slot, Moved: false }
        && !Vector128.LessThanOrEqualAll(bounds[slot], Vector128.Create(point.X, point.Y, -point.X, -point.Y));

    public static void Rekey(Renderer renderer)
    {
        if (renderer.Slot >= 0) renderer.UpdateSortKey();
    }

    /// <summary>After a frame that nobody saw: whatever is switched on again is noted again, so the list would grow for as long as that lasts.</summary>
    public static void SettleWhenCrowded()
    {
        if (moved.Count > 2 * renderers.Length) Settle();
    }

    /// <summary>Reads the new places of all that moved since the last call.</summary>
    public static void Settle()
    {
        // By index: reading bounds may settle a layout, which moves more.
        for (int i = 0; i < moved.Count; i++)
        {
            Renderer renderer = moved[i];
            renderer.Moved = false;
            if (renderer.Slot < 0) continue;
            renderer.Depth = renderer.Transform.Position.Z;
            renderer.UpdateSortKey();
            Rect area = renderer.Transform.IsFlattened ? default : renderer.Bounds;
            bounds[renderer.Slot] = area.Width <= 0 && area.Height <= 0
                ? Vector128.Create(float.PositiveInfinity)
                : Vector128.Create(area.X, area.Y, -area.XMax, -area.YMax);
        }
        (settled, moved) = (moved, settled);
        moved.Clear();
        Round++;
    }
}
