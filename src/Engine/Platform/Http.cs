using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace Ravok.Engine;

/// <summary>A finished transfer. Success means status 200 exactly; without any answer the status is 0 and <see cref="Error"/> says why.</summary>
public sealed record HttpReply(int Status, byte[] Body, string Error)
{
    public bool Success => Status == 200;
    public string Text => Encoding.UTF8.GetString(Body);
}

/// <summary>Plain web transfers: sent at once, answered once on the main thread in the order in which they finish, never repeated.</summary>
public static class Http
{
    /// <summary>Bodies are held in memory; a server that sends more is broken or means harm.</summary>
    const long LargestBody = 256 << 20;

    static readonly Lazy<HttpClient> client = new(
        () => new(new SocketsHttpHandler { Proxy = new OutwardProxy(), AutomaticDecompression = DecompressionMethods.All })
        {
            Timeout = Timeout.InfiniteTimeSpan,
        });

    static int unanswered;

    /// <summary>Requests whose callback is not yet waiting for the next frame.</summary>
    public static int Unanswered => Volatile.Read(ref unanswered);

    public static void Get(string url, Action<HttpReply> done, IReadOnlyDictionary<string, string>? headers = null) =>
        Send(HttpMethod.Get, url, null, done, headers);

    /// <summary>An empty body sends none.</summary>
    public static void Post(string url, byte[] body, Action<HttpReply> done, IReadOnlyDictionary<string, string>? headers = null) =>
        Send(HttpMethod.Post, url, body, done, headers);

    /// <summary>For awaiting and for frame routines; a cancelled transfer answers with status 0. Never throws.</summary>
    public static async Task<HttpReply> Send(HttpMethod method, string url, byte[]? body = null,
        IReadOnlyDictionary<string, string>? headers = null, TimeSpan? limit = null,
        CancellationToken cancel = default, long largestBody = LargestBody)
    {
        using CancellationTokenSource stop = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        stop.CancelAfter(limit ?? TimeSpan.FromMinutes(1));
        try
        {
            using HttpRequestMessage request = new(method, url);
            if (body is { Length: > 0 } || method != HttpMethod.Get) request.Content = new ByteArrayContent(body ?? []);
            foreach ((string name, string value) in headers ?? new Dictionary<string, string>())
            {
                HttpHeaders? own = name.StartsWith("Content-", StringComparison.OrdinalIgnoreCase) ? request.Content?.Headers : request.Headers;
                own?.TryAddWithoutValidation(name, value);
            }
            using HttpResponseMessage response = await client.Value.SendAsync(request,
                HttpCompletionOption.ResponseHeadersRead, stop.Token).ConfigureAwait(false);
            await response.Content.LoadIntoBufferAsync(largestBody, stop.Token).ConfigureAwait(false);
            return new((int)response.StatusCode, await response.Content.ReadAsByteArrayAsync(stop.Token).ConfigureAwait(false), "");
        }
        catch (OperationCanceledException)
        {
            return new(0, [], cancel.IsCancellationRequested ? "Aborted" : "TimedOut");
        }
        catch (Exception e) when (e is HttpRequestException or IOException or UriFormatException or InvalidOperationException)
        {
            return new(0, [], $"Error: {e.Message}");
        }
    }

    static void Send(HttpMethod method, string url, byte[]? body, Action<HttpReply> done, IReadOnlyDictionary<string, string>? headers)
    {
        MainThread queue = MainThread.Queue;
        Interlocked.Increment(ref unanswered);
        Task.Run(async () =>
        {
            HttpReply reply = await Send(method, url, body, headers).ConfigureAwait(false);
            queue.Post(() => done(reply));
            Interlocked.Decrement(ref unanswered);
        }).Forget();
    }

    /// <summary>The system's proxy for the world outside; none for this machine, where the home server runs.</summary>
    sealed class OutwardProxy : IWebProxy
    {
        public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }

        public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
