namespace Ravok.Content;

/// <summary>Every window of the game needs a template of its name; what a pool keeps is named like its class.</summary>
public sealed class WindowFaults : ICheck
{
    public IEnumerable<Finding> Run(Inspected inspected) =>
        from type in inspected.Game?.GetTypes() ?? []
        where !type.IsAbstract && IsWindow(type)
        let name = type.Name.Replace("Ctrl", "")
        where !inspected.Names.Have(AssetKind.Template, name) && !inspected.Names.Have(AssetKind.Template, type.Name)
        select new Finding("content/templates", 0, $"the window {name} of {type.Name} has no template");

    static bool IsWindow(Type type)
    {
        for (Type? t = type.BaseType; t is not null; t = t.BaseType)
            if (t.Name == "UIBase") return true;
        return false;
    }
}
