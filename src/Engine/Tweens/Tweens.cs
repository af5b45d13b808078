using System.Numerics;

namespace Ravok.Engine;

/// <summary>Makes, finds and ends tweens.</summary>
public static partial class Tweens
{
    static List<Tween> Running => State.Running;

    public static Sequence Sequence() => Run(new Sequence());

    public static Tween To(Func<float> get, Action<float> set, float end, float seconds) => To<float, FloatMix>(get, set, end, seconds);

    public static Tween To(Func<int> get, Action<int> set, int end, float seconds) => To<int, IntMix>(get, set, end, seconds);

    public static Tween To(Func<Color> get, Action<Color> set, Color end, float seconds) => To<Color, ColorMix>(get, set, end, seconds);

    /// <summary>Calls the action after a while.</summary>
    public static Tween Delay(float seconds, Action action) => Run(new PauseTween(seconds, action));

    /// <summary>Ends all tweens of the target and tells how many there were. Of a sequence that moves others too, only the target's steps end.</summary>
    public static int Kill(object target, bool complete = false)
    {
        int killed = 0;
        foreach (Tween tween in Running.ToArray()) killed += Kill(tween, target, complete);
        return killed;
    }

    public static void KillAll(bool complete = false)
    {
        foreach (Tween tween in Running.ToArray())
            if (tween.Owner is null) tween.Kill(complete);
    }

    public static void PauseAll()
    {
        foreach (Tween tween in Running) tween.Pause();
    }

    public static void ResumeAll()
    {
        foreach (Tween tween in Running) tween.Resume();
    }

    /// <summary>A live tween has exactly this target, delayed ones and steps of sequences included.</summary>
    public static bool IsTweening(object target)
    {
        foreach (Tween tween in Running)
            if (tween.Owner is null && Moves(tween, target)) return true;
        return false;
    }

    /// <summary>In the order of their making, so that of two tweens on one value the later-made writes last.</summary>
    internal static void Step()
    {
        float scaledDelta = Clock.Delta, unscaledDelta = MathF.Min(Clock.UnscaledDelta, Clock.LongestDelta);
        int turn = Running.Count;
        if (turn == 0) return;
        for (int i = 0; i < turn; i++)
        {
            Tween tween = Running[i];
            if (tween.IsAlive && tween.Owner is null) tween.Step(scaledDelta, unscaledDelta);
        }
        Running.RemoveAll(static t => !t.IsAlive || t.Owner is not null);
    }

    static T Run<T>(T tween) where T : Tween
    {
        Running.Add(tween);
        return tween;
    }

    static Tween To<T, TMix>(Func<T> get, Action<T> set, T end, float seconds) where TMix : struct, IMix<T> =>
        Run(new ValueTween<(Func<T> Get, Action<T> Set), T, TMix>((get, set), static s => s.Get(), static (s, value) => s.Set(value), end, seconds));

    static int Kill(Tween tween, object target, bool complete)
    {
        if (!tween.IsAlive) return 0;
        if (Is(tween, target))
        {
            tween.Kill(complete);
            return 1;
        }
        int killed = 0;
        if (tween is Sequence sequence)
            foreach (Tween step in sequence.Tweens) killed += Kill(step, target, complete);
        return killed;
    }

    internal static bool Moves(Tween tween, object target) =>
        tween.IsAlive && (Is(tween, target) || tween is Sequence sequence && sequence.MovesAny(target));

    static bool Is(Tween tween, object target) => ReferenceEquals(tween.Target, target);

    /// <summary>By itself, since generic methods beside a static constructor cannot be compiled ahead of time.</summary>
    static class State
    {
        public static readonly List<Tween> Running = [];

        static State() => StaticState.OnReset(Running.Clear);
    }
}
