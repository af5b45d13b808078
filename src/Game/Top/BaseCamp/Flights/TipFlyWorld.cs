/*
 * Carries one icon over the board in world space, from the start to the end position of its
 * message. SetData supplies the sprite and the message that MoveToTagert then reads. The flight
 * raises Event_AnimationOver on landing, fades the sprite, and lets Arrive run when the whole
 * sequence is complete.
 */
namespace Ravok.Game;

/// <summary>An icon that flies over the board.</summary>
public sealed class TipFlyWorld : TipFly
{
    const float BurstTime = 0.5f, FadeTime = 0.2f, ArrivalScale = 0.5f;

    [Authored] public SpriteRenderer sprite = null!;

    public override void SetData(TipFlyMessage data, float multiple)
    {
        this.data = data;
        isUI = false;
        sprite.Sprite = SpriteAtlasUtil.GetObjectIcon(data.iconId, false);
        sprite.Transform.LocalScale = new(multiple);
    }

    public override void MoveToTagert(float delayTime)
    {
        // Twice the manager's time, plus up to half a second for a burst: 0.6 gives 1.2 seconds,
        // or at most 1.7.
        float duration = TipFlyMgr.Instance.GetMoveTime(data) * 2 + (data.IsBurstEffect ? Chance.Range(0, BurstTime) : 0);
        Transform.Position = data.startPos;
        Transform.LocalScale = Vector3.One;
        // During a delay the icon already stands at its start, so it stays transparent until the
        // callback shows it.
        Show(delayTime > 0 ? 0 : 1);
        tweenAnimation = Tweens.Sequence()
            .AppendInterval(delayTime)
            .AppendCallback(() => Show(1))
            .Append(Transform.MoveXTo(data.endPos.X, duration).SetEase(TipFlyMgr.X_Curve))
            .Join(Transform.MoveYTo(data.endPos.Y, duration).SetEase(TipFlyMgr.Y_Curve))
            .Join(Transform.ScaleTo(ArrivalScale, duration))
            .AppendCallback(() => Event_AnimationOver?.Invoke(this))
            .Append(sprite.FadeTo(0, FadeTime));
        tweenAnimation.OnComplete(Arrive);
    }

    void Show(float alpha) => sprite.Color = sprite.Color.WithAlpha(alpha);
}
