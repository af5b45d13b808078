/*
 * Collects faults from two sources into one list. MissingTexts walks the nodes of each template
 * and archetype for attribute values that are text ids without a row, and loading a template makes
 * Assets report its problems through ProblemFound. Archetypes get only the first of these.
 */
namespace Ravok.Content;

/// <summary>Builds every template: unknown types, fields, names and paths, texts that nobody wrote, and view fields that no widget fills.</summary>
public sealed class TemplateFaults : ICheck
{
    public IEnumerable<Finding> Run(Inspected inspected)
    {
        if (inspected.Game is null) return [];
        List<Finding> findings = [];
        // Has to be set before the loop, as the loads below report through it.
        Assets.ProblemFound = p => findings.Add(new(p.File, p.Line, p.Text));
        HashSet<string> texts = [.. inspected.Content.Files("texts", "*.json").SelectMany(TableText.Rows).Select(r => r.GetValueOrDefault("id", ""))];
        foreach (AssetEntry entry in Assets.Archives.SelectMany(a => a.Entries).Where(e => e.Kind is AssetKind.Template or AssetKind.Archetype))
        {
            if (Assets.NodeOf(entry) is not { } node) continue;
            findings.AddRange(MissingTexts(node, texts));
            // The built object isn't used; only the problems reported meanwhile count.
            if (entry.Kind == AssetKind.Template) Assets.TryLoad(entry.Name, out SceneObject? _);
        }
        return findings;
    }

    static IEnumerable<Finding> MissingTexts(TemplateNode node, HashSet<string> texts) =>
        node.Attributes.Where(a => TextId.IsId(a.Value) && !texts.Contains(a.Value))
            .Select(a => new Finding(node.File, node.Line, $"there is no text {a.Value}"))
            .Concat(node.Children.SelectMany(c => MissingTexts(c, texts)));
}
