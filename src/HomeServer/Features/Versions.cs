using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>The first question of every start: which servers, which tables, which assets, and is there news.</summary>
sealed class Versions : IFeature
{
    const uint Package = 1;

    public void Register(WebPages on)
    {
        on.Get("/api/v1/tool/checkVersion/", world => WebReply.Json(JsonFormatter.Default.Format(Version(world))));
        on.Get("/api/v1/tool/announcement", _ => WebReply.Message(new Network.GetAnnouncementResponse()));
        // The game reports what its players do; here nobody evaluates it.
        on.Post<Track.Track>("/track/report", (_, _) => new Track.Track());
    }

    static Network.GetVersionControlResponse Version(World world)
    {
        (string name, string web, string game, string chat) = world.Addresses;
        Data.ServerConnectData server = new() { WebAddress = web, GameAddress = game, ChatAddress = chat };
        return new()
        {
            Id = Package,
            Name = name,
            Connect = new Data.ConnectData { Server = server, ReviewServer = server },
            Version = new Data.VersionData { ResourceAddr = world.Content.Updates is null ? "" : web + WebServer.UpdatePath },
            ConfigVersion = new Data.ConfigVersionData { Version = $"{world.Tables.Need<VersionTableData>(1).version}" },
            ServerTime = Lifeline.Time(world),
        };
    }
}
