namespace Ravok.Game;

/// <summary>One picture on an object: an arrow, a mark, its own ground.</summary>
public sealed class SpriteLabel : Component
{
    [Authored] public SpriteRenderer sprite = null!;

    /// <summary>Keeps its place among the object's pictures when the board sorts them.</summary>
    [Authored] public SortingOrderTag sortingTag = null!;

    public void Init(string iconName, string atlasName, Vector3 localPosition)
    {
        sprite.Sprite = SpriteAtlasUtil.LoadSprite(iconName, atlasName);
        Transform.LocalPosition = localPosition;
    }

    public void SetLayer(string layerName, int order)
    {
        (sprite.SortingLayerName, sprite.SortingOrder) = (layerName, order);
        (sortingTag.sortingLayer, sortingTag.sortingOrder) = (sprite.SortingLayerId, order);
    }
}

/// <summary>Keeps the pictures that no object shows.</summary>
public static class PoolMgr_SpriteLabel
{
    static readonly TemplatePool<SpriteLabel> SpriteLabelPool = new(() => PoolMgr.PoolRoot);

    public static SpriteLabel GetSpriteLabel() => SpriteLabelPool.Get();

    public static void RecycleOneSpriteLabel(SpriteLabel label) => SpriteLabelPool.Recycle(label);

    public static void RecycleAllSpriteLabel() => SpriteLabelPool.RecycleAll();
}
