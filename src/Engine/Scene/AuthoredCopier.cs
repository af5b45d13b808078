using System.Collections;
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Ravok.Engine;

/// <summary>
/// Copies the authored members of one component type. The first copies go through reflection; a type that is cloned often gets compiled
/// code, which would cost more than it saves for the many windows that open once. It is compiled beside the game.
/// </summary>
sealed class AuthoredCopier(Type type)
{
    const int CopiesBeforeCompiling = 8;

    readonly AuthoredMember[] members = [.. AuthoredMember.Of(type).ToArray().Where(m => AuthoredValue.Copies(m.Type))];
    volatile Action<Component, Component>? compiled;
    int copies;

    public bool IsCompiled => compiled is not null;

    public void Copy(Component from, Component to)
    {
        if (compiled is not null)
        {
            compiled(from, to);
            return;
        }
        foreach (AuthoredMember member in members) member.Set(to, AuthoredValue.Copy(member.Get(from)));
        if (++copies == CopiesBeforeCompiling) Task.Run(() => compiled = Compile()).Forget();
    }

    Action<Component, Component> Compile()
    {
        ParameterExpression from = Expression.Parameter(typeof(Component)), to = Expression.Parameter(typeof(Component));
        ParameterExpression source = Expression.Variable(type), target = Expression.Variable(type);
        List<Expression> steps = [Expression.Assign(source, Expression.Convert(from, type)), Expression.Assign(target, Expression.Convert(to, type))];
        foreach (AuthoredMember member in members)
        {
            Expression value = member.Access(source);
            if (!AuthoredValue.IsShared(value.Type))
                value = Expression.Convert(Expression.Call(typeof(AuthoredValue), nameof(AuthoredValue.Copy), null, Expression.Convert(value, typeof(object))),
                    value.Type);
            steps.Add(member.IsReadOnly
                ? Expression.Call(Expression.Constant(member), nameof(AuthoredMember.Set), null, target, Expression.Convert(value, typeof(object)))
                : Expression.Assign(member.Access(target), value));
        }
        return Expression.Lambda<Action<Component, Component>>(Expression.Block([source, target], steps), from, to).Compile();
    }
}

/// <summary>
/// Copies one authored value. Texts, numbers, assets and curves are shared; lists, arrays, dictionaries and plain records are copied all the
/// way down; references to what is being cloned point to its copy; listeners are left out.
/// </summary>
static class AuthoredValue
{
    static readonly ConcurrentDictionary<Type, bool> shared = new();
    static readonly ConcurrentDictionary<Type, FieldInfo[]> inner = new();
    static readonly Dictionary<object, object> copied = new(ReferenceEqualityComparer.Instance);
    static readonly Func<object, object> copyShallow =
        typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    /// <summary>Whether a field of this type is authored data at all; listeners and machinery of the runtime are not.</summary>
    public static bool Copies(Type type) =>
        !typeof(Delegate).IsAssignableFrom(type) && (type.IsValueType || type.IsArray || type.IsInterface
            || type == typeof(object) || type == typeof(string) || IsCollection(type) || type.Assembly != typeof(object).Assembly);

    /// <summary>Whether original and copy may hold the very same value.</summary>
    public static bool IsShared(Type type) => shared.GetOrAdd(type, static t =>
        t.IsPrimitive || t.IsEnum || t.IsPointer || t == typeof(string) || t == typeof(Curve)
            || t == typeof(ColorRamp) || t.IsValueType && InnerFields(t).All(f => IsShared(f.FieldType)));

    /// <summary>Whether a template file can fill a field of this type, as against one that holds what the running game put there.</summary>
    public static bool IsAuthorable(Type type) =>
        type.IsArray ? IsAuthorable(type.GetElementType()!)
        : IsCollection(type) ? type.GetGenericArguments().All(IsAuthorable)
        : type.IsValueType || type == typeof(string) || type == typeof(Curve)
            || type.IsSubclassOf(typeof(EngineObject)) || type.IsDefined(typeof(AuthoredAttribute), true);

    /// <summary>To be called when a clone is complete: until then, what is held in two places is copied once.</summary>
    public static void Forget() => copied.Clear();

    public static object? Copy(object? value)
    {
        switch (value)
        {
            case null:
            case string:
                return value;
            case EngineObject o:
                return o.twin ?? o;
            case Delegate:
                return null;
        }
        Type type = value.GetType();
        if (IsShared(type)) return value;
        switch (value)
        {
            case Array array:
                return CopyArray(array);
            case IList list when IsCollection(type):
                var listCopy = (IList)Activator.CreateInstance(type)!;
                foreach (object? item in list) listCopy.Add(Copy(item));
                return listCopy;
            case IDictionary dictionary when IsCollection(type):
                var dictionaryCopy = (IDictionary)Activator.CreateInstance(type)!;
                foreach (DictionaryEntry entry in dictionary) dictionaryCopy.Add(Copy(entry.Key)!, Copy(entry.Value));
                return dictionaryCopy;
        }
        if (!type.IsValueType && type.Assembly == typeof(object).Assembly) return value;
        if (copied.TryGetValue(value, out object? known)) return known;
        object copy = copyShallow(value);
        if (!type.IsValueType) copied.Add(value, copy);
        foreach (FieldInfo field in InnerFields(type))
            if (!IsShared(field.FieldType)) field.SetValue(copy, Copy(field.GetValue(value)));
        return copy;
    }

    static Array CopyArray(Array array)
    {
        var copy = (Array)array.Clone();
        if (IsShared(array.GetType().GetElementType()!)) return copy;
        for (int i = 0; i < copy.Length; i++) copy.SetValue(Copy(array.GetValue(i)), i);
        return copy;
    }

    static bool IsCollection(Type type) =>
        type.IsGenericType && (type.GetGenericTypeDefinition() == typeof(List<>) || type.GetGenericTypeDefinition() == typeof(Dictionary<,>));

    static FieldInfo[] InnerFields(Type type) => inner.GetOrAdd(type, static t =>
    {
        List<FieldInfo> fields = [];
        for (Type? at = t; at is not null && at != typeof(object); at = at.BaseType)
            fields.AddRange(at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        return [.. fields];
    });
}
