/*
 * Steps a scene of 500 sprites, a canvas, a waiting task and a running tween, and demands that not
 * one byte is allocated on this thread. The tween and the wait outlast the test, so both stay
 * pending while it measures.
 */
using Ravok.Engine;

namespace Ravok.EngineTests;

public sealed class IdleTests : Headless
{
    sealed class Ticker : Component
    {
        public int Ticks;
        protected internal override void Update() => Ticks++;
    }

    [Fact]
    public void A_frame_in_which_nothing_happens_allocates_nothing()
    {
        SceneObject camera = new("camera"), board = new("board"), root = new("canvas", null, widget: true);
        camera.Add<Camera>();
        Ticker ticker = board.Add<Ticker>();
        for (int i = 0; i < 500; i++) new SceneObject("object", board.Transform).Add<SpriteRenderer>();
        Canvas canvas = root.Add<Canvas>();
        canvas.Camera = camera.Get<Camera>();
        new SceneObject("image", root.Transform, widget: true).Add<Image>();
        new SceneObject("button", root.Transform, widget: true).Add<Button>();
        Tweens.To(() => 0f, _ => { }, 1, 100);
        Wait.Until(() => false).Forget();
        // Lets first-time work finish before measuring; its 60 updates and the 100 steps below
        // make the 160 ticks.
        Loop.Advance(1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) Loop.Step();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(160, ticker.Ticks);
    }
}
