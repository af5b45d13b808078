/*
 * Builds a tree of scene objects from parsed template nodes. Build makes the objects top down,
 * then runs the stored references, and finally binds by name what is still empty; each stage needs
 * the one before it. Make creates one object from a node after Expand has replaced archetypes, and
 * Apply adds components, places the object, sets fields and goes on to the children. Nested
 * templates pass through the same builder and so share its references and written members.
 * Mistakes in the file go to the report callback and building continues.
 */
using System.Collections;
using System.Numerics;

namespace Ravok.Engine;

/// <summary>Something in a template file that could not be read as it stands, or a gap: fields that got a default widget. The rest is built.</summary>
public readonly record struct TemplateProblem(string File, int Line, string Text, bool IsGap = false)
{
    public override string ToString() => $"{File}:{Line}: {Text}";
}

/// <summary>Makes the object tree that a template file describes, with every reference filled.</summary>
sealed partial class TemplateBuilder(string templateName, Action<TemplateProblem> report)
{
    /// <summary>
    /// Actions that need the finished tree, in the order in which they must run: the items of a
    /// list before the list itself.
    /// </summary>
    readonly List<Action> references = [];
    readonly HashSet<(Component, string)> written = [];

    public static SceneObject Build(string name, TemplateNode node, Action<TemplateProblem> report)
    {
        TemplateBuilder builder = new(name, report);
        // Layout is held for the whole build and released in the finally block, so an exception
        // cannot leave the queue held.
        LayoutQueue.Hold();
        try
        {
            SceneObject root = builder.Make(node, null);
            root.Name = name;
            // No action may add another reference while this loop runs, since changing the list
            // would end the enumeration with an exception.
            foreach (Action fill in builder.references) fill();
            builder.BindByName(root, node);
            return root;
        }
        finally
        {
            LayoutQueue.Release();
        }
    }

    SceneObject Make(TemplateNode node, SceneObject? parent)
    {
        if (node.Type == "Use") return MakeNested(node, parent);
        node = Expand(node);
        Type? type = node.Type is "Object" or "Widget" ? null : ComponentTypes.Find(node.Type);
        // An unknown type is reported but still gives an object without that component, so its
        // children and the paths through it keep their place.
        if (type is null && node.Type is not ("Object" or "Widget")) Problem(node, $"there is no archetype or component type \"{node.Type}\"");

        // Everything below a widget becomes a widget, even a plain "Object". The type decides only
        // where the parent is none.
        bool widget = node.Type == "Widget" || parent?.Transform is WidgetRect || type is not null && IsWidget(type);
        string name = node["name"] ?? node.Type;
        SceneObject made = parent is null ? SceneObject.NewTemplate(name, widget) : new(name, parent.Transform, widget);
        // Copied before Apply, so that a layer attribute on the element can still replace it.
        if (parent is not null) made.Layer = parent.Layer;
        if (type is not null) made.Add(type);
        Apply(node, made);
        return made;
    }

    /// <summary>A template inside a template; attributes and children of the element come on top of what its file says.</summary>
    SceneObject MakeNested(TemplateNode use, SceneObject? parent)
    {
        string template = use["template"] ?? "";
        if (Assets.TemplateNodeOf(template) is not { } node)
        {
            Problem(use, $"there is no template \"{template}\"");
            // The empty object holds the place in the tree; the attributes and children of the
            // element are not applied to it.
            return Make(new TemplateNode("Object", use.File, use.Line), parent);
        }
        SceneObject made = Make(node, parent);
        // Set before Apply, so a name on the element wins over the template's name.
        made.Name = template;
        Apply(use, made);
        return made;
    }

    /// <summary>Replaces archetypes by their bodies until a plain object or component is left.</summary>
    TemplateNode Expand(TemplateNode node)
    {
        // An archetype may wrap a component of its own name: after "Button" has been expanded to a
        // body of type "Button" the loop stops instead of expanding it again.
        for (string expanded = ""; node.Type != expanded && Assets.ArchetypeOf(node.Type) is { Children: [var pattern, ..] } archetype;)
        {
            expanded = node.Type;
            Dictionary<string, string> called = new() { ["name"] = node["name"] ?? node.Type };
            // Attributes of the archetype are its parameters with their defaults, and a default
            // may itself refer to the name. Their names must be unique or ToDictionary throws.
            Dictionary<string, string> values = archetype.Attributes.ToDictionary(a => a.Name, a => TemplateNode.Fill(a.Value, called));
            List<(string Name, string Value)> rest = [];
            // An attribute that matches a parameter changes its value; the others, and the name in
            // any case, are carried over to the expanded node.
            foreach ((string name, string value) in node.Attributes)
                if (name != "name" && values.ContainsKey(name)) values[name] = value;
                else rest.Add((name, value));
            values["name"] = called["name"];

            TemplateNode body = pattern.Filled(values)!;
            // The new node keeps the element's file and line, so problems point to where the
            // archetype is used.
            TemplateNode made = new(body.Type, node.File, node.Line);
            // What the element says itself replaces the same attribute of the body. The body's
            // size is first adjusted to the element's anchor.
            made.Attributes.AddRange(
                body.Attributes.Where(a => rest.All(r => r.Name != a.Name)).Select(a => a.Name == "size" ? (a.Name, SizeFor(node["anchor"], a.Value)) : a));
            made.Attributes.AddRange(rest);
            // The element's own children go into the slot of the body, or after the body's
            // children when it has none.
            made.Children.AddRange(body.Children);
            (Slot(body) ?? made).Children.AddRange(node.Children);
            node = made;
        }
        return node;
    }

