using Ravok.Engine;

namespace Ravok.Desktop;

/// <summary>The program: one window, the game in it.</summary>
public static class DesktopGame
{
    const string usage = "Ravok [--data DIR] [--size WIDTHxHEIGHT] [--gallery]";

    /// <summary>Runs until the window is closed; the driver, if any, plays in the player's place.</summary>
    public static int Run(string[] args, ILoopDriver? driver = null)
    {
        LoopOptions options = new() { Driver = driver, VSync = driver is null };
        for (int i = 0; i < args.Length; i += 2)
            switch (args[i])
            {
                case "--data" when i + 1 < args.Length:
                    Platform.DataFolder = Path.GetFullPath(args[i + 1]);
                    break;
                case "--size" when i + 1 < args.Length && args[i + 1].Split('x') is [var w, var h] && int.TryParse(w, out int width) && int.TryParse(h, out int height):
                    options = options with { Width = width, Height = height };
                    break;
                case "--scene" when i + 1 < args.Length:
                    options = options with { StartScene = args[i + 1] };
                    break;
                case "--gallery":
                    options = options with { StartScene = "Gallery" };
                    i--;
                    break;
                default:
                    Console.Error.WriteLine(usage);
                    return 2;
            }
        ComponentTypes.Include(typeof(Ravok.Game.GameMgr).Assembly);
        return Loop.Run(options);
    }
}
