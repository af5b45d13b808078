namespace Ravok.Game;

/// <summary>Bubbles of strength over the monsters' nest, one for each tap left.</summary>
public sealed class ApBubbles : Component
{
    const float Up = 0.2f, TouchRadius = 0.35f;

    [Authored] public List<Transform> bubbles = [];

    /// <summary>On the nest, one for each bubble: a tap on the bubble is one on the nest.</summary>
    readonly List<CircleCollider> touches = [];

    public void Refresh(MapObject nestMapObject)
    {
        PlayFloatAnim();
        int taps = nestMapObject.Data.ClickOutputCurrentMount;
        Log.Info($"{nestMapObject.MapObjectName}的体力泡泡剩余点击次数：{taps}");
        foreach (Transform bubble in bubbles.Skip(touches.Count))
        {
            CircleCollider touch = nestMapObject.Object.Add<CircleCollider>();
            Vector3 place = nestMapObject.Transform.ToLocal(bubble.Position);
            (touch.Offset, touch.Radius) = (new(place.X, place.Y), TouchRadius);
            touches.Add(touch);
        }

        for (int i = 0; i < bubbles.Count; i++)
        {
            touches[i].Enabled = i < taps;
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

    protected override void OnDisabled()
    {
        foreach (CircleCollider touch in touches) touch.Enabled = false;
    }

    static Tween Float(Transform bubble) => Tweens.Sequence()
        .Append(bubble.LocalMoveYTo(Up, 1).SetEase(Ease.Linear))
        .Append(bubble.LocalMoveYTo(-Up, 2).SetEase(Ease.Linear))
        .Append(bubble.LocalMoveYTo(0, 1).SetEase(Ease.Linear))
        .SetLoops(-1);
}
