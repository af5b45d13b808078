/*
 * Keeps waiting objects in a singly linked chain, the last released being the first to go out. Two
 * chains share one kind of node: poolFirst leads the nodes that hold an object,
 * nextAvailableListItem the emptied ones, which Release fills again before it allocates. Get and
 * Release move a node from one chain to the other, and CountInactive follows the length of the
 * first.
 */
namespace QZ.Pool;

/// <summary>Like <see cref="ObjectPool{T}"/>, as a chain that takes no more room than it needs.</summary>
public class LinkedPool<T> : IObjectPool<T>, IDisposable where T : class
{
    readonly Func<T> createFunc;
    readonly Action<T>? actionOnGet, actionOnRelease, actionOnDestroy;
    readonly int limit;
    readonly bool collectionCheck;
    LinkedPoolItem? poolFirst, nextAvailableListItem;

    public LinkedPool(Func<T> createFunc, Action<T>? actionOnGet = null, Action<T>? actionOnRelease = null,
        Action<T>? actionOnDestroy = null, bool collectionCheck = true, int maxSize = 10000)
    {
        ArgumentNullException.ThrowIfNull(createFunc);
        // Callers know these two texts in these places.
        if (maxSize <= 0) throw new ArgumentException(nameof(maxSize), "Max size must be greater than 0");
        this.createFunc = createFunc;
        this.actionOnGet = actionOnGet;
        this.actionOnRelease = actionOnRelease;
        this.actionOnDestroy = actionOnDestroy;
        this.collectionCheck = collectionCheck;
        limit = maxSize;
    }

    public int CountInactive { get; private set; }

    public T Get()
    {
        T element;
        if (poolFirst is { } first)
        {
            element = first.value!;
            poolFirst = first.poolNext;
            // The spare node lets go of the object; otherwise it would keep alive something that
            // now belongs to the caller.
            first.value = null;
            first.poolNext = nextAvailableListItem;
            nextAvailableListItem = first;
            CountInactive--;
        }
        else
        {
            element = createFunc();
        }

        actionOnGet?.Invoke(element);
        return element;
    }

    public PooledObject<T> Get(out T v) => new(v = Get(), this);

    public void Release(T element)
    {
        // With the check off the loop starts at null and ends at once; with it on, a release takes
        // longer the more objects wait.
        for (LinkedPoolItem? item = collectionCheck ? poolFirst : null; item != null; item = item.poolNext)
            if (ReferenceEquals(item.value, element)) throw new InvalidOperationException(ObjectPool<T>.ReleasedTwice);

        actionOnRelease?.Invoke(element);
        if (CountInactive >= limit)
        {
            actionOnDestroy?.Invoke(element);
            return;
        }

        LinkedPoolItem place = nextAvailableListItem ?? new();
        // Read before poolNext is overwritten below. A new node has null here, so the spare chain
        // stays empty.
        nextAvailableListItem = place.poolNext;
        place.value = element;
        place.poolNext = poolFirst;
        poolFirst = place;
        CountInactive++;
    }

    public void Clear()
    {
        if (actionOnDestroy != null)
            for (LinkedPoolItem? item = poolFirst; item != null; item = item.poolNext) actionOnDestroy(item.value!);
        // Drops the spare nodes too, so the next releases allocate again.
        poolFirst = nextAvailableListItem = null;
        CountInactive = 0;
    }

    public void Dispose() => Clear();

    sealed class LinkedPoolItem
    {
        public LinkedPoolItem? poolNext;
        public T? value;
    }
}
