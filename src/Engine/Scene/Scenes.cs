namespace Ravok.Engine;

/// <summary>Making, finding and destroying scene objects.</summary>
public static class Scenes
{
    /// <summary>Name of the scene in which the game runs ("Loading", "Main", "MapEditor").</summary>
    public static string ActiveScene => throw new NotImplementedException();

    /// <summary>Loads a scene file; objects marked by <see cref="KeepAcrossScenes"/> stay.</summary>
    public static void Load(string name) => throw new NotImplementedException();

    public static void KeepAcrossScenes(SceneObject o) => throw new NotImplementedException();

    /// <summary>
    /// A deep copy of what was authored, named "NAME(Clone)", references inside the tree pointing into the copy. Every created hook has
    /// run when the call returns.
    /// </summary>
    public static SceneObject Clone(SceneObject original, Transform? parent = null, bool keepWorld = false) => throw new NotImplementedException();

    /// <summary>Clones the component's whole object and returns the copy's component.</summary>
    public static T Clone<T>(T original, Transform? parent = null, bool keepWorld = false) where T : Component => throw new NotImplementedException();

    /// <summary>Destroys an object with all below it, or a single component: at once, hooks included.</summary>
    public static void Destroy(EngineObject? o) => throw new NotImplementedException();

    public static void Destroy(EngineObject? o, float afterSeconds) => throw new NotImplementedException();

    /// <summary>An active object by name, in hierarchy order; or by path "Root/child/…", inactive children included.</summary>
    public static SceneObject? Find(string nameOrPath) => throw new NotImplementedException();

    /// <summary>The first component of a type in the loaded scenes.</summary>
    public static T? FindComponent<T>(bool includeInactive = false) where T : class => throw new NotImplementedException();

    public static List<T> FindComponents<T>(bool includeInactive = false) where T : class => throw new NotImplementedException();

    public static IReadOnlyList<SceneObject> Roots => throw new NotImplementedException();
}
