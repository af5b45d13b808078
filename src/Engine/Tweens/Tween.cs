using System.Numerics;
using System.Runtime.CompilerServices;

namespace Ravok.Engine;

public enum Ease { Linear, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InSine, OutSine, InOutSine, InBack, OutBack, InOutBack, OutQuint, OutBounce, OutElastic }

public enum LoopKind { Restart, Yoyo, Incremental }

/// <summary>
/// A value on its way. Ended handles are safe to ask and to kill. Start, update, complete and kill are single slots: setting one replaces it.
/// </summary>
public class Tween
{
    public object? Target { get; set; }
    public object? Id { get; set; }

    public bool IsAlive => throw new NotImplementedException();
    public bool IsPlaying => throw new NotImplementedException();
    public float Elapsed => throw new NotImplementedException();

    /// <summary>Without loops and start delay.</summary>
    public float Duration => throw new NotImplementedException();

    public Tween SetTarget(object target) => throw new NotImplementedException();
    public Tween SetId(object id) => throw new NotImplementedException();
    public Tween SetEase(Ease ease) => throw new NotImplementedException();
    public Tween SetEase(Curve curve) => throw new NotImplementedException();
    public Tween SetDelay(float seconds) => throw new NotImplementedException();

    /// <summary>-1 loops for ever.</summary>
    public Tween SetLoops(int count, LoopKind kind = LoopKind.Restart) => throw new NotImplementedException();

    /// <summary>Runs on unscaled time, also while the game's time stands still.</summary>
    public Tween SetUnscaled(bool unscaled = true) => throw new NotImplementedException();

    /// <summary>The duration given at creation is a speed in units a second.</summary>
    public Tween SetSpeedBased(bool speedBased = true) => throw new NotImplementedException();

    public Tween OnStart(Action? action) => throw new NotImplementedException();
    public Tween OnUpdate(Action? action) => throw new NotImplementedException();
    public Tween OnComplete(Action? action) => throw new NotImplementedException();
    public Tween OnKill(Action? action) => throw new NotImplementedException();

    /// <summary>Ends it where it stands, or first jumps to its end and completes.</summary>
    public void Kill(bool complete = false) => throw new NotImplementedException();

    public void Pause() => throw new NotImplementedException();
    public void Resume() => throw new NotImplementedException();

    /// <summary>Awaits the natural end or the kill.</summary>
    public TaskAwaiter GetAwaiter() => throw new NotImplementedException();
}

/// <summary>Steps on one timeline.</summary>
public sealed class Sequence : Tween
{
    public Sequence Append(Tween tween) => throw new NotImplementedException();

    /// <summary>Starts together with the step appended last.</summary>
    public Sequence Join(Tween tween) => throw new NotImplementedException();
    public Sequence Insert(float time, Tween tween) => throw new NotImplementedException();
    public Sequence AppendInterval(float seconds) => throw new NotImplementedException();
    public Sequence AppendCallback(Action action) => throw new NotImplementedException();
    public Sequence InsertCallback(float time, Action action) => throw new NotImplementedException();
}

/// <summary>Makes, finds and ends tweens.</summary>
public static class Tweens
{
    public static Sequence Sequence() => throw new NotImplementedException();
    public static Tween To(Func<float> get, Action<float> set, float end, float seconds) => throw new NotImplementedException();
    public static Tween To(Func<int> get, Action<int> set, int end, float seconds) => throw new NotImplementedException();
    public static Tween To(Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) => throw new NotImplementedException();
    public static Tween To(Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) => throw new NotImplementedException();
    public static Tween To(Func<Color> get, Action<Color> set, Color end, float seconds) => throw new NotImplementedException();

    /// <summary>Calls the action after a while.</summary>
    public static Tween Delay(float seconds, Action action) => throw new NotImplementedException();

