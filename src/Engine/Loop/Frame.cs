namespace Ravok.Engine;

/// <summary>
/// The order of a frame, which game code relies on: a finger's events come before the click that they make, replies before the timers'
/// next round, everything that moves before the cameras that follow it.
/// </summary>
static class Frame
{
    static bool drawn, hurries;
    static long begun;
    static int idleFrames;

    static readonly Action[] steps =
    [
        Input.Sample,
        PointerRouter.Judge,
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
        static () =>
        {
            bool isSeen = !Loop.IsHurrying && Devices.Window.IsSeen;
            hurries = isSeen && !Picture.IsDue();
            drawn = isSeen && Picture.Draw(onlyFetch: hurries);
        },
        DrawList.SettleWhenCrowded,
        Wait.ResumeAfterDrawing,
        IdleCollection.Step,
        static () =>
        {
            if (hurries) LetOthersWork();
            else if (!Loop.IsHurrying) Devices.Window.Present(drawn);
        },
    ];

    /// <summary>A fault in one step costs one exception message; the others run.</summary>
    public static void Run()
    {
        begun = Clock.Ticks;
        foreach (Action step in steps) Guard.Run(step);
    }

    /// <summary>Frames in which hardly anything happens leave their core to those whose answer the game awaits, and more so the longer it takes.</summary>
    static void LetOthersWork()
    {
        const int patience = 20, mostMilliseconds = 15;
        idleFrames = Clock.Ticks - begun < TimeSpan.TicksPerMillisecond ? idleFrames + 1 : 0;
        if (idleFrames > 0) Thread.Sleep(Math.Clamp(idleFrames / patience, 1, mostMilliseconds));
    }
}
