using Google.Protobuf;

namespace Ravok.HomeServer;

/// <summary>An answer of the web API.</summary>
public sealed record WebReply(int Status, byte[] Body, string Type)
{
    public static readonly WebReply Missing = new(404, [], "text/plain");

    public static WebReply Message(IMessage message) => new(200, message.ToByteArray(), "application/x-protobuf");

    public static WebReply Json(string text) => new(200, System.Text.Encoding.UTF8.GetBytes(text), "application/json;charset=utf-8");
}

/// <summary>What the web API answers, by path.</summary>
public sealed class WebPages
{
    readonly Dictionary<(string Method, string Path), Func<World, byte[], WebReply>> pages = [];

    public void Get(string path, Func<World, WebReply> answer) => pages.Add(("GET", path), (world, _) => answer(world));

    /// <summary>Messages in, messages out; null refuses.</summary>
    public void Post<T>(string path, Func<World, T, IMessage?> answer) where T : IMessage<T>, new() =>
        pages.Add(("POST", path), (world, body) => answer(world, Wire.Messages.Parse<T>(body)) is { } message ? WebReply.Message(message) : new(403, [], "text/plain"));

    internal WebReply Answer(World world, string method, string path, byte[] body)
    {
        if (!pages.TryGetValue((method, path), out var page)) return WebReply.Missing;
        lock (world)
        {
            if (world.IsClosed) return new(503, [], "text/plain");
            try
            {
                return world.Change(() => page(world, body));
            }
            catch (InvalidProtocolBufferException)
            {
                return new(400, [], "text/plain");
            }
            catch (Exception e)
            {
                world.Log($"{method} {path} failed: {e}");
                return new(500, [], "text/plain");
            }
        }
    }
}
