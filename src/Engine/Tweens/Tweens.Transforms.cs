/*
 * Starts tweens on transforms and holds the helpers through which the whole class builds its
 * tweens. A public method chooses a getter, a setter and an end; a helper adds the matching mix
 * type, sets Target and gives the tween to Run. Paths and shakes take another way: Motion receives
 * a function that builds the movement from the start value. Methods for one axis leave the other
 * axes as they find them at each step, while the others write the whole vector, so two tweens on
 * one property get along only if they own different axes.
 */
using System.Numerics;

namespace Ravok.Engine;

public static partial class Tweens
{
    /// <summary>
    /// Snapping rounds in the setter, so the end is rounded too: a target of 2.4 comes to rest at
    /// 2.
    /// </summary>
    public static Tween MoveTo(this Transform t, Vector3 world, float seconds, bool snap = false) => snap
        ? Vector(t, static t => t.Position, static (t, v) => t.Position = Whole(v), world, seconds)
        : Vector(t, static t => t.Position, static (t, v) => t.Position = v, world, seconds);

    /// <summary>
    /// Reads the position anew at each step, so Y and Z may be moved by something else meanwhile.
    /// </summary>
    public static Tween MoveXTo(this Transform t, float x, float seconds) =>
        Number(t, static t => t.Position.X, static (t, x) => t.Position = t.Position with { X = x }, x, seconds);

    public static Tween MoveYTo(this Transform t, float y, float seconds) =>
        Number(t, static t => t.Position.Y, static (t, y) => t.Position = t.Position with { Y = y }, y, seconds);

    public static Tween LocalMoveTo(this Transform t, Vector3 local, float seconds, bool snap = false) => snap
        ? Vector(t, static t => t.LocalPosition, static (t, v) => t.LocalPosition = Whole(v), local, seconds)
        : Vector(t, static t => t.LocalPosition, static (t, v) => t.LocalPosition = v, local, seconds);

    public static Tween LocalMoveXTo(this Transform t, float x, float seconds) =>
        Number(t, static t => t.LocalPosition.X, static (t, x) => t.LocalPosition = t.LocalPosition with { X = x }, x, seconds);

    public static Tween LocalMoveYTo(this Transform t, float y, float seconds) =>
        Number(t, static t => t.LocalPosition.Y, static (t, y) => t.LocalPosition = t.LocalPosition with { Y = y }, y, seconds);

    /// <summary>Along a smooth curve through the points, at constant speed.</summary>
    public static Tween MoveAlong(this Transform t, IReadOnlyList<Vector3> points, float seconds, bool local = false) => local
        ? Motion(t, static t => t.LocalPosition, static (t, v) => t.LocalPosition = v, start => new SmoothPath(start, points).At, seconds, Easing.Default)
        : Motion(t, static t => t.Position, static (t, v) => t.Position = v, start => new SmoothPath(start, points).At, seconds, Easing.Default);

    /// <summary>
    /// Linear, because Shaking eases every swing by itself and an ease over the whole would bunch
    /// the swings together. The duration is used twice: as the tween's length and, with vibrato,
    /// for the number of swings. All three axes are written around the start position, so other
    /// movement of the local position is overwritten while it shakes.
    /// </summary>
    public static Tween Shake(this Transform t, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
        Motion(t, static t => t.LocalPosition, static (t, v) => t.LocalPosition = v,
            start => new Shaking(start, seconds, strength, vibrato, randomness, fadeOut).At, seconds, Ease.Linear);

    public static Tween ScaleTo(this Transform t, Vector3 scale, float seconds) =>
        Vector(t, static t => t.LocalScale, static (t, v) => t.LocalScale = v, scale, seconds);

    /// <summary>
    /// Sets all three axes to the same scale, Z included.
    /// </summary>
    public static Tween ScaleTo(this Transform t, float scale, float seconds) => ScaleTo(t, new Vector3(scale), seconds);

    public static Tween ScaleXTo(this Transform t, float x, float seconds) =>
        Number(t, static t => t.LocalScale.X, static (t, x) => t.LocalScale = t.LocalScale with { X = x }, x, seconds);

    public static Tween ScaleYTo(this Transform t, float y, float seconds) =>
        Number(t, static t => t.LocalScale.Y, static (t, y) => t.LocalScale = t.LocalScale with { Y = y }, y, seconds);

    /// <summary>
    /// With full, the angles are mixed as plain numbers like a position, so going from 0 to 720
    /// makes two whole turns. Otherwise Turn mixes them with AngleMix.
    /// </summary>
    public static Tween LocalRotateTo(this Transform t, Vector3 euler, float seconds, bool full = false) => full
        ? Vector(t, static t => t.LocalEuler, static (t, v) => t.LocalEuler = v, euler, seconds)
        : Turn(t, static t => t.LocalEuler, static (t, v) => t.LocalEuler = v, euler, seconds);

    /// <summary>Turns by these angles from where it stands when the tween begins.</summary>
    public static Tween RotateBy(this Transform t, Vector3 euler, float seconds) =>
        Vector(t, static t => t.LocalEuler, static (t, v) => t.LocalEuler = v, euler, seconds).SetRelative();

    /// <summary>
    /// MathF.Round takes halves to the even neighbour: 0.5 becomes 0, while 1.5 and 2.5 both become
    /// 2.
    /// </summary>
    static Vector3 Whole(Vector3 v) => new(MathF.Round(v.X), MathF.Round(v.Y), MathF.Round(v.Z));

    /// <summary>
    /// The object is passed twice: to the constructor for the getter and setter, and as Target, by
    /// which Tween.MoveTo notices a destroyed EngineObject and ends the tween before the setter is
    /// called on it. Target is set before Run receives the tween.
    /// </summary>
    static Tween Number<T>(T target, Func<T, float> get, Action<T, float> set, float end, float seconds) where T : class =>
        Run(new ValueTween<T, float, FloatMix>(target, get, set, end, seconds) { Target = target });

    static Tween Point<T>(T target, Func<T, Vector2> get, Action<T, Vector2> set, Vector2 end, float seconds) where T : class =>
        Run(new ValueTween<T, Vector2, PointMix>(target, get, set, end, seconds) { Target = target });

    static Tween Vector<T>(T target, Func<T, Vector3> get, Action<T, Vector3> set, Vector3 end, float seconds) where T : class =>
        Run(new ValueTween<T, Vector3, VectorMix>(target, get, set, end, seconds) { Target = target });

    /// <summary>
    /// Same value type as Vector; only the mix differs, which is why rotations need a helper of
    /// their own.
    /// </summary>
    static Tween Turn(Transform target, Func<Transform, Vector3> get, Action<Transform, Vector3> set, Vector3 end, float seconds) =>
        Run(new ValueTween<Transform, Vector3, AngleMix>(target, get, set, end, seconds) { Target = target });

    static Tween Shade<T>(T target, Func<T, Color> get, Action<T, Color> set, Color end, float seconds) where T : class =>
        Run(new ValueTween<T, Color, ColorMix>(target, get, set, end, seconds) { Target = target });

    /// <summary>
    /// Begin maps the start value to a function from share to position. It is a function and not a
    /// finished path because the start is not known at creation: the object may still move during a
    /// delay or while earlier steps of a sequence play. The ease is passed in, since MoveAlong and
    /// Shake need different ones.
    /// </summary>
    static Tween Motion(Transform target, Func<Transform, Vector3> get, Action<Transform, Vector3> set,
        Func<Vector3, Func<float, Vector3>> begin, float seconds, Ease ease) =>
        Run(new MotionTween(target, get, set, begin, seconds, ease) { Target = target });
}
