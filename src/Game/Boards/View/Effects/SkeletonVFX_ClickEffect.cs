namespace Ravok.Game;

/// <summary>Invites a tap: its ring lies behind the object, its sparks fly before it.</summary>
public sealed class SkeletonVFX_ClickEffect : Component
{
    [Authored] public ParticleEffect lowEffect = null!, highEffect = null!;

    /// <param name="order">The object's.</param>
    public void Init(string layer, int order)
    {
        (lowEffect.SortingLayerName, lowEffect.SortingOrder) = (layer, order - 1);
        (highEffect.SortingLayerName, highEffect.SortingOrder) = (layer, order + 1);
    }
}
