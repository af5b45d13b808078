namespace Ravok.Engine;

/// <summary>Making, finding and destroying scene objects.</summary>
public static class Scenes
{
    static readonly HashSet<SceneObject> kept = [];

    internal static SiblingList RootList { get; private set; } = new();

    /// <summary>Number of the component created last: creation order is update order.</summary>
    internal static long LastSerial;

    /// <summary>Name of the scene in which the game runs ("Loading", "Main", "MapEditor").</summary>
    public static string ActiveScene { get; private set; } = "";

    public static IReadOnlyList<SceneObject> Roots => [.. RootList.Snapshot.Select(t => t.Object)];

    /// <summary>Loads a scene file; objects marked by <see cref="KeepAcrossScenes"/> stay.</summary>
    public static void Load(string name)
    {
        if (Assets.Load<SceneObject>(name) is not { } scene) return;
        foreach (Transform root in RootList.Snapshot)
            if (!kept.Contains(root.Object)) Destroy(root.Object);
        ActiveScene = name;
        Cloner.Unfold(scene);
    }

    /// <summary>The object's whole tree survives the loading of another scene.</summary>
    public static void KeepAcrossScenes(SceneObject o)
    {
        kept.RemoveWhere(k => k.IsDestroyed);
        kept.Add(o.Transform.Root.Object);
    }

    /// <summary>
    /// A deep copy of what was authored, named "NAME(Clone)", references inside the tree pointing into the copy. Every created hook has
    /// run when the call returns.
    /// </summary>
    public static SceneObject Clone(SceneObject original, Transform? parent = null, bool keepWorld = false) => Cloner.Clone(original, parent, keepWorld);

    /// <summary>Clones the component's whole object and returns the copy's component.</summary>
    public static T Clone<T>(T original, Transform? parent = null, bool keepWorld = false) where T : Component
    {
        Cloner.Clone(original.Object, parent, keepWorld, original, out Component? copy);
        return (T)copy!;
    }

    /// <summary>Destroys an object with all below it, a single component, or a loaded asset: at once, hooks included.</summary>
    public static void Destroy(EngineObject? o)
    {
        if (!o.Alive()) return;
        switch (o)
        {
            case SceneObject tree:
                tree.Destroy();
                break;
            case Transform:
                Log.Error($"{o.Name}: a transform goes only together with its object.");
                break;
            case Component component:
                component.Destroy();
                component.Object.Detach(component);
                break;
            default:
                o.Release();
                o.IsDestroyed = true;
                break;
        }
    }

    public static void Destroy(EngineObject? o, float afterSeconds)
    {
        if (o.Alive()) DelayedCalls.Add(o, "", afterSeconds, () => Destroy(o));
    }

    /// <summary>An active object by name, in hierarchy order; or by path "Root/child/…", inactive children included.</summary>
    public static SceneObject? Find(string nameOrPath)
    {
        int slash = nameOrPath.IndexOf('/');
        foreach (Transform root in RootList.Span)
        {
            SceneObject? found = slash < 0 ? FindActive(root, nameOrPath)
                : nameOrPath.AsSpan(0, slash).SequenceEqual(root.Object.Name) ? root.Object.At(nameOrPath[(slash + 1)..])
                : null;
            if (found is not null) return found;
        }
        return null;
    }

    /// <summary>The first component of a type in the loaded scenes.</summary>
    public static T? FindComponent<T>(bool includeInactive = false) where T : class
    {
        foreach (Transform root in RootList.Span)
            if (root.Object.GetBelow<T>(includeInactive) is { } found) return found;
        return null;
    }

    public static List<T> FindComponents<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        foreach (Transform root in RootList.Span) root.Object.CollectBelow(found, includeInactive);
        return found;
    }

    static SceneObject? FindActive(Transform at, string name)
    {
        if (!at.Object.Active) return null;
        if (at.Object.Name == name) return at.Object;
        foreach (Transform child in at.ChildSpan)
            if (FindActive(child, name) is { } found) return found;
        return null;
    }

    /// <summary>The start of every reset.</summary>
    internal static void Clear()
    {
        foreach (Transform root in RootList.Snapshot) Destroy(root.Object);
        RootList = new();
        kept.Clear();
        FrameHooks.Reset();
        ActiveScene = "";
    }
}
