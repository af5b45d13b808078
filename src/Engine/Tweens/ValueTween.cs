/*
 * Implements the tweens that Tween drives through its overrides: a value moved from start to aim,
 * a movement computed from time, and a pause that only calls an action. Begin fixes what a run
 * depends on, so it must come before ShowStart and Play. Play takes the total time played, splits
 * it into a round and the time into that round, and writes the result through the setter or calls
 * the action. The IMix structs supply the arithmetic as static members picked by type parameter,
 * so ValueTween holds no mixer.
 */
using System.Numerics;

namespace Ravok.Engine;

/// <summary>What a tween must know of the kind of value that it moves.</summary>
interface IMix<T>
{
    /// <summary>Not clamped: eases overshoot, and incremental loops go on beyond 1.</summary>
    static abstract T Mix(T a, T b, float t);
    static abstract T Add(T a, T b);
    static abstract float Distance(T a, T b);

    /// <summary>The value to steer for when b is asked for.</summary>
    static virtual T Aim(T a, T b) => b;
}

readonly struct FloatMix : IMix<float>
{
    public static float Mix(float a, float b, float t) => a + (b - a) * t;
    public static float Add(float a, float b) => a + b;
    public static float Distance(float a, float b) => MathF.Abs(b - a);
}

readonly struct IntMix : IMix<int>
{
    /// <summary>
    /// Computed in double, so that b - a cannot overflow int. Halves round to the even number: from
    /// 0 to 5 at t = 0.5 gives 2.5, hence 2.
    /// </summary>
    public static int Mix(int a, int b, float t) => (int)Math.Round(a + ((double)b - a) * t);
    public static int Add(int a, int b) => a + b;
    public static float Distance(int a, int b) => MathF.Abs((float)b - a);
}

readonly struct PointMix : IMix<Vector2>
{
    public static Vector2 Mix(Vector2 a, Vector2 b, float t) => a + (b - a) * t;
    public static Vector2 Add(Vector2 a, Vector2 b) => a + b;
    public static float Distance(Vector2 a, Vector2 b) => Vector2.Distance(a, b);
}

readonly struct VectorMix : IMix<Vector3>
{
    public static Vector3 Mix(Vector3 a, Vector3 b, float t) => a + (b - a) * t;
    public static Vector3 Add(Vector3 a, Vector3 b) => a + b;
    public static float Distance(Vector3 a, Vector3 b) => Vector3.Distance(a, b);
}

readonly struct ColorMix : IMix<Color>
{
    public static Color Mix(Color a, Color b, float t) => Color.Lerp(a, b, t);
    public static Color Add(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);
    public static float Distance(Color a, Color b) => new Vector4(b.R - a.R, b.G - a.G, b.B - a.B, b.A - a.A).Length();
}

/// <summary>Turns the shortest way.</summary>
readonly struct AngleMix : IMix<Vector3>
{
    public static Vector3 Mix(Vector3 a, Vector3 b, float t) => a + (b - a) * t;
    public static Vector3 Add(Vector3 a, Vector3 b) => a + b;
    public static float Distance(Vector3 a, Vector3 b) => Vector3.Distance(a, b);
    public static Vector3 Aim(Vector3 a, Vector3 b) => new(Nearest(a.X, b.X), Nearest(a.Y, b.Y), Nearest(a.Z, b.Z));

    /// <summary>
    /// The remainder lies between -180 and 180, so the result may leave the 0 to 360 range: from
    /// 350 to 10 the difference -340 becomes 20, and the aim is 370.
    /// </summary>
    static float Nearest(float from, float to) => from + MathF.IEEERemainder(to - from, 360);
}