    /// <summary>Ends all tweens of the target and tells how many there were.</summary>
    public static int Kill(object target, bool complete = false) => throw new NotImplementedException();
    public static void KillAll(bool complete = false) => throw new NotImplementedException();
    public static void PauseAll() => throw new NotImplementedException();
    public static void ResumeAll() => throw new NotImplementedException();

    /// <summary>A live tween has exactly this target, delayed ones and steps of sequences included.</summary>
    public static bool IsTweening(object target) => throw new NotImplementedException();

    public static Tween MoveTo(this Transform t, Vector3 world, float seconds, bool snap = false) => throw new NotImplementedException();
    public static Tween MoveXTo(this Transform t, float x, float seconds) => throw new NotImplementedException();
    public static Tween MoveYTo(this Transform t, float y, float seconds) => throw new NotImplementedException();
    public static Tween LocalMoveTo(this Transform t, Vector3 local, float seconds, bool snap = false) => throw new NotImplementedException();
    public static Tween LocalMoveXTo(this Transform t, float x, float seconds) => throw new NotImplementedException();
    public static Tween LocalMoveYTo(this Transform t, float y, float seconds) => throw new NotImplementedException();

    /// <summary>Along a smooth curve through the points, at constant speed.</summary>
    public static Tween MoveAlong(this Transform t, IReadOnlyList<Vector3> points, float seconds, bool local = false) => throw new NotImplementedException();
    public static Tween Shake(this Transform t, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90, bool fadeOut = true) => throw new NotImplementedException();
    public static Tween ShakeScale(this Transform t, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90, bool fadeOut = true) => throw new NotImplementedException();
    public static Tween ShakeRotation(this Transform t, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90, bool fadeOut = true) => throw new NotImplementedException();
    public static Tween ScaleTo(this Transform t, Vector3 scale, float seconds) => throw new NotImplementedException();
    public static Tween ScaleTo(this Transform t, float scale, float seconds) => ScaleTo(t, new Vector3(scale), seconds);
    public static Tween ScaleXTo(this Transform t, float x, float seconds) => throw new NotImplementedException();
    public static Tween ScaleYTo(this Transform t, float y, float seconds) => throw new NotImplementedException();

    /// <summary>The shortest way, or with <paramref name="full"/> through every turn asked for.</summary>
    public static Tween RotateTo(this Transform t, Vector3 euler, float seconds, bool full = false) => throw new NotImplementedException();
    public static Tween LocalRotateTo(this Transform t, Vector3 euler, float seconds, bool full = false) => throw new NotImplementedException();
    public static Tween RotateBy(this Transform t, Vector3 euler, float seconds) => throw new NotImplementedException();
    public static Tween AnchorPosTo(this WidgetRect r, Vector2 position, float seconds) => throw new NotImplementedException();
    public static Tween AnchorPosXTo(this WidgetRect r, float x, float seconds) => throw new NotImplementedException();
    public static Tween AnchorPosYTo(this WidgetRect r, float y, float seconds) => throw new NotImplementedException();
    public static Tween SizeTo(this WidgetRect r, Vector2 size, float seconds) => throw new NotImplementedException();
    public static Tween ColorTo(this Graphic g, Color color, float seconds) => throw new NotImplementedException();
    public static Tween FadeTo(this Graphic g, float alpha, float seconds) => throw new NotImplementedException();
    public static Tween FadeTo(this WidgetGroup g, float alpha, float seconds) => throw new NotImplementedException();
    public static Tween ColorTo(this SpriteRenderer r, Color color, float seconds) => throw new NotImplementedException();
    public static Tween FadeTo(this SpriteRenderer r, float alpha, float seconds) => throw new NotImplementedException();
    public static Tween FillTo(this Image i, float amount, float seconds) => throw new NotImplementedException();
    public static Tween ScrollTo(this ScrollView v, Vector2 normalized, float seconds) => throw new NotImplementedException();
    public static Tween HalfHeightTo(this Camera c, float halfHeight, float seconds) => throw new NotImplementedException();
}
