namespace Ravok.Game;

/// <summary>Lets one object stand, and lie as deep, as another.</summary>
public static class CopyPropertiesModel
{
    /// <summary>Null when there is nothing to copy, or nothing to copy it to.</summary>
    public static SceneObject? CopyTransForm(SceneObject? source, SceneObject? copy)
    {
        if (source is null || copy is null) return null;
        CopyPlace(source.Transform, copy.Transform);
        foreach ((Renderer from, Renderer to) in Counterparts(source, copy)) (to.SortingLayerId, to.SortingOrder) = (from.SortingLayerId, from.SortingOrder);
        return copy;
    }

    /// <summary>One by one. Null, and nothing copied, unless there is a copy for each.</summary>
    public static List<SceneObject>? CopyTransForm(List<SceneObject>? sources, List<SceneObject>? copies)
    {
        if (sources is null || copies is null || sources.Count != copies.Count) return null;
        for (int i = 0; i < copies.Count; i++) CopyTransForm(sources[i], copies[i]);
        return copies;
    }

    /// <summary>The same for what stands on a canvas.</summary>
    /// <returns>The copy, or the source when one of them is missing.</returns>
    public static WidgetRect? CopyRectTransForm(WidgetRect? source, WidgetRect? copy)
    {
        if (source is null || copy is null) return source;
        (copy.AnchorMin, copy.AnchorMax, copy.Pivot) = (source.AnchorMin, source.AnchorMax, source.Pivot);
        (copy.AnchoredPosition, copy.SizeDelta) = (source.AnchoredPosition, source.SizeDelta);
        (copy.LocalEuler, copy.LocalScale) = (source.LocalEuler, source.LocalScale);
        return copy;
    }

    internal static void CopyPlace(Transform source, Transform copy) =>
        (copy.Position, copy.LocalEuler, copy.LocalScale) = (source.Position, source.LocalEuler, source.LocalScale);

    /// <summary>Pictures of both that have the same name, in their order. What hangs on one of them for a while has none.</summary>
    internal static IEnumerable<(Renderer From, Renderer To)> Counterparts(SceneObject source, SceneObject copy)
    {
        List<Renderer> pictures = source.AllBelow<Renderer>();
        int next = 0;
        foreach (Renderer to in copy.AllBelow<Renderer>())
        {
            int found = pictures.FindIndex(next, from => from.Object.Name == to.Object.Name);
            if (found < 0) continue;
            next = found + 1;
            yield return (pictures[found], to);
        }
    }
}
