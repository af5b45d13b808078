using Ravok.Engine;

namespace Ravok.Game;

/// <summary>The two emblems of a rise in rank, for a scene that shows it outside a window. <see cref="RankChangedUI"/> does without it.</summary>
public sealed class SegmentPromotionAnimation : Component
{
    [Authored] public SpriteRenderer? lastSegment, currentSegment;
    [Authored] public SetSpriteAndSkeletonLayer? setLayer;
}
