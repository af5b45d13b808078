/*
 * Turns a panel's UIAnimation into a chain of calls on its Transform, next to two helpers for
 * hierarchies. The chained calls go through With, which finds or adds the component, applies one
 * change and hands the same Transform back for the next call. A request comes first in the chain:
 * once accepted, it clears the start, end and update callbacks and resets the delay. The tweens
 * are built only in a later Update, so calls placed after the request still reach them.
 */
namespace Ravok.Game;

/// <summary>The window animation as a chain of calls on the panel. What follows a request still counts for it.</summary>
public static class TransformExpansion
{
    /// <param name="mask">Dims the background in place of a picture made for it; only for a panel that has not been animated yet.</param>
    public static UIAnimation GetUIAnimation(this Transform tagert, Image? mask = null)
    {
        // A component that is already there wins and the mask argument is ignored; SetUIAnimation
        // can change the picture on it.
        if (tagert.Get<UIAnimation>() is { } known) return known;
        UIAnimation animation = tagert.Object.Add<UIAnimation>();
        animation.InitAnimation(mask);
        return animation;
    }

    /// <summary>
    /// InitAnimation runs here on a known animation too, so this picture takes the place of the
    /// present one.
    /// </summary>
    public static Transform SetUIAnimation(this Transform tagert, Image mask) => With(tagert, static (a, mask) => a.InitAnimation(mask), mask);

    /// <summary>In the middle, a quarter of a second, with a dimmed background.</summary>
    public static Transform PlayUIAnimation(this Transform tagert, UIAnimationEnum playState) =>
        With(tagert, static (a, state) => a.PlayAnimation(state), playState);

    public static Transform PlayUIAnimation(this Transform tagert, UIAnimationEnum playState, UIAnimationDirEnum derType) =>
        With(tagert, static (a, x) => a.PlayAnimation(x.playState, x.derType), (playState, derType));

    /// <summary>
    /// A time of 0 makes no request: the panel is switched off, and callbacks chained behind are
    /// stored without being run by it.
    /// </summary>
    public static Transform PlayUIAnimation(this Transform tagert, UIAnimationEnum playState, UIAnimationDirEnum der, float animationTime, bool hasMask) =>
        With(tagert, static (a, x) => a.PlayAnimation(x.playState, x.der, x.animationTime, x.hasMask), (playState, der, animationTime, hasMask));

    /// <summary>At once.</summary>
    public static Transform HideUIAnimation(this Transform tagert) => With(tagert, static (a, _) => a.Hide(), 0);

    /// <summary>After the animation has ended; replaces what was to run.</summary>
    public static Transform OnUIComplete(this Transform tagert, Action? startCallback) => With(tagert, static (a, x) => a.OnComplete(x), startCallback);

    /// <summary>
    /// Runs when the main tween starts, that is after the delay and not at the request.
    /// </summary>
    public static Transform OnUIStart(this Transform tagert, Action? endCallback) => With(tagert, static (a, x) => a.OnStart(x), endCallback);

    /// <summary>
    /// Gets the elapsed share of the main tween in each Update while it is below 0.99; work that
    /// needs the end belongs in OnUIComplete.
    /// </summary>
    public static Transform OnUIUpdate(this Transform tagert, Action<float>? updateCallback) => With(tagert, static (a, x) => a.OnUpdate(x), updateCallback);

    /// <summary>
    /// Counts unscaled seconds from this call, at least 0.01. It has to follow the request, which
    /// sets the delay back to that minimum.
    /// </summary>
    public static Transform SetUIDelay(this Transform tagert, float time) => With(tagert, static (a, x) => a.SetDelay(x), time);

    public static Transform SetUIEase(this Transform tagert, Ease ease) => With(tagert, static (a, x) => a.SetEase(x), ease);

    /// <summary>
    /// Holds for a later Hide too, but the next Appear request goes back to the Ease.
    /// </summary>
    public static Transform SetUIEase(this Transform tagert, Curve curve) => With(tagert, static (a, x) => a.SetCurve(x), curve);

    /// <summary>
    /// False lasts: it turns the mask's channel off, and a later Appear does not turn it on again.
    /// </summary>
    public static Transform SetMaskEnable(this Transform tagert, bool hasMask) => With(tagert, static (a, x) => a.SetMaskEnable(x), hasMask);

    public static Transform SetMaskAlphaIntervalValue(this Transform tagert, float startValue, float endValue) =>
        With(tagert, static (a, x) => a.SetMaskAlphaIntervalValue(x.startValue, x.endValue), (startValue, endValue));

