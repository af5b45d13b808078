namespace Ravok.Game;

/// <summary>Bubbles of strength over the monsters' nest, one for each tap left.</summary>
public sealed class ApBubbles : Component
{
    const float Up = 0.2f;

    [Authored] public List<Transform> bubbles = [];

    public void Refresh(MapObject nestMapObject)
    {
        PlayFloatAnim();
        int taps = nestMapObject.Data.ClickOutputCurrentMount;
        Log.Info($"{nestMapObject.MapObjectName}的体力泡泡剩余点击次数：{taps}");
        for (int i = 0; i < bubbles.Count; i++)
        {
            bubbles[i].Object.Active = i < taps;
            if (i >= taps) Tweens.Kill(bubbles[i]);
        }
    }

    /// <summary>All of them, from where they rest.</summary>
    public void PlayFloatAnim()
    {
        Log.Info("开始播放体力泡泡的浮动动画");
        foreach (Transform bubble in bubbles)
        {
            Tweens.Kill(bubble);
            bubble.LocalPosition = default;
            Float(bubble).SetTarget(bubble);
        }
    }

    static Tween Float(Transform bubble) => Tweens.Sequence()
        .Append(bubble.LocalMoveYTo(Up, 1).SetEase(Ease.Linear))
        .Append(bubble.LocalMoveYTo(-Up, 2).SetEase(Ease.Linear))
        .Append(bubble.LocalMoveYTo(0, 1).SetEase(Ease.Linear))
        .SetLoops(-1);
}
