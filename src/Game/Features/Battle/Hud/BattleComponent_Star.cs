/*
 * Plays the flight of one earned star as a single tween sequence. Show places the pictures and
 * builds the sequence, which ends by starting the puppet animation; when that completes, the star
 * is handed back to BattleSystem for recycling.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>A star that was just earned: it appears in the middle of the screen and flies to its place.</summary>
public sealed class BattleComponent_Star : Component
{
    /// <summary>
    /// Durations below are counted in frames of 1/30 second, so 6 frames last 0.2 seconds.
    /// </summary>
    const float oneFrame = 1 / 30f, Small = 0.25f;

    [Authored] public Image startSprite = null!, endSprite = null!;
    [Authored] public PuppetGraphic skeletonAnimation = null!;

    Sequence? flight;

    public void Show(Vector3 start, Vector3 end, float delayTime, Action moveCompleted)
    {
        Transform star = startSprite.Transform;
        (star.LocalScale, star.Position) = (Vector3.Zero, start);
        (endSprite.Transform.LocalScale, endSprite.Transform.Position, endSprite.Alpha) = (new(Small), end, 0);
        (skeletonAnimation.Object.Active, skeletonAnimation.Transform.Position) = (false, end);
        // The shrinking and the move run together. The arrival callback comes 6 + 5 + 14 = 25
        // frames after the delay, about 0.83 seconds.
        flight = Tweens.Sequence().AppendInterval(delayTime)
            .AppendCallback(() => SoundMgr.Instance?.Play(SoundDataEnum.sfx_battle_get_star))
            .Append(star.ScaleTo(1.2f, 6 * oneFrame)).Append(star.ScaleTo(1, 5 * oneFrame))
            .Append(star.ScaleTo(Small, 14 * oneFrame)).Join(star.MoveTo(end, 14 * oneFrame).SetEase(Ease.InOutCubic))
            .AppendCallback(() =>
            {
                moveCompleted();
                skeletonAnimation.Object.Active = true;
                skeletonAnimation.Puppet.Restart("xx");
            })
            .Append(endSprite.FadeTo(1, 5 * oneFrame)).Append(endSprite.FadeTo(0, 10 * oneFrame));
    }

    protected override void OnCreated() => skeletonAnimation.Puppet.Complete += _ => BattleSystem.RecycleBattleStar(this);

    /// <summary>
    /// Stops the remaining steps, so moveCompleted isn't called for a star that was disabled in
    /// flight.
    /// </summary>
    protected override void OnDisabled() => flight?.Kill();
}
