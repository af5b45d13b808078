using System.Net;
using System.Net.Sockets;

namespace Ravok.HomeServer;

/// <summary>The web API, and the assets that games download.</summary>
sealed class WebServer : IDisposable
{
    public const string UpdatePath = "/updates";

    const int LargestBody = 1 << 18;
    const int Tries = 20;
    const int AccessDenied = 5;

    readonly World world;
    readonly WebPages pages;
    readonly HttpListener listener;

    public WebServer(World world, WebPages pages, int port)
    {
        this.world = world;
        this.pages = pages;
        (listener, Address) = Listen(port);
    }

    public string Address { get; }

    public void Start() => _ = Task.Run(AnswerAll);

    public void Dispose() => listener.Close();

    /// <summary>The listener takes no "any free port", so one is looked up first. Somebody may be quicker; then there is another.</summary>
    static (HttpListener, string) Listen(int port)
    {
        string host = IPAddress.Loopback.ToString();
        for (int tries = 1; ; tries++)
        {
            string address = $"http://{host}:{(port == 0 ? FreePort() : port)}";
            HttpListener listener = new();
            listener.Prefixes.Add(address + "/");
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException e) when (tries < Tries)
            {
                listener.Close();
                // Some versions of Windows let only administrators listen on an address that is given by number.
                if (OperatingSystem.IsWindows() && e.ErrorCode == AccessDenied) host = "localhost";
                // A port asked for by number may still be closing after a restart.
                if (port != 0) Thread.Sleep(50);
            }
        }
    }

    static int FreePort()
    {
        using TcpListener probe = new(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    async Task AnswerAll()
    {
        while (true)
        {
            try
            {
                HttpListenerContext context = await listener.GetContextAsync();
                _ = Task.Run(() => Answer(context));
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
            {
                if (!listener.IsListening) return;
            }
        }
    }

    async Task Answer(HttpListenerContext context)
    {
        try
        {
            using HttpListenerResponse response = context.Response;
            // The listener leaves open connections behind when it ends, and games that reuse one after a restart would find nobody there.
            response.KeepAlive = false;
            string path = context.Request.Url?.AbsolutePath ?? "";
            // Browsers name the page that makes them ask, and this server has no pages. On Windows other machines can reach the port too.
            if (context.Request.Headers["Origin"] is not null || !context.Request.IsLocal) response.StatusCode = 403;
            else if (path.StartsWith(UpdatePath + "/")) await SendUpdate(response, path[UpdatePath.Length..]);
            else if (await Body(context.Request) is { } body)
                await Send(response, pages.Answer(world, context.Request.HttpMethod, path, Read(context.Request, body)));
            else response.StatusCode = 413;
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or IOException)
        {
            // The game has hung up.
        }
    }

    static WebRequest Read(HttpListenerRequest request, byte[] body) => new(body, request.QueryString, request.Headers["Authorization"]);

    static async Task<byte[]?> Body(HttpListenerRequest request)
    {
        if (!request.HasEntityBody) return [];
        if (request.ContentLength64 > LargestBody) return null;
        using MemoryStream body = new();
        byte[] buffer = new byte[1 << 13];
        while (await request.InputStream.ReadAsync(buffer) is > 0 and int count)
        {
            if (body.Length + count > LargestBody) return null;
            body.Write(buffer, 0, count);
        }

        return body.ToArray();
    }

    static async Task Send(HttpListenerResponse response, WebReply reply)
    {
        response.StatusCode = reply.Status;
        response.ContentType = reply.Type;
        response.ContentLength64 = reply.Body.Length;
        await response.OutputStream.WriteAsync(reply.Body);
    }

    async Task SendUpdate(HttpListenerResponse response, string path)
    {
        if (FileOf(path) is not { } file)
        {
            response.StatusCode = 404;
            return;
        }

        await using FileStream content = File.OpenRead(file);
        response.ContentLength64 = content.Length;
        await content.CopyToAsync(response.OutputStream);
    }

    /// <summary>Nothing outside the folder can be asked for.</summary>
    string? FileOf(string path)
    {
        if (world.Content.Updates is not { } updates) return null;
        string folder = Path.GetFullPath(updates) + Path.DirectorySeparatorChar;
        string file = Path.GetFullPath(Path.Join(folder, Uri.UnescapeDataString(path)));
        return file.StartsWith(folder, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }
}
