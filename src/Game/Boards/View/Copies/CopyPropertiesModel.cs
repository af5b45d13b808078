namespace Ravok.Game;

/// <summary>Lets one object stand, and lie as deep, as another.</summary>
public static class CopyPropertiesModel
{
    /// <summary>Below everything that stands on it.</summary>
    const int GroundOrder = -3000;

    /// <summary>Null when there is nothing to copy, or nothing to copy it to.</summary>
    public static SceneObject? CopyTransForm(SceneObject? source, SceneObject? copy) => Copy(source, copy, CopyLayerData);

    /// <summary>A tile of land also takes the edges and banks that the other one shows.</summary>
    public static SceneObject? CopyLandTransForm(SceneObject? source, SceneObject? copy) => Copy(source, copy, CopyLand);

    /// <summary>As <see cref="CopyLandTransForm"/>, for boards whose ground has a layer of its own.</summary>
    public static SceneObject? CopyFightDefMapLandTransForm(SceneObject? source, SceneObject? copy) => Copy(source, copy, CopyFightDefMapLand);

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

    /// <summary>One by one, if there is a copy for each.</summary>
    /// <returns>The sources.</returns>
    public static List<WidgetRect>? CopyRectTransFormList(List<WidgetRect>? sources, List<WidgetRect>? copies)
    {
        if (sources is null || copies is null || sources.Count != copies.Count) return sources;
        for (int i = 0; i < copies.Count; i++) CopyRectTransForm(sources[i], copies[i]);
        return sources;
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

    static SceneObject? Copy(SceneObject? source, SceneObject? copy, Action<SceneObject, SceneObject> look)
    {
        if (source is null || copy is null) return null;
        CopyPlace(source.Transform, copy.Transform);
        look(source, copy);
        return copy;
    }

    static void CopyLayerData(SceneObject source, SceneObject copy)
    {
        foreach ((Renderer from, Renderer to) in Counterparts(source, copy)) (to.SortingLayerId, to.SortingOrder) = (from.SortingLayerId, from.SortingOrder);
    }

    static void CopyLand(SceneObject source, SceneObject copy)
    {
        foreach ((SpriteRenderer from, SpriteRenderer to) in CopyTiles(source, copy))
            (to.SortingLayerId, to.SortingOrder) = (from.SortingLayerId, from.SortingOrder);
    }

    static void CopyFightDefMapLand(SceneObject source, SceneObject copy)
    {
        foreach ((_, SpriteRenderer to) in CopyTiles(source, copy)) to.SortingOrder = GroundOrder;
    }

    static List<(SpriteRenderer From, SpriteRenderer To)> CopyTiles(SceneObject source, SceneObject copy)
    {
        List<(SpriteRenderer From, SpriteRenderer To)> pictures = [];
        // What an earlier original had and this one hasn't.
        foreach (Transform part in copy.Transform.Children) part.Object.Active = false;
        foreach (Transform part in source.Transform.Children)
        {
            // Tiles get their edges when they first show them, and a copy never grows its own.
            SceneObject twin = copy.Child(part.Object.Name) ?? Scenes.Clone(part.Object, copy.Transform);
            (twin.Name, twin.Active) = (part.Object.Name, part.Object.Active);
            pictures.AddRange(part.Object.AllBelow<SpriteRenderer>().Zip(twin.AllBelow<SpriteRenderer>()));
        }

        foreach ((SpriteRenderer from, SpriteRenderer to) in pictures) (to.Enabled, to.Sprite, to.Color) = (from.Enabled, from.Sprite, Color.White);
        return pictures;
    }
}
