namespace Ravok.Engine;

/// <summary>The machine's devices as the engine uses them; without a window, GPU or speakers these are the versions that do nothing.</summary>
public static class Devices
{
    public static IWindow Window { get; internal set; } = new NoWindow(1334, 750);
    public static IGraphics Graphics { get; internal set; } = new NoGraphics();
    public static ISpeaker Speaker { get; internal set; } = new NoSpeaker();

    static Devices() => StaticState.OnReset(() =>
    {
        Window = new NoWindow(1334, 750);
        Graphics = new NoGraphics();
        Speaker = new NoSpeaker();
    });

    /// <summary>Opens the real ones; what this machine lacks stays the version that does nothing.</summary>
    internal static void Open(LoopOptions options)
    {
        if (RaylibWindow.Open(options) is not { } window) return;
        Window = window;
        Graphics = new RaylibGraphics(window);
        if (RaylibSpeaker.Open() is { } speaker) Speaker = speaker;
        else Log.Warning("No sound card: the game goes on in silence.");
    }
}