    /// <summary>An archetype's usual size says nothing about an axis that the element stretches.</summary>
    static string SizeFor(string? anchor, string size)
    {
        if (anchor is null || Anchors(anchor) is not { } a || !ValueText.TryRead(typeof(Vector2), size, out object? value) || value is not Vector2 usual)
            return size;
        // For anchor "stretch-top" and size "200 40" the anchors are (0, 1, 1, 1): X is stretched
        // and becomes 0, Y is not and stays, which gives "0 40". The invariant format keeps the
        // decimal point that the text is read back with.
        return FormattableString.Invariant($"{(a.X == a.Z ? usual.X : 0)} {(a.Y == a.W ? usual.Y : 0)}");
    }

    static TemplateNode? Slot(TemplateNode body)
    {
        // The search goes depth first and the first match in file order wins; the body node itself
        // is not asked.
        foreach (TemplateNode child in body.Children)
            if (child["slot"] is not null) return child;
            else if (Slot(child) is { } below) return below;
        return null;
    }

    static bool IsWidget(Type type) =>
        type == typeof(Canvas) || type == typeof(ScrollView) || type == typeof(Viewport) || type == typeof(WidgetGroup) || type.IsSubclassOf(typeof(Graphic))
        || type.IsSubclassOf(typeof(Control)) || type.IsSubclassOf(typeof(LayoutContainer));

    void Apply(TemplateNode node, SceneObject to)
    {
        // Components come first, because the attributes below look for their members on the
        // components that the object has by then.
        foreach (string type in (node["components"] ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries)) AddComponent(node, to, type);
        Place(node, to);
        foreach ((string name, string value) in node.Attributes)
            if (!IsOwn(name)) SetOn(to, name, value, node);
        // The sprite is already set by the loop above. A sprite 128 wide with 200 pixels per unit
        // gives a width of 128 * 100 / 200 = 64. With a stretched axis the size is left alone,
        // since there it no longer means the full extent.
        if (node["size"] is null && to.Transform is WidgetRect rect && node["sprite"] is not null
            && to.Get<Image>() is { Sprite: { } sprite } && rect.AnchorMin == rect.AnchorMax)
            rect.SizeDelta = sprite.Size * 100 / sprite.PixelsPerUnit;

        // Children are handled in file order, so an "At" element reaches only objects made before
        // it, among them all those of a nested template that it is written in.
        foreach (TemplateNode child in node.Children)
            if (child.Type == "Component") SetAll(AddComponent(child, to, child["type"] ?? ""), child);
            else if (child.Type == "At") ApplyAt(child, to);
            else Make(child, to);
    }

    void ApplyAt(TemplateNode node, SceneObject below)
    {
        if (below.At(node["path"] ?? "") is { } found) Apply(node, found);
        else Problem(node, $"nothing stands at \"{node["path"]}\" below {below.Name}");
    }

    Component? AddComponent(TemplateNode node, SceneObject to, string type)
    {
        if (ComponentTypes.Find(type) is { } found) return to.Add(found);
        Problem(node, $"there is no component type \"{type}\"");
        return null;
    }

    /// <summary>Attributes that describe the object itself and not one of its components.</summary>
    static bool IsOwn(string attribute) =>
        attribute is "name" or "active" or "dormant" or "layer" or "tag" or "components" or "slot"
            or "template" or "path" or "anchor" or "pivot" or "pos" or "size" or "margin" or "scale" or "turn";

