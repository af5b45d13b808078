/*
 * Shows one bubble for each tap the nest has left and keeps it bobbing on an endless tween, which
 * each Refresh kills and starts anew.
 */
namespace Ravok.Game;

/// <summary>Bubbles of strength over the monsters' nest, one for each tap left.</summary>
public sealed class ApBubbles : Component
{
    const float Up = 0.2f;

    [Authored] public List<Transform> bubbles = [];

    public void Refresh(MapObject nestMapObject)
    {
        int taps = nestMapObject.Data.ClickOutputCurrentMount;
        Log.Info($"{nestMapObject.MapObjectName}的体力泡泡剩余点击次数：{taps}");
        Log.Info("开始播放体力泡泡的浮动动画");
        for (int i = 0; i < bubbles.Count; i++)
        {
            Transform bubble = bubbles[i];
            // The loop has no end of its own; unkilled, it would go on beside the new one.
            Tweens.Kill(bubble);
            bubble.Object.Active = i < taps;
            bubble.LocalPosition = bubble.LocalPosition with { Y = 0 };
            if (i < taps) Float(bubble).SetTarget(bubble);
        }
    }

    /// <summary>
    /// Down takes 2 seconds because it is twice the way, which keeps the speed even.
    /// </summary>
    static Tween Float(Transform bubble) => Tweens.Sequence()
        .Append(bubble.LocalMoveYTo(Up, 1).SetEase(Ease.Linear))
        .Append(bubble.LocalMoveYTo(-Up, 2).SetEase(Ease.Linear))
        .Append(bubble.LocalMoveYTo(0, 1).SetEase(Ease.Linear))
        .SetLoops(-1);
}
