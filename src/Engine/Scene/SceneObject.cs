namespace Ravok.Engine;

/// <summary>A node of the scene: a name, a place, an active flag and components that do the work.</summary>
public sealed class SceneObject : EngineObject
{
    Component[] components;
    bool active = true, dormant, dying;

    /// <summary>Creates an active object with a <see cref="Transform"/> (or a <see cref="WidgetRect"/>) under <paramref name="parent"/>.</summary>
    public SceneObject(string name, Transform? parent = null, bool widget = false)
        : this(name, parent is { Object.IsTemplate: true }, widget ? new WidgetRect() : new Transform())
    {
        Transform.Attach(parent, int.MaxValue);
        UpdateFlags();
        Transform.Create();
        Transform.FollowFlags();
    }

    SceneObject(string name, bool template, Transform transform)
    {
        Name = name;
        Transform = transform;
        IsTemplate = template;
        components = [transform];
        transform.Adopt(this);
    }

    public Transform Transform { get; }

    /// <summary>The transform as a widget rectangle; throws when the object has none.</summary>
    public WidgetRect Rect => (WidgetRect)Transform;

    /// <summary>The object's own flag; the hooks of the tree below run inside the setter.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            Transform.Parent?.OnChildrenChanged();
            FollowFlags();
        }
    }

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Touch layer, see <see cref="ObjectLayer"/>.</summary>
    public int Layer { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>A part of a template asset: never updated, never drawn, only read and cloned.</summary>
    public bool IsTemplate { get; }

    /// <summary>
    /// A row or slot that only serves as a template for its clones: neither it nor anything below it is ever active or gets a hook.
    /// Set it before the object gets components; a clone of the row itself is a full object.
    /// </summary>
    public bool Dormant
    {
        get => dormant;
        set
        {
            // A copy in the making has no parent yet and would take itself for active.
            if (dormant == value) return;
            dormant = value;
            FollowFlags();
        }
    }

    /// <summary>The transform first, then in the order of adding.</summary>
    public Snapshot<Component> Components => new(components);

    /// <summary>
    /// The root of a new template tree; objects made under it belong to the template too. Components added to it get no hooks.
    /// </summary>
    public static SceneObject NewTemplate(string name, bool widget = false) => new(name, template: true, widget ? new WidgetRect() : new Transform());

    /// <summary>For the cloner: like the original, around components of the same types, still without parent and hooks.</summary>
    internal static SceneObject CreateBare(SceneObject original, Component[] components, bool template, bool dormant)
    {
        SceneObject copy = new(original.Name, template, (Transform)components[0])
        {
            components = components,
            active = original.active,
            dormant = dormant,
            Layer = original.Layer,
            Tag = original.Tag
        };
        foreach (Component component in components) component.Adopt(copy);
        return copy;
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    /// <summary>The first component of the type (base type and interface too) on this object, or null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (Component c in components)
            if (c is T found && !c.IsDestroyed) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>On this object, else the first one below.</summary>
    public T? GetBelow<T>(bool includeInactive = true) where T : class
    {
        if (!includeInactive && !active) return null;
        if (Get<T>() is { } own) return own;
        foreach (Transform child in Transform.Children)
            if (child.Object.GetBelow<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>On this object, else on the nearest one above.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (Transform? t = Transform; t is not null; t = t.Parent)
            if (t.Object.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>On this object and all below, in hierarchy order.</summary>
    public List<T> AllBelow<T>(bool includeInactive = true) where T : class
    {
        List<T> found = [];
        CollectBelow(found, includeInactive);
        return found;
    }

    internal void CollectBelow<T>(List<T> found, bool includeInactive) where T : class
    {
        if (!includeInactive && !active) return;
        foreach (Component c in components)
            if (c is T match && !c.IsDestroyed) found.Add(match);
        foreach (Transform child in Transform.ChildSpan) child.Object.CollectBelow(found, includeInactive);
    }

    /// <summary>The first object below with exactly this name, depth first, inactive included.</summary>
    public SceneObject? Child(string name)
    {
        foreach (Transform child in Transform.ChildSpan)
        {
            if (child.Object.Name == name) return child.Object;
            if (child.Object.Child(name) is { } found) return found;
        }
        return null;
    }

    /// <summary>The object at a relative path such as "qiji/dian", inactive included.</summary>
    public SceneObject? At(string path)
    {
        SceneObject at = this;
        foreach (Range part in path.AsSpan().Split('/'))
        {
            if (at.Transform.DirectChild(path.AsSpan(part)) is not { } next) return null;
            at = next;
        }
        return at;
    }

    Component Add(Component component)
    {
        if (IsDestroyed) throw new InvalidOperationException($"{Name} is destroyed and takes no {component.GetType().Name}.");
        if (component is Transform) throw new ArgumentException($"{Name} has its transform from the start.");
        component.Adopt(this);
        components = [.. components, component];
        if (TakesHooks)
        {
            component.Create();
            component.FollowFlags();
        }
        return component;
    }

    internal void Detach(Component component) => components = [.. components.Where(c => !ReferenceEquals(c, component))];

    /// <summary>Neither part of a template asset nor at or below a dormant row.</summary>
    bool TakesHooks
    {
        get
        {
            if (IsTemplate) return false;
            for (Transform? t = Transform; t is not null; t = t.Parent)
                if (t.Object.dormant) return false;
            return true;
        }
    }

    /// <summary>Brings "active in hierarchy" up to date in the whole tree first, then runs the hooks that follow from it.</summary>
    internal void FollowFlags()
    {
        if (!UpdateFlags()) return;
        List<SceneObject> changed = ListPool<SceneObject>.Take();
        CollectTree(changed);
        foreach (SceneObject o in changed)
            foreach (Component c in o.components) c.FollowFlags();
        ListPool<SceneObject>.Return(changed);
    }

    internal void CollectTree(List<SceneObject> all)
    {
        all.Add(this);
        foreach (Transform child in Transform.ChildSpan) child.Object.CollectTree(all);
    }

    internal bool UpdateFlags()
    {
        bool now = active && !dormant && !dying && !IsTemplate && (Transform.Parent is not { } parent || parent.Object.ActiveInHierarchy);
        if (now == ActiveInHierarchy) return false;
        ActiveInHierarchy = now;
        foreach (Transform child in Transform.ChildSpan) child.Object.UpdateFlags();
        return true;
    }

    internal void Destroy()
    {
        if (dying) return;
        dying = true;
        FollowFlags();
        DestroyTree();
        Transform.Detach();
    }

    /// <summary>From the top down: a parent's hook may still take a child out and keep it, as pools do.</summary>
    void DestroyTree()
    {
        dying = true;
        foreach (Component c in components)
            if (c is not Engine.Transform) c.Destroy();
        foreach (Transform child in Transform.Children)
            if (ReferenceEquals(child.Parent, Transform)) child.Object.DestroyTree();
        Transform.Destroy();
        IsDestroyed = true;
    }
}
