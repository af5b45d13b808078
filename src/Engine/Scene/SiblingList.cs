namespace Ravok.Engine;

/// <summary>The children of one transform, or the roots of the scene, in order.</summary>
sealed class SiblingList
{
    Transform[] items = new Transform[4];
    Transform[]? copy;

    /// <summary>Grows whenever the order of any objects may have changed.</summary>
    public static int OrderVersion { get; private set; }

    public int Count { get; private set; }

    public Transform this[int index] => index < Count ? items[index] : throw new ArgumentOutOfRangeException(nameof(index));

    public ReadOnlySpan<Transform> Span => items.AsSpan(0, Count);

    /// <summary>Copied once after each change, however often it is asked for.</summary>
    public Snapshot<Transform> Snapshot => new(copy ??= Span.ToArray());

    public void Insert(int index, Transform child)
    {
        index = Math.Clamp(index, 0, Count);
        if (Count == items.Length) Array.Resize(ref items, Count * 2);
        Array.Copy(items, index, items, index + 1, Count - index);
        items[index] = child;
        child.siblingHint = index;
        OrderVersion++;
        Count++;
        copy = null;
    }

    public void Remove(Transform child)
    {
        int index = IndexOf(child);
        if (index < 0) return;
        Count--;
        Array.Copy(items, index + 1, items, index, Count - index);
        items[Count] = null!;
        copy = null;
    }

    public int IndexOf(Transform child)
    {
        // Siblings removed before it moved it down since the hint was written, so it is nearly always found within a few steps.
        int hint = Math.Min(child.siblingHint, Count - 1);
        for (int i = hint; i >= 0; i--)
            if (ReferenceEquals(items[i], child)) return child.siblingHint = i;
        for (int i = hint + 1; i < Count; i++)
            if (ReferenceEquals(items[i], child)) return child.siblingHint = i;
        return -1;
    }
}
