/*
 * Turns the text of template attributes and elements into values and writes them to members of
 * components and of the records inside them. SetOn and SetAll pick the component, Set and
 * SetFromElement walk down to the member, and Convert reads the text by the member's type.
 * References into the tree cannot be resolved while it is being built, so they go into the
 * references list as actions that Build runs in order later. Members set directly on a component
 * are noted in written, which keeps the binding by name away from them.
 */
using System.Collections;
using System.Reflection;

namespace Ravok.Engine;

sealed partial class TemplateBuilder
{
    /// <summary>
    /// Shared by all builders. A null entry remembers that a type has no such member, which saves
    /// repeating the reflection for a name that failed.
    /// </summary>
    static readonly Dictionary<Type, Dictionary<string, Target?>> members = [];

    /// <summary>"Style.Size" on whichever component of the object has such a member, or "Label.Style.Size" on one named by type.</summary>
    void SetOn(SceneObject o, string attribute, string text, TemplateNode node)
    {
        string[] path = attribute.Split('.');
        // The first component with a member of that name takes the value, so a member wins over a
        // component type with the same name.
        foreach (Component c in o.Components)
            if (Member(c.GetType(), path[0]) is not null)
            {
                Set(c, c, path, text, node);
                return;
            }
        if (path.Length > 1 && ComponentTypes.Find(path[0]) is { } type)
        {
            // For "Label.Style.Size" the path left is "Style.Size". The component is added when
            // the object has none of that type.
            Component? c = o.Components.FirstOrDefault(type.IsInstanceOfType) ?? o.Add(type);
            Set(c, c, path[1..], text, node);
        }
        else Problem(node, $"{o.Name} has no component with a template field \"{path[0]}\"");
    }

    void SetAll(Component? component, TemplateNode node)
    {
        // AddComponent gives null for an unknown type and has reported it by then.
        if (component is null) return;
        foreach ((string name, string value) in node.Attributes)
            if (name != "type") Set(component, component, name.Split('.'), value, node);
        foreach (TemplateNode child in node.Children) SetFromElement(component, component, child);
    }

    /// <summary>Writes the member at the end of the path; values in between are made when they are missing, and put back when they are structs.</summary>
    void Set(Component component, object owner, string[] path, string text, TemplateNode node)
    {
        if (Member(owner.GetType(), path[0]) is not { } member)
        {
            Problem(node, $"{owner.GetType().Name} has no template field \"{path[0]}\"");
            return;
        }
        // Only the first step of a path has the component as its owner, so "Style.Size" marks
        // Style as written and nothing for Size. The declared name is stored, not the spelling in
        // the file, because BindByName compares it exactly.
        if (ReferenceEquals(owner, component)) written.Add((component, member.Name));
        if (path.Length > 1)
        {
            // A struct arrives here boxed, and the recursion changes the box and not the member;
            // the Set after it is what stores the change. A missing value needs a type that can be
            // made without arguments.
            object inner = member.Get(owner) ?? Activator.CreateInstance(member.Type)!;
            Set(component, inner, path[1..], text, node);
            member.Set(owner, inner);
            return;
        }
        // The setter runs inside Convert for plain values, but only when the references are filled
        // for references into the tree.
        Convert(component, member.Type, text, node, value => Guard.Run(() => member.Set(owner, value)));
        // The game binds the id to the language; until then the label shows it.
        if (member.Name == nameof(Label.Text) && ReferenceEquals(component, owner) && TextId.IsId(text))
            component.Object.GetOrAdd<TextId>().Id = int.Parse(text);
    }

    /// <summary>A list or record written as an element: its children are the items, its attributes the members.</summary>
    void SetFromElement(Component component, object owner, TemplateNode node)
    {
        if (Member(owner.GetType(), node.Type) is not { } member)
        {
            Problem(node, $"{owner.GetType().Name} has no template field \"{node.Type}\"");
            return;
        }
        if (ReferenceEquals(owner, component)) written.Add((component, member.Name));
        if (ItemType(member.Type) is not { } itemType)
        {
            member.Set(owner, Record(component, member.Get(owner) ?? Activator.CreateInstance(member.Type)!, node));
            return;
        }
        IList items = NewList(itemType);
        foreach (TemplateNode child in node.Children)
            if (child["value"] is { } text)
            {
                // The slot is taken first with a default, because Convert may fill it much later.
                // That keeps the items in file order even when references and plain values are
                // mixed.
                int index = items.Add(itemType.IsValueType ? Activator.CreateInstance(itemType) : null);
                Convert(component, itemType, text, child, value => items[index] = value);
            }
            else items.Add(Record(component, Activator.CreateInstance(itemType)!, child));
        // Items queued their own references before this action, so the list is complete when the
        // member gets it. Turning it into an array any earlier would copy empty slots.
        references.Add(() => member.Set(owner, AsMemberType(items, member.Type)));
    }

    object Record(Component component, object record, TemplateNode node)
    {
        // The component is passed on with the record as owner: relative paths inside a record
        // start at the component's object, and nothing is added to written.
        foreach ((string name, string value) in node.Attributes) Set(component, record, name.Split('.'), value, node);
        foreach (TemplateNode child in node.Children) SetFromElement(component, record, child);
        return record;
    }

