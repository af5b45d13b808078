using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Ravok.Engine;

/// <summary>A field or property that template files fill and clones copy, see <see cref="AuthoredAttribute"/>.</summary>
public sealed class AuthoredMember
{
    static readonly ConcurrentDictionary<Type, AuthoredMember[]> known = new();

    readonly FieldInfo? stored;
    readonly PropertyInfo? property;
    bool? required;

    AuthoredMember(FieldInfo field) => stored = field;

    AuthoredMember(PropertyInfo property) => this.property = property;

    public string Name => (stored ?? (MemberInfo)property!).Name;

    public Type Type => stored?.FieldType ?? property!.PropertyType;

    /// <summary>Declared as never null: code uses it without asking, so a template has to fill it.</summary>
    public bool Required => required ??= !Type.IsValueType && Declared().WriteState == NullabilityState.NotNull;

    internal bool IsReadOnly => stored is { IsInitOnly: true };

    internal MemberExpression Access(Expression owner) => stored is not null ? Expression.Field(owner, stored) : Expression.Property(owner, property!);

    public object? Get(object owner) => stored is not null ? stored.GetValue(owner) : property!.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (stored is not null) stored.SetValue(owner, value);
        else property!.SetValue(owner, value);
    }

    /// <summary>All of a type's, those of its base types first, each type's in the order of their declaration.</summary>
    public static ReadOnlySpan<AuthoredMember> Of(Type type) => known.GetOrAdd(type, Collect);

    NullabilityInfo Declared() => stored is not null ? new NullabilityInfoContext().Create(stored) : new NullabilityInfoContext().Create(property!);

    static AuthoredMember[] Collect(Type type)
    {
        const BindingFlags declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        List<AuthoredMember> found = type.BaseType is { } up && up != typeof(object) ? [.. Of(up)] : [];
        bool all = type.IsDefined(typeof(AuthoredAttribute), true);
        foreach (FieldInfo f in type.GetFields(declared))
            if (f.IsDefined(typeof(AuthoredAttribute)) || all && f is { IsPublic: true, IsInitOnly: false } && AuthoredValue.IsAuthorable(f.FieldType))
                found.Add(new(f));
        foreach (PropertyInfo p in type.GetProperties(declared))
            if (p.IsDefined(typeof(AuthoredAttribute)) && p is { CanRead: true, CanWrite: true }) found.Add(new(p));
        return [.. found];
    }
}
