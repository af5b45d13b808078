namespace Ravok.Engine;

/// <summary>
/// Components in creation order. It may change while it is walked: who leaves is not called any more, who joins is called from the next
/// walk on.
/// </summary>
sealed class ComponentRoster<T> where T : Component
{
    T?[] items = new T?[64];
    long[] serials = new long[64];
    readonly List<T> joining = [];
    int count, holes;

    public int Count => count - holes + joining.Count;

    public void Add(T component) => joining.Add(component);

    public void Remove(T component)
    {
        int index = Array.BinarySearch(serials, 0, count, component.serial);
        if (index >= 0 && items[index] is not null)
        {
            items[index] = null;
            holes++;
            return;
        }
        joining.RemoveAt(joining.LastIndexOf(component));
    }

    /// <summary>The members to walk now; a place whose component left meanwhile reads null.</summary>
    public ReadOnlySpan<T?> Current()
    {
        if (holes > 0) CloseHoles();
        if (joining.Count > 0) TakeIn();
        return items.AsSpan(0, count);
    }

    void CloseHoles()
    {
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            if (items[i] is not { } item) continue;
            items[kept] = item;
            serials[kept++] = serials[i];
        }
        Array.Clear(items, kept, count - kept);
        count = kept;
        holes = 0;
    }

    void TakeIn()
    {
        int size = count + joining.Count;
        if (size > items.Length)
        {
            Array.Resize(ref items, Math.Max(size, items.Length * 2));
            Array.Resize(ref serials, items.Length);
        }
        bool sorted = true;
        foreach (T component in joining)
        {
            sorted &= count == 0 || serials[count - 1] < component.serial;
            items[count] = component;
            serials[count++] = component.serial;
        }
        joining.Clear();
        if (!sorted) Array.Sort(serials, items, 0, count);
    }
}
