namespace Ravok.Game;

/// <summary>Pools for the rows of a table. A row takes the template KIND_id, else that of its family, KIND_id/100, else plain KIND.</summary>
sealed class ViewPools<T> where T : Component
{
    readonly Dictionary<int, ComponentPool<T>> byId = [];
    readonly Dictionary<string, ComponentPool<T>> byTemplate = [];
    readonly string kind;

    public ViewPools(string kind)
    {
        this.kind = kind;
        StaticState.OnReset(() =>
        {
            byId.Clear();
            byTemplate.Clear();
        });
    }

    public ComponentPool<T> Of(int id) => byId.GetValueOrDefault(id) ?? (byId[id] = Open(id));

    ComponentPool<T> Open(int id)
    {
        string name = new[] { $"{kind}_{id}", $"{kind}_{id / 100}" }.FirstOrDefault(ResMgr.Have, kind);
        return byTemplate.GetValueOrDefault(name) ?? (byTemplate[name] = new(ResMgr.Load<SceneObject>(name)!.Get<T>()!, PoolMgr.PoolRoot));
    }
}
