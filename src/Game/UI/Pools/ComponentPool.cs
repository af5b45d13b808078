/*
 * Pools that clone a template and leave the bookkeeping of free and lent copies to GenericPool.
 * ComponentPool and SceneObjectPool keep their copies under a holder made with the pool: lending
 * puts a copy back under it and sets its active state, returning parks it there switched off.
 * EngineObjectPool only clones and neither moves nor switches its copies. IsUsable tells the base
 * whether a copy is still alive.
 */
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
        // The borrower may have moved the copy elsewhere, and a new one already stands here, so
        // both end up in the same place.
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
        // Parked before the base call, while the copies are still listed as lent.
        foreach (T obj in GetOutPoolList()) PoolHolder.Park(obj.Object, Parent);
        base.RecycleAllInstance();
    }

    private protected override bool IsUsable(T obj) => obj.Alive();
}

/// <summary>Copies of a whole template object.</summary>
public class SceneObjectPool(SceneObject template, Transform? parent) : GenericPool<SceneObject>
{
    public SceneObject Template { get; } = template;

    public Transform Parent { get; } = PoolHolder.Create(template, parent, resetPlace: false);

    public override SceneObject CreateInstance() => Scenes.Clone(Template, Parent);

    public override SceneObject GetInstance() => GetInstance(true);

    /// <summary>
    /// With false the copy comes switched off, so the caller can fill it in before it is seen. The
    /// scale is set to one either way, whatever the last user left.
    /// </summary>
    public SceneObject GetInstance(bool selfActive)
    {
        SceneObject instance = base.GetInstance();
        instance.Transform.SetParent(Parent, keepWorld: false);
        instance.Transform.LocalScale = Vector3.One;
        instance.Active = selfActive;
        return instance;
    }

    public override void RecycleInstance(SceneObject obj)
    {
        PoolHolder.Park(obj, Parent);
        base.RecycleInstance(obj);
    }

    public override void RecycleAllInstance()
    {
        foreach (SceneObject obj in GetOutPoolList()) PoolHolder.Park(obj, Parent);
        base.RecycleAllInstance();
    }

    private protected override bool IsUsable(SceneObject obj) => obj.Alive();
}

/// <summary>Copies of a scene object or of a component's object, placed nowhere in particular.</summary>
public class EngineObjectPool<T>(T template) : GenericPool<T> where T : EngineObject
{
    public override T CreateInstance()
    {
        // Cloning works on whole scene objects, so a component is copied by way of the object that
        // carries it. Any other kind of template is refused with an exception.
        SceneObject original = template as SceneObject ?? (template as Component)?.Object ?? throw new NotSupportedException($"{template} cannot be copied.");
        SceneObject copy = Scenes.Clone(original);
        copy.Name = template.Name;
        // The copy itself when T is a scene object, otherwise the component of that type on it:
        // for an Image template, the copy's Image.
        return copy as T ?? copy.Get<T>()!;
    }

    private protected override bool IsUsable(T obj) => obj.Alive();
}

static class PoolHolder
{
    public static Transform Create(SceneObject template, Transform? parent, bool resetPlace)
    {
        // The holder is a widget when the template is one, so that the copies keep a parent of
        // their own kind.
        Transform holder = new SceneObject(template.Name, parent, widget: template.Transform is WidgetRect).Transform;
        // Without a parent there is no place to line up with, so the holder stays as created.
        if (parent == null || !resetPlace) return holder;
        holder.LocalPosition = Vector3.Zero;
        holder.LocalScale = Vector3.One;
        return holder;
    }

    public static void Park(SceneObject instance, Transform holder)
    {
        // A copy destroyed while it was lent can no longer be moved or switched off.
        if (!instance.Alive()) return;
        instance.Transform.SetParent(holder, keepWorld: false);
        instance.Active = false;
    }
}
