using System.Reflection;

namespace Ravok.Engine;

/// <summary>Finds component types by their short name in every loaded assembly that uses the engine.</summary>
public static class ComponentTypes
{
    static readonly Lock gate = new();
    static readonly Dictionary<string, Type> byName = [];
    static readonly HashSet<Assembly> seen = [];

    /// <summary>The type, or null; of two with one name the engine's own wins.</summary>
    public static Type? Find(string name)
    {
        lock (gate)
        {
            if (byName.TryGetValue(name, out Type? type)) return type;
            ReadNewAssemblies();
            return byName.GetValueOrDefault(name);
        }
    }

    public static IReadOnlyCollection<Type> All
    {
        get
        {
            lock (gate)
            {
                ReadNewAssemblies();
                return [.. byName.Values];
            }
        }
    }

    static void ReadNewAssemblies()
    {
        Assembly engine = typeof(Component).Assembly;
        foreach (Assembly assembly in (ReadOnlySpan<Assembly>)[engine, .. AppDomain.CurrentDomain.GetAssemblies()])
        {
            if (!seen.Add(assembly) || assembly != engine && assembly.GetReferencedAssemblies().All(a => a.Name != engine.GetName().Name)) continue;
            foreach (Type type in assembly.GetTypes())
                if (type is { IsAbstract: false, ContainsGenericParameters: false } && type.IsSubclassOf(typeof(Component))) byName.TryAdd(type.Name, type);
        }
    }
}
