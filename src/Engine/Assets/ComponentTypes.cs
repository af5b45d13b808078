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

    /// <summary>Makes sure that an assembly is loaded before a template names what is in it.</summary>
    public static void Include(Assembly assembly)
    {
        lock (gate) Read(assembly);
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
        Read(typeof(Component).Assembly);
        foreach (Assembly assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (assembly.GetReferencedAssemblies().Any(a => a.Name == typeof(Component).Assembly.GetName().Name)) Read(assembly);
    }

    static void Read(Assembly assembly)
    {
        if (!seen.Add(assembly)) return;
        foreach (Type type in assembly.GetTypes())
            if (type is { IsAbstract: false, ContainsGenericParameters: false } && type.IsSubclassOf(typeof(Component))) byName.TryAdd(type.Name, type);
    }
}
