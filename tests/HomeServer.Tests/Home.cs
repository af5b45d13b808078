using Ravok.HomeServer;

namespace Ravok.HomeServerTests;

/// <summary>A home server with a folder of its own, on the clone's content.</summary>
sealed class Home : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("ravok-home-").FullName;
    readonly List<string> log = [];
    readonly ServerOptions options;
    VillageServer server;

    public Home(Func<ServerOptions, ServerOptions>? change = null)
    {
        options = new ServerOptions { DataFolder = folder, ContentFolder = Content, Clock = Clock, ForDevelopers = true, Log = Note };
        if (change is not null) options = change(options);
        server = VillageServer.Start(options);
    }

    /// <summary>Told what goes into the log, on the server's own thread.</summary>
    public event Action<string>? Noted;

    public static string Content { get; } = FindContent();

    public string Address => server.Address;

    public World World => server.World;

    public VillageServer Server => server;

    public string Folder => folder;

    /// <summary>A game's own copy of the tables.</summary>
    public DesignTables Tables { get; } = new() { Source = name => File.ReadAllText(Path.Combine(Content, "tables", name + ".json")) };

    /// <summary>The server's clock; it goes on by itself and can be set ahead.</summary>
    public LeapClock Clock { get; } = new();

    /// <summary>What the server found strange.</summary>
    public string[] Log
    {
        get
        {
            lock (log) return [.. log];
        }
    }

    public void Restart() => Restart(() => { });

    /// <summary>Ends the server, does something to what it left and starts it again.</summary>
    public void Restart(Action between)
    {
        server.Dispose();
        between();
        server = VillageServer.Start(options);
    }

    public ScriptedPlayer NewPlayer() => new(() => Address);

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void Note(string text)
    {
        lock (log) log.Add(text);
        Noted?.Invoke(text);
    }

    static string FindContent()
    {
        DirectoryInfo? place = new(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(place!.FullName, "Ravok.slnx"))) place = place.Parent;
        return Path.Combine(place.FullName, "content");
    }
}

/// <summary>
/// Stands still until a test moves it. It begins at noon in the middle of a week and a month, so that no test meets a midnight, or the end of
/// a season, that it did not ask for.
/// </summary>
sealed class LeapClock : TimeProvider
{
    TimeSpan ahead, passed;

    public DateTimeOffset Start { get; init; } = new(2027, 2, 10, 12, 0, 0, TimeSpan.Zero);

    /// <summary>More lets time pass, as in a long sleep; less puts the clock back.</summary>
    public TimeSpan Ahead
    {
        get => ahead;
        set
        {
            if (value > ahead) passed += value - ahead;
            ahead = value;
        }
    }

    public override TimeZoneInfo LocalTimeZone => Zone;

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>Somebody sets the clock, or the network does: no time passes.</summary>
    public void Set(TimeSpan change) => ahead += change;

    public override DateTimeOffset GetUtcNow() => Start + ahead;

    public override long GetTimestamp() => passed.Ticks;
}
