/*
 * Fills reference members that are still empty once the references written in the file have been
 * resolved. BindByName takes each component in turn, looks its open members up in the name table
 * from NamesBelow, and writes the object, component or list that it finds. A required single
 * member without a match gets a default from MakeUnplaced, kept under the holder from Unplaced,
 * and the components of that default join the same queue. It reads the written set that the field
 * setters fill, so it has to run after them.
 */
using System.Collections;
using System.Numerics;

namespace Ravok.Engine;

sealed partial class TemplateBuilder
{
    const string UnplacedName = "Unplaced";
    /// <summary>
    /// Components of the template have depth 0 and those of a default one more than their owner, so
    /// components at depth 3 get no defaults. Without this limit a type that requires its own kind
    /// could go on making objects.
    /// </summary>
    const int DeepestUnplaced = 3;

    /// <summary>
    /// Fills what the file did not: a field gets the object or component below it that bears its name. What is declared as never null and
    /// still empty gets a default widget outside the view, so that code runs before anyone has laid the window out.
    /// </summary>
    void BindByName(SceneObject root, TemplateNode node)
    {
        Queue<(Component Component, int Depth)> open = new(root.AllBelow<Component>().Select(c => (c, 0)));
        List<string> unplaced = [];
        while (open.TryDequeue(out var next))
        {
            (Component component, int depth) = next;
            Dictionary<string, List<SceneObject>>? names = null;
            foreach (AuthoredMember member in AuthoredMember.Of(component.GetType()))
            {
                Type? item = ItemType(member.Type);
                // A member that the file names is left alone even when its reference came out
                // null. Otherwise a non-null single value or a list with items counts as filled,
                // while an empty list is still open.
                if (!IsReference(item ?? member.Type) || written.Contains((component, member.Name))
                    || member.Get(component) is { } set && (item is null || ((ICollection)set).Count > 0)) continue;
                names ??= NamesBelow(component.Object);
                List<SceneObject> named = names.GetValueOrDefault(member.Name) ?? names.GetValueOrDefault(member.Name.Replace("m_", "")) ?? [];
                if (item is not null)
                {
                    // The items are the direct children of the first object with that name,
                    // without those that lack the item type. A required list with no such object
                    // becomes empty instead of null.
                    IEnumerable children = named.Count == 0
                        ? Array.Empty<object>()
                        : named[0].Transform.Children.Select(t => As(t.Object, item)).Where(c => c is not null);
                    if (named.Count > 0 || member.Required) member.Set(component, AsMemberType(Fill(NewList(item), children), member.Type));
                    continue;
                }
                // A component that sits on an object with the member's name must not be bound to
                // itself, so it is passed over.
                object? found = named.Select(o => As(o, member.Type)).FirstOrDefault(c => c is not null && !ReferenceEquals(c, component));
                if (found is null && member.Required && depth < DeepestUnplaced)
                {
                    found = MakeUnplaced(component, member);
                    if (depth == 0) unplaced.Add($"{component.GetType().Name}.{member.Name}");
                    if (found is not null)
                        foreach (Component made in (found as SceneObject ?? ((Component)found).Object).AllBelow<Component>()) open.Enqueue((made, depth + 1));
                }
                if (found is not null) member.Set(component, found);
            }
        }
        if (unplaced.Count > 0) report(new(node.File, node.Line, $"{templateName} has no place yet for {string.Join(", ", unplaced)}", IsGap: true));
    }

    /// <summary>
    /// All objects from this one down by name, ignoring case; those inside dormant rows come last, or a row's label would stand for the window's.
    /// </summary>
    static Dictionary<string, List<SceneObject>> NamesBelow(SceneObject start)
    {
        Dictionary<string, List<SceneObject>> names = new(StringComparer.OrdinalIgnoreCase);
        List<SceneObject> rows = [];
        Collect(start);
        // Collect can add rows inside rows to this list while it is walked, which a foreach would
        // not survive.
        for (int i = 0; i < rows.Count; i++)
            foreach (Transform child in rows[i].Transform.Children) Collect(child.Object);
        return names;

        void Collect(SceneObject o)
        {
            if (names.TryGetValue(o.Name, out List<SceneObject>? same)) same.Add(o);
            else names[o.Name] = [o];
            // The start object is opened even when it is dormant, so a component on a row finds
            // the row's own parts first.
            if (o.Dormant && o != start) rows.Add(o);
            else foreach (Transform child in o.Transform.Children) Collect(child.Object);
        }
    }

    object? MakeUnplaced(Component component, AuthoredMember member)
    {
        // An abstract type cannot be added to an object, so Image or the first known concrete
        // subclass stands in for it; with neither, the member stays empty.
        Type type = member.Type;
        if (type.IsAbstract)
            type = type.IsAssignableFrom(typeof(Image)) ? typeof(Image) : ComponentTypes.All.FirstOrDefault(t => t.IsSubclassOf(member.Type)) ?? type;
        if (type.IsAbstract) return null;
        bool plain = type == typeof(SceneObject) || type.IsAssignableTo(typeof(Transform));
        TemplateNode node = new(plain ? "Object" : type.Name, templateName, 0);
        node.Attributes.Add(("name", member.Name));
        // Build has already run the references by now, so those that Make adds here are run on the
        // spot, from this index on, to leave the earlier ones from running twice.
        int before = references.Count;
        SceneObject made = Make(node, Unplaced(component.Object));
        for (int i = before; i < references.Count; i++) references[i]();
        return As(made, member.Type);
    }

    static SceneObject Unplaced(SceneObject view)
    {
        // One holder serves all defaults made for the components of the same object.
        foreach (Transform child in view.Transform.Children)
            if (child.Name == UnplacedName) return child.Object;
        SceneObject holder = new(UnplacedName, view.Transform, view.Transform is WidgetRect) { Layer = view.Layer };
        if (holder.Transform is WidgetRect rect)
        {
            rect.AnchoredPosition = new(0, -3000);
            holder.Add<LayoutHints>().Ignore = true;
        }
        else holder.Transform.LocalPosition = new(0, -3000, 0);
        return holder;
    }
}