/// <summary>Moves one value of a subject. The accessors are static functions, so that a tween costs a single allocation.</summary>
sealed class ValueTween<TSubject, T, TMix>(TSubject subject, Func<TSubject, T> get, Action<TSubject, T> set, T end, float seconds) : Tween(Easing.Default)
    where TMix : struct, IMix<T>
{
    /// <summary>The duration asked for, or the speed.</summary>
    readonly float given = MathF.Max(0, seconds);
    T start = default!, aim = default!;
    float duration;
    bool startGiven, speedBased, relative;

    /// <summary>
    /// Until the tween has begun, a speed-based duration is worked out from the subject's present
    /// value and can differ between two reads; Begin then fixes it.
    /// </summary>
    public override float Duration => HasBegun ? duration : speedBased ? TimeFor(get(subject)) : given;

    public override Tween SetSpeedBased(bool speedBased = true)
    {
        this.speedBased = speedBased;
        return this;
    }

    public override Tween SetRelative(bool relative = true)
    {
        this.relative = relative;
        return this;
    }

    /// <summary>
    /// A value of another type is refused and changes nothing. An accepted one is written to the
    /// subject at once, and startGiven keeps Begin from reading the start anew.
    /// </summary>
    private protected override bool Take<TValue>(TValue value)
    {
        if (value is not T given) return false;
        start = given;
        startGiven = true;
        set(subject, given);
        return true;
    }

    private protected override void Begin()
    {
        if (!startGiven) start = get(subject);
        // Needs start, which is why it follows the read above.
        duration = speedBased ? TimeFor(start) : given;
        // A relative end skips Aim, so a relative turn of 720 degrees keeps both its full turns.
        aim = relative ? TMix.Add(start, end) : TMix.Aim(start, end);
    }

    private protected override void ShowStart() => set(subject, start);

    private protected override void Play(double played)
    {
        (int round, double into) = Split(played);
        // Without a duration there is nothing to divide by, and the round counts as finished.
        float share = duration > 0 ? (float)(into / duration) : 1;
        if (LoopKind == LoopKind.Yoyo && (round & 1) == 1) share = 1 - share;
        float progress = Eased(share);
        // Each finished round adds a whole distance: from 10 to 20, halfway through round 2 with a
        // linear ease, progress is 2.5 and the value 35. At exactly 1 the aim itself is written,
        // free of the rounding error in Mix.
        if (LoopKind == LoopKind.Incremental) progress += round;
        set(subject, progress == 1 ? aim : TMix.Mix(start, aim, progress));
    }

    /// <summary>
    /// Here given is units per second: from 10 to 30 at 5 takes 4 seconds. A speed of 0 gives no
    /// duration, so Play lands on the aim.
    /// </summary>
    float TimeFor(T from) => given > 0 ? TMix.Distance(from, relative ? TMix.Add(from, end) : TMix.Aim(from, end)) / given : 0;
}

/// <summary>Shows a movement that is a function of time, such as a shake or a path.</summary>
sealed class MotionTween(Transform subject, Func<Transform, Vector3> get, Action<Transform, Vector3> set,
    Func<Vector3, Func<float, Vector3>> begin, float seconds, Ease ease) : Tween(ease)
{
    Vector3 start;
    /// <summary>
    /// Made by begin from the start value; null until Begin has run.
    /// </summary>
    Func<float, Vector3> at = null!;

    public override float Duration { get; } = MathF.Max(0, seconds);

    private protected override void Begin()
    {
        start = get(subject);
        at = begin(start);
    }

    private protected override void ShowStart() => set(subject, start);

    private protected override void Play(double played)
    {
        (int round, double into) = Split(played);
        float share = Duration > 0 ? (float)(into / Duration) : 1;
        if (LoopKind == LoopKind.Yoyo && (round & 1) == 1) share = 1 - share;
        set(subject, at(Eased(share)));
    }
}

/// <summary>Moves nothing; its action runs at the end of each round, apart from the complete slot.</summary>
sealed class PauseTween(float seconds, Action action) : Tween(Ease.Linear)
{
    /// <summary>
    /// Rounds whose action has already run; back to 0 in ShowStart, so that a replay calls it
    /// again.
    /// </summary>
    int called;

    public override float Duration { get; } = MathF.Max(0, seconds);

    private protected override void Begin() { }

    private protected override void ShowStart() => called = 0;

    private protected override void Play(double played)
    {
        (int round, double into) = Split(played);
        // A round that has reached its end counts as done, though Split may still report it as the
        // current one.
        if (into >= Duration - Tolerance) round++;
        // Catches up once per round when a step spans several, and stops if the action ends this
        // tween.
        for (; called < round && IsAlive; called++) Call(action);
    }
}
