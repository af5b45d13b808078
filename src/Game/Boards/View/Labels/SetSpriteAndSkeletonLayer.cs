namespace Ravok.Game;

/// <summary>Puts everything that a widget draws on one layer; what lay over what stays so.</summary>
public sealed class SetSpriteAndSkeletonLayer : Component
{
    readonly List<(Renderer Renderer, int Order)> renderers = [];

    /// <summary>Back to the template's orders.</summary>
    public void SetLayerData() => SetLayerData(null, 0);

    public void SetLayerData(string? sortingLayerName, int sortingOrder = 0)
    {
        foreach ((Renderer renderer, int order) in renderers)
        {
            if (sortingLayerName is not null) renderer.SortingLayerName = sortingLayerName;
            renderer.SortingOrder = sortingOrder + order;
        }
    }

    /// <summary>To be called when the widget has got more to draw. What is known keeps its first order.</summary>
    public void GetLayerData()
    {
        foreach (Renderer renderer in Object.AllBelow<Renderer>())
            if (!renderers.Exists(known => known.Renderer == renderer)) renderers.Add((renderer, renderer.SortingOrder));
    }

    protected override void OnCreated() => GetLayerData();
}
