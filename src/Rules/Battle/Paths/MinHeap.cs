namespace Ravok.Rules;

/// <summary>
/// A binary heap whose every tie is settled, because paths depend on it: an equal parent stays, the left child goes first. An element whose
/// key changes is not moved.
/// </summary>
public sealed class MinHeap<T> where T : IComparable<T>
{
    T[] _data = new T[256];

    public int Count { get; private set; }

    public void Enqueue(T item)
    {
        if (Count == _data.Length) Array.Resize(ref _data, 2 * Count);
        T[] data = _data;
        int place = Count++;
        for (int parent; place > 0 && item.CompareTo(data[parent = (place - 1) / 2]) < 0; place = parent) data[place] = data[parent];
        data[place] = item;
    }

    public T Dequeue()
    {
        T[] data = _data;
        T root = Peek(), last = data[--Count];
        int place = 0;
        for (int child = 1, count = Count; child < count; child = 2 * place + 1)
        {
            if (child + 1 < count && data[child + 1].CompareTo(data[child]) < 0) child++;
            if (last.CompareTo(data[child]) <= 0) break;
            data[place] = data[child];
            place = child;
        }

        data[place] = last;
        return root;
    }

    public T Peek() => Count > 0 ? _data[0] : throw new InvalidOperationException("Heap Empty");

    public void Clear() => Count = 0;
}
