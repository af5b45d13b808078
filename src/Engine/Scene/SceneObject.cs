namespace Ravok.Engine;

/// <summary>A node of the scene: a name, a place, an active flag and components that do the work.</summary>
public sealed class SceneObject : EngineObject
{
    /// <summary>Creates an active object with a <see cref="Transform"/> (or a <see cref="WidgetRect"/>) under <paramref name="parent"/>.</summary>
    public SceneObject(string name, Transform? parent = null, bool widget = false) => throw new NotImplementedException();

    /// <summary>
    /// The root of a new template tree; objects made under it belong to the template too. Components added to it get no hooks.
    /// </summary>
    public static SceneObject NewTemplate(string name, bool widget = false) => throw new NotImplementedException();

    public Transform Transform => throw new NotImplementedException();

    /// <summary>The transform as a widget rectangle; throws when the object has none.</summary>
    public WidgetRect Rect => (WidgetRect)Transform;

    /// <summary>The object's own flag; the hooks of the tree below run inside the setter.</summary>
    public bool Active { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public bool ActiveInHierarchy => throw new NotImplementedException();

    /// <summary>Touch layer, see <see cref="ObjectLayer"/>.</summary>
    public int Layer { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>A part of a template asset: never updated, never drawn, only read and cloned.</summary>
    public bool IsTemplate => throw new NotImplementedException();

    /// <summary>A row or slot template inside a live tree: gets no hooks; its clones are full objects.</summary>
    public bool Dormant { get; set; }

    public IReadOnlyList<Component> Components => throw new NotImplementedException();

    public T Add<T>() where T : Component, new() => throw new NotImplementedException();

    public Component Add(Type type) => throw new NotImplementedException();

    /// <summary>The first component of the type (base type and interface too) on this object, or null.</summary>
    public T? Get<T>() where T : class => throw new NotImplementedException();

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>On this object, else the first one below.</summary>
    public T? GetBelow<T>(bool includeInactive = true) where T : class => throw new NotImplementedException();

    /// <summary>On this object, else on the nearest one above.</summary>
    public T? GetAbove<T>() where T : class => throw new NotImplementedException();

    /// <summary>On this object and all below, in hierarchy order.</summary>
    public List<T> AllBelow<T>(bool includeInactive = true) where T : class => throw new NotImplementedException();

    /// <summary>The first object below with exactly this name, depth first, inactive included.</summary>
    public SceneObject? Child(string name) => throw new NotImplementedException();

    /// <summary>The object at a relative path such as "qiji/dian", inactive included.</summary>
    public SceneObject? At(string path) => throw new NotImplementedException();
}
