namespace Ravok.Game;

/// <summary>What a PoolMgr_ class keeps: copies of the template that is named like their component, and which of them are on show.</summary>
public sealed class TemplatePool<T> where T : Component
{
    readonly List<T> shown = [];
    readonly Func<ComponentPool<T>> open;
    ComponentPool<T>? pool;

    /// <param name="place">Where the pool stands, asked for when the first copy is.</param>
    public TemplatePool(Func<Transform> place) : this(() => new(ResMgr.Load<SceneObject>(typeof(T).Name)!.Get<T>()!, place()))
    {
    }

    /// <summary>Remembers its own copies, but takes them from the other one's pool.</summary>
    public TemplatePool(TemplatePool<T> shared) : this(() => shared.Pool)
    {
    }

    TemplatePool(Func<ComponentPool<T>> open)
    {
        this.open = open;
        StaticState.OnReset(() =>
        {
            shown.Clear();
            pool = null;
        });
    }

    public ComponentPool<T> Pool => pool ??= open();

    /// <summary>In the order of showing.</summary>
    public IReadOnlyList<T> Shown => shown;

    public T Get()
    {
        T instance = Pool.GetInstance();
        shown.Add(instance);
        return instance;
    }

    /// <summary>False for what is not on show any more.</summary>
    public bool Recycle(T? instance)
    {
        if (instance is null || !shown.Remove(instance)) return false;
        Pool.RecycleInstance(instance);
        return true;
    }

    public void RecycleAll()
    {
        foreach (T instance in shown) Pool.RecycleInstance(instance);
        shown.Clear();
    }
}
