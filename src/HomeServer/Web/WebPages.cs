using System.Collections.Specialized;
using System.Web;
using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>An answer of the web API.</summary>
public sealed record WebReply(int Status, byte[] Body, string Type)
{
    public static readonly WebReply Missing = No(404), Refused = No(403), Unreadable = No(400);

    public static WebReply Message(IMessage message) => new(200, message.ToByteArray(), "application/x-protobuf");

    public static WebReply No(int status) => new(status, [], "text/plain");

    public static WebReply Json(string text) => new(200, System.Text.Encoding.UTF8.GetBytes(text), "application/json;charset=utf-8");
}

/// <summary>What a game sends to the web API.</summary>
public sealed record WebRequest(string Method, Uri Url, byte[] Body, string? Authorization, string? Origin)
{
    public NameValueCollection Query => HttpUtility.ParseQueryString(Url.Query);
}

/// <summary>What the web API answers, by path.</summary>
public sealed class WebPages
{
    /// <summary>What lies below it does not exist on other servers than a developer's.</summary>
    public const string DeveloperPaths = "/api/v1/debug/";

    readonly Dictionary<(string Method, string Path), Func<World, WebRequest, WebReply>> pages = [];

    public void Get(string path, Func<World, WebReply> answer) => pages.Add(("GET", path), (world, _) => answer(world));

    /// <summary>Messages in, messages out; null refuses.</summary>
    public void Post<T>(string path, Func<World, T, IMessage?> answer) where T : IMessage<T>, new() =>
        PostAsAnybody<T>(path, (world, _, request) => answer(world, request));

    /// <summary>For the player whose token the request bears; refused without one.</summary>
    public void PostAsPlayer(string path, Func<Player, WebRequest, WebReply> answer) =>
        pages.Add(("POST", path), (world, request) => Bearer(world, request) is { } player ? answer(player, request) : WebReply.Refused);

    /// <summary>For anybody; the player is the one whose token the request bears, if it bears one.</summary>
    public void PostAsAnybody<T>(string path, Func<World, Player?, T, IMessage?> answer) where T : IMessage<T>, new() =>
        pages.Add(("POST", path), (world, request) =>
            answer(world, Bearer(world, request), Wire.Messages.Parse<T>(request.Body)) is { } message ? WebReply.Message(message) : WebReply.Refused);

    internal WebReply Answer(World world, WebRequest request)
    {
        string path = request.Url.AbsolutePath;
        if (!pages.TryGetValue((request.Method, path), out var page)) return WebReply.Missing;
        if (path.StartsWith(DeveloperPaths, StringComparison.Ordinal) && !world.Options.ForDevelopers) return WebReply.Missing;
        lock (world)
        {
            if (world.IsClosed) return WebReply.No(503);
            try
            {
                return world.Change(() => page(world, request));
            }
            catch (InvalidProtocolBufferException)
            {
                return WebReply.Unreadable;
            }
            catch (Exception e)
            {
                world.Fault($"{request.Method} {path} failed: {e}");
                return WebReply.No(500);
            }
        }
    }

    static Player? Bearer(World world, WebRequest request) => request.Authorization?.Split(' ') is ["Bearer", var token] ? world.Players.Holder(token) : null;
}
