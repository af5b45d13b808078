namespace Ravok.Game;

/// <summary>Copies of a template that carry one component. What waits is parked, switched off, under a holder of the pool's own.</summary>
public class ComponentPool<T>(T template, Transform? parent) : GenericPool<T> where T : Component
{
    public T Template { get; } = template;

    public Transform Parent { get; } = PoolHolder.Create(template.Object, parent, resetPlace: true);

    public override T CreateInstance() => Scenes.Clone(Template, Parent);

    public override T GetInstance()
    {
        T instance = base.GetInstance();
        instance.Transform.SetParent(Parent, keepWorld: false);
        instance.Object.Active = true;
        return instance;
    }

    public override void RecycleInstance(T obj)
    {
        PoolHolder.Park(obj.Object, Parent);
        base.RecycleInstance(obj);
    }

    public override void RecycleAllInstance()
    {
        foreach (T obj in GetOutPoolList()) PoolHolder.Park(obj.Object, Parent);
        base.RecycleAllInstance();
    }

    private protected override bool IsUsable(T obj) => obj.Alive();
}
