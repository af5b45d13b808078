using System.Collections.Specialized;
using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>An answer of the web API.</summary>
public sealed record WebReply(int Status, byte[] Body, string Type)
{
    public static readonly WebReply Missing = new(404, [], "text/plain");

    public static WebReply Message(IMessage message) => new(200, message.ToByteArray(), "application/x-protobuf");

    public static WebReply Json(string text) => new(200, System.Text.Encoding.UTF8.GetBytes(text), "application/json;charset=utf-8");
}

/// <summary>What a game sends to the web API.</summary>
public sealed record WebRequest(byte[] Body, NameValueCollection Query, string? Authorization);

/// <summary>What the web API answers, by path.</summary>
public sealed class WebPages
{
    /// <summary>What lies below it does not exist on other servers than a developer's.</summary>
    public const string DeveloperPaths = "/api/v1/debug/";

    static readonly WebReply Refused = new(403, [], "text/plain");

    readonly Dictionary<(string Method, string Path), Func<World, WebRequest, WebReply>> pages = [];

    public void Get(string path, Func<World, WebReply> answer) => pages.Add(("GET", path), (world, _) => answer(world));

    /// <summary>Messages in, messages out; null refuses.</summary>
    public void Post<T>(string path, Func<World, T, IMessage?> answer) where T : IMessage<T>, new() =>
        PostAsAnybody<T>(path, (world, _, request) => answer(world, request));

    /// <summary>For the player whose token the request bears; refused without one.</summary>
    public void PostAsPlayer(string path, Func<Player, WebRequest, WebReply> answer) =>
        pages.Add(("POST", path), (world, request) => Bearer(world, request) is { } player ? answer(player, request) : Refused);

    /// <summary>For anybody; the player is the one whose token the request bears, if it bears one.</summary>
    public void PostAsAnybody<T>(string path, Func<World, Player?, T, IMessage?> answer) where T : IMessage<T>, new() =>
        pages.Add(("POST", path), (world, request) =>
            answer(world, Bearer(world, request), Wire.Messages.Parse<T>(request.Body)) is { } message ? WebReply.Message(message) : Refused);

    internal WebReply Answer(World world, string method, string path, WebRequest request)
    {
        if (!pages.TryGetValue((method, path), out var page)) return WebReply.Missing;
        if (path.StartsWith(DeveloperPaths, StringComparison.Ordinal) && !world.Options.ForDevelopers) return WebReply.Missing;
        lock (world)
        {
            if (world.IsClosed) return new(503, [], "text/plain");
            try
            {
                return world.Change(() => page(world, request));
            }
            catch (InvalidProtocolBufferException)
            {
                return new(400, [], "text/plain");
            }
            catch (Exception e)
            {
                world.Fault($"{method} {path} failed: {e}");
                return new(500, [], "text/plain");
            }
        }
    }

    static Player? Bearer(World world, WebRequest request) => request.Authorization?.Split(' ') is ["Bearer", var token] ? world.Players.Holder(token) : null;
}
