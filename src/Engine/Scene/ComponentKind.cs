using System.Collections.Concurrent;
using System.Reflection;

namespace Ravok.Engine;

/// <summary>Runs a component's frame hooks at a fixed place before (negative) or after all others; 0, the default, is creation order.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UpdateOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>What the engine finds out once about each component type.</summary>
sealed class ComponentKind
{
    static readonly ConcurrentDictionary<Type, ComponentKind> kinds = new();

    public readonly bool Starts, Updates, LateUpdates;
    public readonly int Order;

    /// <summary>Made when the type is first cloned.</summary>
    public AuthoredCopier Authored => field ??= new(type);

    readonly Type type;

    ComponentKind(Type type)
    {
        this.type = type;
        Starts = Overrides(type, nameof(Component.OnStarted));
        Updates = Overrides(type, nameof(Component.Update));
        LateUpdates = Overrides(type, nameof(Component.LateUpdate));
        Order = type.GetCustomAttribute<UpdateOrderAttribute>()?.Order ?? 0;
    }

    public bool HasFrameHooks => Starts || Updates || LateUpdates;

    public static ComponentKind Of(Type type) => kinds.GetOrAdd(type, static t => new(t));

    static bool Overrides(Type type, string hook)
    {
        const BindingFlags declared = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly;
        for (Type? t = type; t is not null && t != typeof(Component); t = t.BaseType)
            if (t.GetMethod(hook, declared, Type.EmptyTypes) is { IsVirtual: true } method && method.GetBaseDefinition().DeclaringType == typeof(Component))
                return true;
        return false;
    }
}
