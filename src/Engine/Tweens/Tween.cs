using System.Numerics;

namespace Ravok.Engine;

public enum LoopKind { Restart, Yoyo, Incremental }

/// <summary>
/// A value on its way. Ended handles are safe to ask and to kill. Start, update, complete and kill are single slots: setting one replaces it.
/// </summary>
public abstract class Tween
{
    /// <summary>So that a sum of frame times that ought to reach the end does, whatever its rounding.</summary>
    private protected const double Tolerance = 1e-5;

    const float LongestFirstStep = 1f / 30;

    Ease ease;
    Curve? curve;
    float delay;
    bool begun, complete, stepped, unscaled;
    double time;
    Action? onStart, onUpdate, onComplete, onKill;
    TaskCompletionSource? end;

    private protected Tween(Ease ease) => this.ease = ease;

    public object? Target { get; set; }

    /// <summary>Not ended: waiting for its delay, playing, paused, or a step of a live sequence.</summary>
    public bool IsAlive { get; private set; } = true;

    public bool IsPlaying => IsAlive && !IsPaused;

    /// <summary>Loops included, start delay not.</summary>
    public float Elapsed => (float)Math.Clamp(time - delay, 0, Played);

    /// <summary>Without loops and start delay.</summary>
    public abstract float Duration { get; }

    internal bool IsPaused { get; private set; }

    /// <summary>The sequence that plays it; null for a tween of its own.</summary>
    internal Sequence? Owner { get; set; }

    /// <summary>From its creation, or its place in a sequence, to its end.</summary>
    internal double Length => delay + Played;

    internal bool IsComplete => complete;

    private protected int Loops { get; private set; } = 1;
    private protected LoopKind LoopKind { get; private set; }
    private protected bool HasBegun => begun;

    double Played => Loops < 0 ? double.PositiveInfinity : Duration * (double)Loops;

    public Tween SetTarget(object target)
    {
        Target = target;
        return this;
    }

    public Tween SetEase(Ease ease)
    {
        this.ease = ease;
        curve = null;
        return this;
    }

    /// <summary>The curve's times and values run from 0 to 1.</summary>
    public Tween SetEase(Curve curve)
    {
        this.curve = curve;
        return this;
    }

    /// <summary>Until it begins, a new delay replaces the old one.</summary>
    public Tween SetDelay(float seconds)
    {
        if (!begun) delay = MathF.Max(0, seconds);
        return this;
    }

    /// <summary>-1 loops for ever.</summary>
    public Tween SetLoops(int count, LoopKind kind = LoopKind.Restart)
    {
        Loops = count == 0 ? 1 : count;
        LoopKind = kind;
        return this;
    }

    /// <summary>Runs on unscaled time, also while the game's time stands still.</summary>
    public Tween SetUnscaled(bool unscaled = true)
    {
        this.unscaled = unscaled;
        return this;
    }

    /// <summary>The duration given at creation is a speed in units a second.</summary>
    public virtual Tween SetSpeedBased(bool speedBased = true) => this;

    /// <summary>What was given as the end is added to the value from which the tween begins.</summary>
    public virtual Tween SetRelative(bool relative = true) => this;

    /// <summary>Begins from this value, which is applied at once, also before a delay.</summary>
    public Tween From(float value) => Take(value) || Take((int)MathF.Round(value)) ? this : throw NoStart("number");

    public Tween From(Vector3 value) => Take(value) ? this : throw NoStart("vector");

    public Tween OnStart(Action? action)
    {
        onStart = action;
        return this;
    }

    public Tween OnUpdate(Action? action)
    {
        onUpdate = action;
        return this;
    }

    public Tween OnComplete(Action? action)
    {
        onComplete = action;
        return this;
    }

    public Tween OnKill(Action? action)
    {
        onKill = action;
        return this;
    }

    /// <summary>Ends it where it stands, or first jumps to its end and completes. An endless loop just stops.</summary>
    public void Kill(bool complete = false)
    {
        if (IsAlive && complete && !double.IsInfinity(Length)) MoveTo(Length);
        End();
    }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    /// <summary>
    /// To await the natural end or the kill. The tween itself cannot be awaited: in async code every tween that is merely started would be
    /// reported as forgotten.
    /// </summary>
    public Task Ended => IsAlive ? (end ??= new()).Task : Task.CompletedTask;

    /// <summary>One frame of a tween that no sequence plays.</summary>
    internal void Step(float scaledDelta, float unscaledDelta)
    {
        float delta = unscaled ? unscaledDelta : scaledDelta;
        if (IsPaused || delta <= 0) return;
        if (!stepped) delta = MathF.Min(delta, LongestFirstStep);
        stepped = true;
        MoveTo(time + delta);
        if (complete) End();
    }

    /// <summary>Shows the state at a time counted from the start of the delay, in either direction, and makes the calls that belong to it.</summary>
    internal void MoveTo(double to)
    {
        if (!IsAlive) return;
        if (Target is EngineObject { IsDestroyed: true })
        {
            End();
            return;
        }
        try
        {
            if (to < delay)
            {
                if (time >= delay) Rewind();
                time = to;
                return;
            }
            if (!begun)
            {
                begun = true;
                Begin();
                Call(onStart);
                if (!IsAlive) return;
            }
            time = to;
            double played = to - delay, whole = Played;
            bool over = played > whole - Tolerance;
            Play(over ? whole : played);
            Call(onUpdate);
            if (over && !complete && IsAlive)
            {
                complete = true;
                Call(onComplete);
            }
            else if (!over)
            {
                complete = false;
            }
        }
        catch (Exception e)
        {
            // A getter or setter that throws would do so in every frame to come.
            Log.Exception(e, Target as EngineObject);
            End();
        }
    }

    /// <summary>Back to the state from which it began, without calls: a sequence around it starts its next round.</summary>
    internal void Rewind()
    {
        time = 0;
        complete = false;
        if (begun) ShowStart();
    }

    internal virtual void End()
    {
        if (!IsAlive) return;
        IsAlive = false;
        Call(onKill);
        end?.TrySetResult();
    }

    /// <summary>Takes a start value of the tween's own type and applies it.</summary>
    private protected virtual bool Take<T>(T start) => false;

    static NotSupportedException NoStart(string kind) => new($"This tween moves no {kind}.");

    /// <summary>Reads the start values; the delay is over.</summary>
    private protected abstract void Begin();

    private protected abstract void ShowStart();

    /// <summary>Shows the state after a time of playing, loops included.</summary>
    private protected abstract void Play(double played);

    /// <summary>Which round of the loop a moment falls into, and how far into it; the very end belongs to the last round.</summary>
    private protected (int Round, double Into) Split(double played)
    {
        double duration = Duration;
        if (duration <= 0) return (Math.Max(0, Loops - 1), 0);
        int round = (int)Math.Min(played / duration, int.MaxValue);
        if (Loops > 0) round = Math.Min(round, Loops - 1);
        return (round, Math.Min(played - round * duration, duration));
    }

    private protected float Eased(float share) => curve?.At(share) ?? ease.At(share);

    private protected static void Call(Action? action)
    {
        if (action is not null) Guard.Run(action);
    }
}
