using System.Collections.Concurrent;
using System.Text;
using Google.Protobuf;
using Ravok.Game;
using Ravok.Wire;

namespace Ravok.GameTests;

/// <summary>Everything that a launch talks to, on this machine: friendly until a test changes an answer.</summary>
sealed class LaunchServer : IDisposable
{
    public const int UserId = 7;

    readonly WebPeer web;
    readonly Peer game;

    /// <param name="tables">The version of the design tables that the server plays by.</param>
    public LaunchServer(string tables)
    {
        game = new(Answer);
        web = new(Answer);
        Version = new()
        {
            Id = 3,
            Version = new() { UpdateType = Data.UpdateType.Nil },
            Connect = new() { Server = new() { GameAddress = $"127.0.0.1:{game.Port}", WebAddress = Address, ChatAddress = $"127.0.0.1:{game.Port}" } },
            ConfigVersion = new() { Version = tables },
            ServerTime = new() { Timestamp = 1_800_000_000, Offset = 8 * 3600 },
        };
        Version.Connect.ReviewServer = Version.Connect.Server;
    }

    public string Address => web.Address;

    /// <summary>While it is closed, every web request fails.</summary>
    public bool Open { get; set; } = true;

    /// <summary>What the server tells about itself and this version.</summary>
    public Network.GetVersionControlResponse Version { get; }

    public Network.GetAnnouncementResponse News { get; } = new();

    /// <summary>Null for a failed request.</summary>
    public Func<Network.GenerateTokenResponse?> Register { get; set; } = () => new() { UserId = UserId, Token = "first", IsRegister = true };

    public Func<Network.RenewTokenResponse?> Renew { get; set; } = () => new() { Token = "renewed" };

    public Func<Network.TokenLoginEvent, Network.TokenLoginResponse> Login { get; set; } = _ => new() { IsSameDevice = true };

    /// <summary>What happens between the deletion of the account and the server's word that it is done.</summary>
    public Action Deleted { get; set; } = () => { };

    /// <summary>Everything that the server knows of the player.</summary>
    public Network.GetLoginDataResponse GameData { get; } = new()
    {
        Base = new() { Nickname = "Tester", Level = 3 },
        Game = new()
        {
            OutputIdx = { [600101] = 1 },
            Shop = new(),
            Camp = new() { MapSize = new() { Width = 40, Height = 40 }, GridData = new() { UnlockProgress = new() { Land = 100 } } },
        },
        Defensive = new() { GridData = new() { Size = new() { Width = 40, Height = 40 } } },
        PvpData = new(),
    };

    /// <summary>The command whose answer is no message.</summary>
    public int Garbled { get; set; }

    /// <summary>Requests so far: the web's paths, the game server's command numbers in hexadecimal.</summary>
    public ConcurrentQueue<string> Heard { get; } = new();

    public int Count(string request) => Heard.Count(request.Equals);

    public void CutConnections() => game.CutAll();

    public void Dispose()
    {
        web.Dispose();
        game.Dispose();
    }

    byte[]? Answer(string path)
    {
        byte[]? body = path switch
        {
            LaunchMgr.Address_VersionControl => Encoding.UTF8.GetBytes(JsonFormatter.Default.Format(Version)),
            LaunchMgr.Address_Announcement => News.ToByteArray(),
            LaunchMgr.Address_GenerateToken => Register()?.ToByteArray(),
            LaunchMgr.Address_RenewToken => Renew()?.ToByteArray(),
            _ => [],
        };
        Heard.Enqueue(path);
        if (path == LaunchMgr.Address_LogoutAccount) Deleted();
        return Open ? body : null;
    }

    byte[] Answer(PackageBody request)
    {
        Heard.Enqueue(request.cmd.ToString("x", System.Globalization.CultureInfo.InvariantCulture));
        if (request.cmd == Garbled)
        {
            // A field that promises more bytes than follow.
            byte[] frame = Peer.Reply(request, new Network.RenewTokenResponse { Token = "x" });
            frame[^2] = 0x7f;
            return frame;
        }

        return Peer.Reply(request, request.cmd switch
        {
            (int)Cmd.LoginCmd.TokenLoginRequest => Login(Network.TokenLoginEvent.Parser.ParseFrom(request.data ?? [])),
            (int)Cmd.AccessCmd.GetTimeRequest => Version.ServerTime,
            (int)Cmd.GameSerCmd.GetSaveIndex => new Network.GetSaveIndexResponse { SaveIndex = 1 },
            (int)Cmd.GameSerCmd.GetGameInfo => GameData,
            _ => null,
        });
    }
}
