using System.Security.Cryptography;

namespace Ravok.HomeServer;

/// <summary>What a home server needs to know before it starts.</summary>
public sealed record ServerOptions
{
    /// <summary>Where players are kept; made when missing.</summary>
    public required string DataFolder { get; init; }

    /// <summary>Tables and layouts: the archives beside the program or the content folder of a clone.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>Newer assets for the game to download, as the content tool lays them out; without this folder there is no update.</summary>
    public string? UpdateFolder { get; init; }

    /// <summary>New accounts start late in the game, on a full board: for pictures and measurements.</summary>
    public bool GrownAccounts { get; init; }

    /// <summary>New accounts look as if they had been played up to this level.</summary>
    public int StartLevel { get; init; } = 1;

    /// <summary>New accounts have their lessons still before them.</summary>
    public bool WithLessons { get; init; }

    /// <summary>The commands of the developer's console are obeyed.</summary>
    public bool ForDevelopers { get; init; }

    /// <summary>The machine's language, as a device names it: that of all players who have chosen none.</summary>
    public string Language { get; init; } = "en";

    /// <summary>Layouts in this folder go before those of the content.</summary>
    public string? MapFolder { get; init; }

    /// <summary>Makes the server's chance repeat, for tests.</summary>
    public int? Seed { get; init; }

    /// <summary>Features beside the server's own, for tests.</summary>
    public IReadOnlyList<IFeature> MoreFeatures { get; init; } = [];

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Told what a developer should know; called on any thread.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Told of faults in place of <see cref="Log"/>.</summary>
    public Action<string>? Fault { get; init; }
}

/// <summary>
/// The game's own server on this machine: game and chat over frames, web API and asset updates over HTTP, on threads of their own.
/// </summary>
public sealed class VillageServer : IDisposable
{
    /// <summary>A checksum of the device on which the game of this process last asked for its village.</summary>
    static readonly Kept<Saved.Number> ownDevice = new("own-device");

    /// <summary>By which a guest's game knows the world again at another address.</summary>
    static readonly Kept<Saved.Number> worldNumber = new("world-number");

    /// <summary>The port of the web API, where the others are told. Guests know it, so every start tries it first.</summary>
    static readonly Kept<Saved.Number> webPort = new("web-port");

    /// <summary>The port in its place while somebody else has that one; 0 while nobody has.</summary>
    static readonly Kept<Saved.Number> substitutePort = new("substitute-port");

    readonly World world;
    readonly Gate game;
    readonly Gate chat;
    readonly Gate web;
    readonly ITimer ticks;

    VillageServer(ServerOptions options)
    {
        Moments moments = new();
        CommandTable commands = new(options.ForDevelopers);
        WebPages pages = new();
        foreach (IFeature feature in Features.All.Concat(options.MoreFeatures))
        {
            feature.Register(commands);
            feature.Register(pages);
            feature.Register(moments);
        }

        world = new World(options, moments);
        long usual = webPort.Peek(world).Value;
        int[] known = [.. from port in (long[])[usual, substitutePort.Peek(world).Value] where port > 0 select (int)port];
        web = new Gate(world, known, new WebServer(world, pages).Welcome);
        game = new Gate(world, [], socket => new Connection(world, commands, socket));
        chat = new Gate(world, [], socket => new Connection(world, commands, socket));
        world.TryChange("Noting where the world is found", () =>
        {
            if (usual == 0) webPort.Of(world).Value = web.Place.Port;
            else substitutePort.Of(world).Value = web.Place.Port == usual ? 0 : web.Place.Port;
            if (worldNumber.Peek(world).Value == 0) worldNumber.Of(world).Value = RandomNumberGenerator.GetInt32(1, int.MaxValue);
        });
        // On a full disk it gets none yet: then guests go by the address.
        string name = worldNumber.Peek(world) is { Value: > 0 } number ? $"{number.Value}" : "";
        world.Addresses = new(name, $"http://{web.Place}", $"{game.Place}", $"{chat.Place}");
        foreach (Gate gate in (Gate[])[game, chat, web]) gate.Open();
        ticks = options.Clock.CreateTimer(_ => world.Tick(), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1));
        // The first player comes while the window still opens.
        _ = Task.Run(() =>
        {
            Wire.Messages.WarmUp();
            world.WarmUp();
            world.Tick();
        });
    }

    /// <summary>Base address of the web API, which tells a game everything else.</summary>
    public string Address => world.Addresses.Web;

    /// <summary>For whoever shares the process: <c>World.Change(() => …)</c> reads and changes it as a handler does.</summary>
    public World World => world;

    /// <exception cref="CannotStartException">The save cannot be used.</exception>
    public static VillageServer Start(ServerOptions options) => new(options);

    /// <summary>
    /// For the game in this process, and never through a port: when what it remembers opens no village, the folder's own with a new token.
    /// That is the one with its number, else the one last played on this device. Other devices' villages are guests', and count only for a
    /// device that has lost its name too. Null when all is well or there is none.
    /// </summary>
    public (uint Id, string Token)? HandBack(uint id, string token, string device) => world.Change<(uint, string)?>(() =>
    {
        if (world.Players.Login(id, token) is not null) return null;
        long asking = Checksum.Of(System.Text.Encoding.UTF8.GetBytes(device));
        bool isKnown = ownDevice.Peek(world).Value == asking;
        ownDevice.Of(world).Value = asking;
        Player? own = world.Players.Accounts.Where(player => player.Id == id || player.Key.DeviceIdentity == device || !isKnown)
            .MaxBy(player => (player.Id == id, player.Key.DeviceIdentity == device, player.LastVisit));
        return own is null ? null : (own.Id, Players.NewToken(own));
    });

    /// <summary>Ends all connections. Nothing waits to be saved: every operation was when it was answered.</summary>
    public void Dispose()
    {
        ticks.Dispose();
        web.Dispose();
        game.Dispose();
        chat.Dispose();
        world.Dispose();
    }
}