    public static Transform SetMaskAnimationTime(this Transform tagert, float animationTime) =>
        With(tagert, static (a, x) => a.SetMaskAnimationTime(x), animationTime);

    /// <summary>
    /// Only r, g and b show; PlayMask replaces the alpha with the value it is fading.
    /// </summary>
    public static Transform SetMaskColor(this Transform tagert, float r, float g, float b, float a) => SetMaskColor(tagert, new Color(r, g, b, a));

    /// <summary>
    /// Belongs after an Appear request, which puts the default colour back.
    /// </summary>
    public static Transform SetMaskColor(this Transform tagert, Color color) => With(tagert, static (a, x) => a.SetMaskColor(x), color);

    public static Transform SetMaskSprite(this Transform tagert, Sprite? sprite) => With(tagert, static (a, x) => a.SetMaskSprite(x), sprite);

    /// <summary>Stays for later animations until another takes its place.</summary>
    public static Transform SetMaskClickCallBack(this Transform tagert, Action? callBack) => With(tagert, static (a, x) => a.SetMaskCallBack(x), callBack);

    /// <summary>Where a panel that slides begins and ends.</summary>
    public static Transform SetMoveIntervalValue(this Transform tagert, float startValue, float overValue) =>
        With(tagert, static (a, x) => a.SetMoveIntervalValue(x.startValue, x.overValue), (startValue, overValue));

    /// <summary>
    /// On Appear a single tween between the two values replaces the built-in pop. On Hide only a
    /// start of exactly 1 matters: it chooses the leap to 1.05 before the panel shrinks.
    /// </summary>
    public static Transform SetScaleIntervalValue(this Transform tagert, float startValue, float overValue) =>
        With(tagert, static (a, x) => a.SetScaleIntervalValue(x.startValue, x.overValue), (startValue, overValue));

    public static Transform SetScaleAnimtionTime(this Transform tagert, float animationTime) =>
        With(tagert, static (a, x) => a.SetScaleAnimtionTime(x), animationTime);

    /// <summary>
    /// Counts for one animation, as playing it turns the switch off again. A hiding panel turns
    /// from the angle it has to the end value.
    /// </summary>
    public static Transform SetRotationIntervalValue(this Transform tagert, float startValue, float overValue) =>
        With(tagert, static (a, x) => a.SetRotationIntervalValue(x.startValue, x.overValue), (startValue, overValue));

    public static Transform SetRotationAnimtionTime(this Transform tagert, float animationTime) =>
        With(tagert, static (a, x) => a.SetRotationAnimtionTime(x), animationTime);

    public static Transform SetAlphaIntervalValue(this Transform tagert, float startValue, float overValue) =>
        With(tagert, static (a, x) => a.SetAlphaIntervalValue(x.startValue, x.overValue), (startValue, overValue));

    /// <summary>
    /// Matters for Appear; a hiding panel fades in a fixed 0.15 seconds.
    /// </summary>
    public static Transform SetAlphaAnimtionTime(this Transform tagert, float animationTime) =>
        With(tagert, static (a, x) => a.SetAlphaAnimtionTime(x), animationTime);

    public static Transform SetAnimationAttribute(this Transform tagert, ChangeEnum type, float startValue, float overValue, float animationTime) =>
        With(tagert, static (a, x) => a.SetAnimationAttribute(x.type, x.startValue, x.overValue, x.animationTime),
            (type, startValue, overValue, animationTime));

    /// <summary>With true the animation stands still together with the game.</summary>
    public static Transform SetAffectByTimeScale(this Transform tagert, bool affect) => With(tagert, static (a, x) => a.SetAffectByTimeScale(x), affect);

    /// <summary>
    /// Takes the first child until none is left, so Destroy has to detach it at once or the loop
    /// would not end. Null is left alone.
    /// </summary>
    public static void ClearChildren(this Transform? target)
    {
        while (target is { ChildCount: > 0 }) Scenes.Destroy(target.GetChild(0).Object);
    }

    /// <summary>Names joined by backslashes, without the root's.</summary>
    public static string GetHierarchyPath(this Transform? target)
    {
        // The root and null give an empty path, which ends the recursion. With C below B below the
        // root A, A gives nothing, B gives "B" and C gives "B\C".
        if (target?.Parent is not { } parent) return "";
        string above = parent.GetHierarchyPath();
        return above.Length == 0 ? target.Name : $"{above}\\{target.Name}";
    }

    /// <summary>
    /// The value travels as an argument so that the lambdas can be static and capture nothing,
    /// which saves a closure on each call.
    /// </summary>
    static Transform With<T>(Transform target, Action<UIAnimation, T> change, T value)
    {
        change(target.GetUIAnimation(), value);
        return target;
    }
}
