/*
 * Keeps a sorted list of the renderers whose bounds overlap one camera's rectangle. Update first
 * flips this view's bit in DrawList.SeenBy for whatever crossed the edge, then drops entries that
 * left or whose sort key changed, and merges the arrivals into what remains. It reads the bounds
 * and sort keys that DrawList.Settle stored, so that has to run before Update for moves to show.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Ravok.Engine;

/// <summary>What one camera sees, back to front. The order of the last frame is kept: only what came into view or changed its order is sorted in.</summary>
sealed class DrawView
{
    static int views;

    readonly List<Entry> sorted = [], merged = [], arrived = [];
    readonly ulong bit = 1ul << (views++ & 63);
    int hierarchyVersion, lastRound = int.MinValue;
    Vector128<float> lastView;

    readonly record struct Entry(ulong Key, Renderer Renderer);

    static readonly Comparison<Entry> compare = Compare;

    public int Count => sorted.Count;

    public Renderer this[int index] => sorted[index].Renderer;

    public void Update(in Rect view)
    {
        arrived.Clear();
        // Bounds hold smallest x and y, then the largest negated; the view is given the other way
        // round, so four "less than" tests mean overlap. Bounds 2 to 5 against a view 4 to 10 give
        // 2 < 10 and -5 < -4.
        FindArrivals(Vector128.Create(view.XMax, view.YMax, -view.X, -view.Y));
        DropStale();
        if (arrived.Count > 0) Merge();
        if (hierarchyVersion != SiblingList.OrderVersion)
        {
            hierarchyVersion = SiblingList.OrderVersion;
            RepairTies();
        }
    }

    void FindArrivals(Vector128<float> view)
    {
        ReadOnlySpan<Vector128<float>> bounds = DrawList.Bounds;
        Span<ulong> seenBy = DrawList.SeenBy;
        // Settled holds the movers of one round only. After any other number of rounds, or on the
        // first call, all bounds are tested.
        if (view == lastView && DrawList.Round == lastRound + 1)
        {
            // While the camera rests, only what has moved can have come or gone.
            foreach (Renderer moved in DrawList.Settled)
                if (moved.Slot is >= 0 and var i && Vector128.LessThanAll(bounds[i], view) != ((seenBy[i] & bit) != 0)) CrossEdge(i);
        }
        else
        {
            for (int i = 0; i < bounds.Length; i++)
                if (Vector128.LessThanAll(bounds[i], view) != ((seenBy[i] & bit) != 0)) CrossEdge(i);
        }
        (lastView, lastRound) = (view, DrawList.Round);
    }

    void CrossEdge(int slot)
    {
        // The flip records both directions; a cleared bit means the renderer left, and DropStale
        // removes its entry.
        if (((DrawList.SeenBy[slot] ^= bit) & bit) == 0) return;
        Renderer renderer = DrawList.Renderers[slot]!;
        renderer.Arriving = true;
        arrived.Add(new(renderer.SortKey, renderer));
    }

    void DropStale()
    {
        ReadOnlySpan<ulong> seenBy = DrawList.SeenBy;
        Span<Entry> entries = CollectionsMarshal.AsSpan(sorted);
        int kept = 0;
        for (int i = 0; i < entries.Length; i++)
        {
            Entry entry = entries[i];
            Renderer renderer = entry.Renderer;
            // A renderer that went and came back since the last frame stands here and among the arrivals.
            if (renderer.Slot < 0 || renderer.Arriving || (seenBy[renderer.Slot] & bit) == 0) continue;
            // An entry with an outdated key would break the order that Merge relies on, so it is
            // sorted in again like an arrival.
            if (entry.Key != renderer.SortKey) arrived.Add(new(renderer.SortKey, renderer));
            else if (kept++ != i) entries[kept - 1] = entry;
        }
        CollectionsMarshal.SetCount(sorted, kept);
        // The flag sits on the renderer, which other views use too, so it must not outlast this
        // pass.
        foreach (Entry entry in arrived) entry.Renderer.Arriving = false;
    }

    void Merge()
    {
        arrived.Sort(compare);
        merged.Clear();
        int next = 0;
        foreach (Entry entry in CollectionsMarshal.AsSpan(sorted))
        {
            while (next < arrived.Count && Compare(arrived[next], entry) < 0) merged.Add(arrived[next++]);
            merged.Add(entry);
        }
        while (next < arrived.Count) merged.Add(arrived[next++]);
        CollectionsMarshal.SetCount(sorted, merged.Count);
        CollectionsMarshal.AsSpan(merged).CopyTo(CollectionsMarshal.AsSpan(sorted));
    }

    /// <summary>Objects changed places among their siblings: what is equal in layer, order and depth may stand the wrong way round.</summary>
    void RepairTies()
    {
        Span<Entry> entries = CollectionsMarshal.AsSpan(sorted);
        // Insertion sort that stops at a different key, so entries move only within their group of
        // equals.
        for (int i = 1; i < entries.Length; i++)
        {
            Entry entry = entries[i];
            int place = i;
            while (place > 0 && entries[place - 1].Key == entry.Key && Compare(entries[place - 1], entry) > 0) entries[place] = entries[--place];
            entries[place] = entry;
        }
    }

    static int Compare(Entry a, Entry b)
    {
        int order = a.Key.CompareTo(b.Key);
        // Operands are swapped so that greater depth comes first: 5 is drawn before 2.
        if (order == 0) order = b.Renderer.Depth.CompareTo(a.Renderer.Depth);
        return order != 0 ? order : Transform.CompareOrder(a.Renderer.Transform, b.Renderer.Transform);
    }
}
