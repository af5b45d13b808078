/*
 * Carries one icon over the screen from its start to its end position, then fades it out and
 * returns it to a pool. SetData must run before MoveToTagert, since the flight reads the stored
 * data and scale. MoveToTagert builds one sequence of delay, optional burst, flight, arrival event
 * and fade, and Arrive follows when the sequence completes. The event therefore comes before the
 * fade and Arrive after it.
 */
namespace Ravok.Game;

/// <summary>An icon that flies over the screen.</summary>
public sealed class TipFlyUI : TipFly
{
    public const float GEM_FLY_MIN_COUNT = 6, GEM_FLY_MAX_COUNT = 129;
    public const float GEM_FLY_MIN_BURST_DISTANCE = 100, GEM_FLY_MAX_BURST_DISTANCE = 300;

    const float BurstTime = 0.5f, FadeTime = 0.2f, ArrivalSize = 50;

    [Authored] public WidgetGroup group = null!;
    [Authored] public Image image = null!;

    float multiple = 1;

    public override void SetData(TipFlyMessage data, float multiple)
    {
        this.data = data;
        this.multiple = multiple;
        isUI = true;
        // An icon id of 0 means that the message names its sprite by string instead.
        image.Sprite = data.iconId != 0 ? SpriteAtlasUtil.GetObjectIcon(data.iconId, false) : SpriteAtlasUtil.LoadSprite(data.flyStr, AtlasDef.BaseCamp);
        image.Transform.LocalScale = new(multiple);
        image.SetNativeSize();
    }

    public override void MoveToTagert(float delayTime)
    {
        TipFlyMgr mgr = TipFlyMgr.Instance;
        Vector2 from = new(data.startPos.X, data.startPos.Y), to = new(data.endPos.X, data.endPos.Y);
        // Burst icons get up to half a second extra at random, so that icons sent off together do
        // not land together.
        float duration = mgr.GetMoveTime(data) + (data.IsBurstEffect ? Chance.Range(0, BurstTime) : 0);
        image.Transform.LocalScale = new(multiple * Chance.Range(0.2f, 0.4f));
        Rect.AnchoredPosition = from;
        group.Alpha = delayTime > 0 ? 0 : 1;

        tweenAnimation = Tweens.Sequence().AppendInterval(delayTime).AppendCallback(() => group.Alpha = 1);
        if (data.IsBurstEffect)
        {
            // Maps the count onto 0 to 1 and clamps it, so the distance stays within 100 to 300.
            // With 47 icons the share is (47 - 6) / (129 - 6) = 1/3 and the distance about 167.
            float share = Math.Clamp((data.count - GEM_FLY_MIN_COUNT) / (GEM_FLY_MAX_COUNT - GEM_FLY_MIN_COUNT), 0, 1);
            float distance = GEM_FLY_MIN_BURST_DISTANCE + (GEM_FLY_MAX_BURST_DISTANCE - GEM_FLY_MIN_BURST_DISTANCE) * share;
            tweenAnimation.Append(Rect.AnchorPosTo(from + Chance.InsideUnitCircle * distance, BurstTime).SetEase(TipFlyMgr.GemBurst_Curve))
                .Join(image.Transform.ScaleTo(multiple, BurstTime))
                .AppendInterval(Chance.Range(0, 0.1f));
        }

        // X and Y are separate tweens with a curve each, which lets the path bend.
        tweenAnimation.Append(Rect.AnchorPosXTo(to.X, duration).SetEase(TipFlyMgr.X_Curve))
            .Join(Rect.AnchorPosYTo(to.Y, duration).SetEase(TipFlyMgr.Y_Curve))
            .Join(image.Transform.ScaleTo(multiple, duration))
            .Join(image.Rect.SizeTo(new(ArrivalSize), duration))
            .AppendCallback(() => Event_AnimationOver?.Invoke(this))
            .Append(group.FadeTo(0, FadeTime));
        tweenAnimation.OnComplete(Arrive);
    }

    public override void ClearAnimation()
    {
        base.ClearAnimation();
        PoolMgr_TipFlyUI.RecycleOneTipFlyUI(this);
    }
}
