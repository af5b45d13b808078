/*
 * Turns a share of time into a share of the way with plain formulas and no state. Tween asks
 * Easing.At whenever no curve is set. Only the In shapes of the quad, cubic and back families are
 * written out; Out and InOut get theirs by calling At again with the matching In ease.
 */
namespace Ravok.Engine;

public enum Ease
{
    Linear, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InSine, OutSine, InOutSine, InBack, OutBack, InOutBack, OutQuint, OutBounce, OutElastic
}

/// <summary>How far a movement has come (0 to 1, beyond it for the back eases) after a share of its time.</summary>
public static class Easing
{
    /// <summary>For tweens that name none.</summary>
    public const Ease Default = Ease.OutQuad;

    /// <summary>
    /// Makes InBack dip to about -0.1 near t = 0.42 before it sets off.
    /// </summary>
    const float Overshoot = 1.70158f;

    /// <summary>
    /// Linear has no arm and falls to the last one. OutElastic is cut off at both ends because its
    /// formula would give about 1.0005 at t = 1; in between it swings past 1, as far as 1.35 at t =
    /// 0.15.
    /// </summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.InQuad => t * t,
        Ease.OutQuad => Out(Ease.InQuad, t),
        Ease.InOutQuad => InOut(Ease.InQuad, t),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => Out(Ease.InCubic, t),
        Ease.InOutCubic => InOut(Ease.InCubic, t),
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InBack => t * t * ((Overshoot + 1) * t - Overshoot),
        Ease.OutBack => Out(Ease.InBack, t),
        Ease.InOutBack => InOutBack(t),
        Ease.OutQuint => 1 - MathF.Pow(1 - t, 5),
        Ease.OutBounce => OutBounce(t),
        Ease.OutElastic => t is <= 0 or >= 1 ? t : MathF.Pow(2, -10 * t) * MathF.Sin((t - 0.075f) * MathF.Tau / 0.3f) + 1,
        _ => t,
    };

    /// <summary>
    /// The In shape turned by half a round: OutQuad at 0.25 is 1 - 0.75 * 0.75 = 0.4375.
    /// </summary>
    static float Out(Ease inEase, float t) => 1 - inEase.At(1 - t);

    /// <summary>
    /// Each half plays the In shape at double speed and half height: InOutQuad gives 0.125 at 0.25
    /// and 0.875 at 0.75.
    /// </summary>
    static float InOut(Ease inEase, float t) => t < 0.5f ? inEase.At(2 * t) / 2 : 1 - inEase.At(2 - 2 * t) / 2;

    static float InOutBack(float t)
    {
        // Half halves the dip too; the larger factor brings it back to about 0.1.
        const float s = Overshoot * 1.525f;
        return t < 0.5f ? Half(2 * t) : 1 - Half(2 - 2 * t);

        static float Half(float t) => t * t * ((s + 1) * t - s) / 2;
    }

    static float OutBounce(float t)
    {
        const float strength = 7.5625f, span = 2.75f;
        // Four parabolas, each with its lowest point at middle / span and height floor. They meet
        // at 1, where the ball touches: at t = 2 / 2.75 the second gives 0.25 + 0.75.
        float middle = t < 1 / span ? 0 : t < 2 / span ? 1.5f : t < 2.5f / span ? 2.25f : 2.625f;
        float floor = t < 1 / span ? 0 : t < 2 / span ? 0.75f : t < 2.5f / span ? 0.9375f : 0.984375f;
        return strength * (t - middle / span) * (t - middle / span) + floor;
    }
}
