namespace Ravok.Engine;

/// <summary>
/// The steps of a frame that belong to the engine's own modules, called by <see cref="Loop.Step"/> in the order in which they stand here.
/// A module plugs in by writing its call into the body of its step.
/// </summary>
static class Frame
{
    /// <summary>Puts the real window, GPU and speakers into <see cref="Devices"/>; what this machine lacks stays the version that does nothing.</summary>
    public static void OpenDevices(LoopOptions options)
    {
        if (RaylibWindow.Open(options, out string problem) is { } window)
        {
            Devices.Window = window;
            Devices.Graphics = new RaylibGraphics(window);
        }
        else
        {
            Log.Error($"No window: {problem}.");
            Loop.Quit();
            return;
        }
        if (RaylibSpeaker.Open() is { } speaker) Devices.Speaker = speaker;
        else Log.Warning("No sound card: the game goes on in silence.");
    }

    /// <summary>Takes what came in since the last frame: state of pointer, fingers, keys and wheel.</summary>
    public static void SampleInput()
    {
        Input.Sample();
    }

    /// <summary>Clips take their pose of this frame and raise "world updated".</summary>
    public static void AdvanceClips(float delta) => Animated.Puppets.Advance(delta);

    /// <summary>Particles and trails.</summary>
    public static void AdvanceParticles(float delta) => Animated.Particles.Advance(delta);

    /// <summary>Sounds that ended, volumes, streams.</summary>
    public static void AdvanceSounds() => Devices.Speaker.Update();

    /// <summary>Draws every camera, lowest depth first. The picture is presented afterwards.</summary>
    public static void Draw()
    {
        LabelSharpener.Step();
        Picture.Draw();
    }
}
