namespace Ravok.Engine;

/// <summary>
/// The order of a frame, which game code relies on: a finger's events come before the click that they make, replies before the timers'
/// next round, everything that moves before the cameras that follow it.
/// </summary>
static class Frame
{
    static bool drawn;

    static readonly Action[] steps =
    [
        Input.Sample,
        GestureRecognizer.Step,
        PointerRouter.Step,
        FrameHooks.RunStarts,
        Loop.RaiseBeforeUpdate,
        FrameHooks.RunUpdates,

        // What goes on awaiting under another context than the loop's, as in tests, posts itself instead of resuming: hence twice.
        MainThread.RunPosted,
        DelayedCalls.Run,
        Wait.ResumeInFrame,
        FrameRoutines.Run,
        MainThread.RunPosted,

        Tweens.Step,
        static () => Animated.Puppets.Advance(Clock.Delta),
        static () => Animated.Particles.Advance(Clock.Delta),
        static () => Devices.Speaker.Update(),
        FrameHooks.RunLateUpdates,

        // Again, for what this frame made: nobody sees it half ready.
        FrameHooks.RunStarts,
        Canvas.SettleAll,
        LabelSharpener.Step,
        static () => drawn = !Loop.IsHurrying && Devices.Window.IsSeen && Picture.Draw(),
        DrawList.SettleWhenCrowded,
        Wait.ResumeAfterDrawing,
        IdleCollection.Step,
        static () =>
        {
            if (!Loop.IsHurrying) Devices.Window.Present(drawn);
        },
    ];

    /// <summary>A fault in one step costs one exception message; the others run.</summary>
    public static void Run()
    {
        foreach (Action step in steps) Guard.Run(step);
    }
}
