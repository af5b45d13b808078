namespace Ravok.Engine;

/// <summary>Steps on one timeline.</summary>
public sealed class Sequence() : Tween(Ease.Linear)
{
    /// <summary>More rounds than this in one frame are not played one by one.</summary>
    const int MostRoundsAtOnce = 16;

    readonly List<Part> steps = [];
    double duration, cursor;
    int round;

    public override float Duration
    {
        get
        {
            if (!HasBegun) Arrange();
            return (float)duration;
        }
    }

    /// <summary>Starts when everything so far has ended.</summary>
    public Sequence Append(Tween tween) => Add(new() { Tween = tween, Place = Place.AfterAll });

    /// <summary>Starts together with the step appended last.</summary>
    public Sequence Join(Tween tween) => Add(new() { Tween = tween, Place = Place.WithLast });

    public Sequence Insert(float time, Tween tween) => Add(new() { Tween = tween, Place = Place.Fixed, At = time });

    public Sequence AppendInterval(float seconds) => Add(new() { Pause = MathF.Max(0, seconds), Place = Place.AfterAll });

    public Sequence AppendCallback(Action action) => Add(new() { Action = action, Place = Place.AfterAll });

    public Sequence InsertCallback(float time, Action action) => Add(new() { Action = action, Place = Place.Fixed, At = time });

    /// <summary>Its own steps, for searches by target.</summary>
    internal IEnumerable<Tween> Tweens => steps.Where(s => s.Tween is not null).Select(s => s.Tween!);

    internal bool MovesAny(object target)
    {
        foreach (Part step in steps)
            if (step.Tween is { } tween && Engine.Tweens.Moves(tween, target)) return true;
        return false;
    }

    internal override void End()
    {
        if (!IsAlive) return;
        base.End();
        foreach (Part step in steps) step.Tween?.End();
    }

    private protected override void Begin()
    {
        Arrange();
        // Stable, and nearly always sorted already: what was added first goes first among steps of the same time.
        for (int i = 1; i < steps.Count; i++)
        {
            Part step = steps[i];
            int j = i - 1;
            for (; j >= 0 && steps[j].At > step.At; j--) steps[j + 1] = steps[j];
            steps[j + 1] = step;
        }
    }

    private protected override void ShowStart()
    {
        for (int i = steps.Count - 1; i >= 0; i--)
        {
            if (steps[i].Entered) steps[i].Tween?.Rewind();
            steps[i].Entered = steps[i].Done = false;
        }
        cursor = 0;
        round = 0;
    }

    private protected override void Play(double played)
    {
        (int target, double into) = Split(played);
        if (target < round) ShowStart();
        if (target - round > MostRoundsAtOnce) round = target - MostRoundsAtOnce;
        while (round < target && IsAlive)
        {
            Show(duration);
            int next = round + 1;
            if (LoopKind == LoopKind.Yoyo) foreach (Part step in steps) step.Done &= step.Action is null;
            else ShowStart();
            round = next;
        }
        if (IsAlive) Show(into);
    }

    /// <param name="into">Seconds of the present round.</param>
    void Show(double into)
    {
        bool back = LoopKind == LoopKind.Yoyo && (round & 1) == 1;
        double to = back ? duration - into : into;
        // With an endless step inside there is no whole that an ease could stretch.
        if (duration > 0 && !double.IsInfinity(duration)) to = Eased((float)(to / duration)) * duration;
        if (!back && to >= cursor) Forward(to);
        else Backward(to, withActions: back);
    }

    void Forward(double to)
    {
        cursor = to;
        for (int i = 0; i < steps.Count && steps[i].At <= to + Tolerance && IsAlive; i++)
        {
            Part step = steps[i];
            if (step.Done) continue;
            step.Entered = true;
            if (step.Tween is { } tween)
            {
                tween.MoveTo(Math.Max(0, to - step.At));
                step.Done = tween.IsComplete;
            }
            else
            {
                step.Done = true;
                Call(step.Action);
            }
        }
    }

    /// <param name="withActions">False when only an ease swings back: actions run once a round.</param>
    void Backward(double to, bool withActions)
    {
        cursor = to;
        for (int i = steps.Count - 1; i >= 0 && IsAlive; i--)
        {
            Part step = steps[i];
            if (step.Tween is { } tween)
            {
                if (!step.Entered || to >= step.At + tween.Length) continue;
                step.Done = false;
                step.Entered = to > step.At;
                tween.MoveTo(Math.Max(0, to - step.At));
            }
            else if (withActions && !step.Done && step.At >= to - Tolerance)
            {
                step.Done = true;
                Call(step.Action);
            }
        }
    }

    Sequence Add(Part step)
    {
        if (HasBegun) throw new InvalidOperationException("The sequence has begun and takes no more steps.");
        if (step.Tween is { } tween) tween.Owner = this;
        steps.Add(step);
        return this;
    }

    /// <summary>Late, because until the sequence begins its steps may still get other delays and loops.</summary>
    void Arrange()
    {
        double last = 0;
        duration = 0;
        foreach (Part step in steps)
        {
            if (step.Place == Place.AfterAll) step.At = duration;
            else if (step.Place == Place.WithLast) step.At = last;
            last = step.At;
            duration = Math.Max(duration, step.At + (step.Tween?.Length ?? step.Pause));
        }
    }

    enum Place { AfterAll, WithLast, Fixed }

    sealed class Part
    {
        public Tween? Tween;
        public Action? Action;
        public float Pause;
        public Place Place;
        public double At;

        /// <summary>Its tween was moved in this round; its tween is through, or its action was called.</summary>
        public bool Entered, Done;
    }
}
