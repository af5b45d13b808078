namespace Ravok.Game;

/// <summary>Light over parts that build a new miracle together, with a mark for whoever has never had one.</summary>
public sealed class SecondaryMiracleBlockTip : Component
{
    const string miracleMarkIcon = "miracle_mark_icon";
    const float MarkScale = 0.8f;

    /// <summary>Drawn over its object.</summary>
    const int MarkOrder = 2;

    static readonly Vector3 markPlace = new(0.05f, -0.2f, 0);

    /// <summary>The light.</summary>
    [Authored] public SceneObject secondaryMiracleBlockTip = null!;
    [Authored] public SpriteLabel markIcon = null!;

    public void InitBlockTip(MapObject secondaryObj)
    {
        secondaryMiracleBlockTip.Transform.LocalPosition = default;
        secondaryMiracleBlockTip.Transform.LocalScale = Vector3.One;
        markIcon.Init(miracleMarkIcon, AtlasDef.BaseCamp, markPlace);
        markIcon.Transform.LocalScale = new(MarkScale);
        (string layer, int order) = secondaryObj.GetSortingLayer();
        markIcon.SetLayer(layer, order + MarkOrder);
        markIcon.sortingTag.sortingOrder = MarkOrder;
    }
}

/// <summary>Keeps the lights that no part shows.</summary>
public static class PoolMgr_SecondaryMiracleBlockTip
{
    static readonly TemplatePool<SecondaryMiracleBlockTip> tips = new(() => PoolMgr.PoolRoot);

    public static SecondaryMiracleBlockTip GetSecondaryMiracleBlockTip() => tips.Get();

    public static void RecycleSecondaryMiracleBlockTip(SecondaryMiracleBlockTip tip) => tips.Recycle(tip);

    public static void RecycleAllSecondaryMiracleBlockTip() => tips.RecycleAll();
}
