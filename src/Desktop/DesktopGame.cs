using Ravok.Engine;

namespace Ravok.Desktop;

/// <summary>The program: one window, the game in it.</summary>
public static class DesktopGame
{
    const string usage = "Ravok [--data DIR] [--size WIDTHxHEIGHT] [--server ADDRESS] [--grown] [--gallery]";

    /// <summary>Runs until the window is closed; the driver, if any, plays in the player's place.</summary>
    public static int Run(string[] args, ILoopDriver? driver = null)
    {
        LoopOptions options = new() { Driver = driver, VSync = driver is null };
        string elsewhere = "";
        bool grownAccounts = false;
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
                case "--server" when i + 1 < args.Length:
                    elsewhere = args[i + 1];
                    break;
                case "--grown":
                    grownAccounts = true;
                    i--;
                    break;
                case "--gallery":
                    options = options with { StartScene = "Gallery" };
                    i--;
                    break;
                default:
                    Console.Error.WriteLine(usage);
                    return 2;
            }
        int result = Loop.Run(options with
        {
            WhileOpening = () =>
            {
                Task assets = Task.Run(() =>
                {
                    ComponentTypes.Include(typeof(Ravok.Game.GameMgr).Assembly);
                    Assets.WarmUp();
                });
                if (elsewhere == "") elsewhere = Preferences.GetString("server");
                if (elsewhere == "") OwnServer.Start(grownAccounts);
                else Ravok.Game.LaunchMgr.SetWebServer(elsewhere.TrimEnd('/'));
                assets.GetAwaiter().GetResult();
            },
        });
        OwnServer.Stop();
        return result;
    }
}
