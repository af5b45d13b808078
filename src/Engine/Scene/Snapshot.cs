using System.Collections;

namespace Ravok.Engine;

/// <summary>
/// What a list held at the moment of asking. Walking it stays safe while the walked objects are destroyed, moved or added to, and
/// allocates nothing.
/// </summary>
public readonly struct Snapshot<T>(T[]? items) : IReadOnlyList<T>
{
    readonly T[]? items = items;

    public int Count => items?.Length ?? 0;

    public T this[int index] => items is null ? throw new ArgumentOutOfRangeException(nameof(index)) : items[index];

    public ReadOnlySpan<T>.Enumerator GetEnumerator() => new ReadOnlySpan<T>(items).GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => ((IEnumerable<T>)(items ?? [])).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => (items ?? []).GetEnumerator();
}
