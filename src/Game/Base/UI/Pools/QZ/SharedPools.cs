/*
 * Offers static pools for plain objects and for collections, each passing its calls to one
 * ObjectPool. A static field of a generic class exists once for each set of type arguments, so
 * callers that name the same types share a pool. An object goes back either through Release or by
 * disposing of the PooledObject; doing both would release it twice.
 */
namespace QZ.Pool;

/// <summary>One pool for each type, shared by all who need such objects for a moment.</summary>
public class GenericPool<T> where T : class, new()
{
    static readonly ObjectPool<T> s_Pool = new(static () => new T());

    public static T Get() => s_Pool.Get();

    public static PooledObject<T> Get(out T value) => s_Pool.Get(out value);

    public static void Release(T toRelease) => s_Pool.Release(toRelease);
}

/// <summary>The same without the search for objects given back twice.</summary>
public class UnsafeGenericPool<T> where T : class, new()
{
    static readonly ObjectPool<T> s_Pool = new(static () => new T(), collectionCheck: false);

    public static T Get() => s_Pool.Get();

    public static PooledObject<T> Get(out T value) => s_Pool.Get(out value);

    public static void Release(T toRelease) => s_Pool.Release(toRelease);
}

/// <summary>Collections that come out empty.</summary>
public class CollectionPool<TCollection, TItem> where TCollection : class, ICollection<TItem>, new()
{
    /// <summary>
    /// Clearing runs after the check for a second release and before the collection waits, so its
    /// items aren't kept alive meanwhile.
    /// </summary>
    static readonly ObjectPool<TCollection> s_Pool = new(static () => new TCollection(), actionOnRelease: static collection => collection.Clear());

    public static TCollection Get() => s_Pool.Get();

    public static PooledObject<TCollection> Get(out TCollection value) => s_Pool.Get(out value);

    public static void Release(TCollection toRelease) => s_Pool.Release(toRelease);
}

/// <summary>
/// Has no pool of its own: ListPool&lt;int&gt; uses that of CollectionPool&lt;List&lt;int&gt;,
/// int&gt;.
/// </summary>
public class ListPool<T> : CollectionPool<List<T>, T>;

public class HashSetPool<T> : CollectionPool<HashSet<T>, T>;

public class DictionaryPool<TKey, TValue> : CollectionPool<Dictionary<TKey, TValue>, KeyValuePair<TKey, TValue>> where TKey : notnull;
