/*
 * Checks when tweens and sequences change their targets and in which order they call back. Noted
 * writes a tween's start, completion and end into the shared list of calls as its name with "+",
 * "=" or "-", and Calls reads that list. The tests move time with Loop.Advance or single frames of
 * Loop.Step, then compare values and calls.
 */
using System.Numerics;
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class TweenTests : Headless
{
    readonly Transform a, b;
    readonly List<string> calls = [];

    public TweenTests()
    {
        a = new SceneObject("a").Transform;
        b = new SceneObject("b").Transform;
    }

    Action Note(string call) => () => calls.Add(call);

    /// <summary>
    /// Empties the list as it reads, so each check sees only the calls since the last one.
    /// </summary>
    string Calls()
    {
        string all = string.Join(' ', calls);
        calls.Clear();
        return all;
    }

    /// <summary>
    /// A tween that runs out gives "t+ t= t-", one killed on its way only "t+ t-".
    /// </summary>
    Tween Noted(Tween tween, string name) => tween.OnStart(Note(name + "+")).OnComplete(Note(name + "=")).OnKill(Note(name + "-"));

    [Fact]
    public void A_delayed_tween_begins_from_the_value_it_finds_and_lands_exactly()
    {
        // The second delay replaces the first, so the tween starts after 0.5 and not 5.5.
        Tween tween = Noted(a.LocalMoveTo(new(10.1f, 0.3f, 0), 0.5f), "t").SetDelay(5).SetDelay(0.5f);
        a.LocalPosition = new(4, 0, 0);
        Loop.Advance(0.4f);
        Assert.Equal(new(4, 0, 0), a.LocalPosition);
        Assert.Equal("", Calls());
        Assert.True(tween.IsAlive && Tweens.IsTweening(a));
        // Set during the delay, so the tween must start from 8 and not from the 4 it was made or
        // first seen with.
        a.LocalPosition = new(8, 0, 0);
        Loop.Advance(0.2f);
        Assert.InRange(a.LocalPosition.X, 8, 10);
        Loop.Advance(0.4f);
        Assert.Equal(new(10.1f, 0.3f, 0), a.LocalPosition);
        Assert.Equal("t+ t= t-", Calls());
        Assert.False(tween.IsAlive || Tweens.IsTweening(a));
        // The tween is over, so killing it again calls nothing.
        tween.Kill(complete: true);
        Assert.Equal("", Calls());
    }

    [Fact]
    public void Killing_leaves_the_value_or_completes_and_endless_loops_just_stop()
    {
        Noted(a.ScaleTo(3, 1).SetEase(Ease.Linear), "a");
        Tween second = Noted(b.ScaleTo(3, 1), "b");
        // Run synchronously, the note is added within the kill itself and has a fixed place in the
        // list.
        second.Ended.ContinueWith(_ => calls.Add("b awaited"), TaskContinuationOptions.ExecuteSynchronously);
        Loop.Advance(0.5f);
        Assert.Equal(1, Tweens.Kill(a));
        // Halfway from 1 to 3.
        Assert.Equal(2, a.LocalScale.X, 0.05f);
        Tweens.Kill(b, complete: true);
        Assert.Equal(new Vector3(3), b.LocalScale);
        Assert.Equal("a+ b+ a- b= b- b awaited", Calls());
        Noted(a.ScaleTo(1, 0.2f).SetLoops(-1, LoopKind.Yoyo), "loop");
        Loop.Advance(5);
        // An endless tween has no end to jump to, so even complete only stops it, without "=".
        Tweens.KillAll(complete: true);
        Assert.Equal("loop+ loop-", Calls());
    }

    [Fact]
    public void A_sequence_plays_its_steps_in_order_even_in_one_long_frame()
    {
        Sequence sequence = Tweens.Sequence()
            .Append(a.ScaleTo(2, 0.1f)).Join(b.ScaleTo(5, 0.3f)).AppendCallback(Note("both"))
            .AppendInterval(0.2f).Append(a.ScaleTo(4, 0.1f)).AppendCallback(Note("end"));
        Noted(sequence, "s");
        // The joined 0.3 outlasts the 0.1 beside it, so the first step ends at 0.3; the interval
        // of 0.2 and the last 0.1 follow.
        Assert.Equal(0.6f, sequence.Duration, 0.001f);
        Loop.Step();
        Loop.Step(0.1f);
        Assert.Equal((2f, "s+"), (a.LocalScale.X, Calls()));
        // Completing runs through all that is left, so both callbacks come in their order before
        // the sequence's own end.
        sequence.Kill(complete: true);
        Assert.Equal((4f, 5f, "both end s= s-"), (a.LocalScale.X, b.LocalScale.X, Calls()));
    }

    [Fact]
    public void Looping_sequences_return_to_their_start_and_ease_as_a_whole()
    {
        Sequence restart = Tweens.Sequence().Append(a.LocalMoveXTo(1, 0.5f).SetEase(Ease.Linear)).AppendInterval(0.5f).AppendCallback(Note("round"));
        restart.SetLoops(3);
        Loop.Advance(1.25f);
        // A round lasts 1, so 1.25 is a quarter into the second one: halfway through a move of 0.5
        // that began again at 0.
        Assert.Equal(0.5f, a.LocalPosition.X, 0.05f);
        Loop.Advance(2);
        Assert.Equal((1f, "round round round", false), (a.LocalPosition.X, Calls(), restart.IsAlive));

        Sequence yoyo = Tweens.Sequence().Append(b.LocalMoveXTo(1, 0.5f).SetEase(Ease.Linear))
            .Append(b.LocalMoveXTo(3, 0.5f).SetEase(Ease.Linear)).AppendCallback(Note("turn"));
        yoyo.SetLoops(2, LoopKind.Yoyo);
        Loop.Advance(1.25f);
        // A quarter second into the way back from 3, half of the second move is undone.
        Assert.Equal(2, b.LocalPosition.X, 0.1f);
        Loop.Advance(1);
        // The callback is called on the way back too.
        Assert.Equal((0f, "turn turn"), (b.LocalPosition.X, Calls()));

        // InBack first swings below its start. A sequence has nothing before its beginning, so the
        // scale stays at exactly 1.
        Tweens.Sequence().Append(a.ScaleTo(2, 1).SetEase(Ease.Linear)).SetEase(Ease.InBack);
        Loop.Advance(0.2f);
        Assert.Equal(1, a.LocalScale.X);
        Loop.Advance(0.9f);
        Assert.Equal(2, a.LocalScale.X);
    }

    [Fact]
    public void Killing_one_target_spares_the_others_steps()
    {
        Sequence shared = Tweens.Sequence().Append(Noted(a.ScaleTo(2, 0.2f), "a")).Join(Noted(b.ScaleTo(2, 0.2f), "b"));
        Assert.True(Tweens.IsTweening(a) && Tweens.IsTweening(b));
        Tweens.Kill(a);
        Assert.False(Tweens.IsTweening(a));
        Loop.Advance(0.3f);
        Assert.Equal((1f, 2f, false), (a.LocalScale.X, b.LocalScale.X, shared.IsAlive));
        // Only the step of a is taken out, and it had not started yet, so there is no "a+". The
        // rest plays to its end.
        Assert.Equal("a- b+ b= b-", Calls());
    }

    [Fact]
    public void Time_scale_pause_activity_and_destruction()
    {
        a.Object.Active = false;
        // Neither the inactive object nor the time scale of 0 holds this tween up.
        Noted(a.ScaleTo(2, 0.5f).SetUnscaled(), "unscaled");
        Noted(b.ScaleTo(2, 0.5f), "scaled");
        Clock.TimeScale = 0;
        Loop.Advance(0.6f);
        Assert.Equal((2f, 1f, "unscaled+ unscaled= unscaled-"), (a.LocalScale.X, b.LocalScale.X, Calls()));
        Clock.TimeScale = 1;
        Tweens.PauseAll();
        // Twice as long as the scaled tween takes, so it would have finished if the pause did not
        // hold.
        Loop.Advance(1);
        Tweens.ResumeAll();
        Loop.Advance(0.1f);
        Scenes.Destroy(b.Object);
        Loop.Step();
        // Destroying the target ends its tween without completing it.
        Assert.Equal("scaled+ scaled-", Calls());
    }

    [Fact]
    public void Callbacks_may_start_and_end_tweens()
    {
        a.ScaleTo(2, 0.1f).OnComplete(() =>
        {
            Tweens.Kill(b);
            a.ScaleTo(3, 0).OnComplete(Note("next"));
            // Even a tween of no length changes nothing within the call that makes it.
            Assert.Equal(2, a.LocalScale.X);
        });
        // Starts another tween from each update, while the tweens are being worked through.
        b.ScaleTo(2, 10).OnUpdate(() => b.ScaleTo(1, 0.01f));
        Loop.Step(0.1f);
        Loop.Step(0.1f);
        Loop.Step(0.1f);
        Loop.Step(0.1f);
        Assert.Equal((3f, "next"), (a.LocalScale.X, Calls()));
        Assert.False(Tweens.IsTweening(a));
    }

    [Fact]
    public void Turns_take_the_short_way_or_every_turn_asked_for()
    {
        a.LocalEuler = new(0, 0, 350);
        a.LocalRotateTo(new(0, 0, 10), 1).SetEase(Ease.Linear);
        b.LocalRotateTo(new(0, 0, -720), 1, full: true).SetEase(Ease.Linear);
        Loop.Advance(0.5f);
        // From 350 the short way to 10 is 20 forward, so the middle is 360. With full, b goes the
        // whole -720 and is at -360.
        Assert.Equal((360f, -360f), (MathF.Round(a.LocalEuler.Z), MathF.Round(b.LocalEuler.Z)));
        Loop.Advance(0.6f);
        b.RotateBy(new(0, 0, -360), 1).SetLoops(-1, LoopKind.Incremental).SetEase(Ease.Linear);
        Loop.Advance(1.5f);
        // Each incremental round goes on where the last ended: one and a half rounds of -360 add
        // -540 to the -720.
        Assert.Equal(-720 - 540, b.LocalEuler.Z, 0.1f);
    }

    [Fact]
    public void A_path_passes_its_points_at_constant_speed()
    {
        // The two stretches differ in length, about 1.4 and 4, so equal time for each would make
        // the second much faster.
        a.MoveAlong([new(1, 1, 0), new(5, 1, 0)], 1).SetEase(Ease.Linear);
        Vector3 last = a.Position;
        List<float> steps = [];
        for (int i = 0; i < 60; i++)
        {
            Loop.Step();
            steps.Add(Vector3.Distance(a.Position, last));
            last = a.Position;
        }
        Assert.Equal(new(5, 1, 0), last);
        // The longest step may exceed the shortest by 5 percent.
        Assert.InRange(steps.Max() / steps.Min(), 1, 1.05f);
    }
}
