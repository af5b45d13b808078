using System.Runtime;
using Ravok.Engine;
using Ravok.HomeServer;

namespace Ravok.Desktop;

/// <summary>The program: one window, the game in it.</summary>
public static class DesktopGame
{
    const string IconPicture = "program", MainScene = "Main";

    /// <summary>Runs until the window is closed; the driver, if any, plays in the player's place.</summary>
    public static int Run(string[] args, ILoopDriver? driver = null)
    {
        Terminal.Open();
        CommandLine? asked = CommandLine.Read(args);
        if (asked is null)
        {
            Terminal.Complain(CommandLine.Help, CommandLine.Help);
            return 2;
        }
        if (asked.WantsHelp)
        {
            Console.WriteLine(CommandLine.Help);
            return 0;
        }

        try
        {
            using IDisposable claim = DataFolder.Claim(asked.Data);
            CompileAsLastTime();
            return Play(driver is null ? asked : asked with { ForDevelopers = true }, driver);
        }
        catch (CannotStartException e)
        {
            Terminal.Complain(e.Message, e.Chinese);
            return 1;
        }
    }

    /// <summary>The runtime notes which code a run has needed, and prepares it on another core before the next run comes to it.</summary>
    static void CompileAsLastTime()
    {
        ProfileOptimization.SetProfileRoot(Platform.DataFolder);
        ProfileOptimization.StartProfile("start-profile");
    }

    static int Play(CommandLine asked, ILoopDriver? driver)
    {
        LoopOptions options = new()
        {
            Driver = driver,
            VSync = driver is null,
            Verbose = asked.Verbose,
            StartScene = asked.Scene,
            Icon = () => Assets.Load<Texture>(IconPicture),
            WhileOpening = () => Prepare(asked),
        };
        int result = Loop.Run(asked.Size is var (width, height)
            ? options with { Width = width, Height = height }
            : options with { ShapeFile = Path.Combine(Platform.DataFolder, "window") });
        OwnServer.Stop();
        return result;
    }

    static void Prepare(CommandLine asked)
    {
        Task assets = Task.Run(() =>
        {
            Task types = Task.Run(() => ComponentTypes.Include(typeof(Ravok.Game.GameMgr).Assembly));
            Assets.WarmUp();
            types.GetAwaiter().GetResult();
            // What fails here is met again by the launch, which can tell the player.
            if (asked.Scene == CommandLine.FirstScene) Guard.Run(PrepareGame);
        });
        string elsewhere = asked.Server ?? Preferences.GetString("server");
        Ravok.Game.MapDataAnalyzeHelper.Folder = asked.Maps;
        if (asked.WithConsole) Ravok.Game.GameConfig.AskedBuildType = Ravok.Game.GamePackageType.Dev;
        if (asked.Scene == CommandLine.EditorScene) ChooseEditorFolders(asked.Maps);
        else if (elsewhere == "") OwnServer.Start(asked);
        else Ravok.Game.LaunchMgr.SetWebServer(Ravok.Game.PlayerProfile.Server = elsewhere.TrimEnd('/'));
        assets.GetAwaiter().GetResult();
    }

    static void PrepareGame()
    {
        Ravok.Game.GameConfig.Initialize();
        // The first encryption loads the system's library for it.
        Task.Run(() => Ravok.Game.PlayerProfile.EncryptString("")).Forget();
        Ravok.Game.GameMgr.Prepare();
        Assets.TryLoad(MainScene, out SceneObject? _);
    }

    /// <summary>Unless it is told otherwise the editor works on the sources that this program was built from.</summary>
    static void ChooseEditorFolders(string? maps)
    {
        DirectoryInfo? root = new(AppContext.BaseDirectory);
        while (root is not null && !Directory.Exists(Path.Combine(root.FullName, "content", "maps"))) root = root.Parent;
        if (root is null) maps ??= Path.Combine(Platform.DataFolder, "maps");
        Ravok.Game.MapDataAnalyzeHelper.Folder = maps ?? Path.Combine(root!.FullName, "content", "maps");
        Ravok.Game.MapEditorMapDataModel.WorkFolder = maps ?? Path.Combine(root!.FullName, "out", "editor");
    }
}
