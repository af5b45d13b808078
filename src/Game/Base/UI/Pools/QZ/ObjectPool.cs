namespace QZ.Pool;

public interface IObjectPool<T> where T : class
{
    void Release(T element);
}

/// <summary>Gives the object back to its pool when it is disposed of.</summary>
public readonly struct PooledObject<T>(T value, IObjectPool<T> pool) : IDisposable where T : class
{
    public void Dispose() => pool.Release(value);
}

/// <summary>A stack of objects with actions for each step of their life. What was released last is used first.</summary>
public class ObjectPool<T> : IObjectPool<T>, IDisposable where T : class
{
    internal const string ReleasedTwice = "Trying to release an object that has already been released to the pool.";

    readonly List<T> list;
    readonly Func<T> createFunc;
    readonly Action<T>? actionOnGet, actionOnRelease, actionOnDestroy;
    readonly int maxSize;
    readonly bool collectionCheck;

    /// <param name="collectionCheck">Looks through all waiting objects at each release, to find one given back twice.</param>
    /// <param name="maxSize">More objects than this don't wait; they are destroyed.</param>
    public ObjectPool(Func<T> createFunc, Action<T>? actionOnGet = null, Action<T>? actionOnRelease = null,
        Action<T>? actionOnDestroy = null, bool collectionCheck = true, int defaultCapacity = 10, int maxSize = 10000)
    {
        ArgumentNullException.ThrowIfNull(createFunc);
        if (maxSize <= 0) throw new ArgumentException("Max Size must be greater than 0", nameof(maxSize));
        list = new(defaultCapacity);
        this.createFunc = createFunc;
        this.actionOnGet = actionOnGet;
        this.actionOnRelease = actionOnRelease;
        this.actionOnDestroy = actionOnDestroy;
        this.collectionCheck = collectionCheck;
        this.maxSize = maxSize;
    }

    /// <summary>Made since the start or the last clearing.</summary>
    public int CountAll { get; private set; }

    public int CountActive => CountAll - CountInactive;

    public int CountInactive => list.Count;

    public T Get()
    {
        T element;
        if (list.Count == 0)
        {
            element = createFunc();
            CountAll++;
        }
        else
        {
            element = list[^1];
            list.RemoveAt(list.Count - 1);
        }

        actionOnGet?.Invoke(element);
        return element;
    }

    public PooledObject<T> Get(out T v) => new(v = Get(), this);

    public void Release(T element)
    {
        if (collectionCheck && list.Contains(element)) throw new InvalidOperationException(ReleasedTwice);
        actionOnRelease?.Invoke(element);
        if (CountInactive < maxSize) list.Add(element);
        else actionOnDestroy?.Invoke(element);
    }

    public void Clear()
    {
        if (actionOnDestroy != null) list.ForEach(actionOnDestroy);
        list.Clear();
        CountAll = 0;
    }

    public void Dispose() => Clear();
}
