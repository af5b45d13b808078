namespace Ravok.Game;

/// <summary>Hands out objects and takes them back to be used again.</summary>
public class GenericPool<T> where T : class
{
    readonly Queue<T> pool = new();

    /// <summary>What stands in the queue: an object must never wait twice, or two takers would get the same one.</summary>
    readonly HashSet<T> waiting = new(ReferenceEqualityComparer.Instance);
    readonly HashSet<T> outPutDict = new(ReferenceEqualityComparer.Instance);

    /// <summary>Each object that the pool makes.</summary>
    public Action<T>? OnCreateInstance;

    /// <summary>Each object handed out.</summary>
    public Action<T>? Event_OutPool;

    /// <summary>Each object given back by itself.</summary>
    public Action<T>? Event_ReturnPool;

    public virtual T GetInstance()
    {
        if (TakeWaiting() is not { } instance)
        {
            instance = CreateInstance();
            OnCreateInstance?.Invoke(instance);
        }

        if (!outPutDict.Add(instance)) Log.Error($"对象池异常：此对象已在出池列表{instance}");
        Event_OutPool?.Invoke(instance);
        return instance;
    }

    public virtual T CreateInstance() => Activator.CreateInstance<T>();

    public virtual void RecycleInstance(T obj)
    {
        Event_ReturnPool?.Invoke(obj);
        if (!outPutDict.Remove(obj)) Log.Error($"非常非常非常致命的错误 ：池子里的东西进行了二次回收,找程序！！！{obj}");
        Enqueue(obj);
    }

    /// <summary>Takes back whatever is handed out.</summary>
    public virtual void RecycleAllInstance()
    {
        foreach (T obj in outPutDict) Enqueue(obj);
        outPutDict.Clear();
    }

    /// <summary>A copy, so that its objects can be recycled on the way through it.</summary>
    public List<T> GetOutPoolList() => [.. outPutDict];

    /// <summary>Pools of scene objects lose what was destroyed together with its surroundings.</summary>
    private protected virtual bool IsUsable(T obj) => true;

    T? TakeWaiting()
    {
        while (pool.TryDequeue(out T? instance))
        {
            waiting.Remove(instance);
            if (IsUsable(instance)) return instance;
        }

        return null;
    }

    void Enqueue(T obj)
    {
        if (waiting.Add(obj)) pool.Enqueue(obj);
    }
}
