namespace Ravok.Game;

/// <summary>
/// The look of windows that nobody has laid out yet: every widget that their code knows, in rows, under its name. So a new window runs
/// from the first day.
/// </summary>
public sealed class PlainWindows : ITemplateSource
{
    const string File = "plain window";

    /// <summary>None: the content check goes on asking for the real ones.</summary>
    public IEnumerable<string> Names => [];

    public TemplateNode? Make(string name)
    {
        Type? controller = ComponentTypes.Find(name + "Ctrl") ?? ComponentTypes.Find(name);
        if (controller is null || !controller.IsSubclassOf(typeof(UIBase))) return null;
        Type? view = ComponentTypes.Find(name.EndsWith("UI") ? name[..^2] + "View" : name + "View");

        TemplateNode grid = Node("Grid", ("cell", "250 64"), ("spacing", "12 10"), ("columns", "4"), ("anchor", "stretch"), ("margin", "50 40 50 70"));
        foreach (Type? type in (ReadOnlySpan<Type?>)[controller, view])
            if (type is not null)
                foreach (AuthoredMember member in AuthoredMember.Of(type))
                    if (WidgetFor(member) is { } widget) grid.Children.Add(widget);

        TemplateNode dialog = Node("Dialog", ("frame", "plainFrame"), ("cross", "plainCross"),
            ("heading", "plainTitle"), ("title", name), ("size", "1160 660"));
        dialog.Children.Add(grid);
        TemplateNode window = Node("Window", ("name", name), ("controller", controller.Name), ("view", view?.Name ?? ""));
        window.Children.Add(dialog);
        return window;
    }

    static TemplateNode? WidgetFor(AuthoredMember member) =>
        member.Type.IsAssignableTo(typeof(Button)) ? Node("Button", ("name", member.Name), ("label", member.Name), ("as", member.Type.Name), ("font", "20"))
        : member.Type == typeof(Label) ? Node("Label", ("name", member.Name), ("text", member.Name), ("font", "20"))
        : member.Type == typeof(Toggle) ? Node("Toggle", ("name", member.Name), ("label", member.Name))
        : member.Type == typeof(InputField) ? Node("Input", ("name", member.Name))
        : null;

    static TemplateNode Node(string type, params ReadOnlySpan<(string, string)> attributes)
    {
        TemplateNode node = new(type, File, 0);
        node.Attributes.AddRange(attributes);
        return node;
    }
}
