using Ravok.Engine;
using Ravok.Game;
using Ravok.HomeServer;

namespace Ravok.Desktop;

/// <summary>The home server inside this program. A game that plays elsewhere has none.</summary>
public static class OwnServer
{
    static ServerOptions? options;
    static VillageServer? server;

    /// <summary>Where other games find it; null while it does not run.</summary>
    public static string? Address => server?.Address;

    /// <summary>For scripts that reach into it; null while it does not run.</summary>
    public static World? World => server?.World;

    /// <summary>For scripts whose chance has to repeat; set before the start.</summary>
    public static int? Seed { get; set; }

    /// <summary>Starts the server and leads the game to it.</summary>
    public static void Start(CommandLine asked)
    {
        options = new ServerOptions
        {
            DataFolder = Path.Combine(Platform.DataFolder, "server"),
            ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
            UpdateFolder = Path.Combine(Platform.DataFolder, "updates"),
            MapFolder = asked.Maps,
            GrownAccounts = asked.Grown,
            StartLevel = asked.Level ?? 1,
            WithLessons = asked.Level is null,
            ForDevelopers = asked.ForDevelopers,
            Language = new DesktopHost().GetDeviceLanguage(),
            Seed = Seed,
            Clock = new GameTime(),
            Log = text => Log.Info("Home server: " + text),
            Fault = text => Log.Error("Home server: " + text),
        };
        Start();
    }

    /// <summary>Starts it again where it was, so that the game finds it.</summary>
    public static void Start()
    {
        if (options is null || server is not null) return;
        server = VillageServer.Start(options);
        LaunchMgr.SetWebServer(server.Address);
        LaunchMgr.HandBack = (id, token) => server?.HandBack((uint)id, token, QZEngineCallNative.GetEquipmentTag()) is var (own, key) ? ((int)own, key) : null;
        if (server.World.Rescue is { } rescue) LaunchMgr.TellOfRescue(rescue.From);
    }

    public static void Stop()
    {
        server?.Dispose();
        server = null;
    }

    /// <summary>Server and game agree on the time, also when a script lets an hour pass in a moment.</summary>
    sealed class GameTime : TimeProvider
    {
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override DateTimeOffset GetUtcNow() => new(Clock.UtcNow);

        public override long GetTimestamp() => Clock.Ticks;
    }
}