    void Place(TemplateNode node, SceneObject o)
    {
        if (node["name"] is { } name) o.Name = name;
        // Only attributes that are present are touched, so a second Apply, from "Use" or "At",
        // keeps what the first one set.
        if (node["active"] is { } active) o.Active = Read<bool>(node, active);
        if (node["dormant"] is { } dormant) o.Dormant = Read<bool>(node, dormant);
        if (node["tag"] is { } tag) o.Tag = tag;
        if (node["layer"] is { } layer)
        {
            if (ObjectLayer.Find(layer) is >= 0 and var number) o.Layer = number;
            else Problem(node, $"there is no object layer \"{layer}\"");
        }
        if (o.Transform is WidgetRect rect) PlaceWidget(node, rect);
        else if (node["pos"] is { } pos) o.Transform.LocalPosition = Read<Vector3>(node, pos);
        if (node["scale"] is { } scale) o.Transform.LocalScale = Read<Vector3>(node, scale);
        // One number turns about Z alone: "90" becomes (0, 0, 90).
        if (node["turn"] is { } turn) o.Transform.LocalEuler = turn.Contains(' ') ? Read<Vector3>(node, turn) : new(0, 0, Read<float>(node, turn));
    }

    void PlaceWidget(TemplateNode node, WidgetRect rect)
    {
        if (node["anchor"] is { } anchor)
        {
            if (Anchors(anchor) is not { } a) Problem(node, $"\"{anchor}\" is no anchor");
            else
            {
                (rect.AnchorMin, rect.AnchorMax) = (new(a.X, a.Y), new(a.Z, a.W));
                // A stretched axis spans its parent until a size or a margin says otherwise.
                rect.SizeDelta = new(a.X == a.Z ? rect.SizeDelta.X : 0, a.Y == a.W ? rect.SizeDelta.Y : 0);
            }
        }
        // Size comes after the anchor, which clears it on stretched axes, and margin comes last
        // because it depends on the final anchors.
        if (node["pivot"] is { } pivot) rect.Pivot = Read<Vector2>(node, pivot);
        if (node["size"] is { } size) rect.SizeDelta = Read<Vector2>(node, size);
        if (node["pos"] is { } pos) rect.AnchoredPosition = Read<Vector2>(node, pos);
        if (node["margin"] is { } margin)
        {
            Vector4 m = Read<Vector4>(node, margin);
            // The order is left, bottom, right, top, and only stretched axes take part. With both
            // stretched, "10 20 30 40" gives OffsetMin (10, 20) and OffsetMax (-30, -40).
            if (rect.AnchorMin.X != rect.AnchorMax.X) (rect.OffsetMin, rect.OffsetMax) = (rect.OffsetMin with { X = m.X }, rect.OffsetMax with { X = -m.Z });
            if (rect.AnchorMin.Y != rect.AnchorMax.Y) (rect.OffsetMin, rect.OffsetMax) = (rect.OffsetMin with { Y = m.Y }, rect.OffsetMax with { Y = -m.W });
        }
    }

    /// <summary>Lower left and upper right anchor: "top", "bottom-left", "center", "stretch", "stretch-top", or two or four numbers.</summary>
    static Vector4? Anchors(string text)
    {
        // The result holds the lower left corner in X and Y and the upper right in Z and W; an
        // axis is stretched when its two values differ.
        if (text == "stretch") return new(0, 0, 1, 1);
        bool stretch = text.StartsWith("stretch-");
        string side = stretch ? text[8..] : text;
        Vector2? point = side switch
        {
            "center" => new(0.5f, 0.5f),
            "top" => new(0.5f, 1),
            "bottom" => new(0.5f, 0),
            "left" => new(0, 0.5f),
            "right" => new(1, 0.5f),
            "top-left" => new(0, 1),
            "top-right" => new(1, 1),
            "bottom-left" => new(0, 0),
            "bottom-right" => new(1, 0),
            _ => null,
        };
        // The left and right sides stretch vertically, everything else horizontally:
        // "stretch-left" is (0, 0, 0, 1) and "stretch-top" is (0, 1, 1, 1).
        if (point is { } p) return !stretch ? new(p, p.X, p.Y) : side is "left" or "right" ? new(p.X, 0, p.X, 1) : new(0, p.Y, 1, p.Y);
        if (ValueText.TryRead(typeof(Vector4), text, out object? four) && text.Contains(' ')) return (Vector4)four!;
        // Two numbers make a point, so "0.5 1" becomes (0.5, 1, 0.5, 1).
        return ValueText.TryRead(typeof(Vector2), text, out object? two) ? new((Vector2)two!, ((Vector2)two).X, ((Vector2)two).Y) : null;
    }

    T Read<T>(TemplateNode node, string text) where T : struct
    {
        // Unreadable text is reported and yields the default, which the callers then assign: zero
        // for numbers and vectors, false for a bool.
        if (ValueText.TryRead(typeof(T), text, out object? value)) return (T)value!;
        Problem(node, $"\"{text}\" is no {typeof(T).Name}");
        return default;
    }

    void Problem(TemplateNode node, string text) => report(new(node.File, node.Line, text));
}
