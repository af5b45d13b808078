namespace Ravok.Game;

/// <summary>What a PoolMgr_ class keeps: copies of the template that is named like their component, and which of them are on show.</summary>
/// <param name="place">Where the pool stands, asked for when the first copy is.</param>
public sealed class TemplatePool<T> where T : Component
{
    readonly List<T> shown = [];
    readonly Func<Transform> place;
    ComponentPool<T>? pool;

    public TemplatePool(Func<Transform> place)
    {
        this.place = place;
        StaticState.OnReset(() =>
        {
            shown.Clear();
            pool = null;
        });
    }

    public ComponentPool<T> Pool => pool ??= new(ResMgr.Load<SceneObject>(typeof(T).Name)!.Get<T>()!, place());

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
