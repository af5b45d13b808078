/*
 * Runs waits, background work and frame routines on a loop that the tests advance by hand, and
 * checks the order and frame in which each one resumes. The async void helpers start a wait and
 * return at once; what follows their await runs inside a later Step or Advance and writes to a
 * list that the test compares. The list calls is shared by the tests' local functions, and its
 * order is the result.
 */
using System.Collections;
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class WaitTests : Headless
{
    readonly List<string> calls = [];

    [Fact]
    public void Waits_resume_in_their_frame_on_the_main_thread_and_tell_of_cancellation()
    {
        using CancellationTokenSource cancel = new();
        int frame = Clock.FrameCount;
        Run("ms", Wait.Milliseconds(100));
        Run("frames", Wait.Frames(3));
        Run("cancelled", Wait.Milliseconds(1000, cancel.Token));
        Run("until", Wait.Until(() => Clock.FrameCount == frame + 4));
        Run("already", Wait.Until(() => true));
        Assert.Equal(["already@0"], calls);
        Clock.TimeScale = 0;
        // Scaled time stands still here, so only the waits that count frames or test a condition
        // finish, while the 100 ms wait stays open. The 0.2 seconds make twelve frames: the
        // cancelled wait answers at 13, the first frame after them, and the 100 ms need six
        // running frames, 12 + 6 = 18.
        Loop.Advance(0.2f);
        Assert.Equal(["already@0", "frames@3", "until@4"], calls);
        Clock.TimeScale = 1;
        cancel.Cancel();
        Loop.Advance(0.2f);
        Assert.Equal(["cancelled!@13", "ms@18"], calls[3..]);

        async void Run(string name, Task<bool> wait)
        {
            bool stopped = await wait;
            Assert.True(Loop.OnMainThread);
            calls.Add($"{name}{(stopped ? "!" : "")}@{Clock.FrameCount - frame}");
        }
    }

    [Fact]
    public void A_relaunch_cancels_the_waits_that_resume_after_it_in_the_same_frame_too()
    {
        Loop.Step();
        List<bool> answers = [];
        // Both waits fall due in the same frame, and the first to resume cancels the second, which
        // must then answer true.
        Run(() => Wait.CancelAll());
        Run(() => { });
        Loop.Step();
        Loop.Step();
        Assert.Equal([false, true], answers);

        async void Run(Action then)
        {
            answers.Add(await Wait.Frames(1));
            then();
        }
    }

    [Fact]
    public void Work_on_other_threads_comes_back_to_the_main_thread()
    {
        Loop.Step();
        Loop.Finish(Work());

        static async Task Work()
        {
            await Task.Run(() => Assert.False(Loop.OnMainThread));
            Assert.True(Loop.OnMainThread);
            await Task.Delay(5);
            Assert.True(Loop.OnMainThread);
        }
    }

    [Fact]
    public void Frame_routines_wait_nest_and_stop_without_their_done_action()
    {
        Tween tween = Tweens.Delay(0.1f, () => { });
        FrameRoutine first = FrameRoutines.Start(Outer(), () => calls.Add("done"));
        Assert.Equal(["outer"], calls);
        Loop.Advance(0.25f);
        Assert.Equal(["outer", "inner", "back", "disposed", "done"], calls);
        Assert.False(first.IsRunning);
        FrameRoutines.Start(Outer(), () => calls.Add("done"));
        calls.Clear();
        // This step passes the null and enters Inner, so StopAll meets a nested routine; the outer
        // finally block still runs, but the done action does not.
        Loop.Step();
        FrameRoutines.StopAll();
        Loop.Advance(1);
        Assert.Equal(["inner", "disposed"], calls);

        IEnumerator Outer()
        {
            try
            {
                calls.Add("outer");
                yield return null;
                yield return Inner();
                yield return tween;
                calls.Add("back");
            }
            finally
            {
                calls.Add("disposed");
            }
        }

        IEnumerator Inner()
        {
            calls.Add("inner");
            yield return 0.05f;
        }
    }
}