    /// <summary>Hands over the value at once, or after the whole tree stands when it is a reference into it.</summary>
    void Convert(Component component, Type type, string text, TemplateNode node, Action<object?> use)
    {
        if (ItemType(type) is { } itemType)
        {
            if (itemType == typeof(Sprite) && text.EndsWith("/*"))
            {
                use(AsMemberType(Fill(NewList(itemType), Assets.SpritesOf(text[..^2])), type));
                return;
            }
            // Empty parts are dropped, so "a; b;" gives two items.
            string[] parts = text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            object?[] items = new object?[parts.Length];
            for (int i = 0; i < parts.Length; i++)
            {
                // The action may run after the loop has ended, so it needs its own copy of the
                // index.
                int index = i;
                Convert(component, itemType, parts[i], node, value => items[index] = value);
            }
            // Each item queued its Resolve in the loop above, so this action, queued after them,
            // finds the array filled.
            if (IsReference(itemType)) references.Add(() => use(AsMemberType(Fill(NewList(itemType), items), type)));
            else use(AsMemberType(Fill(NewList(itemType), items), type));
        }
        else if (IsReference(type)) references.Add(() => use(Resolve(component, type, text, node)));
        else if (type.IsSubclassOf(typeof(EngineObject)))
        {
            // An asset that is not found is reported and the member set to null, whereas text that
            // ValueText cannot read leaves the member as it was.
            object? asset = Assets.Find(type, text);
            if (asset is null) Problem(node, $"there is no {type.Name} \"{text}\"");
            use(asset);
        }
        else if (ValueText.TryRead(type, text, out object? value)) use(value);
        else Problem(node, $"\"{text}\" is no {type.Name}");
    }

    /// <summary>
    /// A path from the component's object ("panel/title", ".."), from the root ("/panel"), the name of any object in the file, or that of another template.
    /// </summary>
    object? Resolve(Component component, Type type, string path, TemplateNode node)
    {
        // The root is looked up when the references are filled, so "/panel" inside a nested
        // template starts at the top of the whole tree, not at the nested one.
        SceneObject root = component.Transform.Root.Object, from = path.StartsWith('/') ? root : component.Object;
        string rest = path.TrimStart('/');
        // Each ".." climbs one parent and stays at the root once there. From a component on
        // "panel/title", "../icon" leaves "icon" to be looked up below "panel".
        for (; rest == ".." || rest.StartsWith("../"); rest = rest.Length > 2 ? rest[3..] : "") from = from.Transform.Parent?.Object ?? root;
        // The nearest reading wins: below the starting object, then from the root, then by name.
        // Another template is tried only after all three fail.
        SceneObject? found = rest is "" or "." ? from : from.At(rest) ?? root.At(rest) ?? root.Child(rest);
        if (found is null && Assets.Have(AssetKind.Template, path)) return Assets.Find(type, path);
        object? value = found is null ? null : As(found, type);
        if (found is null) Problem(node, $"no object stands at \"{path}\"");
        else if (value is null) Problem(node, $"\"{path}\" has no {type.Name}");
        return value;
    }

    static object? As(SceneObject o, Type type) => type == typeof(SceneObject) ? o : o.Components.FirstOrDefault(type.IsInstanceOfType);

    static bool IsReference(Type type) => type == typeof(SceneObject) || type == typeof(Component) || type.IsSubclassOf(typeof(Component));

    /// <summary>
    /// A string is enumerable but not generic, so it stays a single value; a dictionary has two
    /// type arguments and is no list here either.
    /// </summary>
    static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType()
            : type.IsGenericType && type.IsAssignableTo(typeof(IEnumerable)) && type.GenericTypeArguments.Length == 1 ? type.GenericTypeArguments[0] : null;

    static IList NewList(Type itemType) => (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(itemType))!;

    static IList Fill(IList list, IEnumerable items)
    {
        foreach (object? item in items) list.Add(item);
        return list;
    }

    static object AsMemberType(IList list, Type type)
    {
        // Any collection member other than an array receives the List itself, so its type must
        // accept one.
        if (!type.IsArray) return list;
        Array array = Array.CreateInstance(type.GetElementType()!, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    sealed record Target(string Name, Type Type, Func<object, object?> Get, Action<object, object?> Set);

    /// <summary>
    /// Authored members of components, and all public ones of the records inside them; properties too, since they keep authored state behind them.
    /// </summary>
    static Target? Member(Type type, string name)
    {
        if (!members.TryGetValue(type, out Dictionary<string, Target?>? known)) members[type] = known = [];
        // The key is the spelling in the file, so "size" and "Size" have an entry each, both
        // leading to the same member.
        return known.TryGetValue(name, out Target? member) ? member : known[name] = FindMember(type, name);
    }

    static Target? FindMember(Type type, string name)
    {
        // Authored members come first, then public properties that can be read and written. Public
        // fields count only on types that are not components, and readonly ones never do.
        foreach (AuthoredMember m in AuthoredMember.Of(type))
            if (m.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) return new(m.Name, m.Type, m.Get, m.Set);
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase;
        if (type.GetProperty(name, any) is { CanWrite: true, CanRead: true } p) return new(p.Name, p.PropertyType, p.GetValue, p.SetValue);
        return !type.IsSubclassOf(typeof(Component)) && type.GetField(name, any) is { IsInitOnly: false } f
            ? new(f.Name, f.FieldType, f.GetValue, f.SetValue)
            : null;
    }
}
